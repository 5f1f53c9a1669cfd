import type { PlayingAreaBox } from '#host-contract/task-actions';

/** Tells the page elements of a game what to keep free, as `--inset-top` and its siblings. */
export function offerInsets(container: HTMLElement, box: PlayingAreaBox): void {
  for (const side of ['top', 'right', 'bottom', 'left'] as const) {
    container.style.setProperty(`--inset-${side}`, `${box[side]}px`);
  }
}
