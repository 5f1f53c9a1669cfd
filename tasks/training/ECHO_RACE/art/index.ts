/*
 * Gathers the drawings under the picture keys that assets.ts also uses, calling marker and bolt
 * once for each variant. The order matters: an entry below the spread of CARD_ART replaces one of
 * the same key in it.
 */
import type { Art } from '#task-framework/task-folder/art';
import { CARD_ART } from '#task-framework/task-folder/card-art';
import { archSign, barSign, back, holeSign, oilSign, bolt } from './cards';
import { flag, marker } from './map';
import { dial, needle } from './meter';
import { sky } from './sky';

export default {
  backgroundImage: sky,
  dial,
  needle,
  flag,
  markerA: marker('a'),
  markerR: marker('r'),
  markerV: marker('v'),
  ...CARD_ART,
  // The one that points in tutorials.
  hand: { packageFile: '../task-framework/tutorials/hand.svg' },
  backArrow: back,
  property: bolt(true),
  emptyProperty: bolt(false),
  empty: `<svg xmlns="http://www.w3.org/2000/svg" width="96" height="96"/>`,
  oil: oilSign,
  pothole: holeSign,
  bar: barSign,
  arch: archSign,
} satisfies Art;
