import type { Insets } from '#task-framework/game/insets';

/** How far the inside of a page element lies from the edges of the canvas. */
export function insetsOn(canvas: HTMLElement, element: HTMLElement): Insets {
  const outer = canvas.getBoundingClientRect();
  const { left, top } = element.getBoundingClientRect();
  const x = left + element.clientLeft - outer.left;
  const y = top + element.clientTop - outer.top;
  return {
    left: x,
    top: y,
    right: outer.width - x - element.clientWidth,
    bottom: outer.height - y - element.clientHeight,
  };
}
