import { defineLevels, list, text, whole } from '#task-framework/task-folder/levels';
import { readPositions } from './layout';
import { COLORS } from './rules';

/** Rows of holes from top to bottom, each a list of positions from left to right. Flowers grow in the middle row. */
const rows = (...lines: (readonly number[])[]) =>
  lines.flatMap((xs, y) => xs.map((x) => `${x}:${y}:${y === 1 ? 1 : 0}`));

const five = rows([0, 2], [1], [0, 2]);
const six = rows([1, 3], [0, 4], [1, 3]);
const seven = rows([1, 3], [0, 2, 4], [1, 3]);
const eight = rows([0, 2, 4], [1, 3], [0, 2, 4]);
const nine = rows([0, 2, 4], [1, 3, 5], [0, 2, 4]);

const three = COLORS.slice(0, 3);
const four = COLORS.slice(0, 4);

/** Bombs and helmets in percent, and after how many boards the colour changes. */
type Difficulty = readonly [bomb: number, helmet: number, objectivechange: number];

const FIRST: readonly Difficulty[] = [
  [0, 0, 8],
  [0, 0, 6],
  [0, 20, 6],
  [0, 30, 5],
  [0, 40, 5],
];
const SECOND: readonly Difficulty[] = [
  [20, 0, 6],
  [30, 0, 6],
  [30, 20, 5],
  [40, 30, 5],
  [50, 30, 4],
];
const USUAL: readonly Difficulty[] = [
  [30, 20, 5],
  [40, 30, 5],
  [50, 40, 4],
  [60, 50, 4],
  [70, 50, 3],
];

const sublevels = (targetScore: number, difficulties = USUAL) =>
  difficulties.map(([bomb, helmet, objectivechange]) => ({
    bomb,
    helmet,
    objectivechange,
    targetScore,
  }));

const judging = { eventsToAnalyze: 20, accuracy: [60, 85] };

export const levelsConfig = defineLevels({
  level: {
    /** Holes as "x:y:flag"; with the flag 1 flowers grow there. */
    group: list(text()),
    objectives: list(text(...COLORS)),
    /** Trials after which the level may move. */
    eventsToAnalyze: whole(1),
    /** Percent of right trials: below the first one a sublevel down, above the second one up. */
    accuracy: list(whole(0, 100)),
    /** Milliseconds, beginning with the moles' rise. */
    moleTime: whole(1000),
  },
  sublevel: {
    bomb: whole(0, 100),
    helmet: whole(0, 100),
    /** The colour changes every so many boards. */
    objectivechange: whole(1),
  },
  levels: [
    { ...judging, group: five, objectives: three, moleTime: 5000, sublevels: sublevels(90, FIRST) },
    {
      ...judging,
      group: five,
      objectives: three,
      moleTime: 3500,
      sublevels: sublevels(140, SECOND),
    },
    { ...judging, group: six, objectives: four, moleTime: 2800, sublevels: sublevels(210) },
    { ...judging, group: six, objectives: four, moleTime: 2400, sublevels: sublevels(280) },
    { ...judging, group: seven, objectives: four, moleTime: 2100, sublevels: sublevels(350) },
    { ...judging, group: seven, objectives: four, moleTime: 1850, sublevels: sublevels(420) },
    { ...judging, group: eight, objectives: COLORS, moleTime: 1700, sublevels: sublevels(490) },
    { ...judging, group: eight, objectives: COLORS, moleTime: 1550, sublevels: sublevels(560) },
    { ...judging, group: nine, objectives: COLORS, moleTime: 1450, sublevels: sublevels(630) },
    { ...judging, group: nine, objectives: COLORS, moleTime: 1350, sublevels: sublevels(700) },
  ],
});

/** What the rules of the single values can't say. */
export function checkLevels({ levels }: typeof levelsConfig): string[] {
  const faults = levels.flatMap(({ group, objectives, accuracy }, i) => {
    const positions = readPositions(group.join());
    const [down, up] = accuracy;
    const holes = positions.length;
    const found = [];
    if (
      new Set(positions.map(({ x }) => x)).size < 2 ||
      new Set(positions.map(({ y }) => y)).size < 2
    ) {
      found.push('the holes need two different x and two different y');
    }
    if (i === 0 && holes < 3) found.push(`${holes} holes: the tutorial needs 3`);
    // Each colour but the wanted one comes at most three times.
    const needed = Math.max(2, Math.ceil(holes / 3) + 1);
    if (new Set(objectives).size < needed) {
      found.push(
        `${objectives.length} objectives for ${holes} holes: must be ${needed} different ones`,
      );
    }
    if (accuracy.length !== 2 || down > up)
      found.push('accuracy must be two numbers, the lower one first');
    if (up === 100) found.push('nobody is above an accuracy of 100');
    return found.map((fault) => `level ${i + 1}: ${fault}`);
  });

  const [{ bomb, helmet }] = levels[0].sublevels;
  if (bomb || helmet) faults.push('level 1, sublevel 0: the tutorial has no bombs and helmets');
  for (const thing of ['bomb', 'helmet'] as const) {
    const first = levels.findIndex(({ sublevels }) => sublevels.some((row) => row[thing] > 0));
    if (first > 1) faults.push(`level ${first + 1}: a ${thing} is explained only in level 1 and 2`);
  }
  return faults;
}
