import type { PlayingAreaBox } from '#host-contract/task-actions';

/** Page pixels to keep free at each edge of the container. */
export interface Insets {
  top: number;
  right: number;
  bottom: number;
  left: number;
}

export const NO_INSETS: Readonly<Insets> = { top: 0, right: 0, bottom: 0, left: 0 };

/** Tells the page elements of a game what to keep free, as `--inset-top` and its siblings. */
export function offerInsets(container: HTMLElement, box: PlayingAreaBox): void {
  for (const side of ['top', 'right', 'bottom', 'left'] as const) {
    container.style.setProperty(`--inset-${side}`, `${box[side]}px`);
  }
}
