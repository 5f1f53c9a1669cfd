import type { GameState, TaskActions, TaskAsset } from './task-actions';

/** The texts of a task, with the key of their language. */
export type TaskTexts = Readonly<Record<string, string>>;

/** What a training task is started with. */
export type TrainingTaskValues = [
  game: undefined,
  texts: TaskTexts,
  skills: readonly string[],
  taskFolder: string,
  gameState: GameState,
  isDebugMode: boolean,
  actions: TaskActions,
  bestFps: number,
];

/** What a test is started with. The missing game state is how a task tells the two apart. */
export type AssessmentTaskValues = [
  game: undefined,
  texts: TaskTexts,
  skills: readonly string[],
  taskFolder: string,
  isDebugMode: boolean,
  actions: TaskActions,
  bestFps: number,
];

/**
 * The one object through which the host drives a task: a global of the frame, named by the task's key.
 * Tests of the first generation lack the optional operations.
 */
export interface TaskEntry {
  initTask(...values: TrainingTaskValues | AssessmentTaskValues): unknown;
  startTask(): void;
  pauseTask(reason?: string): void;
  resumeTask(reason?: string): void;
  endTask?(reason: string): void;
  destroyTask?(): void;
  soundOn?(): void;
  soundOff?(): void;
  focusCanvas?(): void;
  cancelAskFinish?(): void;
  setGyroscopeStatus?(isOn: boolean): void;
  appOnBackground?(): void;
  appOnForeground?(): void;
  /** Only exactly true counts as yes. */
  canSkipCurrentPhase?(): unknown;
  skipCurrentPhase?(): void;

  task?: RunningTask;
  /** Raw measurements of a test, there while it reports its end. */
  richRawData?: readonly { id: string; value: unknown }[];
  taskAssets?: readonly TaskAsset[] | Readonly<Record<string, readonly TaskAsset[]>>;
  /** The task draws to the device's edges and keeps its own elements inside the playing area. */
  extendPlayingAreaBoxToDeviceEdges?: boolean;
}

/** What the host reads of a running task. Every task has only some of it. */
export interface RunningTask {
  gameState?: GameState;
  timer?: { getPlayedTime(): number; isStarted(): boolean };
  levels?: { getLevel(): number; getSublevel(): number; getScore(): number };
  /** The host overwrites the target score to take it out of play. */
  _state?: { targetScore?: number };
  isTutorial?(): boolean;
  getTutorialName?(): string;
  startTutorial?(): void;
  endTutorial?(): void;
  getGameData?(): string | undefined;
  finish?(reason: string): void;
  resizeCallback?(checks?: number): unknown;
  /** The host puts its own operation in the place of this one and plays the music itself. */
  startUpSounds?(): void;
  fetchBackgroundMusicPath?(): string;
  isSoundOn?(): boolean;
  keyboardController?(event: KeyboardEvent): void;
  /** The game object of the 2D engine, and the application of the 3D engine. */
  game?: object;
  app?: object;
}
