/*
 * Wraps the measured variables of one task and cuts them into chunks of limited size. Raw data
 * becomes variables on the way in, and split yields the pieces, each with the task's key and
 * width.
 */
import { ResultVariable, toResultVariables } from './result-variable';

const variablesPerChunk = 2000;

/** What a test measured answer by answer, in chunks that the document store can take. */
export class AssessmentTaskRawResults {
  constructor(
    readonly taskKey: string,
    public variables: ResultVariable[],
    readonly taskWidth: number,
    readonly chunkId = 0,
  ) {}

  static withRawVariables(
    key: string,
    richRawData: unknown,
    width: number,
  ): AssessmentTaskRawResults {
    return new AssessmentTaskRawResults(key, toResultVariables(richRawData), width);
  }

  /**
   * Stored data is a plain object without methods, so a real instance is built from its fields.
   */
  static initFromDeserializedObject(stored: AssessmentTaskRawResults): AssessmentTaskRawResults {
    return new AssessmentTaskRawResults(
      stored.taskKey,
      stored.variables,
      stored.taskWidth,
      stored.chunkId,
    );
  }

  get areValid(): boolean {
    return this.variables.length > 0;
  }

  appendVariables(variables: readonly ResultVariable[]): void {
    // Builds a new array, so the one passed to the constructor stays unchanged.
    this.variables = [...this.variables, ...variables];
  }

  split(): AssessmentTaskRawResults[] {
    if (this.variables.length <= variablesPerChunk) return [this];

    // 4500 variables give 3 chunks of 2000, 2000 and 500 with ids 1 to 3. Id 0 marks results that
    // were never split.
    const count = Math.ceil(this.variables.length / variablesPerChunk);
    return Array.from({ length: count }, (_, i) => {
      const part = this.variables.slice(i * variablesPerChunk, (i + 1) * variablesPerChunk);
      return new AssessmentTaskRawResults(this.taskKey, part, this.taskWidth, i + 1);
    });
  }
}
