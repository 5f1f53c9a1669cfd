import { defineAssets } from '#task-framework/task-folder/assets';
import { CARD_ASSETS } from '#task-framework/task-folder/card-art';

const picture = (file: string) => ({ type: 'image', path: `/assets/img/${file}.png` }) as const;
const sound = (id: string) => ({ type: 'audio', path: `/assets/sound/${id}.mp3` }) as const;

export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
  backgroundImage: picture('kids/backgroundImage'),
  backgroundMusic: sound('backgroundMusic'),
  soundCorrect: sound('soundCorrect'),
  soundFail: sound('soundFail'),
  soundLevelUp: sound('soundLevelUp'),
});

/** Shown by the page, not by the engine. */
export const LATE_ASSETS = defineAssets({
  hint: picture('hint'),
  ...CARD_ASSETS,
  hand: { ...picture('hand'), scale: 2 },
});
