/*
 * Describes what each skin loads: an atlas, a background and two sounds. The skins differ just in
 * the two picture paths; the frame names come from the same signs and looks that the board asks
 * for.
 */
import { defineAssets, sounds } from '#task-framework/task-folder/assets';
import { LOOKS, SIGNS, frameOf } from './signs';

/** The pictures of the others were never made. */
export const SHIPPED_SKINS = ['essential'];

const files = (atlas: string, background: string) =>
  defineAssets({
    atlas: {
      type: 'atlasJSONHash',
      path: `/assets/img/${atlas}.png`,
      additionalPath: `/assets/img/${atlas}.json`,
      scale: 2,
      frames: SIGNS.flatMap((sign) => LOOKS.map((look) => frameOf(sign, look))),
    },
    css_background: {
      type: 'image',
      path: `/assets/img/${background}`,
      from: 'background',
      scale: 2,
    },
    ...sounds(['soundCorrect', 'soundFail']),
  });

/**
 * The keys match those of SKINS.
 */
export const ASSETS = {
  essential: files('essential/atlas', 'essential/background.jpg'),
  old: files('flowers', 'bg.png'),
  driving: files('driving/atlas', 'driving/background.png'),
};
