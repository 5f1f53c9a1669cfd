import { defineAssets, sounds } from '#task-framework/task-folder/assets';
import { SKINS, framesOf } from './skins';

/** The pictures of the others were never made. */
export const SHIPPED_SKINS = ['essential'];

const files = (skin: string, atlas: string, background: string) =>
  defineAssets({
    atlas: {
      type: 'atlasJSONHash',
      path: `/assets/img/${atlas}.png`,
      additionalPath: `/assets/img/${atlas}.json`,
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
  essential: files('essential', 'essential/atlas', 'essential/background.png'),
  old: files('old', 'BB', 'bg.png'),
  driving: files('driving', 'driving/atlas', 'driving/background.png'),
};
