/*
 * Makes the frames of the service buttons. Each service has a face, which is shown plain and
 * picked up, and a bare picture, which marks its empty place in a paler tone. The kinds of service
 * also get a small dark picture each, shared by all paints of fuel.
 */
import type { Frames } from '#task-framework/task-folder/art';
import {
  type Material,
  circle,
  glint,
  pickedUp,
  solid,
  svg,
  tonesOf,
} from '#task-framework/task-folder/drawing-kit';
import { type Paint, PAINTS, canister, drawn, drop, wrench } from './signs';

/**
 * Button and place share this size and its middle, so they lie exactly on each other. The place
 * has a radius of 92 against the button's 90 and shows as a thin rim.
 */
const SIZE = 214;
const MIDDLE = SIZE / 2;

const button = (material: Material, picture: string) =>
  solid(circle(MIDDLE, MIDDLE, 90), material, { depth: 9 }) +
  picture +
  glint(58, 54, 16, 7) +
  glint(42, 78, 4.5, 3.6, 0.7);

/** A sunk place with a hint of what belongs there. */
const place = (picture: string) =>
  svg(
    SIZE,
    SIZE,
    `<path d="${circle(MIDDLE, MIDDLE, 92)}" fill="#B9D8CF"/>` +
      '<path d="M15 107a92 92 0 0 1 184 0a95 95 0 0 0 -184 0Z" fill="#00484A" opacity=".3"/>' +
      '<path d="M20 132a92 92 0 0 0 174 0a91 87 0 0 1 -174 0Z" fill="#fff" opacity=".8"/>' +
      drawn(picture, '#8DBBB0', MIDDLE, MIDDLE, 1.2),
  );

/**
 * The canister is drawn twice, the deep one 3 to the right and 5 below the white one, so that it
 * looks like a shadow. The sign comes last, on top of the white.
 */
function fuel(paint: Paint): string {
  const { material, sign } = PAINTS[paint];
  const { deep } = tonesOf(material);
  return button(
    material,
    drawn(canister, deep, 109, 108, 1.3) +
      drawn(canister, '#FFFDF8', 106, 103, 1.3) +
      drawn(sign, deep, 104, 114, 1.25),
  );
}

const kinds = { fuel: canister, tools: wrench, water: drop };

const services: Readonly<Record<string, { face: string; picture: string }>> = {
  ...Object.fromEntries(
    (Object.keys(PAINTS) as Paint[]).map((paint) => [
      `fuel${paint}`,
      { face: fuel(paint), picture: canister },
    ]),
  ),
  tools: {
    face: button('cream', drawn(wrench, tonesOf('ink').base, 100, 112, 1.35)),
    picture: wrench,
  },
  water: {
    face: button(
      'cream',
      drawn(drop, tonesOf('blue').shade, MIDDLE, 106, 1.35) +
        '<path d="M82 122Q84 142 102 146" fill="none" stroke="#fff" stroke-width="8" stroke-linecap="round"/>',
    ),
    picture: drop,
  },
};

/**
 * Three frames come from each service, for example fuelRed, fuelRed_hover and fuelRed_background.
 * The suffixes are part of the names by which frames are found.
 */
export const buttons: Frames = {
  ...Object.fromEntries(
    Object.entries(services).flatMap(([name, { face, picture }]) => [
      [name, svg(SIZE, SIZE, face)],
      [`${name}_hover`, svg(SIZE, SIZE, pickedUp(face))],
      [`${name}_background`, place(picture)],
    ]),
  ),
  ...Object.fromEntries(
    Object.entries(kinds).map(([kind, picture]) => [
      `${kind}_black`,
      svg(96, 96, drawn(picture, '#173E41', 48, 48)),
    ]),
  ),
  forbidden_shadow: place(
    '<path d="M-20 -20L20 20M20 -20L-20 20" stroke-width="14" stroke-linecap="round"/>',
  ),
};
