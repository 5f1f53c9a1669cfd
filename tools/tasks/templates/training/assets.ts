import { defineAssets, sounds } from '#task-framework/task-folder/assets';

export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
  css_background: { type: 'image', path: '/assets/img/background.jpg' },
  atlas: {
    type: 'atlasJSONHash',
    path: '/assets/img/atlas.png',
    additionalPath: '/assets/img/atlas.json',
  },
  ...sounds(['soundCorrect', 'soundFail', 'soundLevelUp', 'backgroundMusic']),
});
