import type {
  AccuracyRecord,
  AlertProperties,
  AssessmentResultVariable,
  FinishRecord,
  ScoreBarAttributes,
  StandaloneScores,
  SyncState,
} from './task-reports';
import type { TimerMode } from './timer-modes';

/** CSS pixels that the host keeps free around a task. */
export interface PlayingAreaBox {
  top: number;
  right: number;
  bottom: number;
  left: number;
}

export interface Position {
  /** From 1. */
  level: number;
  /** From 0. */
  sublevel: number;
}

/** Where and how a training task starts. Tests get none. */
export interface GameState {
  /** The host names the task here; `key` is for tasks that run by themselves. */
  gameKey?: string;
  key?: string;
  /** Numbers may come as texts. */
  level?: number | string;
  sublevel?: number | string;
  score?: number | string;
  /** Seconds. */
  gameTime?: number;
  /** Absent or null: the task ends by itself on target or time. */
  gameEventsMode?: string | null;
  timerMode?: TimerMode;
  lastGame?: Partial<LastGame>;
  /** The level file to read, without its ending. */
  xmlConfigFile?: string;
  development?: boolean;
  logLevel?: string;
  tutorialPreference?: boolean;
  league?: string;
  trainingGame?: boolean;
}

export interface LastGame {
  year: number;
  month: number;
  day: number;
  hour: number;
  minute: number;
  second: number;
  fractionalSecond: number;
  timezone: number;
}

/** One file that a task loads. */
export interface TaskAsset {
  /** The key under which the engine keeps it; the path when left out. */
  id?: string;
  type: string;
  path: string;
  /** Frame table of an atlas, markers of an audio sprite. */
  additionalPath?: string;
  /** Frame size of a sprite sheet. */
  width?: number;
  height?: number;
  /** Timer modes in which the file isn't loaded. */
  avoidModes?: readonly TimerMode[];
}

/** Acceleration along the device's axes, in m/s². */
export interface MotionReading {
  x: number;
  y: number;
  z: number;
  timestamp?: number;
}

/**
 * What the host hands to a task: its callbacks and settings. No task may rely on any of them.
 * Tasks write into the record, so every run gets a new one.
 */
export interface TaskActions {
  /** Goes on with `onClose` once the user has closed the alert. */
  whenAlert?(properties: AlertProperties, onClose?: () => void): void;
  /** Training tasks send a record and the reason, tests their list of results. */
  whenFinish?(result: FinishRecord | readonly AssessmentResultVariable[], reason?: string): void;
  /** False: a file is missing, and the host goes on waiting. */
  whenLoadingFinished?(isReady?: boolean): void;
  /** Files are missing without which the task doesn't start. */
  whenLoadingFailed?(): void;
  getNativeGyroscope?(
    options: { frequency?: number },
    onReading: (reading: MotionReading) => void,
  ): Promise<unknown>;

  whenInitAccuracy?(record: AccuracyRecord): void;
  whenAccuracy?(record: AccuracyRecord): void;
  whenLoadingProgress?(progress: number): void;
  whenAdvance?(): void;
  standaloneResultsFunction?(scores: StandaloneScores): void;

  whenScoreChange?(state: SyncState): void;
  /** The host answers with `finish` of the task, or with `cancelAskFinish` of the entry object. */
  whenAskFinish?(reason: string): void;
  whenProgressLoading?(value: number, isFraction?: boolean): void;
  setScoreBarAttributes?(attributes: ScoreBarAttributes): unknown;
  setBackgroundMusicVolume?(volume: number): void;
  setVideoTutorial?(isActive: boolean): void;
  /** The browser has no WebGL for a task that needs it, or has taken it away and doesn't give it back. */
  whenGraphicsMissing?(): void;

  key?: string;
  skin?: string;
  performance?: { bestFps: number; devicePerformance: number };
  playingAreaBox?: PlayingAreaBox;
  isRtlLayout?: boolean;
  /** Seconds that the task may take. */
  gameTime?: number;
  /** The task's folder. */
  externalPath?: string;
  initialSound?: boolean;
  renderType?: 'auto' | 'canvas' | 'webgl' | 'headless';
  useWebGlv1?: boolean;
  /** The save text of the task's last run. */
  gameData?: string;
  willOfferTutorial?: boolean;
  /** Settles when the player accepts the offered tutorial, fails when the player declines. */
  userAcceptedTutorial?: Promise<unknown>;
  userHasAccessToVideoTutorial?: boolean;
  /** Holds the start back until the host knows the position. */
  force_pause?(): Promise<Partial<Position> | undefined | void>;
  taskAssets?: readonly TaskAsset[];
  /** Takes the place of the page's own container. */
  externalContainer?: HTMLElement;
}
