import { type AssetDescription, defineAssets } from '#task-framework/task-folder/assets';
import { WORDS } from './words';

const sound = (id: string) => ({ type: 'audio', path: `/assets/sound/${id}.mp3` }) as const;

export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
  atlas: {
    type: 'atlasJSONHash',
    path: '/assets/img/atlas.png',
    additionalPath: '/assets/img/atlas.json',
    frames: ['letter_ok', 'letter_ko', 'ok', 'ko'],
  },
  backgroundImage: { type: 'image', path: '/assets/img/background.png' },
  soundCorrect: sound('soundCorrect'),
  soundFail: sound('soundFail'),
  soundLevelUp: sound('soundLevelUp'),
  backgroundMusic: sound('backgroundMusic'),
});

const picture = (path: string): AssetDescription => ({ type: 'image', path, palette: true });

export const LATE_ASSETS = defineAssets(
  Object.fromEntries(WORDS.map(({ key }) => [key, picture(`/assets/img/words/${key}.png`)])),
);
