/*
 * Turns the answers of a test into numbered values for each word and into summary indices.
 * Practice words are dropped first and the other answers numbered from 1; what follows is worked
 * out from that list, split by kind and outcome with small filters. A `Measure` boils a list down
 * to one number. NaN stands for "no value" and spreads through sums and differences, so one press
 * that is no answer voids the accuracies that take it in.
 */
import type { RawData } from '../first-generation/results';
import { mean, sum } from '../tracking/frame-data';
import { type UserAction, type WordAnswer, isMissing, isPress } from './answers';
import { type ColourWord, EACH_KIND, MEASURED_WORDS } from './words';

interface Item extends WordAnswer {
  /** From 1. */
  number: number;
}

type Measure = (items: readonly Item[]) => number;

const matching = (items: readonly Item[]) => items.filter(({ word }) => word.shouldPress);
const others = (items: readonly Item[]) => items.filter(({ word }) => !word.shouldPress);
const correct = (items: readonly Item[]) => items.filter(({ isCorrect }) => isCorrect);
const wrong = (items: readonly Item[]) => items.filter(({ isCorrect }) => !isCorrect);
const inTime = (items: readonly Item[]) =>
  items.filter(({ userAction }) => userAction !== 'timeout');

/** Adds what the measured words of a test tell: first each word, then each kind of word and all of them. */
export function addWordData(
  data: RawData,
  presented: readonly ColourWord[],
  answers: readonly WordAnswer[],
): void {
  const words = presented.filter(({ isTutorial }) => !isTutorial);
  // The nth measured answer gets the number n, so answers must come in the order of the words.
  // Otherwise `item_congruency`, which is numbered from the words, would describe another word
  // than the rest.
  const items = answers
    .filter(({ word }) => !word.isTutorial)
    .map((answer, i) => ({ ...answer, number: i + 1 }));
  addItems(data, words, items);
  addTimeOuts(data, items);
  addIndices(data, items);
}

function addItems(data: RawData, words: readonly ColourWord[], items: readonly Item[]): void {
  // A part of the items keeps its numbers, so ids can have gaps: `item_rt` skips a word that timed
  // out.
  const add = (name: string, value: (item: Item) => number, of = items) =>
    of.forEach((item) => data.item(name, item.number, value(item)));
  const addCount = (name: string, action: UserAction) =>
    addForKinds(
      data,
      name,
      items,
      (list) => list.filter(({ userAction }) => userAction === action).length,
    );
  const yes = (is: boolean) => (is ? 1 : 2);
  const time = ({ reactionTime }: Item) => reactionTime;

  add('item_index', ({ number }) => number);
  add('item_level', () => 1);
  words.forEach(({ shouldPress }, i) => data.item('item_congruency', i + 1, yes(shouldPress)));
  add('item_activity', ({ userAction }) => yes(userAction !== 'timeout'));
  add('item_ans', codeOf);
  add(
    'item_ansdual',
    ({ isCorrect }) => Number(isCorrect),
    items.filter(({ userAction }) => !isMissing(userAction)),
  );
  add('item_rt', time, inTime(items));
  add('item_rt_correct', time, correct(matching(items)));
  // Takes in presses beside the button and other keys, on both kinds of words; the index
  // `rt_incorrect` looks only at words that ask for no press.
  add('item_rt_incorrect', time, wrong(inTime(items)));
  add('item_mouse', ({ userAction }) => yes(userAction === 'background'));
  addCount('n_mouse', 'background');
  add('item_other', ({ userAction }) => yes(userAction === 'anykey'));
  addCount('n_other', 'anykey');
}

/**
 * The two actions that are no answer go first: they are never correct and would otherwise end as
 * 4, a missed word. A press gives 1 or 2 and a time-out 3 or 4, the lower number if it was right.
 */
function codeOf({ userAction, isCorrect }: Item): number {
  if (userAction === 'background') return 5;
  if (userAction === 'anykey') return 6;
  if (isPress(userAction)) return isCorrect ? 1 : 2;
  return isCorrect ? 3 : 4;
}

function addForKinds(data: RawData, name: string, items: readonly Item[], measure: Measure): void {
  data.index(`${name}_congruent`, measure(matching(items)));
  data.index(`${name}_incongruent`, measure(others(items)));
  data.index(name, measure(items));
}

function addTimeOuts(data: RawData, items: readonly Item[]): void {
  const matches = matching(items);
  // Whatever was done in time counts as not missed, even a press beside the button.
  const missed = matches.length - inTime(matches).length;
  // Who never presses can't have held back on purpose either.
  const held = missed === EACH_KIND ? EACH_KIND : 0;
  data.index('missing_congruent', missed);
  data.index('missing_incongruent', held);
  data.index('missing', missed + held);
}

// Something that is no answer has no value, and neither has what takes it in.
const accuracy: Measure = (items) =>
  sum(items.map(({ userAction, isCorrect }) => (isMissing(userAction) ? NaN : Number(isCorrect))));
const meanTime: Measure = (items) =>
  mean(items.map(({ userAction, reactionTime }) => (isMissing(userAction) ? NaN : reactionTime)));

function addIndices(data: RawData, items: readonly Item[]): void {
  const match = accuracy(matching(items));
  const other = accuracy(others(items));
  // `ofKind` scales one kind, `ofAll` the sum of both. With 6 and 7 right, `per_acc` gives 6 ×
  // 12.5 = 75, 7 × 12.5 = 87.5 and 13 × 6.25 = 81.25, with a difference of 12.5.
  const addAccuracy = (name: string, ofKind: number, ofAll: number) => {
    data.index(`${name}_congruent`, match * ofKind);
    data.index(`${name}_incongruent`, other * ofKind);
    data.index(name, (match + other) * ofAll);
    data.index(`${name}_diff_in_con`, (other - match) * ofKind);
  };

  addAccuracy('acc', 1, 1);
  data.index('impulse', items.filter((item) => codeOf(item) === 2).length);
  addAccuracy('per_acc', 100 / EACH_KIND, 100 / MEASURED_WORDS);
  // Time-outs stay out, since their time is only the limit.
  addForKinds(data, 'rt_all', inTime(items), meanTime);
  const correctTime = meanTime(correct(matching(items)));
  const wrongTime = meanTime(wrong(others(items)));
  data.index('rt_correct', correctTime);
  data.index('rt_incorrect', wrongTime);
  data.index('rt_inc_corr', wrongTime - correctTime);
  addAccuracy('pr_acc', 1 / EACH_KIND, 1 / MEASURED_WORDS);
  // Mean time divided by the share of right answers, so mistakes make it larger: 650 / 0.75 is
  // about 867.
  data.index('efficiency_congruent', correctTime / (match / EACH_KIND));
  data.index('efficiency', correctTime / ((match + other) / MEASURED_WORDS));
}
