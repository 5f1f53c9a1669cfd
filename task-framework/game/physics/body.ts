import * as planck from 'planck';
import type { Point } from '../../core/screen-points';
import type { Physics } from '../physics';
import type { Joint } from './joint';
import { type Shape, partsOf } from './shape';
import { DEGREE, PIXELS_PER_METRE, toMetres, toPixels } from './units';

export interface BodyOptions {
  x: number;
  y: number;
  /** 0 */
  angle?: number;
  shape: Shape;
  /** true; else it stays where it is put. */
  moves?: boolean;
  /** false; else nothing turns it but the game. */
  upright?: boolean;
  /** false; else it notices others and lets them through. */
  sensor?: boolean;
  /** 1 */
  category?: number;
  /** What the body belongs to: a bee, a plank … */
  owner?: unknown;
  /** A display object that follows the body. */
  view?: { x: number; y: number; angle: number };
}

type ContactListener = (other: Body, begins: boolean) => void;

export class Body {
  owner: unknown;
  readonly joints: Joint[] = [];
  /** @internal */
  readonly inner: planck.Body;
  private readonly listeners: { category: number; told: ContactListener }[] = [];

  /** @internal Made by `Physics.add`. */
  constructor(
    private readonly physics: Physics,
    private readonly options: BodyOptions,
  ) {
    const { x, y, angle = 0, moves = true, upright = false, owner, shape } = options;
    this.owner = owner;
    this.inner = physics.world.createBody({
      type: moves ? 'dynamic' : 'static',
      position: toMetres({ x, y }),
      angle: angle * DEGREE,
      fixedRotation: upright,
      userData: this,
    });
    this.setShape(shape);
    this.moveView();
  }

  get x(): number {
    return this.inner.getPosition().x * PIXELS_PER_METRE;
  }

  get y(): number {
    return this.inner.getPosition().y * PIXELS_PER_METRE;
  }

  /** From −180 to below 180. */
  get angle(): number {
    const degrees = this.inner.getAngle() / DEGREE;
    return degrees - 360 * Math.floor((degrees + 180) / 360);
  }

  set angle(degrees: number) {
    this.inner.setTransform(this.inner.getPosition(), degrees * DEGREE);
  }

  get mass(): number {
    return this.inner.getMass();
  }

  /** Pixels a second. */
  get velocity(): Point {
    return toPixels(this.inner.getLinearVelocity());
  }

  set velocity(velocity: Point) {
    this.inner.setLinearVelocity(toMetres(velocity));
  }

  get moves(): boolean {
    return this.inner.isDynamic();
  }

  set moves(moves: boolean) {
    this.inner.setType(moves ? 'dynamic' : 'static');
  }

  moveTo(x: number, y: number): void {
    this.inner.setTransform(toMetres({ x, y }), this.inner.getAngle());
  }

  /** A shape without an area touches nothing. */
  setShape(shape: Shape): void {
    for (const fixture of this.fixtures()) this.inner.destroyFixture(fixture);
    const { sensor: isSensor = false } = this.options;
    for (const part of partsOf(shape)) {
      this.inner.createFixture({ shape: part, isSensor, ...this.physics.material });
    }
  }

  /** Hears of contacts with bodies of just this category. */
  on(category: number, told: ContactListener): void {
    this.listeners.push({ category, told });
  }

  contains(point: Point): boolean {
    return this.fixtures().some((fixture) => fixture.testPoint(toMetres(point)));
  }

  overlaps(other: Body): boolean {
    const others = other.outlines();
    return this.outlines().some((mine) =>
      others.some((theirs) =>
        planck.testOverlap(
          mine.shape,
          mine.index,
          theirs.shape,
          theirs.index,
          this.inner.getTransform(),
          other.inner.getTransform(),
        ),
      ),
    );
  }

  toLocal(point: Point): Point {
    return toPixels(this.inner.getLocalPoint(toMetres(point)));
  }

  bounds(): { left: number; top: number; right: number; bottom: number } {
    const corners = this.outlines().flatMap(({ shape, index }) => {
      const box = new planck.AABB();
      shape.computeAABB(box, this.inner.getTransform(), index);
      // Polygons have a thin skin, which is not part of what is seen.
      if (shape.getType() === 'polygon') box.extend(-shape.getRadius());
      return [toPixels(box.lowerBound), toPixels(box.upperBound)];
    });
    const xs = corners.map(({ x }) => x);
    const ys = corners.map(({ y }) => y);
    return {
      left: Math.min(...xs),
      top: Math.min(...ys),
      right: Math.max(...xs),
      bottom: Math.max(...ys),
    };
  }

  /** Removes the body and its joints. */
  remove(): void {
    for (const joint of [...this.joints]) joint.remove();
    this.physics.world.destroyBody(this.inner);
    (this.physics.bodies as Set<Body>).delete(this);
  }

  /** @internal */
  moveView(): void {
    const { view } = this.options;
    if (!view) return;
    view.x = this.x;
    view.y = this.y;
    view.angle = this.angle;
  }

  /** @internal */
  tell(other: Body, begins: boolean): void {
    for (const { category, told } of this.listeners) {
      const { bodies } = this.physics;
      if (!bodies.has(this) || !bodies.has(other)) return;
      if (category === (other.options.category ?? 1)) told(other, begins);
    }
  }

  private fixtures(): planck.Fixture[] {
    const fixtures: planck.Fixture[] = [];
    for (let next = this.inner.getFixtureList(); next; next = next.getNext()) fixtures.push(next);
    return fixtures;
  }

  /** A loop has one for each edge. */
  private outlines(): { shape: planck.Shape; index: number }[] {
    return this.fixtures().flatMap((fixture) => {
      const shape = fixture.getShape();
      return Array.from({ length: shape.getChildCount() }, (_, index) => ({ shape, index }));
    });
  }
}
