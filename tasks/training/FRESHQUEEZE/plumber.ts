/*
 * Solves a board by machine: it plans a way for each juice, lays dealt pipes along it and lets the
 * juice run. Planning draws a random way through each stone, joins these by breadth-first search
 * and then bends the result until enough open tiles are in use. The plan is a flat list of passes,
 * in which the passes of one colour follow each other from tile to tile. Laying changes the tiles
 * of the grid, on which flow and judgeFlow then decide.
 */
import { randomBelow, sample, shuffleArray } from '#task-framework/core/random';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { type Juice, flow, judgeFlow, mark, newJuices, tileAhead } from './flow';
import { type Grid, type Tile, minimumOf, newGrid } from './grid';
import type { levelsConfig } from './levels';
import { newDeal, newQueue, takePipe } from './pipe-queue';
import {
  DIRECTIONS,
  type Direction,
  type PipeColor,
  type PipeIO,
  getOutDirection,
  isHorizontal,
  matchesColor,
  opposite,
} from './pipes';

/** How juice passes a tile. */
interface Pass {
  tile: Tile;
  color: PipeColor;
  /**
   * A direction of movement, not a side: juice that enters LEFT comes in by the right side.
   */
  enters: Direction;
  leaves: Direction;
}

type Head = Pick<Juice, 'tile' | 'direction'>;

const WAYS = Object.values(DIRECTIONS);
const MOST_TRIES = 300;

/**
 * Comparing with leaves also turns away pipes that refuse the juice, since those give undefined.
 */
const lets = (io: PipeIO, { color, enters, leaves }: Pass) =>
  getOutDirection(io.type, enters) === leaves && matchesColor(io, color, enters);

const isStraight = ({ enters, leaves }: Pass) => enters === leaves;

/** Plans ways for all juices that use every stone and are long enough, or finds none. */
function planWays(grid: Grid, minimum: number): Pass[] | undefined {
  // Each try draws stone directions and orders afresh, so a dead end in one says nothing about the
  // next.
  for (let i = 0; i < MOST_TRIES; i++) {
    const passes = planOnce(grid);
    if (!passes) continue;
    lengthen(grid, passes, minimum);
    if (countLaid(passes) >= minimum) return passes;
  }
  return undefined;
}

/**
 * Counts tiles, not passes: a crossed tile counts once, stones and finishes not at all.
 */
const countLaid = (passes: readonly Pass[]) =>
  new Set(passes.filter(({ tile }) => tile.type === 'open').map(({ tile }) => tile)).size;

function planOnce(grid: Grid): Pass[] | undefined {
  const passes: Pass[] = [];
  const stones = shuffleArray(grid.tiles.filter(({ type }) => type === 'stone')).map((tile) =>
    passOfStone(grid, tile),
  );
  // All colours share one list of passes, so a later juice has to go round the earlier ways or
  // cross them.
  for (const juice of shuffleArray(newJuices(grid))) {
    const { color } = juice;
    const finish = grid.finishes[grid.starts.indexOf(juice.tile)];
    let head: Head = juice;
    const goals = stones.filter((pass) => pass.color === color);
    // The finish is the last goal, after the colour's stones, and is entered moving left like a
    // stone with a fixed direction.
    goals.push({ tile: finish, color, enters: DIRECTIONS.LEFT, leaves: DIRECTIONS.LEFT });
    for (const goal of goals) {
      const way = route(grid, passes, color, head, goal);
      if (!way) return undefined;
      passes.push(...way, goal);
      head = { tile: goal.tile, direction: goal.leaves };
    }
  }
  return passes;
}

/** One of the ways in which a stone can be used. */
function passOfStone({ starts }: Grid, tile: Tile): Pass {
  const io = tile.io!;
  const [enters] = sample(
    WAYS.filter((way) => getOutDirection(io.type, way) !== undefined),
    1,
  );
  // The direction decides the branch of a cross and with it the colour, so it has to be drawn
  // first.
  const color = starts
    .map((start) => start.io!.color)
    .find((name) => matchesColor(io, name, enters))!;
  return { tile, color, enters, leaves: getOutDirection(io.type, enters)! };
}

/** The shortest way over free tiles and, straight on, over those with a straight pipe across. */
function route(
  grid: Grid,
  taken: readonly Pass[],
  color: PipeColor,
  from: Head,
  goal: Pass,
): Pass[] | undefined {
  const seen = new Set<string>();
  const queue: { head: Head; way: Pass[] }[] = [{ head: from, way: [] }];
  for (let at = queue.shift(); at; at = queue.shift()) {
    const { head, way } = at;
    const tile = tileAhead(grid, { ...head, color });
    // This test must come before the next one: goals are stones or finishes, not open tiles, and
    // would be dropped there. A goal reached from another side is dropped as well.
    if (tile === goal.tile && head.direction === goal.enters) return way;
    if (tile?.type !== 'open' || way.some((pass) => pass.tile === tile)) continue;
    const others = taken.filter((pass) => pass.tile === tile);
    // One earlier pass, straight and at right angles, leaves room for a cross. A tile with two
    // passes is full.
    const canCross =
      others.length === 1 &&
      isStraight(others[0]) &&
      isHorizontal(others[0].enters) !== isHorizontal(head.direction);
    if (others.length > 0 && !canCross) continue;

    const ways = others.length > 0 ? [head.direction] : shuffleArray([...WAYS]);
    for (const direction of ways) {
      // The key holds the direction of leaving, because the same tile left by another side leads
      // elsewhere.
      const key = `${tile.x} ${tile.y} ${direction}`;
      if (direction === opposite(head.direction) || seen.has(key)) continue;
      seen.add(key);
      const pass = { tile, color, enters: head.direction, leaves: direction };
      queue.push({ head: { tile, direction }, way: [...way, pass] });
    }
  }
  return undefined;
}

/** Bends the ways out, two tiles at a time. */
function lengthen(grid: Grid, passes: Pass[], minimum: number): void {
  const isFree = (tile?: Tile): tile is Tile =>
    tile?.type === 'open' && !passes.some((pass) => pass.tile === tile);
  const isAlone = (pass: Pass) =>
    pass.tile.type === 'open' && passes.filter(({ tile }) => tile === pass.tile).length === 1;

  // A bend resets the count, so the search ends after some sixty fruitless picks in a row, even if
  // the minimum isn't reached.
  for (let misses = 0; countLaid(passes) < minimum && misses < 60; misses++) {
    const i = randomBelow(passes.length - 1);
    const [a, b] = [passes[i], passes[i + 1]];
    if (a.color !== b.color || !isAlone(a) || !isAlone(b)) continue;
    const { color, leaves: ahead } = a;
    // For a way moving LEFT (1) the detour goes DOWN (2) or UP (0): a turns aside, two new tiles
    // run alongside, and b is entered coming back. Where b leaves to stays the same, so the rest
    // of the way still fits.
    for (const aside of [(ahead + 1) % 4, (ahead + 3) % 4] as Direction[]) {
      const besideA = tileAhead(grid, { color, tile: a.tile, direction: aside });
      const besideB = tileAhead(grid, { color, tile: b.tile, direction: aside });
      if (!isFree(besideA) || !isFree(besideB)) continue;
      const back = opposite(aside);
      passes.splice(
        i,
        2,
        { ...a, leaves: aside },
        { tile: besideA, color, enters: aside, leaves: ahead },
        { tile: besideB, color, enters: ahead, leaves: back },
        { ...b, enters: back },
      );
      misses = 0;
      break;
    }
  }
}

export interface Played {
  isCorrect: boolean;
  /** Tiles that the juice has entered, without the finishes. */
  entered: number;
  /** Pipes laid and thrown away. */
  laid: number;
  thrown: number;
}

/** Plays a board for the tests of the levels: by the game's own rules, taking the pipes as they come. */
export function playBoard({ level, sublevel }: LevelSettings<typeof levelsConfig>): Played {
  const options = { ...level, ...sublevel, colors: level.colors.split(',') as PipeColor[] };
  const grid = newGrid(options);
  const minimum = minimumOf(grid, sublevel.percent);
  const plan = planWays(grid, minimum);
  const played = { isCorrect: false, entered: 0, laid: 0, thrown: 0 };
  if (!plan) return played;

  const deal = newDeal(options);
  const queue = newQueue(deal);
  const wanted = new Map<Tile, Pass[]>();
  for (const pass of plan.filter(({ tile }) => tile.type === 'open')) {
    // A crossed tile collects two passes, and its pipe has to let both through.
    wanted.set(pass.tile, [...(wanted.get(pass.tile) ?? []), pass]);
  }
  while (wanted.size > 0) {
    // The search also lays the pipe: the first one on the bar that fits a planned tile goes there,
    // and the tile is no longer wanted.
    const index = queue.pipes.findIndex((io) => {
      const fitting = [...wanted].find(([, passes]) => passes.every((pass) => lets(io, pass)));
      if (!fitting) return false;
      const [tile] = fitting;
      tile.io = io;
      wanted.delete(tile);
      return true;
    });
    if (index < 0) played.thrown++;
    else played.laid++;
    // When nothing fits, the pipe at index 0 is thrown away to make room for a new one. The loop
    // runs until the deal has brought a pipe for each planned tile.
    takePipe(queue, Math.max(index, 0), deal());
  }

  const juices = newJuices(grid);
  for (const juice of juices) {
    // The step that ends the juice isn't counted, which keeps the finish out of entered.
    for (flow(grid, juice); !juice.end; flow(grid, juice)) {
      played.entered++;
      mark(juice.tile);
    }
    mark(juice.tile);
  }
  const { isFlowCorrect, error_minimum } = judgeFlow(grid, juices, minimum);
  return { ...played, isCorrect: isFlowCorrect && !error_minimum };
}
