import type { Sense } from '#task-framework/tutorials/placing';
import { byShape } from '#task-framework/tutorials/popup-options';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { Game } from './game';
import type { Hole } from './hole';

const BESIDE = { side: 'horizontal' as Sense, className: 'hid bounce' };
/** So narrow that it leaves the sign free, which the player needs meanwhile. */
const HINT = { className: BESIDE.className, style: { maxWidth: '13em' } };
/** At the bottom left; beside the sign on a page held upright, where holes are everywhere else. */
const OFF_THE_HOLES = {
  position: { x: byShape('10px', '54%'), y: byShape('100% - 10px', '130px') },
  anchor: { x: 0, y: 1 },
  style: { maxWidth: byShape('100%', '44%') },
};
/** In the middle of the page, or off it where the tooltip at the sign needs the room. */
const OFF_THE_SIGN = {
  position: { x: byShape('max(50%, 580px)', '50%'), y: 'max(50%, 322px)' },
};
const AT_SIGN = { ...BESIDE, anchor: { x: 0.5, y: 1 }, style: { maxWidth: '11.5em' } };
/** Later levels explain nothing. */
const LAST_LEVEL_WITH_HINTS = 2;

/** One guided hit, and a hint at the first helmet and the first bomb. */
export class Tutorial extends QuorvTutorial<Game> {
  /** A hint shows until the next board is up. */
  private next_clear!: boolean;

  override create(): void {
    const { factory } = this;
    this.addSteps([
      {
        on: 'start',
        explain: { key: 'TEXT_INTERACTIVETUTORIAL_1', button: 'continueButton', ...OFF_THE_SIGN },
        beside: [{ at: () => factory.panel.mole, key: 'TEXT_TOOLTIP_TARGET', ...AT_SIGN }],
      },
      {
        ask: [
          { key: 'TEXT_INTERACTIVETUTORIAL_2', ...OFF_THE_HOLES },
          {
            at: () => factory.objective!.mole.piece,
            key: 'TEXT_TOOLTIP_HITTHIS',
            hand: true,
            ...BESIDE,
          },
        ],
        until: 'ok',
      },
      {
        delayMs: 1000,
        explain: { key: 'TEXT_INTERACTIVETUTORIAL_3', button: 'TEXT_PLAYGAME' },
      },
    ]);

    this.addStep({
      restriction: { middle: true, factoryEvent: 'start', condition: () => this.next_clear },
      callback: () => (this.next_clear = false),
    });
    this.addHint('TEXT_DURINGTHEGAME_1', () => factory.holes_helmets[0]);
    this.addHint('TEXT_DURINGTHEGAME_2', () => factory.holes_bombs[0]);
  }

  override onStart(): void {
    this.next_clear = false;
  }

  /** Points at the first mole with something new. */
  private addHint(key: string, find: () => Hole | undefined): void {
    this.addStep({
      restriction: {
        middle: true,
        once: true,
        factoryEvent: 'start',
        condition: () =>
          this.task.levels.level <= LAST_LEVEL_WITH_HINTS &&
          !this.hasStarted() &&
          find() !== undefined,
      },
      callback: () => {
        // A quick player may have hit it already.
        const hole = find();
        if (!hole) return;
        this.next_clear = true;
        this.tooltip(hole.mole.piece, key, BESIDE.side, HINT);
      },
    });
  }
}
