import { defineAssets, sounds } from '#task-framework/task-folder/assets';
import { CARD_ASSETS } from '#task-framework/task-folder/card-art';

const picture = (file: string) => ({ type: 'image', path: `/assets/img/${file}.png` }) as const;

export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
  backgroundImage: picture('kids/backgroundImage'),
  ...sounds(['backgroundMusic', 'soundCorrect', 'soundFail', 'soundLevelUp']),
});

/** Shown by the page, not by the engine. */
export const LATE_ASSETS = defineAssets({
  hint: picture('hint'),
  ...CARD_ASSETS,
  hand: { ...picture('hand'), scale: 2 },
});
