export interface OrbitOptions {
  /** Least and greatest values; without limits when left out. */
  pitch?: readonly [min: number, max: number];
  distance?: readonly [min: number, max: number];
  /** Seconds in which a move is made up for; at once when left out. */
  inertia?: number;
}

interface Angles {
  /** Degrees about the vertical. They are never wrapped: each whole turn adds 360. */
  yaw: number;
  /** Degrees up and down. */
  pitch: number;
}

interface View extends Angles {
  distance: number;
}

/** A still moving view is closer to its goal than this when it counts as at rest, in degrees. */
const REST = 1;

const clamp = (value: number, [min, max]: readonly [number, number] = [-Infinity, Infinity]) =>
  Math.min(Math.max(value, min), max);

/** Turns a thing, or a camera about it: by two angles, and with a distance. */
export class Orbit {
  /** As it is shown now. */
  readonly view: View = { yaw: 0, pitch: 0, distance: 0 };
  private readonly goal: View = { yaw: 0, pitch: 0, distance: 0 };

  constructor(private readonly options: OrbitOptions = {}) {}

  get isAtRest(): boolean {
    const { view, goal } = this;
    return Math.hypot(goal.yaw - view.yaw, goal.pitch - view.pitch) < REST;
  }

  /** Jumps there. */
  set({ yaw, pitch, distance }: Partial<View>): void {
    this.aim({
      yaw: yaw ?? this.goal.yaw,
      pitch: pitch ?? this.goal.pitch,
      distance: distance ?? this.goal.distance,
    });
    Object.assign(this.view, this.goal);
  }

  turn(yaw: number, pitch: number): void {
    const { goal } = this;
    this.aim({ ...goal, yaw: goal.yaw + yaw, pitch: goal.pitch + pitch });
  }

  /** Comes nearer by a share of the distance. */
  zoom(share: number): void {
    this.aim({ ...this.goal, distance: this.goal.distance * (1 - share) });
  }

  /** One step of play. */
  step(seconds: number): void {
    const { view, goal, options } = this;
    const part = options.inertia ? Math.min(seconds / options.inertia, 1) : 1;
    view.yaw += (goal.yaw - view.yaw) * part;
    view.pitch += (goal.pitch - view.pitch) * part;
    view.distance += (goal.distance - view.distance) * part;
  }

  /** Begins where a camera at `from` looks at `pivot`. */
  lookFrom(from: pc.Vec3, pivot: pc.Vec3): void {
    const way = pivot.clone().sub(from);
    const degrees = 180 / Math.PI;
    this.set({
      yaw: Math.atan2(-way.x, -way.z) * degrees,
      pitch: Math.atan2(way.y, Math.hypot(way.x, way.z)) * degrees,
      distance: way.length(),
    });
  }

  /** Puts a camera where the view is, looking at `pivot`. */
  place(camera: pc.Entity, pivot: pc.Vec3): void {
    const { yaw, pitch, distance } = this.view;
    camera.setEulerAngles(pitch, yaw, 0);
    camera.setPosition(pivot.clone().sub(camera.forward.mulScalar(distance)));
  }

  private aim({ yaw, pitch, distance }: View): void {
    Object.assign(this.goal, {
      yaw,
      pitch: clamp(pitch, this.options.pitch),
      distance: clamp(distance, this.options.distance),
    });
  }
}
