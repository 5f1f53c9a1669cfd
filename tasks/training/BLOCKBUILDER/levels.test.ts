/*
 * Plays through the configured sublevels with a simulated player and checks the seconds it needs.
 * The player uses the real rules: a figure from newStructure, steps by destination, then placeCube
 * for each cube, with a fixed cost added for each action. The random source is seeded once for all
 * the tests, so the figures depend on the order in which the tests draw from it.
 */
import { beforeAll, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { type Player, playable } from '#task-framework/levels/testing';
import { levelsConfig } from './levels';
import { type Place, START } from './places';
import { WAYS, type Way, destination, newStructure, placeCube } from './rules';

const { positions, settingsAt, secondsToTarget } = playable(levelsConfig);

/** A fair player reads the walls, moves the cube and now and then changes its colour. */
const LOOK_S = 1;
const MOVE_S = 0.4;
const COLOR_S = 0.5;
const PLACE_S = 0.3;

/** The first step that leads nearer to a place. */
const wayTo = (from: Place, to: Place): Way | undefined =>
  (Object.keys(WAYS) as Way[]).find((way) =>
    WAYS[way].some((step, axis) => step !== 0 && step === Math.sign(to[axis] - from[axis])),
  );

/** Builds one figure, cube by cube. */
const play: Player<typeof levelsConfig> = ({ sublevel }) => {
  const structure = newStructure(sublevel);
  let seconds = 0;
  let at = START;
  let last;
  for (const { place, color } of structure.cubes) {
    // Ends when no axis differs any more. The first cube lies at START and needs no step, each
    // later one just one.
    for (let way = wayTo(at, place); way; way = wayTo(at, place)) {
      at = destination(at, way)!;
      seconds += MOVE_S;
    }
    // Colours only cycle forwards: with three of them, going from index 2 to 1 takes two changes,
    // so 1 second.
    while (structure.pickedColors[structure.activeColor] !== color) {
      structure.activeColor = (structure.activeColor + 1) % structure.pickedColors.length;
      seconds += COLOR_S;
    }
    last = placeCube(structure, at);
    seconds += LOOK_S + PLACE_S;
  }
  // Only the last missing cube gives 'complete', so this proves that the whole figure was built.
  expect(last).toBe('complete');
  return { points: structure.cubes.length, seconds, operation: 'SUBLEVEL_UP' };
};

describe('the levels', () => {
  beforeAll(() => setRandomSource(seededSource(1)));

  it.each(positions)('level $name can be built in its time', (position) => {
    const settings = settingsAt(position);
    expect(play(settings).seconds).toBeLessThan(settings.sublevel.maxTime);
  });

  it.each(positions)('level $name: its target is reached within a run', (position) => {
    expect(secondsToTarget(position, play)).toBeGreaterThan(20);
  });
});
