import { defineAssets } from '#task-framework/task-folder/assets';

export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
  css_background: { type: 'image', path: '/assets/img/background.jpg' },
  atlas: {
    type: 'atlasJSONHash',
    path: '/assets/img/atlas.png',
    additionalPath: '/assets/img/atlas.json',
  },
  soundCorrect: { type: 'audio', path: '/assets/sound/soundCorrect.mp3' },
  backgroundMusic: { type: 'audio', path: '/assets/sound/backgroundMusic.mp3' },
});
