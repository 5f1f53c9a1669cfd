import * as planck from 'planck';
import type { Point } from '../core/screen-points';
import { Body, type BodyOptions } from './physics/body';
import { Drag, Joint } from './physics/joint';
import { PIXELS_PER_METRE, toMetres } from './physics/units';

/** Rigid bodies for a game. Call `step` once in each step of play. */
export class Physics {
  paused = false;
  stepsPerSecond = 60;
  velocityIterations = 8;
  positionIterations = 3;
  readonly bodies: ReadonlySet<Body> = new Set<Body>();
  /** @internal */
  readonly world: planck.World;
  /** @internal What a `Drag` hangs on. */
  readonly ground: Body;
  /** @internal */
  readonly material: { density: number; friction: number; restitution: number };
  private contacts: { a: Body; b: Body; begins: boolean }[] = [];

  constructor({ gravity = 0, density = 1, friction = 0.2, restitution = 0 } = {}) {
    this.material = { density, friction, restitution };
    this.world = new planck.World({ gravity: { x: 0, y: gravity / PIXELS_PER_METRE } });
    this.world.on('begin-contact', (contact) => this.note(contact, true));
    this.world.on('end-contact', (contact) => this.note(contact, false));
    this.ground = new Body(this, { x: 0, y: 0, shape: { polygon: [] }, moves: false });
  }

  add(options: BodyOptions): Body {
    const body = new Body(this, options);
    (this.bodies as Set<Body>).add(body);
    return body;
  }

  /** Contacts are told at the end, so that a listener may remove anything. */
  step(): void {
    if (!this.paused) {
      const seconds = 1 / this.stepsPerSecond;
      this.world.step(seconds, this.velocityIterations, this.positionIterations);
    }
    for (const body of this.bodies) body.moveView();

    const contacts = this.contacts;
    this.contacts = [];
    for (const { a, b, begins } of contacts) {
      a.tell(b, begins);
      b.tell(a, begins);
    }
  }

  clear(): void {
    for (const body of this.bodies) body.remove();
  }

  /** Lets a plank turn about a screw, with a little friction. The two don't collide. */
  pin(screw: Body, plank: Body, at: Point): Joint {
    const friction = { enableMotor: true, motorSpeed: 0, maxMotorTorque: 1 };
    const pivot = new planck.RevoluteJoint(friction, screw.inner, plank.inner, toMetres(at));
    return new Joint(screw, plank, pivot);
  }

  /** Holds two bodies as far apart as their centres are now. */
  tie(hanging: Body, screw: Body): Joint {
    const [a, b] = [hanging.inner, screw.inner];
    const options = { collideConnected: true };
    const rope = new planck.DistanceJoint(options, a, b, a.getPosition(), b.getPosition());
    return new Joint(hanging, screw, rope);
  }

  /** Pulls a body to where the pointer is moved. */
  drag(body: Body): Drag {
    return new Drag(this.ground, body);
  }

  /** All that overlaps the body where it stands. */
  touching(body: Body): Body[] {
    const { left, top, right, bottom } = body.bounds();
    return this.near({ x: left, y: top }, { x: right, y: bottom }).filter(
      (other) => other !== body && body.overlaps(other),
    );
  }

  at(point: Point): Body[] {
    return this.near(point, point).filter((body) => body.contains(point));
  }

  private near(from: Point, to: Point): Body[] {
    const found = new Set<Body>();
    this.world.queryAABB(new planck.AABB(toMetres(from), toMetres(to)), (fixture) => {
      found.add(bodyOf(fixture));
      return true;
    });
    return [...found];
  }

  private note(contact: planck.Contact, begins: boolean): void {
    const a = bodyOf(contact.getFixtureA());
    const b = bodyOf(contact.getFixtureB());
    // Bodies of several pieces meet with the first and part with the last.
    for (let edge = a.inner.getContactList(); edge; edge = edge.next ?? null) {
      const isOther = edge.contact !== contact && edge.other === b.inner;
      if (isOther && edge.contact.isTouching()) return;
    }
    this.contacts.push({ a, b, begins });
  }
}

function bodyOf(fixture: planck.Fixture): Body {
  return fixture.getBody().getUserData() as Body;
}
