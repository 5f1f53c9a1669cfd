/*
 * Declares what has to be loaded: an atlas with three states of the ball and the cursor, a
 * background and the shared tracking assets. The shared ones are spread last, so they win over an
 * equal key.
 */
import { TRACKING_ASSETS } from '#task-framework/classic/tracking/assets';
import { defineAssets } from '#task-framework/task-folder/assets';

export const ASSETS = {
  essential: defineAssets({
    atlas: {
      type: 'atlasJSONHash',
      path: '/assets/img/essential/atlas0.png',
      additionalPath: '/assets/img/essential/atlas0.json',
      frames: [
        'ball_default.png',
        'ball_ko.png',
        'ball_ok.png',
        'cursor.png',
        'placeCursorMark.png',
      ],
    },
    css_background: { type: 'image', path: '/assets/img/essential/background.png', scale: 2 },
    ...TRACKING_ASSETS,
  }),
};
