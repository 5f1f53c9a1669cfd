/*
 * Checks the box physics with numbers small enough to follow by hand: moving under gravity,
 * landing, swapping speeds and turning back at edges.
 */
import { describe, expect, it } from 'vitest';
import { collide, keepInside, moveBox, touches, type Box } from './boxes';

const box = (parts: Partial<Box>): Box => {
  return { x: 0, y: 0, width: 40, height: 40, vx: 0, vy: 0, ...parts };
};

describe('boxes', () => {
  it.each([30, 60, 120])('jump as high at %i steps a second', (steps) => {
    const frog = box({ vy: -1000, gravity: 4000 });
    let top = 0;
    for (let step = 0; step < steps; step++) {
      moveBox(frog, 1 / steps);
      top = Math.min(top, frog.y);
    }
    // The peak is 1000² / (2 · 4000) = 125 pixels, at 0.25 s. At 30 steps a second no step falls
    // on that moment, and the highest one seen is about 124.4.
    expect(top).toBeGreaterThan(-126);
    expect(top).toBeLessThan(-120);
  });

  it('fall onto a stone and stand, and jump off it', () => {
    const frog = box({ y: -60, gravity: 4000 });
    const stone = box({ y: 40, width: 200, fixed: true });
    for (let step = 0; step < 60; step++) {
      moveBox(frog, 1 / 60);
      collide(frog, stone);
    }
    expect(frog.y).toBeCloseTo(0);
    expect(frog.vy).toBeCloseTo(0);
    expect(stone).toMatchObject({ x: 0, y: 40 });

    // One pixel deep but already rising: the push up goes the same way as the speed, so the jump
    // is kept.
    frog.y = 1;
    frog.vy = -1000;
    expect(collide(frog, stone)).toBe(true);
    expect(frog.vy).toBe(-1000);
  });

  it.each([
    { name: 'side by side', a: { x: 0, vx: 5, vy: 3 }, b: { x: 30, vx: -2, vy: 3 }, vx: [-2, 5] },
    { name: 'already parting', a: { x: 0, vx: -5 }, b: { x: 30, vx: 5 }, vx: [-5, 5] },
    { name: 'one behind the other', a: { x: 0, vx: 5 }, b: { x: 30, vx: 1 }, vx: [1, 5] },
  ])('swap their speeds and part: $name', ({ a, b, vx }) => {
    const [left, right] = [box({ ...a, bounce: 1 }), box({ ...b, bounce: 1 })];
    expect(collide(left, right)).toBe(true);
    expect([left.vx, right.vx]).toEqual(vx);
    // The boxes overlap by 40 - 30 = 10, and each gives way by 5. Edges that just meet don't count
    // as touching.
    expect([left.x, right.x]).toEqual([-5, 35]);
    expect(touches(left, right)).toBe(false);
  });

  it('turn back from the edges of their area', () => {
    const area = { left: 0, top: 0, right: 400, bottom: 300 };
    const orb = box({ x: 390, y: 15, vx: 5, vy: -5, bounce: 1 });
    // The middle must stay 20 from each edge, so x goes back by 10 and y down by 5.
    keepInside(orb, area);
    expect(orb).toMatchObject({ x: 380, y: 20, vx: -5, vy: 5 });
  });
});
