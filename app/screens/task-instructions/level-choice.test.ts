import { expect, it } from 'vitest';
import { TrainingTaskState } from '../../core/records/training-task-state';
import { LevelChoice } from './level-choice';

it('starts at the level of the user until a tester picks one', () => {
  const state = new TrainingTaskState('SNAKE', 2, 0);
  const choice = new LevelChoice();
  choice.levels.set(['1.0', '1.1', '2.0']);
  choice.showLevelOf(state);
  expect([choice.index(), choice.applyTo(state)]).toEqual([2, state]);

  choice.pick(1);
  expect(choice.applyTo(state)).toMatchObject({ level: 1, sublevel: 1, userDidSelectLevel: true });
  expect(state).toMatchObject({ level: 2, userDidSelectLevel: false });
});
