import type { LevelSettings } from '#task-framework/task-folder/levels';
import type { levelsConfig } from './levels';
import type { RaceRecord } from './race';
import type { PlannedKind } from './road';
import { VehicleType } from './vehicle';

/** What one race is made from. */
export interface Trial extends RaceRecord {
  /** Takes a share of the time away. */
  factor: number;
  /** On the same road, one after the other. */
  total_laps: number;
}

type Settings = LevelSettings<typeof levelsConfig>;
interface RaceSettings {
  level: Pick<Settings['level'], 'items' | 'type'> & { factor?: number };
  sublevel: Pick<Settings['sublevel'], 'seed' | 'size'>;
}

export const SECONDS_FOR_SEGMENT = 2.2;
/** Laps of a free race. */
const FREE_LAPS = 3;

export function trialOf({ level, sublevel }: RaceSettings, isFreeMode: boolean): Trial {
  return {
    seed: sublevel.seed,
    size: sublevel.size,
    // A single kind is read as one text, none as an empty one.
    items: level.items.split(',').filter(Boolean) as PlannedKind[],
    factor: level.factor || 0,
    type: VehicleType[level.type],
    total_laps: isFreeMode ? FREE_LAPS : 1,
  };
}

/** Milliseconds for the first lap. */
export const timeFor = ({ factor, size }: Pick<Trial, 'factor' | 'size'>): number =>
  (1 - factor) * size * SECONDS_FOR_SEGMENT * 1000;

/** What the things on the road bring, by the number of the level. */
export const POINTS = {
  candy: (level: number) => 2 * level + 1,
  bonus: (level: number) => 5 * level + 1,
  finish: (level: number) => level,
};
