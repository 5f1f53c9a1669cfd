/*
 * Declares the images loaded before play, at double scale, together with the shared tracking
 * assets. The ball and cursor frames carry the names that the board options in task.ts use.
 */
import { TRACKING_ASSETS } from '#task-framework/classic/tracking/assets';
import { defineAssets } from '#task-framework/task-folder/assets';

export const ASSETS = {
  essential: defineAssets({
    atlas0: {
      type: 'atlasJSONHash',
      path: '/assets/img/essential/atlas0.png',
      additionalPath: '/assets/img/essential/atlas0.json',
      scale: 2,
      frames: ['default.png', 'ko.png', 'ok.png', 'cursor.png', 'placeCursorMark.png'],
    },
    css_background: { type: 'image', path: '/assets/img/essential/background.jpg', scale: 2 },
    ...TRACKING_ASSETS,
  }),
};
