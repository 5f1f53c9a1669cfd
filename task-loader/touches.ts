/**
 * A finger that still rests on the frame when that goes away takes the pointer events of all later touches along:
 * Chromium leaves it with the element that it began on. So the page lets go of all fingers at its end.
 */
export function letGoOfFingersAtEnd(): void {
  const fingers = new Set<number>();
  const onLifted = ({ pointerId }: PointerEvent) => fingers.delete(pointerId);
  window.addEventListener('pointerdown', ({ pointerId }) => fingers.add(pointerId), true);
  window.addEventListener('pointerup', onLifted, true);
  window.addEventListener('pointercancel', onLifted, true);
  window.addEventListener('pagehide', () => {
    const root = document.documentElement;
    for (const finger of fingers) {
      try {
        // Taken from whatever element has it.
        root.setPointerCapture(finger);
        root.releasePointerCapture(finger);
      } catch {
        // It was lifted over the app's own page, which this one doesn't hear of.
      }
    }
  });
}
