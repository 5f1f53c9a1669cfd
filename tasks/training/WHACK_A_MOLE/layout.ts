interface Point {
  x: number;
  y: number;
}

interface Size {
  width: number;
  height: number;
}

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

/** Pixels of the page. The panel's own width is in pixels of its picture, like all that is scaled. */
export const PANEL = { x: 10, y: 10, width: 360 };
const LARGEST_AREA = { width: 900, height: 590 };
/** Room for a mole, and how far the holes reach out of theirs. */
const MOLE = 280;
const EDGE = 50;

/** Page pixels for a pixel of the pictures: less on containers narrower than 860. */
export const textureResolution = ({ width }: Size) => (0.55 * Math.min(width, 860)) / 860;

/** Spreads the holes over the middle of the page, to the right of the panel. */
export function placeHoles(positions: readonly Point[], page: Size): Point[] {
  const scale = textureResolution(page);
  const width = Math.min(page.width, LARGEST_AREA.width);
  const height = Math.min(page.height, LARGEST_AREA.height);
  const left = (page.width - width) / 2;
  const top = (page.height - height) / 2;
  const [mole, edge] = [MOLE * scale, EDGE * scale];

  const behindPanel = Math.max(PANEL.x + PANEL.width * scale - left, 0);
  const x = spread(
    positions.map((position) => position.x),
    left + behindPanel + mole / 2 - edge,
    left + width - mole / 2 - edge,
  );
  const y = spread(
    positions.map((position) => position.y),
    top + mole + edge,
    top + height + edge,
  );
  return positions.map((_, i) => ({ x: x[i], y: y[i] }));
}

/** Stretches numbers so that the least lies on `from` and the greatest on `to`. */
function spread(values: readonly number[], from: number, to: number): number[] {
  const [least, most] = [Math.min(...values), Math.max(...values)];
  return values.map((value) => from + ((value - least) / (most - least)) * (to - from));
}
