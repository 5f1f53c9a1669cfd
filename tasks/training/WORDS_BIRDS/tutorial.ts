/*
 * Leads through one word in three steps: an explanation with hints at picture and clock, a request
 * that lasts until `trial`, and two closing popups. The style sheet is added on import, before a
 * step can use its classes.
 */
import { isUpright } from '#task-framework/game/phaser/fit';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import { addStyleSheet } from '#task-framework/widgets/style-sheet';
import type { Game } from './game';
import { css } from './tutorial.css';

addStyleSheet('words-birds', css);

/**
 * Position and anchor work together: the box's own left middle is put at the left middle of the
 * area.
 */
const BESIDE_BOARD = {
  className: 'hid slide_right',
  position: { x: '10px', y: '50%' },
  anchor: { x: 0, y: 0.5 },
  // No wider than the room there.
  style: { maxWidth: 'max(23vw, 180px)' },
};
const BELOW_MIDDLE_ROW = {
  className: 'hid slide_top',
  position: { x: '50%', y: '100% - 10px' },
  anchor: { x: 0.5, y: 1 },
};

/** One word without a clock. */
export class Tutorial extends QuorvTutorial<Game> {
  override create(): void {
    const { task } = this;
    const { panel } = this.factory;
    this.addSteps([
      {
        on: 'start',
        delayMs: 300,
        // The page may have been turned since the start.
        get explain() {
          const place = isUpright(task.game!.world) ? BELOW_MIDDLE_ROW : BESIDE_BOARD;
          return { key: 'TEXT_INTERACTIVETUTORIAL_1', ...place };
        },
        beside: [
          {
            // A function, so the picture is looked up when the hint asks for it.
            at: () => panel.image,
            key: 'TEXT_TOOLTIP_PICTURE',
            side: 'top',
            className: 'hid',
          },
          {
            at: () => panel.timerText,
            key: 'TEXT_TOOLTIP_TIME',
            side: 'bottom',
            className: 'hid bounce',
          },
        ],
      },
      {
        ask: [
          {
            key: 'TEXT_INTERACTIVETUTORIAL_2',
            className: 'hid slide_left over-clock',
            position: { x: '100% - 8px', y: '8px' },
            anchor: { x: 1, y: 0 },
          },
        ],
        until: 'trial',
      },
    ]);
    // A callback step doesn't end by itself here: the button of the first popup calls `next()`.
    this.addStep({
      callback: () => {
        this.popup('TEXT_INTERACTIVETUTORIAL_3', 'TEXT_NEXT', {
          className: 'hid',
          onButtonPressed: () => this.next(),
        });
        // With no button of its own, this tip leaves going on to the other popup.
        this.popup('TEXT_TOOLTIP_TIP', [], {
          className: 'hid slide_top',
          position: { x: '50%', y: '100% - 10px' },
          anchor: { x: 0.5, y: 1 },
        });
      },
    });
  }
}
