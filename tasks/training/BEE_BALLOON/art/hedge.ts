/*
 * Draws the hedge around a field, as large as BOX. The outline of the box and that of the field
 * form one path, and the leaves, made once and shared by all hedges, are cut to it. The shadow is
 * cut to the field instead, so it falls only on the open ground.
 */
import type { Polygon } from '#task-framework/game/polygons';
import { circle, cutTo, svg } from '#task-framework/task-folder/drawing-kit';
import { BOX } from '../layouts';
import { scatter } from './scatter';

const { width, height } = BOX;
const CORNER = 20;
/** It runs the other way round than the outline of a field, which so becomes a hole. */
const BOX_SHAPE =
  `M${CORNER} 0Q0 0 0 ${CORNER}V${height - CORNER}Q0 ${height} ${CORNER} ${height}H${width - CORNER}` +
  `Q${width} ${height} ${width} ${height - CORNER}V${CORNER}Q${width} 0 ${width - CORNER} 0Z`;

const leaf = (size: number) => (x: number, y: number, chance: number) => {
  const angle = 2 * Math.PI * chance;
  const [across, down] = [size * Math.cos(angle), size * Math.sin(angle)].map(Math.round);
  // Two curves, out to the tip and back, bulge to opposite sides. With size 12 and chance 0 the
  // tip is 24 to the right, and the bends lie 12 below and 12 above the middle.
  return `M${x} ${y}q${across - down} ${down + across} ${2 * across} ${2 * down}q${down - across} ${-across - down} ${-2 * across} ${-2 * down}Z`;
};

/** Round tufts, lit from the upper left, with single leaves on them. */
const LEAVES =
  scatter(620, width, height, (x, y, chance) => {
    const radius = 26 + Math.round(16 * chance);
    return (
      `<path d="${circle(x, y, radius)}" fill="#1C5838"/>` +
      `<path d="${circle(x - 4, y - 5, radius - 4)}" fill="${chance > 0.5 ? '#2A7549' : '#256B43'}"/>`
    );
  }) +
  `<path d="${scatter(900, width, height, leaf(12))}" fill="#3B9460"/>` +
  `<path d="${scatter(260, width, height, leaf(10))}" fill="#6CC08A"/>`;

/** A hedge from above, with the field cut out of it. */
export function hedge(bounds: Polygon): string {
  // Bounds are x and y in turn, in percent from the middle of the box: -50 becomes 0, 0 half the
  // side and 50 the whole side.
  const corners = bounds.map((share, i) =>
    (((share + 50) * (i % 2 === 0 ? width : height)) / 100).toFixed(1),
  );
  const field = `M${corners.join(' ')}Z`;
  // The hole depends on the field's corners going clockwise on the screen, against the box; in the
  // same direction the field would be filled too.
  const shape = BOX_SHAPE + field;
  // The stroke lies astride the edge and the cut takes its inner half, so 22 shows as 11 and 9 as
  // 4.5.
  const line = (colour: string, thick: number, opacity = 1) =>
    `<path d="${field}" fill="none" stroke="${colour}" stroke-width="${thick}" stroke-linejoin="round" opacity="${opacity}"/>`;
  return svg(
    width,
    height,
    cutTo(field, `<path d="${shape}" fill="#003536" opacity=".5" filter="url(#soft8)" transform="translate(7 9)"/>`) +
      cutTo(
        shape,
        `<path d="${shape}" fill="#236B42"/>${LEAVES}` + line('#2E8150', 22, 0.6) + line('#A9DDB7', 9),
      ),
  );
}
