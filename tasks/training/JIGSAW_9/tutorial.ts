import { byShape } from '#task-framework/tutorials/popup-options';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { Game } from './game';

/** Over the panel, so that the whole picture is in sight. */
const ON_PANEL = {
  position: { x: byShape('81%', '50%'), y: byShape('36%', '71%') },
  style: { maxWidth: byShape('min(36vw, 21em)', '21em') },
};

/** One guided trial: slides are watched, and one is made and taken back. */
export class Tutorial extends QuorvTutorial<Game> {
  override create(): void {
    const { factory } = this;
    this.addSteps([
      {
        on: 'start',
        explain: { key: 'TEXT_INTERACTIVE_TUTORIAL_1', ...ON_PANEL },
        then: () => factory.planSlides(),
      },
      {
        on: 'user_turn',
        do: () =>
          this.popup('TEXT_INTERACTIVE_TUTORIAL_2', [], {
            className: 'hid slide_top',
            ...ON_PANEL,
          }),
      },
      // One move is enough.
      { on: 'user_turn', do: () => factory.greyOutPieces() },
      {
        first: () => factory.restartEnable(),
        ask: [
          {
            at: () => factory.restartButton,
            key: 'TEXT_INTERACTIVE_TUTORIAL_4',
            side: 'right',
            className: 'hid bounce',
          },
        ],
        until: 'restart',
      },
      {
        pointOut: {
          at: () => factory.newPictureButton,
          key: 'TEXT_INTERACTIVE_TUTORIAL_5',
          side: 'right',
          keys_buttons: ['TEXT_PLAYGAME'],
        },
        hold: 'clock',
      },
    ]);
  }

  /** The first trial after the tutorial repeats its picture and slides. */
  override onStart(): void {
    this.factory.saveDraw();
  }
}
