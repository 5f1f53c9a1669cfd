import { expect, it } from 'vitest';
import { closenessAt, steer } from './steering';

it.each([
  { bounds: { on: 10, near: 42 }, ends: [9.9, 10, 41.9, 42] },
  { bounds: { on: 20, near: 40 }, ends: [19.9, 20, 39.9, 40] },
])('tells where the cursor is within $bounds', ({ bounds, ends }) => {
  expect(ends.map((distance) => closenessAt(distance, bounds))).toEqual([
    'on',
    'near',
    'near',
    'off',
  ]);
});

const BALL = { x: 500, y: 300 };

it.each([
  { story: 'goes where the joystick points', cursor: [510, 300], by: [2, -1], to: [512, 299] },
  {
    story: 'is held 50 from the ball before it moves',
    cursor: [900, 0],
    by: [2, 0],
    to: [552, 250],
  },
  { story: 'comes to a ball far away', cursor: [0, 0], by: [0, 0], to: [450, 250] },
])('the cursor $story', ({ cursor: [x, y], by, to }) => {
  const end = steer({ x, y }, BALL, { x: by[0], y: by[1] });
  expect([end.x, end.y]).toEqual(to);
});

it('keeps the cursor in the field, on one axis whatever the other does', () => {
  const corner = steer({ x: 2, y: 40 }, { x: 20, y: 40 }, { x: -2, y: 1 });
  expect(corner).toEqual({ x: 2, y: 41 });
  expect(steer({ x: 1006, y: 655 }, { x: 990, y: 640 }, { x: 2, y: 2 })).toEqual({
    x: 1006,
    y: 655,
  });
});
