import { decimal, defineLevels, whole } from '#task-framework/task-folder/levels';
import { COLOR_CHANGE_LEVEL, FUELS, SERVICES } from './rules';

const COUNT = 6;

/** Cars lose patience a little earlier with each sublevel. */
const sublevels = (
  targetScore: number | readonly number[],
  patience: number,
  lanes: readonly number[],
  pumps: readonly number[],
) =>
  Array.from({ length: COUNT }, (_, i) => ({
    lanes: lanes[i],
    number_of_pumps: pumps[i],
    patience: patience - 100 * i,
    targetScore: typeof targetScore === 'number' ? targetScore : targetScore[i],
  }));

const all = (value: number) => Array<number>(COUNT).fill(value);
const growing = [2, 2, 3, 3, 3, 3];

const judging = { events_to_analyze: 8, minAccuracy: 50, maxAccuracy: 80 };
const early = { ...judging, change_attendance: 0 };

export const levelsConfig = defineLevels({
  level: {
    /** Cars after which the accuracy decides on the next sublevel. */
    events_to_analyze: whole(1),
    /** Percent of rightly served cars: below the one a sublevel down, above the other one up. */
    minAccuracy: whole(0, 100),
    maxAccuracy: whole(0, 99),
    /** 1000 are 70 pixels a second. */
    speed: whole(1),
    /** Milliseconds from car to car. */
    delay: whole(1),
    /** Seconds that a service takes. */
    timeoutFullTank: decimal(1),
    /** Percent of cars that change colour when they stop. */
    change_attendance: whole(0, 100),
  },
  sublevel: {
    lanes: whole(1, 3),
    number_of_pumps: whole(1, SERVICES),
    /** Milliseconds. */
    patience: whole(1000),
  },
  levels: [
    {
      ...early,
      speed: 10_000,
      delay: 3600,
      timeoutFullTank: 2.5,
      sublevels: sublevels(
        [20, 20, 23, 28, 38, 47],
        10_000,
        [2, 1, 1, 2, 2, 2],
        [2, 2, 3, 2, 3, 3],
      ),
    },
    {
      ...early,
      speed: 10_600,
      delay: 3200,
      timeoutFullTank: 2.4,
      sublevels: sublevels(70, 9500, all(2), [3, 3, 3, 4, 4, 4]),
    },
    {
      ...early,
      speed: 11_200,
      delay: 2900,
      timeoutFullTank: 2.2,
      sublevels: sublevels(120, 9000, [2, 2, 2, 3, 3, 3], all(4)),
    },
    {
      ...early,
      speed: 11_800,
      delay: 2700,
      timeoutFullTank: 2.1,
      sublevels: sublevels(165, 8500, growing, all(5)),
    },
    {
      ...early,
      speed: 12_400,
      delay: 2500,
      timeoutFullTank: 2,
      sublevels: sublevels(215, 8000, growing, all(6)),
    },
    {
      ...judging,
      speed: 13_000,
      delay: 2400,
      timeoutFullTank: 1.9,
      change_attendance: 30,
      sublevels: sublevels(270, 7500, growing, [4, 4, 4, 5, 5, 5]),
    },
    {
      ...judging,
      speed: 13_600,
      delay: 2300,
      timeoutFullTank: 1.8,
      change_attendance: 40,
      sublevels: sublevels(330, 7000, all(3), all(6)),
    },
    {
      ...judging,
      speed: 14_400,
      delay: 2200,
      timeoutFullTank: 1.7,
      change_attendance: 50,
      sublevels: sublevels(370, 6500, all(3), all(6)),
    },
    {
      ...judging,
      speed: 15_000,
      delay: 2100,
      timeoutFullTank: 1.6,
      change_attendance: 50,
      sublevels: sublevels(400, 6000, all(3), all(6)),
    },
  ],
});

/** What the rules of the single values can't say. */
export function checkLevels({ levels }: typeof levelsConfig): string[] {
  const faults = levels.flatMap(({ minAccuracy, maxAccuracy, change_attendance }, i) => {
    const found = [];
    if (minAccuracy > maxAccuracy) found.push('minAccuracy is above maxAccuracy');
    if (change_attendance > 0 && i + 1 < COLOR_CHANGE_LEVEL) {
      found.push(`change_attendance must be 0 below level ${COLOR_CHANGE_LEVEL}`);
    }
    return found.map((fault) => `level ${i + 1}: ${fault}`);
  });

  const [{ lanes, number_of_pumps }] = levels[0].sublevels;
  if (lanes < 2) faults.push("level 1, sublevel 0: the tutorial's car needs a second lane");
  if (number_of_pumps > FUELS) faults.push('level 1, sublevel 0: the tutorial explains fuel only');
  for (let pumps = FUELS + 1; pumps <= SERVICES; pumps++) {
    const first = levels.findIndex((level) =>
      level.sublevels.some((row) => row.number_of_pumps === pumps),
    );
    if (first + 1 >= COLOR_CHANGE_LEVEL) {
      faults.push(
        `level ${first + 1}: ${pumps} pumps are explained only below level ${COLOR_CHANGE_LEVEL}`,
      );
    }
  }
  return faults;
}
