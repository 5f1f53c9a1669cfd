/*
 * Draws keys, arrows, pins, panels, warnings and a slider as SVG strings under frame names. Small
 * builders stack shapes in painting order, mostly a shifted dark shadow first, then the body, then
 * a sign, because a later element covers an earlier one. The arrows come from crossing a table of
 * turns with a list of faces, so the keys of those tables are part of the frame names.
 */
import type { Frames } from '#task-framework/task-folder/art';
import { type Material, circle, glint, roundedBox, solid, svg } from '#task-framework/task-folder/drawing-kit';

/** A thing that can be pressed: a face on an edge. Pressed, it sinks by most of the edge. */
function key(width: number, height: number, material: Material, edge: string, isPressed = false) {
  // The edge lies 16 below the resting face. The face's top is at 6 at rest and at 6 + 16 - 4 = 18
  // when pressed, so that a strip of 4 still shows.
  const [depth, corner] = [16, 34];
  const top = isPressed ? 6 + depth - 4 : 6;
  // The edge stays where it is in both states, and only the face moves. For a height of 200 it
  // runs from 22 to 188, which leaves 12 below it for the shadow.
  const body = roundedBox(6, 6 + depth, width - 12, height - 18 - depth, corner);
  return (
    `<path d="${body}" fill="#003536" opacity=".25" transform="translate(2 5)"/>` +
    `<path d="${body}" fill="${edge}"/>` +
    solid(roundedBox(6, top, width - 12, height - 18 - depth, corner), material, { depth: 7 })
  );
}

/** Lies over a whole key of 200 × 200, and points to the right when not turned. */
const pointer = (colour: string, turn: number) =>
  `<path d="M64 92H128M100 60L134 92L100 124" fill="none" stroke="${colour}" stroke-width="20" stroke-linecap="round" stroke-linejoin="round" transform="rotate(${turn} 100 92)"/>`;

/**
 * SVG turns clockwise, so 90 degrees makes the arrow that points right point down.
 */
const TURNS = { left: 180, down: 90, right: 0 };
const COLOURS = { normal: '#00615C', error: '#AD3F2D', ok: '#23734A' };

/** Right and wrong also carry a sign in the key's corner. */
const SIGNS = {
  normal: '',
  ok: '<path d="M146 42l9 9l17 -19" fill="none" stroke="#23734A" stroke-width="9" stroke-linecap="round" stroke-linejoin="round"/>',
  error:
    '<path d="M148 32l22 22M170 32l-22 22" stroke="#AD3F2D" stroke-width="9" stroke-linecap="round"/>',
};

/**
 * Three turns with three faces give nine frames, such as keyboard_key_arrow_left_ok. They hold no
 * key of their own, only the arrow and its sign. The literal types from "as const" let a face
 * index both COLOURS and SIGNS.
 */
const keyArrows = Object.entries(TURNS).flatMap(([name, turn]) =>
  (['normal', 'error', 'ok'] as const).map((face) => [
    `keyboard_key_arrow_${name}_${face}`,
    svg(200, 200, pointer(COLOURS[face], turn) + SIGNS[face]),
  ]),
);

/** Stands on its tip above a key. Through its window one sees the time run out. */
const pin = (material: Material, sign = '') => {
  // The upper half is a half circle of radius 61 round (65, 65), and the sides run from it down to
  // the tip at (65, 166).
  const shape = 'M65 4A61 61 0 0 1 126 65C126 104 92 126 65 166C38 126 4 104 4 65A61 61 0 0 1 65 4Z';
  // The window shares the middle of that half circle. Its light disc of 37 leaves a dark ring of 4
  // from the disc of 41 below it, and the sign comes last, to lie on top.
  return svg(
    130,
    170,
    solid(shape, material, { depth: 8 }) +
      `<path d="${circle(65, 65, 41)}" fill="#003536" opacity=".25"/>` +
      `<path d="${circle(65, 65, 37)}" fill="#FFFDF8"/>${sign}`,
  );
};

const panel = (width: number, height: number) => {
  // The margins of 7 at the right and 10 below leave room for the shadow, which is shifted by 3
  // and 6.
  const shape = roundedBox(5, 4, width - 12, height - 14, 36);
  return (
    `<path d="${shape}" fill="#003536" opacity=".24" transform="translate(3 6)"/>` +
    solid(shape, 'cream', { depth: 8, shade: 0.4 })
  );
};

/** The white sign says what went wrong, beside the words. */
const warning = (sign: string) =>
  svg(
    640,
    150,
    `<path d="${roundedBox(6, 6, 628, 132, 40)}" fill="#003536" opacity=".25" transform="translate(2 6)"/>` +
      solid(roundedBox(6, 4, 628, 134, 40), 'red', { ground: 'even', depth: 8 }) +
      `<path d="${circle(74, 71, 40)}" fill="#FFFDF8"/>` +
      `<path d="${sign}" fill="none" stroke="#AD3F2D" stroke-width="10" stroke-linecap="round" stroke-linejoin="round"/>`,
  );

/**
 * Sizes are given twice, to svg and to the builder, and have to agree, or the drawing is cut off
 * or does not fill its frame. In button_red_1 the stroke from 92 to 93 is the dot of an
 * exclamation mark: its round ends make it as wide as the line.
 */
export const controls: Frames = {
  button: svg(200, 200, key(200, 200, 'cream', '#CBB591')),
  button_ok: svg(200, 200, key(200, 200, 'leaf', '#23734A')),
  button_error: svg(200, 200, key(200, 200, 'coral', '#AD3F2D')),
  button_arrow: svg(
    110,
    110,
    '<path d="M18 55H84M56 22L90 55L56 88" fill="none" stroke="#00615C" stroke-width="20" stroke-linecap="round" stroke-linejoin="round"/>',
  ),
  keyboard_key_background: svg(200, 200, key(200, 200, 'cream', '#CBB591')),
  keyboard_key_background_pressed: svg(200, 200, key(200, 200, 'cream', '#CBB591', true)),
  ...Object.fromEntries(keyArrows),
  key_pin_background: pin('teal'),
  key_pin_ok: pin(
    'leaf',
    '<path d="M47 66l13 13l24 -27" fill="none" stroke="#23734A" stroke-width="11" stroke-linecap="round" stroke-linejoin="round"/>',
  ),
  key_pin_error: pin('coral'),
  popup_1_background: svg(640, 300, panel(640, 300)),
  button_red_1: warning('M74 48V74M74 92V93'),
  button_red_2: warning('M74 50V73L89 82'),
  popup_button_mobile: svg(500, 150, key(500, 150, 'teal', '#003536')),
  keyboard_key_spacebar_background: svg(500, 130, key(500, 130, 'cream', '#CBB591')),
  keyboard_key_spacebar_pressed_background: svg(500, 130, key(500, 130, 'cream', '#CBB591', true)),
  slider_bar: svg(
    520,
    70,
    '<path d="M32 26Q260 52 488 26" fill="none" stroke="#003536" stroke-opacity=".3" stroke-width="44" stroke-linecap="round"/>' +
      '<path d="M32 24Q260 50 488 24" fill="none" stroke="#FBF3E4" stroke-width="38" stroke-linecap="round"/>' +
      '<path d="M34 24Q260 50 486 24" fill="none" stroke="#DDD3BF" stroke-width="16" stroke-linecap="round"/>',
  ),
  slider_ball: svg(
    270,
    270,
    `<path d="${circle(135, 135, 126)}" fill="#003536" opacity=".22" transform="translate(3 7)"/>` +
      solid(circle(135, 132, 124), 'teal', { depth: 14 }) +
      '<path d="M92 92L52 132L92 172M178 92L218 132L178 172" fill="none" stroke="#FFFDF8" stroke-width="17" stroke-linecap="round" stroke-linejoin="round"/>' +
      glint(82, 56, 20, 9, 0.6),
  ),
};
