import { type Box, moveBox } from '#task-framework/game/boxes';
import { type Kind, MIDDLE, OBSTACLES, WIDTH } from './constants';

/** Something that slides or flies through the picture. */
abstract class Slider {
  readonly body: Box;
  readonly leftToRight: boolean;

  /** `x` and `y` are the middle of its picture, `velocity` pixels per millisecond. */
  constructor(
    readonly type: Kind,
    x: number,
    y: number,
    velocity: number,
  ) {
    const { size, scale } = type;
    this.leftToRight = x < MIDDLE;
    this.body = {
      x,
      y: y + drop(type),
      width: size.w * scale,
      height: size.h * scale,
      vx: 1000 * (this.leftToRight ? velocity : -velocity),
      vy: 0,
      fixed: true,
    };
  }

  get x(): number {
    return this.body.x;
  }

  get y(): number {
    return this.body.y - drop(this.type);
  }

  get top(): number {
    return this.body.y - this.body.height / 2;
  }

  get bottom(): number {
    return this.body.y + this.body.height / 2;
  }

  get hasLeft(): boolean {
    const way = this.leftToRight ? this.x : WIDTH - this.x;
    return way > WIDTH + reach(this.type);
  }

  move(seconds: number): void {
    moveBox(this.body, seconds);
  }
}

/** Half the width of its picture: so far outside it can't be seen. */
export const reach = ({ picture, scale }: Kind) => (picture.w * scale) / 2;

/** How much lower the middle of the body lies than that of the picture. */
const drop = ({ offset, size, picture, scale }: Kind) =>
  (offset.y + size.h / 2 - picture.h / 2) * scale;

/** A stone or a log: on its way, or part of the tower. */
export class Obstacle extends Slider {
  /** The frog has landed on it. */
  blocked = false;

  get isBrokenRock(): boolean {
    return this.type === OBSTACLES.brokenRock;
  }

  /** The upper edge of its picture, by which saved games measure the tower. */
  get pictureTop(): number {
    return this.y - (this.type.picture.h * this.type.scale) / 2;
  }

  /** One that nobody has landed on comes again from the other side. */
  reenter(): void {
    this.body.x = this.leftToRight ? -reach(this.type) : WIDTH + reach(this.type);
  }
}

export type EnemyKey = 'pajaro' | 'murcielago' | 'moss';

const DIVE = Math.PI / 6;
export const DIVE_SLOPE = Math.tan(DIVE);

/** A bird, a bat, or a stone or log with moss: nobody may touch it. */
export class Enemy extends Slider {
  constructor(
    readonly key: EnemyKey,
    type: Kind,
    x: number,
    y: number,
    velocity: number,
  ) {
    super(type, x, y, velocity);
    if (!this.isAnimal) return;
    this.body.vy = Math.abs(this.body.vx) * Math.sin(DIVE);
    this.body.vx *= Math.cos(DIVE);
  }

  get isAnimal(): boolean {
    return this.key !== 'moss';
  }
}
