import type { LevelSettings } from '#task-framework/task-folder/levels';
import type { Color } from './colors';
import type { levelsConfig } from './levels';

/** What one trial is made from. */
export interface Trial {
  /** Those that the rings may take: at least as many as there are rings. */
  colors: readonly Color[];
  /** Ball machines. */
  throwers: number;
  /** Chances from 0 to 1: a bomb for a wrong ball, a coin for a good one, new ring colors after a volley. */
  perc_bombs: number;
  perc_bonus: number;
  perc_change: number;
  seed: number;
  /** Seconds between two volleys. */
  throwerTime: number;
  /** Volleys; 0 means the usual number. */
  balls: number;
  /** Rings; 0 means one. */
  num_colors: number;
  /** Seconds until the rings hide their colors; 0 or less: never. */
  hide: number;
}

type Settings = LevelSettings<typeof levelsConfig>;
export interface TennisSettings {
  level?: Partial<Settings['level']>;
  sublevel?: Partial<Settings['sublevel']>;
}

/** 0 counts as missing everywhere. */
export const trialOf = ({ level = {}, sublevel = {} }: TennisSettings): Trial => ({
  colors: (sublevel.colors ?? 'red').split(',') as Color[],
  throwers: level.throwers || 1,
  perc_bombs: sublevel.bombsPercentage || 0,
  perc_bonus: sublevel.bonusPercentage || 0,
  perc_change: sublevel.changePercentage || 0,
  seed: sublevel.seed || 0,
  throwerTime: sublevel.throwerTime || 0.8,
  balls: sublevel.balls || 0,
  num_colors: sublevel.total || 0,
  hide: sublevel.hide || -1,
});

/** What things bring, by the number of the level. */
export const POINTS = {
  correct: (level: number) => 2 * level,
  wrong: (level: number) => -level,
  coin: (level: number) => 2 * level + 1,
  bomb: (level: number) => -2 * level,
  solved: (level: number) => level,
};
