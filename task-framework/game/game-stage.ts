import type { GameSounds } from './game-sound';

/** A game's engine, as far as all games use it alike. Tests run games without one. */
export interface GameStage {
  readonly canvas?: HTMLCanvasElement;
  readonly sounds: GameSounds;
  /** Stops play, input and sound; the picture stays. */
  pause(): void;
  /** Answers whether the stage was paused. */
  resume(): boolean;
  blockInput(): void;
  /** Ends the engine for good; `keepPicture` leaves the canvas with what it shows. */
  destroy(keepPicture?: boolean): void;
}
