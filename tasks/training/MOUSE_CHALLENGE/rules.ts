import type { LevelOperation } from '#task-framework/levels/positions';

/** The results since the last look at the player's accuracy. */
export interface Window {
  events: number;
  corrects: number;
}

/** What of a level decides on its results; the accuracies are in percent. */
export interface Judging {
  readonly id: number;
  readonly eventsToAnalyze: number;
  readonly levelDownAccPer: number;
  readonly levelUpAccPer: number;
}

export interface Verdict {
  points: number;
  operation?: LevelOperation;
}

/** The single rabbit is hit again and again: only a window that leads up earns something. */
export const HUNT = 3;

export const newWindow = (): Window => ({ events: 0, corrects: 0 });

/** Counts a completed screen, a hit in the hunt, or a wrong press. */
export function addResult(window: Window, isRight: boolean, level: Judging): Verdict {
  window.events++;
  if (isRight) window.corrects++;
  const points = isRight ? level.id : -level.id;
  const operation = window.events < level.eventsToAnalyze ? undefined : endWindow(window, level);
  const isUnpaid = level.id === HUNT && isRight && operation !== 'SUBLEVEL_UP';
  return { points: isUnpaid ? 0 : points, operation };
}

/** Both bounds belong to their sides, and the lower one goes first. */
function endWindow(window: Window, level: Judging): LevelOperation | undefined {
  const accuracy = (100 * window.corrects) / level.eventsToAnalyze;
  Object.assign(window, newWindow());
  if (accuracy <= level.levelDownAccPer) return 'SUBLEVEL_DOWN';
  return accuracy >= level.levelUpAccPer ? 'SUBLEVEL_UP' : undefined;
}
