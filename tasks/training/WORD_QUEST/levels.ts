import { defineLevels, list, whole } from '#task-framework/task-folder/levels';
import { TOTAL_WORDS } from './rules';

const SUBLEVELS = 7;

const sublevels = (targetScore: number) =>
  Array.from({ length: SUBLEVELS }, () => ({ targetScore }));

export const levelsConfig = defineLevels({
  level: {
    /** All pictures at once (1), or one at a time (2). */
    show_mod: whole(1, 2),
    /** Across and down (1), also backwards (2), also diagonally (3), or every way (4). */
    direct: whole(1, 4),
    /** For each sublevel: letters on a side, from 16 on fewer in the app, and the list of words. */
    matrix_size: list(whole(11)),
    index_of_type: list(whole(1, 3)),
    /** What a wrong letter costs, and a hint or a skipped word. */
    bad_click_substract_points: whole(0),
    help_subtract_points: whole(0),
    /** Points of a trial: up to the first a sublevel down, from the second on one up. */
    change_sublevel_points: list(whole(0)),
  },
  sublevel: {},
  levels: [
    {
      show_mod: 2,
      direct: 1,
      matrix_size: [11, 11, 11, 12, 12, 12, 13],
      index_of_type: [1, 1, 1, 1, 2, 2, 2],
      bad_click_substract_points: 0,
      help_subtract_points: 1,
      change_sublevel_points: [2, 6],
      sublevels: sublevels(12),
    },
    {
      show_mod: 1,
      direct: 2,
      matrix_size: [11, 11, 12, 12, 13, 13, 14],
      index_of_type: [1, 1, 1, 2, 2, 2, 2],
      bad_click_substract_points: 1,
      help_subtract_points: 2,
      change_sublevel_points: [4, 12],
      sublevels: sublevels(24),
    },
    {
      show_mod: 2,
      direct: 2,
      matrix_size: [11, 12, 12, 13, 13, 14, 15],
      index_of_type: [1, 1, 2, 2, 2, 2, 3],
      bad_click_substract_points: 1,
      help_subtract_points: 3,
      change_sublevel_points: [6, 18],
      sublevels: sublevels(36),
    },
    {
      show_mod: 2,
      direct: 3,
      matrix_size: [12, 13, 13, 13, 14, 15, 15],
      index_of_type: [1, 2, 2, 2, 2, 3, 3],
      bad_click_substract_points: 2,
      help_subtract_points: 4,
      change_sublevel_points: [8, 24],
      sublevels: sublevels(40),
    },
    {
      show_mod: 1,
      direct: 4,
      matrix_size: [12, 13, 13, 14, 15, 15, 15],
      index_of_type: [1, 2, 2, 2, 3, 3, 3],
      bad_click_substract_points: 2,
      help_subtract_points: 5,
      change_sublevel_points: [10, 30],
      sublevels: sublevels(50),
    },
    {
      show_mod: 2,
      direct: 4,
      matrix_size: [13, 13, 14, 14, 15, 15, 15],
      index_of_type: [2, 2, 2, 2, 3, 3, 3],
      bad_click_substract_points: 3,
      help_subtract_points: 6,
      change_sublevel_points: [12, 36],
      sublevels: sublevels(60),
    },
  ],
});

/** Shorter sides leave some of a list's words no room. */
const LEAST_SIZE = [11, 12, 15];
const LEAST_SIZE_WITH_DIAGONALS = [11, 13, 15];

/** What the rules of the single values can't say. */
export function checkLevels({ levels }: typeof levelsConfig): string[] {
  const faults: string[] = [];
  if (levels.length !== 6) faults.push(`${levels.length} levels: the texts describe 6`);
  levels.forEach((level, i) => {
    const { matrix_size: sizes, index_of_type: lists, direct, change_sublevel_points } = level;
    const blame = (place: string, fault: string) => faults.push(`level ${i + 1}${place}: ${fault}`);
    // The notices at the ends of a level belong to sublevels 0 and 6.
    const counts = [level.sublevels, sizes, lists].map((values) => values.length);
    if (counts.some((count) => count !== SUBLEVELS)) {
      blame('', `${counts.join(', ')} sublevels, sizes and lists: must be ${SUBLEVELS} each`);
    }
    const most = TOTAL_WORDS * (i + 1);
    const [down, up, ...others] = change_sublevel_points;
    if (!(down < up && up <= most) || others.length > 0) {
      blame('', `change_sublevel_points must be two, the second larger and at most ${most}`);
    }
    level.sublevels.forEach(({ targetScore = 0 }, sublevel) => {
      const place = ` sublevel ${sublevel}`;
      const least = (direct < 3 ? LEAST_SIZE : LEAST_SIZE_WITH_DIAGONALS)[lists[sublevel] - 1];
      if (sizes[sublevel] < least) {
        blame(place, `${sizes[sublevel]} letters a side: its words need ${least}`);
      }
      if (targetScore < most) {
        blame(place, `the target must be at least ${most}, not ${targetScore}`);
      }
    });
  });
  return faults;
}
