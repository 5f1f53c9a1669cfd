import { expect, it } from 'vitest';
import { inLightness } from './lightness';

it.each([
  // L* of these greys is 50, 68 and 32.
  { colour: '#777777', steps: 18, to: '#A6A6A6' },
  { colour: '#777777', steps: -18, to: '#4B4B4B' },
  { colour: '#C23A2E', steps: 0, to: '#C23A2E' },
  { colour: '#FFF7CF', steps: 18, to: '#FFFFFF' },
  { colour: '#0D2D30', steps: -36, to: '#000000' },
])('$colour by $steps steps: $to', ({ colour, steps, to }) => {
  expect(inLightness(colour, steps)).toBe(to);
});
