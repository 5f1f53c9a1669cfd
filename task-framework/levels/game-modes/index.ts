import { FreePlayMode } from './free-play-mode';
import type { GameMode, GameModeTask } from './game-mode';
import { TeaserMode } from './teaser-mode';
import { TrainingMode } from './training-mode';

export { FreePlayMode, TeaserMode, TrainingMode };

/** The mode that the host asks for by its timer mode; any other than these two is training. */
export function createGameMode(task: GameModeTask): GameMode {
  switch (task._state?.getTimerMode()) {
    case 'TIMER_MODE_FREE_PLAY':
      return new FreePlayMode(task);
    case 'TIMER_MODE_TEASER':
      return new TeaserMode(task);
    default:
      return new TrainingMode(task);
  }
}
