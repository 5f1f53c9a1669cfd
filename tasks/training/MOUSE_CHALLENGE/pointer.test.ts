import { expect, it } from 'vitest';
import { byJoystick, byMouse } from './pointer';

const before = { x: 960, y: 540 };
const both = (behaviour: number) => ({ x: behaviour, y: behaviour });

it.each([
  { mouse: [1000, 300], behaviours: both(1), pointer: [1000, 300] },
  { mouse: [1000, 300], behaviours: both(2), pointer: [1400, 420] },
  { mouse: [300, 100], behaviours: both(-1), pointer: [1620, 980] },
  { mouse: [300, 100], behaviours: { x: 1, y: -1 }, pointer: [300, 980] },
  // At an edge it stops on that axis only. The bounds themselves lie outside.
  { mouse: [1848, 11], behaviours: both(1), pointer: [960, 11] },
  { mouse: [1847, 10], behaviours: both(1), pointer: [1847, 540] },
  { mouse: [1500, 100], behaviours: both(2), pointer: [960, 140] },
])('the mouse at $mouse puts the pointer at $pointer', ({ mouse, behaviours, pointer }) => {
  const [x, y] = mouse;
  const to = byMouse(before, { x, y }, behaviours);
  expect([Math.round(to.x), Math.round(to.y)]).toEqual(pointer);
});

it.each([
  { behaviour: 1, x: 970 },
  { behaviour: 2, x: 974 },
  { behaviour: -1, x: 950 },
])('the joystick moves it to $x with the behaviour $behaviour', ({ behaviour, x }) => {
  expect(byJoystick(before, { x: 10, y: 0 }, both(behaviour))).toEqual({ x, y: 540 });
});
