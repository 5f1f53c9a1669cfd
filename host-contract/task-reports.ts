/** The state of a running task, which the score bar shows. It comes several times a second. */
export interface SyncState {
  /** From 1. */
  level: number;
  /** From 0. */
  sublevel: number;
  score: number;
  targetScore?: number;
  forceScoreBar: boolean;
  /** Seconds to show: those left in training, those played in free play. */
  time?: number;
  /** Seconds left, from tasks that own their ticking. */
  timeLeft?: number;
  /** Seconds of play granted since the last report. */
  extra: number;
  /** Shown in the place of the level number. */
  levelLabelOverride?: string;
}

/** What a training task reports at its end. */
export interface FinishRecord extends Omit<SyncState, 'extra'> {
  /** Comes back as `gameData` when the task is next started. */
  savedData?: string;
  /** In milliseconds. */
  timePlayed?: number;
}

/** Parts of the score bar, as bits of `hiddenElements`. */
export const SCORE_BAR_PARTS = { level: 2, score: 4, time: 8, logo: 16, all: -1 } as const;

export interface ScoreBarAttributes {
  barStyle: 'default' | 'noTargetScore';
  logoStyle: 'default' | 'dark' | 'primary';
  /** Texts in the place of the level and the score. */
  levelTextOverride?: string;
  scoreTextOverride?: string;
  scoreTextAlignment: 'default' | 'center' | 'left';
  /** A sum of `SCORE_BAR_PARTS`. The host keeps its last value when this is no number. */
  hiddenElements: number | false;
}

/** A message that the host shows in a dialog. */
export interface AlertProperties {
  title: string;
  text: string;
  confirmButtonText?: string;
  /** A sound that goes with the message; the app's host plays none. */
  soundPath?: string;
}

/** What `items` of an accuracy record counts. */
export type AccuracyItemsType =
  'SECONDS_CONSUMED' | 'SECONDS_COUNTDOWN' | 'COUNTDOWN' | 'ITEMS_LEFT';

/** The score bar of an assessment test. */
export interface AccuracyRecord {
  title: string;
  accuracyTotal?: number;
  /** In percent. */
  accuracy: number;
  subtitle: string;
  /** The player still practises: the message is shown instead of the score. */
  learning?: boolean;
  learningMessage?: string;
  itemsType: AccuracyItemsType;
  itemsStart?: number;
  /** Milliseconds for "SECONDS_CONSUMED", seconds or a plain count for the others. */
  items?: number;
}

/** One result of an assessment test. The host keeps id and value, the rest serves the test's own scoring. */
export interface AssessmentResultVariable {
  id: string;
  value: unknown;
  min?: number;
  avg?: number;
  max?: number;
  weight?: number;
  skills?: readonly string[];
}

/** A skill's score from 1 to 3, for hosts that run a test by itself. */
export type StandaloneScores = Record<string, number>;
