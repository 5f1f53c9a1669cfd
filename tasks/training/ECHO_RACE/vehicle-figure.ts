/*
 * Turns the state of the rules' vehicle into a picture, without ever changing that state. Each
 * `update` puts `entity` on the middle of the road and `place` in the lane, then swaps model or
 * color if they differ from those last shown, and at last sets blend and pose. Motions are worked
 * out anew from the vehicle's own clock, so they stand still when it does. `puff` and `burst` add
 * particles when called.
 */
import { burst } from '#task-framework/scene3d/burst';
import type { Game } from './game';
import type { Item } from './items';
import { COLORS, type Color, LANE_WIDTH, placeOn } from './road';
import { CREAM, TONES } from './tones';
import { type Vehicle, VehicleAnimation, VehicleState, VehicleType } from './vehicle';
import { type VehicleModel, addVehicle } from './vehicle-models';

/** The models stand a little behind the point that travels. */
const BACK = 2;
const AMBER_AND_CREAM = ['#ffbb01', '#ffd56b', CREAM];
const ROSE_AND_CREAM = ['#e0557a', '#f2a9a2', CREAM];
const DUST = ['#dfe9e4', '#ffffff'];
const BLEND_S = 0.5;
const JUMP_HEIGHT = 1.5;
const TREMBLE = 0.03;
/** Degrees. */
const STAMP_TURN = 12;
const SLIDE_TURN = 25;
const STEER_TURN = 9;
const PUFF_EVERY_S = 0.12;

/** Shows the vehicle where the rules have it, with the motions of what happens to it. */
export class VehicleFigure {
  /** Travels along the middle of the road; the camera hangs on it. */
  readonly entity: pc.Entity;
  /** Shifts between the lanes. */
  readonly place: pc.Entity;
  private readonly models: Record<VehicleType, VehicleModel>;
  private readonly shadow: pc.Entity;
  private type?: VehicleType;
  private color?: Color;
  /**
   * The color fades from `lastTone` to `tone`, beginning at `blendTime`.
   */
  private readonly lastTone = new pc.Color();
  private readonly tone = new pc.Color();
  private blendTime = 0;
  private lastPuff = 0;

  constructor(
    private readonly task: Game,
    private readonly vehicle: Vehicle,
  ) {
    const { scene, solids } = task;
    this.entity = solids.group(scene, { name: 'Vehicle' });
    this.place = solids.group(this.entity, { at: [0, 0, BACK] });
    this.shadow = solids.solid(this.place, 'rod', '#003536', { alpha: 0.22 });
    // All models are made at once and hidden; `changeModel` shows the one in use.
    const model = (type: VehicleType) => {
      const made = addVehicle(this.place, task.models, type);
      made.entity.enabled = false;
      return made;
    };
    this.models = {
      [VehicleType.CAR]: model(VehicleType.CAR),
      [VehicleType.MOTORBIKE]: model(VehicleType.MOTORBIKE),
      [VehicleType.VAN]: model(VehicleType.VAN),
    };
  }

  update(): void {
    const { vehicle, entity } = this;
    // A travel time of 12.25 is a quarter of the way through segment 12.
    const segment = Math.floor(vehicle.travelTime);
    const curve = this.task.race.getCurve(segment);
    const { x, y, heading } = placeOn(curve, vehicle.travelTime - segment);
    entity.setLocalPosition(x, 0, y);
    // The models look along -z. A yaw of -90 turns that to +x, the direction of heading 0.
    entity.setLocalEulerAngles(0, -heading - 90, 0);
    this.place.setLocalPosition(LANE_WIDTH * vehicle.side, 0, BACK);
    if (this.type !== vehicle.type) this.changeModel();
    if (this.color !== vehicle.color) this.changeColor();
    this.blend();
    this.pose();
  }

  /** Smoke from behind, for as long as the player speeds up. */
  puff(): void {
    const { time } = this.vehicle;
    // At most one puff in 0.12 seconds. The first test lets a puff through when a new lap has set
    // the time back below the last one.
    if (time >= this.lastPuff && time - this.lastPuff < PUFF_EVERY_S) return;
    this.lastPuff = time;
    // The particles belong to the scene, so the point behind the vehicle is turned into world
    // coordinates.
    const place = this.place.getWorldTransform().transformPoint(new pc.Vec3(0, 0.5, 2.5));
    burst(this.task, place, DUST, 3, { size: 0.55, reach: 0.9, ms: 350 });
  }

  /** Sparks for what it takes, which go with it; dust for what it hits, which stays behind. */
  burst({ kind, color }: Item, isHit: boolean): void {
    const look = { size: 0.7, reach: 4, ms: 600 };
    const { engineClock, solids } = this.task;
    const sparkle = (colors: readonly string[], count: number) => {
      // With `place` as their scene the sparks move along with the vehicle, and their point is
      // local to it.
      const onVehicle = { scene: this.place, engineClock, solids };
      burst(onVehicle, new pc.Vec3(0, 4.5, 0), colors, count, { ...look, reach: 5 });
    };
    if (kind === 'bonus') return sparkle(AMBER_AND_CREAM, 12);
    if (kind === 'heart') return sparkle(ROSE_AND_CREAM, 12);
    if (kind === 'candy' && !isHit) return sparkle([TONES[color!], CREAM], 8);
    // A candy that was hit gets this far and raises dust; oil raises none.
    if (!isHit || kind === 'oil') return;
    // Raising y on a copy leaves the entity's own vector alone.
    const place = this.place.getPosition().clone();
    place.y += 2.5;
    burst(this.task, place, DUST, 8, look);
  }

  private get model(): VehicleModel {
    return this.models[this.vehicle.type];
  }

  private changeModel(): void {
    // Compared with undefined, since the type of the car is 0.
    if (this.type !== undefined) this.models[this.type].entity.enabled = false;
    this.type = this.vehicle.type;
    this.model.entity.enabled = true;
    this.shadow.setLocalPosition(0, 0.03, 0);
    this.shadow.setLocalScale(this.type === VehicleType.MOTORBIKE ? 1.7 : 2.8, 0.01, 5);
    // Makes `update` call `changeColor` right after this, as the new model has a body and signs of
    // its own.
    this.color = undefined;
  }

  private changeColor(): void {
    const { color, time } = this.vehicle;
    this.lastTone.copy(this.tone);
    this.tone.fromString(TONES[color]);
    // Another vehicle comes in its color: it isn't painted over.
    if (this.color === undefined) this.lastTone.copy(this.tone);
    this.blendTime = time;
    this.color = color;
    for (const other of COLORS) this.model.signs[other].enabled = other === color;
  }

  private blend(): void {
    const since = this.vehicle.time - this.blendTime;
    // A new lap begins with another time.
    const part = since < 0 ? 1 : Math.min(since / BLEND_S, 1);
    const { body } = this.model;
    // Once the blend is done the material is left alone, so it isn't updated in every step.
    if (part === 1 && body.diffuse.equals(this.tone)) return;
    body.diffuse.lerp(this.lastTone, this.tone, part);
    body.update();
  }

  private pose(): void {
    const { vehicle } = this;
    const { animation, time, state } = vehicle;
    // The progress runs on past 1 until the next animation, and the pose must end at rest.
    const part = Math.min(vehicle.animationProgress, 1);
    // There and back within the motion.
    const swing = Math.sin(Math.PI * part);
    let [height, tip, turn] = [0, 0, 0];
    if (animation === VehicleAnimation.JUMP) height = JUMP_HEIGHT * swing;
    if (animation === VehicleAnimation.STAMP) tip = -STAMP_TURN * swing;
    // A full wave: 25 degrees to one side after a quarter of the time, straight at half, 25 to the
    // other side after three quarters.
    if (animation === VehicleAnimation.SLIDE) turn = SLIDE_TURN * Math.sin(2 * Math.PI * part);
    if (animation === VehicleAnimation.TEARING) height = TREMBLE * Math.abs(Math.sin(60 * time));
    if (animation === VehicleAnimation.IDLE && state === VehicleState.RUNNING) {
      // Between 0 and 0.06, so the idling vehicle never sinks into the road.
      height = TREMBLE * (1 + Math.sin(9 * time));
    }
    // What is left of a lane change. From lane 0 to 1 it falls from 1 to 0; halfway it is 0.5,
    // which turns the vehicle by -4.5 degrees and leans it by -2.7, both to the right.
    const steer = vehicle.lane - vehicle.side;
    const { entity } = this.model;
    // Only the model moves here: the shadow hangs on `place` and stays on the ground in a jump.
    entity.setLocalPosition(0, height, 0);
    entity.setLocalEulerAngles(tip, turn - STEER_TURN * steer, -STEER_TURN * 0.6 * steer);
  }
}
