import { TIMER_REASONS } from '../core/constants';
import type { GameTask } from './game-task';

/** Seconds for which a game waits for its graphics before it tells the host. */
const LONGEST_LOSS_S = 5;

/**
 * Holds a game while the browser has taken WebGL away from its canvas: phones do so to pages in the background,
 * and desktops to all pages when a driver starts anew. Without WebGL the game can't go on after a loss.
 */
export function holdWithoutGraphics(task: GameTask, canvas: HTMLCanvasElement): void {
  const { endSignal: signal } = task;
  let stopWaiting = () => {};
  const wait = (secondsLeft: number) => {
    if (secondsLeft === 0) return task.connections.graphicsMissingFunction();
    // What a hidden page has lost comes back once it is seen.
    const next = () => wait(document.hidden ? LONGEST_LOSS_S : secondsLeft - 1);
    stopWaiting = task.after(1000, next);
  };
  // With this canvas go those on which the game has written and drawn, and nobody draws them again.
  canvas.addEventListener('contextlost', () => task.connections.graphicsMissingFunction(), {
    signal,
  });
  canvas.addEventListener(
    'webglcontextlost',
    () => {
      task.pause(TIMER_REASONS.GRAPHICS_LOST, true, true);
      wait(LONGEST_LOSS_S);
    },
    { signal },
  );
  canvas.addEventListener(
    'webglcontextrestored',
    () => {
      stopWaiting();
      task.resume(TIMER_REASONS.GRAPHICS_LOST, true);
    },
    { signal },
  );
}
