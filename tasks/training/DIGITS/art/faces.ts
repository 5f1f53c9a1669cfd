/*
 * Draws three pictures for each colour of key: the plain face, and the face judged right or wrong.
 * A judged one wraps the plain face in a coloured rim and adds a sign, so the outline of a colour
 * is the same in all three.
 */
import type { Frames } from '#task-framework/task-folder/art';
import {
  type Ground,
  type Material,
  circle,
  glint,
  solid,
  svg,
} from '#task-framework/task-folder/drawing-kit';
import { COLORS, type Color, frameOf } from '../key';
import { MIDDLE, OUTLINES } from './outlines';

/**
 * Twice MIDDLE, so the outlines are centred in the picture.
 */
const SIZE = 144;

/** Deep enough for a white number. */
const GROUNDS: Readonly<Record<Color, readonly [Material, Ground]>> = {
  amarillo: ['amber', 'dark'],
  azul: ['navy', 'even'],
  morado: ['violet', 'dark'],
  naranja: ['orange', 'dark'],
  rojo: ['red', 'even'],
  rosa: ['pink', 'dark'],
  verde: ['green', 'even'],
};

function face(color: Color): string {
  // The record is keyed by Color, so a new colour doesn't compile until it has a ground here.
  const [material, ground] = GROUNDS[color];
  const body = solid(OUTLINES[color], material, { ground, depth: 7, shade: 0.5, rim: 0.6 });
  return body + glint(40, 34, 11, 5, 0.6);
}

/** A judged face: its rim and the sign in its corner say the same. */
const judged = (color: Color, rim: string, sign: string) =>
  `<g transform="translate(${MIDDLE} ${MIDDLE}) scale(.94) translate(${-MIDDLE} ${-MIDDLE})">${face(color)}` +
  `<path d="${OUTLINES[color]}" fill="none" stroke="#FFFDF8" stroke-width="13" stroke-linejoin="round"/>` +
  `<path d="${OUTLINES[color]}" fill="none" stroke="${rim}" stroke-width="8" stroke-linejoin="round"/></g>${sign}`;

/**
 * Half of the cream stroke is hidden under the shape, which leaves a rim of 4 that parts the sign
 * from the face behind it.
 */
const sign = (shape: string, material: Material, lines: string) =>
  `<path d="${shape}" fill="none" stroke="#FFFDF8" stroke-width="8"/>` +
  solid(shape, material, { ground: 'dark', depth: 4 }) +
  `<path d="${lines}" fill="none" stroke="#fff" stroke-width="7" stroke-linecap="round" stroke-linejoin="round"/>`;

const check = sign(circle(119, 119, 20), 'leaf', 'M110 120L117 127L129 113');
const cross = sign(
  'M119 97Q122 97 124 99L139 114Q144 119 139 124L124 139Q119 144 114 139L99 124Q94 119 99 114L114 99Q116 97 119 97Z',
  'coral',
  'M112 112L126 126M126 112L112 126',
);

/**
 * The shrinking to 94 % in judged makes room for the rims. There the cream stroke of 13 shows 2.5
 * on either side of the coloured one of 8.
 */
export const faces: Frames = Object.fromEntries(
  COLORS.flatMap((color) => [
    [frameOf(color), svg(SIZE, SIZE, face(color))],
    [frameOf(color, 'boton_bien'), svg(SIZE, SIZE, judged(color, '#47A66B', check))],
    [frameOf(color, 'boton_mal'), svg(SIZE, SIZE, judged(color, '#EF8470', cross))],
  ]),
);
