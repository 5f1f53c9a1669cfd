import type { Frames } from '#task-framework/task-folder/art';
import {
  circle,
  cutTo,
  roundedBox,
  solid,
  svg,
} from '#task-framework/task-folder/drawing-kit';

const RIM = 15;

/** A board in its rim. Balls fall out where the rim is dark. */
export const frame = (height: number) =>
  svg(
    1600,
    height,
    solid(roundedBox(0, 0, 1600, height, 34), 'wood', { depth: 5, shade: 0.5 }) +
      cutTo(
        roundedBox(RIM, RIM, 1600 - 2 * RIM, height - 2 * RIM, 20),
        '<linearGradient id="board" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#FFFBF1"/><stop offset="1" stop-color="#F3E8D2"/></linearGradient>' +
          `<path d="M0 0H1600V${height}H0Z" fill="url(#board)"/>` +
          `<path d="M0 0H1600V${height}H0ZM24 26H1600V${height}H24Z" fill-rule="evenodd" fill="#8A5C31" opacity=".22" filter="url(#soft8)"/>` +
          `<path d="M0 ${height - 35}H1600V${height}H0Z" fill="#CF5F4C" opacity=".3"/>`,
      ),
  );

const hollow = (x: number, y: number) =>
  `<path d="${circle(x, y, 44)}" fill="#8A5C31"/><path d="${circle(x + 2, y + 4, 41)}" fill="#B98650"/>`;

/** A shelf for the balls in reserve, upright and with a place for each. */
function shelf(places: number): string {
  const height = 100 * places + 60;
  const hollows = Array.from({ length: places }, (_, i) => hollow(65, 61.5 + 100 * i));
  return svg(
    130,
    height,
    solid(roundedBox(24, height - 50, 82, 40, 8), 'wood', { ground: 'dark', depth: 5 }) +
      solid(roundedBox(3, 3, 124, height - 36, 40), 'wood', { depth: 8 }) +
      solid(roundedBox(6, height - 20, 118, 18, 9), 'wood', { depth: 4 }) +
      hollows.join(''),
  );
}

/** The same, lying on a frame. */
function lyingShelf(places: number): string {
  const width = 100 * places + 23;
  const hollows = Array.from({ length: places }, (_, i) => hollow(61.5 + 100 * i, 60));
  return svg(
    width,
    124,
    solid(roundedBox(3, 3, width - 6, 116, 40), 'wood', { depth: 8 }) + hollows.join(''),
  );
}

interface Puff {
  x: number;
  y: number;
  size: number;
}

/** Where the puffs of a cloud end up, seen from its middle. */
const PUFFS: readonly Puff[] = [
  { x: 0, y: 0, size: 46 },
  { x: -62, y: -20, size: 34 },
  { x: 60, y: -26, size: 36 },
  { x: -40, y: 34, size: 32 },
  { x: 46, y: 32, size: 34 },
  { x: -92, y: 16, size: 24 },
  { x: 94, y: 10, size: 24 },
  { x: 4, y: -46, size: 28 },
];

function cloud(moment: number): string {
  const spread = [0.35, 0.7, 0.95, 1.05, 1.12][moment];
  const size = [0.8, 1, 0.95, 0.7, 0.4][moment];
  const puffs = (scale: number, shift: number) =>
    PUFFS.map((puff) =>
      circle(130 + puff.x * spread + shift, 80 + puff.y * spread + shift, puff.size * size * scale),
    ).join('');
  const seeds = PUFFS.slice(1).map(({ x, y }) =>
    circle(130 + x * spread * 1.22, 80 + y * spread * 1.22, 7 - moment),
  );
  return svg(
    260,
    160,
    `<g opacity="${1 - 0.16 * moment}"><path d="${puffs(1, 3)}" fill="#DE9100" opacity=".6"/><path d="${puffs(0.96, 0)}" fill="#FFD56B"/>` +
      `<path d="${puffs(0.62, -4)}" fill="#FFFDF8"/><path d="${seeds.join('')}" fill="#8C2219"/></g>`,
  );
}

export const board: Frames = {
  hud_1: shelf(3),
  hud_2: shelf(4),
  hud_1_lying: lyingShelf(3),
  hud_2_lying: lyingShelf(4),
  ...Object.fromEntries([0, 1, 2, 3, 4].map((moment) => [`explosion_${moment + 1}`, cloud(moment)])),
};
