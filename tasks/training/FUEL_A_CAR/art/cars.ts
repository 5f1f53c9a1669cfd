/*
 * Draws one car as a layered SVG and repeats it for each paint, giving a map of named frames.
 * PAINTS supplies the material and the sign, and the deep tone of that material colours the sign
 * and the lines on the body. Later strings cover earlier ones, so their order is the order of
 * depth.
 */
import type { Frames } from '#task-framework/task-folder/art';
import {
  circle,
  floorShadow,
  glint,
  ground,
  solid,
  svg,
  tonesOf,
} from '#task-framework/task-folder/drawing-kit';
import { type Paint, PAINTS, drawn } from './signs';

const BODY =
  'M6 150C6 116 22 100 62 94L74 92C86 38 112 6 158 6H206C250 6 272 40 292 92C332 96 354 114 354 150V172Q354 192 334 192H26Q6 192 6 172Z';

/**
 * The arch has a radius of 46 and the tyre one of 37, which leaves a dark gap of 9 around it. For
 * x = 94 the arch runs from 48 to 140.
 */
const wheel = (x: number) =>
  `<path d="M${x - 46} 194V186A46 46 0 0 1 ${x + 46} 186V194Z" fill="#0D2D30" opacity=".55"/>` +
  solid(circle(x, 186, 37), 'ink', { ground: 'dark', depth: 6 }) +
  `<circle cx="${x}" cy="186" r="18" fill="${ground('cream')}"/><circle cx="${x}" cy="186" r="6" fill="#8F7A58"/>`;

/** A bear at the wheel. */
const driver =
  '<g transform="translate(216 74)"><g fill="#B98650"><circle cx="-17" cy="-25" r="8"/><circle cx="15" cy="-26" r="8"/></g>' +
  `<circle r="26" cy="-4" fill="${ground('wood')}"/><ellipse cx="9" cy="5" rx="13" ry="10" fill="#F0D2A6"/>` +
  '<circle cx="-2" cy="-9" r="3.6" fill="#173E41"/><circle cx="14" cy="-9" r="3.6" fill="#173E41"/><ellipse cx="11" cy="1" rx="5" ry="3.6" fill="#4A3322"/></g>';

/** The middle is covered by the clock while a car waits, so both ends say the colour. */
function car(paint: Paint): string {
  const { material, sign } = PAINTS[paint];
  const { deep } = tonesOf(material);
  const badge = (x: number) =>
    `<circle cx="${x}" cy="134" r="24" fill="#FFFDF8"/>${drawn(sign, deep, x, 134)}`;
  // Two panes, between which the body shows from 170 to 184 as a pillar. The driver at x = 216
  // sits in the second one.
  const windows =
    'M98 92C108 48 126 26 158 26H170V92ZM184 26H204C236 26 254 52 268 92H184Z';
  return svg(
    360,
    230,
    floorShadow(180, 216, 176, 13) +
      solid(BODY, material, {
        pattern:
          `<path d="M0 168H360V200H0Z" fill="${deep}" opacity=".4"/>` +
          `<path d="M177 100V168" stroke="${deep}" stroke-width="4" opacity=".4"/>` +
          `<path d="M190 116h18" stroke="${deep}" stroke-width="7" stroke-linecap="round" opacity=".6"/>`,
        depth: 12,
      }) +
      `<path d="${windows}" fill="#DDF3F4"/>${driver}` +
      '<path d="M112 84C118 60 128 44 142 40L126 84Z" fill="#fff" opacity=".8"/>' +
      badge(42) +
      badge(312) +
      '<path d="M354 140A13 13 0 0 0 354 166Z" fill="#FFF0BF"/><path d="M6 142A10 10 0 0 1 6 162Z" fill="#EF8470"/>' +
      wheel(94) +
      wheel(272) +
      glint(134, 22, 17, 5, 0.7),
  );
}

/**
 * The key in PAINTS becomes part of the frame's name: Yellow gives carYellow.
 */
export const cars: Frames = Object.fromEntries(
  (Object.keys(PAINTS) as Paint[]).map((paint) => [`car${paint}`, car(paint)]),
);
