import { randomBelow } from '#task-framework/core/random';

export interface Cell {
  /** To the right, and towards the player. */
  x: number;
  z: number;
}

/** A bed of size × size cells on which a beetle looks for a flower. */
export interface Bed {
  readonly size: number;
  beetle: Cell;
  readonly flower: Cell;
}

export type Move = 'stays' | 'moves' | 'arrives';

export function newBed(size: number): Bed {
  const middle = Math.floor(size / 2);
  // The corners are as far away as can be.
  const side = () => randomBelow(2) * (size - 1);
  return { size, beetle: { x: middle, z: middle }, flower: { x: side(), z: side() } };
}

export function moveBeetle(bed: Bed, x: number, z: number): Move {
  const next = { x: bed.beetle.x + x, z: bed.beetle.z + z };
  const isOutside = [next.x, next.z].some((place) => place < 0 || place >= bed.size);
  if (isOutside) return 'stays';

  bed.beetle = next;
  return next.x === bed.flower.x && next.z === bed.flower.z ? 'arrives' : 'moves';
}
