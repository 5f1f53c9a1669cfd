import { defineAssets } from '#task-framework/task-folder/assets';

export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
  backgroundImage: { type: 'image', path: '/assets/img/background.jpg' },
  soundCorrect: { type: 'audio', path: '/assets/sound/soundCorrect.mp3' },
  soundFail: { type: 'audio', path: '/assets/sound/soundFail.mp3' },
  walk: { type: 'audio', path: '/assets/sound/walk.mp3' },
  backgroundMusic: { type: 'audio', path: '/assets/sound/backgroundMusic.mp3' },
});
