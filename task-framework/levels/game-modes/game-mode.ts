import type { LevelOperation } from '../positions';
import type { State } from '../level-state';
import type { LevelsTask } from '../levels-task';

/** What the game modes use of their task, beside what the levels do. */
export interface GameModeTask extends LevelsTask {
  /** The same object as `levels`. */
  readonly _state?: State;
  readonly points_scorebar_attrs: object;
  readonly teaser_scorebar: object;
  /** The difficulty chosen on the start screen of free play, from 0. */
  _freemode_level?: number;

  modifyScorebar(attributes: object): void;
  checkGameState(): void;
  setupLevel(): void;
  onRestartFreeGame(): void;
  getTrainingModeTrialObject(): object;
  getFreeModeTrialObject(): object;
  getTeaserModeTrialObject(): object;
}

/** What a game says of a finished trial. */
export type TrialCompletedEvent = CustomEvent<{ trial?: { operation?: LevelOperation } }>;

/** What a saved game holds for its mode. */
export interface SavedPosition {
  settings?: { level?: { id?: unknown }; sublevel?: { id?: unknown } };
  levelPlaying?: number;
}

/** One way in which the host can start a game: everything that differs between them. */
export abstract class GameMode {
  /** The level file that is read when none is named. */
  abstract readonly xmlConfigFile: string;

  protected readonly _state: State;

  /** Made once the task has its level state. */
  constructor(protected readonly task: GameModeTask) {
    this._state = task._state as State;
  }

  /** The record from which the game builds its next trial. */
  abstract get trialObject(): object;
  /** The time that the score bar shows, in milliseconds. */
  abstract get currentTime(): number;

  abstract initLevels(file?: string): Promise<unknown>;
  abstract getLevelSettings(level: number, sublevel: number): unknown;
  abstract trialCompleted(event: TrialCompletedEvent): void;
  abstract setPointsScoreBar(): void;

  /** Does nothing where a game has no target. */
  targetScoreReached(): void {}

  /** Does nothing where a game has no time limit. */
  playedTimeExceeded(): void {}

  setupFromSave(_saveData: SavedPosition): void {}

  /** The nearest level, from the present one down, that has a video tutorial. */
  getLastVideoTutorialLevel(): number | false | undefined {
    return false;
  }

  protected finish(reason: 'TARGET_SCORE_REACHED' | 'TIME_IS_UP'): void {
    this.task.log(`Finish by ${reason} detected, calling container`, 'info');
    this.task.finish(reason);
  }
}
