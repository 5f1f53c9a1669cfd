import type { AppEvents } from '#task-framework/scene3d/app-events';
import type { Item } from './items';
import type { Segment } from './road';

/** What happens in a race. */
export interface RaceEvents {
  /** The lights have turned. */
  'game:running': [];
  /** The vehicle has entered a segment. */
  'game:curve': [segment: Segment, items: readonly Item[]];
  'game:changeLane': [lastLane: number, lane: number];
  /** The vehicle has met an item: it was taken, or it was hit and costs speed. */
  'game:item': [item: Item, isHit: boolean];
  /** A candy of the vehicle's color. */
  'game:take': [];
  'game:bonus': [];
  'game:heart': [];
  'game:oil': [];
  /** The lights of the start go on, one after the other; with the last one the race begins. */
  'game:light': [lights: number];
  'game:accelerate': [];
  'game:timeIsUp': [];
  /** The finish is reached. Its celebration ends with "game:solved", which sets up the next race. */
  'game:goal': [];
  'game:solved': [];
  /** The vehicle has come to a halt after its time was up. The lap begins anew within this event. */
  'game:timeout': [];
}

export type Fire = AppEvents<RaceEvents>['fire'];
