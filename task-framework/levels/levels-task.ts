import type { LogLevel } from '../core/logger';
import type { GameMode } from './game-modes/game-mode';
import type { State } from './level-state';
import type { Position } from './positions';

/** What the levels and game modes use of the task they belong to. */
export interface LevelsTask {
  readonly options: {
    readonly clock: 'stack' | 'single';
    readonly freeScreen?: 'slider' | 'carousel' | 'inputs';
  };
  /** The level state; gone once the task has ended. */
  readonly levels?: State;
  /** Absent in tasks without game modes. */
  readonly gameMode?: GameMode;
  /** The clock in force, in milliseconds; a tutorial may have none. */
  readonly timer?: { getPlayedTime(): number; getRemainingTime(): number };
  readonly connections: {
    sync(): unknown;
    loadingFinishedFunction(isReady?: boolean): void;
    loadingFailedFunction(): void;
    askFinishFunction(reason: string): void;
  };
  readonly gameEvents?: { getMode(): string | undefined; setMode(mode: string): void };
  readonly isFreeMode: boolean;
  /** Settles when the host lets a held-back start go, perhaps at another position. */
  readonly forcePause: Promise<Partial<Position> | undefined | void>;

  log(message: string, mode?: LogLevel, sender?: string): void;
  isTutorial(): boolean;
  finish(reason: string): void;
  getConfig(file?: string): Promise<Document | undefined>;
  onStartUpSounds(): void;
  onFreeModeScreen(): Promise<unknown>;
  /** Starts the clock when it doesn't run yet. */
  initTimer(): void;
}
