/*
 * Turns six ways of drawing into named pictures. Each entry is a function that makes its own
 * Choices from a fixed seed, so pictures don't depend on the order in which they are drawn.
 */
import type { Art } from '#task-framework/task-folder/art';
import { PICTURES } from '../pool';
import { animals } from './animals';
import { blossoms } from './blossoms';
import { carpet } from './carpet';
import { fruits } from './fruits';
import { garden } from './garden';
import { Choices, SIDE, leaf, picture, plainGround, put } from './paint';
import { shelf } from './shelf';
import { yard } from './yard';

const MIDDLE = SIDE / 2;

interface Wreath {
  count: number;
  /** In degrees, clockwise from the right. */
  from: number;
  to: number;
  /** Tenths. */
  sizes: readonly [least: number, most: number];
}

/** Leaves that reach in from the edges. */
const foliage = (choices: Choices, { count, from, to, sizes }: Wreath) =>
  Array.from({ length: count }, (_, i) => {
    const angle = from + ((to - from) * i) / count + choices.between(-8, 8);
    const way = choices.between(440, 500);
    const x = MIDDLE + way * Math.cos((angle * Math.PI) / 180);
    const y = MIDDLE + way * Math.sin((angle * Math.PI) / 180);
    // A leaf points right by itself, so angle + 180 would aim it at the middle; 10 more and up to
    // 30 either way make it less regular.
    return put(
      leaf(choices.pick(['leaf', 'green', 'teal', 'leaf'])),
      Math.round(x),
      Math.round(y),
      {
        size: choices.between(...sizes) / 10,
        turn: Math.round(angle + 190 + choices.between(-30, 30)),
      },
    );
  }).join('');

/**
 * Fruit and blossom of the same index stand side by side: number 1 is the first fruit, number 2
 * the first blossom.
 */
const plants = fruits.flatMap((fruit, i) => [fruit, blossoms[i]]);

const plant = (choices: Choices, number: number) =>
  plainGround(choices) + put(plants[number - 1], MIDDLE, MIDDLE + 20, { size: 1.05 });

/**
 * The second wreath is painted over the animal, from 30 to 160 degrees, which is below it as y
 * grows downwards.
 */
const animal = (choices: Choices, number: number) =>
  plainGround(choices) +
  foliage(choices, { count: 30, from: 0, to: 360, sizes: [20, 30] }) +
  put(animals[number - 1], MIDDLE, MIDDLE + 14, { size: 0.98 }) +
  foliage(choices, { count: 7, from: 30, to: 160, sizes: [14, 20] });

/**
 * The position sets both name and seed (the third has seeds from 300), so a new order would rename
 * and redraw the pictures.
 */
const POOLS = [plant, animal, yard, shelf, garden, carpet];

/** Drawn one by one as the build asks for them: together they are long. */
export const pictures: Art = Object.fromEntries(
  POOLS.flatMap((draw, i) =>
    Array.from({ length: PICTURES }, (_, k) => [
      `poolImage${i + 1}-${k + 1}`,
      () => picture(draw(new Choices(100 * (i + 1) + k), k + 1)),
    ]),
  ),
);
