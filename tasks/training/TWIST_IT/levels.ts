import {
  decimal,
  defineLevels,
  list,
  optional,
  text,
  whole,
} from '#task-framework/task-folder/levels';
import { type BaseColor, ITEM_COLORS, ITEM_TYPES } from './items';
import { Target, parseTargets } from './targets';

interface Sublevel {
  targets: string;
  duration: number;
  targetScore: number;
}

/** What the board of a level may hold. */
interface Board {
  icePercent?: number;
  metalPercent?: number;
  diamondPercent?: number;
  colorPercent?: number;
  variants?: BaseColor[];
}

/** Each row: targets, seconds, target score. */
const sublevels = (board: Board, ...rows: [string, number, number][]) =>
  rows.map(([targets, duration, targetScore]): Sublevel & Board & typeof SHARED => ({
    ...board,
    targets,
    duration,
    targetScore,
    ...SHARED,
  }));
const SHARED = { hints: 3, extraTimeLevel: 5 };

const percent = () => optional(decimal(0, 100));

export const levelsConfig = defineLevels({
  level: {
    /** Removed tiles for a second more. */
    extraTimeDivider: whole(1),
  },
  sublevel: {
    /** How many of the new tiles are of a kind. */
    icePercent: percent(),
    metalPercent: percent(),
    diamondPercent: percent(),
    /** How many of the new tiles take the colour of the target. */
    colorPercent: percent(),
    /** Colours that come in three shades. */
    variants: optional(list(text(...ITEM_COLORS))),
    /** "normal:30,ice:4,red_2:5": one after the other. */
    targets: text(),
    hints: whole(0),
    /** Seconds. */
    duration: whole(1),
  },
  levels: [
    {
      extraTimeDivider: 3,
      sublevels: sublevels(
        {},
        ['normal:30', 45, 230],
        ['normal:30', 45, 230],
        ['normal:40', 50, 230],
        ['normal:50', 60, 230],
      ),
    },
    {
      extraTimeDivider: 3,
      sublevels: sublevels(
        { icePercent: 20 },
        ['normal:20,ice:3', 60, 290],
        ['normal:30,ice:4', 75, 290],
        ['normal:30,ice:5', 80, 290],
      ),
    },
    {
      extraTimeDivider: 3,
      sublevels: sublevels(
        { metalPercent: 8 },
        ['normal:30,metal:1', 75, 400],
        ['normal:40,metal:1', 80, 400],
        ['normal:40,metal:2', 90, 400],
      ),
    },
    {
      extraTimeDivider: 3,
      sublevels: sublevels(
        { colorPercent: 15 },
        ['normal:30,red_1:12', 60, 600],
        ['normal:30,blue_1:14', 65, 600],
        ['normal:30,green_1:16', 70, 600],
      ),
    },
    {
      extraTimeDivider: 3,
      sublevels: sublevels(
        { icePercent: 20, colorPercent: 15 },
        ['normal:40,ice:4,yellow_1:6', 80, 700],
        ['normal:40,ice:5,violet_1:6', 80, 700],
        ['normal:40,ice:5,red_1:8', 90, 700],
      ),
    },
    {
      extraTimeDivider: 4,
      sublevels: sublevels(
        { variants: ['red'], colorPercent: 20 },
        ['normal:40,red_1:4', 85, 780],
        ['normal:40,red_2:5', 90, 780],
        ['normal:40,red_3:6', 95, 780],
      ),
    },
    {
      extraTimeDivider: 4,
      sublevels: sublevels(
        { metalPercent: 8, colorPercent: 15 },
        ['normal:40,green_1:8,metal:1', 90, 850],
        ['normal:40,blue_1:8,metal:2', 95, 850],
        ['normal:40,yellow_1:10,metal:2', 105, 850],
      ),
    },
    {
      extraTimeDivider: 4,
      sublevels: sublevels(
        { diamondPercent: 3, colorPercent: 15 },
        ['normal:50,diamond:1', 150, 900],
        ['normal:60,diamond:1', 160, 900],
        ['normal:70,diamond:1', 165, 900],
      ),
    },
    {
      extraTimeDivider: 4,
      sublevels: sublevels(
        { variants: ['blue'], icePercent: 15, colorPercent: 20 },
        ['normal:50,ice:3,blue_1:4', 150, 940],
        ['normal:50,ice:4,blue_2:5', 160, 940],
        ['normal:50,ice:4,blue_3:6', 165, 940],
      ),
    },
    {
      extraTimeDivider: 4,
      sublevels: sublevels(
        { metalPercent: 6, diamondPercent: 2, colorPercent: 15 },
        ['normal:80,metal:3', 120, 1200],
        ['normal:80,diamond:1', 140, 1200],
        ['normal:60,metal:3,diamond:1', 150, 1200],
      ),
    },
  ],
});

/** With more shades a phone's board is often without a move. */
const MOST_VARIANTS = 1;
/** More of them pile up. */
const MOST_DIAMONDS = 3;
/** The tutorial's two moves may not complete its target. */
const LEAST_IN_TUTORIAL = 10;

/** What the rules of the single values can't say. */
export function checkLevels({ levels }: typeof levelsConfig): string[] {
  return levels.flatMap(({ sublevels: rows }, i) =>
    rows.flatMap(({ targets, targetScore = 0, variants = [], ...row }, id) => {
      const faults: string[] = [];
      const level = i + 1;
      const list = parseTargets(targets);

      const unknown = list.find((target) => !isKnown(target, variants) || !(target.qty > 0));
      if (unknown || list.length === 0) faults.push(`targets "${targets}" can't be played`);
      const points = level * list.reduce((sum, { qty }) => sum + qty, 1);
      if (targetScore <= points) {
        faults.push(`targetScore must be above ${points}, the points of the sublevel`);
      }
      if (variants.length > MOST_VARIANTS) {
        faults.push(`${variants.length} colours in shades: at most ${MOST_VARIANTS}`);
      }
      if ((row.diamondPercent ?? 0) > MOST_DIAMONDS) {
        faults.push(`diamondPercent is ${row.diamondPercent}: at most ${MOST_DIAMONDS}`);
      }
      if (level === 1 && id === 0 && !(list[0]?.qty >= LEAST_IN_TUTORIAL)) {
        faults.push(`the first target must be at least ${LEAST_IN_TUTORIAL} in the tutorial`);
      }
      return faults.map((fault) => `level ${level} sublevel ${id}: ${fault}`);
    }),
  );
}

const WANTED_KINDS: readonly string[] = [
  ITEM_TYPES.NORMAL,
  ITEM_TYPES.ICE,
  ITEM_TYPES.METAL,
  ITEM_TYPES.DIAMOND,
];

/** Whether such tiles can come. */
function isKnown({ type, color }: Target, variants: readonly BaseColor[]): boolean {
  if (!color) return WANTED_KINDS.includes(type);
  const [base, shade] = color.split('_');
  const shades = variants.includes(base as BaseColor) ? ['1', '2', '3'] : ['1'];
  return ITEM_COLORS.includes(base as BaseColor) && shades.includes(shade);
}
