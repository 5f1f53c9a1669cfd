/*
 * Gathers the finished animal drawings in one list, built when the module loads. Cat, owl, rabbit,
 * snail, dog and butterfly come twice, from the same functions with other materials.
 */
import { chick, duck, hen, owl, robin, tit } from './birds';
import { cat, dog, fox, hedgehog, mouse, rabbit, squirrel, stripes } from './mammals';
import { fill } from './paint';
import { bee, butterfly, frog, ladybird, snail, tortoise } from './small-animals';

/**
 * Lies wholly to the right of the middle, x 20 to 280, so it marks one side.
 */
const patch = fill('M20-200H280V100C180 120 60 90 40 0Z', '#8A5C31', 0.55);

/** Around 0, 0, some 640 pixels high. They look at the player. */
export const animals = [
  cat('orange', stripes('#C4650F')),
  owl('wood'),
  ladybird,
  rabbit('wood'),
  frog,
  chick,
  fox,
  snail('coral', 'amber'),
  dog('wood', 'ink'),
  butterfly('orange', 'amber'),
  mouse,
  tit,
  hedgehog,
  hen,
  cat('ink', ''),
  tortoise,
  duck,
  rabbit('cream'),
  bee,
  squirrel,
  robin,
  owl('violet'),
  dog('cream', 'wood', patch),
  butterfly('blue', 'violet'),
  snail('teal', 'rose'),
];
