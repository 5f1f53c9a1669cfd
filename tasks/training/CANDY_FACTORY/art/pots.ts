/*
 * Draws the pots, the signs before them and the radio buttons as SVG frames. One function serves
 * each kind: pot and button take a glow that lies beneath everything and a piece for the middle,
 * while the sign takes a flavour. The two states of a pot or button share frame size and outline,
 * so swapping one for the other shifts nothing.
 */
import type { Frames } from '#task-framework/task-folder/art';
import {
  circle,
  cutTo,
  floorShadow,
  ground,
  solid,
  svg,
} from '#task-framework/task-folder/drawing-kit';
import type { Flavour } from './candies';

/**
 * The cut is the same ellipse as the dark mouth in `pot`, so the two have to change together. The
 * syrup's own ellipse lies 10 lower: its top is at 87 while the mouth begins at 78, which leaves a
 * dark strip at the back. Its lower edge, at 141, would spill over the mouth's 130 without the
 * cut.
 */
const syrup =
  cutTo(
    'M76 104A122 26 0 1 0 320 104A122 26 0 1 0 76 104Z',
    `<ellipse cx="198" cy="114" rx="126" ry="27" fill="${ground('amber', 'even')}"/>` +
      '<path d="M92 112Q140 94 214 98" fill="none" stroke="#FFF7E0" stroke-width="9" stroke-linecap="round"/>' +
      [
        [262, 108, 13],
        [236, 116, 7],
        [150, 117, 8],
      ]
        .map(
          ([x, y, radius]) =>
            `<circle cx="${x}" cy="${y}" r="${radius}" fill="#FFE9A8"/><circle cx="${x - 0.3 * radius}" cy="${y - 0.3 * radius}" r="${0.35 * radius}" fill="#fff"/>`,
        )
        .join(''),
  );

function pot(glow = '', content = ''): string {
  // The order matters: the handles come before the body, which covers their ends, and the content
  // comes after the dark mouth, which would otherwise hide it.
  return svg(
    396,
    420,
    glow +
      floorShadow(206, 392, 176, 26) +
      solid('M60 178C20 170 12 232 52 244L50 222C34 218 38 196 58 200Z', 'amber') +
      solid('M336 178C376 170 384 232 344 244L346 222C362 218 358 196 338 200Z', 'amber') +
      solid(
        'M72 118C42 168 32 230 44 282C58 344 112 386 198 386C284 386 338 344 352 282C364 230 354 168 324 118Z',
        'teal',
        {
          pattern:
            '<path d="M20 214C120 246 276 246 376 214V252C276 286 120 286 20 252Z" fill="#F7EFE0" opacity=".16"/>',
          depth: 20,
          shade: 0.8,
          rim: 0.5,
        },
      ) +
      solid(
        'M54 106A144 38 0 1 0 342 106A144 38 0 1 0 54 106ZM54 106v18A144 38 0 0 0 342 124V106Z',
        'amber',
        { depth: 12 },
      ) +
      '<ellipse cx="198" cy="104" rx="122" ry="26" fill="#00302F"/>' +
      content +
      '<path d="M84 196C72 234 74 276 92 308" fill="none" stroke="#BFE6DF" stroke-width="15" stroke-linecap="round" opacity=".75"/>' +
      '<circle cx="104" cy="334" r="8" fill="#BFE6DF" opacity=".7"/>',
  );
}

/** The sign in front of a pot: a seal with a scalloped edge. */
function stamp(flavour: Flavour): string {
  const [x, y, radius, scallops] = [151.5, 168, 104, 18];
  // Sine for x and minus cosine for y put the first corner at twelve o'clock and lead clockwise
  // from there. The arcs below rely on that direction to bulge outwards.
  const corners = Array.from({ length: scallops }, (_, i) => {
    const angle = (2 * Math.PI * i) / scallops;
    return `${(x + radius * Math.sin(angle)).toFixed(1)} ${(y - radius * Math.cos(angle)).toFixed(1)}`;
  });
  // The first corner is repeated at the end, so 18 corners give 18 arcs. Neighbouring corners are
  // about 36.1 apart, and a radius of 19.1 is just over half of that, which makes each scallop
  // nearly a half circle. Another radius or number of scallops needs another 19.1.
  const edge = `M${corners[0]}${[...corners.slice(1), corners[0]].map((corner) => `A19.1 19.1 0 0 1 ${corner}`).join('')}Z`;
  return svg(
    303,
    324,
    `<path d="${edge}" fill="#002B2C" opacity=".38" filter="url(#soft8)" transform="translate(6 12)"/>` +
      solid(edge, 'cream', {
        pattern:
          `<path d="${circle(x, y, 96)}" fill="${ground(flavour, 'even')}"/>` +
          `<path d="${circle(x, y, 85)}" fill="#FFFDF8"/>`,
        depth: 8,
        shade: 0.3,
      }),
  );
}

const radio = (glow: string, middle: string) =>
  svg(
    96,
    100,
    glow + floorShadow(50, 90, 40, 7) + solid(circle(48, 46, 40), 'amber', { depth: 7 }) + middle,
  );

export const pots: Frames = {
  box_off: pot(),
  box_on: pot('<ellipse cx="198" cy="96" rx="196" ry="96" fill="url(#glow)"/>', syrup),
  stamp_pink: stamp('pink'),
  stamp_green: stamp('green'),
  radioButton_off: radio(
    '',
    '<circle cx="48" cy="46" r="26" fill="#C27A00"/>' +
      '<path d="M22 46A26 26 0 0 1 74 46A28 27 0 0 0 22 46Z" fill="#7A4A00" opacity=".55"/>' +
      '<path d="M25 56A26 26 0 0 0 71 56A27 23 0 0 1 25 56Z" fill="#FFF0BF" opacity=".8"/>',
  ),
  radioButton_on: radio(
    '<circle cx="48" cy="46" r="47" fill="url(#glow)"/>',
    '<circle cx="48" cy="46" r="28" fill="#FFFDF8"/>' +
      '<circle cx="48" cy="46" r="28" fill="#FFF0BF" opacity=".6"/><circle cx="42" cy="39" r="9" fill="#fff"/>',
  ),
};
