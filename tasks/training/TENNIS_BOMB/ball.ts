import type { LateralArc, Vector } from './ballistics';
import { type Color, isColor } from './colors';

export type BallKind = Color | 'bomb' | 'bonus' | 'heart';

export enum BallState {
  /** Not yet on the player's side. */
  INVALID,
  VALID,
  /** Taken by the racket. */
  HIT,
}

/** Depths of the court, towards the player: where a ball may be taken, and where it has passed. */
const PLAYER_SIDE = 0;
const BACK_PLANE = 40;
const LONGEST_LIFE_S = 5;
/** For which a coin or a heart shrinks. */
const VANISH_S = 0.7;
const FLOOR = 0.8;
const BOUNCE = 0.5;

/** Something that a machine has thrown. It flies, bounces, and may be shot into a ring. */
export class Ball {
  /** Seconds since the throw. */
  time = 0;
  state = BallState.INVALID;
  /** On its way into a ring. */
  isDunked = false;
  readonly position: Vector;
  private velocity!: Vector;
  private gravity!: number;
  private takenAt = 0;

  constructor(
    readonly kind: BallKind,
    from: Vector,
    arc: LateralArc,
  ) {
    this.position = { ...from };
    this.fly(arc);
  }

  get color(): Color | undefined {
    return isColor(this.kind) ? this.kind : undefined;
  }

  get hasPassed(): boolean {
    return this.position.z >= BACK_PLANE;
  }

  /** Too old, or vanished after it was taken. */
  get isOver(): boolean {
    return this.time >= LONGEST_LIFE_S || this.vanished >= 1;
  }

  /** From 0 to 1 while a taken thing vanishes. */
  get vanished(): number {
    return this.state === BallState.HIT ? (this.time - this.takenAt) / VANISH_S : 0;
  }

  update(seconds: number): void {
    this.time += seconds;
    if (this.state === BallState.HIT) return;

    const { position, velocity, gravity } = this;
    position.x += velocity.x * seconds;
    position.y += velocity.y * seconds - (gravity * seconds ** 2) / 2;
    position.z += velocity.z * seconds;
    velocity.y -= gravity * seconds;
    if (position.y < FLOOR && velocity.y < 0) {
      // As fast as it was at the floor: with the rest of the step it would rise above the racket.
      velocity.y = BOUNCE * Math.sqrt(velocity.y ** 2 - 2 * gravity * (FLOOR - position.y));
      position.y = FLOOR;
    }
    if (this.state === BallState.INVALID && position.z >= PLAYER_SIDE) this.state = BallState.VALID;
  }

  /** A coin or a heart stays where it is, and vanishes. */
  take(): void {
    this.state = BallState.HIT;
    this.takenAt = this.time;
  }

  dunk(arc: LateralArc): void {
    this.isDunked = true;
    this.fly(arc);
  }

  private fly({ velocity, gravity }: LateralArc): void {
    this.velocity = { ...velocity };
    this.gravity = gravity;
  }
}
