import type { ClockTimes } from './clock';

/** The save text that goes to the host at the end of free play, and comes back at the next start. */
export interface SavedGame {
  settings: { level?: { id?: unknown }; sublevel?: { id?: unknown } };
  score: number;
  times?: ClockTimes;
  /** False: the player was choosing a difficulty. */
  onGame: boolean;
  /** The chosen difficulty, from 0. */
  levelPlaying?: number;
  /** The game's own record. */
  save?: object;
}

/** Nothing for a text that holds no save: the host hands on whatever was stored. */
export function parseSave(text: unknown, log: (message: string) => void): SavedGame | undefined {
  if (!text) return undefined;
  if (typeof text === 'object') return text as SavedGame;
  try {
    const save: unknown = JSON.parse(String(text));
    if (typeof save === 'object' && save !== null) return save as SavedGame;
  } catch {
    // Reported below, like any other text that is no save.
  }
  log('The save text of the last run is no saved game');
  return undefined;
}
