import type { SeededDraws } from '#task-framework/core/random';

/** What a level says of its trials. It may leave anything out. */
export interface LiliesTrial {
  /** Lilies on the pond; without a number all of them. */
  items?: number;
  /** Seconds for which each lily of the sequence is lit. */
  speed?: number;
  /** So many of the lilies are not in the sequence. */
  inactive?: number;
  /** The player answers backwards. */
  reverse?: boolean;
  distract?: boolean;
  /** How often the lilies of the sequence light up; true is once. */
  repeat?: number | boolean;
  /** Percent: up to the one an answer is wrong, from the other on it is right. */
  minAccuracy?: number;
  maxAccuracy?: number;
}

export const withDefaults = ({
  items,
  speed = 1.5,
  inactive = 0,
  reverse = false,
  distract = true,
  repeat = true,
  minAccuracy = 60,
  maxAccuracy = 80,
}: LiliesTrial) => ({
  items,
  speed,
  inactive,
  reverse,
  distract,
  repeat: Number(repeat),
  minAccuracy,
  maxAccuracy,
});
export type Settings = ReturnType<typeof withDefaults>;

/** One sequence and the answer to it. */
export interface Round<Lily> {
  /** The lilies on the pond. */
  readonly shown: readonly Lily[];
  /** The sequence. */
  readonly correct: readonly Lily[];
  /** What the player has tapped. */
  order: Lily[];
}

/** Shuffles the pond's lilies themselves, so each trial goes on from the order of the last one. */
export function newRound<Lily>(
  lilies: Lily[],
  { items, inactive, repeat }: Pick<Settings, 'items' | 'inactive' | 'repeat'>,
  draws: SeededDraws,
): Round<Lily> {
  const shown = draws.shuffle(lilies).slice(0, items);
  const again = (shown.length - inactive) * (repeat - 1);
  const correct = draws.shuffle([...shown.slice(inactive), ...shown.slice(0, again)]);
  return { shown, correct, order: [] };
}

export interface Judgement {
  /** Taps in the right place of the sequence. */
  count: number;
  percentage: number;
  /** Null lies in between: the player may try again. */
  isCorrect: boolean | null;
}

export function judgeAnswer<Lily>(
  { correct, order }: Round<Lily>,
  { reverse, minAccuracy, maxAccuracy }: Pick<Settings, 'reverse' | 'minAccuracy' | 'maxAccuracy'>,
): Judgement {
  const answer = reverse ? [...order].reverse() : order;
  const count = correct.filter((lily, place) => lily === answer[place]).length;
  const percentage = (100 * count) / correct.length;
  let isCorrect = null;
  if (percentage >= maxAccuracy) isCorrect = true;
  else if (percentage <= minAccuracy) isCorrect = false;
  return { count, percentage, isCorrect };
}
