/** How a task runs against time. */
export const TIMER_MODES = {
  COUNTUP: 'TIMER_MODE_COUNTUP',
  /** Training: against a time limit and a target score. */
  COUNTDOWN: 'TIMER_MODE_COUNTDOWN',
  /** The player picks a difficulty, and neither time nor score ends the task. */
  FREE_PLAY: 'TIMER_MODE_FREE_PLAY',
  /** One level against the clock. */
  TEASER: 'TIMER_MODE_TEASER',
} as const;

/** Sent for training without an end. Tasks know it as none of their modes. */
export const INFINITE_TIMER_MODE = 'TIMER_MODE_INFINITE';

export type TimerMode = (typeof TIMER_MODES)[keyof typeof TIMER_MODES] | typeof INFINITE_TIMER_MODE;
