/*
 * Checks the solvers against worked numbers and by flying the results. `fly` reckons a place from
 * a launch velocity independently of the solvers, and `expectNear` compares it with the place
 * where the target should be. The last cases cover what has no solution, which stays silent, and
 * invalid input, which warns.
 */
import { describe, expect, it, vi } from 'vitest';
import { Ballistics, type Vector } from './ballistics';

const at = (x: number, y: number, z: number): Vector => ({ x, y, z });
const HERE = at(0, 0, 0);

/** Where something is after a time. */
const fly = (velocity: Vector, gravity: number, seconds: number, from = HERE) =>
  at(
    from.x + velocity.x * seconds,
    from.y + velocity.y * seconds - (gravity * seconds ** 2) / 2,
    from.z + velocity.z * seconds,
  );

const expectNear = (place: Vector, other: Vector) =>
  expect(Math.hypot(place.x - other.x, place.y - other.y, place.z - other.z)).toBeLessThan(1e-6);

describe('ballistics', () => {
  it('throws sideways at a constant speed, and as high as asked', () => {
    const arc = Ballistics.solveLateralStatic(at(0, 1, 0), at(0, 1, 40), 40, 16);
    // The way of 40 at speed 40 takes 1 s. So the upward speed is 4 × 16 − 3 × 1 − 1 = 60, and
    // gravity is −4 × (1 − 32 + 1) = 120. The force is what remains beside the world's: 9.81 − 120
    // = −110.19.
    expect(arc).toMatchObject({ velocity: at(0, 60, 40), gravity: 120 });
    expect(arc!.force.y).toBeCloseTo(-110.19);
  });

  it('leads a ball to a moving target', () => {
    const [target, drift] = [at(10, 1, 0), at(0, 0, 3)];
    const { velocity, gravity, hit } = Ballistics.solveLateralMoving(HERE, target, 5, drift, 8)!;
    // The result holds no time, so it is read from how far the target drifted along z; this needs
    // a drift there other than 0.
    const seconds = (hit.z - target.z) / drift.z;
    expect(Math.hypot(velocity.x, velocity.z)).toBeCloseTo(5);
    expectNear(fly(velocity, gravity, seconds), hit);
  });

  // On level ground sin(2 × angle) = gravity × distance / speed². With 10 × 20 / 400 = 0.5 the
  // angles are 15° and 75°; with gravity 20 it is 1, the very limit of reach, and both ways merge
  // at 45°.
  it.each([
    { gravity: 10, low: 15, high: 75 },
    { gravity: 20, low: 45, high: 45 },
  ])('finds both ways to a target, at gravity $gravity', ({ gravity, low, high }) => {
    const { lowAngle, highAngle } = Ballistics.solveStatic(HERE, at(20, 0, 0), 20, gravity)!;
    const angle = ({ x, y }: Vector) => (Math.atan2(y, x) * 180) / Math.PI;
    expect([angle(lowAngle), angle(highAngle)]).toEqual([
      expect.closeTo(low),
      expect.closeTo(high),
    ]);
  });

  it('finds all ways to a moving target, the quickest first', () => {
    const [target, drift] = [at(12, 2, -3), at(-1, 0.5, 2)];
    const result = Ballistics.solveMoving(HERE, target, 20, drift, 10)!;
    expect([result.s3, result.s4]).toEqual([undefined, undefined]);
    const times = [result.lowAngle, result.highAngle!].map((velocity) => {
      expect(Math.hypot(velocity.x, velocity.y, velocity.z)).toBeCloseTo(20);
      // Ball and target meet where velocity.x × t = target.x + drift.x × t, solved here for t. It
      // works because the throw starts at x = 0.
      const seconds = target.x / (velocity.x - drift.x);
      expectNear(fly(velocity, 10, seconds), fly(drift, 0, seconds, target));
      return seconds;
    });
    expect(times[0]).toBeLessThan(times[1]);
  });

  it('flies farther from a height, and falls as the world does by default', () => {
    // From level ground the reach is speed² / gravity = 400 / 10.
    expect(Ballistics.range(20, 0, 10)).toBeCloseTo(40);
    expect(Ballistics.range(20, 5, 10)).toBeGreaterThan(40);
    expect(Ballistics.range(20, 0)).toBeCloseTo(400 / 9.81);
  });

  // In turn: no sideways way, so the flight would take no time; 50 away with a reach of 40; and a
  // target that flees at 30 from a ball thrown at 2.
  it.each([
    ['straight up', () => Ballistics.solveLateralStatic(HERE, at(0, 5, 0), 40, 16)],
    ['out of reach', () => Ballistics.solveStatic(HERE, at(50, 0, 0), 20, 10)],
    ['too fast a target', () => Ballistics.solveMoving(HERE, at(9, 0, 0), 2, at(30, 0, 0), 10)],
  ])('has no result %s', (_, solve) => {
    expect(solve()).toBeUndefined();
  });

  it('warns of what it cannot reckon with', () => {
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
    expect(Ballistics.solveLateralStatic(HERE, at(1, 2, 3), 0, 16)).toBeUndefined();
    expect(Ballistics.range(1, NaN)).toBeUndefined();
    // Comparing all calls also proves that each bad call warns once, with a single string. Gravity
    // shows as 0 because the world's value replaces it only after the check.
    expect(warn.mock.calls).toEqual([
      [
        'Ballistics: invalid attribute when calling .solveLateralStatic(from, target, speed, height)\n' +
          'speed:\t\t0\nheight:\t\t16\nfrom:\t\t[0, 0, 0]\ntarget:\t\t[1, 2, 3]',
      ],
      [
        'Ballistics: invalid attribute when calling .range(speed, initialHeight, [gravity])\n' +
          'speed:\t\t\t1\ninitialHeight:\tNaN\ngravity:\t\t0',
      ],
    ]);
  });
});
