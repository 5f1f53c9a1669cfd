import type { TaskEntry } from '#host-contract/task-entry';
import { callHost } from './host';

/** The 3D engine's application, as far as keys go. Its keyboard has no element while the game is paused. */
interface EngineApplication {
  keyboard?: { _element: unknown; _handleKeyDown(event: { keyCode: number }): void };
}

const SPACE_AND_ARROWS = [32, 37, 38, 39, 40];
/** This game reads its keys by itself. */
const WITHOUT_ENGINE_KEYS = 'ECHO_RACE';

const CONTROLS = 'canvas[tabindex], button, input, [tabindex="0"]';

/** Escape leads out of the task, whatever has the focus: the host offers its ways on. The answer ends this. */
export function hearEscape(): () => void {
  const onKeyDown = ({ key, repeat }: KeyboardEvent) => {
    if (key === 'Escape' && !repeat) callHost('escapePressed');
  };
  window.addEventListener('keydown', onKeyDown, true);
  return () => window.removeEventListener('keydown', onKeyDown, true);
}

/** Keys that would scroll the page or leave it go to the task instead. The answer ends this. */
export function forwardKeys(loaded: () => { key?: string; entry?: TaskEntry }): () => void {
  const onKeyDown = (event: KeyboardEvent) => {
    const { keyCode } = event;
    if (event.key === 'Tab') {
      event.preventDefault();
      moveFocus(event.shiftKey ? -1 : 1);
    }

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

/** Round the task's own controls: from outside, the next key would only lead back. */
function moveFocus(step: 1 | -1): void {
  const controls = [...document.querySelectorAll<HTMLElement>(CONTROLS)].filter(
    (control) =>
      control.tabIndex >= 0 &&
      !control.matches(':disabled, [inert] *') &&
      control.getClientRects().length > 0 &&
      getComputedStyle(control).visibility === 'visible',
  );
  const present = controls.indexOf(document.activeElement as HTMLElement);
  // Games larger than the page would move in it.
  controls.at((present + step) % controls.length)?.focus({ preventScroll: true });
}
