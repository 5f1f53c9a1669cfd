import type { WidgetTask } from './widget';

/** The width of the container, in pixels, from which on widgets have their full size. */
const FULL_WIDTH = 1100;

/** How far widgets shrink on small screens, where fingers still have to meet them. */
export function hudScale(task: Pick<WidgetTask, 'getHTMLContainer'>, least = 0): number {
  return Math.max(least, Math.min(1, task.getHTMLContainer()!.clientWidth / FULL_WIDTH));
}

/** Where a hidden widget of up to 200 px stands. */
const OUTSIDE = {
  left: 'left: -200px',
  right: 'left: calc(100% + 200px)',
  top: 'top: -200px',
  bottom: 'top: calc(100% + 200px)',
};

/**
 * Style rules for the widget with an id: hidden, it slides out at one side of the container. `origin` is the point
 * that stays in place when the widget is scaled, such as "0% 100%" for its lower left corner.
 */
export function slideOut(id: string, side: keyof typeof OUTSIDE, origin: string): string {
  // Widgets have their place inline: only an important rule wins over that.
  return `#${id} { transform-origin: ${origin}; transition: all 0.5s }
    #${id}.hid { ${OUTSIDE[side]} !important }`;
}
