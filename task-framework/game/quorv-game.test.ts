// @vitest-environment jsdom
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { GameState, TaskActions } from '#host-contract/task-actions';
import { Logger } from '../core/logger';
import type { StepTutorial } from '../tutorials/interfaces';
import { QuorvGame } from './quorv-game';
import type { TaskCompletedDetail } from './task-completed';

/**
 * Levels count from 1 but sublevels from 0, so the last position is level 2, sublevel 1.
 */
const sublevels = [0, 1].map(
  (id) => `<sublevel id="${id}"><targetScore>99</targetScore></sublevel>`,
);
const levelFile = `<levels>${[1, 2].map((id) => `<level id="${id}">${sublevels.join('')}</level>`).join('')}</levels>`;

/** A game whose engine has loaded its files and whose board notes what is asked of it. */
class TestGame extends QuorvGame {
  /**
   * These are only declared, so no field is emitted; onCreate gives them their values.
   */
  declare steps: string[];
  declare soundCorrect: { play(): void };
  declare soundFail: { play(): void };
  canvas = document.createElement('canvas');

  override onCreate() {
    // The noted step takes no arguments, so a test that cares about them has to put in a mock of
    // its own.
    const step = (name: string) => () => void this.steps.push(name);
    this.steps = [];
    this.soundCorrect = { play: step('correct') };
    this.soundFail = { play: step('fail') };
    // Two notes differ from their methods: startTrial is noted as 'start' and destroy as 'clear'.
    this.factory = {
      create: step('create'),
      startTrial: step('start'),
      reset: step('reset'),
      destroy: step('clear'),
      resize: step('resize'),
    };
    // Board and sounds are in place before this call, which sets off the build that uses them.
    super.onCreate();
  }
  /**
   * Fields of a subclass are set after the base constructor has run, so setup() can't see this
   * override yet.
   */
  override getCanvas = () => this.canvas;
  override getConfig = () =>
    Promise.resolve(new DOMParser().parseFromString(levelFile, 'text/xml'));
  override onPreloadFonts = () => [];
  /** What has happened since the last look. */
  look = () => this.steps.splice(0).filter((step) => step !== 'resize');
}

async function play(state: GameState = {}, actions: TaskActions = {}, Game = TestGame) {
  // The given state comes last and replaces these defaults, as the actions below can replace the
  // 90 seconds.
  const start = { timerMode: 'TIMER_MODE_COUNTDOWN', level: 1, sublevel: 1, ...state } as const;
  const values = [undefined, { languageKey: 'en_US' }, [], '/t', start, false] as const;
  const game = new Game(...values, { gameTime: 90, ...actions });
  game.create();
  // Loading is a chain of promises and timers; a second of fake time carries it into the first
  // trial, unless an offered tutorial holds it up.
  await vi.advanceTimersByTimeAsync(1000);
  return game;
}

/**
 * The cast lets a test leave out parts of a report.
 */
const report = (detail: Partial<TaskCompletedDetail>) =>
  new CustomEvent('game:events', { detail: detail as TaskCompletedDetail });
/**
 * Worth one point and silent, so a test can count completions by the score and sees no sound among
 * the steps.
 */
const completed = (operation: 'SUBLEVEL_UP' | 'LEVEL_UP') =>
  report({ key: 'success', score: 1, no_sound: true, trial: { complete: true, operation } });

// The jsdom document outlives a single test, so each one gets a fresh container along with a fake
// clock.
beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(Logger, 'print').mockReturnValue();
  document.body.innerHTML = '<div id="taskContainer"></div>';
});
afterEach(() => void vi.useRealTimers());

describe('start of a game', () => {
  it('reports the levels, builds the board and plays, with the clock held until then', async () => {
    const steps: unknown[] = [];
    const game = await play({}, { whenLoadingFinished: (isReady) => void steps.push(isReady) });

    expect(steps).toEqual([true]);
    expect(game.look()).toEqual(['create', 'start']);
    // A second has passed since create; a clock running from there would read about 1000.
    expect(game.timer?.getPlayedTime()).toBeLessThan(500);
    expect(game.canvas.style.visibility).toBe('');
    expect(game.levels.is_locked).toBe(false);
  });

  it('waits for an answer to the offered tutorial, and begins with it when accepted', async () => {
    // The promise runs its callback at once, so accept is the real resolve before play begins.
    let accept = () => {};
    const userAcceptedTutorial = new Promise<void>((resolve) => (accept = resolve));
    const game = await play({}, { willOfferTutorial: true, userAcceptedTutorial });
    const start = vi.fn();
    // Put in after the build, so that only its start is under test and no create is needed.
    game.tutorial = { start, hasStarted: () => false } as unknown as StepTutorial;
    expect(game.look()).toEqual(['create']);

    accept();
    // accept() merely queues what follows. These two are therefore still in time, and advancing by
    // 0 ms lets the queue run.
    game.tutorial.resize = game.tutorial.onUpdate = () => {};
    await vi.advanceTimersByTimeAsync(0);
    expect(game.look()).toEqual(['start']);
    expect(start).toHaveBeenCalledOnce();
  });

  it('goes no further when the task has ended meanwhile', async () => {
    const game = await play();
    game.look();
    game.onCreated();
    // Comes in the same turn as onCreated, before anything that waits on a promise can go on. The
    // empty list then also shows that ending the task leaves the board alone, resizing aside.
    game.destroy();
    await vi.advanceTimersByTimeAsync(1000);
    expect(game.look()).toEqual([]);
  });
});

describe('reports of the board', () => {
  // A score in text counts as its number, 10 + 3 = 13. One that is no number changes nothing, and
  // a change of 0 still sounds correct. 10 - 50 stops at 0. With no_sound the list of steps is
  // empty, which joins to ''.
  it.each([
    [{ score: '3' }, 13, 'correct'],
    [{ score: 'abc' }, 10, 'correct'],
    [{ score: -50 }, 0, 'fail'],
    [{ score: -1, no_sound: true }, 9, ''],
  ])('%o on 10 points: %i', async (detail, score, sound) => {
    const game = await play({ score: 10 });
    game.look();
    game.onTaskCompleted(report({ key: 'coin', trial: { complete: false }, ...detail }));
    expect(game.levels.getScore()).toBe(score);
    expect(game.look().join()).toBe(sound);
  });

  it('grant extra time in training only', async () => {
    const grant = report({ key: 'coin', score: 0, extra_time: 5, trial: { complete: false } });
    const training = await play();
    training.onTaskCompleted(grant);
    // The limit is in milliseconds, the grant in seconds: 90,000 + 5 * 1000.
    expect(training.levels.getTimeLimit()).toBe(95_000);

    const endless = await play({ timerMode: 'TIMER_MODE_INFINITE' });
    endless.onTaskCompleted(grant);
    expect(endless.levels.getTimeLimit()).toBe(90_000);
  });

  it('move the player up, and end the task once past the last level', async () => {
    const whenFinish = vi.fn();
    // One sublevel before the last: the first completion moves to sublevel 1 and starts a trial,
    // the second runs past the end and starts none.
    const game = await play({ level: 2, sublevel: 0 }, { whenFinish });
    game.look();
    game.onTaskCompleted(completed('SUBLEVEL_UP'));
    expect([game.levels.getSublevel(), game.look()]).toEqual([1, ['start']]);

    game.onTaskCompleted(completed('SUBLEVEL_UP'));
    expect(whenFinish).toHaveBeenCalledOnce();
    // One point from each of the two completions.
    expect(whenFinish.mock.calls[0]).toMatchObject([{ score: 2 }, 'GAME_FINISHED']);
    expect(game.look()).toEqual([]);
  });

  it('reset the board once per trial', async () => {
    const game = await play();
    game.look();
    // The first finish resets and sets the flag, the second finds it set, start clears it, and the
    // last resets again: two in all.
    for (const step of ['finish', 'finish', 'start', 'finish']) {
      if (step === 'start') game.onTrialStart();
      else game.onTrialFinished();
    }
    expect(game.look()).toEqual(['reset', 'reset']);
  });
});

// Going back clears the board and tells the host nothing; ending reports the reason and leaves the
// board as it is.
it.each([
  { back: true, steps: ['clear'], ends: [] },
  { back: false, steps: [], ends: ['TIME_IS_UP'] },
])(
  'a free game leads back to its form ($back), or ends the task',
  async ({ back, steps, ends }) => {
    const reasons: unknown[] = [];
    const whenFinish = (_record: unknown, reason?: string) => void reasons.push(reason);
    const game = await play({ timerMode: 'TIMER_MODE_FREE_PLAY' }, { whenFinish });
    // Set after play because the constructor puts it to true.
    game.onFinishBackToForm = back;
    game.look();
    game.onTaskCompleted(completed('SUBLEVEL_UP'));
    expect([game.look(), reasons]).toEqual([steps, ends]);
  },
);

describe('saved games', () => {
  it('come back at their position, with their score and the record of the board', async () => {
    const game = await play({ level: 2, sublevel: 1, score: 30 });
    Object.assign(game.factory!, { save_data: { lives: 2 } });
    // Passing through JSON text shows that the save holds nothing that would be lost in storage.
    const save = JSON.parse(game.getGameData('tutorial')!);
    // Position and score are moved away, so that only the save can bring them back.
    game.levels.setLevel(1, 1);
    game.levels.setScore(0);

    const startTrial = (game.factory!.startTrial = vi.fn());
    game.setupFromSave(save);
    expect(game.levels.getState()).toMatchObject({ level: 2, sublevel: 1, score: 30 });
    expect(startTrial).toHaveBeenCalledWith({ lives: 2 });
  });
});

it('shows the cursor for as long as the game is paused', async () => {
  const game = await play();
  const { style } = game.getHTMLContainer()!;
  game.hideCursor();
  game.pause('USER_PAUSED', true);
  expect(style.cursor).toBe('default');
  // Hiding during the pause doesn't show at once, but takes effect on resuming.
  game.hideCursor();
  expect(style.cursor).toBe('default');
  game.resume('USER_PAUSED', true);
  expect(style.cursor).toBe('none');
});

it('asks the host for motion once, and not after its end', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  const getNativeGyroscope = vi.fn(() => Promise.resolve());
  const game = await play({}, { getNativeGyroscope });
  // Both calls answer the very same promise, even though the second one has no options.
  expect(game.enableGyroscope({ frequency: 20 })).toBe(game.enableGyroscope());
  expect(getNativeGyroscope).toHaveBeenCalledOnce();

  game.destroy();
  await expect(game.enableGyroscope()).rejects.toBeUndefined();
});

it('keeps what is left of the insets, also in games that place their parts themselves', async () => {
  class Placing extends TestGame {
    /**
     * Does nothing, as in a game that lays itself out: the container then keeps an empty margin,
     * while the insets are still remembered and handed to the styles as --inset-left.
     */
    override _setPaddings() {}
  }
  const game = await play({}, {}, Placing);
  game.look();
  const detail = { top: 10, right: 0, bottom: 5, left: 40 };
  game._onPlayingAreaBoxChange(new CustomEvent('onPlayingAreaBoxChange', { detail }));

  expect(game._getPaddings()).toEqual(detail);
  const { style } = game.getHTMLContainer()!;
  expect([style.margin, style.getPropertyValue('--inset-left')]).toEqual(['', '40px']);
});
