import { defineAssets, sounds } from '#task-framework/task-folder/assets';

/** One for each level. */
export const BACKGROUNDS = 9;
/** Scissors for which the counter has room. */
export const MAX_SLICES = 5;
export const FIGHT_FRAMES = ['fight_1', 'fight_2', 'fight_3', 'fight_4'];

export const backgroundOf = (level: number) =>
  `/assets/img/kids/backgrounds/background_${level}.jpg`;
const picture = (file: string) => `/assets/img/kids/${file}`;

export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
  atlas_items: {
    type: 'atlasJSONHash',
    path: picture('atlas_items.png'),
    additionalPath: picture('atlas_items.json'),
    frames: [
      ...FIGHT_FRAMES,
      ...Array.from({ length: MAX_SLICES + 1 }, (_, i) => `scissors_background_${i}`),
    ],
    tiled: ['rope', 'slice_line'],
  },
  atlas_wood: {
    type: 'atlasJSONHash',
    path: picture('atlas_wood.png'),
    additionalPath: picture('atlas_wood.json'),
  },
  css_background: { type: 'image', path: backgroundOf(1), from: 'css_background_1' },
  ...sounds([
    'backgroundMusic',
    'catFight',
    'catHit',
    'chickenFight',
    'chickenHit',
    'click',
    'correct',
    'cut',
    'incorrect',
    'levelUp',
    'out',
    'over',
    'triangle',
    'tryAgain',
    'woodHit',
    'yeah',
  ]),
});

/** Shown by the page, not by the engine. */
export const LATE_ASSETS = defineAssets({
  ...Object.fromEntries(
    Array.from({ length: BACKGROUNDS }, (_, i) => [
      `css_background_${i + 1}`,
      { type: 'image' as const, path: backgroundOf(i + 1) },
    ]),
  ),
  reload: { type: 'image', path: '/assets/img/reload.png' },
  hint: { type: 'image', path: '/assets/img/hint.png' },
});
