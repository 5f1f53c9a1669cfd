import { SeededDraws } from '#task-framework/core/random';
import type { Fire } from './events';
import { type Item, layItems, meet, moveItem } from './items';
import { type PlannedKind, STRETCHES, type Segment, generateRoad } from './road';
import { Vehicle, VehicleType } from './vehicle';

/** What a race is made from. The same record always gives the same road. */
export interface RaceRecord {
  seed: number;
  /** Segments between the start and the finish. */
  size: number;
  items: readonly PlannedKind[];
  /** The car when left out. */
  type?: VehicleType;
}

/** Segments that stand behind and from the vehicle's own one on. */
const BEHIND = 1;
const AHEAD = 5;

/** One vehicle on one road, from the lights to the finish. It needs neither engine nor page. */
export class EchoRace {
  /** A new list for each lap. */
  road: readonly Segment[] = [];
  readonly vehicle: Vehicle;
  /** By segment, once the vehicle has come near. */
  private items: Item[][] = [];
  private draws = new SeededDraws(0);

  constructor(private readonly fire: Fire) {
    this.vehicle = new Vehicle(this, fire);
  }

  startTrial({ seed, size, items, type = VehicleType.CAR }: RaceRecord): void {
    this.draws = new SeededDraws(seed);
    this.road = generateRoad(this.draws, size, items);
    this.items = [];
    this.vehicle.reset(type, this.road[0].color!);
    this.updateCurve();
  }

  getCurve(index: number): Segment {
    return this.road[Math.min(Math.max(index, 0), this.road.length - 1)];
  }

  /** The segments around the vehicle: the first one, and the one after the last. */
  get near(): readonly [from: number, to: number] {
    const from = Math.max(Math.floor(this.vehicle.travelTime) - BEHIND, 0);
    return [from, Math.min(from + BEHIND + AHEAD, this.road.length)];
  }

  itemsOn(segment: number): readonly Item[] {
    return this.items[segment] ?? [];
  }

  /** Puts the items on the segments that come near. The draws follow the road's order. */
  updateCurve(): void {
    const [from, to] = this.near;
    for (let i = from; i < to; i++) this.items[i] ??= layItems(this.road[i], this.draws);
  }

  /** One step of play. Nothing may follow it: it may begin the next race, or end the game. */
  update(seconds: number): void {
    if (this.road.length === 0) return;
    const [from, to] = this.near;
    for (let i = from; i < to; i++) {
      for (const item of this.itemsOn(i)) moveItem(item, seconds);
    }
    this.vehicle.update(seconds);
  }

  /** For the vehicle: it meets what stands between two parts of a segment. */
  pass(segment: number, from: number, to: number): void {
    const [first, last] = [from, to].map((part) => Math.floor(STRETCHES * part));
    for (const item of this.itemsOn(segment)) {
      if (item.taken || item.point < first || item.point > last) continue;
      item.taken = true;
      meet(item, this.vehicle, this.fire);
    }
  }

  enter(segment: number): void {
    this.updateCurve();
    this.fire('game:curve', this.getCurve(segment), this.itemsOn(segment));
  }
}
