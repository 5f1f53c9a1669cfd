/*
 * Draws what belongs to a stop on the road: the three layers of the clock, the painted bay, the
 * gate and the arrow. Each is an SVG of its own, and the frames are joined in one map at the end.
 */
import type { Frames } from '#task-framework/task-folder/art';
import { circle, cutTo, roundedBox, solid, svg } from '#task-framework/task-folder/drawing-kit';

/** The clock on a waiting car. Its rim's frame has room for the shadow. */
const clock: Frames = {
  clockWhite: svg(
    206,
    212,
    '<circle cx="103" cy="109" r="100" fill="#002B2C" opacity=".35"/><circle cx="106" cy="99" r="99" fill="#FFFDF8"/>',
  ),
  clockColors: svg(190, 190, solid(circle(95, 95, 95), 'leaf', { depth: 6, shade: 0.3 })),
  clockInnerCircle: svg(
    124,
    124,
    '<circle cx="62" cy="62" r="62" fill="#00484A" opacity=".3"/><circle cx="62" cy="61" r="58" fill="#FFFDF8"/>',
  ),
};

/**
 * Used for the fill, the cut and the outline, which keeps the three in line. The outline is 10
 * wide, so half of it reaches out from 6 to 1 and still fits the frame.
 */
const BAY = roundedBox(6, 6, 852, 204, 40);

/** Painted on the road. The car stands in the frame's middle, gate and arrow are to the right. */
const finish = svg(
  960,
  216,
  `<path d="${BAY}" fill="#D5ECE3"/>` +
    cutTo(
      BAY,
      '<path d="M-20 216L100 0M30 216L150 0M80 216L200 0" stroke="#FFD56B" stroke-width="22"/>' +
        '<path d="M226 0H1010V216H226Z" fill="#E6F5EE"/>',
    ) +
    `<path d="${BAY}" fill="none" stroke="#FFFDF8" stroke-width="10"/>`,
);

/**
 * Slanted bands, 28 high and repeated every 56. They span the full width of 60, more than the
 * post's 28, so the slant runs across the whole post.
 */
const stripes = [20, 76, 132].map((y) => `M0 ${y + 28}L60 ${y}V${y + 28}L0 ${y + 56}Z`).join('');

/**
 * The head is painted after the post and hides its upper end.
 */
const gate = svg(
  60,
  216,
  `<path d="${roundedBox(20, 14, 28, 196, 12)}" fill="#002B2C" opacity=".25"/>` +
    solid(roundedBox(16, 8, 28, 196, 12), 'cream', {
      pattern: `<path d="${stripes}" fill="#1F8C5E"/>`,
      depth: 5,
    }) +
    solid(roundedBox(4, 4, 52, 34, 12), 'green', { depth: 6 }),
);

const arrow = svg(
  110,
  110,
  solid(circle(55, 55, 50), 'green', { depth: 7 }) +
    '<path d="M28 55H78M58 33L80 55L58 77" fill="none" stroke="#fff" stroke-width="13" stroke-linecap="round" stroke-linejoin="round"/>',
);

export const station: Frames = { ...clock, finish, gate_green: gate, arrow };
