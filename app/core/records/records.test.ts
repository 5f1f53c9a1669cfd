/*
 * Checks the record classes on literal input: the order of tasks in a training session, the
 * comparison of levels, the filtering, joining and splitting of test results, the cognitive age,
 * the stored copy of statistics and the weekly streak. Only the streak depends on the current time
 * and needs a faked clock.
 */
import { afterEach, describe, expect, it, vi } from 'vitest';
import { TaskEntry, taskWithKey } from '../model/catalogue';
import { AssessmentTaskRawResults } from './assessment-task-raw-results';
import { AssessmentTaskResults } from './assessment-task-results';
import { TrainingSession } from './training-session';
import { isAbove } from './training-task-state';
import { UserStats } from './user-stats';
import { WeeklyStreak } from './weekly-streak';

// The third row has the right tasks in the wrong order, and the fourth lacks the closing test.
it.each([
  ['SNAKE MAHJONG THE_BALL', true],
  ['SNAKE MAHJONG THE_BLUE_SQUARE THE_BLUE_BALL', true],
  ['SNAKE THE_BALL MAHJONG', false],
  ['SNAKE MAHJONG', false],
])('a training session of %s: %s', (keys, isValid) => {
  const tasks = keys.split(' ').map((key) => taskWithKey(key) as TaskEntry);
  expect(TrainingSession.areTasksValidForTraining(tasks)).toBe(isValid);
});

// The level decides before the sublevel, so [3, 0] is above [2, 1] although its sublevel is lower.
// Equal positions are not above each other.
it.each([
  { a: [2, 2], b: [2, 1], isHigher: true },
  { a: [3, 0], b: [2, 1], isHigher: true },
  { a: [1, 4], b: [2, 1], isHigher: false },
  { a: [2, 1], b: [2, 1], isHigher: false },
])('level $a is above $b: $isHigher', ({ a, b, isHigher }) => {
  const position = ([level, sublevel]: number[]) => ({ level, sublevel });
  expect(isAbove(position(a), position(b))).toBe(isHigher);
});

describe('test results', () => {
  const results = (key: string, items: unknown) =>
    new AssessmentTaskResults(key, undefined, false, items, 60, 800);

  it('keep only what was measured', () => {
    // NaN and the missing value drop out, while the text '2' stays a text and is not turned into a
    // number.
    const items = [
      { id: 'A', value: 1 },
      { id: 'B', value: NaN },
      { id: 'C', value: '2' },
      { id: 'D' },
    ];
    expect(results('THE_BALL', items).variables).toEqual([
      { key: 'A', value: 1 },
      { key: 'C', value: '2' },
    ]);
  });

  it('of the blue shape are valid only with its second half', () => {
    const halves = results('THE_BLUE_SHAPE', [{ id: 'X', value: 1 }]);
    expect(halves.areValid).toBe(false);
    halves.appendVariables([{ key: 'ACC_LEFT02A', value: 3 }]);
    expect(halves.areValid).toBe(true);
  });

  it('split raw data into numbered chunks', () => {
    // One item more than two full chunks of 2000, so the remainder must get a chunk of its own.
    const items = Array.from({ length: 4001 }, (_, i) => ({ id: `R${i}`, value: i }));
    const chunks = AssessmentTaskRawResults.withRawVariables('THE_BALL', items, 800).split();
    expect(chunks.map((chunk) => [chunk.chunkId, chunk.variables.length])).toEqual([
      [1, 2000],
      [2, 2000],
      [3, 1],
    ]);
  });
});

// LESS_THAN_5 gives 40 - 5 = 35 and MORE_THAN_7 gives 40 + 7 = 47. A code without digits leaves
// the age as it is, and false gives 0.
it.each([
  ['LESS_THAN_20', 20],
  ['LESS_THAN_5', 35],
  ['MORE_THAN_7', 47],
  ['-3', 37],
  ['UNKNOWN', 40],
  [false, 0],
] as const)('a user of 40 with the code %s has the cognitive age %s', (value, age) => {
  const stats = UserStats.fromEngineResponse({ userAge: 40, ageOverallScore: { value } });
  expect(stats?.cognitiveAge).toBe(age);
});

it('brings statistics back from their stored copy', () => {
  const stats = UserStats.fromEngineResponse({
    userAge: 40,
    userScoreAndSkills: {
      overallScore: 486,
      scientificSkills: [{ key: 'MEMORY', value: '512' }],
      scientificSkillsByCategory: [{ key: 'MEMORY', value: 500 }],
    },
    groupComparisonToolData: [{ key: 'usa_score', value: 'none' }],
  });
  // The JSON round trip loses the classes and the undefined fields. `score` is a getter and not
  // part of the JSON, so it answers only if the copy is a real UserStats again.
  const copy = UserStats.initFromDeserializedObject(JSON.parse(JSON.stringify(stats)));
  expect(copy).toEqual(stats);
  expect([copy.score, copy.skillScores[0].score, copy.allUsersScore]).toEqual([
    486,
    512,
    undefined,
  ]);
});

describe('weekly streak', () => {
  afterEach(() => vi.useRealTimers());

  it('counts by calendar over a clock change', () => {
    // Months count from 0, so this is half past midnight on 30 March. Where clocks go forward on
    // 29 March, that day has 23 hours, and going back 24 hours would land on 28 March at 23:30 and
    // miss the 29th.
    vi.useFakeTimers({ now: new Date(2026, 2, 30, 0, 30) });
    const streak = WeeklyStreak.initByRestResponse([false, true, true]);
    expect([...streak.sessions]).toEqual([
      ['2026-03-28', false],
      ['2026-03-29', true],
      ['2026-03-30', true],
    ]);
  });
});
