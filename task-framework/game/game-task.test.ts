// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { EngineClock } from '../core/engine-clock';
import { Logger } from '../core/logger';
import { GameTask } from './game-task';
import { QuorvGame } from './quorv-game';

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(Logger, 'print').mockReturnValue();
});
afterEach(() => void vi.useRealTimers());

it('counts milliseconds in a tutorial, also where the board is told of seconds', () => {
  const onUpdate = vi.fn();
  const updateTrial = vi.fn();
  class Game extends GameTask {
    play(seconds: number) {
      this.step(0, seconds, seconds * 1000);
    }
  }
  const game = new Game(undefined, {});
  const parts = { engineClock: new EngineClock(), keys: { endStep() {} }, has_init_game: true };
  Object.assign(game, parts, { factory: { updateTrial }, tutorial: { onUpdate, hasStarted() {} } });
  game.levels.is_locked = false;
  game.play(0.5);
  expect([updateTrial.mock.lastCall, onUpdate.mock.lastCall]).toEqual([[0.5], [500]]);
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
    game.setupLevel();
    expect(game.currentSettings).toEqual(own);
    game.trial.advance(1000);
    expect(late).not.toHaveBeenCalled();
    game.destroy();
  },
);
