import { defineAssets } from '#task-framework/task-folder/assets';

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

/** A bar of seven pieces, and the groove in which they lie. */
const STAR_BAR = Object.fromEntries(
  [
    ...Array.from({ length: 7 }, (_, i) => `bar-star-${i}`),
    ...['left', 'middle', 'right'].map((place) => `background-${place}-bar-star`),
  ].map((name) => [name, picture(name)]),
);

/** Shown by the page, not by the engine. */
export const LATE_ASSETS = defineAssets({
  hint: picture('hint'),
  'arrow-left': picture('arrow-left'),
  'arrow-right': picture('arrow-right'),
  ...STAR_BAR,
  hand: { ...picture('hand'), scale: 2 },
});
