/*
 * Lists what the game loads, in two sets: ASSETS has the level settings, the atlas, the sounds and
 * the first background, LATE_ASSETS the backgrounds of levels 2 to 5 and the picture of each
 * field. Names and paths follow from the shared lists, so a new field or colour joins by itself,
 * but a sixth level has to be added by hand.
 */
import { defineAssets, sounds } from '#task-framework/task-folder/assets';
import { SCENARIOS, SIZES } from './layouts';
import { LIVES, backgroundOf, scenarioPicture } from './pictures';
import { COLORS } from './rules';

/**
 * Frame names are spelled as the atlas keys in art/index.ts; a change to one needs the same change
 * there.
 */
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
  ...sounds([
    'balloonExplosion',
    'beeKilled',
    'bombExplosion',
    'buttonClick',
    'buttonOver',
    'correct',
    'incorrect',
    'levelUp',
    'backgroundMusic',
  ]),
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
