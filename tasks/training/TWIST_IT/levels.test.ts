import { beforeAll, describe, expect, it } from 'vitest';
import { randomBelow, sample, seededSource, setRandomSource } from '#task-framework/core/random';
import { type Stretch, playable } from '#task-framework/levels/testing';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { Grid, type GridSize } from './grid';
import type { GridItem } from './items';
import { checkLevels, levelsConfig } from './levels';
import {
  type Pass,
  availableMovement,
  check,
  checkCorrectItems,
  isEmpty,
  squareAround,
  twist,
} from './matches';
import { TargetList, pointsOf } from './targets';
import { GRID_SIZE, GRID_SIZE_MOBILE, type TrialOptions, chancesOf, variantsOf } from './trial';

const { positions, secondsToTarget, settingsAt } = playable(levelsConfig);

/** The countdown goes on while tiles fall; the clock of the run doesn't. */
const PASS_S = 1.1;
const RUNS = 10;

/** Lets tiles fall into the gaps, and looks for the next pass. */
const settle = (grid: Grid, created: readonly GridItem[]): Pass =>
  check(grid, [...grid.relocate(), ...grid.refill(), ...created]);

/** The moves that a player sees at a glance. */
function movesIn(grid: Grid): [GridItem, GridItem][] {
  const { items } = grid;
  const pairs = items
    .filter((item) => !item.isDiamond())
    .flatMap((a) =>
      items
        .filter((b) => b.isNextTo(a) && !b.isDiamond() && (b.x > a.x || b.y > a.y))
        .map((b): [GridItem, GridItem] => [a, b]),
    )
    .filter(([a, b]) => availableMovement(grid, a, b));
  return sample(pairs, 2 + randomBelow(6));
}

/** How well a move serves the target, as far as one sees it coming. */
function valueOf(grid: Grid, [a, b]: [GridItem, GridItem], { currentTarget }: TargetList): number {
  const countOf = (items: GridItem[]) => items.filter((item) => currentTarget?.match(item)).length;
  if (a.isHyper() || b.isHyper()) return countOf(grid.getAllItemsOfColor(a.color || b.color));

  grid.swap(a, b);
  const value = [a, b].reduce((sum, item) => {
    const line = checkCorrectItems(grid, item);
    if (line.length === 0) return sum;
    const power = [item, ...line].find((other) => other.isPower());
    const hit = power ? squareAround(grid, power) : [item, ...line];
    // A power is worth as much as a few flowers.
    return sum + countOf(hit) + (line.length > 2 ? 3 : 0);
  }, 0);
  grid.swap(a, b);
  return value;
}

/** Plays one sublevel as a steady player does, until its targets are done or the time is up. */
function playSublevel(
  { level, sublevel }: LevelSettings<typeof levelsConfig>,
  size: GridSize,
): Stretch {
  const options: TrialOptions = sublevel;
  const target = new TargetList();
  const grid = new Grid(size, target);
  target.init(sublevel.targets);
  grid.setData(chancesOf(options), variantsOf(options));
  grid.init();

  let [points, seconds, countdown] = [0, 0, sublevel.duration];
  while (!target.isFinished && countdown > 0) {
    const moves = movesIn(grid);
    if (moves.length === 0) {
      points -= level.id;
      grid.init();
      continue;
    }
    const values = moves.map((move) => valueOf(grid, move, target));
    const [a, b] = moves[values.indexOf(Math.max(...values))];
    const thinking = 2.5 + (1.5 * randomBelow(100)) / 100;
    seconds += thinking;
    countdown -= thinking;
    for (let pass = twist(grid, a, b); !isEmpty(pass); pass = settle(grid, pass.created)) {
      for (const items of [pass.imploders, pass.exploders]) {
        points += pointsOf(items, target.currentTarget, level.id);
        if (target.update(items)) target.getNext();
        countdown += Math.floor(items.length / level.extraTimeDivider);
      }
      grid.removeItems([...pass.imploders, ...pass.exploders]);
      countdown -= PASS_S;
    }
  }
  const isWon = target.isFinished;
  return {
    points: points + (isWon ? level.id : -level.id),
    seconds: seconds - sublevel.extraTimeLevel!,
    operation: isWon ? 'SUBLEVEL_UP' : 'SUBLEVEL_DOWN',
  };
}

describe('the levels', () => {
  beforeAll(() => setRandomSource(seededSource(1)));

  const name = 'let a steady player win level $name, not in a moment';
  it.each(positions)(name, { retry: 3 }, (position) => {
    const seconds = secondsToTarget(position, (settings) => playSublevel(settings, GRID_SIZE));
    expect(seconds).toBeGreaterThan(25);
  });

  it.each(positions)('let level $name be completed on any board', (position) => {
    for (const size of [GRID_SIZE, GRID_SIZE_MOBILE]) {
      const play = () => playSublevel(settingsAt(position), size).operation;
      const ups = Array.from({ length: RUNS }, play).filter((move) => move === 'SUBLEVEL_UP');
      expect(ups.length).toBeGreaterThan(RUNS / 2);
    }
  });

  it('keep the rules that join their values', () => {
    expect(checkLevels(levelsConfig)).toEqual([]);
    const [first] = levelsConfig.levels;
    const [row] = first.sublevels;
    const sublevels = [
      { ...row, targets: 'normal:9' },
      { ...row, targets: 'normal:10,red_2:4' },
      { ...row, targetScore: 31 },
      { ...row, variants: ['red', 'blue'] as const, diamondPercent: 4 },
    ];
    expect(checkLevels({ ...levelsConfig, levels: [{ ...first, sublevels }, first] })).toEqual([
      'level 1 sublevel 0: the first target must be at least 10 in the tutorial',
      'level 1 sublevel 1: targets "normal:10,red_2:4" can\'t be played',
      'level 1 sublevel 2: targetScore must be above 31, the points of the sublevel',
      'level 1 sublevel 3: 2 colours in shades: at most 1',
      'level 1 sublevel 3: diamondPercent is 4: at most 3',
    ]);
  });
});
