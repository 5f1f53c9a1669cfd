import { beforeEach, describe, expect, it, vi } from 'vitest';
import { localKeys } from '../core/local-storage';
import { SessionType } from '../core/records/session-type';
import { AssessmentTaskRawResults } from '../core/records/assessment-task-raw-results';
import { AssessmentTaskResults } from '../core/records/assessment-task-results';
import { TaskEndType } from '../core/records/task-end-type';
import { TrainingTaskResult } from '../core/records/training-task-result';
import { DocumentStore } from './document-store';
import { PendingResults } from './pending-results';
import { storageKey } from './storage-keys';

let store: DocumentStore;
let results: PendingResults;
let userId: string;
const reportError = vi.fn();

/** A page of the app; all pages of a device share the store. */
const openPage = () => new PendingResults(store, () => userId, reportError);

function testResult(taskKey: string, inTrainingSession = false, associatedKey = 'INITIAL') {
  const variables = [{ id: 'HITS', value: 3 }];
  return new AssessmentTaskResults(taskKey, associatedKey, inTrainingSession, variables, 60, 800);
}

function gameResult(taskKey: string, level = 1) {
  const { singleTask } = SessionType;
  const date = new Date(0);
  return new TrainingTaskResult(
    taskKey,
    level,
    0,
    0,
    0,
    60,
    singleTask,
    undefined,
    TaskEndType.timeOut,
    date,
  );
}

const keysOf = (list: { taskKey: string }[]) => list.map(({ taskKey }) => taskKey).sort();

beforeEach(async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  reportError.mockClear();
  localStorage.clear();
  userId = '7';
  store = new DocumentStore(`results-${Math.random()}`);
  await store.open();
  store.isInMemory = false; // It plays one that outlives its pages.
  results = openPage();
});

describe('sending', () => {
  it('takes a result that was stored just before, and only once', async () => {
    results.storeTrainingTaskResult(gameResult('SNAKE'));
    const flushes = await Promise.all([1, 2].map(() => results.getNonSyncedTrainingTaskResults()));

    expect(keysOf(flushes.flat())).toEqual(['SNAKE']);
  });

  it('finds a result again that was being sent when the page crashed', async () => {
    results.storeTrainingTaskResult(gameResult('SNAKE'));
    await results.getNonSyncedTrainingTaskResults();

    const afterCrash = openPage();
    expect(await afterCrash.getNonSyncedTrainingTaskResults()).toEqual([]);
    void afterCrash.releaseItemsBeingSynced(); // Nobody waits for it at the start.
    expect(keysOf(await afterCrash.getNonSyncedTrainingTaskResults())).toEqual(['SNAKE']);
  });

  it('does not release what the page itself is sending', async () => {
    results.storeTrainingTaskResult(gameResult('SNAKE'));
    const [sent] = await results.getNonSyncedTrainingTaskResults();
    await results.releaseItemsBeingSynced();

    expect(await results.getNonSyncedTrainingTaskResults()).toEqual([]);
    await results.markItemAsSynced(sent);
    expect(await results.getNewestTrainingTaskResult('SNAKE')).toBeUndefined();
  });

  it('offers a result again that the server did not accept', async () => {
    results.storeTrainingTaskResult(gameResult('SNAKE'));
    const [refused] = await results.getNonSyncedTrainingTaskResults();
    await results.markItemAsNotSynced(refused);

    expect(keysOf(await results.getNonSyncedTrainingTaskResults())).toEqual(['SNAKE']);
  });

  it('keeps users, assessments and training sessions apart', async () => {
    results.storeAssessmentResults(testResult('THE_BALL'));
    results.storeAssessmentResults(testResult('THE_MAZES', false, 'OTHER'));
    results.storeAssessmentResults(testResult('THE_NUMBERS', true));
    userId = '77';
    results.storeAssessmentResults(testResult('THE_FLOWERS'));
    userId = '7';

    const fetch = (key: string | undefined, inSession: boolean) =>
      results.getNonSyncedAssessmentResultsForAssociatedKey(key, inSession, false).then(keysOf);
    expect(await fetch(undefined, false)).toEqual(['THE_BALL', 'THE_MAZES']);
    expect(await fetch('INITIAL', false)).toEqual(['THE_BALL']);
    expect(await fetch(undefined, true)).toEqual(['THE_NUMBERS']);
  });
});

describe('a result that the store has not taken', () => {
  const sent = async () => keysOf(await results.getNonSyncedTrainingTaskResults());

  it.each([
    { by: 'the next start', find: () => void (results = openPage()) },
    { by: 'the page that had opened it', find: () => results.releaseItemsBeingSynced() },
  ])('because its page was closed at once is found by $by', async ({ find }) => {
    const open = () => new Promise<void>(() => undefined);
    const closedTooSoon = new PendingResults({ open } as DocumentStore, () => userId, reportError);
    closedTooSoon.storeTrainingTaskResult(gameResult('SNAKE'));

    await find();
    expect(await sent()).toEqual(['SNAKE']);
    expect(await results.hasUnstoredResults()).toBe(false);
    expect(localKeys('journal')).toEqual([]);
  });

  it('goes out all the same, from one page to the next, until the server accepts it', async () => {
    vi.spyOn(store, 'put').mockRejectedValue(new Error('disk full'));
    results.storeTrainingTaskResult(gameResult('SNAKE'));
    expect(await results.hasUnstoredResults()).toBe(true);
    const [refused] = await results.getNonSyncedTrainingTaskResults();
    expect(await sent()).toEqual([]);
    await results.markItemAsNotSynced(refused);

    results = openPage();
    const [accepted] = await results.getNonSyncedTrainingTaskResults();
    expect(accepted.taskKey).toBe('SNAKE');
    await results.markItemAsSynced(accepted);
    expect(await results.hasUnstoredResults()).toBe(false);

    results = openPage();
    expect(await sent()).toEqual([]);
  });

  it('goes out though the store of a disk that has become full can no longer be read', async () => {
    for (const operation of ['put', 'range'] as const) {
      vi.spyOn(store, operation).mockRejectedValue(new Error('disk full'));
    }
    results.storeTrainingTaskResult(gameResult('SNAKE'));
    expect(await sent()).toEqual(['SNAKE']);
  });

  it('goes out past an entry in local storage that is none', async () => {
    localStorage.setItem(storageKey('journal', 'x'), '{}');
    results = openPage();
    results.storeTrainingTaskResult(gameResult('SNAKE'));
    expect(await sent()).toEqual(['SNAKE']);
  });

  it('waits in local storage on a device without room for a store', async () => {
    store.isInMemory = true;
    results.storeTrainingTaskResult(gameResult('SNAKE'));
    expect(await sent()).toEqual(['SNAKE']);

    store = new DocumentStore(`results-${Math.random()}`);
    results = openPage();
    expect(await sent()).toEqual(['SNAKE']);
  });
});

it('sends what a full disk lets it neither mark nor delete, but only once', async () => {
  results.storeTrainingTaskResult(gameResult('SNAKE'));
  await results.getNewestTrainingTaskResult('SNAKE');
  for (const operation of ['put', 'remove'] as const) {
    vi.spyOn(store, operation).mockRejectedValue(new Error('disk full'));
  }
  const [accepted] = await results.getNonSyncedTrainingTaskResults();
  await results.markItemAsSynced(accepted);
  expect(await results.getNonSyncedTrainingTaskResults()).toEqual([]);
});

it('gives the newest result of exactly one game, on its way or not', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  for (const [key, level] of [
    ['SNAKE', 1],
    ['SNAKE', 2],
    ['SNAKE_2', 3],
  ] as const) {
    vi.advanceTimersByTime(1000);
    results.storeTrainingTaskResult(gameResult(key, level));
  }
  vi.useRealTimers();
  await results.getNonSyncedTrainingTaskResults();

  expect(await results.getNewestTrainingTaskResult('SNAKE')).toMatchObject({ level: 2 });
});

it('gives back the newest first half of the two-part test with its operations, and once', async () => {
  const items = [{ id: 'X', value: 1 }];
  const raw = AssessmentTaskRawResults.withRawVariables('THE_BLUE_SHAPE', items, 800);
  results.storePartialAssessmentResult(testResult('OLD'));
  await new Promise((resolve) => setTimeout(resolve, 2)); // Times are told in milliseconds.
  results.storePartialAssessmentResult(testResult('THE_BLUE_SHAPE'), raw);

  results = openPage();
  const [half, rawHalf] = (await results.getPartialAssessmentResultsAndDeleteThem(true)) ?? [];
  half?.appendVariables([{ key: 'ACC_LEFT02A', value: 1 }]);
  expect([half?.areValid, rawHalf?.areValid]).toEqual([true, true]);
  expect(await results.getPartialAssessmentResultsAndDeleteThem(false)).toBeUndefined();
});
