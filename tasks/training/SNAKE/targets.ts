import { getRandom, random, randomBelow } from '#task-framework/core/random';

export const COLORS = ['red', 'yellow', 'blue', 'green'] as const;
export type Color = (typeof COLORS)[number];

/** How the current target is chosen. Of `HIDDEN` ones, the first, the colour shows only now and then. */
export const TARGET_TYPES = ['BOTTOM', 'RANDOM', 'MOVABLE', 'HIDDEN'] as const;
export type TargetType = (typeof TARGET_TYPES)[number];

export interface Target {
  readonly color: Color;
}

/** The colours that the player still has to eat, in a row with so many places in sight. */
export interface Targets {
  readonly type: TargetType;
  readonly slots: number;
  readonly left: Target[];
  current?: Target;
}

export function newTargets(
  count: number,
  colors: readonly Color[],
  type: TargetType,
  slots: number,
): Targets {
  const left = Array.from({ length: count }, () => ({ color: getRandom(colors)! }));
  const targets: Targets = { type, slots, left };
  targets.current = left[indexOfNext(targets)];
  return targets;
}

/** Takes the current target away and chooses the next one. */
export function completeTarget(targets: Targets): void {
  const { left, current } = targets;
  const index = left.indexOf(current!);
  left.splice(index, 1);
  targets.current = left[indexOfNext(targets, index)];
}

/** The place of a target in the row: few targets stand at its right end. One beyond the last place is out of sight. */
export const slotOf = ({ left, slots }: Targets, target: Target) =>
  left.indexOf(target) + Math.max(0, slots - left.length);

function indexOfNext({ type, slots, left }: Targets, completed?: number): number {
  const last = left.length - 1;
  switch (type) {
    case 'BOTTOM':
    case 'HIDDEN':
      return 0;
    case 'RANDOM':
      return left.length > slots ? randomBelow(slots - 1) : random(last);
    case 'MOVABLE': {
      if (completed === undefined) return Math.floor(left.length / 2);
      const neighbour = completed + (randomBelow(2) === 0 ? -1 : 1);
      return Math.min(Math.max(neighbour, 0), last);
    }
  }
}
