import * as planck from 'planck';
import type { Point } from '../../core/screen-points';
import type { Body } from './body';
import { toMetres, toPixels } from './units';

export class Joint {
  owner: unknown;

  /** @internal Made by `Physics.pin`, `tie` and `drag`. */
  constructor(
    readonly a: Body,
    readonly b: Body,
    protected readonly inner: planck.Joint,
  ) {
    a.inner.getWorld().createJoint(inner);
    a.joints.push(this);
    b.joints.push(this);
  }

  /** Where it holds the two bodies. */
  get ends(): [Point, Point] {
    return [toPixels(this.inner.getAnchorA()), toPixels(this.inner.getAnchorB())];
  }

  remove(): void {
    if (!this.a.joints.includes(this)) return;
    for (const { joints } of [this.a, this.b]) joints.splice(joints.indexOf(this), 1);
    this.a.inner.getWorld().destroyJoint(this.inner);
  }
}

/** A stiff spring from the pointer to a body. */
export class Drag extends Joint {
  declare protected readonly inner: planck.MouseJoint;

  /** @internal */
  constructor(ground: Body, body: Body) {
    const options = { maxForce: 50_000 * body.mass, dampingRatio: 2, frequencyHz: 100 };
    const target = body.inner.getPosition();
    super(ground, body, new planck.MouseJoint(options, ground.inner, body.inner, target));
    body.inner.setAwake(true);
  }

  moveTo(x: number, y: number): void {
    this.inner.setTarget(toMetres({ x, y }));
  }

  /** The body stops where it is. */
  override remove(): void {
    if (this.b.joints.includes(this)) this.b.velocity = { x: 0, y: 0 };
    super.remove();
  }
}
