import type { Box } from '#task-framework/game/boxes';
import type { Point } from '#task-framework/core/screen-points';

export const WORLD = { width: 1920, height: 1080 };
const CENTRE = { x: WORLD.width / 2, y: WORLD.height / 2 };

/** A trunk as large as its picture. */
export interface Trunk extends Box {
  readonly name: 'top' | 'middle' | 'bottom';
}

/** How the trunks are to move. */
export interface Passage {
  readonly barsHoles: number;
  readonly barsSeparation: number;
  readonly barsReaction: number;
  readonly invertMouse?: boolean;
}

const LONG = { width: 216, height: 1621 };
const SHORT = { width: 216, height: 253 };

/** How far the line that the trunks follow may leave the board, or must stay within it. */
const BEYOND_EDGE = 62.5;
const FROM_EDGE = 250;

/** New trunks leave their gap in the middle of the board. */
export function newTrunks(passage: Passage): Trunk[] {
  const trunk = (name: Trunk['name'], size: typeof LONG): Trunk => {
    return { name, ...size, x: CENTRE.x, y: 0, vx: 0, vy: 0, fixed: true };
  };
  const trunks = [trunk('top', LONG), trunk('bottom', LONG)];
  if (passage.barsHoles > 1) trunks.splice(1, 0, trunk('middle', SHORT));
  for (const one of trunks) one.y = placeAt(one, CENTRE.y, passage);
  return trunks;
}

/** Sends each trunk on its way so that it follows the pointer with a little lag. */
export function driveTrunks(trunks: readonly Trunk[], pointerY: number, passage: Passage): void {
  const line = lineOf(pointerY, passage);
  const seconds = 0.1 / passage.barsReaction;
  for (const trunk of trunks) trunk.vy = (placeAt(trunk, line, passage) - trunk.y) / seconds;
}

/** The height at which the single gap, or the trunk between two gaps, is to be. */
export function lineOf(pointerY: number, { barsHoles, invertMouse }: Passage): number {
  const { height } = WORLD;
  const [least, most] =
    barsHoles > 1 ? [FROM_EDGE, height - FROM_EDGE] : [-BEYOND_EDGE, height + BEYOND_EDGE];
  // No finger leaves the screen: near its edge it counts twice, or the passage could never be closed.
  const before = Math.max(0, BEYOND_EDGE - pointerY);
  const behind = Math.max(0, pointerY - (height - BEYOND_EDGE));
  const line = Math.min(Math.max(pointerY - before + behind, least), most);
  return invertMouse ? height - line : line;
}

/** Page pixels at a trunk's sides and ends that orbs pass over: there its picture thins out. */
const TRIMS = {
  desktop: { side: 20, top: [0, 34], middle: [15, 15], bottom: [30, 0] },
  phone: { side: 18, top: [0, 30], middle: [10, 10], bottom: [20, 0] },
} as const;
/** On a canvas smaller than this, the trunks are small, too. */
const MOST_PIXELS = 3;

/** What orbs bounce off. `pixels` are those of the board for each one of the page. */
export function solidPart(trunk: Trunk, pixels: Point, isPhone: boolean): Box {
  const trims = TRIMS[isPhone ? 'phone' : 'desktop'];
  const [above, below] = trims[trunk.name].map((trim) => trim * Math.min(pixels.y, MOST_PIXELS));
  return {
    ...trunk,
    y: trunk.y + (above - below) / 2,
    width: trunk.width - 2 * trims.side * Math.min(pixels.x, MOST_PIXELS),
    height: trunk.height - above - below,
  };
}

function placeAt(trunk: Trunk, line: number, { barsHoles, barsSeparation }: Passage): number {
  const reach = barsHoles > 1 ? SHORT.height / 2 + barsSeparation : 2 * barsSeparation;
  if (trunk.name === 'middle') return line;
  const away = reach + trunk.height / 2;
  return trunk.name === 'top' ? line - away : line + away;
}
