import { beforeAll, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { type Stretch, playable } from '#task-framework/levels/testing';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { LAYOUTS } from './layout';
import { checkLevels, levelsConfig } from './levels';
import { type Round, type TrialOptions, newRound } from './round';
import { step } from './rules';
import { shoot } from './shots';
import { TOKEN_SIZE, type Token } from './tokens';
import type { LayoutId } from './track';

const { positions, secondsToTarget, settingsAt } = playable(levelsConfig);

type Settings = LevelSettings<typeof levelsConfig>;

const optionsOf = ({ level, sublevel }: Settings): TrialOptions => ({
  ...level,
  ...sublevel,
  level: level.id,
  graphics: level.graphics as LayoutId,
});

/** The first token that a shot in this direction meets. */
function tokenInTheWay({ collection, options }: Round, degrees: number) {
  const { cannon } = LAYOUTS[options.graphics];
  const angle = (degrees * Math.PI) / 180;
  for (let way = 0; way < 1500; way += 15) {
    const x = cannon.x + way * Math.sin(angle);
    const y = cannon.y - way * Math.cos(angle);
    const met = collection.find(
      (token) => Math.abs(token.x - x) < TOKEN_SIZE && Math.abs(token.y - y) < TOKEN_SIZE,
    );
    if (met) return met;
  }
  return undefined;
}

/** At a token that makes the target; where none can be reached the loaded one is thrown away. */
function aim(round: Round): number {
  const { bullet, collection, options } = round;
  const { cannon } = LAYOUTS[options.graphics];
  const isRight = (token?: Token) => token?.number === options.targetNumber - bullet.number;
  const hits = collection
    .filter(isRight)
    .map(({ x, y }) => (Math.atan2(y - cannon.y, x - cannon.x) * 180) / Math.PI + 90)
    .filter((degrees) => isRight(tokenInTheWay(round, degrees)));
  const gaps = [90, 60, 120, 30, 150, 0, 180, 210, 240, 270, 300, 330];
  return hits.at(0) ?? gaps.find((degrees) => !tokenInTheWay(round, degrees)) ?? 0;
}

const SECONDS_BETWEEN_SHOTS = 1.4;

function playTrial(settings: Settings): Stretch {
  const round = newRound(optionsOf(settings));
  let points = 0;
  for (let seconds = 0; ; seconds += 1 / 60) {
    for (const happening of step(round)) {
      if (happening.type === 'removal') points += happening.points;
      if (happening.type === 'miss') points--;
      if (happening.type === 'end') {
        return { points, seconds, operation: round.lost ? 'SUBLEVEL_DOWN' : 'SUBLEVEL_UP' };
      }
    }
    if (seconds % SECONDS_BETWEEN_SHOTS < 1 / 60) {
      shoot(round, LAYOUTS[round.options.graphics].cannon, aim(round));
    }
  }
}

describe('the levels', () => {
  beforeAll(() => setRandomSource(seededSource(1)));

  it.each(positions)('level $name can be won', (position) => {
    const settings = settingsAt(position);
    const tries = Array.from({ length: 4 }, () => playTrial(settings).operation);
    expect(tries.filter((operation) => operation === 'SUBLEVEL_UP').length).toBeGreaterThan(2);
  });

  it.each(positions)('level $name reaches its target', { retry: 3 }, (position) => {
    const seconds = secondsToTarget(position, playTrial);
    expect(seconds).toBeGreaterThan(50);
  });

  it('keep the rules that join their values', () => {
    expect(checkLevels(levelsConfig)).toEqual([]);
    const [first] = levelsConfig.levels;
    const [row] = first.sublevels;
    const sublevels = [
      { ...row, speed: 3.3125 },
      { ...row, itemsInitial: 31 },
    ];
    const table = {
      ...levelsConfig,
      levels: [
        { ...first, sublevels },
        { ...first, graphics: 4 },
      ],
    };
    expect(checkLevels(table)).toEqual([
      'level 1 sublevel 0: speed 3.3125 gives a spacing of 142.5, which must be whole',
      'level 1 sublevel 1: 31 tokens fill more than half of the track',
      'level 2: graphics 4 must be one of 1, 2, 3, 5, 7',
    ]);
  });
});
