import type { SeededDraws } from '#task-framework/core/random';
import type { Ball } from './ball';
import { BallState } from './ball';
import type { Vector } from './ballistics';
import type { Color } from './colors';

export const HOOP = { y: 9.5, z: -13 };
/** Across the court, by the number of rings. */
const PLACES: readonly (readonly number[])[] = [[0], [-7, 7], [-11, 0, 11]];
/** Hangs below the hoop, and is so wide, high and deep. */
const CATCH_BOX = { x: 5, y: 4, z: 5 };

/** A hoop with a panel that shows which color belongs into it. */
export class Ring {
  color?: Color;
  /** Whether the panel shows the color. */
  isShown = false;
  private hideIn = 0;

  constructor(readonly x: number) {}

  /** Where shots go. */
  get position(): Vector {
    return { x: this.x, ...HOOP };
  }

  setColor(color: Color, hide: number): void {
    this.color = color;
    this.isShown = true;
    this.hideIn = hide;
  }

  update(seconds: number): void {
    if (this.hideIn <= 0) return;
    this.hideIn -= seconds;
    if (this.hideIn <= 0) this.isShown = false;
  }

  catches({ color, state, position: { x, y, z } }: Ball): boolean {
    return (
      color !== undefined &&
      state === BallState.VALID &&
      Math.abs(x - this.x) <= CATCH_BOX.x / 2 &&
      y <= HOOP.y &&
      y >= HOOP.y - CATCH_BOX.y &&
      Math.abs(z - HOOP.z) <= CATCH_BOX.z / 2
    );
  }
}

export const setUpRings = (count: number) => PLACES[count - 1].map((x) => new Ring(x));

/** Gives rings new colors. A ring keeps its color while a ball of that color flies. */
export function colorRings(
  rings: readonly Ring[],
  flying: ReadonlySet<string>,
  { colors, hide }: { colors: readonly Color[]; hide: number },
  draws: SeededDraws,
): void {
  const free = rings.filter(({ color }) => !color || !flying.has(color));
  const next = draws.shuffle(colors.filter((color) => !flying.has(color)));
  if (free.every(({ color }, i) => color === next[i])) return;
  free.forEach((ring, i) => ring.setColor(next[i], hide));
}
