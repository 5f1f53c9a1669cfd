/*
 * Checks results and raw data on whole runs through the trials that `buildTrials` gives. The base
 * run is right after 500 ms everywhere, and a test changes just the answers it is about, so
 * expected values can be worked out from that base. Where they depend on how many trials of part 1
 * are incongruous, that number is counted from the run and put into formulas.
 */
import { expect, it } from 'vitest';
import { buildRawData } from './raw-data';
import { type Answer, buildResults } from './results';
import { buildTrials } from './trials';

const MS = 500;

/** One answer for each trial, right after 500 ms unless it is changed. */
const run = (change: (answer: Answer, index: number) => Partial<Answer> = () => ({})): Answer[] =>
  buildTrials()
    .flat()
    .map((trial, i) => {
      const answer = { trial, type: trial.correctSide, isCorrect: true } as const;
      const complete = { ...answer, responseTime: MS, wallTime: MS };
      // What `change` returns is spread last and so wins over the base answer.
      return { ...complete, ...change(complete, i) };
    });

/**
 * The times are named as undefined on purpose: left out, the 500 ms of the base answer would stay.
 */
const timeOut = {
  type: 'TIMEOUT',
  isCorrect: false,
  responseTime: undefined,
  wallTime: undefined,
} as const;
/**
 * Keeps the 500 ms, so wrong answers still add to the total time.
 */
const wrong = { type: 'BACKGROUND', isCorrect: false } as const;

/**
 * Keeps the order of the list, which lets the entries be compared as a sequence. Ids without the
 * suffix stay as they are.
 */
const valuesOf = (list: readonly { id: string; value: unknown }[]) =>
  Object.fromEntries(list.map(({ id, value }) => [id.replace('_40063', ''), value]));

it('reports all results in their order', () => {
  // Wrong on the incongruous trials of part 2, slower on those of part 1, and no answer to the last trial.
  const answers = run(({ trial }, i) => {
    // Index 26 is the last of 27 trials. It is incongruous, so the time-out replaces an answer
    // that would have been wrong anyway.
    if (i === 26) return timeOut;
    if (trial.isCongruous) return {};
    return trial.part === 0 ? { responseTime: 800 } : wrong;
  });
  const incongruous = answers.filter(({ trial }) => trial.part === 0 && !trial.isCongruous).length;
  // Part 1 has 11 trials, practice included.
  const congruous = 11 - incongruous;
  // Right are the 11 of part 1 and the 8 congruous ones of part 2, which makes 19. Each
  // incongruous one of part 1 took 800 ms, 300 more than the base.
  const [K, TK] = [19, 19 * MS + incongruous * 300];
  const results = buildResults(answers);
  expect(results.slice(0, 7).map(({ id, value }) => [id, value])).toEqual([
    ['ACC_ALL_063', (100 * K) / 27],
    ['RT_CRCT_063', TK / K],
    ['RT_CRCT_063_AVRT', TK / K],
    ['ACC_DIFF2_063', 100 - (100 * incongruous) / (incongruous + 8)],
    ['RT_DIFF4_063', -300],
    ['RT_DIFF2_063', MS - (800 * incongruous) / (incongruous + 8)],
    ['ACC_DIFF3_063', 100],
  ]);
  // Skips the seven scored results and the two joined texts at the end. The 7 * MS in the total
  // time are the wrong answers of part 2; the eighth incongruous trial timed out and adds nothing.
  expect(Object.entries(valuesOf(results.slice(7, -2)))).toEqual([
    ['QUESTIONS_WITH_DISCREPANCY', incongruous + 8],
    ['QUESTIONS_WITHOUT_DISCREPANCY', congruous + 8],
    ['QUESTIONS_WITH_DISCREPANCY_LEVEL_1', 8],
    ['QUESTIONS_WITHOUT_DISCREPANCY_LEVEL_1', 8],
    ['QUESTIONS_WITH_DISCREPANCY_LEVEL_2', incongruous],
    ['QUESTIONS_WITHOUT_DISCREPANCY_LEVEL_2', congruous],
    ['CORRECT_ANSWERS', K],
    ['TOTAL_CORRECT_ANSWERS_RESPONSE_TIME', TK],
    ['TOTAL_RESPONSE_TIME', TK + 7 * MS],
    ['TOTAL_RESPONSE_TIME_WITH_DISCREPANCY_CORRECT', incongruous * 800],
    ['TOTAL_RESPONSE_TIME_WITHOUT_DISCREPANCY_CORRECT', (congruous + 8) * MS],
    ['TOTAL_CORRECT_ANSWERS_WITH_DISCREPANCY', incongruous],
    ['TOTAL_CORRECT_ANSWERS_WITHOUT_DISCREPANCY', congruous + 8],
    ['TOTAL_RESPONSE_TIME_WITH_DISCREPANCY_CORRECT_LEVEL_1', 0],
    ['TOTAL_RESPONSE_TIME_WITHOUT_DISCREPANCY_CORRECT_LEVEL_1', 8 * MS],
    ['TOTAL_CORRECT_ANSWERS_WITH_DISCREPANCY_LEVEL_1', 0],
    ['TOTAL_CORRECT_ANSWERS_WITHOUT_DISCREPANCY_LEVEL_1', 8],
    ['TOTAL_RESPONSE_TIME_WITH_DISCREPANCY_CORRECT_LEVEL_2', incongruous * 800],
    ['TOTAL_RESPONSE_TIME_WITHOUT_DISCREPANCY_CORRECT_LEVEL_2', congruous * MS],
    ['TOTAL_CORRECT_ANSWERS_WITH_DISCREPANCY_LEVEL_2', incongruous],
    ['TOTAL_CORRECT_ANSWERS_WITHOUT_DISCREPANCY_LEVEL_2', congruous],
  ]);
  const { RT63_ALL, ANSWERS63_ALL } = valuesOf(results);
  // The undefined time of the last trial is joined as an empty text, hence the comma at the end.
  expect(RT63_ALL).toMatch(/,500,$/);
  expect(ANSWERS63_ALL).toMatch(/^true,.*,false$/);
});

it.each([
  {
    story: 'no correct answer',
    answers: run(() => wrong),
    values: [0, 2691.05, 3419.82, 0, 0, 0, 0],
  },
  { story: 'no answer at all', answers: [], values: [0, 2691.05, 3419.82, -90.7, 0, 0, -100] },
])('falls back with $story', ({ answers, values }) => {
  // With wrong answers the counts aren't zero, so the differences are a true 0 and just the mean
  // times fall back. With no answers the ratios are 0 / 0 and the other fallbacks show too.
  expect(
    buildResults(answers)
      .slice(0, 7)
      .map(({ value }) => value),
  ).toEqual(values);
});

it('describes each measured answer in the raw data', () => {
  // Indices up to 24 get no change, 25 is wrong and 26 times out. Less the 3 practice trials,
  // these are items 023 and 024.
  const data = valuesOf(
    buildRawData(run((_answer, i) => [{}, wrong, timeOut][Math.max(0, i - 24)])),
  );
  const names = [
    'level',
    'response',
    'ans',
    'location',
    'ansdual',
    'congruency',
    'rt',
    'distractor',
  ];
  const item = (number: string) => names.map((name) => data[`item_${name}_${number}_rd`]);
  expect(item('001')).toEqual([1, 1, 1, 1, 1, 1, MS, 2]);
  expect(item('008')).toEqual([2, 1, 1, 1, 1, 2, MS, 1]);
  // A tap on the background has a response and a place, but neither `ansdual` nor `rt`.
  expect(item('023')).toEqual([4, 1, 3, 2, undefined, 2, undefined, 2]);
  expect(item('024')).toEqual([4, 2, undefined, 1, undefined, 2, undefined, 2]);

  // With nothing but time-outs the location is left out for the whole run.
  const missed = buildRawData(run(() => timeOut));
  expect(missed.some(({ id }) => id.startsWith('item_location'))).toBe(false);
});

it('leaves out each index that a time-out takes the value from', () => {
  // The first trial of part 2 is congruous, in block 3.
  const whole = Object.keys(valuesOf(buildRawData(run())));
  // Index 11 less 3 practice trials is place 8 of the measured ones, the first of block 3.
  const data = valuesOf(buildRawData(run((_answer, i) => (i === 11 ? timeOut : {}))));
  expect([data['missing_3_ic'], data['missing_34_ic'], data['missing_ic']]).toEqual([1, 1, 1]);
  // Compares with a run without gaps. `rt_correct` isn't among the lost ones, since a time-out is
  // no correct answer.
  const gone = whole.filter((id) => id.endsWith('_ic') && !(id in data));
  expect(gone.map((id) => id.replace('_ic', ''))).toEqual([
    ...['acc_3', 'acc_34', 'acc', 'diff_acc_34_12', 'per_acc_3', 'per_acc_34', 'per_acc'],
    ...['congruent_acc_3', 'congruent_acc_13', 'congruent_acc_23', 'congruent_acc_34'],
    ...['congruent_acc', 'diff_acc_in_con_3', 'diff_acc_in_con_13', 'diff_acc_in_con_23'],
    ...['diff_acc_in_con_34', 'diff_acc_in_con', 'rt_all_3', 'rt_all_34', 'rt_all'],
  ]);
  // The version, 9 values for each of 24 items, and 104 indices, 321 in all.
  expect(whole).toHaveLength(1 + 9 * 24 + 104);
});
