/** Takes away what a task has laid over its canvas. The canvas itself goes with the engine. */
export function removeOverlays(container: HTMLElement | null): void {
  for (const element of [...(container?.children ?? [])]) {
    if (!(element instanceof HTMLCanvasElement)) element.remove();
  }
}
