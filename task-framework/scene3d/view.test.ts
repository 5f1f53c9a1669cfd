import { expect, it } from 'vitest';
import { fitPart } from './view';

const part = { fov: 40, aspect: 1.5 };

it.each([
  { what: 'a wide screen', width: 1000, height: 500, insets: [20, 0, 30, 100] },
  { what: 'an upright screen', width: 390, height: 844, insets: [60, 0, 0, 0] },
])('fits the part between the insets of $what', ({ width, height, insets }) => {
  const [top, right, bottom, left] = insets;
  const { fov, offset } = fitPart(part, width, height, { top, right, bottom, left });

  // A corner of the part, as the camera projects it: in halves of the picture from its middle.
  const half = (degrees: number) => Math.tan((degrees / 2) * (Math.PI / 180));
  const upper = half(part.fov) / half(fov) - offset[1];
  const rightmost = (half(part.fov) * part.aspect * height) / width / half(fov) - offset[0];
  const free = { upper: 1 - (2 * top) / height, rightmost: 1 - (2 * right) / width };
  expect(upper).toBeLessThanOrEqual(free.upper + 1e-9);
  expect(rightmost).toBeLessThanOrEqual(free.rightmost + 1e-9);
  expect(Math.min(free.upper - upper, free.rightmost - rightmost)).toBeCloseTo(0);
});
