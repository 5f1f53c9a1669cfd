import type { AssessmentResultVariable } from '#host-contract/task-reports';

/** What a result that counts for skills carries beside its value. */
export interface Norms {
  min: number;
  avg: number;
  max: number;
  /** Below 0: less is better. */
  weight: number;
  skills: readonly string[];
}

export const norms = (
  min: number,
  avg: number,
  max: number,
  weight: number,
  skills: readonly string[],
): Norms => ({ min, avg, max, weight, skills });

export const scored = (
  id: string,
  value: number | string,
  variable: Norms,
): AssessmentResultVariable => ({ id, value, ...variable });

/** The number of an item as ids write it, from "001". */
export const itemNumber = (item: number) => String(item).padStart(3, '0');

/** The raw data of a run. Its ids end in the test's raw-data code. */
export class RawData {
  readonly list: { id: string; value: number }[] = [];

  constructor(private readonly code: string) {}

  value(name: string, value: number): void {
    this.list.push({ id: `${name}_${this.code}_rd`, value });
  }

  item(name: string, item: number, value: number): void {
    this.value(`${name}_${itemNumber(item)}`, value);
  }

  /** Something worked out from the items. Without a finite value it is left out. */
  index(name: string, value: number): void {
    if (Number.isFinite(value)) this.list.push({ id: `${name}_${this.code}_ic`, value });
  }
}
