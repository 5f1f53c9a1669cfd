import { AssessmentTaskRawResults } from '../core/records/assessment-task-raw-results';
import { AssessmentTaskResults } from '../core/records/assessment-task-results';
import { TrainingTaskResult } from '../core/records/training-task-result';
import {
  DocumentStore,
  isConflict,
  isMissing,
  StoredDocument,
  storeErrorAsJson,
} from './document-store';
import { ResultJournal } from './result-journal';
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
type PartialResults = ResultDocument & {
  results: AssessmentTaskResults;
  rawResults?: AssessmentTaskRawResults;
};

const pending: SyncFlags = { $isBeingSynced: false, $hasBeenSynced: false };

/**
 * Finished results, kept here until the scoring server has accepted them. Each is written into the
 * journal and taken over by the document store. On a device without room it stays in the journal, and
 * is handed out from there.
 */
export class PendingResults {
  private readonly journal = new ResultJournal<ResultDocument>();
  private takingOver = Promise.resolve();
  /** Ids that this page is sending, or has sent and couldn't delete. */
  private readonly taken = new Set<string>();
  private release?: Promise<void>;

  constructor(
    private readonly store: DocumentStore,
    private readonly userId: () => string,
    private readonly reportError: (text: string) => void,
  ) {}

  /** Answers the id under which the result is stored. */
  storeAssessmentResults(results: AssessmentTaskResults): string {
    const { associatedKey = '', taskKey } = results;
    const id = this.key('assessmentTaskResults', associatedKey, now(), taskKey, random());
    return this.storeNew(results, id);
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

  /** Keeps a change of a result that is being sent, so that the server would know a repeat of it. */
  async updateItem(document: StoredDocument): Promise<void> {
    if (document._rev) await this.put(document);
  }

  async markItemAsSynced(document: StoredDocument): Promise<void> {
    await this.takingOver; // It may be on its way into the store.
    this.journal.remove(document._id);
    if (await this.remove(document)) this.taken.delete(document._id);
  }

  async markItemAsNotSynced(document: StoredDocument): Promise<void> {
    await this.write(Object.assign(document, pending));
    this.taken.delete(document._id);
  }

  /** Frees what a page was sending when it was closed. It may be sent twice, but is never lost. */
  releaseItemsBeingSynced(): Promise<void> {
    this.journal.readLeftEntries();
    // A flush right after the start must find them.
    return (this.release = this.releaseStranded());
  }

  /** Whether the user has results that the store has refused: the next start may not find them. */
  async hasUnstoredResults(): Promise<boolean> {
    await this.takeOver();
    return this.journal.documents.some(({ _id }) =>
      this.sentKeys.some((key) => _id.startsWith(key)),
    );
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

  /** Keeps the first half of the two-part test until the second one ends. The newest one counts. */
  storePartialAssessmentResult(
    results: AssessmentTaskResults,
    rawResults?: AssessmentTaskRawResults,
  ): void {
    this.storeNew({ results, rawResults }, this.key('partialAssessmentResults', now(), random()));
  }

  /** A store that can't be read counts as empty. */
  async getPartialAssessmentResultsAndDeleteThem(
    shouldDelete: boolean,
  ): Promise<[AssessmentTaskResults, AssessmentTaskRawResults | undefined] | undefined> {
    const halves = await this.read<PartialResults>(this.key('partialAssessmentResults', '')).catch(
      () => [],
    );
    if (shouldDelete) await Promise.all(halves.map((half) => this.markItemAsSynced(half)));
    const { results, rawResults } = halves.at(-1) ?? {};
    return (
      results && [
        AssessmentTaskResults.initFromDeserializedObject(results),
        rawResults && AssessmentTaskRawResults.initFromDeserializedObject(rawResults),
      ]
    );
  }

  /** With which the user's results begin that go to the server. */
  private get sentKeys(): string[] {
    return [this.key('assessmentTaskResults', ''), this.key('trainingTaskResult', '')];
  }

  private key(kind: StoredKind, ...parts: (string | number)[]): string {
    return storageKey(kind, this.userId(), ...parts);
  }

  private storeNew(result: object, _id: string): string {
    void this.write({ ...result, _id, ...pending });
    return _id;
  }

  private write(document: ResultDocument): Promise<void> {
    this.journal.write(document);
    return this.takeOver();
  }

  /** Brings the journal into the store, one round after the other. Never fails. */
  private takeOver(): Promise<void> {
    const takeOne = async (document: ResultDocument) => {
      if ((await this.put(document)) !== 'refused') this.journal.remove(document._id);
    };
    return (this.takingOver = this.takingOver.then(async () => {
      const hasRoom = await this.store.open().then(
        () => !this.store.isInMemory,
        () => false,
      );
      if (hasRoom) await Promise.all(this.journal.documents.map(takeOne));
    }));
  }

  private async read<T extends ResultDocument>(key: string): Promise<T[]> {
    await this.release;
    await this.takeOver();
    const left = this.journal.documents.filter(({ _id }) => _id.startsWith(key)) as T[];
    const stored = await this.readStored<T>(key).catch((error: unknown) => {
      // On a disk that has become full the store may not even be readable. What waits here can go out.
      if (left.length === 0) throw error;
      return [];
    });
    const documents = [...stored, ...left];
    const newest = new Map(documents.map((document) => [document._id, document]));
    return [...newest.values()].sort((a, b) => (a._id < b._id ? -1 : 1));
  }

  private readStored<T extends StoredDocument>(key: string): Promise<T[]> {
    return this.store.range<T>(key, key + endOfRange);
  }

  private async releaseStranded(): Promise<void> {
    try {
      for (const key of this.sentKeys) {
        const stranded = (await this.readStored<ResultDocument>(key)).filter(
          ({ _id, $isBeingSynced }) => $isBeingSynced && !this.taken.has(_id),
        );
        await Promise.all(stranded.map((document) => this.markItemAsNotSynced(document)));
      }
    } catch (error) {
      this.reportError(`Could not release the results being sent ${storeErrorAsJson(error)}`);
    }
  }

  /** Marks the results as being sent; leaves out those that another flush or page was quicker to take. */
  private async take<T extends ResultDocument>(results: T[]): Promise<T[]> {
    const free = results.filter(({ _id }) => !this.taken.has(_id));
    const mark = async (result: T) => {
      this.taken.add(result._id);
      result.$isBeingSynced = true;
      // What the store has refused, or refuses to mark, goes out all the same.
      const isMine = !result._rev || (await this.put(result)) !== 'conflict';
      if (!isMine) this.taken.delete(result._id);
      return isMine ? [result] : [];
    };
    return (await Promise.all(free.map(mark))).flat();
  }

  /** Ids are unique, so a conflict means that another page has stored or changed the document. */
  private async put(document: StoredDocument): Promise<'stored' | 'conflict' | 'refused'> {
    try {
      await this.store.put(document);
      return 'stored';
    } catch (error) {
      if (isConflict(error)) return 'conflict';
      this.reportError(`Could not store the result ${storeErrorAsJson(error)}`);
      return 'refused';
    }
  }

  /** False when the store refuses. */
  private async remove({ _id, _rev }: StoredDocument): Promise<boolean> {
    try {
      if (_rev) await this.store.remove(_id, _rev);
    } catch (error) {
      if (!isConflict(error) && !isMissing(error)) {
        this.reportError(`Could not delete the result ${storeErrorAsJson(error)}`);
        return false;
      }
    }
    return true;
  }
}

const now = () => new Date().toISOString();
const random = () => String(Math.random());

function isPending({ $isBeingSynced, $hasBeenSynced }: SyncFlags): boolean {
  return !$isBeingSynced && !$hasBeenSynced;
}
