import type { Frames } from '#task-framework/task-folder/art';
import { ground, roundedBox, solid, svg, tonesOf } from '#task-framework/task-folder/drawing-kit';
import { framesOf } from '../frames';
import { measuresOf } from '../layout';
import { REGION_SIZES, parseSize } from '../rules';

const CREAM = tonesOf('cream');

/** A sunk place in the wood of the tray. */
function regionBox({ width, height }: { width: number; height: number }): string {
  const place = (inset: number) =>
    roundedBox(inset, inset, width - 2 * inset, height - 2 * inset, 30 - inset);
  return svg(
    width,
    height,
    `<path d="${place(6)}" fill="#F0D2A6" opacity=".7" transform="translate(1.5 2.5)"/>` +
      `<path d="${place(6)}" fill="#6B4522"/>` +
      `<path d="${place(9)}" fill="#8A5C31" transform="translate(2 3)"/>`,
  );
}

/** Tiles lie close to each other, so each ends a little inside its frame. */
function tile(size: number, face: string): string {
  const corner = Math.round(0.13 * size);
  const edge = Math.round(3 + 0.02 * size);
  const side = size - 4;
  const top = roundedBox(2, 2, side, side - edge, corner);
  return svg(
    size,
    size,
    `<path d="${roundedBox(2, 2 + edge, side, side - edge, corner)}" fill="${CREAM.deep}"/>` +
      solid(top, 'cream', {
        depth: 3,
        shade: 0.35,
        rim: 0.9,
        pattern: `<path d="${top}" fill="${face}"/>`,
      }),
  );
}

/** Lies around a tile and leaves it free. */
function border(size: number, cell: number): string {
  const reach = (size - cell) / 2;
  const width = reach + 0.035 * cell;
  const inset = width / 2 + 1;
  const side = size - 2 * inset;
  const frame = roundedBox(inset, inset, side, side, Math.round(0.15 * cell));
  const line = (colour: string, stroke: number) =>
    `<path d="${frame}" fill="none" stroke="${colour}" stroke-width="${stroke}"/>`;
  return svg(size, size, line('#0F6F94', width) + line('#1CA5D8', width - 4));
}

export const tiles: Frames = Object.fromEntries(
  REGION_SIZES.flatMap((size) => {
    const shape = parseSize(size);
    const { box, cell, border: borderSize } = measuresOf(shape);
    const frames = framesOf(shape);
    return [
      [frames.regionBox, regionBox(box)],
      [frames.cell, tile(cell, ground('cream'))],
      [frames.newCell, tile(cell, '#FFF0BF')],
      [frames.rightCell, tile(cell, '#8FCF7F')],
      [frames.wrongCell, tile(cell, '#F09A92')],
      [frames.border, border(borderSize, cell)],
    ];
  }),
);
