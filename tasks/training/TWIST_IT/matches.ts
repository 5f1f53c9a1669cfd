import type { Grid } from './grid';
import { GridItem, ITEM_TYPES } from './items';

/** Side of the square that a power clears. */
const TILE_POWER_EXPLOSION_RADIUS = 5;

/** One pass of a move: what goes, and what gets another kind. */
export interface Pass {
  /** They lie in lines. */
  imploders: GridItem[];
  /** They were hit by a power or by a magic tile. */
  exploders: GridItem[];
  created: GridItem[];
  isHyper?: boolean;
}

export const isEmpty = ({ imploders, exploders, created }: Pass): boolean =>
  imploders.length + exploders.length + created.length === 0;

/** Neighbours of the same colour in both directions of a row or a column. */
function runThrough(grid: Grid, { x, y, color }: GridItem, dx: number, dy: number): GridItem[] {
  return [-1, 1].flatMap((sign) => {
    const run: GridItem[] = [];
    for (let step = sign; ; step += sign) {
      const item = grid.getItem(x + step * dx, y + step * dy);
      if (item?.color !== color) return run;
      run.push(item);
    }
  });
}

/** What lies in line with an item, without the item itself. Metal alone makes no line. */
export function checkCorrectItems(grid: Grid, target: GridItem): GridItem[] {
  const runs = [runThrough(grid, target, 1, 0), runThrough(grid, target, 0, 1)];
  return runs
    .filter((run) => run.length >= 2 && ![target, ...run].every((item) => item.isMetal()))
    .flat();
}

/** The lines of one item. A long one leaves a power or a magic tile in its place. */
function getCorrectItems(grid: Grid, target: GridItem) {
  const others = checkCorrectItems(grid, target);
  if (others.length === 0) return { correct: [], created: [] };
  // A magic tile never changes its kind.
  const goes = target.isHyper() || [target, ...others].some((item) => item.isPower());
  if (others.length === 2 || goes) {
    target.groupLider ||= others.length === 2;
    return { correct: [...others, target], created: [] };
  }
  if (target.isDiamond()) return { correct: others, created: [] };
  if (others.length === 3) target.setPower();
  else target.setHyper();
  return { correct: others, created: [target] };
}

/** What the lines of these items do. Kinds change at once, the items stay in the grid until they are removed. */
export function check(grid: Grid, items: readonly GridItem[]): Pass {
  const correct = new Set<GridItem>();
  const created = new Set<GridItem>();
  for (const item of items) {
    const found = getCorrectItems(grid, item);
    found.correct.forEach((other) => correct.add(other));
    found.created.forEach((other) => created.add(other));
  }
  created.forEach((item) => correct.delete(item));
  return chain(grid, [...correct], created);
}

/** Metal and diamonds stay, ice cracks first, and powers take all that lies around them along. */
function chain(grid: Grid, items: readonly GridItem[], created: Set<GridItem>): Pass {
  const imploders = new Set<GridItem>();
  const exploders = new Set<GridItem>();
  for (const item of items) {
    if (item.type === ITEM_TYPES.ICE) {
      item.breakIce();
      created.add(item);
    } else if (!item.isMetal() && !item.isDiamond()) {
      imploders.add(item);
    }
  }

  const powers = [...imploders].filter((item) => item.isPower());
  // The list grows while it is walked.
  for (const power of powers) {
    for (const item of squareAround(grid, power)) {
      if (exploders.has(item) || item.isHyper()) continue;
      if (item.isFullDiamond()) {
        item.breakDiamond();
        created.add(item);
        continue;
      }
      exploders.add(item);
      imploders.delete(item);
      created.delete(item);
      if (item.isPower() && !powers.includes(item)) powers.push(item);
    }
  }
  return { imploders: [...imploders], exploders: [...exploders], created: [...created] };
}

/** What a power takes along, itself included. */
export function squareAround(grid: Grid, { x, y }: GridItem): GridItem[] {
  const reach = Math.floor(TILE_POWER_EXPLOSION_RADIUS / 2);
  return grid.items.filter(
    (item) => Math.abs(item.x - x) <= reach && Math.abs(item.y - y) <= reach,
  );
}

/** Those of two items that have changed places that lie in a line now. */
const possibleMovements = (grid: Grid, items: readonly GridItem[]): GridItem[] =>
  items.some((item) => item.isDiamond())
    ? []
    : items.filter((item) => checkCorrectItems(grid, item).length > 0);

/** Tries an exchange and takes it back. */
function tryOut(grid: Grid, a: GridItem, b: GridItem): GridItem[] {
  grid.swap(a, b);
  const found = possibleMovements(grid, [a, b]);
  grid.swap(a, b);
  return found;
}

/** Whether the player may exchange two neighbours. A magic tile goes with everything but another one. */
export function availableMovement(grid: Grid, a: GridItem, b: GridItem): boolean {
  if (a.isHyper() || b.isHyper()) return a.isHyper() !== b.isHyper();
  return tryOut(grid, a, b).length > 0;
}

/** Items that can be moved into a line, as often as there are ways to do it, and the magic tiles. */
export function getAllSolutions(grid: Grid): { normal: GridItem[]; hyper: GridItem[] } {
  const { items } = grid;
  const normal = items
    .filter((item) => !item.isHyper())
    .flatMap((item) =>
      items
        .filter((other) => other.isNextTo(item))
        .flatMap((neighbour) => tryOut(grid, item, neighbour)),
    );
  return { normal, hyper: items.filter((item) => item.isHyper()) };
}

/** The first pass of an allowed exchange. */
export function twist(grid: Grid, a: GridItem, b: GridItem): Pass {
  if (a.isHyper() || b.isHyper()) {
    const [hyper, partner] = a.isHyper() ? [a, b] : [b, a];
    const exploders = partner.isDiamond() ? [partner] : grid.getAllItemsOfColor(partner.color);
    return { imploders: [], exploders: [...exploders, hyper], created: [], isHyper: true };
  }
  grid.swap(a, b);
  return check(grid, [a, b]);
}
