/*
 * Checks the rules of the board on small grids written as text, with no scene or pictures. Most
 * cases build a grid through gridOf, exchange two items or call check directly, and compare the
 * pass that comes back by number, kind or place. Checking a line can change an item's kind and a
 * twist moves items, so a grid serves one case and is built anew for the next. Further cases cover
 * random boards, the tutorial layouts and the counting of targets.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { Grid } from './grid';
import { GridItem, ITEM_TYPES, type ItemType } from './items';
import { TUTORIAL_GRID, TUTORIAL_GRID_MOBILE, parseLayout } from './layouts';
import {
  type Pass,
  availableMovement,
  check,
  checkCorrectItems,
  getAllSolutions,
  twist,
} from './matches';
import { TargetList, pointsOf } from './targets';
import { GRID_SIZE, GRID_SIZE_MOBILE } from './trial';

// Each test starts from the same seed, so its random boards don't depend on which tests ran
// before.
beforeEach(() => setRandomSource(seededSource(1)));

type Cell = [x: number, y: number];

/**
 * The height comes from the line breaks and the width from the number of cells, so all rows need
 * the same length: 8 cells in 2 rows make a grid 4 wide.
 */
function gridOf(rows: string): Grid {
  const layout = parseLayout(rows);
  const height = rows.trim().split('\n').length;
  const grid = new Grid({ width: layout.length / height, height });
  grid.layout = layout;
  grid.init();
  return grid;
}

const itemsAt = (grid: Grid, ...cells: Cell[]) => cells.map(([x, y]) => grid.getItem(x, y)!);
/**
 * Sorted, so that a comparison doesn't depend on the order in which a pass lists its items.
 */
const placesOf = (items: readonly GridItem[]) => items.map(({ x, y }) => `${x},${y}`).sort();

/**
 * Makes the exchange without asking whether it is allowed, since twist doesn't check that itself.
 */
function twistAt(grid: Grid, from: Cell, to: Cell): Pass {
  const [a, b] = itemsAt(grid, from, to);
  return twist(grid, a, b);
}

describe('a twist', () => {
  // Each case exchanges (2,0) with (2,1). In the first, the upper row becomes r r r y, which gives
  // three imploders. The power in "rpr g y b" lies at (0,0) and reaches two cells, so it takes x 0
  // to 2 in both rows, six tiles, and these leave the imploders.
  it.each([
    { name: 'a line of three goes', rows: 'r r g y \n b b r b', imploders: 3, created: [] },
    { name: 'other shades stay', rows: 'r r g r2\n b b r2b', refused: true },
    { name: 'metal stays', rows: 'r rmg y \n b b r b', imploders: 2, created: [] },
    { name: 'metal alone is no line', rows: 'rmrmg b \n b b rmb', refused: true },
    { name: 'ice cracks', rows: 'rir g y \n b b r b', imploders: 2, created: ['half_ice'] },
    { name: 'cracked ice goes', rows: 'rcr g y \n b b r b', imploders: 3, created: [] },
    { name: 'four leave a power', rows: 'r r g r y\n b b r b b', imploders: 3, created: ['power'] },
    {
      name: 'five leave a magic tile',
      rows: 'r r g r r y\n b b r b b g',
      imploders: 4,
      created: ['hyper'],
    },
    { name: 'a power clears its square', rows: 'rpr g y b\n b b r b g', exploders: 6 },
    {
      name: 'a power breaks diamonds and leaves magic tiles',
      rows: 'r rpg D H\n b b r b d',
      exploders: 7,
      created: ['half_diamond'],
    },
  ])('$name', ({ rows, refused, imploders = 0, exploders = 0, created = [] }) => {
    const grid = gridOf(rows);
    const [a, b] = itemsAt(grid, [2, 0], [2, 1]);
    // The trial exchange is taken back inside, so the twist below still finds the items in their
    // first places.
    expect(availableMovement(grid, a, b)).toBe(!refused);
    if (refused) return;
    const pass = twist(grid, a, b);
    expect(pass.imploders).toHaveLength(imploders);
    expect(pass.exploders).toHaveLength(exploders);
    expect(pass.created.map(({ type }) => type)).toEqual(created);
  });

  it('with a magic tile clears exactly one shade, whatever lies there', () => {
    const grid = gridOf('H r g rm\n b r2 ri rp');
    const { exploders } = twistAt(grid, [0, 0], [1, 0]);
    // The four reds go whatever their kind, and the magic tile with them. r2 at (1,1) is another
    // shade and stays.
    expect(placesOf(exploders)).toEqual(['0,0', '1,0', '2,1', '3,0', '3,1']);
  });

  it('of two magic tiles is refused', () => {
    const grid = gridOf('H H');
    const [a, b] = itemsAt(grid, [0, 0], [1, 0]);
    expect(availableMovement(grid, a, b)).toBe(false);
  });

  it('lets two powers set each other off, and counts each tile once', () => {
    const grid = gridOf('r r g r b b rp\n b b rpb g g b ');
    // The power lands at (2,0) in a line of four, and its square covers x 0 to 4 in both rows, ten
    // tiles. The line lies within that square, so its items must not be counted a second time.
    const { exploders } = twistAt(grid, [2, 0], [2, 1]);
    expect(exploders).toHaveLength(new Set(exploders).size);
    expect(exploders).toHaveLength(10);
  });

  it('turns no magic tile into a power that has no colour', () => {
    // Diamonds and the magic tile share the same empty colour, so three others lie in line, which
    // would make a power out of an ordinary tile. The diamonds count as part of the line but stay.
    const grid = gridOf('D D H D\n r g b r');
    const [hyper] = itemsAt(grid, [2, 0]);
    const next = check(grid, [hyper]);
    expect(next.imploders).toEqual([hyper]);
    expect(next.created).toEqual([]);
  });
});

describe('a chain', () => {
  it('closes gaps from above and goes on with the lines that this makes', () => {
    const grid = gridOf('r r r g\n b b b y\n g y b g');
    const items = itemsAt(grid, [0, 1], [1, 1], [2, 1]);
    grid.layout = parseLayout('v y v y');
    // Gaps have to exist before relocate can close them, and refill then fills what is left at the
    // top. Here the three r fall from row 0 to row 1.
    grid.removeItems(items);
    const moved = grid.relocate();
    const added = grid.refill();
    expect(placesOf(moved)).toEqual(['0,1', '1,1', '2,1']);
    expect(placesOf(added)).toEqual(['0,0', '1,0', '2,0']);
    expect(placesOf(check(grid, moved).imploders)).toEqual(['0,1', '1,1', '2,1']);
  });

  it('frees ice that lies in line with metal within the same move', () => {
    const grid = gridOf('rmrmg b\n b b riy');
    // The ice arrives beside two metal tiles and cracks in this pass. The second check finds the
    // same line, and now the cracked tile goes while the metal stays.
    const first = twistAt(grid, [2, 0], [2, 1]);
    expect(first.created.map(({ type }) => type)).toEqual([ITEM_TYPES.HALF_ICE]);
    expect(check(grid, first.created).imploders).toEqual(first.created);
  });
});

describe('the grid', () => {
  it.each([GRID_SIZE, GRID_SIZE_MOBILE])('begins without a line, and with moves: %o', (size) => {
    const grid = new Grid(size);
    grid.setData({ ice: 0.2, metal: 0.08, diamond: 0.03, color: 0.2 }, ['red']);
    const seen = new Set<ItemType>();
    for (let i = 0; i < 50; i++) {
      grid.init();
      grid.items.forEach(({ type }) => seen.add(type));
      // Diamonds side by side count as a line for checkCorrectItems, though a pass never removes
      // them for it, so they are left out.
      const lines = grid.items.filter(
        (item) => !item.isDiamond() && checkCorrectItems(grid, item).length > 0,
      );
      expect(lines).toEqual([]);
      expect(getAllSolutions(grid).normal).not.toEqual([]);
    }
    // Makes sure that the 50 boards really held every kind, or the checks above would prove
    // little.
    expect([...seen].sort()).toEqual(['diamond', 'ice', 'metal', 'normal']);
  });

  it('offers no move that only a diamond could make', () => {
    // Exchanging d with the last r would put three r in a row, but an exchange with a diamond
    // never counts as a move.
    const grid = gridOf('r r d r\n b g y b');
    expect(getAllSolutions(grid)).toEqual({ normal: [], hyper: [] });
  });

  it('tells which items a new shaded colour changes', () => {
    const grid = gridOf('r r2 b H');
    const none = { ice: 0, metal: 0, diamond: 0, color: 0 };
    expect(placesOf(grid.getUnVariants())).toEqual(['1,0', '3,0']);
    grid.setData(none, ['blue']);
    expect(placesOf(grid.getVariants())).toEqual(['2,0']);
    grid.setData(none, ['red']);
    expect(grid.getVariants()).toEqual([]);
  });

  it.each([
    { size: GRID_SIZE, layout: TUTORIAL_GRID },
    { size: GRID_SIZE_MOBILE, layout: TUTORIAL_GRID_MOBILE },
  ])('has a layout for the tutorial without a line: $size', ({ size, layout }) => {
    const grid = new Grid(size);
    grid.layout = layout;
    grid.init();
    // Diamonds are not left out here, so not even they may lie in line.
    expect(grid.items.flatMap((item) => checkCorrectItems(grid, item))).toEqual([]);
  });
});

describe('the targets', () => {
  it.each([
    { target: 'normal:5', cells: 'r b2 gp ri rm D', matches: 3, points: 12 },
    { target: 'ice:5', cells: 'ri rc r', matches: 2, points: 8 },
    { target: 'diamond:5', cells: 'D d r', matches: 2, points: 200 },
    { target: 'red_2:5', cells: 'r r2 r2m r2i r3', matches: 3, points: 12 },
    // All count, also beyond what is wanted.
    { target: 'normal:2', cells: 'r r r', matches: 2, points: 12 },
  ])('$target of $cells', ({ target, cells, matches, points }) => {
    const list = new TargetList();
    list.init(target);
    const { items } = gridOf(cells);
    const { qty } = list.currentTarget!;
    // The points have to be taken before update: in the last case it brings the remaining number
    // to 0, and from then on pointsOf gives 0. Three tiles at level 4 make 12, though only two
    // were wanted.
    expect(pointsOf(items, list.currentTarget, 4)).toBe(points);
    expect(list.update(items)).toBe(matches === qty);
    expect(list.currentTarget!.remaining).toBe(qty - matches);
  });

  it('come one after the other, and each is completed once', () => {
    const list = new TargetList();
    list.init('normal:1,ice:1');
    const { items } = gridOf('r ri');
    // The second update answers false because nothing remains of the first target, and the list
    // isn't finished while the ice still waits.
    expect([list.update(items), list.update(items), list.isFinished]).toEqual([true, false, false]);
    list.getNext();
    expect([list.update(items), list.isFinished, list.getNext()]).toEqual([true, true, undefined]);
    expect(pointsOf(items, list.currentTarget, 1)).toBe(0);
  });
});
