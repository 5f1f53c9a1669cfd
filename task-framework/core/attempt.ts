const told = new Set<string>();

/**
 * Runs one part of a frame. If it fails, the page hears of the error as of any that nobody catches, and the rest
 * of the frame goes on: one lost move is better than a game that stands still for good.
 */
export function attempt(run: () => void): void {
  try {
    run();
  } catch (error) {
    // One that comes in every frame is told once.
    if (told.has(String(error))) return;
    told.add(String(error));
    queueMicrotask(() => {
      throw error;
    });
  }
}
