import { expect, it } from 'vitest';
import { TrainingTaskState } from '../records/training-task-state';
import { didLevelUp, startingState } from './training-run';

it.each([
  { start: [2, 1], end: [2, 2], up: true },
  { start: [2, 1], end: [3, 0], up: true },
  { start: [2, 1], end: [1, 4], up: false },
  { start: [2, 1], end: [2, 1], up: false },
])('from $start to $end: $up', ({ start, end, up }) => {
  const position = ([level, sublevel]: number[]) => ({ level, sublevel });
  expect(didLevelUp(position(start), position(end))).toBe(up);
});

it('begins a game at its own state only', () => {
  const taskState = new TrainingTaskState('SNAKE', 4, 2);
  expect(startingState({ taskState }, 'SNAKE')).toBe(taskState);
  expect(startingState({ taskState }, 'MAHJONG')).toEqual(new TrainingTaskState('MAHJONG', 1, 0));
});
