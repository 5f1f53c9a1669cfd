/*
 * Checks the rules without a scene: how figures are made, what placing a cube returns, which
 * colour a tile shows, and how steps and drags are read. Most cases use small figures written by
 * hand; only the first test draws random ones, from fixed seeds.
 */
import { afterEach, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { COLORS } from './colors';
import { type Place, START } from './places';
import {
  type Structure,
  destination,
  newStructure,
  placeCube,
  tileColor,
  wayOfDrag,
} from './rules';

const [yellow, blue] = COLORS;

/**
 * By default there is a single try, so the second wrong cube already loses. Yellow is active at
 * first.
 */
const structure = (cubes: [Place, (typeof COLORS)[number]][], tries = 1): Structure => ({
  cubes: cubes.map(([place, color]) => ({ place, color, isPlaced: false })),
  pickedColors: [yellow, blue],
  activeColor: 0,
  tries,
});

describe('a new figure', () => {
  afterEach(() => setRandomSource());

  it('is one path from the corner, however often its walk is caught', () => {
    for (let seed = 0; seed < 200; seed++) {
      setRandomSource(seededSource(seed));
      const { cubes, pickedColors } = newStructure({ numCubes: 20, numColors: 3, numMaxErrors: 8 });
      const places = cubes.map(({ place }) => place);
      expect(places[0]).toEqual(START);
      // String turns a place into text such as "5,0,-1", so equal cells count as duplicates
      // although their arrays are different objects.
      expect(new Set(places.map(String)).size).toBe(20);
      expect(new Set(pickedColors).size).toBe(3);
      // The slice shifts the index by one: places[i] is the cell before place.
      places.slice(1).forEach((place, i) => {
        const way = place.map((value, axis) => Math.abs(value - places[i][axis]));
        // Sorted, the distances must be one step along one axis and none along the others.
        expect(way.sort()).toEqual([0, 0, 1]);
      });
    }
  });
});

describe('placing a cube', () => {
  it('counts once at a right place, and costs a try at a wrong one', () => {
    const figure = structure([
      [START, yellow],
      [[4, 0, -1], blue],
    ]);
    expect(placeCube(figure, START)).toBe('right');
    // A cube already placed is noticed before colour and tries are looked at, so it costs nothing.
    expect(placeCube(figure, START)).toBe('ignored');
    // A cube belongs here, but it is blue while yellow is active. This uses up the only try, so
    // the empty cell that follows gives 'lost'.
    expect(placeCube(figure, [4, 0, -1])).toBe('wrong');
    expect(placeCube(figure, [3, 0, -1])).toBe('lost');
    // 'lost' leaves the structure as it was, so the blue cube can still complete it.
    figure.activeColor = 1;
    expect(placeCube(figure, [4, 0, -1])).toBe('complete');
  });
});

describe('the tiles', () => {
  // Several cubes share a shadow: on the floor tile [5, 0, -1] the yellow cube at height 0 hides
  // the blue one at height 2.
  const figure = structure([
    [[5, 0, -1], yellow],
    [[5, 2, -1], blue],
    [[4, 2, -1], yellow],
    [[4, 2, -2], blue],
  ]);

  it.each([
    { board: 'floor', axis: 1, tile: [5, 0, -1], color: yellow },
    { board: 'left wall', axis: 0, tile: [5, 2, -1], color: blue },
    { board: 'right wall', axis: 2, tile: [4, 2, -1], color: yellow },
    { board: 'floor', axis: 1, tile: [2, 0, -4], color: undefined },
  ] as const)('show the nearest cube: $board $tile', ({ axis, tile, color }) => {
    expect(tileColor(figure, tile, axis)).toBe(color);
  });
});

describe('moving', () => {
  it.each([
    { at: [5, 0, -1], way: 'right', to: [4, 0, -1] },
    { at: [5, 0, -1], way: 'left', to: undefined },
    { at: [2, 3, -4], way: 'up', to: undefined },
    // Still on the way from 5 to 4.
    { at: [4.3, 0, -1], way: 'right', to: [3, 0, -1] },
    { at: [4.7, 0, -1], way: 'up', to: [5, 1, -1] },
    { at: [4.7, 0, -1], way: 'left', to: undefined },
  ] as const)('$way from $at leads to $to', ({ at, way, to }) => {
    expect(destination(at, way)).toEqual(to);
  });

  // Screen y grows downwards, so angles run clockwise. A drag by [-52, 30] is at about 150°, which
  // 60° sectors round up to the third, 'backwards'; exactly 0° is counted into the first, 'right'.
  it.each([
    { drag: [60, 0], way: 'right' },
    { drag: [0, 60], way: 'down' },
    { drag: [-52, 30], way: 'backwards' },
    { drag: [-52, -30], way: 'left' },
    { drag: [0, -60], way: 'up' },
    { drag: [52, -30], way: 'forward' },
  ] as const)('a drag by $drag means $way', ({ drag: [dx, dy], way }) => {
    expect(wayOfDrag(dx, dy)).toBe(way);
  });
});
