import { defineAssets, sounds } from '#task-framework/task-folder/assets';
import { EARTH_ITEMS, WATER_ITEMS, frameOf } from './kinds';

export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
  atlas: {
    type: 'atlasJSONHash',
    path: '/assets/img/kids/atlas-hd.png',
    additionalPath: '/assets/img/kids/atlas-hd.json',
    // Orbs turn about the middle of their frames.
    trim: false,
    frames: [...WATER_ITEMS, ...EARTH_ITEMS].flatMap((kind) => [
      frameOf(kind, true),
      frameOf(kind, false),
    ]),
  },
  css_background: { type: 'image', path: '/assets/img/kids/background.jpg' },
  ...sounds(['backgroundMusic', 'soundCorrect', 'soundIncorrect', 'soundLevelUp']),
});

const picture = (id: string) =>
  ({ type: 'image', path: `/assets/img/kids/${id}.png`, from: id }) as const;

/** The page shows these behind the canvas. */
export const PAGE_PICTURES = {
  sea: picture('sea'),
  wood_big: picture('wood_big'),
  wood_small: picture('wood_small'),
};
export const LATE_ASSETS = defineAssets(PAGE_PICTURES);
