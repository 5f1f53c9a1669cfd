import type { Color } from './road';

export const TONES: Record<Color, string> = { a: '#ffbb01', r: '#e0655a', v: '#47a66b' };
export const INK = '#173e41';
export const CREAM = '#fbf3e4';
/** Where the ground meets the sky. The background picture has the same tone there. */
export const HAZE = '#e3f1e4';
export const GROUND = '#bfe3c2';
export const TARMAC = '#71908f';
