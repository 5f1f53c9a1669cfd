import { defineAssets } from '#task-framework/task-folder/assets';
import { FRAMES } from './asset-names';

const sound = (id: string) => ({ type: 'audio', path: `/assets/sound/${id}.mp3` }) as const;

export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
  teaserConfig: { type: 'xml', path: '/assets/xml/teaserConfig.xml' },
  atlas: {
    type: 'atlasJSONHash',
    path: '/assets/img/atlas.png',
    additionalPath: '/assets/img/atlas.json',
    frames: FRAMES,
  },
  css_background: { type: 'image', path: '/assets/img/background.png' },
  soundCorrect: sound('soundCorrect'),
  soundIncorrect: sound('soundIncorrect'),
  soundSwitchOn: sound('soundSwitchOn'),
  soundSwitchOff: sound('soundSwitchOff'),
  soundTrafficJam: sound('soundTrafficJam'),
  soundExplosion: sound('soundExplosion'),
  soundTrain: sound('soundTrain'),
  backgroundMusic: sound('backgroundMusic'),
});
