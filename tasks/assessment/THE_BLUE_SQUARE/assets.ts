import { defineAssets } from '#task-framework/task-folder/assets';

export const ASSETS = {
  essential: defineAssets({
    atlas: {
      type: 'atlasJSONHash',
      path: '/assets/img/essential/atlas0.png',
      additionalPath: '/assets/img/essential/atlas0.json',
      scale: 2,
    },
    css_background: {
      type: 'image',
      path: '/assets/img/essential/background.jpg',
      from: 'background',
      scale: 2,
    },
  }),
};
