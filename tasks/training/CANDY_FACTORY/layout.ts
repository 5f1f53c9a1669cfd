import type { Point } from '#task-framework/core/screen-points';
import { type Size, isUpright } from '#task-framework/game/phaser/fit';

/** The board as it is drawn: it lies. */
export const DESIGN: Size = { width: 2150, height: 1080 };
/** The least that a page held upright shows: both machines, and two rows of pots below them. */
export const UPRIGHT: Size = { width: 1240, height: 1920 };

const POT_WIDTH = 303;
const POT_DISTANCE = 1.2 * POT_WIDTH;
export const POT_MIDDLE = POT_WIDTH / 2;
/** What of a pot touches the ground. */
const POT_BOTTOM = 1008;
const ROW_HEIGHT = 445;
/** Left edges of the machines, one for each flavour. */
const MACHINES = [0.1 * DESIGN.width, 0.6 * DESIGN.width];
/** Those of a page held upright, from its middle. The clock hangs down between them. */
const UPRIGHT_MACHINES = [-606, 18];

export interface Layout {
  /** Left edges. */
  machines: readonly number[];
  /** How far to the right each flavour is from where it was drawn. */
  shifts: readonly number[];
  clock: Point;
  pots: readonly Point[];
  /** The upper one of two rows of pots stands on it. */
  shelf?: Point;
}

export function layOut(world: Size, pots: number): Layout {
  const upright = isUpright(world);
  const middle = world.width / 2;
  const ground = world.height - DESIGN.height;
  const upstairs = upright && pots > 3 ? Math.ceil(pots / 2) : 0;
  const row = (length: number, y: number) =>
    Array.from({ length }, (_, i) => ({
      x: middle - POT_MIDDLE + POT_DISTANCE * (i - (length - 1) / 2),
      y,
    }));
  const machines = upright ? UPRIGHT_MACHINES.map((x) => middle + x) : MACHINES;
  return {
    machines,
    shifts: machines.map((x, i) => x - MACHINES[i]),
    clock: { x: middle, y: upright ? 805 : 324 },
    pots: [...row(upstairs, ground - ROW_HEIGHT), ...row(pots - upstairs, ground)],
    shelf: upstairs > 0 ? { x: middle, y: ground - ROW_HEIGHT + POT_BOTTOM } : undefined,
  };
}
