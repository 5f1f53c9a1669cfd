import { readLocal, removeLocal, writeLocal } from '../core/local-storage';
import { AssessmentTaskRawResults } from '../tasks/records/assessment-task-raw-results';
import { AssessmentTaskResults } from '../tasks/records/assessment-task-results';
import { TrainingTaskResult } from '../tasks/records/training-task-result';
import {
  DocumentStore,
  isConflict,
  isMissing,
  StoredDocument,
  storeErrorAsJson,
} from './document-store';
import { parseJsonRecord } from './json-record';
import { endOfRange, storageKey, StoredKind } from './storage-keys';

/** Both false: pending. A result that the server has accepted is deleted. */
interface SyncFlags {
  $isBeingSynced: boolean;
  $hasBeenSynced: boolean;
}

/** A result as it lies in the store: plain data without the operations of its class. */
export type PendingResult<T> = T & StoredDocument & SyncFlags;
export type PendingAssessmentResult = PendingResult<AssessmentTaskResults>;
/** `$timestamp` is the time of storing as ISO text. */
export type PendingTrainingResult = PendingResult<TrainingTaskResult> & { $timestamp: string };

type ResultDocument = StoredDocument & SyncFlags;

interface Write {
  document: ResultDocument;
  /** Settles with the error of a failed write and never fails itself. */
  outcome: Promise<unknown>;
}

/** Finished results, kept here until the scoring server has accepted them. */
export class PendingResults {
  /** Every write that hasn't succeeded yet, by document id. */
  private readonly writes = new Map<string, Write>();
  /** Ids that this page's flushes are sending at the moment. */
  private readonly taken = new Set<string>();
  private release?: Promise<void>;

  constructor(
    private readonly store: DocumentStore,
    private readonly userId: () => string,
    private readonly reportError: (text: string) => void,
  ) {}

  storeAssessmentResults(results: AssessmentTaskResults): void {
    const { associatedKey = '', taskKey } = results;
    this.storeNew(
      results,
      this.key('assessmentTaskResults', associatedKey, now(), taskKey, random()),
    );
  }

  storeAssessmentRawResults(chunk: AssessmentTaskRawResults): void {
    if (chunk.variables.length === 0) return;

    if (!chunk.areValid) {
      console.error(`⛔️ ERROR: storing invalid results: ${JSON.stringify(chunk)}`);
    }
    const { taskKey, chunkId } = chunk;
    this.storeNew(chunk, this.key('assessmentTaskRawResults', now(), taskKey, chunkId, random()));
  }

  storeTrainingTaskResult(result: TrainingTaskResult): void {
    const $timestamp = now();
    const id = this.key('trainingTaskResult', result.taskKey, `${$timestamp}${random()}`);
    this.storeNew({ ...result, $timestamp }, id);
  }

  /** With `mark` the answered results are the caller's to send, and to give back by a mark below. */
  async getNonSyncedAssessmentResultsForAssociatedKey(
    associatedKey: string | undefined,
    inTrainingSession: boolean,
    mark = true,
  ): Promise<PendingAssessmentResult[]> {
    const key = this.key('assessmentTaskResults', associatedKey ?? '');
    const results = (await this.read<PendingAssessmentResult>(key)).filter(
      (result) => result.inTrainingSession === inTrainingSession && isPending(result),
    );
    return mark ? this.take(results) : results;
  }

  /** Also takes the results of tasks whose keys begin with this one. */
  async getNonSyncedTrainingTaskResults(taskKey?: string): Promise<PendingTrainingResult[]> {
    const key = this.key('trainingTaskResult', taskKey ?? '');
    return this.take((await this.read<PendingTrainingResult>(key)).filter(isPending));
  }

  async markItemAsSynced(document: StoredDocument): Promise<void> {
    if (!isStored(document)) return;

    try {
      await this.store.remove(document._id, document._rev);
    } catch (error) {
      if (!isConflict(error) && !isMissing(error)) this.reportFailedWrite(error);
    }
    this.taken.delete(document._id);
  }

  async markItemAsNotSynced(document: StoredDocument): Promise<void> {
    if (!isStored(document)) return;

    await this.write(Object.assign(document, { $isBeingSynced: false, $hasBeenSynced: false }));
    this.taken.delete(document._id);
  }

  /** Frees what a page was sending when it was closed. It may be sent twice, but is never lost. */
  releaseItemsBeingSynced(): Promise<void> {
    // A flush right after the start must find them.
    return (this.release = this.releaseStranded());
  }

  /** Results of the assessment itself, those on their way to the server included. */
  async getStoredAssessmentResults(associatedKey: string): Promise<PendingAssessmentResult[]> {
    const key = this.key('assessmentTaskResults', associatedKey);
    const results = await this.read<PendingAssessmentResult>(key);
    return results.filter((result) => !result.inTrainingSession);
  }

  async getNewestTrainingTaskResult(taskKey: string): Promise<PendingTrainingResult | undefined> {
    const key = this.key('trainingTaskResult', taskKey);
    return (await this.read<PendingTrainingResult>(key))
      .filter((result) => result.taskKey === taskKey)
      .sort((a, b) => (a.$timestamp < b.$timestamp ? 1 : -1))[0];
  }

  /** Keeps the first half of the two-part test until the second one ends. */
  storePartialAssessmentResult(results: AssessmentTaskResults, rawResults?: unknown): void {
    const rawKey = this.key('assessmentTaskRawResults');
    const isStored = writeLocal(this.key('assessmentTaskResults'), JSON.stringify(results));
    if (!isStored) this.reportError('Could not store the first half of the test');

    if (rawResults instanceof AssessmentTaskRawResults) {
      writeLocal(rawKey, JSON.stringify(rawResults));
    } else {
      removeLocal(rawKey); // It would be joined to a half that it doesn't belong to.
    }
  }

  getPartialAssessmentResultsAndDeleteThem(
    shouldDelete: boolean,
  ): [AssessmentTaskResults, AssessmentTaskRawResults | undefined] | undefined {
    const keys = [this.key('assessmentTaskResults'), this.key('assessmentTaskRawResults')];
    const [results, rawResults] = keys.map((key) => parseJsonRecord(readLocal(key)));
    if (shouldDelete) keys.forEach(removeLocal);
    if (!results) return undefined;

    return [
      AssessmentTaskResults.initFromDeserializedObject(results as AssessmentTaskResults),
      rawResults &&
        AssessmentTaskRawResults.initFromDeserializedObject(rawResults as AssessmentTaskRawResults),
    ];
  }

  private key(kind: StoredKind, ...parts: (string | number)[]): string {
    return storageKey(kind, this.userId(), ...parts);
  }

  private storeNew(result: object, _id: string): void {
    void this.write({ ...result, _id, $isBeingSynced: false, $hasBeenSynced: false });
  }

  /** Never fails: what can't be written is kept, and tried once more by the next fetch. */
  private async write(document: ResultDocument): Promise<void> {
    const write = { document, outcome: this.tryToWrite(document) };
    this.writes.set(document._id, write);
    await write.outcome;
  }

  private async tryToWrite(document: ResultDocument): Promise<unknown> {
    try {
      await this.store.put(document);
    } catch (error) {
      // Ids are unique, so a conflict means that the document is stored, or changed by another page.
      if (!isConflict(error)) {
        this.reportFailedWrite(error);
        return error;
      }
    }
    this.writes.delete(document._id);
    return undefined;
  }

  private async finishWrites(): Promise<void> {
    const finish = async (write: Write) => {
      const first = write.outcome;
      if (!(await first)) return;

      if (write.outcome === first) write.outcome = this.tryToWrite(write.document);
      const error = await write.outcome;
      if (error) throw error;
    };
    await Promise.all([...this.writes.values()].map(finish));
  }

  private async read<T extends StoredDocument>(key: string): Promise<T[]> {
    await this.release;
    await this.finishWrites();
    return this.readStored(key);
  }

  private readStored<T extends StoredDocument>(key: string): Promise<T[]> {
    return this.store.range<T>(key, key + endOfRange);
  }

  private async releaseStranded(): Promise<void> {
    const keys = [this.key('assessmentTaskResults', ''), this.key('trainingTaskResult', '')];
    try {
      for (const key of keys) {
        const stranded = (await this.readStored<ResultDocument>(key)).filter(
          ({ _id, $isBeingSynced }) => $isBeingSynced && !this.taken.has(_id),
        );
        await Promise.all(stranded.map((document) => this.markItemAsNotSynced(document)));
      }
    } catch (error) {
      this.reportError(`Could not release the results being sent ${storeErrorAsJson(error)}`);
    }
  }

  /** Marks the results as being sent; leaves out those that another flush was quicker to take. */
  private async take<T extends ResultDocument>(results: T[]): Promise<T[]> {
    const free = results.filter(({ _id }) => !this.taken.has(_id));
    free.forEach(({ _id }) => this.taken.add(_id));

    const outcomes = await Promise.allSettled(
      free.map((result) => this.store.put(Object.assign(result, { $isBeingSynced: true }))),
    );
    const mine = free.filter((_, i) => outcomes[i].status === 'fulfilled');
    const errors = outcomes.flatMap((o) => (o.status === 'rejected' ? [o.reason] : []));
    free.filter((result) => !mine.includes(result)).forEach(({ _id }) => this.taken.delete(_id));

    const failure = errors.find((error) => !isConflict(error));
    if (!failure) return mine;

    await Promise.all(mine.map((result) => this.markItemAsNotSynced(result)));
    throw failure;
  }

  private reportFailedWrite(error: unknown): void {
    this.reportError(`Could not store the result ${storeErrorAsJson(error)}`);
  }
}

const now = () => new Date().toISOString();
const random = () => String(Math.random());

function isPending({ $isBeingSynced, $hasBeenSynced }: SyncFlags): boolean {
  return !$isBeingSynced && !$hasBeenSynced;
}

function isStored(document: StoredDocument): document is Required<StoredDocument> {
  if (document._id && document._rev) return true;
  console.error('Invalid object! It does not have _id and _rev values.');
  return false;
}
