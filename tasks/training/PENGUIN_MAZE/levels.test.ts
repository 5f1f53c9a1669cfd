/*
 * Checks the mazes of the levels by playing them without the game. movesOf turns a maze into
 * slides between resting places, with the cells that each slide cleans as a set of bits, and play
 * searches these for a short way to clean everything. The tests for each level use them to compare
 * mazes with their limits and to look for dead ends. The last test feeds the times and points from
 * play into secondsToTarget.
 */
import { describe, expect, it } from 'vitest';
import { type Player, type Stretch, playable } from '#task-framework/levels/testing';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { ALL_DIRECTIONS, type Cell } from './grid';
import { levelsConfig } from './levels';
import { Maze } from './maze';

const { positions, secondsToTarget, settingsAt } = playable(levelsConfig);

/** How long a quick player takes. */
const MOVE_MS = 650;
const CELL_MS = 150;
/**
 * This and the 2.5 seconds below repeat MS_PER_CELL and TRANSITION_MS of factory.ts and have to
 * agree with them.
 */
const MS_PER_CELL = 750;
const BETWEEN_PONDS_S = 2.5;

/** A slide as it counts for cleaning: each cell of the maze is a bit. */
interface Move {
  end: Cell;
  cleaned: bigint;
  cells: number;
}

/** All that a penguin can do from each place where it can come to rest. */
function movesOf(maze: Maze): Map<Cell, Move[]> {
  const { grid, cells, start } = maze;
  // Cells without snow get 0n, so passing them adds nothing. Each cell of a slide has to be in
  // maze.cells, or the |= below throws.
  const bits = new Map(cells.map((cell, i) => [cell, cell.holdsSnow() ? 1n << BigInt(i) : 0n]));
  const moves = new Map<Cell, Move[]>();
  const open = [start];
  for (let cell = open.pop(); cell; cell = open.pop()) {
    if (moves.has(cell)) continue;
    const slides = ALL_DIRECTIONS.map((direction) => grid.slideToWall(cell!, direction));
    const found = slides
      .filter(({ distance }) => distance > 0)
      .map(({ path, distance }) => {
        let [at, cleaned] = [cell!, 0n];
        // Portals and arrows are stops, so the way from one stop to the next is straight, as
        // segment needs it.
        for (const stop of path) {
          for (const passed of grid.segment(at, stop)) cleaned |= bits.get(passed)!;
          at = stop.kind === 'portal' ? stop.exit! : stop;
        }
        return { end: at, cleaned, cells: distance };
      });
    moves.set(cell, found);
    open.push(...found.map(({ end }) => end));
  }
  return moves;
}

const count = (set: bigint) => set.toString(2).replaceAll('0', '').length;

const mazeOf = ({ sublevel }: LevelSettings<typeof levelsConfig>) => {
  const [mazeWidth, mazeHeight] = sublevel.mazesize.split(',').map(Number);
  const { seed, arrows = false, portals = false } = sublevel;
  return new Maze({ mazeWidth, mazeHeight, seed, directioner: arrows, teleports: portals });
};

/** Cleans the maze in few moves: of all ways it follows those that have cleaned most. */
function play(maze: Maze) {
  const moves = movesOf(maze);
  const coins = maze.cells.flatMap(({ coinSeconds }, i) =>
    coinSeconds ? { bit: 1n << BigInt(i), ms: 1000 * coinSeconds } : [],
  );
  const all = (1n << BigInt(maze.cells.length)) - 1n;
  // The start and the cells without snow count as done from the beginning. No slide adds a bit for
  // the latter, so otherwise no way could reach all.
  const first = maze.cells.reduce((set, cell, i) => {
    return cell === maze.start || !cell.holdsSnow() ? set | (1n << BigInt(i)) : set;
  }, 0n);
  let ways = [{ end: maze.start, cleaned: first, cells: 0, size: count(first), coins: 0 }];
  let made = 0;
  const msAfter = (cells: number) => made * MOVE_MS + cells * CELL_MS;
  for (; ways[0].cleaned !== all; made++) {
    if (made > maze.moveLimit) return undefined;
    const next = new Map<string, (typeof ways)[0]>();
    for (const way of ways) {
      for (const { end, cleaned, cells } of moves.get(way.end)!) {
        const set = way.cleaned | cleaned;
        const key = `${end.x},${end.y},${set}`;
        // Of two ways to the same place with the same cells cleaned the first stays, even if the
        // later one is shorter or has more coins.
        if (next.has(key)) continue;
        const ms = msAfter(way.cells + cells);
        // Only bits new in this slide count, so no coin is taken twice. The time is that at the
        // end of the slide, without MOVE_MS for the move itself: a first slide of 10 cells gives
        // 1500 ms.
        const taken = coins.filter((coin) => set & ~way.cleaned & coin.bit && ms < coin.ms);
        next.set(key, {
          end,
          cleaned: set,
          cells: way.cells + cells,
          size: count(set),
          coins: way.coins + taken.length,
        });
      }
    }
    // Keeping 300 bounds the work but may drop the shortest way, so made need not be the least
    // possible. The fullest way comes first, and the loop condition looks only at that one.
    ways = [...next.values()].sort((a, b) => b.size - a.size).slice(0, 300);
  }
  return { made, ms: msAfter(ways[0].cells), coins: ways[0].coins };
}

describe.each(levelsConfig.levels.map((_, i) => i + 1))('level %i', (level) => {
  const own = positions.filter((position) => position.level === level);
  const mazes = own.map((position) => {
    const settings = settingsAt(position);
    return { name: position.name, sublevel: settings.sublevel, maze: mazeOf(settings) };
  });

  it.each(mazes)('$name can be cleaned within its moves and its time', ({ maze, sublevel }) => {
    const played = play(maze)!;
    expect(played.made).toBeLessThanOrEqual(maze.moveLimit);
    if (sublevel.time) expect(played.ms).toBeLessThan(0.7 * MS_PER_CELL * maze.uncleaned);
  });

  it.each(mazes)('$name has no trap: from every place all others can be cleaned', ({ maze }) => {
    const moves = movesOf(maze);
    for (const cell of maze.cells) {
      if (cell.kind === 'portal') expect(cell.exit!.exit).toBe(cell);
    }
    const everywhere = [...moves.keys()];
    for (const from of everywhere) {
      const reached = new Set([from]);
      // A Set also yields what is added while it is walked, so this goes on until no new place
      // turns up.
      for (const cell of reached) for (const { end } of moves.get(cell)!) reached.add(end);
      const cleaned = [...reached]
        .flatMap((cell) => moves.get(cell)!)
        .reduce((set, move) => set | move.cleaned, 0n);
      expect(count(cleaned)).toBe(maze.cellsToClean);
    }
  });
});

/** Each pond is played once for all runs. */
const ponds = new Map<string, Stretch>();
const playPond: Player<typeof levelsConfig> = (settings) => {
  const name = `${settings.level.id}.${settings.sublevel.id}`;
  if (!ponds.has(name)) {
    const maze = mazeOf(settings);
    const { ms, coins } = play(maze)!;
    // A coin is worth what Game.bonus adds: on level 3 that is 2 × 3 + 1 = 7 points.
    ponds.set(name, {
      points: maze.cellsToClean - 1 + coins * (2 * settings.level.id + 1),
      seconds: ms / 1000 + BETWEEN_PONDS_S,
      operation: 'SUBLEVEL_UP',
    });
  }
  return ponds.get(name)!;
};

it.each(positions)('the target of $name can be reached, and not in a moment', (position) => {
  const seconds = secondsToTarget(position, playPond);
  expect(seconds).toBeGreaterThan(50);
  expect(seconds).toBeLessThan(210);
});
