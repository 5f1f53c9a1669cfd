/*
 * Lists the files that each skin loads: an atlas, a background and the two sounds. The frames of
 * the atlas are taken from the skin's layout, so a frame added there is asked for here as well.
 */
import { defineAssets, sounds } from '#task-framework/task-folder/assets';
import { SKINS, framesOf } from './skins';

/** Its pictures were never made. */
const driving = 'driving';
/**
 * Leaves `essential` and `old`.
 */
export const SHIPPED_SKINS = Object.keys(SKINS).filter((skin) => skin !== driving);

/**
 * `skin` has to be a key of SKINS, or `framesOf` fails on undefined.
 */
const files = (skin: string, atlas: string, background: string) =>
  defineAssets({
    atlas: {
      type: 'atlasJSONHash',
      path: `/assets/img/${atlas}.png`,
      additionalPath: `/assets/img/${atlas}.json`,
      from: skin,
      scale: 2,
      frames: framesOf(SKINS[skin]),
    },
    css_background: {
      type: 'image',
      path: `/assets/img/${background}`,
      from: 'background',
      scale: 2,
    },
    ...sounds(['soundCorrect', 'soundFail']),
  });

export const ASSETS = {
  essential: files('essential', 'essential/atlas0', 'essential/background.jpg'),
  old: files('old', 'HNBS', 'bg.png'),
  driving: files(driving, 'driving/atlas', 'driving/background.png'),
};
