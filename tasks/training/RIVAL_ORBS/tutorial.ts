import { type TooltipTarget, byShape } from '#task-framework/tutorials/popup-options';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { Game } from './game';
import { WORLD } from './trunks';

const TOOLTIPS_AFTER_MS = 600;

/** On the beach, or below the board: messages speak of the gap between the trunks and leave it to be seen. */
const ASIDE = { position: { x: byShape('23%', '50%'), y: byShape('50%', '83%') } };

/** Explains a board that stands still: the two sides, the gap, and what is where it belongs. */
export class Tutorial extends QuorvTutorial<Game> {
  override create(): void {
    this.addSteps([
      {
        on: 'start',
        first: () => this.task.after(TOOLTIPS_AFTER_MS, () => this.pointAtBadges()),
        explain: { key: 'TEXT_INTERACTIVE_TUTORIAL_1', ...ASIDE },
      },
      { explain: { key: 'TEXT_INTERACTIVE_TUTORIAL_2', ...ASIDE, pause: false } },
      {
        first: () => {
          for (const { group, orb } of this.factory.figures) {
            const key = orb.isHome ? 'TEXT_TOOLTIP_CORRECT' : 'TEXT_TOOLTIP_WRONG';
            this.pointAt(group, key, orb.y > WORLD.height / 2);
          }
        },
        explain: { key: 'TEXT_INTERACTIVE_TUTORIAL_3', ...ASIDE },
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
