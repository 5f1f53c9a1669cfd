import type { GameBoard } from './game-task';

/** The board of a game on the game base, which starts and ends its trials. */
export interface TrialBoard extends GameBoard {
  /** The record of the trial that is about to start. */
  levelOptions?: object;
  /** Once, when the levels have been read. */
  create?(): void;
  /** `save` is the board's own record, after a saved game or a tutorial. */
  startTrial?(save?: object): void;
  /** The trial is over. */
  reset?(): void;
  resize?(): void;
  /** Free play goes back to its start screen. */
  destroy?(): void;
  /** Before and after the level of a saved game is set up. */
  fromSaveData?(save?: object): void;
  postfromSaveData?(save?: object): void;
}
