import type { SeededDraws } from '#task-framework/core/random';
import type { Fire } from './events';
import { COLORS, type Color, type Segment } from './road';
import type { Vehicle } from './vehicle';

export type ItemKind =
  'candy' | 'bonus' | 'heart' | 'change_color' | 'oil' | 'pothole' | 'alternating' | 'arc';

/** Something on the road. */
export interface Item {
  readonly kind: ItemKind;
  /** -1 is the left one. */
  readonly lane: number;
  /** The point of its segment where it stands. */
  readonly point: number;
  readonly color?: Color;
  /** Each is met once, when the vehicle passes its point. */
  taken: boolean;
  /** Of a bar. */
  open?: boolean;
  /** Seconds since a bar began to open or close. */
  moving?: number;
}

const LANES = [-1, 0, 1];
const BAR_PERIOD_S = 2;
const BAR_MOVE_S = 0.5;
/** The share of its way on which a closing bar still lets through. */
const BAR_GAP = 0.15;

/** Puts what is planned for a segment into its lanes. */
export function layItems({ plan, color }: Segment, draws: SeededDraws): Item[] {
  if (!plan) return [];
  const { kind, point } = plan;
  const item = (own: Pick<Item, 'kind' | 'lane'> & Partial<Item>): Item => ({
    point,
    taken: false,
    ...own,
  });
  switch (kind) {
    case 'change_color':
      return [item({ kind, lane: 0, color })];
    case 'candies': {
      const colors = draws.shuffle([...COLORS]);
      return LANES.map((lane, i) => item({ kind: 'candy', lane, color: colors[i] }));
    }
    case 'alternating': {
      const openLane = draws.hash11(3) - 1;
      // Roads are known by their seeds: this draw belongs to them.
      draws.hash11(100);
      return LANES.map((lane) => item({ kind, lane, open: lane === openLane, moving: 0 }));
    }
    case 'bonus':
      return [item({ kind, lane: draws.hash11(3) - 1, color })];
    default:
      return [item({ kind, lane: draws.hash11(3) - 1 })];
  }
}

/** Bars open and close by themselves. */
export function moveItem(item: Item, seconds: number): void {
  if (item.moving === undefined) return;
  item.moving += seconds;
  if (item.moving < BAR_PERIOD_S) return;
  item.moving = 0;
  item.open = !item.open;
}

/** How far a bar has come down: 0 is open, 1 is closed. */
export function closedPart({ open, moving = 0 }: Item): number {
  const part = Math.min(moving / BAR_MOVE_S, 1);
  return open ? 1 - part : part;
}

/** The vehicle passes the item's point. What that means follows from lane and color. */
export function meet(item: Item, vehicle: Vehicle, fire: Fire): void {
  const isInLane = vehicle.lane === item.lane;
  const meets = (isHit: boolean) => fire('game:item', item, isHit);
  const hit = () => {
    meets(true);
    vehicle.stamp(0);
  };
  // It spans the whole road.
  if (item.kind === 'change_color') {
    meets(false);
    return vehicle.setColor(item.color!);
  }
  // The one item that has to be driven through.
  if (item.kind === 'arc') return isInLane ? undefined : hit();
  if (!isInLane) return;

  switch (item.kind) {
    case 'candy':
      if (item.color !== vehicle.color) return hit();
      meets(false);
      fire('game:take');
      return vehicle.jump();
    case 'bonus':
      meets(false);
      return vehicle.bonus();
    case 'heart':
      meets(false);
      return vehicle.heart();
    case 'oil':
      meets(true);
      vehicle.slide(0.5, 0.5);
      return fire('game:oil');
    case 'pothole':
      meets(true);
      return vehicle.stamp(vehicle.properties().min_velocity, 0.4);
    case 'alternating':
      if (closedPart(item) >= BAR_GAP) hit();
  }
}
