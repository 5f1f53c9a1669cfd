import { fromLocalDay } from '../../../core/dates';

/** Shared by all instances. Ends with the page: what users type into a form is written nowhere. */
const values = new Map<string, unknown>();

/**
 * Keeps what was typed into the forms of one domain while the app runs, so that a form that is left
 * and opened again still holds it. Passwords don't belong here.
 */
export class DomainSessionStorage {
  constructor(private readonly domain: string) {}

  addDomainToKey(key: string): string {
    return `${this.domain}_${key}`;
  }

  storeWithKey(key: string, value: unknown): void {
    values.set(this.addDomainToKey(key), value);
  }

  anyWithKey(key: string): unknown {
    return values.get(this.addDomainToKey(key));
  }

  storeStringWithKey(key: string, text: string): void {
    this.storeWithKey(key, text);
  }

  stringWithKey(key: string): string | undefined {
    const value = this.anyWithKey(key);
    return typeof value === 'string' ? value : undefined;
  }

  storeDateWithKey(key: string, date: Date): void {
    this.storeWithKey(key, date.toISOString());
  }

  dateWithKey(key: string): Date | undefined {
    const date = new Date(this.stringWithKey(key) ?? '');
    return Number.isNaN(date.getTime()) ? undefined : date;
  }

  /** As "MM/DD/YYYY" of the local calendar. */
  storeBirthdayWithKey(key: string, date: Date): void {
    const twoDigits = (n: number) => String(n).padStart(2, '0');
    const [month, day] = [date.getMonth() + 1, date.getDate()].map(twoDigits);
    this.storeWithKey(key, `${month}/${day}/${date.getFullYear()}`);
  }

  birthdayWithKey(key: string): Date | undefined {
    const match = /^(\d{2})\/(\d{2})\/(\d{4})$/.exec(this.stringWithKey(key) ?? '');
    return match ? fromLocalDay(`${match[3]}-${match[1]}-${match[2]}`) : undefined;
  }

  clearValueWithKey(key: string): void {
    values.delete(this.addDomainToKey(key));
  }

  clearAllValues(): void {
    for (const key of values.keys()) {
      if (key.startsWith(this.domain)) values.delete(key);
    }
  }
}
