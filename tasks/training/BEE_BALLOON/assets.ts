import { defineAssets } from '#task-framework/task-folder/assets';
import { SCENARIOS, SIZES } from './layouts';
import { LIVES, backgroundOf, scenarioPicture } from './pictures';
import { COLORS } from './rules';

const sound = (id: string) => ({ type: 'audio', path: `/assets/sound/${id}.mp3` }) as const;

export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
  atlas: {
    type: 'atlasJSONHash',
    path: '/assets/img/kids/atlas.png',
    additionalPath: '/assets/img/kids/atlas.json',
    trim: false,
    frames: [
      ...COLORS.flatMap((color) => [`bee_${color}`, `life_${color}`]),
      ...Object.keys(SIZES).flatMap((size) => [
        ...COLORS.map((color) => `balloon_${color}_${size}`),
        `bomb_${size}`,
        `explosion_${size}`,
      ]),
      ...LIVES.map((count) => `life_holder_${count}`),
    ],
  },
  backgroundImage: { type: 'image', path: backgroundOf(1) },
  balloonExplosion: sound('balloonExplosion'),
  beeKilled: sound('beeKilled'),
  bombExplosion: sound('bombExplosion'),
  buttonClick: sound('buttonClick'),
  buttonOver: sound('buttonOver'),
  correct: sound('correct'),
  incorrect: sound('incorrect'),
  levelUp: sound('levelUp'),
  backgroundMusic: sound('backgroundMusic'),
});

/** All together would fill a phone's memory. */
export const LATE_ASSETS = defineAssets({
  ...Object.fromEntries(
    [2, 3, 4, 5].map((level) => [
      `backgroundImage_${level}`,
      { type: 'image', path: backgroundOf(level) },
    ]),
  ),
  ...Object.fromEntries(
    Object.keys(SCENARIOS).map((id) => [
      `scenario_${id}`,
      { type: 'image', path: scenarioPicture(id), palette: true },
    ]),
  ),
});
