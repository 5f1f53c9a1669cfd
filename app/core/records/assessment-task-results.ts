/*
 * Holds what one finished test measured. The constructor filters loosely typed items into
 * variables, appendVariables can add a second half, and completeWithDate sets the date and the
 * last-task flag afterwards. areValid judges the variables that are there when it is read.
 */
import { toResultDate } from '../dates';
import { ResultVariable, toResultVariables } from './result-variable';

/** The result of one finished test. */
export class AssessmentTaskResults {
  variables: ResultVariable[];
  timestamp = '';
  isLastTask = false;

  constructor(
    readonly taskKey: string,
    readonly associatedKey: string | undefined,
    readonly inTrainingSession: boolean,
    items: unknown,
    readonly taskDurationInSeconds: number,
    readonly taskWidth: number,
  ) {
    this.variables = toResultVariables(items);
  }

  static initFromDeserializedObject(stored: AssessmentTaskResults): AssessmentTaskResults {
    // A stored copy is plain data without getters or methods, which the prototype gives back. The
    // constructor is bypassed because it expects raw items with an `id`, whereas stored variables
    // already have a `key`.
    return Object.assign(Object.create(AssessmentTaskResults.prototype), stored);
  }

  completeWithDate(date: Date, isLastTask: boolean): void {
    this.timestamp = toResultDate(date);
    this.isLastTask = isLastTask;
  }

  /** Puts another result's variables behind its own: the two halves of the blue shape are one result. */
  appendVariables(variables: readonly ResultVariable[]): void {
    this.variables = [...this.variables, ...variables];
  }

  get areValid(): boolean {
    if (this.taskKey === 'THE_BLUE_SHAPE') {
      return this.variables.some((variable) => variable.key === 'ACC_LEFT02A');
    }
    return this.variables.length > 0;
  }
}
