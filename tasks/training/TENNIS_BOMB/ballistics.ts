/** The engine's vectors fit, too. */
export interface Vector {
  x: number;
  y: number;
  z: number;
}

/** A flight that goes sideways at a constant speed, and as high as it was asked to. */
export interface LateralArc {
  velocity: Vector;
  /** What a body of unit mass needs beside the world's gravity to fly so. */
  force: Vector;
  /** How fast the flight falls. */
  gravity: number;
}

export interface MeetingArc extends LateralArc {
  /** Where the target is when it is met. */
  hit: Vector;
}

/** Launch velocities, the earliest meeting first. */
export interface MovingSolutions {
  lowAngle: Vector;
  highAngle?: Vector;
  s3?: Vector;
  s4?: Vector;
}

const WORLD_GRAVITY = -9.81;
const UP: Vector = { x: 0, y: 1, z: 0 };

/** Finds how something has to be thrown to reach a target. Without a solution there is no result. */
export const Ballistics = {
  /** How far something flies at most, over a plane that lies `initialHeight` lower. */
  range(speed: number, initialHeight: number, gravity = 0): number | undefined {
    const isValid = speed > 0 && Number.isFinite(gravity) && Number.isFinite(initialHeight);
    if (!isValid) {
      return reject('range(speed, initialHeight, [gravity])', [
        ['speed', 3, speed],
        ['initialHeight', 1, initialHeight],
        ['gravity', 2, gravity],
      ]);
    }
    const g = gravity || -WORLD_GRAVITY;
    const square = speed ** 2 + 2 * g * initialHeight;
    return square < 0 ? undefined : (speed * Math.sqrt(square)) / g;
  },

  solveStatic(
    from: Vector,
    target: Vector,
    speed: number,
    gravity = 0,
  ): { lowAngle: Vector; highAngle: Vector } | undefined {
    if (!(speed > 0 && isVector(from) && isVector(target))) {
      return reject('solveStatic(from, target, speed, [gravity])', [
        ['speed', 3, speed],
        ['from', 3, from],
        ['target', 3, target],
        ['gravity', 2, gravity],
      ]);
    }
    const g = gravity || -WORLD_GRAVITY;
    const way = between(from, target);
    const distance = Math.hypot(way.x, way.z);
    const square = speed ** 2;
    const under = square ** 2 - g * (g * distance ** 2 + 2 * way.y * square);
    if (under < 0) return undefined;

    // Straight up any direction will do.
    const ahead = distance > 0 ? scaled(way, 1 / distance) : { x: 0, z: 0 };
    const launch = (root: number) => {
      const angle = Math.atan2(square + root, g * distance);
      const flat = speed * Math.cos(angle);
      return { x: ahead.x * flat, y: speed * Math.sin(angle), z: ahead.z * flat };
    };
    return { lowAngle: launch(-Math.sqrt(under)), highAngle: launch(Math.sqrt(under)) };
  },

  solveMoving(
    from: Vector,
    target: Vector,
    speed: number,
    velocity: Vector,
    gravity = 0,
  ): MovingSolutions | undefined {
    if (!(speed > 0 && [from, target, velocity].every(isVector))) {
      return reject('solveMoving(from, target, speed, velocity, [gravity])', [
        ['speed', 3, speed],
        ['from', 3, from],
        ['velocity', 2, velocity],
        ['target', 1, target],
        ['gravity', 2, gravity],
      ]);
    }
    const g = gravity || -WORLD_GRAVITY;
    const way = between(from, target);
    const times = positiveRoots([
      dot(way, way),
      2 * dot(way, velocity),
      dot(velocity, velocity) + g * way.y - speed ** 2,
      g * velocity.y,
      g ** 2 / 4,
    ]);
    const [lowAngle, highAngle, s3, s4] = times.map((t) =>
      add(add(scaled(way, 1 / t), velocity), scaled(UP, (g * t) / 2)),
    );
    return lowAngle && { lowAngle, highAngle, s3, s4 };
  },

  /** `height` is where the ball is in the middle of its flight. */
  solveLateralStatic(
    from: Vector,
    target: Vector,
    speed: number,
    height: number,
  ): LateralArc | undefined {
    if (!(speed > 0 && height > 0 && isVector(from) && isVector(target))) {
      return reject('solveLateralStatic(from, target, speed, height)', [
        ['speed', 2, speed],
        ['height', 2, height],
        ['from', 2, from],
        ['target', 2, target],
      ]);
    }
    const seconds = Math.hypot(target.x - from.x, target.z - from.z) / speed;
    return seconds > 0 ? arcThrough(from, height, target, seconds) : undefined;
  },

  solveLateralMoving(
    from: Vector,
    target: Vector,
    speed: number,
    velocity: Vector,
    height: number,
  ): MeetingArc | undefined {
    if (!(speed > 0 && height > 0 && [from, target, velocity].every(isVector))) {
      return reject('solveLateralMoving(from, target, speed, velocity, height)', [
        ['speed', 2, speed],
        ['height', 2, height],
        ['from', 2, from],
        ['target', 2, target],
        ['velocity', 1, velocity],
      ]);
    }
    const way = { ...between(from, target), y: 0 };
    const drift = { ...velocity, y: 0 };
    const [seconds] = positiveRoots([
      dot(way, way),
      2 * dot(way, drift),
      dot(drift, drift) - speed ** 2,
    ]);
    if (!seconds) return undefined;
    const hit = add(target, scaled(velocity, seconds));
    return { ...arcThrough(from, height, hit, seconds), hit };
  },
};

/** The parabola that is at a height after half its time, and at its end after all of it. */
function arcThrough(from: Vector, height: number, end: Vector, seconds: number): LateralArc {
  const gravity = (-4 * (from.y - 2 * height + end.y)) / seconds ** 2;
  return {
    velocity: {
      x: (end.x - from.x) / seconds,
      y: (4 * height - 3 * from.y - end.y) / seconds,
      z: (end.z - from.z) / seconds,
    },
    force: { x: 0, y: -(WORLD_GRAVITY + gravity), z: 0 },
    gravity,
  };
}

/** Rising real roots above 0 of c0 + c1 t + c2 t² + … */
function positiveRoots(coefficients: readonly number[]): number[] {
  const highest = coefficients.findLastIndex((factor) => factor !== 0);
  if (highest < 1) return [];
  const factors = coefficients.slice(0, highest + 1);
  const valueAt = (t: number) => factors.reduceRight((sum, factor) => sum * t + factor, 0);
  // No root lies farther out.
  const limit = 1 + Math.max(...factors.map((factor) => Math.abs(factor / factors[highest])));
  // Between two turns the curve only rises or only falls.
  const turns = positiveRoots(factors.slice(1).map((factor, i) => factor * (i + 1)));
  const borders = [0, ...turns, limit];
  const roots = borders.slice(1).flatMap((end, i) => {
    let [low, high] = [borders[i], end];
    const sign = Math.sign(valueAt(high));
    if (sign === 0) return [high];
    if (Math.sign(valueAt(low)) !== -sign) return [];
    for (let half = 0; half < 80; half++) {
      const middle = (low + high) / 2;
      if (Math.sign(valueAt(middle)) === sign) high = middle;
      else low = middle;
    }
    return [high];
  });
  return [...new Set(roots)];
}

type Argument = readonly [name: string, tabs: number, value: unknown];

function reject(call: string, values: readonly Argument[]): undefined {
  const lines = values.map(([name, tabs, value]) => `${name}:${'\t'.repeat(tabs)}${show(value)}`);
  const header = `Ballistics: invalid attribute when calling .${call}`;
  console.warn([header, ...lines].join('\n'));
  return undefined;
}

const show = (value: unknown) =>
  isVector(value) ? `[${value.x}, ${value.y}, ${value.z}]` : String(value);

const isVector = (value: unknown): value is Vector =>
  typeof value === 'object' &&
  value !== null &&
  (['x', 'y', 'z'] as const).every((side) => Number.isFinite((value as Partial<Vector>)[side]));

const dot = (a: Vector, b: Vector) => a.x * b.x + a.y * b.y + a.z * b.z;
const add = (a: Vector, b: Vector): Vector => ({ x: a.x + b.x, y: a.y + b.y, z: a.z + b.z });
const scaled = ({ x, y, z }: Vector, by: number): Vector => ({ x: x * by, y: y * by, z: z * by });
const between = (from: Vector, to: Vector) => add(to, scaled(from, -1));
