import type { Color } from './colors';

export const TONES: Record<Color, string> = {
  blue: '#3f6fd8',
  green: '#2f9e5b',
  magenta: '#d9489a',
  red: '#dd4a38',
  yellow: '#ffc229',
};
export const CREAM = '#fffdf8';
export const SAND = '#eadcc3';
export const INK = '#173e41';
export const TEAL = '#17827a';
export const CORAL = '#ef8470';
export const RED = '#d9503f';
export const AMBER = '#ffbb01';
export const HEART = '#e8637f';
export const GREY = '#9fb0ae';
/** Shadows: see-through for what moves, else as they look on the court and on the grass. */
export const SHADOW = '#003536';
export const SHADE = '#86b6b5';
export const GRASS_SHADE = '#9cc8a8';
