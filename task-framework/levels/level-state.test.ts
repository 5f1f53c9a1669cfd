import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { LevelConfig } from './level-file';
import { State, type StateParams } from './level-state';
import type { LevelsTask } from './levels-task';

const threeByThree: LevelConfig = [1, 2, 3].map((id) => ({
  attributes: { id },
  sublevels: [0, 1, 2].map((id) => ({ id })),
}));

function start(params: StateParams = {}, parts: Partial<LevelsTask> = {}) {
  const task = {
    options: { clock: 'stack' },
    connections: { sync: vi.fn(), loadingFinishedFunction: vi.fn(), askFinishFunction: vi.fn() },
    isTutorial: () => false,
    finish: vi.fn(),
    log: vi.fn(),
    ...parts,
  } as unknown as LevelsTask;
  const state = new State(task, params);
  state.settings = threeByThree;
  return { task, state };
}

describe('moves through the levels', () => {
  it.each([
    { from: [1, 0], operation: 'SUBLEVEL_UP', to: [1, 1], told: 'SUBLEVEL_UP' },
    { from: [1, 2], operation: 'SUBLEVEL_UP', to: [2, 0], told: 'LEVEL_UP' },
    { from: [2, 0], operation: 'SUBLEVEL_DOWN', to: [1, 2], told: 'SUBLEVEL_DOWN' },
    { from: [1, 0], operation: 'SUBLEVEL_DOWN', to: [1, 0], told: 'SUBLEVEL_DOWN' },
    { from: [2, 1], operation: 'LEVEL_DOWN', to: [1, 0], told: 'LEVEL_DOWN' },
    { from: [1, 2], operation: 'LEVEL_DOWN', to: [1, 0], told: 'LEVEL_DOWN' },
    { from: [2, 1], operation: 'SIDEWAYS', to: [2, 1], told: 'SIDEWAYS' },
    { from: [3, 2], operation: 'SUBLEVEL_UP', to: [3, 2], told: undefined },
    { from: [3, 0], operation: 'LEVEL_UP', to: [3, 0], told: undefined },
  ])('$operation at $from leads to $to', ({ from: [level, sublevel], operation, to, told }) => {
    const { task, state } = start({ state: { level, sublevel } });
    const callback = vi.fn();
    state.update(operation, callback);
    expect([state.getLevel(), state.getSublevel()]).toEqual(to);
    expect(callback.mock.calls).toEqual(told ? [[told]] : []);
    expect(vi.mocked(task.finish).mock.calls).toEqual(told ? [] : [['GAME_FINISHED']]);
  });

  it('begins the last level anew where it repeats', () => {
    const { task, state } = start({ state: { level: 2, sublevel: 1 } });
    state.settings = [1, 2].map((id) => ({
      attributes: { id, repeats: id === 2 },
      sublevels: [{ id: 0 }, { id: 1 }],
    }));
    state.update('SUBLEVEL_UP', vi.fn());
    expect([state.getLevel(), state.getSublevel()]).toEqual([2, 0]);
    expect(task.finish).not.toHaveBeenCalled();
  });

  it.each([
    { start: [1, 2], reached: [1, 2], next: [2, 0] },
    { start: [1, 2], reached: [2, 0], next: [2, 0] },
    { start: [1, 2], reached: [1, 1], next: [1, 1] },
    { start: [3, 2], reached: [3, 2], next: [3, 2] }, // There is nothing behind it.
  ])(
    'a target from $start, reached in $reached, leads to $next',
    ({ start: from, reached, next }) => {
      const [level, sublevel] = reached;
      const { state } = start({ state: { level, sublevel } });
      state.start = { level: from[0], sublevel: from[1] };
      state.passStart();
      expect([state.getLevel(), state.getSublevel()]).toEqual(next);
    },
  );

  it('reads the last settings past the end', () => {
    const { state } = start({ state: { level: 99, sublevel: 99 } });
    expect(state.getLevelSettings()).toEqual({ level: { id: 3 }, sublevel: { id: 2 } });
  });

  it.each([
    { from: [1, 2], to: [2, 1], levels: 1, sublevels: 2 },
    { from: [2, 1], to: [1, 2], levels: -1, sublevels: -2 },
    { from: [1, 0], to: [3, 2], levels: 2, sublevels: 8 },
    { from: [2, 1], to: [2, 1], levels: 0, sublevels: 0 },
  ])('counts the steps from $from to $to', ({ from, to, ...distance }) => {
    const place = ([level, sublevel]: number[]) => ({ level, sublevel });
    expect(start().state.calculateLevelsBetween(place(from), place(to))).toEqual(distance);
  });
});

describe('withdrawal', () => {
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  const gameEvents = { getMode: () => 'GAME_EVENTS_MODE_WITHDRAWAL', setMode: vi.fn() };

  it('asks a player who falls back, a moment later', () => {
    const { task, state } = start({ state: { level: 2 } }, { gameEvents });
    state.update('SUBLEVEL_UP', vi.fn());
    state.update('SUBLEVEL_DOWN', vi.fn());
    vi.advanceTimersByTime(1500);
    expect(vi.mocked(task.connections.askFinishFunction).mock.calls).toEqual([['NEGATIVE_EVENTS']]);
  });

  it('asks nothing of a task that has ended meanwhile', () => {
    const { task, state } = start({ state: { level: 2 } }, { gameEvents });
    state.update('SUBLEVEL_DOWN', vi.fn());
    state.onDestroy();
    vi.advanceTimersByTime(1500);
    expect(task.connections.askFinishFunction).not.toHaveBeenCalled();
  });
});

describe('level state', () => {
  it('keeps granted time in the limit after the host has heard of it', () => {
    const { state } = start({ actions: { gameTime: 90 } });
    state.setExtraTime(10);
    state.setExtraTime(5);
    expect([state.getExtraTime(), state.getTimeLimit()]).toEqual([15, 105_000]);
    state.setExtraTime();
    expect([state.getExtraTime(), state.getTimeLimit()]).toEqual([0, 105_000]);
  });

  it('takes whole scores from 0 up, and none in a tutorial', () => {
    let isTutorial = false;
    const { task, state } = start({}, { isTutorial: () => isTutorial });
    state.setScore(12.9);
    expect(state.getScore()).toBe(12);
    // Nobody can lose more than there is.
    expect(state.addScore(-20, false)).toBe(-12);
    expect(state.getScore()).toBe(0);
    isTutorial = true;
    expect(state.addScore(50)).toBe(0);
    expect(state.getScore()).toBe(0);
    expect(task.connections.sync).toHaveBeenCalledOnce();
  });

  it.each([
    { verdict: 'up', place: [2, 0] },
    { verdict: true, place: [2, 0] },
    { verdict: 'stay', place: [1, 1] },
    { verdict: 'down', place: [1, 0] },
    { verdict: false, place: [1, 0] },
  ] as const)('goes on at $place after the verdict $verdict', ({ verdict, place }) => {
    const { state } = start({ state: { level: 1, sublevel: 1 } });
    state.settings = [1, 2].map((id) => ({
      attributes: { id },
      sublevels: [{ id: 0 }, { id: 1 }],
    }));
    const places: number[][] = [];
    state.follow(verdict, () => places.push([state.getLevel(), state.getSublevel()]));
    expect(places).toEqual([place]);
  });

  it('starts at a sound place, at the right date, and lists its fields in order', () => {
    const lastGame = { year: 2021, month: 3, day: 4 };
    const { state } = start({ state: { level: '0', lastGame }, actions: { gameTime: 60 } });
    expect(state.getLastGame().toISOString()).toBe('2021-03-04T00:00:00.000Z');
    expect(Object.entries(state.serialize()).slice(0, 5)).toEqual([
      ['key', 'UNKNOWN'],
      ['level', 1],
      ['sublevel', 0],
      ['score', 0],
      ['timeLimit', 60],
    ]);
  });

  it.each([
    { clock: 'stack', timerMode: 'TIMER_MODE_COUNTDOWN', time: { time: 0 } },
    { clock: 'single', timerMode: 'TIMER_MODE_COUNTDOWN', time: { timeLeft: 0 } },
    { clock: 'single', timerMode: 'TIMER_MODE_FREE_PLAY', time: { time: 12.5 } },
    { clock: 'stack', timerMode: 'TIMER_MODE_INFINITE', time: {} },
  ] as const)('tells the host $time in $timerMode, $clock clock', ({ clock, timerMode, time }) => {
    const timer = { getPlayedTime: () => 12_500, getRemainingTime: () => -300 };
    const { state } = start({ state: { timerMode } }, { timer, options: { clock } });
    const place = { level: 1, sublevel: 0, score: 0, targetScore: undefined, forceScoreBar: false };
    expect(state.getState()).toEqual({ ...place, ...time });
  });
});

it('starts the clock of a task that ticks by itself once a free game is chosen', async () => {
  const steps: string[] = [];
  const { state } = start(
    {},
    {
      options: { clock: 'single' },
      isFreeMode: true,
      onStartUpSounds: vi.fn(),
      onFreeModeScreen: () => Promise.resolve(void steps.push('choice')),
      initTimer: () => void steps.push('clock'),
    },
  );
  await state.initLevels();
  expect(steps).toEqual(['choice', 'clock']);
});
