// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { EngineClock } from '../core/engine-clock';
import { Logger } from '../core/logger';
import { GameTask } from './game-task';
import { KeyMap } from './key-map';
import { QuorvGame } from './quorv-game';

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(Logger, 'print').mockReturnValue();
});
afterEach(() => void vi.useRealTimers());

/** A game in play, of which each call makes a step. */
function stepsOf(parts: object) {
  // step() is protected, so a subclass opens it. Its delta is in seconds and its deltaMs in
  // milliseconds: 0.5 goes in as 0.5 and 500.
  class Game extends GameTask {
    play(seconds: number) {
      this.step(0, seconds, seconds * 1000);
    }
  }
  const game = new Game(undefined, {});
  // Sets by hand what prepareStage() and startPlay() would set; without has_init_game, onUpdate()
  // returns before it reaches the board.
  Object.assign(game, { engineClock: new EngineClock(), keys: new KeyMap(), has_init_game: true });
  // Comes second, so that a test's own KeyMap replaces the one above.
  Object.assign(game, parts);
  // While the levels are locked, step() leaves out onUpdate().
  game.levels.is_locked = false;
  return (seconds: number) => game.play(seconds);
}

it('counts milliseconds in a tutorial, also where the board is told of seconds', () => {
  const onUpdate = vi.fn();
  const updateTrial = vi.fn();
  stepsOf({ factory: { updateTrial }, tutorial: { onUpdate, hasStarted() {} } })(0.5);
  expect([updateTrial.mock.lastCall, onUpdate.mock.lastCall]).toEqual([[0.5], [500]]);
});

it('forgets a press that fails', () => {
  const keys = new KeyMap();
  const move = vi.fn();
  const updateTrial = () => {
    if (keys.wasPressed(32)) throw new Error('There is no such move');
    move();
  };
  const step = stepsOf({ keys, factory: { updateTrial } });
  document.dispatchEvent(new KeyboardEvent('keydown', { keyCode: 32 }));
  // The error leaves step(), but its "finally" has ended the key step by then. Otherwise the
  // second step would find 32 pressed again, throw too and never reach move().
  expect(() => step(1)).toThrow('There is no such move');
  step(1);
  expect(move).toHaveBeenCalledOnce();
});

it.each([{ Base: GameTask }, { Base: QuorvGame }])(
  'a trial on $Base.name begins without what the last one had planned, and forced settings serve one',
  ({ Base }) => {
    const game = new Base(undefined, {});
    game.trial = new EngineClock();
    const [own, forced] = [1, 7].map((id) => ({ level: { id }, sublevel: { id: 0 } }));
    game.levels.settings = [{ attributes: own.level, sublevels: [own.sublevel] }];
    const late = vi.fn();
    game.trial.after(500, late);

    game.forcedLevelSettings = forced;
    game.setupLevel();
    expect(game.currentSettings).toEqual(forced);
    // Nothing is forced anew, so this set-up falls back to the one level in the list, with id 1
    // instead of 7.
    game.setupLevel();
    expect(game.currentSettings).toEqual(own);
    // Well past the 500 ms at which the old plan was due: had it outlasted the set-ups, it would
    // run here.
    game.trial.advance(1000);
    expect(late).not.toHaveBeenCalled();
    game.destroy();
  },
);
