/*
 * Tests the orbit's two halves: turn and zoom move only a goal, which the shown view nears at each
 * step, and lookFrom and place undo each other. A camera's position becomes angles and a distance,
 * and must come back from them.
 */
import * as engine from 'playcanvas';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Orbit } from './orbit';

beforeEach(() => void vi.stubGlobal('pc', engine));
afterEach(() => void vi.unstubAllGlobals());

it('follows its goal with inertia, and keeps within its limits', () => {
  const orbit = new Orbit({ inertia: 0.5, pitch: [-90, 90], distance: [2, 20] });
  orbit.set({ distance: 10 });
  orbit.turn(100, 200);
  orbit.zoom(0.95);
  expect(orbit.isAtRest).toBe(false);
  orbit.step(0.1);
  // The step covers 0.1 / 0.5 = 0.2 of the way. The goals are yaw 100, pitch 200 held at 90, and
  // distance 0.5 held at 2.
  expect(orbit.view).toEqual({ yaw: 20, pitch: 18, distance: 8.4 });
  for (let step = 0; step < 60; step++) orbit.step(0.1);
  expect(orbit.isAtRest).toBe(true);
  expect(orbit.view.pitch).toBeCloseTo(90, 1);
});

it('begins with a camera where it stands, upright and looking at the pivot', () => {
  const [from, pivot] = [new engine.Vec3(-5, 7, 38), new engine.Vec3(3.5, 1.5, 47.5)];
  const orbit = new Orbit();
  const camera = new engine.Entity('Camera', {} as engine.AppBase);
  orbit.lookFrom(from, pivot);
  orbit.place(camera, pivot);

  expect(camera.getPosition().distance(from)).toBeLessThan(0.001);
  expect(pivot.clone().sub(from).normalize().dot(camera.forward)).toBeCloseTo(1);
  expect(camera.up.y).toBeGreaterThan(0);
  expect(camera.right.y).toBeCloseTo(0);
});
