import {
  decimal,
  defineLevels,
  defineSettings,
  flag,
  list,
  text,
  whole,
} from '#task-framework/task-folder/levels';
import { GRAPH_LEVEL_COUNT } from './layouts';
import type { VehicleType } from './vehicle-kinds';

/** In the order in which they come in. */
const TYPES = [
  'corsa',
  'police',
  'jeep',
  'furgo',
  'moto',
  'delorean',
  'camion',
  'lorry',
] as const satisfies readonly VehicleType[];

type Gap = readonly [shortest: number, longest: number];

interface Stage {
  /** How many of the types. */
  kinds: number;
  crashPermitted: number;
  speed: number;
  /** Seconds between two vehicles that the player has to bring through, between two others, and between trains. */
  controlled: Gap;
  uncontrolled: Gap;
  trains: Gap;
  lights: number;
  /** The town and the vehicles for each sublevel. */
  graphics: readonly number[];
  cars: readonly number[];
  targetScore: number;
}

/** All lanes share one stream in the first ones; there is a single lane in the others. */
const DENSE = [8, 16, 20];
const SPARSE = [32, 33];

function gapIn(graphics: number, gap: Gap): Gap {
  const factor = DENSE.includes(graphics) ? 0.7 : SPARSE.includes(graphics) ? 1.6 : 1;
  const [shortest, longest] = gap.map((seconds) => Number((seconds * factor).toFixed(1)));
  return [shortest, longest];
}

const level = (stage: Stage) => ({
  types: TYPES.slice(0, stage.kinds),
  trafficJam: true,
  crashPermitted: stage.crashPermitted,
  sublevels: stage.graphics.map((graphics, i) => ({
    speed: stage.speed,
    graphics,
    cars: stage.cars[i],
    secondsToComplete: 60,
    secondsBetweenControlled: gapIn(graphics, stage.controlled),
    secondsBetweenUncontrolled: stage.uncontrolled,
    secondsBetweenTrains: stage.trains,
    secondsToOpentrafficLight: stage.lights,
    targetScore: stage.targetScore,
  })),
});

const everywhere = (cars: number) => [cars, cars, cars, cars];

/** In the first level lanes may fill up. */
const first = {
  ...level({
    kinds: 3,
    crashPermitted: 5,
    speed: 0.28,
    controlled: [1.6, 3.2],
    uncontrolled: [2, 4],
    trains: [8, 12],
    lights: 6,
    graphics: [1, 1, 5, 2],
    cars: everywhere(12),
    targetScore: 70,
  }),
  trafficJam: false,
};

const levelFields = {
  types: list(text(...TYPES)),
  trafficJam: flag(),
  /** Above 100 the limit isn't shown. */
  crashPermitted: whole(1),
};
const sublevelFields = {
  /** Faster vehicles could jump past a red light. */
  speed: decimal(0.01, 0.6),
  graphics: whole(1, GRAPH_LEVEL_COUNT),
  cars: whole(1),
  secondsToComplete: whole(1),
  secondsBetweenControlled: list(decimal(0.1)),
  secondsBetweenUncontrolled: list(decimal(0.1)),
  secondsBetweenTrains: list(decimal(0.1)),
  secondsToOpentrafficLight: whole(3, 10),
};

export const levelsConfig = defineLevels({
  level: { ...levelFields, crashPermitted: whole(1, 100) },
  sublevel: sublevelFields,
  levels: [
    first,
    level({
      kinds: 4,
      crashPermitted: 5,
      speed: 0.3,
      controlled: [1.5, 3],
      uncontrolled: [1.8, 3.6],
      trains: [8, 12],
      lights: 6,
      graphics: [6, 3, 11, 4],
      cars: everywhere(14),
      targetScore: 75,
    }),
    level({
      kinds: 5,
      crashPermitted: 5,
      speed: 0.32,
      controlled: [1.4, 2.8],
      uncontrolled: [1.7, 3.4],
      trains: [8, 12],
      lights: 6,
      graphics: [7, 10, 13, 12],
      cars: everywhere(16),
      targetScore: 75,
    }),
    level({
      kinds: 5,
      crashPermitted: 5,
      speed: 0.32,
      controlled: [1.5, 3],
      uncontrolled: [2, 4],
      trains: [7, 11],
      lights: 6,
      graphics: [31, 34, 35, 32],
      cars: [15, 15, 15, 9],
      targetScore: 80,
    }),
    level({
      kinds: 6,
      crashPermitted: 4,
      speed: 0.34,
      controlled: [1.3, 2.6],
      uncontrolled: [1.6, 3.2],
      trains: [7, 11],
      lights: 6,
      graphics: [25, 28, 27, 26],
      cars: everywhere(18),
      targetScore: 85,
    }),
    level({
      kinds: 6,
      crashPermitted: 4,
      speed: 0.34,
      controlled: [1.3, 2.6],
      uncontrolled: [1.6, 3.2],
      trains: [7, 11],
      lights: 5,
      graphics: [21, 22, 19, 23],
      cars: everywhere(19),
      targetScore: 90,
    }),
    level({
      kinds: 7,
      crashPermitted: 4,
      speed: 0.36,
      controlled: [1.2, 2.4],
      uncontrolled: [1.5, 3],
      trains: [6, 10],
      lights: 5,
      graphics: [14, 15, 9, 17],
      cars: everywhere(21),
      targetScore: 95,
    }),
    level({
      kinds: 7,
      crashPermitted: 4,
      speed: 0.38,
      controlled: [1.2, 2.4],
      uncontrolled: [1.5, 3],
      trains: [6, 10],
      lights: 5,
      graphics: [36, 29, 24, 33],
      cars: [21, 21, 21, 10],
      targetScore: 105,
    }),
    level({
      kinds: 8,
      crashPermitted: 3,
      speed: 0.4,
      controlled: [1.1, 2.2],
      uncontrolled: [1.4, 2.8],
      trains: [6, 10],
      lights: 4,
      graphics: [8, 18, 30, 35],
      cars: [30, 23, 23, 21],
      targetScore: 115,
    }),
    level({
      kinds: 8,
      crashPermitted: 3,
      speed: 0.42,
      controlled: [1, 2],
      uncontrolled: [1.3, 2.6],
      trains: [5, 9],
      lights: 4,
      graphics: [16, 23, 33, 20],
      cars: [34, 24, 11, 34],
      targetScore: 120,
    }),
  ],
});

const [{ sublevels: firstSublevels }] = levelsConfig.levels;

/** One town without an end. */
export const teaserConfig = defineSettings({
  fields: { id: whole(1), ...levelFields, ...sublevelFields, targetScore: whole(1) },
  settings: [
    {
      ...firstSublevels[0],
      id: 1,
      types: ['corsa', 'jeep', 'furgo'],
      trafficJam: first.trafficJam,
      crashPermitted: 999,
      graphics: 3,
      cars: 999,
      secondsToComplete: 240,
      targetScore: 70,
    },
  ],
});

/** Towns that show what a level brings: trains, lights that the player can't switch, and automatic ones. */
const SUBJECTS: Readonly<Record<number, readonly [from: number, to: number]>> = {
  4: [31, 36],
  5: [25, 30],
  6: [19, 24],
};

/** What the rules of the single values can't say. */
export function checkLevels({ levels }: typeof levelsConfig): string[] {
  return levels.flatMap(({ types, sublevels }, i) => {
    const id = i + 1;
    const faults = types.length < 2 ? [`level ${id}: needs two types of vehicles or more`] : [];
    sublevels.forEach((row, sublevel) => {
      const found = [...gapFaults(row)];
      const [shortest, longest] = row.secondsBetweenControlled;
      const most = Math.floor((0.7 * row.secondsToComplete) / ((shortest + longest) / 2));
      if (row.cars > most)
        found.push(`cars is ${row.cars}: so many don't come, must be ${most} at most`);
      const [from, to] = SUBJECTS[id] ?? [];
      if (sublevel === 0 && (row.graphics < from || row.graphics > to)) {
        found.push(`graphics is ${row.graphics}: must be ${from} to ${to}`);
      }
      if (id === 1 && sublevel === 0 && row.cars < 12) {
        found.push(
          `cars is ${row.cars}: must be 12 or more, or they come through during the tutorial`,
        );
      }
      faults.push(...found.map((fault) => `level ${id}, sublevel ${sublevel}: ${fault}`));
    });
    return faults;
  });
}

function gapFaults(row: Readonly<Record<string, unknown>>): string[] {
  const names = ['secondsBetweenControlled', 'secondsBetweenUncontrolled', 'secondsBetweenTrains'];
  return names
    .filter((name) => {
      const gaps = row[name] as readonly number[];
      return gaps.length !== 2 || gaps[0] > gaps[1];
    })
    .map((name) => `${name} must be the shortest and the longest gap`);
}
