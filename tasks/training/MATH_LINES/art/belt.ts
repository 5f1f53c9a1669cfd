/*
 * Draws the belt that runs along a layout's track, as two pictures that differ only in where the
 * slats lie. The track's points are thinned out to places with a direction; bed and rails are
 * lines through such places, and slats are short strokes across them. The exported table holds
 * functions, so a belt is drawn only when its entry is called.
 */
import type { Point } from '#task-framework/core/screen-points';
import { svg } from '#task-framework/task-folder/drawing-kit';
import { LAYOUTS } from '../layout';
import { LAYOUT_IDS, type LayoutId, trackPath } from '../track';

/** The board shows the picture at this scale. */
const SCALE = 0.8;
/** Pixels of the board, as all measures here. */
const WIDTH = 90;
const SLAT = { length: 72, width: 10, pitch: 22 };
const RAIL = 37;
const MARGIN = WIDTH / 2 + 14;

interface Slat extends Point {
  angle: number;
}

/** Places at even distances along the track, with its direction. */
function placesAlong(path: readonly Point[], pitch: number, start: number): Slat[] {
  // The distance left over is carried on, so rounding to the path's points doesn't add up. With
  // points 3 pixels apart, a pitch of 22 and a start of 0, the first place is the second point,
  // which leaves 3 - 22 = -19; seven points later this is 2, the next place. Points must lie
  // closer together than the pitch, as a segment yields one place at most.
  const places: Slat[] = [];
  let way = -start;
  for (let i = 1; i < path.length; i++) {
    const [from, to] = [path[i - 1], path[i]];
    way += Math.hypot(to.x - from.x, to.y - from.y);
    if (way < 0) continue;
    way -= pitch;
    places.push({ ...to, angle: Math.atan2(to.y - from.y, to.x - from.x) });
  }
  return places;
}

/**
 * A positive aside shifts the line to the right of its direction: for a track running right, the
 * angle is 0 and 37 is added to y, which is downwards.
 */
const line = (places: readonly Slat[], aside = 0) =>
  places
    .map(({ x, y, angle }, i) => {
      const [px, py] = [x - aside * Math.sin(angle), y + aside * Math.cos(angle)];
      return `${i === 0 ? 'M' : 'L'}${px.toFixed(1)} ${py.toFixed(1)}`;
    })
    .join('');

function belt(layout: LayoutId, isMoved: boolean): string {
  const path = trackPath(layout, 3);
  const { middle } = LAYOUTS[layout];
  // Measured from the layout's middle to the farthest point, so the middle of the track's layout
  // is also the middle of the picture, even if the track reaches farther on one side.
  const halfWidth = Math.max(...path.map(({ x }) => Math.abs(x - middle.x))) + MARGIN;
  const halfHeight = Math.max(...path.map(({ y }) => Math.abs(y - middle.y))) + MARGIN;
  const outline = placesAlong(path, 10, 0);
  const slats = placesAlong(path, SLAT.pitch, isMoved ? SLAT.pitch / 2 : 0).map(
    ({ x, y, angle }) => {
      const [dx, dy] = [
        (-SLAT.length / 2) * Math.sin(angle),
        (SLAT.length / 2) * Math.cos(angle),
      ];
      return `M${(x - dx).toFixed(1)} ${(y - dy).toFixed(1)}L${(x + dx).toFixed(1)} ${(y + dy).toFixed(1)}`;
    },
  );
  const stroke = (d: string, colour: string, width: number, more = '') =>
    `<path d="${d}" stroke="${colour}" stroke-width="${width}" ${more}/>`;
  const bed = line(outline);
  const rails = line(outline, -RAIL) + line(outline, RAIL);

  // Drawing at 1 / 0.8 = 1.25 makes up for the board's scale: a half width of 400 gives a picture
  // 1000 wide, shown as 800. Later strokes cover earlier ones, so the rails hide most of the
  // slats' ends.
  return svg(
    Math.round((2 * halfWidth) / SCALE),
    Math.round((2 * halfHeight) / SCALE),
    `<g transform="scale(${1 / SCALE}) translate(${halfWidth - middle.x} ${halfHeight - middle.y})" fill="none" stroke-linejoin="round" stroke-linecap="round">` +
      stroke(bed, '#003536', WIDTH, 'opacity=".16" transform="translate(4 6)"') +
      stroke(bed, '#CBB591', WIDTH) +
      stroke(bed, '#EADCC3', WIDTH - 5) +
      stroke(slats.join(''), '#D3B58C', SLAT.width) +
      stroke(rails, '#7E9A97', 6) +
      stroke(rails, '#DCE8E3', 2, 'transform="translate(-1 -1)"') +
      '</g>',
  );
}

export const belts = Object.fromEntries(
  LAYOUT_IDS.flatMap((layout) =>
    [false, true].map((isMoved) => [
      `vias_level${layout}_${isMoved ? 2 : 1}`,
      () => belt(layout, isMoved),
    ]),
  ),
);
