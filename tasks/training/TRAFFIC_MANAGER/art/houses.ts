import type { Frames } from '#task-framework/task-folder/art';
import { circle, roundedBox, shape, svg } from '#task-framework/task-folder/drawing-kit';

/** From the side in the light to the one in the shade: upper, left, right and lower slope of a roof. */
const TONES = {
  clay: ['#F3DDD0', '#EDD3C4', '#E3C4B3', '#DBBAA8'],
  sand: ['#F8F0DE', '#F2E7D0', '#E8DABD', '#DFCFAF'],
  slate: ['#DDE8E8', '#D3E0E0', '#C6D5D6', '#BBCCCD'],
  mint: ['#DCECDF', '#D1E5D6', '#C3DACA', '#B8D1C0'],
  lilac: ['#E9E3EF', '#E0D9E9', '#D4CBE0', '#CAC0D8'],
} as const;
type Tone = keyof typeof TONES;

const EDGE = 12;

/** Four slopes that meet in a ridge along the longer side. */
function hipped(width: number, height: number, tone: Tone): string {
  const [upper, left, right, lower] = TONES[tone];
  const [w, h] = [width - EDGE, height - EDGE];
  const depth = Math.min(w, h) / 2;
  const [x1, y1] = w > h ? [depth, h / 2] : [w / 2, depth];
  const [x2, y2] = w > h ? [w - depth, h / 2] : [w / 2, h - depth];
  const slopes =
    w > h
      ? [`M0 0H${w}L${x2} ${y2}H${x1}Z`, `M0 0L${x1} ${y1}L0 ${h}Z`, `M${w} 0L${x2} ${y2}L${w} ${h}Z`, `M0 ${h}L${x1} ${y1}H${x2}L${w} ${h}Z`]
      : [`M0 0H${w}L${x1} ${y1}Z`, `M0 0L${x1} ${y1}V${y2}L0 ${h}Z`, `M${w} 0L${x1} ${y1}V${y2}L${w} ${h}Z`, `M0 ${h}L${x2} ${y2}L${w} ${h}Z`];
  return (
    [upper, left, right, lower].map((colour, i) => shape(slopes[i], colour)).join('') +
    `<path d="M0 0L${x1} ${y1}L0 ${h}M${w} 0L${x2} ${y2}L${w} ${h}M${x1} ${y1}L${x2} ${y2}" fill="none" stroke="#FFFDF8" stroke-width="5" stroke-linejoin="round" opacity=".75"/>`
  );
}

/** A flat roof with a wall around it. */
function flat(width: number, height: number, tone: Tone): string {
  const [upper, left, , lower] = TONES[tone];
  const [w, h] = [width - EDGE, height - EDGE];
  return (
    shape(`M0 0H${w}V${h}H0Z`, upper) +
    shape(`M14 14H${w - 14}V${h - 14}H14Z`, lower) +
    shape(`M14 22H${w - 14}V${h - 14}H22V14H14Z`, left) +
    shape(`M22 22H${w - 14}V${h - 14}H22Z`, left)
  );
}

/** Things on a roof, around their middle. */
const window = (x: number, y: number, size = 30) =>
  shape(roundedBox(x - size / 2, y - size / 2, size, size, 4), '#FFFDF8') +
  shape(roundedBox(x - size / 2 + 4, y - size / 2 + 4, size - 8, size - 8, 2), '#BFD9DB');

const chimney = (x: number, y: number) =>
  shape(`M${x - 9} ${y - 9}h26v26h-26Z`, '#B9AE99') +
  shape(`M${x - 13} ${y - 13}h26v26h-26Z`, '#F3E8D3') +
  shape(`M${x - 6} ${y - 6}h12v12h-12Z`, '#A9A08F');

const fan = (x: number, y: number) =>
  shape(roundedBox(x - 22, y - 22, 50, 50, 6), '#BCC7C4') +
  shape(roundedBox(x - 26, y - 26, 50, 50, 6), '#EDF1EE') +
  shape(circle(x - 1, y - 1, 17), '#C8D3D0') +
  shape(circle(x - 1, y - 1, 6), '#EDF1EE');

const garden = (x: number, y: number, width: number, height: number) =>
  shape(roundedBox(x - width / 2, y - height / 2, width, height, 16), '#C4DDB9') +
  [0.2, 0.5, 0.8]
    .map((share, i) => shape(circle(x - width / 2 + share * width, y + (i - 1) * 0.12 * height, 0.15 * Math.min(width, height)), '#A9CDA4'))
    .join('');

const pool = (x: number, y: number, width: number, height: number) =>
  shape(roundedBox(x - width / 2 - 7, y - height / 2 - 7, width + 14, height + 14, 20), '#FFFDF8') +
  shape(roundedBox(x - width / 2, y - height / 2, width, height, 14), '#BFE3EA') +
  `<path d="M${x - 0.3 * width} ${y}q${0.08 * width}-10 ${0.16 * width} 0t${0.16 * width} 0t${0.16 * width} 0" fill="none" stroke="#E9F7FA" stroke-width="5" stroke-linecap="round"/>`;

const panels = (x: number, y: number, columns: number, rows = 2) =>
  Array.from({ length: columns * rows }, (_, i) =>
    shape(
      `M${x + (i % columns) * 34 - 17 * columns} ${y + Math.floor(i / columns) * 26 - 13 * rows}h30v22h-30Z`,
      '#A9BFCB',
    ),
  ).join('');

interface House {
  size: readonly [width: number, height: number];
  tone: Tone;
  roof: typeof hipped;
  /** Drawn on the roof; places are told from its upper left corner. */
  on?: string;
}

/** By the types that the backgrounds name. */
const HOUSES: Readonly<Record<number, House>> = {
  1: { size: [600, 380], tone: 'sand', roof: flat, on: pool(190, 185, 210, 130) + fan(440, 110) + fan(440, 190) + window(440, 280, 40) },
  2: { size: [270, 190], tone: 'clay', roof: hipped, on: chimney(80, 50) },
  3: { size: [600, 170], tone: 'slate', roof: hipped, on: window(170, 40) + window(290, 40) + window(410, 40) },
  4: { size: [500, 340], tone: 'mint', roof: flat, on: garden(165, 165, 230, 180) + fan(385, 95) + window(385, 215, 44) },
  5: { size: [200, 200], tone: 'clay', roof: hipped, on: chimney(130, 55) },
  6: { size: [520, 180], tone: 'sand', roof: hipped, on: chimney(150, 50) + chimney(360, 50) },
  7: { size: [200, 200], tone: 'lilac', roof: hipped, on: window(94, 44, 28) },
  8: { size: [420, 300], tone: 'sand', roof: flat, on: garden(135, 145, 170, 150) + fan(315, 90) + fan(315, 190) },
  9: { size: [560, 260], tone: 'clay', roof: hipped, on: chimney(190, 70) + window(300, 62) + window(370, 62) },
  10: { size: [600, 300], tone: 'slate', roof: flat, on: panels(180, 145, 7, 4) + fan(430, 90) + fan(510, 90) + window(470, 200, 46) },
  11: { size: [300, 300], tone: 'mint', roof: hipped, on: chimney(200, 75) },
  12: { size: [480, 320], tone: 'lilac', roof: flat, on: pool(150, 155, 160, 110) + garden(355, 155, 140, 180) },
  13: { size: [460, 300], tone: 'slate', roof: flat, on: fan(110, 100) + fan(110, 190) + panels(300, 145, 5, 4) },
  14: { size: [300, 300], tone: 'clay', roof: hipped, on: chimney(95, 70) + window(150, 58) },
  15: { size: [560, 320], tone: 'sand', roof: flat, on: garden(190, 155, 270, 180) + window(430, 95, 44) + window(430, 205, 44) },
  16: { size: [460, 280], tone: 'mint', roof: hipped, on: window(180, 62) + window(260, 62) },
  17: { size: [300, 260], tone: 'lilac', roof: flat, on: pool(140, 120, 150, 90) },
  18: { size: [480, 240], tone: 'clay', roof: hipped, on: chimney(150, 55) + window(250, 56) + window(320, 56) },
  19: { size: [260, 220], tone: 'sand', roof: hipped, on: chimney(165, 55) },
  21: { size: [300, 220], tone: 'slate', roof: flat, on: fan(90, 105) + window(200, 105, 44) },
  22: { size: [420, 240], tone: 'clay', roof: hipped, on: chimney(290, 60) },
  23: { size: [260, 260], tone: 'mint', roof: flat, on: garden(124, 124, 140, 120) },
  24: { size: [480, 240], tone: 'lilac', roof: hipped, on: window(190, 56) + window(270, 56) },
  25: { size: [500, 320], tone: 'sand', roof: flat, on: pool(180, 155, 200, 120) + fan(390, 95) + fan(390, 195) },
  26: { size: [560, 200], tone: 'slate', roof: hipped, on: chimney(140, 55) + panels(320, 46, 5, 1) },
};

/** Pale roofs from above, which throw their shadow to the lower right. */
export const houses: Frames = Object.fromEntries(
  Object.entries(HOUSES).map(([type, { size: [width, height], tone, roof, on = '' }]) => [
    `edificio${type}.png`,
    svg(
      width,
      height,
      `<path d="M${EDGE} ${EDGE}H${width}V${height}H${EDGE}Z" fill="#5E7F63" opacity=".28"/>${roof(width, height, tone)}${on}`,
    ),
  ]),
);

/** Its top from above. */
const tree = svg(
  130,
  130,
  `<path d="${circle(70, 71, 54)}" fill="#5E7F63" opacity=".28"/>` +
    shape([0, 60, 120, 180, 240, 300].map((degrees) => {
      const angle = (degrees * Math.PI) / 180;
      return circle(61 + 33 * Math.sin(angle), 61 - 33 * Math.cos(angle), 25);
    }).join('') + circle(61, 61, 36), '#8CC59B') +
    shape(circle(50, 48, 29) + circle(76, 54, 20) + circle(52, 74, 18), '#A6D4AF') +
    shape(circle(43, 40, 13), '#C2E3C6'),
);

export const trees: Frames = { 'arbol.png': tree };
