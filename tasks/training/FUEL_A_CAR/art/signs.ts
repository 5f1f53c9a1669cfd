/*
 * Holds the signs and pictures that several drawings share, as SVG fragments around the point 0 0.
 * They carry no colour of their own: drawn moves and scales them and passes on one tone for fill
 * and stroke. Its stroke width is 0, so a shape is outlined only if it sets a width itself, and
 * line signs switch the fill off.
 */
import type { Material } from '#task-framework/task-folder/drawing-kit';

/** Each colour of cars and fuel also has a sign. */
export const PAINTS = {
  Yellow: { material: 'amber', sign: '<circle r="11"/>' },
  Blue: {
    material: 'navy',
    sign: '<path d="M-14 4Q-7 -10 0 0T14 -4" fill="none" stroke-width="8" stroke-linecap="round"/>',
  },
  Purple: {
    material: 'violet',
    sign: '<path d="M0 -11L12 9H-12Z" stroke-width="4" stroke-linejoin="round"/>',
  },
  Red: {
    material: 'red',
    sign: '<path d="M-9 -9L9 9M9 -9L-9 9" fill="none" stroke-width="8" stroke-linecap="round"/>',
  },
} satisfies Record<string, { material: Material; sign: string }>;

/**
 * Follows the keys of PAINTS, so a new paint extends the type by itself.
 */
export type Paint = keyof typeof PAINTS;

/** Drawn in one tone, round its middle. */
export const drawn = (picture: string, tone: string, x: number, y: number, size = 1) =>
  `<g transform="translate(${x} ${y}) scale(${size})" fill="${tone}" stroke="${tone}" stroke-width="0">${picture}</g>`;

/** A canister with spout and handle. */
export const canister =
  '<path d="M-22 -34H6Q10 -34 13 -31L20 -24L27 -31L34 -24L25 -14Q27 -11 27 -7V32Q27 40 19 40H-22Q-30 40 -30 32V-26Q-30 -34 -22 -34ZM-18 -24V-17H4V-24Z" fill-rule="evenodd"/>';

/**
 * Drawn upright and tilted by its own rotation, which applies before the move and scale of drawn.
 */
export const wrench =
  '<path transform="rotate(45)" d="M-9 -8V30A9 9 0 0 0 9 30V-8A21 21 0 0 0 10 -44V-27L0 -21L-10 -27V-44A21 21 0 0 0 -9 -8Z"/>';

export const drop = '<path d="M0 -40C14 -20 28 -4 28 14A28 28 0 0 1 -28 14C-28 -4 -14 -20 0 -40Z"/>';
