/*
 * Lists the files of the race in two sets, one with the level table, background and sounds, the
 * other with the pictures for the page. The picture keys, not the file names, agree with those in
 * art/index.ts, so a key has to be renamed in both places.
 */
import { defineAssets, sounds } from '#task-framework/task-folder/assets';
import { CARD_ASSETS } from '#task-framework/task-folder/card-art';

/**
 * as const keeps the type as the literal 'image' instead of any string. picture('meta') gives the
 * path /assets/img/meta.png.
 */
const picture = (file: string) => ({ type: 'image', path: `/assets/img/${file}.png` }) as const;

export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
  backgroundImage: picture('kids/background'),
  ...sounds([
    'backgroundMusic',
    'soundLevelUp',
    'Beep',
    'FinalBeep',
    'Confetti',
    'Whistle',
    'Pothole',
    'Oil',
    'Heart',
    'Ball',
    'BallHit',
    'Hits',
    'ChangeColor',
  ]),
});

/** Shown by the page, not by the engine. */
export const LATE_ASSETS = defineAssets({
  dial: picture('kids/velocimetro/fondo-reloj'),
  needle: picture('kids/velocimetro/flecha-reloj'),
  flag: picture('meta'),
  markerA: picture('circulo-a'),
  markerR: picture('circulo-r'),
  markerV: picture('circulo-v'),
  hand: { ...picture('hand'), scale: 2 },
  backArrow: { type: 'image', path: '/assets/img/back-arrow.svg' },
  property: picture('kids/property'),
  emptyProperty: picture('kids/empty-property'),
  empty: picture('kids/empty'),
  oil: picture('kids/aceite'),
  pothole: picture('kids/bache'),
  bar: picture('kids/barrera'),
  arch: picture('kids/puerta'),
  ...CARD_ASSETS,
  van: picture('kids/van'),
  car: picture('kids/car'),
  motorbike: picture('kids/motocycle'),
});
