import { describe, expect, it } from 'vitest';
import { POOLS } from './pools';
import { distanceOf, hintPath, isSolved, solutionVector, trialOf } from './rules';

describe('the way to the picture', () => {
  it.each([
    { yaw: 180, pitch: 0, ero: -180, eto: 0, distance: 0.5 },
    { yaw: -180, pitch: 0, ero: -180, eto: 0, distance: 0.5 },
    // Turned on and on: the next whole turn counts.
    { yaw: 730, pitch: -350, ero: 10, eto: 10, distance: 20 / 360 },
  ])('from yaw $yaw, pitch $pitch', ({ yaw, pitch, distance, ...errors }) => {
    const vector = solutionVector({ yaw, pitch });
    expect(vector).toMatchObject(errors);
    expect(distanceOf(vector)).toBeCloseTo(distance);
  });

  it.each([
    { error: 0.05, yaw: 20, pitch: -15, solved: true },
    { error: 0.05, yaw: 20, pitch: -16, solved: false },
    { error: 0.09, yaw: 40, pitch: 24, solved: true },
  ])('$yaw and $pitch off at an error of $error: solved $solved', ({ error, solved, ...turn }) => {
    expect(isSolved(solutionVector(turn), error)).toBe(solved);
  });

  it('is shown as the drag that leads there, the other way round with inverted controls', () => {
    const half = solutionVector({ yaw: 180, pitch: 0 });
    const right = { x: expect.closeTo(0.65), y: 0.5 };
    const left = { x: expect.closeTo(0.35), y: 0.5 };
    expect(hintPath(half)).toEqual([right, left]);
    expect(hintPath(half, { x: -1, y: -1 })).toEqual([left, right]);
  });
});

it('a trial has defaults, and moves its background from level 3 on', () => {
  expect(trialOf({ error: 0, animate: false }, 7, 3)).toMatchObject({
    index: 7,
    error: 0.05,
    animate: true,
    show_all: true,
  });
  expect(trialOf({ animate: false }, 7, 2).animate).toBe(false);
  const controls = { x: 1, y: 0 };
  expect(trialOf({ invert_controls: true, controls }, 7, 1).controls).toEqual({ x: -1, y: -1 });
});

it('the pools hold every figure once, 26 each', () => {
  expect(POOLS.map(({ length }) => length)).toEqual(Array(7).fill(26));
  expect(new Set(POOLS.flat()).size).toBe(182);
  expect(POOLS[3][4]).toBe(70);
});
