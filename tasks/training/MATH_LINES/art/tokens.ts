/*
 * Draws a token for each pair of a form and a colour. The form picks the outline, the colour picks
 * the material and its ground, and the frame's name comes from the same function that the list of
 * assets uses, so both agree.
 */
import type { Frames } from '#task-framework/task-folder/art';
import {
  type Ground,
  type Material,
  circle,
  roundedBox,
  solid,
  svg,
} from '#task-framework/task-folder/drawing-kit';
import { frameOf } from '../token-picture';
import { COLORS, type Color, FORMS, type Form } from '../tokens';

/** All leave the middle to the number. */
const SHAPES: Record<Form, string> = {
  cuadrado: roundedBox(6, 6, 84, 84, 18),
  circulo: circle(48, 48, 44),
  triangulo:
    'M37 10Q48 -4 59 10C72 28 84 50 91 70Q97 90 77 92C58 95 38 95 19 92Q-1 90 5 70C12 50 24 28 37 10Z',
  hexagono:
    'M40 5Q48 1 56 5L82 20Q90 25 90 34V62Q90 71 82 76L56 91Q48 95 40 91L14 76Q6 71 6 62V34Q6 25 14 20Z',
};

/** Four steps of lightness. */
const MATERIALS: Record<Color, readonly [Material, Ground]> = {
  amarillo: ['amber', 'even'],
  verde: ['leaf', 'even'],
  rojo: ['red', 'even'],
  azul: ['navy', 'dark'],
};

/**
 * The outline is used twice: moved by (3, 4) as a shadow, then as the body on top. Both tables are
 * records over their types, so a new form or colour without an entry doesn't compile.
 */
const token = (form: Form, color: Color) => {
  const shape = SHAPES[form];
  const [material, ground] = MATERIALS[color];
  return svg(
    98,
    98,
    `<path d="${shape}" fill="#003536" opacity=".28" transform="translate(3 4)"/>` +
      solid(shape, material, { ground, depth: 5, shade: 0.5 }),
  );
};

export const tokens: Frames = Object.fromEntries(
  FORMS.flatMap((form) =>
    COLORS.map((color) => [frameOf({ form, color }), token(form, color)] as const),
  ),
);
