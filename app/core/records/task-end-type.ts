import { TaskEndReason } from '#host-contract/end-reasons';

/** How a training game ended, as results store it. */
export enum TaskEndType {
  timeOut = 'TIME_IS_UP',
  targetScoreReached = 'TARGET_SCORE_REACHED',
  skipped = 'SKIP_TASK',
  reachedEnd = 'GAME_FINISHED',
  positiveEvents = 'POSITIVE_EVENTS',
  negativeEvents = 'NEGATIVE_EVENTS',
}

const typeByReason = new Map<string, TaskEndType>([
  [TaskEndReason.TARGET_SCORE_REACHED, TaskEndType.targetScoreReached],
  [TaskEndReason.SKIP_TASK, TaskEndType.skipped],
  [TaskEndReason.GAME_FINISHED, TaskEndType.reachedEnd],
  [TaskEndReason.TOP_LEVEL_FINISHED, TaskEndType.reachedEnd],
  [TaskEndReason.POSITIVE_EVENTS, TaskEndType.positiveEvents],
  [TaskEndReason.NEGATIVE_EVENTS, TaskEndType.negativeEvents],
  [TaskEndReason.NEGATIVE_EVENTS_WITHOUT_INSTRUCTIONS, TaskEndType.negativeEvents],
]);

/** Tasks may send reasons that the app doesn't know; these count as time's up. */
export function endTypeOfReason(reason: string | undefined): TaskEndType {
  return typeByReason.get(reason ?? '') ?? TaskEndType.timeOut;
}
