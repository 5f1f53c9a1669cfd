/*
 * Gathers all drawings under the names by which the game loads them. Small pictures go into the
 * atlas at the size they have in play, while gardens and hedges stay separate images. Names are
 * built from the same lists of colours, sizes, lives and fields as in assets.ts, so the two must
 * change together.
 */
import type { Art, Frames } from '#task-framework/task-folder/art';
import { answerMarks } from '#task-framework/task-folder/drawing-kit';
import { SCENARIOS, SIZES, type SizeName, bombScale } from '../layouts';
import { LIVES } from '../pictures';
import { COLORS } from '../rules';
import { balloon, bee, picture, wings } from './bees';
import { bomb, button, explosion, lifeHolder } from './extras';
import { gardens } from './gardens';
import { hedge } from './hedge';

/**
 * Merges what `draw` returns for each name into one object. A key that comes twice keeps its last
 * value, so the name has to be part of the key.
 */
const each = <T extends string | number>(
  names: readonly T[],
  draw: (name: T) => Frames,
): Frames => Object.assign({}, ...names.map(draw));

/** Fields are full of small things. To make them small in play would take time at every frame. */
const scaled = (drawing: string, scale: number) =>
  drawing.replace(/width="(\d+)" height="(\d+)"/, (_, width, height) => {
    // Only the first width and height are replaced, and only whole numbers match; otherwise the
    // drawing stays as it is. A life of 120 at 0.79 becomes 95.
    const [across, down] = [width, height].map((length) => Math.round(length * scale));
    return `width="${across}" height="${down}"`;
  });

/**
 * The first garden has a key without a number, so the others count from 2.
 */
const [firstGarden, ...laterGardens] = gardens;

export default {
  atlas: {
    ...each(COLORS, (color) => ({
      [`bee_${color}`]: scaled(bee(color), 0.5),
      [`life_${color}`]: scaled(bee(color, wings(2)), 0.79),
    })),
    ...each([1, 2, 3], (beat) => ({ [`bee_wings_${beat}`]: scaled(picture(wings(beat)), 0.5) })),
    ...each(Object.keys(SIZES) as SizeName[], (size) => ({
      ...each(COLORS, (color) => ({
        [`balloon_${color}_${size}`]: scaled(balloon(color), SIZES[size]),
      })),
      [`bomb_${size}`]: scaled(bomb, bombScale(size)),
      [`explosion_${size}`]: scaled(explosion, bombScale(size)),
    })),
    ...each(LIVES, (count) => ({ [`life_holder_${count}`]: scaled(lifeHolder(count), 0.7) })),
    button,
    error: answerMarks(120).ko,
  },
  backgroundImage: firstGarden,
  ...Object.fromEntries(laterGardens.map((garden, i) => [`backgroundImage_${i + 2}`, garden])),
  ...each(Object.keys(SCENARIOS), (id) => ({ [`scenario_${id}`]: hedge(SCENARIOS[id].bounds) })),
} satisfies Art;
