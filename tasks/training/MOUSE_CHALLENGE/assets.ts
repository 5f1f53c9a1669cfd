import { defineAssets, sounds } from '#task-framework/task-folder/assets';
import { KINDS, framesOf } from './kinds';

/** The place in which a level plays. */
export const placeOf = (level: number) => `/assets/img/kids/fondo-${level}.jpg`;

export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
  'atlas-0': {
    type: 'atlasJSONHash',
    path: '/assets/img/kids/atlas-0.png',
    additionalPath: '/assets/img/kids/atlas-0.json',
    trim: false,
    frames: Object.values(KINDS).flatMap(framesOf),
  },
  css_background: { type: 'image', path: placeOf(1), from: 'css_background_1' },
  ok: { type: 'image', path: '/assets/img/ok.png' },
  ko: { type: 'image', path: '/assets/img/ko.png' },
  bubble: { type: 'image', path: '/assets/img/burbuja.png' },
  ...sounds({
    soundCorrect: 'correct',
    soundFail: 'fail',
    soundLevelUp: 'Levelup',
    backgroundMusic: 'background',
    // Not in use, but on the list that hosts know, like the button.
    beam_sound: 'beam',
  }),
  button: { type: 'image', path: '/assets/img/button_bg.png' },
});

/** Shown by the page, and only one at a time: as textures they would fill a phone's memory. */
export const LATE_ASSETS = defineAssets(
  Object.fromEntries(
    Object.keys(KINDS).map((level) => [
      `css_background_${level}`,
      { type: 'image' as const, path: placeOf(Number(level)) },
    ]),
  ),
);
