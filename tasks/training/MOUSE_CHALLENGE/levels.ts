import { decimal, defineLevels, whole } from '#task-framework/task-folder/levels';

/** The pointer moves as usual, further, the other way, and so on one axis only. */
const BEHAVIOURS = [
  [1, 1],
  [2, 2],
  [-1, -1],
  [1, -1],
  [-1, 1],
] as const;

/** The last target may be lower: a run from there soon comes to the next level, which may pay late. */
const sublevels = (targetScore: number, lastTarget = targetScore) =>
  BEHAVIOURS.map(([mouseBehavX, mouseBehavY], i) => ({
    mouseBehavX,
    mouseBehavY,
    targetScore: i === BEHAVIOURS.length - 1 ? lastTarget : targetScore,
  }));

export const levelsConfig = defineLevels({
  level: {
    /** Results after which the level may move. */
    eventsToAnalyze: whole(1),
    /** Percent of right results: with this or less a sublevel down, */
    levelDownAccPer: decimal(0, 100),
    /** and with this or more a sublevel up. A wrong press counts as much as a whole screen. */
    levelUpAccPer: decimal(0, 100),
  },
  sublevel: {
    /** 1: as usual, 2: further, -1: the other way. */
    mouseBehavX: whole(-1, 2),
    mouseBehavY: whole(-1, 2),
  },
  levels: [
    { eventsToAnalyze: 5, levelDownAccPer: 30, levelUpAccPer: 70, sublevels: sublevels(10) },
    { eventsToAnalyze: 6, levelDownAccPer: 30, levelUpAccPer: 65, sublevels: sublevels(10, 8) },
    { eventsToAnalyze: 16, levelDownAccPer: 50, levelUpAccPer: 75, sublevels: sublevels(10) },
    { eventsToAnalyze: 7, levelDownAccPer: 25, levelUpAccPer: 55, sublevels: sublevels(18) },
    { eventsToAnalyze: 8, levelDownAccPer: 25, levelUpAccPer: 55, sublevels: sublevels(20) },
  ],
  elements: {
    events: {
      event: [
        { key: 'hit', value: 1 },
        { key: 'miss', value: -2 },
        { key: 'failure', value: -2 },
      ],
    },
  },
});

/** What the rules of the single values can't say. */
export function checkLevels({ levels }: typeof levelsConfig): string[] {
  const faults = levels.flatMap(({ levelDownAccPer, levelUpAccPer, sublevels: rows }, i) => {
    const found = [];
    if (levelUpAccPer <= levelDownAccPer) {
      found.push(
        `levelUpAccPer ${levelUpAccPer} must lie above levelDownAccPer ${levelDownAccPer}`,
      );
    }
    if (rows.length < 2) found.push('needs two sublevels, or its message never shows');
    rows.forEach(({ mouseBehavX, mouseBehavY }, sublevel) => {
      if (mouseBehavX && mouseBehavY) return;
      found.push(`sublevel ${sublevel}: mouseBehavX and mouseBehavY must be 1, 2 or -1`);
    });
    return found.map((fault) => `level ${i + 1}: ${fault}`);
  });
  if (levels.length !== 5) faults.push(`${levels.length} levels: there are stimuli for exactly 5`);
  return faults;
}
