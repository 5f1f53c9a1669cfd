/*
 * Gathers the drawn pictures under the names of their assets: the garden as background, bed, tiles
 * and a star in one atlas, and the flowers in another.
 */
import type { Art } from '#task-framework/task-folder/art';
import { MARKS } from '#task-framework/task-folder/drawing-kit';
import { bed } from './bed';
import { flowers } from './flowers';
import { garden } from './garden';
import { tiles } from './tiles';

export default {
  css_background: garden,
  atlas_ui: { ...bed, ...tiles, star: MARKS.star },
  atlas_items: flowers,
} satisfies Art;
