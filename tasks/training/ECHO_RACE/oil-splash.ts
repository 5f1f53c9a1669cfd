import { randomFraction } from '#task-framework/core/random';
import { createElement } from '#task-framework/widgets/elements';
import type { Game } from './game';

const DROPS = 8;
const SPLASH_MS = 1500;
/** In splashes. */
const LONGEST_DELAY = 0.15;

/** Dark drops on the player's view, which come and go. */
export class OilSplash {
  private readonly drops: { element: HTMLElement; delay: number }[];

  constructor(private readonly task: Game) {
    const screen = createElement('div', 'race-oil', task.getHTMLContainer()!);
    this.drops = Array.from({ length: DROPS }, () => ({
      element: createElement('i', '', screen),
      delay: 0,
    }));
  }

  start(): void {
    for (const drop of this.drops) {
      drop.delay = LONGEST_DELAY * randomFraction();
      drop.element.style.transform = `rotate(${360 * randomFraction()}deg)`;
    }
    const splash = { part: 0 };
    // Not on the trial's clock: drops of a race that ends would stay.
    this.task.engineClock.tween(
      splash,
      { part: 1 + LONGEST_DELAY },
      (1 + LONGEST_DELAY) * SPLASH_MS,
      {
        onUpdate: () => {
          for (const { element, delay } of this.drops) {
            const part = Math.min(Math.max(splash.part - delay, 0), 1);
            element.style.opacity = String(Math.sqrt(4 * part * (1 - part)));
          }
        },
      },
    );
  }
}
