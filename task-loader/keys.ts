import type { TaskEntry } from '#host-contract/task-entry';

/** The 3D engine's application, as far as keys go. Its keyboard has no element while the game is paused. */
interface EngineApplication {
  keyboard?: { _element: unknown; _handleKeyDown(event: { keyCode: number }): void };
}

const SPACE_AND_ARROWS = [32, 37, 38, 39, 40];
/** This game reads its keys by itself. */
const WITHOUT_ENGINE_KEYS = 'ECHO_RACE';

/** Keys that would scroll the page or leave it go to the task instead. The answer ends this. */
export function forwardKeys(loaded: () => { key?: string; entry?: TaskEntry }): () => void {
  const onKeyDown = (event: KeyboardEvent) => {
    const { keyCode } = event;
    if (event.key === 'Tab') event.preventDefault();

    const focused = document.activeElement;
    const isForTask =
      focused instanceof HTMLCanvasElement ||
      (focused === document.body && SPACE_AND_ARROWS.includes(keyCode));
    if (!isForTask) return;

    event.preventDefault();
    const { key, entry } = loaded();
    entry?.task?.keyboardController?.(event);
    const keyboard = (entry?.task?.app as EngineApplication | undefined)?.keyboard;
    if (keyboard?._element && key !== WITHOUT_ENGINE_KEYS) keyboard._handleKeyDown({ keyCode });
  };
  window.addEventListener('keydown', onKeyDown);
  return () => window.removeEventListener('keydown', onKeyDown);
}
