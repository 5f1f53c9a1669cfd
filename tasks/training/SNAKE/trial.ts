import type { LevelSettings } from '#task-framework/task-folder/levels';
import type { NeuronType } from './items';
import type { levelsConfig } from './levels';
import type { Color, TargetType } from './targets';

export interface BoardSize {
  readonly width: number;
  readonly height: number;
  /** Places in the row of targets. */
  readonly slots: number;
}

export const DESKTOP: BoardSize = { width: 37, height: 26, slots: 17 };
export const PHONE: BoardSize = { width: 23, height: 15, slots: 15 };

export interface TrialSettings {
  /** Milliseconds for a step. */
  readonly speed: number;
  readonly target: TargetType;
  readonly neuronTypes: readonly NeuronType[];
  readonly neuronColors: readonly Color[];
  readonly neuronsInScreen: number;
  readonly neuronsToPick: number;
  readonly obstacles: number;
  readonly transporters: number;
  readonly bomb?: boolean;
  readonly enemy?: boolean;
  readonly portals?: boolean;
  readonly timeStopper?: boolean;
}

/** The trial of a level's settings. Phones have a speed of their own. */
export function trialOf(
  { level, sublevel }: LevelSettings<typeof levelsConfig>,
  isPhone: boolean,
): TrialSettings {
  const { target, bomb, enemy, portals, timeStopper } = level;
  return {
    speed: (isPhone && sublevel.speedMobile) || sublevel.speed,
    target,
    neuronTypes: namesIn(level.neurons),
    neuronColors: namesIn(sublevel.applesColors),
    neuronsInScreen: sublevel.applesInScreen,
    neuronsToPick: sublevel.applesToPick,
    obstacles: sublevel.obstacles,
    transporters: sublevel.transporters,
    bomb,
    enemy,
    portals,
    timeStopper,
  };
}

/** Level files may write them in any case. */
const namesIn = <Name extends string>(list: string) => list.toLowerCase().split(',') as Name[];
