// @vitest-environment jsdom
import { describe, expect, it, vi } from 'vitest';
import { GameEvents } from './game-events';
import { type GrowingTarget, growthOf, readGameEvents } from './game-events-config';

const parse = (text: string) => new DOMParser().parseFromString(text, 'text/xml');

const happenings = `
  <event key="miss" value="-5"/>
  <event key="hint"/>
  <event key="hit" value="7.9" description="Right answer"/>`;
const levelFile = (attributes = '') =>
  `<config><levels/><events ${attributes}>${happenings}</events></config>`;

async function play(mode: string | undefined, file = levelFile()) {
  let tick: ((count: number) => void) | undefined;
  const place = { level: 1, sublevel: 0 };
  const task = {
    options: { clock: 'stack' as const },
    destroyed: false,
    levels: {
      getGameEventsMode: () => mode,
      getLevel: () => place.level,
      getSublevel: () => place.sublevel,
      calculateLevelsBetween: (from: typeof place, to: typeof place) => ({
        sublevels: to.sublevel - from.sublevel,
      }),
    },
    timer: { getPlayedTime: vi.fn(() => 60_000) },
    connections: { askFinishFunction: vi.fn() },
    getConfig: vi.fn(() => Promise.resolve(parse(file))),
    startTicking: vi.fn((_ms: number, run: (count: number) => void) => ((tick = run), 7)),
    stopTicking: vi.fn(),
    resume: vi.fn(),
    finish: vi.fn(),
    log: vi.fn(),
  };
  const events = new GameEvents(task);
  await new Promise((resolve) => setTimeout(resolve));
  return { events, task, place, check: (count: number) => tick?.(count) };
}

const WITHDRAWAL = 'GAME_EVENTS_MODE_WITHDRAWAL';
const INFINITE = 'GAME_EVENTS_MODE_INFINITE';

describe('the settings of a level file', () => {
  it('takes the usual value for each that is missing or no number, and names it', () => {
    const missing: string[] = [];
    const attributes =
      'withdrawal-window="40 s" withdrawal-target="low" infinite-events-target="2.5"';
    const config = readGameEvents(parse(levelFile(attributes)), (name) => missing.push(name));
    expect(config).toEqual({
      withdrawal: { window: 40, target: -20, warmup: 5, disable: 3 },
      infinite: {
        interval: 30,
        sublevels: { target: 1, progression: 'PERCENTAGE(20)' },
        events: { target: 2.5, progression: 'PERCENTAGE(10)' },
      },
      events: {
        miss: { value: -5, description: 'No description provided' },
        hint: { value: 0, description: 'No description provided' },
        hit: { value: 7, description: 'Right answer' },
      },
    });
    expect(missing).toHaveLength(7);
  });

  it.each([
    { progression: 'LINEAL(2)', targets: [10, 12, 14] },
    { progression: 'percentage(12,5)', targets: [10, 11.25, 12.5] },
    { progression: 'POTENTIAL(3)', targets: [11, 13, 19] },
    { progression: 'EXPONENTIAL(1)', targets: [0, 1, 1024] },
    { progression: 'about PERCENTAGE(5)', targets: undefined },
  ])('$progression grows from 10 to $targets', ({ progression, targets }) => {
    const growth = growthOf({ target: 10, progression } satisfies GrowingTarget);
    expect(growth && [0, 1, 2].map(growth)).toEqual(targets);
  });
});

describe('without a mode', () => {
  it('nothing is read, stored or changed', async () => {
    const { events, task } = await play(undefined);
    events.store('miss');
    events.setMode(INFINITE);
    expect(task.getConfig).not.toHaveBeenCalled();
    expect([events.getEvents(), events.getMode()]).toEqual([[], undefined]);
    expect(task.log).toHaveBeenLastCalledWith(
      'Unable to change mode from null to GAME_EVENTS_MODE_INFINITE',
      'error',
      'GameEvents',
    );
  });

  it.each(['<config><levels/></config>', ''])('so it is with the file "%s"', async (file) => {
    expect((await play(WITHDRAWAL, file)).events.getMode()).toBeUndefined();
  });
});

describe('withdrawal', () => {
  it('stores known happenings after the warm-up, with their usual or their own value', async () => {
    const { events, task } = await play(WITHDRAWAL);
    task.timer.getPlayedTime.mockReturnValueOnce(5000).mockReturnValueOnce(5001);
    events.store('hit');
    events.store('hit', 0);
    events.store('hit', 3);
    events.store('fall');
    expect(events.getEvents().map(({ value }) => value)).toEqual([7, 3]);
  });

  it('asks the host once the sum is below the target, and counts afresh', async () => {
    const { events, task } = await play(WITHDRAWAL);
    for (let i = 0; i < 4; i++) events.store('miss');
    expect(task.connections.askFinishFunction).not.toHaveBeenCalled();
    events.store('miss');
    expect(task.connections.askFinishFunction).toHaveBeenCalledExactlyOnceWith('NEGATIVE_EVENTS');
    expect(events.getScore()).toBe(0);
  });

  it.each([
    { disable: '3', at: [2, 12], isEnabled: true },
    { disable: '3', at: [3, 0], isEnabled: false },
    { disable: '2.5', at: [2, 5], isEnabled: false },
    { disable: '2.5', at: [2, 10], isEnabled: true },
    { disable: '0', at: [9, 0], isEnabled: true },
  ])('disabled from $disable on, at $at: $isEnabled', async ({ disable, at, isEnabled }) => {
    const { events, place } = await play(WITHDRAWAL, levelFile(`withdrawal-disable="${disable}"`));
    [place.level, place.sublevel] = at;
    expect(events.isWithdrawalByGameEventsEnabled()).toBe(isEnabled);
  });
});

describe('endless play', () => {
  async function playOn() {
    const game = await play(WITHDRAWAL);
    game.events.setMode(INFINITE);
    return game;
  }

  it('begins when the player is asked to finish, and ends with the way back', async () => {
    const { events, task } = await playOn();
    expect(task.resume).toHaveBeenCalledExactlyOnceWith('ASK_FINISH');
    expect(task.startTicking).toHaveBeenCalledWith(30_000, expect.any(Function));
    events.setMode(WITHDRAWAL);
    expect(task.stopTicking).toHaveBeenCalledExactlyOnceWith(7);
  });

  it.each([
    { story: 'too few points', points: 19, moves: [0], ends: true },
    { story: 'enough points', points: 20, moves: [0], ends: false },
    { story: 'a step up needs none', points: 0, moves: [0, 1], ends: false },
    { story: 'a step down, whatever the points', points: 99, moves: [1, 0], ends: true },
  ])('$story: ends $ends', async ({ points, moves, ends }) => {
    const { events, task, place, check } = await playOn();
    moves.forEach((sublevel, count) => {
      const isLast = count === moves.length - 1;
      place.sublevel = sublevel;
      events.store('hit', isLast ? points : 99);
      // The same targets for each: they would have grown by the second check.
      check(0);
    });
    expect(task.finish.mock.calls).toEqual(ends ? [['POSITIVE_EVENTS']] : []);
    expect(events.getEvents()).toEqual([]);
  });

  it('asks for more from check to check', async () => {
    const { events, task, check } = await playOn();
    events.store('hit', 21);
    check(0);
    expect(task.finish).not.toHaveBeenCalled();
    events.store('hit', 21);
    check(1);
    expect(task.finish).toHaveBeenCalledOnce();
  });
});
