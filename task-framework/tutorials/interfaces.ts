import type { Timer } from '../core/stacked-clock';

/** A tutorial as its task sees it. While it runs, its clock is the task's clock. */
interface Tutorial {
  /** The host knows a video tutorial by "VIDEO_TUTORIAL". */
  readonly title: string;
  readonly timer?: Timer;
  /** True from its start to its end. */
  hasStarted(): boolean;
  /** Ends it as if the player had seen it all. */
  skip(): void;
  onDestroy(): void;
}

/** Steps that explain a game while it is played. */
export interface StepTutorial extends Tutorial {
  start(): void;
  end(): void;
  /** Adds the steps, once the board stands. */
  create(): void;
  resize(): void;
  onUpdate(deltaMs: number): void;
  /** Settings that take the place of the level's own while it runs. */
  getLevelSettings(): object | undefined;
}

/** A film about the game at a level. */
export interface VideoTutorial extends Tutorial {
  /** True shows the film of level 1, whatever the level. */
  start(forceInitialTutorial?: boolean): void;
  pause(): void;
  play(): void;
}

/** Shows the video of a level over the task. */
export interface VideoPlayer {
  /** Settles when the video can play, and fails when there is no way to show it. */
  initVideo(level: number): Promise<void>;
  /** Takes the video away and gives the task its picture, sound and score bar back, also after a failure. */
  finishVideo(): void;
  isVideoActive(): boolean;
  playVideo(): unknown;
  pauseVideo(): void;
}
