import {
  defineLevels,
  flag,
  list,
  optional,
  text,
  whole,
} from '#task-framework/task-folder/levels';
import { NEURON_TYPES, type NeuronType } from './items';
import { COLORS, TARGET_TYPES, type TargetType } from './targets';

/** One for all sublevels, first and last with even steps between, or one for each. */
type Values = number | readonly number[];

interface Row {
  target: TargetType;
  neurons: readonly NeuronType[];
  /** What else is on the board. */
  has?: readonly ('portals' | 'bomb' | 'enemy' | 'timeStopper')[];
  /** So many of the four. */
  colors: number;
  obstacles: Values;
  transporters?: Values;
  inScreen: number;
  toPick: Values;
  speed: Values;
  speedMobile: Values;
  /** Mistakes that lead a sublevel down. */
  mistakes: number;
  targetScore: Values;
}

// prettier-ignore
const ROWS: readonly Row[] = [
  { target: 'BOTTOM', neurons: ['normal'], colors: 2, obstacles: [0, 2],
    inScreen: 10, toPick: [10, 14], speed: 170, speedMobile: 260, mistakes: 5, targetScore: [50, 50, 55, 65, 75] },
  { target: 'BOTTOM', neurons: ['normal'], colors: 3, obstacles: [2, 5],
    inScreen: 12, toPick: [12, 16], speed: 160, speedMobile: 250, mistakes: 5, targetScore: [90, 95, 100, 105, 110] },
  { target: 'BOTTOM', neurons: ['normal'], colors: 3, obstacles: [3, 5], transporters: [1, 2],
    inScreen: 12, toPick: [14, 18], speed: 150, speedMobile: 240, mistakes: 5, targetScore: [140, 145, 150, 155, 160] },
  { target: 'BOTTOM', neurons: ['normal', 'color'], colors: 3, obstacles: [3, 6],
    inScreen: 12, toPick: [14, 18], speed: 145, speedMobile: 230, mistakes: 4, targetScore: [180, 190, 200, 210, 220] },
  { target: 'RANDOM', neurons: ['normal'], has: ['portals'], colors: 3, obstacles: [3, 6],
    inScreen: 12, toPick: [16, 20], speed: 140, speedMobile: 220, mistakes: 4, targetScore: [240, 250, 255, 260, 270] },
  { target: 'BOTTOM', neurons: ['normal'], has: ['bomb'], colors: 4, obstacles: [3, 5], transporters: 1,
    inScreen: 16, toPick: [16, 20], speed: 135, speedMobile: 210, mistakes: 4, targetScore: [300, 310, 320, 330, 340] },
  { target: 'MOVABLE', neurons: ['normal', 'movable'], has: ['portals'], colors: 4, obstacles: [4, 6],
    inScreen: 16, toPick: [16, 20], speed: 130, speedMobile: 200, mistakes: 4, targetScore: [360, 370, 380, 390, 400] },
  { target: 'BOTTOM', neurons: ['normal'], has: ['enemy'], colors: 4, obstacles: [2, 4], transporters: 1,
    inScreen: 16, toPick: [18, 22], speed: 125, speedMobile: 195, mistakes: 4, targetScore: [420, 430, 440, 450, 460] },
  { target: 'HIDDEN', neurons: ['normal', 'color'], has: ['bomb', 'timeStopper'], colors: 4, obstacles: [4, 6], transporters: 1,
    inScreen: 16, toPick: [18, 22], speed: 120, speedMobile: 185, mistakes: 4, targetScore: [490, 500, 515, 530, 540] },
  { target: 'RANDOM', neurons: ['normal', 'color', 'movable'], has: ['portals', 'bomb', 'enemy', 'timeStopper'], colors: 4, obstacles: [3, 6], transporters: 1,
    inScreen: 16, toPick: [20, 24], speed: [115, 95], speedMobile: [180, 150], mistakes: 3, targetScore: 560 },
];

const SUBLEVELS = 5;

function valueAt(values: Values, i: number): number {
  if (typeof values === 'number') return values;
  if (values.length === SUBLEVELS) return values[i];
  const [first, last] = values;
  return Math.round(first + ((last - first) * i) / (SUBLEVELS - 1));
}

function levelOf({ target, neurons, has = [], ...row }: Row, index: number) {
  const sublevels = Array.from({ length: SUBLEVELS }, (_, i) => ({
    speed: valueAt(row.speed, i),
    speedMobile: valueAt(row.speedMobile, i),
    obstacles: valueAt(row.obstacles, i),
    transporters: valueAt(row.transporters ?? 0, i),
    applesInScreen: row.inScreen,
    applesToPick: valueAt(row.toPick, i),
    applesColors: COLORS.slice(0, row.colors),
    scoreForLevel: index + 1,
    subtract: index + 1,
    subLevelDownEvents: -row.mistakes,
    extraTimeLevel: 5,
    targetScore: valueAt(row.targetScore, i),
  }));
  return {
    target,
    neurons,
    mobileInputType: 'joystick' as const,
    ...Object.fromEntries(has.map((name) => [name, true])),
    // The tutorial has a place of its own in front.
    sublevels: index === 0 ? [sublevels[0], ...sublevels] : sublevels,
  };
}

export const levelsConfig = defineLevels({
  level: {
    /** How the next colour is chosen. */
    target: text(...TARGET_TYPES),
    /** Each kind is as likely as the others. */
    neurons: list(text(...NEURON_TYPES)),
    mobileInputType: text('joystick', 'sliders', 'buttons'),
    portals: optional(flag()),
    bomb: optional(flag()),
    enemy: optional(flag()),
    timeStopper: optional(flag()),
  },
  sublevel: {
    /** Milliseconds for a step of the snakes. */
    speed: whole(90),
    speedMobile: whole(140),
    /** Groups of four blocks, and belts of four cells. */
    obstacles: whole(0),
    transporters: whole(0),
    applesInScreen: whole(1),
    /** No snake gets longer. */
    applesToPick: whole(1, 99),
    applesColors: list(text(...COLORS)),
    scoreForLevel: whole(1),
    subtract: whole(0),
    /** Minus the number of mistakes that lead a sublevel down. */
    subLevelDownEvents: whole(-Infinity, 0),
  },
  levels: ROWS.map(levelOf),
  /** For hosts that score a run by what happens in it. */
  elements: {
    events: {
      event: [
        { key: 'eatenCorrectNeuron', value: 1 },
        { key: 'eatenWrongNeuron', value: -2 },
        { key: 'killedByWall', value: -4 },
        { key: 'killedByEatenNeuron', value: -4 },
        { key: 'killedByObstable', value: -4 },
        { key: 'killedByBomb', value: -4 },
        { key: 'killedByEnemy', value: -4 },
        { key: 'killedByPlayer', value: -4 },
      ],
    },
  },
});

/** What the rules of the single values can't say. */
export function checkLevels({ levels }: typeof levelsConfig): string[] {
  return levels.flatMap(({ sublevels }, i) =>
    sublevels.flatMap(({ applesInScreen, applesColors, obstacles, transporters }, sublevel) => {
      const place = `level ${i + 1}, sublevel ${sublevel}`;
      const fewest = 4 * applesColors.length;
      const groups = obstacles + transporters;
      return [
        applesInScreen < fewest &&
          `${place}: applesInScreen ${applesInScreen} must be ${fewest} or more, 4 of each colour`,
        groups > 9 &&
          `${place}: ${groups} obstacles and transporters must be 9 or fewer, or a phone has no room`,
      ].filter((fault) => fault !== false);
    }),
  );
}
