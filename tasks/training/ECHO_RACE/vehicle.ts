import type { Fire } from './events';
import type { Color, Segment } from './road';

export const VehicleState = {
  NONE: -1,
  /** The engine is running, the lights aren't green yet. */
  TEARING: 0,
  RUNNING: 'running',
  END: 'end',
  TIME_OUT: 3,
} as const;
export type VehicleState = (typeof VehicleState)[keyof typeof VehicleState];

export const VehicleType = { CAR: 0, MOTORBIKE: 1, VAN: 2 } as const;
export type VehicleType = (typeof VehicleType)[keyof typeof VehicleType];

export const VehicleAnimation = { IDLE: 0, STAMP: 1, SLIDE: 2, JUMP: 3, TEARING: 4 } as const;
export type VehicleAnimation = (typeof VehicleAnimation)[keyof typeof VehicleAnimation];

export interface Handling {
  /** Seconds. */
  delayTimeChangeLane: number;
  velocity_increment: number;
  max_velocity: number;
  min_velocity: number;
}

export const HANDLING: Record<VehicleType, Handling> = {
  [VehicleType.VAN]: {
    delayTimeChangeLane: 0.25,
    velocity_increment: 0.05,
    max_velocity: 25,
    min_velocity: 5,
  },
  [VehicleType.CAR]: {
    delayTimeChangeLane: 0.2,
    velocity_increment: 0.1,
    max_velocity: 30,
    min_velocity: 7,
  },
  [VehicleType.MOTORBIKE]: {
    delayTimeChangeLane: 0.15,
    velocity_increment: 0.15,
    max_velocity: 35,
    min_velocity: 10,
  },
};

/** Segments a second for each unit of speed: 2.5 units of the road. */
const PACE = 0.05;
/** Share of a speed step that is lost in each step of play. */
const DECAY = 0.1;
const LIGHT_S = 0.75;
const LIGHTS = 4;
const JUMP_S = 0.4;
const END_S = 3;
const TIME_OUT_S = 2;
/** Sums of steps miss whole times by their rounding. */
const ROUNDING_S = 1e-6;

const clamp = (value: number, least: number, most: number) =>
  Math.min(Math.max(value, least), most);

interface Course {
  getCurve(index: number): Segment;
  /** The vehicle has driven on within a segment, between two parts of it. */
  pass(segment: number, from: number, to: number): void;
  /** The vehicle has entered another segment. */
  enter(segment: number): void;
}

/** The player's vehicle: where it is, how it moves, and what it can do at the moment. */
export class Vehicle {
  state: VehicleState = VehicleState.NONE;
  type: VehicleType = VehicleType.CAR;
  color: Color = 'a';
  animation: VehicleAnimation = VehicleAnimation.IDLE;
  /** The segment and the covered part of it, as one number. */
  travelTime = 1;
  lane = 0;
  lastLane = 0;
  velocity = 0;
  lastVelocity = 0;
  /** Neither keys nor fingers reach the vehicle. */
  isBlocked = true;
  /** Seconds since the start of the lap; they stand still in a pause. */
  time = 0;
  /** When the present animation began, and how long it takes. */
  animationTime = 0;
  animationLength = 1;

  private timeVelocity = 0;
  private timeChangedLane = -Infinity;
  /** When the last hit lets go of the controls. */
  private blockedUntil = 0;
  private lights = 0;
  /** Of the finish, or of the end of the time. */
  private endTime = 0;

  constructor(
    private readonly course: Course,
    private readonly fire: Fire,
  ) {}

  /** Puts it at the start, where the lights begin to count. */
  reset(type: VehicleType, color: Color): void {
    Object.assign(this, { type, color });
    this.travelTime = 1;
    this.time = this.lights = 0;
    this.lane = this.lastLane = 0;
    this.velocity = this.lastVelocity = this.timeVelocity = 0;
    this.timeChangedLane = -Infinity;
    this.blockedUntil = this.endTime = 0;
    this.isBlocked = true;
    this.setState(VehicleState.TEARING);
  }

  properties(): Handling {
    return HANDLING[this.type];
  }

  setColor(color: Color): void {
    this.color = color;
  }

  setState(state: VehicleState): void {
    this.state = state;
    if (state === VehicleState.TEARING) this.animate(VehicleAnimation.TEARING, LIGHT_S * LIGHTS);
    if (state !== VehicleState.TIME_OUT) return;
    this.isBlocked = true;
    this.endTime = this.time;
    this.fire('game:timeIsUp');
  }

  /** Share of the top speed. */
  getNormalizedVelocity(): number {
    return clamp(this.velocity / this.properties().max_velocity, 0, 1);
  }

  /** Where between the lanes it is. */
  get side(): number {
    return this.lastLane + (this.lane - this.lastLane) * Math.min(this.laneProgress, 1);
  }

  /** From 0 to 1, and on until the next one. */
  get animationProgress(): number {
    return (this.time - this.animationTime) / this.animationLength;
  }

  accelerate(steps: number): void {
    if (steps > 0) this.fire('game:accelerate');
    const { velocity_increment, min_velocity, max_velocity } = this.properties();
    this.changeVelocity(
      clamp(this.velocity + steps * velocity_increment, min_velocity, max_velocity),
    );
  }

  changeVelocity(velocity: number): void {
    this.lastVelocity = this.velocity;
    this.velocity = velocity;
    this.timeVelocity = this.time;
  }

  /** Ignored while another change is under way, unless it is forced. */
  changeLane(step: number, force = false): void {
    if (!force && this.laneProgress < 1) return;
    this.lastLane = this.lane;
    this.lane = clamp(this.lane + step, -1, 1);
    if (this.lane === this.lastLane) return;
    this.timeChangedLane = this.time;
    this.fire('game:changeLane', this.lastLane, this.lane);
  }

  /** Something is in the way. */
  stamp(velocity: number, blockS = 0.5): void {
    this.changeVelocity(velocity);
    this.block(VehicleAnimation.STAMP, blockS);
  }

  slide(factor: number, blockS = 0.5): void {
    this.changeVelocity(this.velocity * factor);
    this.block(VehicleAnimation.SLIDE, blockS);
  }

  jump(): void {
    this.animate(VehicleAnimation.JUMP, JUMP_S);
  }

  bonus(): void {
    this.jump();
    this.fire('game:bonus');
  }

  heart(): void {
    this.jump();
    this.fire('game:heart');
  }

  /** One step of play. Its last event may begin another lap, or end the game. */
  update(seconds: number): void {
    this.time += seconds;
    const segment = Math.floor(this.travelTime);
    const part = this.travelTime - segment;
    const curve = this.course.getCurve(segment);
    this.travel(curve, seconds);
    if (this.state === VehicleState.TEARING) this.countLights();
    else if (this.state === VehicleState.RUNNING) this.run(curve, segment, part, seconds);
    else if (this.state === VehicleState.END) this.glide();
    else if (this.state === VehicleState.TIME_OUT) this.halt();
  }

  private get laneProgress(): number {
    return (this.time - this.timeChangedLane) / this.properties().delayTimeChangeLane;
  }

  private animate(animation: VehicleAnimation, seconds: number): void {
    this.animation = animation;
    this.animationTime = this.time;
    this.animationLength = seconds;
  }

  private block(animation: VehicleAnimation, seconds: number): void {
    this.animate(animation, seconds);
    this.isBlocked = true;
    this.blockedUntil = Math.max(this.blockedUntil, this.time + seconds);
  }

  private travel({ type, l_angle, n_angle }: Segment, seconds: number): void {
    // On the finish it takes up a new speed slowly.
    const grip = type === undefined ? 0.05 : 1;
    const share = clamp(((this.time - this.timeVelocity) / seconds) * grip, 0, 1);
    const velocity = this.lastVelocity + (this.velocity - this.lastVelocity) * share;
    // Bends are shorter or longer than straights, but driven at the same speed.
    const bend = Math.abs(n_angle - l_angle) * (Math.PI / 180);
    this.travelTime += (seconds * PACE * velocity) / (bend || 1);
  }

  private countLights(): void {
    const lights = Math.floor(this.time / LIGHT_S + ROUNDING_S);
    if (lights === this.lights) return;
    this.lights = lights;
    this.fire('game:light', lights);
    if (lights < LIGHTS) return;
    this.isBlocked = false;
    this.setState(VehicleState.RUNNING);
    this.animate(VehicleAnimation.IDLE, 1);
    this.fire('game:running');
  }

  private run(curve: Segment, segment: number, part: number, seconds: number): void {
    const { min_velocity, velocity_increment } = this.properties();
    const isSlow = this.velocity < min_velocity;
    const change = isSlow ? (min_velocity - this.velocity) * seconds : -velocity_increment * DECAY;
    this.changeVelocity(this.velocity + change);
    this.isBlocked = this.time < this.blockedUntil;
    if (this.animation !== VehicleAnimation.IDLE && this.animationProgress >= 1) {
      this.animate(VehicleAnimation.IDLE, 1);
    }
    if (curve.type === undefined) return this.goal();

    // Items near the end of a segment are met before its end, or not at all.
    const now = Math.floor(this.travelTime);
    if (now === segment) this.course.pass(segment, part, this.travelTime - now);
    else this.course.enter(now);
  }

  private goal(): void {
    this.endTime = this.time;
    this.isBlocked = true;
    this.changeLane(-this.lane, true);
    this.state = VehicleState.END;
    this.fire('game:goal');
  }

  private glide(): void {
    const progress = (this.time - this.endTime) / END_S;
    this.changeVelocity(0.9 / (0.01 + progress));
    if (progress < 1) return;
    this.state = VehicleState.NONE;
    this.fire('game:solved');
  }

  private halt(): void {
    const progress = (this.time - this.endTime) / TIME_OUT_S;
    this.changeVelocity(this.velocity * (1 - Math.min(3 * progress, 1)));
    if (progress < 1) return;
    this.state = VehicleState.NONE;
    this.fire('game:timeout');
  }
}
