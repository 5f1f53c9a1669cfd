import type { Sense, SenseChoice } from '#task-framework/tutorials/placing';
import { type TooltipTarget, byShape } from '#task-framework/tutorials/popup-options';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { Game } from './game';
import type { Orb } from './rules';

const TOOLTIPS_AFTER_MS = 600;

/** On the beach, or on a page held upright over the trunks: there is nothing else. */
const ASIDE = { position: { x: byShape('23%', '50%'), y: '50%' } };
/** This one speaks of the gap between the trunks, and is no wider than the beach on a phone that lies. */
const OFF_THE_GAP = {
  position: { x: byShape('23%', '50%'), y: byShape('50%', '78%') },
  style: { maxWidth: `min(21em, ${byShape('44vw', '100vw')})` },
};

/** Explains a board that stands still: the two sides, the gap, and what is where it belongs. */
export class Tutorial extends QuorvTutorial<Game> {
  override create(): void {
    this.addSteps([
      {
        on: 'start',
        first: () => this.task.after(TOOLTIPS_AFTER_MS, () => this.pointAtBadges()),
        explain: { key: 'TEXT_INTERACTIVE_TUTORIAL_1', ...ASIDE },
      },
      { explain: { key: 'TEXT_INTERACTIVE_TUTORIAL_2', ...OFF_THE_GAP, pause: false } },
      {
        first: () => {
          for (const { group, orb } of this.factory.figures) {
            if (orb.isHome) this.pointAt(group, 'TEXT_TOOLTIP_CORRECT');
            else this.pointAt(group, 'TEXT_TOOLTIP_WRONG', () => this.sideOfWrong(orb));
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

  /** Where neither the other one nor the text covers it. What belongs in the sea is wrong on the beach. */
  private sideOfWrong({ isWater }: Orb): Sense {
    if (this.task.isVertical) return isWater ? 'bottom' : 'top';
    return isWater ? 'horizontal' : 'bottom';
  }

  private pointAt(target: TooltipTarget, key: string, side: SenseChoice = 'horizontal'): void {
    this.tooltip(target, key, side, { className: 'hid bounce' });
  }
}
