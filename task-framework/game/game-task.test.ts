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
