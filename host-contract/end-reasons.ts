/** Why a task of the framework ends, or asks the host to end it. */
export const FINISH_REASONS = {
  /** The user left the task. The host keeps the result all the same. */
  SKIP_TASK: 'SKIP_TASK',
  /** The player went past the last sublevel of the last level. */
  GAME_FINISHED: 'GAME_FINISHED',
  TARGET_SCORE_REACHED: 'TARGET_SCORE_REACHED',
  TIME_IS_UP: 'TIME_IS_UP',
  /** The player does badly and may want to stop. */
  NEGATIVE_EVENTS: 'NEGATIVE_EVENTS',
  /** The same, at a level where the task has no advice to give. */
  NEGATIVE_EVENTS_WITHOUT_INSTRUCTIONS: 'NEGATIVE_EVENTS_WITHOUT_INSTRUCTIONS',
  /** Endless play has come to its end. */
  POSITIVE_EVENTS: 'POSITIVE_EVENTS',
} as const;

/** All reasons that the host knows: older tasks have one more. */
export const TaskEndReason = {
  ...FINISH_REASONS,
  TOP_LEVEL_FINISHED: 'TOP_LEVEL_FINISHED',
} as const;

export type TaskEndReason = keyof typeof TaskEndReason;
