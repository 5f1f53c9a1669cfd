import { TestBed } from '@angular/core/testing';
import { defer, NEVER, Observable, of } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { CloudLogService } from '../../core/cloud-log.service';
import { CurrentUser } from '../../data/current-user';
import { EngineService } from '../../data/engine.service';
import { errorRecord } from '../../data/http/error-record';
import { LocalDatabaseService } from '../../data/local-database.service';
import { CloudLogDouble } from '../../data/testing/server-double';
import { UserSessionService } from '../../data/user-session.service';
import { AssessmentTaskRawResults } from '../../core/records/assessment-task-raw-results';
import { AssessmentTaskResults } from '../../core/records/assessment-task-results';
import { SessionType } from '../../core/records/session-type';
import { TaskEndType } from '../../core/records/task-end-type';
import { TrainingTaskResult } from '../../core/records/training-task-result';
import { TrainingTaskState } from '../../core/records/training-task-state';
import { LossWarning } from './loss-warning';
import { QueueService } from './queue.service';

let queue: QueueService;
let user: CurrentUser;
/** What the server was sent, as "<operation> <task key or seconds>". */
let sent: string[];
/** What happens to a request before its answer. */
let serve: (request: string) => unknown;
let userNumber = 0;
let isLossShown: boolean;

const settled = () => new Promise((resolve) => setTimeout(resolve, 20));

beforeEach(() => {
  for (const name of ['log', 'warn', 'error'] as const) {
    vi.spyOn(console, name).mockImplementation(() => undefined);
  }
  isLossShown = false;
  sent = [];
  serve = () => undefined;
  const save =
    (operation: string) =>
    (item: { taskKey: string } | number): Observable<true> => {
      const request = `${operation} ${typeof item === 'number' ? item : item.taskKey}`;
      sent.push(request);
      return defer(async () => {
        await serve(request);
        return true as const;
      });
    };
  const engine = {
    saveTrainingTaskResult: save('game'),
    saveAssessmentTaskResultsInAssessment: save('assessment'),
    saveAssessmentTaskResultsInTrainingSession: save('training'),
    addTimeSpentInSpa: save('seconds'),
    getTrainingTaskState: () => of(new TrainingTaskState('')),
  };
  const lossWarning = { show: () => (isLossShown = true), hide: () => (isLossShown = false) };
  TestBed.configureTestingModule({
    providers: [
      { provide: CloudLogService, useValue: new CloudLogDouble() },
      { provide: EngineService, useValue: engine },
      { provide: UserSessionService, useExisting: CurrentUser },
      { provide: LossWarning, useValue: lossWarning },
    ],
  });
  user = Object.defineProperties(TestBed.inject(CurrentUser), {
    userId: { get: () => TestBed.inject(CurrentUser).id },
    userId$: { value: NEVER },
  });
  user.id = `user${++userNumber}`; // All tests share the store.
  queue = TestBed.inject(QueueService);
});

function pushGame(taskKey: string) {
  const { singleTask } = SessionType;
  const end = TaskEndType.timeOut;
  queue.pushTrainingTaskResult(
    new TrainingTaskResult(taskKey, 1, 0, 5, 10, 60, singleTask, undefined, end, new Date(0)),
  );
}

function testResult(taskKey: string, inTrainingSession: boolean) {
  const items = [{ id: 'HITS', value: 3 }];
  return new AssessmentTaskResults(taskKey, 'KEY', inTrainingSession, items, 60, 800);
}

/** What a listener hears of a flush. */
function hear(flush: Observable<true>): Promise<string> {
  let heard = '';
  return new Promise((resolve) =>
    flush.subscribe({
      next: () => (heard += 'accepted '),
      error: (error) => resolve(`${heard}failed with ${error.status}`),
      complete: () => resolve(`${heard}done`),
    }),
  );
}

const failWith = (status: number) => {
  throw errorRecord(status, '');
};

describe('a flush', () => {
  beforeEach(() => ['DIGITS', 'MAHJONG', 'SNAKE'].forEach(pushGame));
  const all = ['game DIGITS', 'game MAHJONG', 'game SNAKE'];

  it('sends one result after the other and forgets those that the server has taken', async () => {
    let underWay = 0;
    serve = async () => {
      expect(++underWay).toBe(1);
      await settled();
      underWay--;
    };
    expect(await hear(queue.flushTrainingTaskResults())).toBe('accepted accepted accepted done');
    expect(await hear(queue.flushTrainingTaskResults())).toBe('done');
    expect(sent).toEqual(all);
  });

  it.each([3, 598, 401, 503])('stops at status %s and keeps the rest for later', async (status) => {
    serve = (request) => request.endsWith('MAHJONG') && failWith(status);
    expect(await hear(queue.flushTrainingTaskResults())).toBe(`accepted failed with ${status}`);
    expect(sent).toEqual(all.slice(0, 2));

    serve = () => undefined;
    expect(await hear(queue.flushTrainingTaskResults())).toBe('accepted accepted done');
    expect(sent.slice(2)).toEqual(all.slice(1));
  });

  // On some results the server may break each time.
  it.each([400, 500])(
    'gets past a result refused with %s, keeps it and tells of it',
    async (status) => {
      const failure = `failed with ${status}`;
      serve = (request) => request.endsWith('DIGITS') && failWith(status);
      expect(await hear(queue.flushTrainingTaskResults())).toBe(`accepted accepted ${failure}`);
      expect(sent).toEqual(all);

      expect(await hear(queue.flushTrainingTaskResults())).toBe(failure);
      expect(sent.slice(3)).toEqual(['game DIGITS']);
    },
  );

  it('sends after all what it had to leave to another one that got no answer', async () => {
    let giveUp = () => {};
    serve = () => new Promise<void>((_, reject) => (giveUp = () => reject(errorRecord(598, ''))));
    const first = hear(queue.flushTrainingTaskResults('SNAKE'));
    await vi.waitFor(() => expect(sent).toEqual(['game SNAKE']));
    serve = () => undefined;
    expect(await hear(queue.flushTrainingTaskResults())).toBe('accepted accepted done');

    giveUp();
    expect(await first).toBe('failed with 598');
    await vi.waitFor(() => expect(sent).toHaveLength(4));
    expect(sent.at(-1)).toBe('game SNAKE');
  });

  it.each([
    { room: 'no room', isInMemory: true },
    { room: 'room', isInMemory: false },
  ])('that fails on a device with $room warns of a loss: $isInMemory', async ({ isInMemory }) => {
    const { store } = TestBed.inject(LocalDatabaseService);
    await store.open();
    store.isInMemory = isInMemory;
    serve = () => failWith(598);
    await hear(queue.flushTrainingTaskResults());
    expect(isLossShown).toBe(isInMemory);

    serve = () => undefined;
    await hear(queue.flushTrainingTaskResults());
    expect(isLossShown).toBe(false);
  });

  it('sends nothing of one user to the account of the next', async () => {
    const { id } = user;
    serve = (request) => {
      if (request.endsWith('MAHJONG')) user.id = 'somebody else';
    };
    expect(await hear(queue.flushTrainingTaskResults())).toBe('accepted done');
    expect(sent).toEqual(all.slice(0, 2));

    user.id = id;
    serve = () => undefined;
    expect(await hear(queue.flushTrainingTaskResults())).toBe('accepted accepted done');
  });

  it('shares the results with a flush that runs beside it', async () => {
    const flushes = [queue.flushTrainingTaskResults('SNAKE'), queue.flushTrainingTaskResults()];
    await Promise.all(flushes.map(hear));
    expect(sent.sort()).toEqual(all);
  });

  it('needs no listener', async () => {
    serve = () => failWith(503);
    queue.flushTrainingTaskResults();
    await vi.waitFor(() => expect(sent).toHaveLength(1));
  });
});

it('sends the tests of assessments and of training sessions each their own way', async () => {
  const rawResults = AssessmentTaskRawResults.withRawVariables('THE_BALL', [], 800);
  queue.pushAssessmenTaskResults(testResult('THE_BALL', false), rawResults);
  queue.pushAssessmenTaskResults(testResult('THE_NUMBERS', true));
  await hear(queue.flushAssessmentTaskResultsForTrainingSession());
  expect(sent).toEqual(['training THE_NUMBERS']);

  await hear(queue.flushAssessmentTaskResultsForAssessment());
  expect(sent.slice(1)).toEqual(['assessment THE_BALL']);
});

it('keeps the first half of the blue shape, and of no other test', async () => {
  queue.pushPartialAssessmentResults(testResult('THE_BLUE_SHAPE', false));
  queue.pushPartialAssessmentResults(testResult('THE_BALL', false));
  const take = () => queue.getPartialAssessmentResultsAndDeleteThem(true);
  expect((await take())?.[0].taskKey).toBe('THE_BLUE_SHAPE');
  expect(await take()).toBeUndefined();
});

describe('time spent relaxing', () => {
  const flush = async () => {
    queue.flushTimeSpentInSpa();
    await settled();
  };

  it('goes out once, and what came in meanwhile goes next', async () => {
    let answer = () => {};
    serve = () => new Promise<void>((resolve) => (answer = resolve));
    queue.addToTimeSpentInSpa(93.5, 'BREATHING');
    await flush();
    queue.addToTimeSpentInSpa(10, 'SOUNDSCAPES');
    await flush();
    expect(sent).toEqual(['seconds 93.5']);

    answer();
    await settled();
    await flush();
    expect(sent).toEqual(['seconds 93.5', 'seconds 10']);
  });

  it('stays when it could not be sent', async () => {
    queue.addToTimeSpentInSpa(20, 'BREATHING');
    serve = () => failWith(503);
    await flush();
    await flush();
    expect(sent).toEqual(['seconds 20', 'seconds 20']);
  });

  it('is taken from the user who spent it', async () => {
    const database = TestBed.inject(LocalDatabaseService);
    const discount = vi.spyOn(database, 'discountFromTimeSpentInSpa');
    queue.addToTimeSpentInSpa(20, 'BREATHING');
    serve = () => void (user.id = 'somebody else');
    await flush();
    expect(discount).not.toHaveBeenCalled();
  });
});
