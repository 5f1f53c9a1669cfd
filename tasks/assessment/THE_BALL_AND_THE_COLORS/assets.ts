/*
 * Declares what has to be loaded: an atlas with ball, cursor and word box, a background, a sound
 * each for right and wrong answers, and the shared tracking assets. Being spread last, these win
 * over an equal key.
 */
import { TRACKING_ASSETS } from '#task-framework/classic/tracking/assets';
import { defineAssets, sounds } from '#task-framework/task-folder/assets';

export const ASSETS = {
  essential: defineAssets({
    atlas: {
      type: 'atlasJSONHash',
      path: '/assets/img/essential/atlas0.png',
      additionalPath: '/assets/img/essential/atlas0.json',
      scale: 2,
      frames: [
        'ball_default.png',
        'ball_ko.png',
        'ball_ok.png',
        'cursor.png',
        'placeCursorMark.png',
        'button.png',
      ],
    },
    css_background: { type: 'image', path: '/assets/img/essential/background.jpg', scale: 2 },
    ...sounds(['soundCorrect', 'soundFail']),
    ...TRACKING_ASSETS,
  }),
};
