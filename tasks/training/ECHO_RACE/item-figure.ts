/*
 * Shows one item of the race on the road and animates it. The constructor places a group at the
 * item's point and turns it along the road, `update` moves what moves by itself, and `react` plays
 * the answer to a meeting. The item's data is only read here. Once `isGone` is set, `update`
 * leaves the model to the tweens.
 */
import { moveTo } from '#task-framework/scene3d/motion';
import { quad } from '#task-framework/core/easings';
import type { Game } from './game';
import { FLOATING, FLOAT_HEIGHT, addItemModel, addSpot } from './item-models';
import { type Item, closedPart } from './items';
import { LANE_WIDTH, STRETCHES, type Segment, placeOn } from './road';

const SPIN_DEGREES = 100;
const TAKEN_HEIGHT = 2;
const TAKEN_MS = 400;
const HIT_WAY = 6;
const HIT_MS = 600;
const HEART_MS = 800;
/** Above the sign on the vehicle that has taken it, which jumps. */
const HEART_HEIGHT = 5.2;

/** An item on the road. */
export class ItemFigure {
  /** What tooltips point at. */
  readonly model: pc.Entity;
  private readonly entity: pc.Entity;
  private readonly arm?: pc.Entity;
  private readonly spot?: pc.Entity;
  /** Hearts don't beat as one. */
  private time: number;
  private isGone = false;

  constructor(
    private readonly task: Game,
    readonly item: Item,
    segment: Segment,
  ) {
    const { solids, scene } = task;
    const { kind, lane, point } = item;
    const { x, y, heading } = placeOn(segment, point / STRETCHES);
    // Models are built for a road along -z. With a heading of 0 the road leads along x, and a turn
    // of -90 degrees brings -z onto x, which puts lane 1 on the right.
    this.entity = solids.group(scene, { at: [x, 0, y], turn: [0, -heading - 90, 0] });
    const height = FLOATING.has(kind) ? FLOAT_HEIGHT : 0;
    const place = [LANE_WIDTH * lane, height, 0] as const;
    const { model, arm } = addItemModel(this.entity, task.models, item, place);
    this.model = model;
    this.arm = arm;
    if (FLOATING.has(kind)) this.spot = addSpot(this.entity, task.models, item, place[0]);
    this.time = (point % 4) / 2;
  }

  update(seconds: number): void {
    if (this.isGone) return;
    const { item, model, arm } = this;
    this.time += seconds;
    if (item.kind === 'heart') model.setLocalScale(1, this.beat(), 1);
    else if (FLOATING.has(item.kind)) model.rotateLocal(0, SPIN_DEGREES * seconds, 0);
    // An open bar stands at 88 degrees, a closed one lies at 0. Halfway down, `quad.out(0.5)` is
    // 0.75, which leaves 22 degrees.
    arm?.setLocalEulerAngles(0, 0, 88 * (1 - quad.out(closedPart(item))));
  }

  /** The vehicle has met it. */
  react(isHit: boolean): void {
    const { model, item, task } = this;
    const { engineClock } = task;
    if (this.spot) this.spot.enabled = false;
    if (item.kind === 'heart') return this.hangOn();
    if (item.kind === 'oil') {
      model.setLocalScale(0.8, 1, 0.8);
      moveTo(engineClock, model, { size: 1.25 }, TAKEN_MS, { ease: quad.out });
    }
    if (!FLOATING.has(item.kind)) return;
    // From here on the spin must not disturb the tween. Oil doesn't get this far: it spreads and
    // stays on the road.
    this.isGone = true;
    const { x, y, z } = model.getLocalPosition();
    if (!isHit) {
      moveTo(engineClock, model, { at: [x, y + TAKEN_HEIGHT, z - 4], size: 0 }, TAKEN_MS);
      return;
    }
    const aside = item.lane < 0 ? -HIT_WAY : HIT_WAY;
    const end = { at: [x + aside, y + 1, z - 3], turn: [0, 90, 160], size: 0 } as const;
    moveTo(engineClock, model, end, HIT_MS, { ease: quad.out });
  }

  destroy(): void {
    this.isGone = true;
    // Destroyed on its own, because a heart that was taken hangs on the vehicle and no longer goes
    // with `entity`.
    this.model.destroy();
    this.entity.destroy();
  }

  /** For a second it beats, for another one it rests. */
  private beat(): number {
    const time = 2 * this.time;
    // It beats from 3 to 5 in doubled time, then from 7 to 9. The cosine is 0 at both ends, so
    // beat and rest join without a jump: the rest is at 0.95, a beat swings between 0.85 and 1.05.
    const isBeating = time >= 1 && ((time - 1) / 4) % 1 >= 0.5;
    return 1 + 0.1 * ((isBeating ? Math.cos(2.5 * Math.PI * time) : 0) - 0.5);
  }

  /** It rides on the vehicle for a moment. */
  private hangOn(): void {
    const { model, task } = this;
    this.isGone = true;
    model.reparent(task.scenery.vehicle.place);
    model.setLocalPosition(0, HEART_HEIGHT, 0);
    const way = { part: 0 };
    task.engineClock.tween(way, { part: 1 }, HEART_MS, {
      onUpdate: () => {
        // The sixth power keeps the heart nearly whole until late: a part of 0.5 gives 0.98, one
        // of 0.9 gives 0.47.
        const size = 1 - way.part ** 6;
        model.setLocalScale(size, size, size);
      },
    });
  }
}
