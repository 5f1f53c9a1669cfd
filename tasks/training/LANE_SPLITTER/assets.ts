/*
 * Lists what each skin has to load: the level table, an atlas with its frames, a background and
 * the sounds. Paths follow from the skin's name, so 'kids' gives `/assets/img/kids/atlas-hd.png`.
 */
import { defineAssets, sounds } from '#task-framework/task-folder/assets';
import { SKINS, framesOf } from './skins';

/**
 * `as const` keeps the type at the literal 'image' instead of any string.
 */
const picture = (skin: string, file: string) =>
  ({ type: 'image', path: `/assets/img/${skin}/${file}` }) as const;

/**
 * The name serves both as a folder and as a key of `SKINS`, so it must exist in both.
 */
const inSkin = (skin: string, background: string) =>
  defineAssets({
    levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
    atlas: {
      type: 'atlasJSONHash',
      path: `/assets/img/${skin}/atlas-hd.png`,
      additionalPath: `/assets/img/${skin}/atlas-hd.json`,
      frames: framesOf(SKINS[skin]),
      // Vehicles touch by the edges of their frames.
      trim: false,
    },
    css_background: picture(skin, background),
    ...sounds([
      'soundCorrect',
      'soundExplosion',
      'soundIncorrect',
      'soundLevelUp',
      'soundMotor',
      'soundPassing',
      'backgroundMusic',
    ]),
  });

export const ASSETS = {
  kids: [
    ...inSkin('kids', 'background.png'),
    ...defineAssets({ road: picture('kids', 'road.png') }),
  ],
  essential: inSkin('essential', 'background.jpg'),
};

/** No host asks for the other one yet. */
export const SHIPPED_SKINS = ['kids'];
