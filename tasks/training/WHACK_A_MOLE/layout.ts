import type { Point } from '#task-framework/core/screen-points';
import { type Size, isUpright } from '#task-framework/game/phaser/fit';

/** Where a hole lies, in the level's own units: only the proportions count. */
export interface Position extends Point {
  hasFlowers: boolean;
}

/** Reads positions written as "x:y:flag" with commas between them. Those at the top come first, as they are drawn. */
export const readPositions = (group: string): Position[] =>
  group
    .split(',')
    .map((position) => {
      const [x, y, flag] = position.split(':').map(Number);
      return { x, y, hasFlowers: flag !== 0 };
    })
    .sort((a, b) => a.y - b.y);

/** Pixels of the page. The panel's own size is in pixels of its picture, like all that is scaled. */
export const PANEL = { x: 10, y: 10, width: 360, height: 440 };
const LARGEST_AREA = { width: 900, height: 590 };
/** Room for a mole, and how far the holes reach out of theirs. */
const MOLE = 280;
const EDGE = 50;

/** What a page held upright shows at least: two hills side by side, below the panel the most rows. */
const UPRIGHT = { width: 820, height: 1560 };
/** Room for a hill. */
const HILL = 420;
/** From a hill's lower edge to what its mole may wear or carry. */
const MOLE_HEIGHT = 330;

/** Page pixels for a pixel of the pictures: less on small pages. */
export const textureResolution = (page: Size) =>
  isUpright(page)
    ? Math.min(page.width / UPRIGHT.width, page.height / UPRIGHT.height, 0.55)
    : (0.55 * Math.min(page.width, 860)) / 860;

/** Spreads the holes over the middle of the page, to the right of the panel or, with rows for columns, below it. */
export function placeHoles(positions: readonly Point[], page: Size): Point[] {
  const scale = textureResolution(page);
  const xs = positions.map(({ x }) => x);
  const ys = positions.map(({ y }) => y);
  if (isUpright(page)) {
    const width = Math.min(page.width, LARGEST_AREA.height);
    const left = (page.width - width) / 2;
    const hill = HILL * scale;
    const top = PANEL.y + (PANEL.height + MOLE_HEIGHT) * scale;
    const bottom = Math.min(page.height - PANEL.y, top + LARGEST_AREA.width);
    return pointsOf(spread(ys, left + hill / 2, left + width - hill / 2), spread(xs, top, bottom));
  }

  const width = Math.min(page.width, LARGEST_AREA.width);
  const height = Math.min(page.height, LARGEST_AREA.height);
  const left = (page.width - width) / 2;
  const top = (page.height - height) / 2;
  const [mole, edge] = [MOLE * scale, EDGE * scale];
  const behindPanel = Math.max(PANEL.x + PANEL.width * scale - left, 0);
  return pointsOf(
    spread(xs, left + behindPanel + mole / 2 - edge, left + width - mole / 2 - edge),
    spread(ys, top + mole + edge, top + height + edge),
  );
}

const pointsOf = (xs: readonly number[], ys: readonly number[]): Point[] =>
  xs.map((x, i) => ({ x, y: ys[i] }));

/** Stretches numbers so that the least lies on `from` and the greatest on `to`. */
function spread(values: readonly number[], from: number, to: number): number[] {
  const [least, most] = [Math.min(...values), Math.max(...values)];
  return values.map((value) => from + ((value - least) / (most - least)) * (to - from));
}
