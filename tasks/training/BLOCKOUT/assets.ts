import { defineAssets } from '#task-framework/task-folder/assets';

const sound = (id: string) => ({ type: 'audio', path: `/assets/sound/${id}.mp3` }) as const;

export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
  backgroundImage: { type: 'image', path: '/assets/img/backgroundImage.png' },
  backgroundMusic: sound('backgroundMusic'),
  PiecePlaced: sound('PiecePlaced'),
  LayerCleared: sound('LayerCleared'),
  TrialLost: sound('TrialLost'),
  soundLevelUp: sound('soundLevelUp'),
});
