import { randomFraction } from '#task-framework/core/random';
import type { Colour } from './fragments';

/** All four values from 0 to 1. */
export function hslToRgb(hue: number, saturation: number, lightness: number): Colour {
  const reach = saturation * Math.min(lightness, 1 - lightness);
  const part = (shift: number) => {
    const sixth = (shift + 12 * hue) % 12;
    return lightness - reach * Math.max(-1, Math.min(sixth - 3, 9 - sixth, 1));
  };
  return [part(0), part(8), part(4)];
}

const randomHue = () => hslToRgb(randomFraction(), 0.8, 0.5);

/** The colours in which a figure floats until it is solved: its own, tones of a single one, or any. */
export function shownColours(own: readonly Colour[], palette?: string): readonly Colour[] {
  if (palette === 'random') return own.map(randomHue);
  if (palette !== 'gradient') return own;
  const hue = randomHue();
  return own.map((colour) => inTone(hue, colour));
}

/** As bright as the other colour. */
export function inTone([red, green, blue]: Colour, other: Colour): Colour {
  const lightness = Math.hypot(...other) / Math.sqrt(3);
  return [red * lightness, green * lightness, blue * lightness];
}
