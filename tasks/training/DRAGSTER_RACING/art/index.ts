/*
 * Gathers the drawings: road pictures stand singly, vehicles have an atlas, and the rest share
 * another, where the later of two equal frame names would win.
 */
import type { Art } from '#task-framework/task-folder/art';
import { controls } from './controls';
import { marks } from './marks';
import { meters } from './meters';
import { roadPictures } from './road';
import { vehicles } from './vehicles';

export default {
  ...roadPictures,
  atlas_vehicles: vehicles,
  atlas_items: { ...controls, ...marks, ...meters },
} satisfies Art;
