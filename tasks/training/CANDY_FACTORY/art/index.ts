/*
 * Gathers the drawn pictures: two backgrounds and one atlas. The groups are spread in order, so a
 * repeated name takes the later picture.
 */
import type { Art } from '#task-framework/task-folder/art';
import { MARKS } from '#task-framework/task-folder/drawing-kit';
import { candies } from './candies';
import { clocks } from './clocks';
import { machines } from './machines';
import { pots } from './pots';
import { blind, room } from './room';

export default {
  css_background: room,
  question_background: blind,
  atlas: { ...candies, ...machines, ...pots, ...clocks, ...MARKS },
} satisfies Art;
