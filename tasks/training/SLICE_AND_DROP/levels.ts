import { decimal, defineLevels, flag, optional, whole } from '#task-framework/task-folder/levels';
import { BACKGROUNDS, MAX_SLICES } from './assets';
import { SCENARIOS } from './scenarios';

interface Sublevel {
  scenario: number;
  slices: number;
  targetScore: number;
  extraTimeLevel: number;
}

/** Each scenario gets as many scissors as it needs, and some to spare. */
const sublevels = (
  target: number | readonly number[],
  spare: number,
  ...scenarios: number[]
): Sublevel[] =>
  scenarios.map((scenario, i) => ({
    scenario,
    slices: Math.min(cutsFor(scenario) + spare, MAX_SLICES),
    targetScore: typeof target === 'number' ? target : target[i],
    extraTimeLevel: 5,
  }));

/** With all ropes cut at one go scenario 12 takes one cut; hardly anybody sees that. */
const withSlices = (scenario: number, slices: number, rows: Sublevel[]): Sublevel[] =>
  rows.map((row) => (row.scenario === scenario ? { ...row, slices } : row));

export const levelsConfig = defineLevels({
  level: {
    /** There is a video of the solution for each sublevel. */
    hasVideo: optional(flag()),
  },
  sublevel: {
    scenario: whole(1, Object.keys(SCENARIOS).length),
    slices: whole(1, MAX_SLICES),
    /** Pixels a second up to which a chicken counts as at rest. */
    threshold: optional(decimal(0)),
  },
  levels: [
    // The first one is the tutorial's.
    { sublevels: sublevels(30, 2, 1, 2, 4, 33, 36) },
    { sublevels: sublevels([45, 47, 48, 50], 2, 13, 34, 28, 5) },
    { sublevels: sublevels([58, 70, 80, 95], 2, 3, 35, 37, 6) },
    { sublevels: sublevels(110, 1, 15, 7, 16, 32) },
    { hasVideo: true, sublevels: sublevels(95, 1, 21, 8, 29, 22) },
    { hasVideo: true, sublevels: sublevels(100, 1, 10, 31, 26, 19) },
    { hasVideo: true, sublevels: sublevels(130, 1, 30, 27, 24, 20) },
    { hasVideo: true, sublevels: withSlices(12, 4, sublevels(130, 1, 38, 12, 18, 17, 25)) },
    {
      sublevels: [
        ...sublevels(140, 1, 23, 11, 14),
        ...sublevels(140, 0, 15, 7, 16, 32, 21, 8, 29, 22, 10, 31, 26, 19, 30, 27, 24, 20),
        ...withSlices(12, 2, sublevels(140, 0, 38, 12, 18, 25, 17)),
      ],
    },
  ],
});

/** What the rules of the single values can't say. */
export function checkLevels({ levels }: typeof levelsConfig): string[] {
  const rows = levels.flatMap(({ sublevels: list }, i) =>
    list.map((row, k) => ({ ...row, place: `level ${i + 1} sublevel ${k}` })),
  );
  const faults = rows.flatMap(({ place, scenario, slices }, i) => {
    const cuts = cutsFor(scenario);
    return [
      i > 0 && cuts === 0 && `scenario ${scenario} has no solution`,
      slices < cuts && `scenario ${scenario} takes ${cuts} slices, not ${slices}`,
    ].flatMap((fault) => (fault ? `${place}: ${fault}` : []));
  });
  if (levels.length > BACKGROUNDS) faults.push(`only ${BACKGROUNDS} levels have a background`);
  return faults;
}

function cutsFor(scenario: number): number {
  return SCENARIOS[scenario].solution?.length ?? 0;
}
