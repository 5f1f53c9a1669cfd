import { type Outline, type Point, facet } from './drawings/pen';
import { type Colour, type Fragment, nameOf } from './fragments';

type Facet = readonly [colour: Colour, outline: Outline];

const figure = (...facets: Facet[]): Fragment[] =>
  facets.map(([colour, outline], i) => ({ name: nameOf(i), outline, colour, layer: 0 }));

/** Points on a circle, against the clock from an angle on. */
const around = (count: number, radius: number, degrees: number): Point[] =>
  Array.from({ length: count }, (_, i) => {
    const angle = ((degrees + (360 * i) / count) * Math.PI) / 180;
    return [radius * Math.cos(angle), radius * Math.sin(angle)];
  });

const MIDDLE: Point = [0, 0];
const corners = around(6, 0.88, 30);
/** A side of the cube, from one of the corners on. */
const side = (first: number): Outline => [
  MIDDLE,
  ...[0, 1, 2].map((i) => corners[(first + i) % 6]),
];
const tips = around(5, 0.9, 90);
const dents = around(5, 0.4, 126);

/** The first figures by their ids. They teach the game, and have few pieces. */
export const FIRST_FIGURES: Readonly<Record<number, readonly Fragment[]>> = {
  // A cube.
  1: figure(
    [[0.0382044, 0.0595112, 0.401978], side(2)],
    [[0.0612461, 0.130136, 0.502886], side(0)],
    [[0.00402472, 0.0241576, 0.212231], side(4)],
  ),
  // A kite.
  2: figure(
    [[0.462077, 0.456411, 0.462077], facet([0, 0.26, 0.62, 0.26, 0, 0.9])],
    [[0.679542, 0.686685, 0.686685], facet([0, 0.26, 0, 0.9, -0.62, 0.26])],
    [[0.679542, 0.686685, 0.686685], facet([0, 0.26, -0.62, 0.26, 0, -0.9])],
    [[0.283149, 0.283149, 0.283149], facet([0, 0.26, 0, -0.9, 0.62, 0.26])],
  ),
  // A star.
  3: figure(
    ...tips.map((tip, i): Facet => [
      [0.982251, 0.603827, 0.0544803],
      [MIDDLE, tip, dents[i]],
    ]),
    ...tips.map((tip, i): Facet => [
      [1, 0.467784, 0],
      [MIDDLE, tip, dents[(i + 4) % 5]],
    ]),
  ),
  // A boat of folded paper.
  4: figure(
    [[0.270498, 0.64448, 0.854993], facet([0, 0.84, -0.4, 0.02, 0, 0.02])],
    [[0.13, 0.48, 0.74], facet([0, 0.84, 0, 0.02, 0.4, 0.02])],
    [[0.36, 0.71, 0.89], facet([-0.92, 0.2, -0.4, 0.02, -0.5, -0.56])],
    [[0.2, 0.55, 0.79], facet([-0.4, 0.02, 0, 0.02, -0.5, -0.56])],
    [[0.1, 0.42, 0.68], facet([0, 0.02, 0, -0.56, -0.5, -0.56])],
    [[0.00856813, 0.238398, 0.445201], facet([0.92, 0.2, 0.5, -0.56, 0.4, 0.02])],
    [[0.05, 0.33, 0.57], facet([0.4, 0.02, 0.5, -0.56, 0, 0.02])],
    [[0.03, 0.28, 0.51], facet([0, 0.02, 0.5, -0.56, 0, -0.56])],
  ),
};
