import { TaskEndType } from '../../core/records/task-end-type';
import { TrainingTaskState } from '../../core/records/training-task-state';

/** Where a game begins. The state that another game left in the context is none of its business. */
export function startingState(
  context: Record<string, unknown>,
  taskKey: string,
): TrainingTaskState {
  const { taskState } = context;
  return taskState instanceof TrainingTaskState && taskState.key === taskKey
    ? taskState
    : new TrainingTaskState(taskKey);
}

/** What the user reads at the end of a game, as translation keys. Other ends need no words. */
export const endMessages: Partial<Record<TaskEndType, { title: string; body: string }>> = {
  [TaskEndType.timeOut]: { title: 'TIMESUP', body: 'YOU_SCORED_X_POINTS_GAME' },
  [TaskEndType.targetScoreReached]: { title: 'TARGET_ACHIEVED', body: 'TARGET_ACHIEVED_TEXT' },
  [TaskEndType.reachedEnd]: { title: 'GAME_COMPLETED', body: 'GAME_COMPLETED_TEXT' },
};
