import { type Ease, linear, quad } from '#task-framework/core/easings';
import type { EngineClock } from '#task-framework/core/engine-clock';
import type { Physics } from '#task-framework/game/physics';
import type { Body } from '#task-framework/game/physics/body';
import type { Shape } from '#task-framework/game/physics/shape';
import { type Polygon, clip, convexPieces } from '#task-framework/game/polygons';
import {
  BOX,
  type ObstacleRecord,
  type ShapeRecord,
  type Step,
  pointAt,
  toPixels,
  toWorld,
} from './layouts';

/** The hedge hides the edge of what leaves the field: it is drawn no further than under the hedge. */
const FIELD = toWorld([-49, -49, 49, -49, 49, 49, -49, 49]);
const ROUND_CORNERS = 40;

/** Something that hurts the bee. It may move, turn, grow and fade, round after round. */
export class Obstacle {
  readonly body: Body;
  /** Where alone it hurts. It stays where the obstacle was made. */
  readonly collisionBody?: Body;
  readonly isStill: boolean;

  private readonly pose;
  private readonly shape: Shape;
  /** As drawn, about its place. */
  private readonly outline: Polygon;
  /** Where alone it is seen, in convex pieces. */
  private readonly window: readonly Polygon[];
  /** For moves by a share of the own size. */
  private readonly size: { width: number; height: number };

  constructor(
    physics: Physics,
    private readonly clock: EngineClock,
    record: ObstacleRecord,
    shared: readonly (readonly Step[])[] = [],
  ) {
    const { init = {}, mask, animations = [], extra = [] } = record;
    const place = pointAt(record.position);
    const shape = (this.shape = shapeOf(record));
    this.outline = outlineOf(record, shape);

    const still = { ...place, moves: false, sensor: true };
    let window: Polygon = FIELD;
    if (mask === 'self') {
      this.collisionBody = physics.add({ ...still, shape });
      window = this.outline.map((value, i) => value + (i % 2 === 0 ? place.x : place.y));
    } else if (typeof mask === 'object' && mask) {
      window = toWorld(mask.polygon);
      this.collisionBody = physics.add({ ...still, x: 0, y: 0, shape: { polygon: window } });
    }
    this.window = convexPieces(window);
    this.body = physics.add({ ...still, shape, owner: this });

    const { width, height } = sizeOf(this.outline);
    const { x: scaleX, y: scaleY } = init.scale ?? { x: 1, y: 1 };
    this.size = { width: width * scaleX, height: height * scaleY };
    this.pose = {
      x: place.x + shareOf(width, init.position?.x),
      y: place.y + shareOf(height, init.position?.y),
      angle: init.angle ?? 0,
      scaleX,
      scaleY,
      alpha: init.alpha ?? 1,
    };
    this.body.moveTo(this.pose.x, this.pose.y);
    this.body.angle = this.pose.angle;
    this.rescale();

    const rounds = [typeof animations === 'number' ? shared[animations] : animations, extra].filter(
      (steps) => steps.length > 0,
    );
    this.isStill = rounds.length === 0;
    for (const steps of rounds) this.play(steps, 0, init.delay);
  }

  get alpha(): number {
    return this.pose.alpha;
  }

  /** Nobody is hurt by what can't be seen. */
  get isThere(): boolean {
    const { alpha, scaleX, scaleY } = this.pose;
    return alpha * scaleX * scaleY > 0;
  }

  /** What is to be seen of it now: polygons to be filled as one. */
  get shown(): readonly Polygon[] {
    if (!this.isThere) return [];
    const outline = this.placedOutline();
    return this.window.map((piece) => clip(outline, piece));
  }

  private placedOutline(): Polygon {
    const { x, y, angle, scaleX, scaleY } = this.pose;
    const radians = (angle * Math.PI) / 180;
    const [sine, cosine] = [Math.sin(radians), Math.cos(radians)];
    const { outline } = this;
    return outline.map((value, i) => {
      const across = scaleX * (i % 2 === 0 ? value : outline[i - 1]);
      const down = scaleY * (i % 2 === 0 ? outline[i + 1] : value);
      return i % 2 === 0 ? x + across * cosine - down * sine : y + across * sine + down * cosine;
    });
  }

  /** Each step begins at the very end of the last one, so that obstacles never drift apart. */
  private play(steps: readonly Step[], index: number, waitMs = 0): void {
    const step = steps[index];
    const { pose, body } = this;
    const follow = {
      POSITION: () => body.moveTo(pose.x, pose.y),
      ROTATION: () => (body.angle = pose.angle),
      SCALE: () => this.rescale(),
      FADE: undefined,
    }[step.type];
    this.clock.tween(pose, this.endsOf(step), step.time, {
      delay: waitMs + (step.delay ?? 0),
      ease: easeOf(step),
      onUpdate: follow,
      onEnd: () => this.play(steps, (index + 1) % steps.length),
    });
  }

  private endsOf(step: Step): Partial<typeof this.pose> {
    const { pose, size } = this;
    switch (step.type) {
      case 'POSITION': {
        const { x, y } = step.to;
        return {
          ...(x !== undefined && { x: endOf(x, pose.x, size.width, BOX.x, BOX.width) }),
          ...(y !== undefined && { y: endOf(y, pose.y, size.height, BOX.y, BOX.height) }),
        };
      }
      case 'ROTATION': {
        const { to, ccw } = step;
        // From −180 to below 180: an absolute end may lie more than half a turn away.
        pose.angle -= 360 * Math.floor((pose.angle + 180) / 360);
        if (!to) return { angle: pose.angle + (ccw ? -360 : 360) };
        return { angle: typeof to === 'number' ? to : pose.angle + Number(to) };
      }
      case 'SCALE':
        return { scaleX: step.to.x ?? pose.scaleX, scaleY: step.to.y ?? pose.scaleY };
      case 'FADE':
        return { alpha: step.to };
    }
  }

  private rescale(): void {
    const { body, shape, pose } = this;
    const { scaleX, scaleY } = pose;
    if ('circle' in shape) body.setShape({ circle: shape.circle * scaleX });
    if ('polygon' in shape) {
      const polygon = shape.polygon.map((value, i) => value * (i % 2 === 0 ? scaleX : scaleY));
      body.setShape({ polygon });
    }
  }
}

function shapeOf({ polygon, rectangle, radius, arc }: ShapeRecord): Shape {
  if (polygon) return { polygon: toPixels(polygon) };
  if (rectangle) {
    const [x, y] = toPixels(rectangle).map((length) => length / 2);
    return { polygon: [-x, -y, x, -y, x, y, -x, y] };
  }
  if (radius) return { circle: toPixels([radius].flat())[0] };
  if (arc) return { circle: arc[2] };
  throw new Error('An obstacle needs a polygon, a rectangle, a radius or an arc');
}

function outlineOf({ arc }: ShapeRecord, shape: Shape): Polygon {
  if ('polygon' in shape) return shape.polygon;
  const [x, y, radius, start, end] = arc ?? [0, 0, 'circle' in shape ? shape.circle : 0, 0, 0];
  // From the end of the gap round to its start.
  const rest = 2 * Math.PI - (end - start);
  const points = Array.from({ length: ROUND_CORNERS + 1 }, (_, i) => {
    const angle = end + (rest * i) / ROUND_CORNERS;
    return [x + radius * Math.cos(angle), y + radius * Math.sin(angle)];
  });
  return arc ? [x, y, ...points.flat()] : points.slice(1).flat();
}

function sizeOf(outline: Polygon): { width: number; height: number } {
  const span = (values: Polygon) => Math.max(...values) - Math.min(...values);
  return {
    width: span(outline.filter((_, i) => i % 2 === 0)),
    height: span(outline.filter((_, i) => i % 2 === 1)),
  };
}

const shareOf = (size: number, share = '0') => (size * parseFloat(share)) / 100;

function endOf(to: number | string, now: number, size: number, middle: number, box: number) {
  return typeof to === 'number' ? middle + (to * box) / 100 : now + shareOf(size, to);
}

function easeOf({ easing, time }: Step): Ease {
  // A jump: nothing may show or hurt on the way.
  if (time <= 1) return Math.floor;
  return easing ? quad[easing] : linear;
}
