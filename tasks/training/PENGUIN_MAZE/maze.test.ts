import { describe, expect, it } from 'vitest';
import { ALL_DIRECTIONS, Grid } from './grid';
import { Maze } from './maze';

const [RIGHT, LEFT, DOWN] = ALL_DIRECTIONS;

describe('a seed always makes the same maze', () => {
  it.each([
    { seed: 5, size: '5,5', rules: '', start: '6,5', left: 11, limit: 5, things: '' },
    {
      seed: 103,
      size: '7,7',
      rules: '',
      start: '3,3',
      left: 15,
      limit: 5,
      things: 'coin 3,7 coin 7,7',
    },
    {
      seed: 807,
      size: '9,7',
      rules: 'portals',
      start: '7,8',
      left: 22,
      limit: 13,
      things: 'portal 4,5 portal 7,6',
    },
    {
      seed: 4317,
      size: '19,11',
      rules: 'arrows portals',
      start: '13,4',
      left: 77,
      limit: 43,
      things: 'portal 3,6 portal 17,6 arrow 13,8',
    },
  ])('$seed in $size $rules', ({ seed, size, rules, start, left, limit, things }) => {
    const [mazeWidth, mazeHeight] = size.split(',').map(Number);
    const maze = new Maze({
      mazeWidth,
      mazeHeight,
      seed,
      directioner: rules.includes('arrows'),
      teleports: rules.includes('portals'),
    });
    maze.clean(maze.start);
    expect({ start: `${maze.start.x},${maze.start.y}`, left: maze.uncleaned }).toEqual({
      start,
      left,
    });
    expect(maze.moveLimit).toBe(limit);
    const found = maze.cells.map(
      ({ x, y, kind, coinSeconds }) => `${coinSeconds ? 'coin' : kind} ${x},${y}`,
    );
    expect(found).toEqual(expect.arrayContaining(things.match(/\w+ \d+,\d+/g) ?? []));
  });
});

it('a maze that is turned has the same slides, each in its new direction', () => {
  const maze = new Maze({
    mazeWidth: 19,
    mazeHeight: 11,
    seed: 4317,
    directioner: true,
    teleports: true,
  });
  const open = maze.cells;
  const slides = (isTurned: boolean) =>
    open.flatMap((cell) =>
      ALL_DIRECTIONS.map(({ x, y }) =>
        maze.slideToWall(isTurned ? { x: y, y: x } : { x, y }, cell),
      ),
    );
  const before = slides(false);
  maze.turn();
  expect(slides(true)).toEqual(before);
  expect(maze.extent.height).toBeGreaterThan(maze.extent.width);
});

describe('a slide', () => {
  /** Open places as "x,y", in a row of their own. */
  const gridOf = (...places: string[]) => {
    const grid = new Grid(7, 3);
    for (const place of places)
      grid.at(...(place.split(',').map(Number) as [number, number])).putFloor(0);
    return grid;
  };
  const stops = (grid: Grid, from: string, direction = RIGHT) => {
    const [x, y] = from.split(',').map(Number);
    const { path, distance } = grid.slideToWall({ x, y }, direction);
    return [...path.map((cell) => `${cell.x},${cell.y}`), distance].join(' ');
  };

  it('ends at the rock, and leads nowhere beside it', () => {
    const grid = gridOf('2,2', '3,2', '4,2');
    expect(stops(grid, '2,2')).toBe('4,2 2');
    expect(stops(grid, '4,2')).toBe('0');
  });

  it('goes on from the other portal, or ends there', () => {
    const grid = gridOf('2,2', '3,2', '6,4', '7,4');
    grid.at(3, 2).teleport(grid.at(6, 4));
    expect(stops(grid, '2,2')).toBe('3,2 7,4 2');
    expect(stops(grid, '7,4', LEFT)).toBe('6,4 2,2 2');
    grid.at(7, 4).putWall();
    expect(stops(grid, '2,2')).toBe('3,2 6,4 1');
  });

  it('turns at an arrow, and passes it the second time', () => {
    const grid = gridOf('2,2', '3,2', '4,2', '5,2');
    grid.at(4, 2).putArrow(LEFT);
    expect(stops(grid, '2,2')).toBe('4,2 2,2 4');
    grid.at(4, 2).putArrow(DOWN);
    expect(stops(grid, '2,2')).toBe('4,2 4,2 2');
  });
});
