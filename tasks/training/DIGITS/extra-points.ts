/*
 * Shows a short-lived page element with a coin and two lines of praise, centred on a given point.
 * It rises and gets its hiding class after 200 ms, and is removed 800 ms after the call.
 */
import type { Point } from '#task-framework/core/screen-points';
import { getText } from '#task-framework/core/texts';
import { createElement } from '#task-framework/widgets/elements';
import { addStyleSheet } from '#task-framework/widgets/style-sheet';
import { css } from './extra-points.css';
import type { Game } from './game';

addStyleSheet('extra-points', css);

/** Page pixels, as all measures here. */
const SIZE = 150;
const WAY = 70;
const RISES_AFTER_MS = 200;
const SHOWN_MS = 800;

/** A coin for quick taps rises from a point of the page. */
export function showExtraPoints(task: Game, { x, y }: Point): void {
  const { languageBundle, engineClock } = task;
  // Also the limit of the rise: at y 100 the top is 25, so the coin rises 25 instead of 70. At y
  // 50 it is -25, and the coin moves down to the page's edge.
  const top = y - SIZE / 2;
  const box = createElement('div', 'ExtraPointsUI', task.getHTMLContainer()!);
  Object.assign(box.style, {
    left: `${x - SIZE / 2}px`,
    top: `${top}px`,
    backgroundImage: `url("${task.fetchImage('moneda')}")`,
  });
  for (const key of ['TEXT_GREAT', 'TEXT_EXTRA_POINTS']) {
    createElement('p', '', box).textContent = getText(languageBundle, key);
  }

  engineClock.after(RISES_AFTER_MS, () => {
    // No higher than the page.
    box.style.transform = `translateY(${-Math.min(WAY, top)}px)`;
    box.classList.add('hid');
  });
  engineClock.after(SHOWN_MS, () => box.remove());
}
