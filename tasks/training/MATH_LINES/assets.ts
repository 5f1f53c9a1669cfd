/*
 * Lists what the game loads, in two sets: one for the whole game, and one with the pictures of
 * single tracks. Frame names are derived from the same forms, colours and layouts that the game
 * uses, so a new one is listed without a change here. The late set takes its keys from the paths,
 * without folder and ending: a path that ends in "/vias_level1_1.png" gets the key
 * "vias_level1_1".
 */
import { defineAssets, sounds } from '#task-framework/task-folder/assets';
import { LAYOUTS } from './layout';
import { SMOKE, trackPictures } from './pictures';
import { frameOf } from './token-picture';
import { COLORS, FORMS } from './tokens';
import { LAYOUT_IDS } from './track';

/**
 * Only for PNG files of this folder; the background is a JPG and spells out its path.
 */
const picture = (file: string) =>
  ({ type: 'image', path: `/assets/img/kids/${file}.png` }) as const;

export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
  atlas: {
    type: 'atlasJSONHash',
    path: '/assets/img/kids/atlas-hd.png',
    additionalPath: '/assets/img/kids/atlas-hd.json',
    frames: [
      ...FORMS.flatMap((form) => COLORS.map((color) => frameOf({ form, color }))),
      ...Object.values(LAYOUTS).map(({ obstacle }) => obstacle.frame),
      ...SMOKE,
      ...['bien.png', 'mal.png', 'combo.png', 'ok', 'ko', 'star'],
    ],
  },
  css_background: { type: 'image', path: '/assets/img/kids/background.jpg' },
  button: picture('button_bg'),
  ...sounds({
    backgroundMusic: 'backgroundMusic',
    soundCorrect: 'SndCorrect',
    soundIncorrect: 'SndIncorrect',
    soundLevelUp: 'SndLevelUp',
  }),
  joystick_back: picture('joystick_back'),
  joystick_front: picture('joystick_front'),
  target_box_background: picture('Recuadros'),
  target_box_foreground: picture('Dinamita'),
});

/** The large pictures of a track, which are in memory only while it is played. */
export const LATE_ASSETS = defineAssets(
  Object.fromEntries(
    LAYOUT_IDS.flatMap((layout) => Object.values(trackPictures(layout))).map((path) => [
      path.replace(/.*\/|\.png/g, ''),
      { type: 'image', path, palette: true },
    ]),
  ),
);
