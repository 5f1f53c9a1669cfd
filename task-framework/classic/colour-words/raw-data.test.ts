/*
 * Checks the values that whole runs of colour words yield. Each test describes a player by two
 * lists of answers; `measure` builds the words, deals the answers out by kind, feeds both to
 * `addWordData` and returns the values by shortened id. The colours are drawn at random, but the
 * order of the two kinds is fixed, so the expected rows are fixed as well.
 */
import { expect, it } from 'vitest';
import { RawData } from '../first-generation/results';
import { type UserAction, isRightFor } from './answers';
import { addWordData } from './raw-data';
import { buildWords, practiceWord } from './words';

/** What the player does with the measured words that name their ink, and with the others. */
interface Run {
  matching: readonly string[];
  others: readonly string[];
}

/** Answers as in "button 600" and "timeout", eight of each kind. */
function measure({ matching, others }: Run): Record<string, number> {
  // One practice word, answered in 99 ms: it would shift the numbers and the mean times below if
  // it were not left out.
  const words = buildWords([practiceWord('RED')]);
  // Copies, because `shift` empties them. The nth text of a list goes to the nth word of that
  // kind, so each list needs eight.
  const waiting = { true: [...matching], false: [...others] };
  const answers = words.map((word) => {
    const text = word.isTutorial ? 'hotkey 99' : waiting[`${word.shouldPress}`].shift()!;
    const [userAction, ms = '3000'] = text.split(' ') as [UserAction, string?];
    const reactionTime = Number(ms);
    const isCorrect = isRightFor(word, userAction);
    return { word, userAction, isCorrect, reactionTime, responseTime: reactionTime };
  });
  const data = new RawData('X');
  addWordData(data, words, answers);
  return Object.fromEntries(
    data.list.map(({ id, value }) => [id.replace(/_X_(rd|ic)$/, ''), value]),
  );
}

const times = (count: number, text: string) => Array<string>(count).fill(text);
/**
 * The whole id has to match, or `item_rt` would take in `item_rt_correct` as well.
 */
const all = (name: string, values: Record<string, number>) =>
  Object.entries(values)
    .filter(([id]) => new RegExp(`^${name}_\\d+$`).test(id))
    .map(([, value]) => value)
    .join(' ');

it('tells each word and sums up both kinds', () => {
  const values = measure({
    matching: [...times(5, 'button 600'), 'hotkey 900', 'timeout', 'timeout'],
    others: ['button 300', ...times(7, 'timeout')],
  });
  // The words come as M N N M N M M N M N M M N M N N.
  expect(all('item_congruency', values)).toBe('1 2 2 1 2 1 1 2 1 2 1 1 2 1 2 2');
  expect(all('item_activity', values)).toBe('1 1 2 1 2 1 1 2 1 2 1 2 2 2 2 2');
  expect(all('item_ans', values)).toBe('1 2 3 1 3 1 1 3 1 3 1 4 3 4 3 3');
  expect(all('item_ansdual', values)).toBe('1 0 1 1 1 1 1 1 1 1 1 0 1 0 1 1');
  // Words 1, 2, 4, 6, 7, 9 and 11 were pressed; a time-out gives no time.
  expect(all('item_rt', values)).toBe('600 300 600 600 600 600 900');
  expect(values).toMatchObject({
    item_index_016: 16,
    item_rt_incorrect_002: 300,
    item_rt_011: 900,
  });
  expect(values).not.toHaveProperty('item_rt_correct_002');
  // The six presses on matching words take 5 × 600 + 900 = 3900 ms, 650 on average. With the wrong
  // press at 300 it is 4200 / 7 = 600. The efficiency is 650 / (13 / 16) = 800.
  expect(values).toMatchObject({
    missing_congruent: 2,
    missing_incongruent: 0,
    missing: 2,
    acc_congruent: 6,
    acc_incongruent: 7,
    acc: 13,
    acc_diff_in_con: 1,
    impulse: 1,
    per_acc_congruent: 75,
    per_acc_incongruent: 87.5,
    per_acc: 81.25,
    per_acc_diff_in_con: 12.5,
    rt_all_congruent: 650,
    rt_all_incongruent: 300,
    rt_all: 600,
    rt_correct: 650,
    rt_incorrect: 300,
    rt_inc_corr: -350,
    pr_acc_congruent: 0.75,
    pr_acc_incongruent: 0.875,
    pr_acc: 0.8125,
    pr_acc_diff_in_con: 0.125,
    efficiency_congruent: 650 / 0.75,
    efficiency: 800,
  });
});

const indices = (values: Record<string, number>) =>
  Object.fromEntries(Object.entries(values).filter(([id]) => !/\d$/.test(id)));

it('leaves out what takes in a press beside the button', () => {
  const values = measure({
    matching: ['background 500', ...times(7, 'button 700')],
    others: times(8, 'timeout'),
  });
  expect(values).toMatchObject({ item_ans_001: 5, item_mouse_001: 1, item_rt_001: 500 });
  expect(values).not.toHaveProperty('item_ansdual_001');
  // `toEqual` also fails on additional ids, so this shows that `acc_congruent`, `acc`, `rt_all`
  // and both efficiencies are absent.
  expect(indices(values)).toEqual({
    n_mouse_congruent: 1,
    n_mouse_incongruent: 0,
    n_mouse: 1,
    n_other_congruent: 0,
    n_other_incongruent: 0,
    n_other: 0,
    missing_congruent: 0,
    missing_incongruent: 0,
    missing: 0,
    acc_incongruent: 8,
    impulse: 0,
    per_acc_incongruent: 100,
    rt_correct: 700,
    pr_acc_incongruent: 1,
  });
});

it('counts the words that were held back as missed, too, when nothing was ever pressed', () => {
  const values = measure({ matching: times(8, 'timeout'), others: times(8, 'timeout') });
  expect(values).toMatchObject({
    missing_congruent: 8,
    missing_incongruent: 8,
    missing: 16,
    acc: 8,
  });
  // Without a press there is no time to average, and so no efficiency.
  expect(Object.keys(values).filter((id) => /rt|efficiency/.test(id))).toEqual([]);
});
