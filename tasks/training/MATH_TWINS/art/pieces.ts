/*
 * Draws the pieces, the holders and the combo rosette as SVG frames. A colour picks its paint from
 * PAINTS and a shape its outline from OUTLINES; piece stacks these into a wooden body with a
 * painted face. Outlines are bare path data, because the same one is reused for shadow, edge, face
 * and coat.
 */
import type { Frames } from '#task-framework/task-folder/art';
import {
  type Ground,
  type Material,
  MARKS,
  circle,
  glint,
  pickedUp,
  roundedBox,
  solid,
  svg,
  tonesOf,
} from '#task-framework/task-folder/drawing-kit';
import { COLORS, type Color, SHAPES, type Shape } from '../rules';
import { HOLDER, PIECE_SIZE, holderOf, lookOf } from '../tile';

/** Four steps from light to dark, to be told apart without colour, too. */
const PAINTS: Record<Color, { material: Material; ground: Ground; coat?: string }> = {
  coral: { material: 'coral', ground: 'full' },
  green: { material: 'leaf', ground: 'dark' },
  blue: { material: 'navy', ground: 'even' },
  plum: { material: 'navy', ground: 'dark', coat: '#5A2350' },
};

/** A polygon with round corners. */
function rounded(points: readonly (readonly [number, number])[], corner: number): string {
  // Each corner is cut short on both sides and bridged with a curve whose control point is the
  // corner itself. Sides must be longer than twice the corner value, or neighbouring cuts overlap.
  const parts = points.map(([x, y], i) => {
    const towards = ([toX, toY]: readonly [number, number]) => {
      // The share of the side to go: a corner of 16 on the hexagon's side of 75 gives about 0.21.
      const part = corner / Math.hypot(toX - x, toY - y);
      return `${(x + (toX - x) * part).toFixed(1)} ${(y + (toY - y) * part).toFixed(1)}`;
    };
    // Both ends wrap around: at(-1) is the last point, and the remainder leads from the last point
    // back to the first.
    const [before, after] = [points.at(i - 1)!, points[(i + 1) % points.length]];
    return `${i ? 'L' : 'M'}${towards(before)}Q${x} ${y} ${towards(after)}`;
  });
  return `${parts.join('')}Z`;
}

const hexagon = rounded(
  [0, 1, 2, 3, 4, 5].map((i) => {
    // Angles run 30, 90, 150 degrees and so on, which puts one tip at the bottom and one at the
    // top.
    const angle = (Math.PI * (2 * i + 1)) / 6;
    return [85 + 75 * Math.cos(angle), 81 + 75 * Math.sin(angle)] as const;
  }),
  16,
);

/**
 * The shapes share roughly the centre 85, 81 and leave space below for the edge and the shadow,
 * which reach up to 12 lower.
 */
const OUTLINES: Record<Shape, string> = {
  circle: circle(85, 81, 67),
  square: roundedBox(22, 18, 126, 126, 20),
  hexagon,
  drop: 'M85 4C93 4 97 12 103 22C118 40 148 58 148 90A63 60 0 0 1 22 90C22 58 52 40 67 22C73 12 77 4 85 4Z',
};

/** A wooden piece, its face painted. */
function piece(color: Color, shape: Shape): string {
  // The outline is painted from back to front at offsets 12, 8, 6, 3 and 0, which gives the wood
  // its thickness. Plum shares navy's material and differs by the coat laid over it; the other
  // colours have none and pass no pattern.
  const { material, ground, coat } = PAINTS[color];
  const outline = OUTLINES[shape];
  const { base, shade, deep } = tonesOf('wood');
  return (
    `<path d="${outline}" transform="translate(3 12)" fill="#003536" opacity=".3" filter="url(#soft4)"/>` +
    `<path d="${outline}" transform="translate(0 8)" fill="${deep}"/>` +
    `<path d="${outline}" transform="translate(0 6)" fill="${shade}"/>` +
    `<path d="${outline}" transform="translate(0 3)" fill="${base}"/>` +
    solid(outline, material, {
      ground,
      pattern: coat && `<path d="${outline}" fill="${coat}" opacity=".82"/>`,
      depth: 6,
      shade: 0.45,
      rim: 0.6,
    })
  );
}

export const pieces: Frames = Object.fromEntries(
  COLORS.flatMap((color) =>
    SHAPES.flatMap((shape) => {
      // Drawn once for both frames, so the lying and the picked up piece can't differ in shape or
      // paint.
      const drawn = piece(color, shape);
      return [
        [lookOf(color, shape, false), svg(PIECE_SIZE, PIECE_SIZE, drawn)],
        [lookOf(color, shape, true), svg(PIECE_SIZE, PIECE_SIZE, pickedUp(drawn))],
      ];
    }),
  ),
);

const HOLDER_OUTLINE =
  'M75 182C66 182 62 172 54 160C40 142 9 122 9 82A66 66 0 0 1 141 82C141 122 110 142 96 160C88 172 84 182 75 182Z';

export const holders: Frames = Object.fromEntries(
  COLORS.map((color) => {
    const { material, ground, coat } = PAINTS[color];
    // The pale stroke of 10 lies behind the coloured shape, so its outer half shows as a border of
    // 5.
    const drawn =
      `<path d="${HOLDER_OUTLINE}" fill="#FFFDF8" stroke="#FFFDF8" stroke-width="10" stroke-linejoin="round"/>` +
      solid(HOLDER_OUTLINE, material, {
        ground,
        pattern: coat && `<path d="${HOLDER_OUTLINE}" fill="${coat}" opacity=".82"/>`,
        depth: 6,
        shade: 0.4,
      });
    return [holderOf(color), svg(HOLDER.width, HOLDER.height, drawn)];
  }),
);

/** Two stars on a rosette. */
export const combo = svg(
  300,
  300,
  solid(
    rounded(
      Array.from({ length: 24 }, (_, i) => {
        // Odd points lie further in than even ones: 24 points, 15 degrees apart, make 12 blunt
        // teeth.
        const radius = i % 2 ? 116 : 138;
        const angle = (Math.PI * i) / 12;
        return [150 + radius * Math.cos(angle), 150 + radius * Math.sin(angle)] as const;
      }),
      12,
    ),
    'teal',
    { depth: 10 },
  ) +
    solid(circle(150, 150, 92), 'cream', { depth: 8, shade: 0.4 }) +
    `<g transform="translate(74 78) scale(.95)">${MARKS.star}</g>` +
    `<g transform="translate(134 124) scale(.95)">${MARKS.star}</g>` +
    glint(76, 84, 16, 6, 0.5),
);
