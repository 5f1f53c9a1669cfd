import type { LevelSettings } from '#task-framework/task-folder/levels';
import type { Trial } from './climb';
import type { levelsConfig } from './levels';

export type Settings = LevelSettings<typeof levelsConfig>;

/** What a level asks of a climb. */
export const trialOf = ({ level, sublevel }: Settings): Trial => ({
  levelId: level.id,
  targetScore: sublevel.targetScore,
  targetHeight: sublevel.targetHeight,
  woodenlog: level.woodenlog ?? false,
  brokenrock: level.brokenrock ?? false,
  bird: sublevel.birds,
  bat: sublevel.bats,
  moss: sublevel.moss,
  obstaclevelocity: sublevel.obstaclevelocity,
  velocityvariation: sublevel.velocityvariation,
  timebetweenobstacles: sublevel.timebetweenobstacles,
  cloudsOffset: sublevel.cloudsOffset,
});

/** The worlds of free play: speed, pause before each piece, and the shares of birds, bats and moss. */
const WORLDS: Readonly<Record<number, readonly number[]>> = {
  1: [0.6, 500, 0, 0, 0],
  2: [0.7, 500, 0, 0, 0],
  3: [0.8, 400, 0, 0, 0.2],
  4: [1, 400, 0, 0, 0.2],
  5: [1.1, 400, 0.2, 0, 0],
  6: [1.2, 350, 0, 0.2, 0.15],
  7: [1.3, 300, 0.1, 0.1, 0.15],
  8: [1.3, 300, 0.15, 0.15, 0.15],
};
const NO_WORLD = [0, 100, 0, 0, 0];

export const WORLD_NUMBERS = Object.keys(WORLDS);

/** What the player chose on the form of free play. */
export interface WorldChoice {
  level: string;
  clouds?: string;
}

/** The level of a world, as the start screen hands it on and saved games keep it. */
export function parseWorld({ level: id, clouds }: WorldChoice) {
  const [obstaclevelocity, timebetweenobstacles, birds, bats, moss] =
    WORLDS[parseInt(id, 10)] ?? NO_WORLD;
  return {
    level: { id, woodenlog: true, brokenrock: true },
    sublevel: {
      targetScore: 0,
      targetHeight: 2560,
      obstaclevelocity,
      velocityvariation: 0.4,
      timebetweenobstacles,
      birds,
      bats,
      moss,
      cloudsOffset: clouds === 'on' ? 20 : 0,
    },
  };
}

/** The same as a climb: there is no target, and later worlds are less even. */
export function freeTrialOf(settings: Settings): Trial {
  return {
    ...trialOf(settings),
    targetScore: 20,
    woodenlog: true,
    brokenrock: true,
    velocityvariation: Math.min(0.4, 0.1 + 0.05 * Number(settings.level.id)),
  };
}
