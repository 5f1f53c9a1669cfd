/*
 * Checks the growth formulas of endless play and the patterns that read a formula's number out of
 * a text.
 */
import { describe, expect, it } from 'vitest';
import { GAME_EVENTS_TARGET_FUNCTIONS as functions } from './constants';

describe('targets of endless play', () => {
  // The index serves as the iteration. EXPONENTIAL from 2 by 2 gives (2 * 0) ** 2 = 0, then 4,
  // then 16; from 0 every power is 1, even 0 ** 0.
  it.each([
    ['LINEAL', 20, 2, [20, 22, 24]],
    ['PERCENTAGE', 20, 10, [20, 22, 24]],
    ['POTENTIAL', 20, 2, [21, 22, 24, 28]],
    ['EXPONENTIAL', 2, 2, [0, 4, 16]],
    ['EXPONENTIAL', 0, 2, [1, 1, 1]],
  ] as const)('%s from %d by %d', (name, start, step, targets) => {
    expect(targets.map((_, i) => functions[name].fn(start, [step], i))).toEqual(targets);
  });

  it.each([
    ['PERCENTAGE(20)', '20'],
    ['percentage(12,5)', '12,5'],
    ['Percentage(12.5)', '12.5'],
    ['PERCENTAGE( 20)', undefined],
    ['PERCENTAGE(-20)', undefined],
    ['PERCENTAGE(.5)', undefined],
    ['PERCENTAGE()', undefined],
    ['PERCENTAGE(20) ', undefined],
  ])('"%s" names the number %s', (text, number) => {
    expect(functions.PERCENTAGE.regex.exec(text)?.[1]).toBe(number);
  });
});
