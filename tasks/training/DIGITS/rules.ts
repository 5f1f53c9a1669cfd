import { popRandom, randomFraction, sample } from '#task-framework/core/random';

export type Order = 'ascending' | 'descending';

export interface DigitsTrial {
  sublevel: number;
  /** How many there are to find. */
  numbers: number;
  ascendingorder: boolean;
  descendingorder: boolean;
  /** Seconds; 0 for a trial without a clock. */
  timeconstraint: number;
  /** With so many wrong taps the trial is lost; 0 allows any number. */
  failstoleveldown: number;
  /** How many; 0 is one for all numbers. */
  colors: number;
  /** The time for an extra point. */
  miliseconsExtra: number;
}

/** The numbers that are to be found in one order. */
interface Series {
  readonly order: Order;
  /** Still to be found. The first one is due. */
  readonly due: number[];
  /** Not on the grid yet, in the order in which they were drawn. */
  readonly waiting: number[];
  /** Those among them that have to be on the first grid. */
  readonly reserved: number[];
}

/** A number on the grid. */
export interface Digit {
  readonly number: number;
  /** Its series, which gives it its colour. */
  readonly order: Order;
}

export interface Round {
  readonly series: readonly Series[];
  remaining_fails: number;
}

const HIGHEST_NUMBER = 99;
/** From this sublevel on not all numbers fit on the grid: those that are due first must not wait. */
export const FIRST_WITH_RESERVE = 5;
const RESERVED = 11;
/** While more numbers than keys are left, found keys take new ones. */
export const MOST_KEYS = 40;

/** The orders that a trial asks for: one, or both at once. */
export function ordersOf({
  ascendingorder,
  descendingorder,
}: Pick<DigitsTrial, 'ascendingorder' | 'descendingorder'>): Order[] {
  if (!descendingorder) return ['ascending'];
  return ascendingorder ? ['ascending', 'descending'] : ['descending'];
}

export function newRound(trial: DigitsTrial): Round {
  const all = Array.from({ length: HIGHEST_NUMBER }, (_, i) => i + 1);
  const drawn = sample(all, trial.numbers);
  const orders = ordersOf(trial);
  const hasReserve = orders.length > 1 && trial.sublevel >= FIRST_WITH_RESERVE;
  const series = orders.map((order, k) => {
    const waiting = drawn.filter((_, i) => i % orders.length === k);
    const due = [...waiting].sort((a, b) => (order === 'ascending' ? a - b : b - a));
    return { order, due, waiting, reserved: hasReserve ? due.slice(0, RESERVED) : [] };
  });
  return { series, remaining_fails: trial.failstoleveldown || Infinity };
}

/** What a key of the first grid shows. */
export const nextDigit = ({ series }: Round): Digit | undefined =>
  takeDigit(series.length > 1 && randomFraction() >= 0.49 ? [...series].reverse() : series);

/** What a found key shows next: a number of its own series, as long as there is one. */
export const replaceDigit = ({ series }: Round, { order }: Digit): Digit | undefined =>
  takeDigit([...series].sort((a, b) => Number(b.order === order) - Number(a.order === order)));

function takeDigit(series: readonly Series[]): Digit | undefined {
  const next = series.find(({ waiting }) => waiting.length > 0);
  if (!next) return undefined;
  const { order, waiting, reserved } = next;
  const number = popRandom(reserved) ?? waiting[0];
  waiting.splice(waiting.indexOf(number), 1);
  return { number, order };
}

export interface Tap {
  number: number;
  ok: boolean;
  /** Still to be found. */
  left: number;
}

/** Right is a number that is due in any series. */
export function tapNumber({ series }: Round, number: number): Tap {
  const found = series.find(({ due }) => due[0] === number);
  found?.due.shift();
  const left = series.reduce((sum, { due }) => sum + due.length, 0);
  return { number, ok: found !== undefined, left };
}

/** Whether the found key takes a new number. */
export const isReplaced = ({ ok, left }: Tap) => ok && left >= MOST_KEYS;

/** Answers whether the trial is lost. */
export const countFail = (round: Round) => --round.remaining_fails === 0;

/** Played milliseconds of the last right taps in a row. They go on from trial to trial. */
export interface Pace {
  last?: number;
  beforeLast?: number;
}

/** A point, and one more for the third right tap within the time. The end of a single series never brings it. */
export function rateTap(
  { series }: Round,
  pace: Pace,
  now: number,
  miliseconsExtra: number,
): 1 | 2 {
  const { last, beforeLast } = pace;
  pace.beforeLast = last;
  pace.last = now;
  if (beforeLast === undefined || (series.length === 1 && series[0].due.length === 0)) return 1;
  return now - beforeLast < miliseconsExtra ? 2 : 1;
}

/** What a clock shows after so many seconds, lost ones included. The last one, "00:00", lasts as long as the others. */
export function readClock(limit: number, seconds: number) {
  const left = limit - Math.floor(seconds);
  const twoDigits = (value: number) => String(value).padStart(2, '0');
  return {
    isOver: left < 0,
    text: `${twoDigits(Math.floor(left / 60))}:${twoDigits(left % 60)}`,
    angle: 360 * Math.min(1, seconds / limit),
  };
}
