/*
 * Draws the flying animals as SVG text, once, when the module loads. The bird and the bat pass a
 * drawing function to `beats`, which calls it for ten wing positions and returns the pictures
 * under the names beat0 to beat9. Flies have just two pictures, wings up and wings down, for each
 * of four views. SVG paints in the order of the text, so the order in which parts are joined
 * decides what covers what.
 */
import type { Frames } from '#task-framework/task-folder/art';
import { circle, eye, glint, line, mirrored, placed, solid, svg } from '#task-framework/task-folder/drawing-kit';

const SIZE = 256;
/**
 * The cosine makes one full round in these frames: beat0 is 1, beat5 is -1, and the frame after
 * beat9 would be beat0 again, so the loop has no jump.
 */
const BEATS = 10;

/** Wings go from 1, raised, to -1 and back. */
const beats = (draw: (wing: number) => string): Frames =>
  Object.fromEntries(
    Array.from({ length: BEATS }, (_, i) => [
      `beat${i}`,
      svg(SIZE, SIZE, draw(Math.cos((2 * Math.PI * i) / BEATS))),
    ]),
  );

/**
 * The third argument follows the white: 5.8 for a white of 10.
 */
const eyeball = (x: number, y: number, white: number) =>
  eye(x, y, 0.58 * white, { white, right: -1.5, down: 1 });

/** A shape that hangs from a point and is pressed together to beat. */
const wing = (shape: string, x: number, y: number, beat: number) =>
  `<g transform="translate(${x} ${y}) scale(1 ${(beat >= 0 ? 0.25 + 0.75 * beat : -0.25 + 0.6 * beat).toFixed(2)})">${shape}</g>`;

const BIRD_BODY =
  'M92 128C92 104 110 92 132 94C152 96 164 108 172 120L204 112C198 130 186 142 172 146C162 160 146 166 130 166C106 166 92 150 92 128Z';
/**
 * Drawn around 0,0, the point it hangs from, with its tip upwards at y -84. `wing` scales the
 * height by 1 at beat 1 and by -0.85 at beat -1, which flips it below that point. The two formulas
 * leave out the values near 0, so the wing does not vanish halfway: beat2 has 0.48 and beat3
 * -0.44.
 */
const BIRD_WING = solid('M-18 4C-12 -30 10 -66 52 -84C46 -66 50 -58 62 -52C48 -46 46 -38 50 -30C34 -26 30 -14 24 6Z', 'red', {
  depth: 6,
});
/**
 * Goes into the text before the body, which hides its root; the near wing goes in last and lies on
 * top.
 */
const FAR_WING = solid('M-14 4C-8 -30 -4 -60 22 -80C22 -62 32 -52 40 -46C26 -34 20 -14 18 6Z', 'red', {
  ground: 'dark',
  depth: 5,
});

/** It looks cross: nobody should want to meet it. */
export const bird = beats(
  (beat) =>
    wing(FAR_WING, 126, 110, beat) +
    solid(BIRD_BODY, 'red', { depth: 8 }) +
    '<path d="M104 150C112 142 134 142 146 152C138 164 114 164 104 150Z" fill="#FFE3DA"/>' +
    solid('M94 120L62 132L94 142Z', 'amber', { depth: 4 }) +
    eyeball(110, 119, 10) +
    line('M98 104L120 111', '#5E1710', 6) +
    glint(138, 104, 9, 4, 0.5) +
    wing(BIRD_WING, 140, 122, beat),
);

const BAT_WING = solid(
  'M0 8C10 -20 40 -52 92 -58C86 -44 90 -26 98 -14C82 -20 70 -14 66 2C54 -8 40 -4 34 12C24 4 10 4 0 16Z',
  'violet',
  { ground: 'dark', depth: 5 },
);

/**
 * The wing is made once for each beat and mirrored across the full width, so left and right stay
 * in time. Both come before the body, which covers their roots.
 */
export const bat = beats(
  (beat) =>
    mirrored(wing(BAT_WING, 144, 122, beat), SIZE) +
    solid('M98 106L96 76L118 92ZM158 106L160 76L138 92Z', 'violet', { ground: 'dark', depth: 4 }) +
    solid(circle(128, 124, 36), 'violet', { ground: 'dark', depth: 8 }) +
    '<path d="M104 140a24 18 0 1 0 48 0a24 18 0 1 0 -48 0Z" fill="#D9CDF2" opacity=".85"/>' +
    eyeball(114, 116, 11) +
    eyeball(142, 116, 11) +
    line('M100 100L122 107M156 100L134 107', '#2F1F5C', 5) +
    line('M112 138Q128 146 144 138', '#2F1F5C', 4) +
    '<path d="M117 140l4 10l4 -8M139 140l-4 10l-4 -8" fill="#fff"/>',
);

/** Flies are seen from the front and from behind. */
const fly = (isFromFront: boolean, isMirrored: boolean): Frames => {
  // `lift` raises the wings and tilts them further: 5 gives a height of 17 and 38 degrees, -4
  // gives 26 and 20 degrees. Multiplying by `side` keeps the two symmetrical.
  const draw = (lift: number) => {
    const wings = [-1, 1]
      .map(
        (side) =>
          `<ellipse cx="${32 + 15 * side}" cy="${22 - lift}" rx="15" ry="9" transform="rotate(${side * (-28 - 2 * lift)} ${32 + 15 * side} ${22 - lift})" fill="#DDF3F7" stroke="#86AEB5" stroke-width="1.5" opacity=".9"/>`,
      )
      .join('');
    const face = isFromFront
      ? `<path d="${circle(25, 30, 6.5)}${circle(39, 30, 6.5)}" fill="#E2604F"/><circle cx="23" cy="28" r="1.8" fill="#fff"/><circle cx="37" cy="28" r="1.8" fill="#fff"/><path d="M27 41Q32 45 37 41" fill="none" stroke="#fff" stroke-width="2" stroke-linecap="round"/>`
      : '<path d="M21 36Q32 42 43 36M23 43Q32 48 41 43" fill="none" stroke="#86AEB5" stroke-width="2.5"/>';
    const body = solid('M32 20C44 20 47 30 46 38C45 48 39 53 32 53S19 48 18 38C17 30 20 20 32 20Z', 'ink', {
      depth: 3,
    });
    // Seen from the front, the wings are behind the body; seen from behind, they lie over it.
    const content = isFromFront ? wings + body + face : body + face + wings;
    // The shift of 64 is the width of the picture, as mirroring about 0 alone would put the fly
    // outside it.
    return svg(64, 58, isMirrored ? placed(content, 64, 0, { mirrored: true }) : content);
  };
  // setupAnimations plays cells 0 and 1 for the flies, so the number of frames here and the range
  // there belong together.
  return { up: draw(5), down: draw(-4) };
};

export const flies = {
  moscaDerecha: fly(true, false),
  moscaIzquierda: fly(true, true),
  moscaEspaldaDerecha: fly(false, false),
  moscaEspaldaIzquierda: fly(false, true),
};
