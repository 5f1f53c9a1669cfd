import { expect, it } from 'vitest';
import { swipeOf } from './swipe';

it.each([
  [0, -101, 'up'],
  [-80, -80, 'up'],
  [0, 101, 'down'],
  [60, 90, 'down'],
  [120, 30, 'aside'],
  [-120, -30, 'aside'],
  [0, -90, undefined],
  [95, 45, undefined],
])('%i across and %i down: %s', (across, down, swipe) => {
  expect(swipeOf(across, down)).toBe(swipe);
});
