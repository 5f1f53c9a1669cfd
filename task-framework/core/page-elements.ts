/** Takes away what a task has laid over its canvas. The canvas itself goes with the engine. */
export function removeOverlays(container: HTMLElement | null): void {
  for (const element of [...(container?.children ?? [])]) {
    if (!(element instanceof HTMLCanvasElement)) element.remove();
  }
}

/** Shows a picture behind an element. From the task's container the frame's page hands it on to the host. */
export function coverWith({ style }: HTMLElement, url: string): void {
  const covering = { backgroundSize: 'cover', backgroundPosition: 'center' };
  Object.assign(style, { backgroundImage: `url("${url}")`, ...covering });
}
