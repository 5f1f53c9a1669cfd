/*
 * Names the files the task loads, in one group: an atlas with its frame data, a background picture
 * and two sounds.
 */
import { defineAssets, sounds } from '#task-framework/task-folder/assets';

export const ASSETS = {
  essential: defineAssets({
    atlas: {
      type: 'atlasJSONHash',
      path: '/assets/img/essential/atlas.png',
      additionalPath: '/assets/img/essential/atlas.json',
      scale: 2,
      frames: ['banner.png'],
    },
    css_background: { type: 'image', path: '/assets/img/essential/background.jpg', scale: 2 },
    ...sounds(['soundCorrect', 'soundFail']),
  }),
};
