import type { Frames } from '#task-framework/task-folder/art';
import { roundedBox, svg } from '#task-framework/task-folder/drawing-kit';

const TILE = 55;
const KERB = 9;
const RAIL_WIDTH = 80;
const LANES = [1, 2, 3, 4];

const ASPHALT = '#A9BBB8';
const KERBSTONE = '#F7F0E0';
const KERB_EDGE = '#D9CDB4';
const MARKING = '#FFFDF8';
const GRAVEL = '#DDD2BC';
const SLEEPER = '#B49B7C';
const STEEL = '#5F7B7D';

/** Lanes and the lines between them, with a kerb at both sides. */
const widthOf = (lanes: number) => 2 * KERB + 52 + (lanes - 1) * TILE;

const box = (x: number, y: number, width: number, height: number, colour: string) =>
  `<path d="M${x} ${y}h${width}v${height}h${-width}Z" fill="${colour}"/>`;

function road(lanes: number): string {
  const width = widthOf(lanes);
  const dashes = Array.from({ length: lanes - 1 }, (_, i) =>
    roundedBox(12, KERB + 26 + TILE * (i + 0.5) - 2, 31, 4, 2),
  ).join('');
  return svg(
    TILE,
    width,
    box(0, 0, TILE, width, KERBSTONE) +
      box(0, 0, TILE, 2, KERB_EDGE) +
      box(0, width - 2, TILE, 2, KERB_EDGE) +
      box(0, KERB, TILE, width - 2 * KERB, ASPHALT) +
      `<path d="${dashes}" fill="${MARKING}"/>`,
  );
}

/** The kerbs end at the corners. */
function crossing(across: number, down: number): string {
  const [width, height] = [widthOf(down), widthOf(across)];
  const corners = [0, width - KERB].flatMap((x) =>
    [0, height - KERB].map((y) => box(x, y, KERB, KERB, KERBSTONE)),
  );
  return svg(width, height, box(0, 0, width, height, ASPHALT) + corners.join(''));
}

/** Two rails that run to the right. */
const rails = (length: number) =>
  [20, 54].map((y) => box(0, y, length, 6, STEEL) + box(0, y, length, 2, '#8FA6A6')).join('');

const rail = svg(
  TILE,
  RAIL_WIDTH,
  box(0, 0, TILE, RAIL_WIDTH, GRAVEL) +
    [7, 34.5].map((x) => `<path d="${roundedBox(x, 8, 13.5, 64, 3)}" fill="${SLEEPER}"/>`).join('') +
    rails(TILE),
);

/** Planks between the rails, and lines before them at which one had better stop. */
function railCrossing(lanes: number): string {
  const width = widthOf(lanes);
  const planks = box(0, 8, width, 64, '#C9B292') + box(0, 39, width, 2, SLEEPER);
  return svg(
    RAIL_WIDTH,
    width,
    box(0, 0, RAIL_WIDTH, width, ASPHALT) +
      `<g transform="matrix(0 1 1 0 0 0)">${planks}${rails(width)}</g>`,
  );
}

export const roads: Frames = {
  ...Object.fromEntries(LANES.map((lanes) => [`carretera-${lanes}.png`, road(lanes)])),
  ...Object.fromEntries(
    LANES.flatMap((a) =>
      LANES.filter((b) => b >= a).map((b) => [`cruce-${a}-${b}.png`, crossing(a, b)]),
    ),
  ),
  'via.png': rail,
  ...Object.fromEntries(LANES.map((lanes) => [`cruce-via-${lanes}.png`, railCrossing(lanes)])),
};
