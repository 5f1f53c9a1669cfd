import { TestBed } from '@angular/core/testing';
import {
  BehaviorSubject,
  firstValueFrom,
  Observable,
  of,
  Subject,
  take,
  throwError,
  toArray,
} from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { MobileDeviceService } from '../core/device/mobile-device.service';
import { AssessmentType, TrainingSessionType } from '../core/model/programmes';
import { TrainingSession } from '../core/records/training-session';
import { TrainingTaskState } from '../core/records/training-task-state';
import { UserStats } from '../core/records/user-stats';
import { CachedCopy } from './cached-copies';
import { DataService } from './data.service';
import { isTaskDateLocked } from './date-locks';
import { EngineService } from './engine.service';
import { GameStates } from './game-states';
import { LocalDatabaseService } from './local-database.service';
import { PendingTrainingResult } from './pending-results';
import { UserSessionService } from './user-session.service';

const offline = () => throwError(() => ({ status: 598 }));
const userId$ = new BehaviorSubject('7');
const session = {
  userId$,
  userHasFinishedInitialAssessmentInDevice: vi.fn(),
  registrationDate: new Date(),
  get userId() {
    return userId$.value;
  },
};

/** The store's copies in a map, and results as the tests set them. */
class DatabaseDouble {
  readonly copies = new Map<string, CachedCopy<unknown>>();
  results: { taskKey: string; isLastTask: boolean }[] = [];
  newestGame?: object;
  partial?: unknown[];

  getCopy = async (id: string) => this.copies.get(id);
  storeCopy = async (id: string, value: unknown) => {
    this.copies.set(id, { date: new Date(), value });
  };
  deleteCopy = async (id: string) => void this.copies.delete(id);
  getStoredAssessmentResults = async () => this.results;
  getNewestTrainingTaskResult = async () => this.newestGame;
  getPartialAssessmentResultsAndDeleteThem = async () => this.partial;
  updateItem = async () => undefined;
}

let database: DatabaseDouble;
let engine: Record<string, ReturnType<typeof vi.fn>>;
let data: DataService;

const settled = () => new Promise((resolve) => setTimeout(resolve, 5));
const next = <T>(stream: Observable<[Date, T]>) =>
  firstValueFrom(stream).then(([, value]) => value);

beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  userId$.next('7');
  database = new DatabaseDouble();
  engine = {
    getAssessmentSteps: vi.fn(offline),
    getTrainingSteps: vi.fn(offline),
    getTrainingTaskState: vi.fn(offline),
    getUserStats: vi.fn(offline),
    getScoreEvolution: vi.fn(offline),
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: UserSessionService, useValue: session },
      { provide: LocalDatabaseService, useValue: database },
      { provide: EngineService, useValue: engine },
      { provide: MobileDeviceService, useValue: { isDevice: true } },
    ],
  });
  data = TestBed.inject(DataService);
});

describe('the initial assessment', () => {
  const open = async () =>
    (await next(data.getAssessmentWithType(AssessmentType.initial))).taskKeys.join(' ');

  it('is made up offline, and gives way to the server as soon as that answers', async () => {
    expect(await open()).toContain('THE_BLUE_SQUARE THE_BLUE_BALL HIGHER_NUMBERS');

    engine['getAssessmentSteps'].mockReturnValue(
      of([
        { taskKey: 'THE_BLUE_SHAPE', finished: false },
        { taskKey: 'NO_SUCH_TASK', finished: false },
        { taskKey: 'THE_FLOWERS', finished: true },
      ]),
    );
    const assessment = await next(data.getAssessmentWithType(AssessmentType.initial));
    expect(assessment.taskKeys).toEqual(['THE_BLUE_SQUARE', 'THE_BLUE_BALL']);
    expect(assessment.numberOfTasks).toBe(3);
  });

  it('leaves out what was done on this device since its last end, and knows of that end', async () => {
    const done = (taskKey: string, isLastTask = false) => ({ taskKey, isLastTask });
    database.results = [done('THE_NUMBERS', true), done('PICTURES_TRIO'), done('THE_BLUE_SHAPE')];
    expect(await open()).toBe('HIGHER_NUMBERS_BIGGER_SHAPES THE_FLOWERS THE_NUMBERS');
    expect(session.userHasFinishedInitialAssessmentInDevice).toHaveBeenCalled();
  });

  const steps = (finished: string[]) =>
    of(
      ['THE_NUMBERS', 'THE_FLOWERS'].map((taskKey) => ({
        taskKey,
        finished: finished.includes(taskKey),
      })),
    );

  it.each([
    { where: 'on another device', results: [], finished: ['THE_NUMBERS'] },
    { where: 'here and not sent yet', results: ['THE_NUMBERS'], finished: [] },
  ])('does not offer a test again that was done $where, also offline later', async (row) => {
    engine['getAssessmentSteps'].mockReturnValue(steps([]));
    expect(await open()).toBe('THE_NUMBERS THE_FLOWERS');

    database.results = row.results.map((taskKey) => ({ taskKey, isLastTask: false }));
    engine['getAssessmentSteps'].mockReturnValue(steps(row.finished));
    expect(await open()).toBe('THE_FLOWERS');

    database.results = [];
    engine['getAssessmentSteps'].mockImplementation(offline);
    expect(await open()).toBe('THE_FLOWERS');
  });

  it.each([
    { made: 'earlier', hasCopy: true, seconds: 3, first: /^THE_NUMBERS THE_FLOWERS$/ },
    { made: 'up here', hasCopy: false, seconds: 15, first: /PICTURES_TRIO/ },
  ])('made $made will do after $seconds s without an answer, until a late one', async (row) => {
    engine['getAssessmentSteps'].mockReturnValue(steps([]));
    if (row.hasCopy) await open();

    vi.useFakeTimers();
    const answer = new Subject<unknown>();
    engine['getAssessmentSteps'].mockReturnValue(answer);
    const heard: string[] = [];
    data
      .getAssessmentWithType(AssessmentType.initial)
      .subscribe(([, { taskKeys }]) => heard.push(taskKeys.join(' ')));
    await vi.advanceTimersByTimeAsync(row.seconds * 1000 - 100);
    expect(heard).toEqual([]);
    await vi.advanceTimersByTimeAsync(200);
    expect(heard).toEqual([expect.stringMatching(row.first)]);

    steps(['THE_FLOWERS']).subscribe(answer);
    await vi.advanceTimersByTimeAsync(0);
    expect(heard.slice(1)).toEqual(['THE_NUMBERS']);
    vi.useRealTimers();
  });

  it('is not read from a copy that is being deleted', async () => {
    engine['getAssessmentSteps'].mockReturnValue(steps(['THE_NUMBERS']));
    expect(await open()).toBe('THE_FLOWERS');

    const { deleteCopy } = database;
    database.deleteCopy = (id) => settled().then(() => deleteCopy(id));
    engine['getAssessmentSteps'].mockImplementation(offline);
    void data.invalidateAssessmentWithType(AssessmentType.initial, 'THE_FLOWERS');
    expect(await open()).toContain('PICTURES_TRIO');
  });

  it('loses only the test that has ended, and with the last one begins anew', async () => {
    engine['getAssessmentSteps'].mockReturnValue(
      of(['THE_BLUE_SHAPE', 'THE_FLOWERS'].map((taskKey) => ({ taskKey, finished: false }))),
    );
    expect(await open()).toBe('THE_BLUE_SQUARE THE_BLUE_BALL THE_FLOWERS');

    engine['getAssessmentSteps'].mockImplementation(offline);
    await data.invalidateAssessmentWithType(AssessmentType.initial, 'THE_BLUE_SHAPE');
    expect(await open()).toBe('THE_FLOWERS');
    await data.invalidateAssessmentWithType(AssessmentType.initial, 'THE_FLOWERS');
    expect(await open()).toContain('PICTURES_TRIO');
  });

  it('goes on with the second half of the blue shape', async () => {
    database.partial = [{}, undefined];
    expect(await open()).toMatch(/^THE_BLUE_BALL/);
  });
});

it('draws a valid training session when the server names an impossible one', async () => {
  engine['getTrainingSteps'].mockReturnValue(of(['SNAKE', 'THE_BALL']));
  for (let i = 0; i < 30; i++) {
    await data.invalidateTrainingSessionWithType(TrainingSessionType.solvaroCoordination);
    const { tasks } = await next(
      data.getTrainingSessionWithType(TrainingSessionType.solvaroCoordination),
    );
    expect(TrainingSession.areTasksValidForTraining(tasks)).toBe(true);
    expect(tasks.every((task) => task.canRun && !task.isPrerelease)).toBe(true);
    expect(tasks.some(({ key }) => data.isTaskDateLocked(key))).toBe(false);
    expect(new Set(tasks).size).toBe(tasks.length);
  }
});

describe('the state of a game', () => {
  const waiting = {
    taskKey: 'SNAKE',
    level: 3,
    sublevel: 1,
    score: 8,
    timestamp: '05/03/2026 10:00:00',
    $timestamp: '2026-03-05T10:00:00.000Z',
    isStartConfirmed: true,
  };
  const later = '06/03/2026 10:00:00';
  const earlier = '04/03/2026 10:00:00';

  it.each([
    { knows: 'a later game', gameDate: later, isStartConfirmed: true, levels: [3, 5] },
    { knows: 'an earlier game', gameDate: earlier, isStartConfirmed: true, levels: [3, 3] },
    { knows: 'no date', gameDate: undefined, isStartConfirmed: true, levels: [3, 3] },
    { knows: 'more than the guess', gameDate: earlier, isStartConfirmed: false, levels: [3, 5] },
  ])('comes from this device first; the server knows $knows', async (row) => {
    database.newestGame = { ...waiting, isStartConfirmed: row.isStartConfirmed };
    const answer = new TrainingTaskState('SNAKE', 5, 2, 40, row.gameDate);
    engine['getTrainingTaskState'].mockReturnValue(of(answer));
    const values = data.getTrainingTaskStateWithKey('SNAKE').pipe(take(2), toArray());
    const states = (await firstValueFrom(values)).map(([, state]) => state);
    expect(states.map(({ level }) => level)).toEqual(row.levels);
    expect(states.map(({ isConfirmed }) => isConfirmed)).toEqual([false, true]);
  });

  it('is that of the last accepted result, whatever the server said before', async () => {
    const server = new Subject<TrainingTaskState>();
    engine['getTrainingTaskState'].mockReturnValue(server);
    const levels: number[] = [];
    data.getTrainingTaskStateWithKey('SNAKE').subscribe(([, state]) => levels.push(state.level));
    await vi.waitFor(() => expect(server.observed).toBe(true));
    await TestBed.inject(GameStates).rememberAccepted(waiting as PendingTrainingResult);
    server.next(new TrainingTaskState('SNAKE', 2));

    await vi.waitFor(() => expect(levels).toEqual([1, 3]));
  });

  it('is what the server knows, also where this device had stored its own with a clock ahead', async () => {
    const copy = { date: new Date(Date.now() + 86_400_000), value: { level: 2, sublevel: 0 } };
    database.getCopy = async () => copy;
    engine['getTrainingTaskState'].mockReturnValue(of(new TrainingTaskState('SNAKE', 5)));
    const values = data.getTrainingTaskStateWithKey('SNAKE').pipe(take(2), toArray());
    const states = (await firstValueFrom(values)).map(([, state]) => state);
    expect(states.map(({ level }) => level)).toEqual([2, 5]);
  });

  it.each([
    { known: [5, 0], isStartConfirmed: false, sent: [5, 0] },
    { known: [2, 4], isStartConfirmed: false, sent: [3, 1] },
    { known: [5, 0], isStartConfirmed: true, sent: [3, 1] },
  ])('$known becomes $sent by a result at 3.1, start known: $isStartConfirmed', async (row) => {
    const [level, sublevel] = row.known;
    engine['getTrainingTaskState'].mockReturnValue(of({ level, sublevel }));
    const result = { ...waiting, isStartConfirmed: row.isStartConfirmed } as PendingTrainingResult;
    await TestBed.inject(GameStates).confirmLevel(result);
    expect([result.level, result.sublevel]).toEqual(row.sent);
  });

  it('does not reach the next user', async () => {
    let answer: (state: TrainingTaskState) => void = () => undefined;
    engine['getTrainingTaskState'].mockReturnValue(
      new Observable((listener) => {
        answer = (state) => listener.next(state);
      }),
    );
    const levels: number[] = [];
    data.getTrainingTaskStateWithKey('SNAKE').subscribe(([, state]) => levels.push(state.level));
    await vi.waitFor(() => expect(engine['getTrainingTaskState']).toHaveBeenCalled());
    userId$.next('8');
    answer(new TrainingTaskState('SNAKE', 9));
    await new Promise((resolve) => setTimeout(resolve));
    expect(levels).toEqual([1]);
    expect(database.copies.size).toBe(0);
  });
});

it('fails a forced request for statistics, and only that one', async () => {
  await expect(firstValueFrom(data.getUserStats(true))).rejects.toEqual({ status: 598 });
  expect(await next(data.getUserStats())).toEqual(UserStats.initDefault());
});

it('puts a new score in front of the stored points', async () => {
  await data.appendToUserScoreEvolution(480);
  await data.appendToUserScoreEvolution(Number.NaN);
  await data.appendToUserScoreEvolution(486);
  const points = await firstValueFrom(data.getUserScoreEvolution(10));
  expect(points.map(({ id, value }) => [id, value])).toEqual([
    [2, 486],
    [1, 480],
  ]);
});

it.each([
  ['SNAKE', '2026-11-03T23:59', true],
  ['SNAKE', '2026-11-04T00:01', false],
  ['MAHJONG', '2026-10-28T12:00', false],
])('%s at %s is locked: %s', (key, now, isLocked) => {
  vi.stubEnv('TZ', 'America/New_York'); // The clocks go back on November 1.
  const registration = new Date(2026, 9, 28, 0, 0, 1);
  expect(isTaskDateLocked(key, registration, new Date(now))).toBe(isLocked);
  vi.unstubAllEnvs();
});
