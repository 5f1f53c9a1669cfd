/*
 * Checks the geometry of tooltips with plain numbers and no page. It follows the order in which a
 * place is found: a side is preferred, the arrow's tip is set beside the target, a side with room
 * is chosen, and the box is moved inside while its arrow stays at the target.
 */
import { expect, it } from 'vitest';
import {
  type SenseChoice,
  arrowAlong,
  moveInside,
  pointBeside,
  preferredSide,
  sideWithRoom,
} from './placing';

const frame = { x: 0, y: 0, width: 960, height: 540 };

/** A target of the canvas at half its size, so that the gap of 8 comes to 4. */
const targetAt = (x: number, y: number, width = 50, height = 25) => ({
  box: { x: x - width / 2, y: y - height / 2, width, height },
  frame,
  gap: { x: 4, y: 4 },
});

// With null the angle decides. At 480, 20 it is 2π, sector 6, "top"; at 470, 20 it is about 0.04,
// sector 0, "left".
it.each<[x: number, y: number, sense: SenseChoice | null, side: string]>([
  [480, 270, 'horizontal', 'left'],
  [481, 270, 'horizontal', 'right'],
  [480, 270, 'vertical', 'top'],
  [480, 271, 'vertical', 'bottom'],
  [480, 270, 'right', 'right'],
  [480, 270, null, 'bottom'],
  [480, 20, null, 'top'],
  [470, 20, null, 'left'],
  [20, 270, null, 'left'],
  [940, 270, null, 'right'],
  [480, 520, null, 'bottom'],
])('a target at %i, %i with the sense %s gets the side %s', (x, y, sense, side) => {
  expect(preferredSide(targetAt(x, y), sense)).toBe(side);
});

it('stands clear of its target, on whole pixels', () => {
  // 270 + 12.5 + 4 = 286.5, rounded down.
  expect(pointBeside(targetAt(480, 270), 'top')).toEqual({ x: 480, y: 286 });
  expect(pointBeside(targetAt(480, 270), 'right')).toEqual({ x: 451, y: 270 });
});

it.each([
  { x: 100, size: { width: 300, height: 100 }, side: 'left', width: 300 },
  // Turned to the other side, above or below, and made narrower, in this order.
  { x: 800, size: { width: 300, height: 100 }, side: 'right', width: 300 },
  { x: 480, size: { width: 600, height: 200 }, side: 'top', width: 600 },
  { x: 480, size: { width: 600, height: 400 }, side: 'left', width: 451 },
])('a tooltip of $size.width × $size.height at $x takes the side "$side"', (wanted) => {
  const { x, size, side, width } = wanted;
  // In the last row no side has room. Left and right tie at 960 − 509 = 451, left wins, and the
  // width shrinks to that.
  expect(sideWithRoom('left', targetAt(x, 260), size, frame)).toEqual({ side, width });
});

it('keeps its arrow at the target when it has to move, and off its corners', () => {
  const tip = { x: 30, y: 100 };
  const told = { x: tip.x - 150, y: tip.y, width: 300, height: 80 };
  const box = { ...told, ...moveInside(told, frame) };
  expect(box).toMatchObject({ x: 0, y: 100 });
  expect(arrowAlong('top', tip, box)).toBe(30);
  expect(arrowAlong('top', { x: 2, y: 100 }, box)).toBe(30);
  expect(arrowAlong('top', { x: 150, y: 100 }, box)).toBe(150);
  // Half of 40 is less than the corner's 30, so the arrow sits in the middle.
  expect(arrowAlong('left', tip, { ...box, height: 40 })).toBe(20);
});
