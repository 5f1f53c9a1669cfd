import { expect, it } from 'vitest';
import { placeBoard, placeInRow } from './layout';

const lying = { width: 1000, height: 600 };
const padding = { top: 20, right: 40, bottom: 0, left: 0 };

it.each([
  [{}, { left: 230, top: 30, width: 540 }],
  [{ scale: 0.5 }, { left: 365, top: 165, width: 270 }],
  [{ bar: 250 }, { left: 250, top: 50, width: 500 }],
  // Three quarters as wide, and lower by an eighth.
  [{ hasCaption: true }, { left: 297.5, top: 97.5, width: 405 }],
  [{ padding }, { left: 230, top: 30, width: 540 }],
  [{ padding: { ...padding, right: 0 } }, { left: 230, top: 40, width: 540 }],
])('fits a board into the playing area with %o', (options, place) => {
  expect(placeBoard(lying, { aspect: 1, offset: 5, ...options })).toEqual(place);
});

it('puts small boards side by side without touching', () => {
  const [first, second] = [0, 1].map((i) => placeInRow(lying, 5, i, 5));
  expect(second.left).toBeGreaterThan(first.left + first.width);
  const last = placeInRow(lying, 5, 4, 5);
  expect(last.left + last.width).toBeLessThanOrEqual(lying.width);
});
