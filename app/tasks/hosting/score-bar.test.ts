import { expect, it } from 'vitest';
import { fillSize, timeText } from './score-bar';

it.each([
  [125, '2:05'],
  [59.7, '0:59'],
  [600, '10:00'],
  [-0.05, '0:00'], // A countdown may pass its end by a tick.
  [NaN, '0:00'],
])('shows %s seconds as %s', (seconds, text) => expect(timeText(seconds)).toBe(text));

it.each([
  [37, 120, '30.8%'],
  [150, 100, '150%'],
  [5, 0, undefined],
])('fills the bar for %s of %s by %s', (score, target, size) =>
  expect(fillSize(score, target)).toBe(size),
);
