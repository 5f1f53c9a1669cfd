/** Draws a number from 0 up to, but not including, 1. */
export type RandomSource = () => number;

let source: RandomSource = Math.random;

/** Puts another source under all draws of the task, so that a seed repeats a whole run. */
export function setRandomSource(next: RandomSource = Math.random): void {
  source = next;
}

/** A source whose draws follow from its seed. */
export function seededSource(seed: number): RandomSource {
  let state = seed >>> 0;
  return () => {
    state = (state + 0x6d2b79f5) >>> 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

/** A fraction from 0 up to, but not including, 1. */
export function randomFraction(): number {
  return source();
}

/**
 * A whole number between two bounds, or from 0 to a single one. Both ends come half as often as
 * the numbers between them; for an even spread use `randomBelow`.
 */
export function random(max: number): number;
export function random(min: number, max: number): number;
export function random(first: number, second?: number): number {
  const [min, max] = second === undefined ? [0, first] : [first, second];
  return Math.round(min + (max - min) * source());
}

/** A whole number from 0 to `count` - 1, each as likely as the others. */
export function randomBelow(count: number): number {
  return Math.floor(source() * count);
}

/** An element of the list, each as likely as the others; nothing for an empty list. */
export function getRandom<T>(list: readonly T[]): T | undefined {
  return list[randomBelow(list.length)];
}

/** Takes a random element out of the list. */
export function popRandom<T>(list: T[]): T | undefined {
  return list.length > 0 ? list.splice(randomBelow(list.length), 1)[0] : undefined;
}

/** Up to `count` different elements in random order; the list stays as it is. */
export function sample<T>(list: readonly T[], count: number): T[] {
  return shuffleArray([...list]).slice(0, count);
}

/** Shuffles the list itself, every order being equally likely, and returns it. */
export function shuffleArray<T>(list: T[]): T[] {
  for (let i = list.length - 1; i > 0; i--) swap(list, i, randomBelow(i + 1));
  return list;
}

/** A whole number from 0 to `range` - 1 that follows from seed and counter alone. */
export function hash11(seed: number, counter: number, range = 2): number {
  const value = Math.abs(16777215 * Math.sin(seed + counter)) % 16777215;
  return Math.floor((value % 1) * range);
}

/** The draws of one seed, one after the other: the same seed builds the same board. */
export class SeededDraws {
  constructor(
    public seed: number,
    public counter = 0,
  ) {}

  hash11(range = 2): number {
    return hash11(this.seed, this.counter++, range);
  }

  pick<T>(list: readonly T[]): T {
    return list[this.hash11(list.length)];
  }

  /** Every place draws from the whole list, so some orders come more often. Boards rely on it. */
  shuffle<T>(list: T[]): T[] {
    for (let i = 0; i < list.length; i++) swap(list, i, this.hash11(list.length));
    return list;
  }
}

function swap<T>(list: T[], a: number, b: number): void {
  [list[a], list[b]] = [list[b], list[a]];
}
