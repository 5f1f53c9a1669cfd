/*
 * Turns the measured answers into a flat list: a version, values for each item, then indices over
 * groups of blocks. An answer gets its block from its place among the measured ones. The index
 * formulas are functions of a list of items, so one helper can apply them to different scopes. A
 * missing value spreads as NaN through sums and differences, and the tests expect such indices to
 * be left out.
 */
import { RawData } from '#task-framework/classic/first-generation/results';
import type { Answer } from './results';

const VERSION = 2020.1;
/** Measured trials are compared in blocks: without words, with words, and both halves of part 2. */
const BLOCK_LENGTHS = [4, 4, 8, 8];

/** Blocks by their numbers; none stands for all. */
const BLOCKS = ['1', '2', '3', '4'];
/**
 * Each digit is a block, so '12' joins blocks 1 and 2. The same text picks the items and ends the
 * name of the index.
 */
const HALVES = ['12', '34', ''];
const PAIRS = ['12', '13', '14', '23', '24', '34', ''];

interface Item {
  block: string;
  answer: Answer;
  isMissing: boolean;
  isOnShape: boolean;
}

type Value = (items: readonly Item[]) => number;

/**
 * Gives 0 for an empty list, so `accuracy` of no items is 0, while `meanTime` of none is 0 / 0,
 * which is NaN.
 */
const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);
const correct = (items: readonly Item[]) => items.filter(({ answer }) => answer.isCorrect);
const congruous = (items: readonly Item[]) =>
  items.filter(({ answer }) => answer.trial.isCongruous);
const incongruous = (items: readonly Item[]) =>
  items.filter(({ answer }) => !answer.trial.isCongruous);

// A time-out has no value, and neither has what takes it in.
const accuracy: Value = (items) =>
  sum(items.map(({ answer, isMissing }) => (isMissing ? NaN : Number(answer.isCorrect))));
/**
 * One answer without a time makes the whole mean NaN.
 */
const meanTime: Value = (items) =>
  sum(items.map(({ answer }) => answer.wallTime ?? NaN)) / items.length;

/** The raw data of the measured answers, one for each trial. */
export function buildRawData(answers: readonly Answer[]): RawData['list'] {
  // One entry for each measured trial: places 0 to 3 are block 1, 4 to 7 block 2, 8 to 15 block 3
  // and 16 to 23 block 4.
  const blocks = BLOCK_LENGTHS.flatMap((length, i) => Array<string>(length).fill(BLOCKS[i]));
  // Practice has to be filtered out before the index is taken, or it would shift the blocks.
  const items = answers
    .filter(({ trial }) => trial.isMeasured)
    .map((answer, i): Item => {
      const isOnShape = answer.type === 'LEFT' || answer.type === 'RIGHT';
      return { block: blocks[i], answer, isOnShape, isMissing: answer.type === 'TIMEOUT' };
    });

  const data = new RawData('40063');
  data.value('version', VERSION);
  addItems(data, items);
  addIndices(data, items);
  return data.list;
}

function addItems(data: RawData, items: readonly Item[]): void {
  // Numbers count from 1. A `value` of undefined leaves the entry out for that item.
  const add = (name: string, value: (item: Item, number: number) => number | undefined) =>
    items.forEach((item, i) => {
      const result = value(item, i + 1);
      if (result !== undefined) data.item(name, i + 1, result);
    });
  const isAnyAnswered = items.some(({ isMissing }) => !isMissing);

  add('item_index', (_item, number) => number);
  add('item_level', ({ block }) => Number(block));
  add('item_response', ({ isMissing }) => (isMissing ? 2 : 1));
  // TIMEOUT isn't among the keys, so a time-out gets no entry.
  add('item_ans', ({ answer }) => ({ RIGHT: 1, LEFT: 2, BACKGROUND: 3 })[answer.type as string]);
  if (isAnyAnswered) {
    add('item_location', ({ answer }) => (answer.trial.correctSide === 'RIGHT' ? 1 : 2));
  }
  // A tap on the background is wrong, but has no value here, as no side was chosen.
  add('item_ansdual', ({ answer, isOnShape }) =>
    isOnShape ? Number(answer.isCorrect) : undefined,
  );
  add('item_congruency', ({ answer }) => (answer.trial.isCongruous ? 1 : 2));
  add('item_rt', ({ answer, isOnShape }) => (isOnShape ? answer.wallTime : undefined));
  add('item_distractor', ({ answer }) => (answer.trial.distractor ? 1 : 2));
}

function addIndices(data: RawData, items: readonly Item[]): void {
  // An empty text takes in all items. '13' takes blocks 1 and 3 and passes over 2.
  const of = (blocks: string, value: Value) =>
    value(items.filter(({ block }) => !blocks || blocks.includes(block)));
  const add = (name: string, scopes: readonly string[], value: Value) => {
    for (const blocks of scopes) {
      data.index(blocks ? `${name}_${blocks}` : name, of(blocks, value));
    }
  };
  // Time-outs aren't correct and are filtered out first, so they spoil `rt_all` but not
  // `rt_correct`.
  const correctTime: Value = (list) => meanTime(correct(list));
  const incongruousTime: Value = (list) => correctTime(incongruous(list));
  const congruousTime: Value = (list) => correctTime(congruous(list));

  add(
    'missing',
    [...BLOCKS, ...HALVES],
    (list) => list.filter(({ isMissing }) => isMissing).length,
  );
  add('acc', [...BLOCKS, ...HALVES], accuracy);
  // A difference of counts, not of percentages: with all answers right it is 16 - 8 = 8.
  data.index('diff_acc_34_12', of('34', accuracy) - of('12', accuracy));
  add('per_acc', [...BLOCKS, ...HALVES], (list) => (100 * accuracy(list)) / list.length);
  // Single blocks of both kinds come before the pairs of both kinds. Merging these calls would
  // change the order of the list.
  add('incongruent_acc', BLOCKS, (list) => accuracy(incongruous(list)));
  add('congruent_acc', BLOCKS, (list) => accuracy(congruous(list)));
  add('incongruent_acc', PAIRS, (list) => accuracy(incongruous(list)));
  add('congruent_acc', PAIRS, (list) => accuracy(congruous(list)));
  add('diff_acc_in_con', [...BLOCKS, ...PAIRS], (list) => {
    return accuracy(incongruous(list)) - accuracy(congruous(list));
  });

  add('rt_all', [...BLOCKS, ...HALVES], meanTime);
  add('rt_correct', [...BLOCKS, ...HALVES], correctTime);
  data.index('diff_rt_34_12', of('34', correctTime) - of('12', correctTime));
  data.index('diff_rt_43', of('4', correctTime) - of('3', correctTime));
  add('rt_incongruent', [...BLOCKS, ...PAIRS], incongruousTime);
  add('rt_congruent', [...BLOCKS, ...PAIRS], congruousTime);
  add(
    'diff_rt_in_con',
    [...BLOCKS, ...PAIRS],
    (list) => incongruousTime(list) - congruousTime(list),
  );
}
