/*
 * Turns the pointer events of two fingers into changes of their distance and of the point midway
 * between them. The listeners share one map of last positions, and each move is reported as the
 * difference from the state just before it. Aborting the signal removes the listeners.
 */
import type { Point } from '#task-framework/core/screen-points';

export interface PinchHooks {
  onStart(): void;
  /** Two fingers have moved: so much farther apart, and together so far to the right and down. */
  onPinch(wider: number, dx: number, dy: number): void;
}

/** Follows two fingers on an element. */
export function followPinch(
  element: HTMLElement,
  { onStart, onPinch }: PinchHooks,
  isHeld: () => boolean,
  signal: AbortSignal,
): void {
  const fingers = new Map<number, Point>();

  // Needs two entries in the map; with fewer, reading a.x or b.x throws.
  const measure = () => {
    const [a, b] = fingers.values();
    return {
      apart: Math.hypot(a.x - b.x, a.y - b.y),
      x: (a.x + b.x) / 2,
      y: (a.y + b.y) / 2,
    };
  };
  const onDown = ({ pointerType, pointerId, clientX: x, clientY: y }: PointerEvent) => {
    if (pointerType === 'mouse' || fingers.size === 2) return;
    element.setPointerCapture(pointerId);
    fingers.set(pointerId, { x, y });
    if (fingers.size === 2) onStart();
  };
  const onMove = ({ pointerId, clientX: x, clientY: y }: PointerEvent) => {
    if (!fingers.has(pointerId)) return;
    // Must be measured before the new position is stored. Fingers at (0, 0) and (100, 0), the
    // second moving to (120, 0), give wider 20, dx 10 and dy 0.
    const before = fingers.size === 2 && measure();
    fingers.set(pointerId, { x, y });
    // The position is stored even while held, so that the pinch does not jump afterwards.
    if (!before || isHeld()) return;
    const now = measure();
    onPinch(now.apart - before.apart, now.x - before.x, now.y - before.y);
  };
  const onUp = ({ pointerId }: PointerEvent) => void fingers.delete(pointerId);

  element.addEventListener('pointerdown', onDown, { signal });
  element.addEventListener('pointermove', onMove, { signal });
  for (const end of ['pointerup', 'pointercancel'] as const) {
    element.addEventListener(end, onUp, { signal });
  }
}
