import { bird, butterfly, cat, fish, ladybird, owl, snail, turtle, whale } from './animals';
import type { Drawing } from './pen';
import { apple, cactus, flower, iceCream, mushroom, tree } from './plants';
import {
  balloon,
  boat,
  car,
  crown,
  guitar,
  house,
  lighthouse,
  rocket,
  teapot,
  umbrella,
  windmill,
} from './things';

/** In the order of each pool. */
export const DRAWINGS: readonly Drawing[] = [
  ...[butterfly, flower, fish, boat, house, tree, apple, bird, cat, car, iceCream, mushroom],
  ...[balloon, snail, teapot, umbrella, ladybird, owl, lighthouse, cactus, turtle, whale],
  ...[guitar, windmill, crown, rocket],
];
