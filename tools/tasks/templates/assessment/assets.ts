import { defineAssets } from '#task-framework/task-folder/assets';

/** A list for each skin. */
export const ASSETS = {
  essential: defineAssets({
    atlas: {
      type: 'atlasJSONHash',
      path: '/assets/img/atlas.png',
      additionalPath: '/assets/img/atlas.json',
      scale: 2,
    },
    css_background: { type: 'image', path: '/assets/img/background.jpg', scale: 2 },
    soundCorrect: { type: 'audio', path: '/assets/sound/soundCorrect.mp3' },
  }),
};
