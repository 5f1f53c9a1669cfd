import { quad } from '../core/easings';
import type { EngineClock } from '../core/engine-clock';
import { randomFraction } from '../core/random';
import type { Shape, Solids } from './solids';

interface BurstTask {
  readonly scene: pc.Entity;
  readonly engineClock: EngineClock;
  readonly solids: Solids;
}

export interface BurstLook {
  shape?: Shape;
  /** Of one piece. */
  size?: number;
  /** How far the pieces fly. */
  reach?: number;
  ms?: number;
}

/** Small things that fly apart from a place, fall a little and shrink. It may outlast its trial. */
export function burst(
  { scene, engineClock, solids }: BurstTask,
  place: pc.Vec3,
  colours: readonly string[],
  count = 12,
  { shape = 'ball', size = 0.3, reach = 2.5, ms = 700 }: BurstLook = {},
): void {
  const cloud = solids.group(scene, { at: [place.x, place.y, place.z] });
  const pieces = Array.from({ length: count }, (_, i) => ({
    piece: solids.solid(cloud, shape, colours[i % colours.length], { size }),
    way: randomWay().mulScalar(reach * (0.6 + 0.4 * randomFraction())),
    turns: 360 * randomFraction(),
  }));
  const flight = { part: 0 };
  engineClock.tween(flight, { part: 1 }, ms, {
    onUpdate() {
      const { part } = flight;
      for (const { piece, way, turns } of pieces) {
        const far = quad.out(part);
        piece.setLocalPosition(way.x * far, way.y * far - (reach * part * part) / 2, way.z * far);
        piece.setLocalEulerAngles(turns * part, turns, 0);
        const left = size * (1 - part ** 3);
        piece.setLocalScale(left, left, left);
      }
    },
    onEnd: () => cloud.destroy(),
  });
}

/** Any way into space is as likely as the others. */
function randomWay(): pc.Vec3 {
  const y = 2 * randomFraction() - 1;
  const angle = 2 * Math.PI * randomFraction();
  const flat = Math.sqrt(1 - y * y);
  return new pc.Vec3(flat * Math.cos(angle), y, flat * Math.sin(angle));
}
