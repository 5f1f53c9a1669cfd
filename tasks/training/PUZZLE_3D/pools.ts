/** Figures by their ids, a pool for each level. Training takes them in this order. */
export const POOLS: readonly (readonly number[])[] = [
  [...range(1, 17), 108, 19, 20, 126, 125, 124, 123, 122, 121],
  [...range(21, 26), 102, ...range(28, 40), ...range(177, 182)],
  [...range(41, 58), 87, 60, 150, 149, 148, 147, 146, 145],
  [
    ...[89, 66, 69, 64, 70, 62, 90, 92, 79, 65, 71, 67, 73, 74, 75, 76, 103, 104, 63, 80],
    ...[144, 143, 142, 141, 140, 139],
  ],
  [
    ...[109, 110, 115, 84, 85, 105, 59, 106, 61, 72, 91, 77, 93, 94, 107, ...range(96, 100)],
    ...[138, 137, 136, 135, 134, 133],
  ],
  [
    ...[18, 27, 68, 78, 86, 88, 95, 101, 81, 82, 111, 112, 113, 114, 83, ...range(116, 120)],
    ...[132, 131, 130, 129, 128, 127],
  ],
  range(151, 176),
];

function range(first: number, last: number): number[] {
  return Array.from({ length: last - first + 1 }, (_, i) => first + i);
}

export type Palette = 'normal' | 'gradient' | 'random';

/** What sets a level apart, in training and in free play. */
export type Difficulty = {
  palette: Palette;
  /** How far from the picture a figure snaps into it. */
  error: number;
  invert_controls: boolean;
  /** Soft discs drift over the background. */
  animate: boolean;
  show_all: boolean;
};

/** One for each pool. */
export const DIFFICULTIES: readonly Difficulty[] = [
  { palette: 'normal', error: 0.08, ...plain() },
  { palette: 'normal', error: 0.075, ...inverted() },
  { palette: 'gradient', error: 0.07, ...plain() },
  { palette: 'gradient', error: 0.065, ...inverted() },
  { palette: 'random', error: 0.06, ...plain() },
  { palette: 'random', error: 0.055, ...inverted() },
  { palette: 'random', error: 0.05, ...inverted(), show_all: false },
];

function plain() {
  return { invert_controls: false, animate: false, show_all: true };
}

function inverted() {
  return { invert_controls: true, animate: true, show_all: true };
}
