/*
 * Draws five backgrounds of 1920 by 1080, each a stack of layers from the bottom up. `ground`
 * comes first, since it covers the whole picture, and the layers above it are see-through.
 * Scattered marks come from `many`, which yields the same places on every run.
 */
import { circle, roundedBox, svg } from '#task-framework/task-folder/drawing-kit';
import { scatter } from './scatter';

const WIDTH = 1920;
const HEIGHT = 1080;

const ground = (from: string, to: string) =>
  `<linearGradient id="ground" x1="0" y1="0" x2=".6" y2="1"><stop offset="0" stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>` +
  `<path d="M0 0H${WIDTH}V${HEIGHT}H0Z" fill="url(#ground)"/>`;

const many = (count: number, draw: (x: number, y: number, chance: number) => string) =>
  scatter(count, WIDTH, HEIGHT, draw);

const garden = (...layers: string[]) => svg(WIDTH, HEIGHT, layers.join(''));

/**
 * All tufts form one path, so the opacity applies to them as a whole and overlaps grow no denser.
 * The other scattered layers do the same.
 */
const tufts = (colour: string) =>
  `<path d="${many(260, (x, y) => `M${x} ${y}l-6 -12l5 6l3 -11l2 11l7 -7l-6 13Z`)}" fill="${colour}" opacity=".5"/>`;

const lawn = garden(
  ground('#D3EBC4', '#B5DDB2'),
  `<g fill="#fff" opacity=".16">${[0, 1, 2, 3, 4, 5].map((i) => `<path d="M${320 * i} 0h160v${HEIGHT}h-160Z"/>`).join('')}</g>`,
  tufts('#93CC99'),
);

/**
 * Waves lie 60 apart, each of four arcs of 480, which make up the full 1920.
 */
const sand = garden(
  ground('#F3E8CF', '#E6D5B4'),
  `<g fill="none" stroke="#fff" stroke-width="7" opacity=".4">${Array.from({ length: 20 }, (_, i) => `<path d="M0 ${60 * i}q240 -46 480 0t480 0t480 0t480 0"/>`).join('')}</g>`,
  `<path d="${many(240, (x, y, chance) => circle(x, y, 2 + Math.round(4 * chance)))}" fill="#CBB591" opacity=".45"/>`,
);

const terrace = garden(
  ground('#E4DED6', '#CFC7BD'),
  Array.from({ length: 72 }, (_, i) => {
    // Nine tiles to a row, with odd rows half a tile to the left: number 10 is column 1 of row 1
    // and starts at 124 144. The opacity runs through four steps from 0.16 to 0.4, and as nine is
    // no multiple of four, each row starts one step further on.
    const [column, row] = [i % 9, Math.floor(i / 9)];
    const shape = roundedBox(240 * column - 120 * (row % 2) + 4, 140 * row + 4, 232, 132, 12);
    return `<path d="${shape}" fill="#fff" opacity="${0.16 + 0.08 * ((5 * i) % 4)}"/>`;
  }).join(''),
  `<path d="${many(40, (x, y) => `M${x} ${y}q14 -12 28 0q-14 12 -28 0Z`)}" fill="#A9C7A2" opacity=".6"/>`,
);

/**
 * The bend of a ripple sits at half its length, 40 of 80 up to 80 of 160, which keeps it
 * symmetrical.
 */
const pond = garden(
  ground('#C3E6EA', '#9CD0DA'),
  `<g fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round" opacity=".45">${many(60, (x, y, chance) => `<path d="M${x} ${y}q${40 + Math.round(40 * chance)} -16 ${80 + Math.round(80 * chance)} 0"/>`)}</g>`,
  `<path d="${many(26, (x, y, chance) => circle(x, y, 14 + Math.round(16 * chance)))}" fill="#8CC9A4" opacity=".5"/>`,
);

const heather = garden(
  ground('#E3DDF0', '#C9C0E0'),
  `<path d="${many(420, (x, y, chance) => circle(x, y, 4 + Math.round(6 * chance)))}" fill="#fff" opacity=".4"/>`,
  tufts('#A9C0A8'),
);

/** Quiet places seen from above, one for each level. */
export const gardens = [lawn, sand, terrace, pond, heather] as const;
