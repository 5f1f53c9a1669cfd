/*
 * Holds one table of three free-play difficulties and turns a row plus a seed into the settings of
 * a trial. Cards, photos and level checks read the same rows, so an edit here reaches them all.
 */
import type { Color } from './colors';

export interface FreeCard {
  /**
   * At least as many as `throwers`, which also counts the rings: the third card has 4 for 3.
   */
  colors: readonly Color[];
  /** Machines, and as many rings. */
  throwers: number;
  throwerTime: number;
  bombsPercentage: number;
  changePercentage: number;
  /** Keys of texts. */
  difficulty: string;
  speed: string;
}

/**
 * Order matters: a row's index picks its picture, its coin count and its pace.
 */
export const FREE_CARDS: readonly FreeCard[] = [
  {
    ...{ colors: ['magenta', 'red', 'yellow'], throwers: 1, throwerTime: 2.5 },
    ...{ bombsPercentage: 0.1, changePercentage: 0.1 },
    ...{ difficulty: 'TEXT_EASY', speed: 'FREE_MODE_SPEED_SLOW' },
  },
  {
    ...{ colors: ['blue', 'magenta', 'yellow'], throwers: 2, throwerTime: 2.3 },
    ...{ bombsPercentage: 0.15, changePercentage: 0.2 },
    ...{ difficulty: 'TEXT_MEDIUM', speed: 'FREE_MODE_SPEED_MEDIUM' },
  },
  {
    ...{ colors: ['magenta', 'red', 'blue', 'green'], throwers: 3, throwerTime: 2 },
    ...{ bombsPercentage: 0.2, changePercentage: 0.3 },
    ...{ difficulty: 'TEXT_HARD', speed: 'FREE_MODE_SPEED_FAST' },
  },
];

/** One long trial, for as long as the lives last. */
export const settingsOf = (card: FreeCard, seed: number) => ({
  level: { throwers: card.throwers },
  sublevel: {
    colors: card.colors,
    total: card.throwers,
    throwerTime: card.throwerTime,
    bombsPercentage: card.bombsPercentage,
    bonusPercentage: 0.2,
    changePercentage: card.changePercentage,
    balls: 2000,
    seed,
  },
});
