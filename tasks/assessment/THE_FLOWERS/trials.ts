import { randomBelow } from '#task-framework/core/random';

/** Places in the order in which they light up. */
export type Sequence = readonly number[];

const PLACES = 10;

/** One sequence for each length from 2 to 10: those of the first attempt, then those of the second. */
const SERIES: readonly (readonly Sequence[])[] = [
  [
    [3, 10],
    [9, 8, 10],
    [2, 7, 8, 9],
    [9, 5, 10, 2, 7],
    [2, 6, 7, 8, 4, 10],
    [6, 10, 3, 7, 9, 2, 4],
    [6, 9, 8, 5, 7, 2, 3, 4],
    [7, 8, 10, 1, 6, 3, 4, 5, 2],
    [4, 1, 8, 7, 10, 3, 2, 6, 9, 5],
  ],
  [
    [7, 3],
    [1, 8, 10],
    [10, 8, 6, 5],
    [8, 6, 3, 2, 7],
    [10, 4, 9, 3, 2, 6],
    [9, 4, 5, 8, 1, 6, 3],
    [9, 2, 6, 3, 10, 8, 5, 7],
    [10, 5, 2, 1, 6, 4, 9, 7, 8],
    [3, 9, 2, 4, 1, 7, 10, 8, 5, 6],
  ],
];

/** The sequences of a run. Chance moves all places of a table on by the same number. */
export function buildSeries(): Sequence[][] {
  return SERIES.map((table) => {
    const offset = randomBelow(PLACES);
    return table.map((sequence) => sequence.map((place) => (place + offset) % PLACES));
  });
}

export interface Place {
  x: number;
  y: number;
  /** In degrees, for skins that turn their pictures. */
  angle: number;
}

const layout = (...places: [x: number, y: number, angle: number][]): Place[] =>
  places.map(([x, y, angle]) => ({ x, y, angle }));

/** Where the places lie. The next layout comes after each right answer. */
export const LAYOUTS: readonly (readonly Place[])[] = [
  layout(
    [300, 195, 180],
    [530, 135, 2],
    [805, 190, 80],
    [180, 325, 15],
    [405, 495, 50],
    [900, 330, 180],
    [605, 540, 197],
    [230, 525, 200],
    [135, 160, 20],
    [770, 485, 30],
  ),
  layout(
    [200, 125, 180],
    [360, 220, 2],
    [580, 170, 10],
    [805, 120, 1.5],
    [200, 325, 50],
    [840, 500, 50],
    [830, 300, 197],
    [260, 495, 10],
    [450, 520, 20],
    [650, 495, 70],
  ),
  layout(
    [160, 150, 180],
    [660, 185, 2],
    [320, 235, 10],
    [460, 135, 15],
    [850, 325, 50],
    [170, 400, 180],
    [730, 445, 197],
    [430, 430, 200],
    [280, 530, 20],
    [570, 540, 30],
  ),
  layout(
    [230, 135, 180],
    [490, 130, 2],
    [665, 150, 10],
    [180, 295, 15],
    [365, 230, 50],
    [800, 275, 180],
    [675, 490, 197],
    [270, 480, 10],
    [465, 485, 20],
    [850, 440, 7],
  ),
];
