import type { EngineClock } from '#task-framework/core/engine-clock';
import type { Point } from '#task-framework/core/screen-points';
import { Physics } from '#task-framework/game/physics';
import type { Body } from '#task-framework/game/physics/body';
import type { Drag } from '#task-framework/game/physics/joint';
import { type Polygon, toPoints } from '#task-framework/game/polygons';
import {
  type ItemRecord,
  SIZES,
  type ScenarioLayout,
  bombScale,
  pointAt,
  startOf,
  toPixels,
  toWorld,
} from './layouts';
import { Obstacle } from './obstacle';

/** Categories of bodies that the bee notices. */
export const BALLOON = 2;
export const BOMB = 3;

const BEE_SIZE = 36;
const BALLOON_PICTURE = { width: 200, height: 240 };
/** Where the bee has got through a wall, it is put back after so long. */
const WATCH_MS = 100;
const BOMB_RADIUS = 80;

/** Sectors open and close about this point; see `isSwept`. */
const SWEEP_MIDDLE = pointAt([-11.66, -0.2]);
const SWEEP = { ms: 7550, opensAt: 2000, closesAt: 4500, endsAt: 7000 };

export interface FieldOptions {
  view?: { x: number; y: number; angle: number };
  /** The sectors of this field touch each other, and would hurt where none is to be seen. */
  hasSweep?: boolean;
  /** Smaller steps, in which the bee also flies more slowly. */
  isFine?: boolean;
}

/** The bodies of a field: walls, bee, balloons, bombs and obstacles. */
export class Field {
  readonly bee: Body;
  readonly obstacles: readonly Obstacle[];
  private readonly physics = new Physics();
  private readonly safes: readonly Body[];
  private readonly outline: readonly Point[];
  private readonly hasSweep: boolean;
  private readonly since: number;
  private lastCorrectPosition: Point;
  private beeMouseJoint?: Drag;

  constructor(
    layout: ScenarioLayout,
    private readonly clock: EngineClock,
    { view, hasSweep = false, isFine = false }: FieldOptions = {},
  ) {
    const { physics } = this;
    if (isFine) {
      Object.assign(physics, {
        stepsPerSecond: 120,
        velocityIterations: 10,
        positionIterations: 5,
      });
    }
    const bounds = toWorld(layout.bounds);
    const still = { x: 0, y: 0, moves: false };
    physics.add({ ...still, shape: { loop: bounds } });
    this.outline = toPoints(bounds);
    this.safes = (layout.safes ?? []).map(({ position, polygon }) =>
      physics.add({
        ...pointAt(position),
        moves: false,
        sensor: true,
        shape: { polygon: toPixels(polygon) },
      }),
    );
    this.obstacles = layout.obstacles.map(
      (record) => new Obstacle(physics, clock, record, layout.animations),
    );
    this.lastCorrectPosition = startOf(layout);
    this.bee = physics.add({
      ...this.lastCorrectPosition,
      angle: 90,
      upright: true,
      shape: { box: [BEE_SIZE, BEE_SIZE] },
      view,
    });
    this.hasSweep = hasSweep;
    this.since = clock.ms;
    clock.every(WATCH_MS, () => this.keepInside());
  }

  addBalloon({ position, size }: ItemRecord, owner?: unknown): Body {
    const shape = { polygon: balloonShape(SIZES[size]) };
    return this.addItem(position, { shape, category: BALLOON, owner });
  }

  addBomb({ position, size }: ItemRecord, owner?: unknown): Body {
    // The fuse lies to the right of the ball.
    const shape = { circle: BOMB_RADIUS * bombScale(size), at: { x: -3, y: 0 } };
    return this.addItem(position, { shape, category: BOMB, owner });
  }

  /** Ties the bee to the pointer. */
  connectBee(): void {
    this.beeMouseJoint ??= this.physics.drag(this.bee);
  }

  disconnectBee(): void {
    this.beeMouseJoint?.remove();
    this.beeMouseJoint = undefined;
  }

  /** Lets the bee wait at a place. */
  putBee(place: Point): void {
    this.disconnectBee();
    this.bee.moveTo(place.x, place.y);
    this.lastCorrectPosition = place;
  }

  /** One step of play. Touched balloons and bombs are told in here. */
  step(pointer: Point): void {
    this.beeMouseJoint?.moveTo(pointer.x, pointer.y);
    this.physics.step();
  }

  isInObstacle(): boolean {
    const { bee, physics, safes, obstacles } = this;
    const hits = new Set(physics.touching(bee));
    const isSafe = safes.some((safe) => hits.has(safe));
    const touching = obstacles.filter(({ body, collisionBody: area, isThere }) => {
      if (!isThere || !hits.has(body)) return false;
      return !area || (!isSafe && hits.has(area) && body.overlaps(area));
    });
    if (!this.hasSweep || touching.some(({ collisionBody }) => !collisionBody)) {
      return touching.length > 0;
    }
    return touching.length > 0 && isSwept(bee, this.clock.ms - this.since);
  }

  private addItem(
    position: ItemRecord['position'],
    options: Pick<Parameters<Physics['add']>[0], 'shape' | 'category' | 'owner'>,
  ): Body {
    return this.physics.add({ ...pointAt(position), ...options, moves: false, sensor: true });
  }

  private keepInside(): void {
    if (!this.beeMouseJoint) return;
    const { x, y } = this.bee;
    if (isInside(this.outline, { x, y })) {
      this.lastCorrectPosition = { x, y };
      return;
    }
    this.putBee(this.lastCorrectPosition);
    this.connectBee();
  }
}

/** An octagon, wider above than below. */
function balloonShape(scale: number): Polygon {
  const [width, height] = [BALLOON_PICTURE.width * scale, BALLOON_PICTURE.height * scale];
  const corners = [-0.4, -0.4, 0, -0.5, 0.4, -0.4, 0.5, 0, 0.3, 0.3, 0, 0.5, -0.3, 0.3, -0.5, 0];
  return corners.map((share, i) =>
    i % 2 === 0 ? 0.85 * width * share + 0.015 * height : 0.85 * height * share - 0.025 * height,
  );
}

/** Clockwise from straight up, from 0 to below 360. */
export function bearing(from: Point, to: Point): number {
  const degrees = (Math.atan2(to.x - from.x, from.y - to.y) * 180) / Math.PI;
  return (degrees + 360) % 360;
}

/** The danger grows clockwise to the whole circle, and then goes away the same way round. */
export function isSwept(bee: Point, ms: number): boolean {
  const angle = bearing(SWEEP_MIDDLE, bee);
  const time = ms % SWEEP.ms;
  const { opensAt, closesAt, endsAt } = SWEEP;
  if (time < opensAt || time >= endsAt) return false;
  if (time < closesAt) return angle < (360 * (time - opensAt)) / (closesAt - opensAt);
  return angle > (360 * (time - closesAt)) / (endsAt - closesAt);
}

/** Counts the edges that a line to the right crosses. */
export function isInside(outline: readonly Point[], { x, y }: Point): boolean {
  const crossed = outline.filter((a, i) => {
    const b = outline[(i + 1) % outline.length];
    return a.y > y !== b.y > y && x < a.x + ((y - a.y) / (b.y - a.y)) * (b.x - a.x);
  });
  return crossed.length % 2 === 1;
}
