import { expect, it } from 'vitest';
import { TrainingTaskState } from '../../core/records/training-task-state';
import { startingState } from './training-run';

it('begins a game at its own state only', () => {
  const taskState = new TrainingTaskState('SNAKE', 4, 2);
  expect(startingState({ taskState }, 'SNAKE')).toBe(taskState);
  expect(startingState({ taskState }, 'MAHJONG')).toEqual(new TrainingTaskState('MAHJONG', 1, 0));
});
