/*
 * Tests the rules of pipes, bar, board and juice without any graphics. Pipe and bar rules are
 * checked by direct calls, and new boards by drawing many from a seeded random source. For the
 * juice, boardWith builds a small board from rows and "x,y" keys, and run drives every juice to
 * its end and sums up the verdict in plain values. Juice starts at the right and moves left, so
 * the traces read from x = 7 down to x = 0.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { flow, judgeFlow, mark, newJuices, tileAhead } from './flow';
import { type Grid, addEnds, emptyGrid, layStone, newGrid, oppositeOf, tileAt } from './grid';
import { newQueue, takePipe } from './pipe-queue';
import { DIRECTIONS, type PipeIO, type PipeType, getOutDirection, matchesColor } from './pipes';

const { UP, LEFT, DOWN, RIGHT } = DIRECTIONS;

/**
 * Without a crossColor, both branches of a cross are blue.
 */
const blue = (type: PipeType): PipeIO => ({ type, color: 'blue' });

describe('pipes', () => {
  // TL is '10nn'. Moving RIGHT, juice meets the left side, which only lets out, so it is refused.
  // Moving DOWN it meets the top, a '1', and turns to the left side, the one way out.
  it.each([
    { type: 'TL', moving: RIGHT, leaves: undefined },
    { type: 'TL', moving: DOWN, leaves: LEFT },
    { type: 'TLBR', moving: DOWN, leaves: DOWN },
    { type: 'BTRL', moving: LEFT, leaves: LEFT },
    { type: 'BTRL', moving: RIGHT, leaves: undefined },
    { type: 'BLLB', moving: UP, leaves: LEFT },
    { type: 'FINISH', moving: LEFT, leaves: LEFT },
    { type: 'FINISH', moving: UP, leaves: undefined },
    { type: 'START', moving: RIGHT, leaves: undefined },
  ] as const)('$type, juice moving $moving: $leaves', ({ type, moving, leaves }) => {
    expect(getOutDirection(type, moving)).toBe(leaves);
  });

  it('may have a colour for each branch of a cross', () => {
    // The vertical branch is red and the horizontal one blue, so red passes moving UP or DOWN.
    const cross: PipeIO = { type: 'TLBR', color: 'red', crossColor: 'blue' };
    expect([UP, LEFT, DOWN, RIGHT].map((way) => matchesColor(cross, 'red', way))).toEqual([
      true,
      false,
      true,
      false,
    ]);
  });
});

describe('the bar', () => {
  const typesAfter = (selectedIndex: number, taken: number) => {
    // Ten types for a bar of nine: the tenth, BT, is the new pipe and must end up last.
    const types: PipeType[] = ['TL', 'LT', 'LB', 'BL', 'BR', 'RB', 'RT', 'TR', 'TB', 'BT'];
    const deal = () => blue(types.shift()!);
    const queue = { ...newQueue(deal), selectedIndex };
    takePipe(queue, taken, deal());
    return [queue.pipes[queue.selectedIndex].type, queue.pipes.at(-1)!.type];
  };

  // Taking a pipe before the chosen one must move the index along: with LB chosen at 2, taking
  // pipe 0 leaves LB at 1. If the chosen pipe itself goes, the index stays and the next pipe moves
  // up to it.
  it.each([
    { selected: 2, taken: 0, chosen: 'LB' },
    { selected: 2, taken: 2, chosen: 'BL' },
    { selected: 0, taken: 0, chosen: 'LT' },
  ])('pipe $taken goes while $selected is chosen: $chosen is', ({ selected, taken, chosen }) => {
    expect(typesAfter(selected, taken)).toEqual([chosen, 'BT']);
  });
});

describe('a new board', () => {
  beforeEach(() => {
    setRandomSource(seededSource(5));
    // Vitest runs the returned function after each test, so the seeded source doesn't reach other
    // tests.
    return () => setRandomSource();
  });

  it('keeps stones and doors where juice can still get by', () => {
    for (let i = 0; i < 200; i++) {
      const grid = newGrid({
        size: 2,
        colors: ['blue', 'red', 'yellow'],
        directionalPercent: 50,
        portals: 2,
        fixedBlocks: 4,
      });
      const pipes = grid.tiles.filter(({ io }) => io);
      for (const stone of pipes.filter(({ type }) => type === 'stone')) {
        // Stones stay off the outermost columns and rows.
        expect([0, 9]).not.toContain(stone.x);
        expect([0, 6]).not.toContain(stone.y);
        const distances = pipes
          .filter((tile) => tile !== stone)
          .map(({ x, y }) => Math.abs(x - stone.x) + Math.abs(y - stone.y));
        // Distance is counted in steps along rows and columns, to other stones as well as to
        // starts and finishes. A diagonal neighbour is 2 away and thus too close.
        expect(Math.min(...distances)).toBeGreaterThan(2);
      }
      const doors = grid.portals.flatMap(({ first, second }) => [first, second]);
      // Two pairs make four doors, and no two may share a cell.
      expect(new Set(doors.map(({ x, y }) => `${x} ${y}`)).size).toBe(4);
      for (const { first, second } of grid.portals) {
        expect(oppositeOf(grid, first)).toEqual(second);
        expect([tileAt(grid, first)!.io, tileAt(grid, second)!.io]).toEqual([undefined, undefined]);
      }
    }
  });

  it('does without stones that find no place', () => {
    const options = { size: 0, colors: ['blue'] as const, directionalPercent: 0, portals: 0 };
    // Forty stones would fill all 8 × 5 cells. The rules of distance leave room for a few, and
    // newGrid has to end all the same.
    const { tiles } = newGrid({ ...options, fixedBlocks: 40 });
    const stones = tiles.filter(({ type }) => type === 'stone');
    expect(stones.length).toBeGreaterThan(1);
    expect(stones.length).toBeLessThan(10);
  });
});

/** A board of 8 × 5 with a start at the right and a finish at the left end of each of these rows. */
function boardWith(rows: Record<string, number>, pipes: Record<string, PipeIO>): Grid {
  const grid = emptyGrid(0);
  // The colours are added in the order written, and the tests expect the ends of the juices in
  // that order.
  for (const [color, y] of Object.entries(rows)) {
    addEnds(grid, color as 'blue', { x: 7, y }, { x: 0, y });
  }
  for (const [place, io] of Object.entries(pipes)) {
    const [x, y] = place.split(',').map(Number);
    tileAt(grid, { x, y })!.io = io;
  }
  return grid;
}

/** Pipes from the right to the left end of a row. */
const rowOf = (y: number, io = blue('LRRL')) =>
  Object.fromEntries([1, 2, 3, 4, 5, 6].map((x) => [`${x},${y}`, io]));

/** Lets all juices run to their end, as the board does it. */
function run(grid: Grid, minimum = 0) {
  const juices = newJuices(grid);
  let entered = 0;
  for (const juice of juices) {
    while (!juice.end) {
      flow(grid, juice);
      if (juice.end === 'spilled') {
        // Juice that spills hasn't entered the tile ahead, but that tile is marked too, so it
        // doesn't count as wrong. At the edge of the board there may be none.
        const hit = tileAhead(grid, juice);
        if (hit) mark(hit);
      } else {
        mark(juice.tile);
      }
      if (!juice.end) entered++;
    }
  }
  // The wrong tiles are reduced to their number, which keeps the expected values short.
  const { wrong, ...verdict } = judgeFlow(grid, juices, minimum);
  return { ends: juices.map(({ end }) => end), entered, wrong: wrong.length, ...verdict };
}

describe('juice', () => {
  it('arrives, and the board counts if enough pipes are laid', () => {
    const right = { ends: ['arrived'], entered: 6, wrong: 0, isFlowCorrect: true };
    expect(run(boardWith({ blue: 2 }, rowOf(2)), 6)).toEqual({ ...right, error_minimum: false });
    // Six pipes against a minimum of seven: the flow itself still counts as correct, and only
    // error_minimum changes.
    expect(run(boardWith({ blue: 2 }, rowOf(2)), 7)).toEqual({ ...right, error_minimum: true });
  });

  it('leaves unused pipes, and stones, as wrong ones', () => {
    const grid = boardWith({ blue: 2 }, { ...rowOf(2), '3,0': blue('TL') });
    layStone(tileAt(grid, { x: 4, y: 4 })!, blue('TBBT'));
    expect(run(grid)).toMatchObject({ ends: ['arrived'], wrong: 2, isFlowCorrect: false });
  });

  it('spills against a one-way pipe, which then is no wrong one', () => {
    // The later key replaces the row's own pipe at 4,2. LR takes juice moving right, and this
    // juice moves left.
    const grid = boardWith({ blue: 2 }, { ...rowOf(2), '4,2': blue('LR') });
    // The three pipes behind it and the finish stay dry.
    expect(run(grid)).toMatchObject({ ends: ['spilled'], entered: 2, wrong: 4 });
  });

  it('only enters pipes of its own colour', () => {
    const grid = boardWith({ blue: 1, red: 3 }, { ...rowOf(1), ...rowOf(3) });
    // Red hits the blue pipe at 6,3, which is marked. The five pipes behind it and the red finish
    // make six wrong ones.
    expect(run(grid)).toMatchObject({ ends: ['arrived', 'spilled'], entered: 6, wrong: 6 });
  });

  it('goes straight through a cross, and counts there each time', () => {
    // The way crosses 5,2 moving left, goes up and round by row 1, and crosses it again moving
    // down. Eleven tiles, one of them entered twice, make twelve.
    const loop = {
      '6,2': blue('LRRL'),
      '5,2': blue('TLBR'),
      '4,2': blue('TRRT'),
      '4,1': blue('RBBR'),
      '5,1': blue('BLLB'),
      '5,3': blue('TLLT'),
      '4,3': blue('LRRL'),
      '3,3': blue('TRRT'),
      '3,2': blue('BLLB'),
      '2,2': blue('LRRL'),
      '1,2': blue('LRRL'),
    };
    expect(run(boardWith({ blue: 2 }, loop))).toMatchObject({ ends: ['arrived'], entered: 12 });
  });

  it('leaves by a door and comes in by the opposite one, once', () => {
    const through = { '6,1': blue('TRRT'), '6,0': blue('TBBT'), '1,4': blue('TBBT') };
    const grid = boardWith({ blue: 1 }, through);
    // Juice goes up through 6,1 and 6,0, comes in again at 1,4 still moving up, and spills into
    // the empty 1,3. The dry finish is the wrong one.
    const doors = () => [{ first: { x: 6, y: 0 }, second: { x: 1, y: 4 }, checked: false }];
    grid.portals = doors();
    expect(run(grid)).toMatchObject({ ends: ['spilled'], entered: 3, wrong: 1 });

    // A checked door lets nothing through, so the juice ends after 6,1 and 6,0.
    grid.portals[0].checked = true;
    expect(run(grid)).toMatchObject({ entered: 2 });
  });

  it('finds no door at the other edge of a corner', () => {
    const grid = boardWith(
      { blue: 1 },
      { '6,1': blue('TRRT'), '6,0': blue('BR'), '7,0': blue('LR') },
    );
    // The juice leaves 7,0 to the right, but this door belongs to the top edge. The pipe at 0,4
    // would take juice moving right, so a mix-up would show as a fourth tile entered.
    grid.portals = [{ first: { x: 7, y: 0 }, second: { x: 0, y: 4 }, checked: false }];
    tileAt(grid, { x: 0, y: 4 })!.io = blue('LR');
    expect(run(grid)).toMatchObject({ ends: ['spilled'], entered: 3 });
  });
});
