import type { PopupOptions, TooltipTarget } from '#task-framework/tutorials/popup-options';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { Game } from './game';
import { WORLD } from './trunks';

const TOOLTIPS_AFTER_MS = 600;

/** Messages leave the gap between the trunks to be seen: they speak of it. */
const ON_THE_BEACH: PopupOptions = { position: { x: '23%', y: '50%' } };
const BELOW_THE_BOARD: PopupOptions = {
  position: { x: '50%', y: '100% - 16px' },
  anchor: { x: 0.5, y: 1 },
};

/** Explains a board that stands still: the two sides, the gap, and what is where it belongs. */
export class Tutorial extends QuorvTutorial<Game> {
  override create(): void {
    const place = this.task.isVertical ? BELOW_THE_BOARD : ON_THE_BEACH;
    this.addSteps([
      {
        on: 'start',
        first: () => this.task.after(TOOLTIPS_AFTER_MS, () => this.pointAtBadges()),
        explain: { key: 'TEXT_INTERACTIVE_TUTORIAL_1', ...place },
      },
      { explain: { key: 'TEXT_INTERACTIVE_TUTORIAL_2', ...place, pause: false } },
      {
        first: () => {
          for (const { group, orb } of this.factory.figures) {
            const key = orb.isHome ? 'TEXT_TOOLTIP_CORRECT' : 'TEXT_TOOLTIP_WRONG';
            this.pointAt(group, key, orb.y > WORLD.height / 2);
          }
        },
        explain: { key: 'TEXT_INTERACTIVE_TUTORIAL_3', ...place },
      },
    ]);
  }

  /** In time of the page, since the first popup holds the game. By now the player may be through. */
  private pointAtBadges(): void {
    if (!this.hasStarted()) return;
    this.pointAt(this.factory.leftBadge.backing, 'TEXT_TOOLTIP_EARTH');
    this.pointAt(this.factory.rightBadge.backing, 'TEXT_TOOLTIP_WATER');
  }

  private pointAt(target: TooltipTarget, key: string, isLow = false): void {
    const className = 'hid bounce';
    if (!this.task.isVertical) {
      this.tooltip(target, key, 'horizontal', { className });
      return;
    }
    // On a page held upright they have no room between the two sides.
    const style = { maxWidth: '11em' };
    this.tooltip(target, key, isLow ? 'top' : 'bottom', { className, style });
  }
}
