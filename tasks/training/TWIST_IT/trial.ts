import type { LevelConfig } from '#task-framework/levels/level-file';
import type { Position } from '#task-framework/levels/positions';
import type { Chances, GridSize } from './grid';
import { type BaseColor, ITEM_TYPES } from './items';

export const GRID_SIZE: GridSize = { width: 10, height: 8 };
export const GRID_SIZE_MOBILE: GridSize = { width: 9, height: 7 };

/** One sublevel, as its level file has it. */
export interface TrialOptions {
  icePercent?: number;
  metalPercent?: number;
  diamondPercent?: number;
  colorPercent?: number;
  /** Colours that come in shades, with commas between them. */
  variants?: string;
  targets: string;
  hints: number;
  /** Seconds. */
  duration: number;
}

export const chancesOf = (trial: TrialOptions): Chances => ({
  ice: (trial.icePercent ?? 0) / 100,
  metal: (trial.metalPercent ?? 0) / 100,
  diamond: (trial.diamondPercent ?? 0) / 100,
  color: (trial.colorPercent ?? 0) / 100,
});

export const variantsOf = ({ variants = '' }: TrialOptions) =>
  variants.split(',').filter(Boolean) as BaseColor[];

const SUBJECTS = {
  [ITEM_TYPES.ICE]: 'icePercent',
  [ITEM_TYPES.METAL]: 'metalPercent',
  [ITEM_TYPES.DIAMOND]: 'diamondPercent',
  shades: 'variants',
} as const;
export type Subject = keyof typeof SUBJECTS;

/** What the sublevel is the first of the table to have. It has to be explained there. */
export function newsAt(levels: LevelConfig, { level, sublevel }: Position): Subject[] {
  const rows = levels.flatMap(({ sublevels }) => sublevels);
  const current = levels[level - 1].sublevels[sublevel];
  return (Object.keys(SUBJECTS) as Subject[]).filter(
    (subject) => rows.find((row) => row[SUBJECTS[subject]]) === current,
  );
}
