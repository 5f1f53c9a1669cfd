/*
 * Checks that clicks become percentages from the middle of the field, and that an obstacle's
 * second point counts from its first: x is 15 - 10 = 5.
 */
import { expect, it } from 'vitest';
import { addPoint, getRelativePosition } from './scenario-editor';

it('the editor gives places and outlines as layouts have them', () => {
  expect(getRelativePosition({ x: 960, y: 40 })).toEqual([0, -50]);
  const clicks = [
    { x: 1090, y: 540 },
    { x: 1155, y: 640 },
  ].map(getRelativePosition);
  const outline = (isObstacle: boolean) =>
    clicks.reduce<number[]>((points, place) => addPoint(points, place, isObstacle), []);
  expect(outline(false)).toEqual([10, 0, 15, 10]);
  expect(outline(true)).toEqual([10, 0, 5, 10]);
});
