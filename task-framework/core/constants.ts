import { FINISH_REASONS } from '#host-contract/end-reasons';
import { TIMER_MODES } from '#host-contract/timer-modes';

export { FINISH_REASONS, TIMER_MODES };
export { ASSESSMENT_KEYS, GAME_KEYS } from '#host-contract/task-keys';

export const {
  SKIP_TASK,
  GAME_FINISHED,
  TARGET_SCORE_REACHED,
  TIME_IS_UP,
  NEGATIVE_EVENTS,
  POSITIVE_EVENTS,
} = FINISH_REASONS;

/** Why the task clock stands still. */
export const TIMER_REASONS = {
  ASKING_ABOUT_TUTORIAL: 'ASKING_ABOUT_TUTORIAL',
  DEBUG: 'DEBUG',
  NOTIFICATION: 'NOTIFICATION',
  TUTORIAL: 'TUTORIAL',
  VIDEO_TUTORIAL: 'VIDEO_TUTORIAL',
  /** The game holds itself, for a hint of its own. */
  GAME: 'GAME',
  /** The task is finishing, or waits for the host's answer whether to finish. */
  ASK_FINISH: 'ASK_FINISH',
  ON_FREEMODE: 'ON_FREEMODE',
  ON_CREATION: 'ON_CREATION',
  ON_DESTROY: 'ON_DESTROY',
  GRAPHICS_LOST: 'GRAPHICS_LOST',
} as const;

/** The same for the clock that knows only one reason at a time. The texts differ. */
export const PAUSE_REASONS = {
  NOTIFICATION: 'notification',
  TUTURIAL: 'tutorial',
  ASK_FINISH: 'ASK_FINISH_PAUSE',
} as const;

/** The pause in which each clock waits for the host's answer whether to finish. */
export const ASK_FINISH_PAUSE = {
  stack: TIMER_REASONS.ASK_FINISH,
  single: PAUSE_REASONS.ASK_FINISH,
} as const;

export const TASK_STATUSES = { READY: 'ready', PAUSED: 'paused', END: 'end' } as const;
export type TaskStatus = (typeof TASK_STATUSES)[keyof typeof TASK_STATUSES];
export const { READY: STATUS_READY, PAUSED: STATUS_PAUSED, END: STATUS_END } = TASK_STATUSES;

/** Moves through the level table. */
export const LEVEL_OPERATIONS = {
  SUBLEVEL_UP: 'SUBLEVEL_UP',
  SUBLEVEL_DOWN: 'SUBLEVEL_DOWN',
  LEVEL_UP: 'LEVEL_UP',
  LEVEL_DOWN: 'LEVEL_DOWN',
} as const;
export const { SUBLEVEL_UP, SUBLEVEL_DOWN, LEVEL_UP, LEVEL_DOWN } = LEVEL_OPERATIONS;

export const LEVEL = { SUBLEVEL: { TARGET_SCORE: 'targetScore' } } as const;

/** Ids under which the framework looks for a task's own files. */
export const GAME_DEFAULTS = {
  BACKGROUND: 'css_background',
  BACKGROUND_IMAGE: 'backgroundImage',
  BACKGROUND_MUSIC: 'backgroundMusic',
} as const;

/** What follows a video tutorial. */
export const END_VIDEOTUTORIAL_STATE = {
  SETUP_SAVED_LEVEL: 'SETUP_SAVED_LEVEL',
  RESUME_GAME: 'RESUME_GAME',
} as const;
export type EndVideoTutorialState = keyof typeof END_VIDEOTUTORIAL_STATE;

export const LOG = {
  LEVELS: {
    ERROR: 'error',
    WARN: 'warn',
    INFO: 'info',
    DEBUG: 'debug',
    WESTERN_SPY: 'western_spy',
  },
} as const;

/** The event with which a board reports a happening that is scored. */
export const GAME_EVENTS = 'game:events';

/** What the scored happenings decide; without a mode, nothing. */
export const GAME_EVENTS_MODES = {
  /** The host is asked to finish when the player does badly. */
  WITHDRAWAL: 'GAME_EVENTS_MODE_WITHDRAWAL',
  /** The task goes on past target and time for as long as the player gets on. */
  INFINITE: 'GAME_EVENTS_MODE_INFINITE',
} as const;
export const { WITHDRAWAL: GAME_EVENTS_MODE_WITHDRAWAL, INFINITE: GAME_EVENTS_MODE_INFINITE } =
  GAME_EVENTS_MODES;

/** Settings that a level file may leave out. Windows, intervals and the warm-up are in seconds. */
export const GAME_EVENTS_DEFAULTS = {
  /** Withdrawal works below the position `DISABLE`, written "level.sublevel". */
  WITHDRAWAL: { WINDOW: 30, TARGET: -20, WARMUP: 5, DISABLE: 3 },
  INFINITE: {
    INTERVAL: 30,
    SUBLEVELS: { TARGET: 1, PROGRESSION: 'PERCENTAGE(20)' },
    EVENTS: { TARGET: 20, PROGRESSION: 'PERCENTAGE(10)' },
  },
} as const;

export interface TargetFunction {
  /** `iteration` counts the checks before this one. Only the first of `params` is used. */
  fn(val: number, params?: readonly number[], iteration?: number): number;
  /** Matches the text that names the function and captures its number. */
  regex: RegExp;
  description: string;
}

/** How the targets of endless play grow from check to check, by the name that a level file gives. */
export const GAME_EVENTS_TARGET_FUNCTIONS = {
  LINEAL: {
    fn: (val, [step] = [0], iteration = 0) => val + step * iteration,
    regex: progressionNamed('LINEAL'),
    description: 'Adds the same amount at every check',
  },
  PERCENTAGE: {
    fn: (val, [percent] = [0], iteration = 0) => val + val * (percent / 100) * iteration,
    regex: progressionNamed('PERCENTAGE'),
    description: 'Adds the same share of the first target at every check',
  },
  POTENTIAL: {
    fn: (val, [base] = [0], iteration = 0) => val + base ** iteration,
    regex: progressionNamed('POTENTIAL'),
    description: 'Adds a power of the number to the first target',
  },
  EXPONENTIAL: {
    fn: (val, [factor] = [0], iteration = 0) => (factor * iteration) ** val,
    regex: progressionNamed('EXPONENTIAL'),
    description: 'Raises the number of checks to the power of the first target',
  },
} satisfies Record<string, TargetFunction>;

function progressionNamed(name: string): RegExp {
  return new RegExp(`^${name}\\((\\d+(?:[.,]\\d+)?)\\)$`, 'i');
}
