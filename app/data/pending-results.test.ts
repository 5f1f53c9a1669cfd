import { beforeEach, describe, expect, it, vi } from 'vitest';
import { SessionType } from '../tasks/records/session-type';
import { AssessmentTaskRawResults } from '../tasks/records/assessment-task-raw-results';
import { AssessmentTaskResults } from '../tasks/records/assessment-task-results';
import { TaskEndType } from '../tasks/records/task-end-type';
import { TrainingTaskResult } from '../tasks/records/training-task-result';
import { DocumentStore } from './document-store';
import { PendingResults } from './pending-results';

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

beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  reportError.mockClear();
  localStorage.clear();
  userId = '7';
  store = new DocumentStore(`results-${Math.random()}`);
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

describe('a store that refuses a write', () => {
  const refuse = () => vi.spyOn(store, 'put').mockRejectedValueOnce(new Error('disk full'));

  it('is asked once more by the next fetch', async () => {
    refuse();
    results.storeTrainingTaskResult(gameResult('SNAKE'));

    expect(keysOf(await results.getNonSyncedTrainingTaskResults())).toEqual(['SNAKE']);
    expect(reportError).toHaveBeenCalledOnce();
  });

  it('fails the fetch when it refuses again, and loses nothing', async () => {
    refuse();
    refuse();
    results.storeTrainingTaskResult(gameResult('SNAKE'));

    await expect(results.getNonSyncedTrainingTaskResults()).rejects.toThrow('disk full');
    expect(keysOf(await results.getNonSyncedTrainingTaskResults())).toEqual(['SNAKE']);
  });

  it('leaves every result pending when it fails in the middle of taking them', async () => {
    results.storeTrainingTaskResult(gameResult('DIGITS'));
    results.storeTrainingTaskResult(gameResult('SNAKE'));
    await results.getNewestTrainingTaskResult('SNAKE');
    refuse();

    await expect(results.getNonSyncedTrainingTaskResults()).rejects.toThrow('disk full');
    expect(keysOf(await results.getNonSyncedTrainingTaskResults())).toEqual(['DIGITS', 'SNAKE']);
  });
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

describe('the first half of the two-part test', () => {
  it('comes back with its operations, without the raw results of an older run', () => {
    const raw = AssessmentTaskRawResults.withRawVariables(
      'THE_BLUE_SHAPE',
      [{ id: 'X', value: 1 }],
      800,
    );
    results.storePartialAssessmentResult(testResult('OLD'), raw);
    expect(results.getPartialAssessmentResultsAndDeleteThem(false)?.[1]?.areValid).toBe(true);

    results.storePartialAssessmentResult(testResult('THE_BLUE_SHAPE'));
    const [half, rawHalf] = results.getPartialAssessmentResultsAndDeleteThem(true) ?? [];
    half?.appendVariables([{ key: 'ACC_LEFT02A', value: 1 }]);

    expect(half?.areValid).toBe(true);
    expect(rawHalf).toBeUndefined();
    expect(results.getPartialAssessmentResultsAndDeleteThem(false)).toBeUndefined();
  });

  it('counts as absent when local storage holds something else, and is removed', () => {
    localStorage.setItem('assessmentTaskResults_v1.1_7', '{"taskKey": "THE_');

    expect(results.getPartialAssessmentResultsAndDeleteThem(true)).toBeUndefined();
    expect(localStorage.length).toBe(0);
  });
});
