/*
 * Checks the lookup of tasks by key, the supply of released games for each programme and the
 * splitting of the blue shape, all against the real task table.
 */
import { describe, expect, it } from 'vitest';
import { expandTaskKeys, taskWithKey, TrainingTaskAdapterV1 } from './catalogue';
import { TrainingSessionType } from './programmes';

describe('catalogue', () => {
  it('knows all tasks and nothing else', () => {
    // Keys must match exactly, including case. MANDALA is accepted by isKnownTaskKey but is no
    // task, and "constructor" would be found if the lookup used a plain object instead of a Map.
    const keys = ['SNAKE', 'THE_BALL', 'snake', 'MANDALA', '../SNAKE', 'constructor', ''];
    expect(keys.filter(taskWithKey)).toEqual(['SNAKE', 'THE_BALL']);
  });

  it('has two released games for each programme', () => {
    const released = TrainingTaskAdapterV1.getAllTasks().filter((task) => !task.isPrerelease);
    for (const key of ['ATTENTION', 'MEMORY', 'REASONING', 'COORDINATION', 'PERCEPTION']) {
      const type = new TrainingSessionType(`SOLVARO_${key}_TRAINING`);
      const wanted = TrainingSessionType.getDefaultSkillsForTrainingSessionWithType(type).map(
        (skill) => skill.key,
      );
      // One shared skill is enough, so the same game may count for several programmes.
      const games = released.filter((task) => task.skills.some(({ key }) => wanted.includes(key)));
      expect(games.length, key).toBeGreaterThan(1);
    }
  });

  it('runs the blue shape as its two halves, in place', () => {
    expect(expandTaskKeys(['THE_MAZES', 'THE_BLUE_SHAPE', 'THE_BALL'])).toEqual([
      'THE_MAZES',
      'THE_BLUE_SQUARE',
      'THE_BLUE_BALL',
      'THE_BALL',
    ]);
  });
});
