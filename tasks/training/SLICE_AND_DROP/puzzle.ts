import { GAME_SIZE } from '#host-contract/task-keys';
import type { Point } from '#task-framework/core/screen-points';
import { Physics } from '#task-framework/game/physics';
import type { Body, BodyOptions } from '#task-framework/game/physics/body';
import type { Joint } from '#task-framework/game/physics/joint';
import { type Polygon, cutPolygon } from '#task-framework/game/polygons';
import { BIRD_OUTLINE, CAT_OUTLINE, rectangle } from './outlines';
import { OBJECTS, type ScenarioObject, type ScenarioRecord } from './scenarios';

export type Kind = 'bird' | 'cat' | 'rack' | 'wood' | 'hinge';

/** Something that stands, hangs or falls. */
export interface Thing {
  readonly kind: Kind;
  readonly body: Body;
  /** The face of racks and planks, about the body's place. */
  readonly corners: Polygon;
}

/** What a step has brought. */
export type Happening =
  | { readonly type: 'hit'; readonly kind: Kind }
  | { readonly type: 'dropped'; readonly x: number }
  | { readonly type: 'fight'; readonly bird: Point; readonly cat: Point };

export interface PuzzleOptions {
  /** Pixels a second up to which a chicken counts as at rest; 0.5 when left out or 0. */
  threshold?: number;
  /** Chickens in the lower half can't leave sideways. */
  hasWalls?: boolean;
}

const { width: WIDTH, height: HEIGHT } = GAME_SIZE;
const BIRD_CATEGORY = 2;
const HINGE_RADIUS = 12;
/** The bodies of racks are a little larger than their faces. */
const RACK_RIM = 2;
const REST_STEPS = 3 * 60;

/** A scene with its physics: the player cuts planks and ropes until all chickens have fallen out at the bottom. */
export class Puzzle {
  readonly things = new Set<Thing>();
  droppedBirds = 0;
  /** What has fallen below it is out. */
  bottom: number = HEIGHT;
  /** Where the scene ends, or the page if that shows more. */
  right: number = WIDTH;
  private readonly physics = new Physics({ gravity: 2000, density: 5 });
  private readonly birdCount: number;
  private happenings: Happening[] = [];
  private steps = 0;
  private lastMotion = -Infinity;

  constructor(
    { objects }: ScenarioRecord,
    private readonly options: PuzzleOptions = {},
  ) {
    const built = objects.map((object) => this.build(object));
    this.birdCount = this.birds.length;
    objects.forEach(({ link }, i) => {
      const [hinge, plank] = [built[i], link ? built[link] : undefined];
      if (hinge && plank) this.physics.pin(hinge.body, plank.body, hinge.body);
    });
    for (const { links = [] } of objects) {
      const [hanging, hinge] = links.map((i) => built[i]);
      if (hanging && hinge) this.physics.tie(hanging.body, hinge.body);
    }
  }

  get birds(): Thing[] {
    return [...this.things].filter(({ kind }) => kind === 'bird');
  }

  /** No chicken has met a cat. */
  get isWon(): boolean {
    return this.droppedBirds === this.birdCount;
  }

  /** Each runs from what hangs on it to its hinge. */
  get ropes(): Joint[] {
    return [...this.things]
      .filter(({ kind }) => kind === 'hinge')
      .flatMap(({ body }) => body.joints.filter(isRope));
  }

  /** One step of play. */
  step(): Happening[] {
    this.physics.step();
    // All that stands on something touches it from the first step on.
    if (this.steps === 0) this.happenings = this.happenings.filter(({ type }) => type !== 'hit');
    this.steps++;
    if (this.options.hasWalls) this.holdBackBirds();
    for (const thing of this.things) this.dropIfOut(thing);

    const { happenings } = this;
    this.happenings = [];
    return happenings;
  }

  /** Cuts all ropes that a stroke crosses, and all planks that it passes through. Answers whether there were any. */
  cut(from: Point, to: Point): boolean {
    const planks = [...this.things].flatMap((plank) => {
      const { kind, body, corners } = plank;
      const pieces = kind === 'wood' && cutPolygon(corners, body.toLocal(from), body.toLocal(to));
      return pieces ? [{ plank, pieces }] : [];
    });
    const ropes = this.ropes.filter(({ ends: [a, b] }) => doCross(from, to, a, b));
    for (const rope of ropes) rope.remove();
    for (const { plank, pieces } of planks) this.split(plank, pieces);

    const hasCut = planks.length + ropes.length > 0;
    if (hasCut) this.lastMotion = this.steps;
    return hasCut;
  }

  /** Chickens are left, and nothing will move them any more. To be asked in each step. */
  isStuck(hasCutsLeft: boolean): boolean {
    const { birds } = this;
    if (birds.length === 0 || (hasCutsLeft && this.hasCuttables)) return false;
    if (birds.some((bird) => this.isMoving(bird))) this.lastMotion = this.steps;
    return this.steps - this.lastMotion >= REST_STEPS;
  }

  private get hasCuttables(): boolean {
    return this.ropes.length > 0 || [...this.things].some(({ kind }) => kind === 'wood');
  }

  /** Whoever hangs on a rope may swing for ever. */
  private isMoving({ body }: Thing): boolean {
    const { x, y } = body.velocity;
    return Math.hypot(x, y) > (this.options.threshold || 0.5) && !body.joints.some(isRope);
  }

  private build({ type, position, size, angle }: ScenarioObject): Thing | undefined {
    const { x, y } = toPixels(position?.x, position?.y);
    const { x: width, y: height } = toPixels(size?.width, size?.height);
    switch (type) {
      case OBJECTS.BIRD:
        return this.add('bird', BIRD_OUTLINE, { x, y, category: BIRD_CATEGORY });
      case OBJECTS.CAT:
        return this.addCat(x, y);
      case OBJECTS.RACK: {
        const box = [width + 2 * RACK_RIM, height + 2 * RACK_RIM] as const;
        const place = { x, y, angle, shape: { box }, moves: false };
        return this.add('rack', rectangle(width, height), place);
      }
      case OBJECTS.WOOD:
        return this.add('wood', rectangle(width, height), { x, y, angle });
      case OBJECTS.HINGE:
        return this.add('hinge', [], { x, y, shape: { circle: HINGE_RADIUS }, moves: false });
      default:
        return undefined;
    }
  }

  private add(
    kind: Kind,
    corners: Polygon,
    options: Omit<BodyOptions, 'shape'> & Partial<BodyOptions>,
  ): Thing {
    const body = this.physics.add({ shape: { polygon: corners }, ...options });
    const thing: Thing = { kind, body, corners };
    body.owner = thing;
    this.things.add(thing);
    if (body.moves) body.on(1, () => this.happenings.push({ type: 'hit', kind }));
    return thing;
  }

  private addCat(x: number, y: number): Thing {
    const cat = this.add('cat', CAT_OUTLINE, { x, y });
    cat.body.on(BIRD_CATEGORY, ({ owner }) => {
      const bird = owner as Thing;
      this.happenings.push({ type: 'fight', bird: placeOf(bird), cat: placeOf(cat) });
      this.remove(bird);
      this.remove(cat);
    });
    return cat;
  }

  /** The pieces start at rest, and take over the joints of the plank while it still stands. */
  private split(plank: Thing, pieces: readonly Polygon[]): void {
    const { x, y, angle, joints } = plank.body;
    for (const corners of pieces) {
      const { body } = this.add('wood', corners, { x, y, angle });
      for (const joint of joints) {
        const hinge = joint.a === plank.body ? joint.b : joint.a;
        if (isRope(joint)) {
          if (body.contains(plank.body)) this.physics.tie(body, hinge);
        } else if (body.contains(hinge)) this.physics.pin(hinge, body, hinge);
      }
    }
    this.remove(plank);
  }

  private dropIfOut(thing: Thing): void {
    const { kind, body } = thing;
    if (!body.moves) return;
    const { left, top, right, bottom } = body.bounds();
    if (kind !== 'bird') {
      if (top > this.bottom || bottom < 0 || right < 0 || left > this.right) this.remove(thing);
    } else if (top > this.bottom) {
      this.remove(thing);
      this.droppedBirds++;
      this.happenings.push({ type: 'dropped', x: body.x });
    }
  }

  private holdBackBirds(): void {
    for (const { body } of this.birds) {
      const { left, top, right } = body.bounds();
      const { x, y } = body.velocity;
      const isLeaving = (left <= 0 && x < 0) || (right >= this.right && x > 0);
      if (isLeaving && top > HEIGHT / 2) body.velocity = { x: 0, y };
    }
  }

  private remove(thing: Thing): void {
    this.things.delete(thing);
    thing.body.remove();
  }
}

/** Pins begin at their hinge, ropes at what hangs on them. */
function isRope({ a }: Joint): boolean {
  return (a.owner as Thing).kind !== 'hinge';
}

function placeOf({ body: { x, y } }: Thing): Point {
  return { x, y };
}

function toPixels(x = 0, y = 0): Point {
  return { x: (x * WIDTH) / 100, y: (y * HEIGHT) / 100 };
}

/** Whether the lines a–b and c–d cross. */
function doCross(a: Point, b: Point, c: Point, d: Point): boolean {
  const side = (p: Point, q: Point, r: Point) =>
    (q.x - p.x) * (r.y - p.y) - (q.y - p.y) * (r.x - p.x);
  return side(a, b, c) * side(a, b, d) < 0 && side(c, d, a) * side(c, d, b) < 0;
}
