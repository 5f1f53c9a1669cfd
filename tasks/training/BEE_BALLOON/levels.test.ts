import { expect, it } from 'vitest';
import { type Player, playable } from '#task-framework/levels/testing';
import { SCENARIOS } from './layouts';
import { checkLevels, levelsConfig } from './levels';
import ways from './ways.json';

const { positions, secondsToTarget } = playable(levelsConfig);

/** How much slower than the scripted ways a player is, who also has to look and to start. */
const SLOWNESS = 1.5;
const START_S = 4;
/** One round for each colour, though not all of them through the whole field. */
const EACH_COLOUR = 0.45;

const playField: Player<typeof levelsConfig> = ({ level, sublevel }) => {
  const way = ways[String(sublevel.graphics) as keyof typeof ways];
  const rounds = level.useColors ? EACH_COLOUR * level.colors.split(',').length : 1;
  return {
    points: SCENARIOS[sublevel.graphics].balloons.length + level.id,
    seconds: START_S + SLOWNESS * rounds * way.at(-3)!,
    operation: 'SUBLEVEL_UP',
  };
};

it.each(positions)('level $name can be won, and not in a moment', (position) => {
  const seconds = secondsToTarget(position, playField);
  expect(seconds).toBeGreaterThan(30);
  expect(seconds).toBeLessThan(240);
});

it('the levels keep the rules that join their values', () => {
  expect(checkLevels(levelsConfig)).toEqual([]);

  const [first, second, ...others] = levelsConfig.levels;
  const [tutorial, next] = first.sublevels;
  const rows = [
    { ...first, colors: ['red'] as const, sublevels: [tutorial, { ...next, graphics: 16 }] },
    { ...second, sublevels: [next] },
  ];
  expect(checkLevels({ ...levelsConfig, levels: rows })).toEqual([
    'level 1: needs two colours or more',
    'level 1 sublevel 1: there is no field 16',
    'level 2 sublevel 0: must be field 25, since tips about bombs need its bombs',
  ]);
  expect(others).toHaveLength(3);
});
