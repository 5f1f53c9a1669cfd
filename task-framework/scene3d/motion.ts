import type { EngineClock, Timed } from '../core/engine-clock';
import type { TweenOptions } from '../core/tween';
import type { SolidOptions } from './solids';

/** Moves, turns and resizes a thing to a new place in its group. It turns the short way round. */
export function moveTo(
  clock: EngineClock,
  thing: pc.Entity,
  { at, turn, size }: Pick<SolidOptions, 'at' | 'turn' | 'size'>,
  ms: number,
  options: TweenOptions = {},
): Timed {
  const sides = typeof size === 'number' ? ([size, size, size] as const) : size;
  const place = at && betweenPlaces(thing.getLocalPosition(), at);
  const scale = sides && betweenPlaces(thing.getLocalScale(), sides);
  const start = thing.getLocalRotation().clone();
  const end = turn && new pc.Quat().setFromEulerAngles(...turn);
  const rotation = new pc.Quat();

  const way = { part: 0 };
  return clock.tween(way, { part: 1 }, ms, {
    ...options,
    onUpdate() {
      if (place) thing.setLocalPosition(place(way.part));
      if (scale) thing.setLocalScale(scale(way.part));
      if (end) thing.setLocalRotation(rotation.slerp(start, end, way.part));
      options.onUpdate?.();
    },
  });
}

function betweenPlaces(from: pc.Vec3, to: readonly [number, number, number]) {
  const [start, end, now] = [from.clone(), new pc.Vec3(...to), new pc.Vec3()];
  // Not `lerp`, which stops at the end: some eases swing beyond it.
  return (part: number) => now.sub2(end, start).mulScalar(part).add(start);
}
