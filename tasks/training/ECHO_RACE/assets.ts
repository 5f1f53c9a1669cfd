import { defineAssets } from '#task-framework/task-folder/assets';
import { CARD_ASSETS } from '#task-framework/task-folder/card-art';

const sound = (id: string) => ({ type: 'audio', path: `/assets/sound/${id}.mp3` }) as const;
const picture = (file: string) => ({ type: 'image', path: `/assets/img/${file}.png` }) as const;

export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
  backgroundImage: picture('kids/background'),
  backgroundMusic: sound('backgroundMusic'),
  soundLevelUp: sound('soundLevelUp'),
  Beep: sound('Beep'),
  FinalBeep: sound('FinalBeep'),
  Confetti: sound('Confetti'),
  Whistle: sound('Whistle'),
  Pothole: sound('Pothole'),
  Oil: sound('Oil'),
  Heart: sound('Heart'),
  Ball: sound('Ball'),
  BallHit: sound('BallHit'),
  Hits: sound('Hits'),
  ChangeColor: sound('ChangeColor'),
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
