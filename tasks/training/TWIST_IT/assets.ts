/*
 * Declares the files that the game loads: level settings, a background, two atlases and the
 * sounds. The names of the item frames are computed with the same functions that name the drawn
 * flowers, so both sides agree on them.
 */
import { defineAssets, sounds } from '#task-framework/task-folder/assets';
import { ITEM_COLORS, ITEM_COLOR_VARIANTS, getVariant } from './items';
import { ALL_ITEMS, getItemKey } from './looks';

const picture = (file: string) => `/assets/img/${file}`;
/**
 * The const assertion keeps the type as the literal atlasJSONHash; otherwise it would widen to
 * string.
 */
const atlas = (name: string) =>
  ({
    type: 'atlasJSONHash',
    path: picture(`${name}.png`),
    additionalPath: picture(`${name}.json`),
  }) as const;

/**
 * Every base colour with each of its variants, counted from 1. Each result gives two frames below,
 * one for either value of the second argument of getItemKey.
 */
const colors = ITEM_COLORS.flatMap((base) =>
  Array.from({ length: ITEM_COLOR_VARIANTS }, (_, i) => getVariant(base, i + 1)),
);

export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
  css_background: { type: 'image', path: picture('background.jpg') },
  atlas_ui: atlas('atlas_ui'),
  atlas_items: {
    ...atlas('atlas_items'),
    frames: [
      ALL_ITEMS,
      ...colors.flatMap((color) => [getItemKey(color, false), getItemKey(color, true)]),
    ],
  },
  ...sounds([
    'soundOk',
    'soundFail',
    'soundLevelUp',
    'soundSublevelUp',
    'soundClick',
    'soundOver',
    'soundFall',
    'soundHint',
    'soundPower',
    'soundHyper',
    'soundExplode',
    'soundImplode',
    'soundImplodeGroup',
    'soundFlip',
    'soundTwistFail',
    'backgroundMusic',
  ]),
});
