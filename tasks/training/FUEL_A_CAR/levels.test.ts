import { beforeAll, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { judgeAccuracy, percentRight } from '#task-framework/levels/accuracy';
import { type Player, playable } from '#task-framework/levels/testing';
import { checkLevels, levelsConfig } from './levels';
import { type Car, finishCar, newStation, runStation, serveCar } from './rules';

const { positions, secondsToTarget } = playable(levelsConfig);

const STEP_MS = 50;
/** What a steady player takes to see a car's wish and bring the service, and to let a car go. */
const SERVE_MS = 1300;
const RELEASE_MS = 600;
const ROAD = { startX: 0, stopX: 1536, endX: 1920, carWidth: 288 };

/** A window of cars. The player goes to the one that has the least time left. */
const playWindow: Player<typeof levelsConfig> = ({ level, sublevel }) => {
  const station = newStation({ ...level, ...sublevel }, ROAD);
  const events: boolean[] = [];
  let ms = 0;
  let job: { car: Car; endsAt: number } | undefined;
  while (events.length < level.events_to_analyze) {
    for (const [happening] of runStation(station, STEP_MS)) {
      if (happening === 'finished') events.push(false);
    }
    ms += STEP_MS;
    if (!job) {
      const [car] = station.carsByLane
        .flat()
        .filter(({ phase }) => phase === 'waiting' || phase === 'ready')
        .sort((a, b) => a.msLeft - b.msLeft);
      if (car) job = { car, endsAt: ms + (car.phase === 'ready' ? RELEASE_MS : SERVE_MS) };
    } else if (ms >= job.endsAt) {
      const { car } = job;
      if (car.phase === 'ready' && finishCar(car, true)) events.push(true);
      else serveCar(station, car, car.service!);
      job = undefined;
    }
  }
  const right = events.filter(Boolean).length;
  const verdict = judgeAccuracy(percentRight(events), level);
  return {
    points: (2 * right - events.length) * level.id,
    seconds: ms / 1000,
    operation: verdict === 'up' ? 'SUBLEVEL_UP' : verdict === 'down' ? 'SUBLEVEL_DOWN' : undefined,
  };
};

describe('the levels', () => {
  beforeAll(() => setRandomSource(seededSource(1)));

  it.each(positions)('level $name can be won, and not in a moment', (position) => {
    const seconds = secondsToTarget(position, playWindow);
    expect(seconds).toBeGreaterThan(75);
    expect(seconds).toBeLessThan(225);
  });

  it('keep the rules that join their values', () => {
    expect(checkLevels(levelsConfig)).toEqual([]);
    const [first, second, ...others] = levelsConfig.levels;
    const table = {
      ...levelsConfig,
      levels: [
        {
          ...first,
          minAccuracy: 90,
          sublevels: others[2].sublevels.map((row) => ({ ...row, lanes: 1 })),
        },
        { ...second, change_attendance: 20 },
      ],
    };
    expect(checkLevels(table)).toEqual([
      'level 1: minAccuracy is above maxAccuracy',
      'level 2: change_attendance must be 0 below level 6',
      "level 1, sublevel 0: the tutorial's car needs a second lane",
      'level 1, sublevel 0: the tutorial explains fuel only',
    ]);
    const late = {
      ...levelsConfig,
      levels: [first, second, first, second, first, ...others.slice(-2)],
    };
    expect(checkLevels(late)).toContain('level 6: 6 pumps are explained only below level 6');
  });
});
