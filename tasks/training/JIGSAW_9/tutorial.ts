import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { Game } from './game';

/** Above the picture, whose pieces have to be seen. */
const ON_TOP = { position: { x: '38%', y: '5%' }, anchor: { x: 0.5, y: 0 } };

/** One guided trial: slides are watched, and one is made and taken back. */
export class Tutorial extends QuorvTutorial<Game> {
  override create(): void {
    const { factory } = this;
    this.addSteps([
      {
        on: 'start',
        explain: { key: 'TEXT_INTERACTIVE_TUTORIAL_1', ...ON_TOP },
        then: () => factory.planSlides(),
      },
      {
        on: 'user_turn',
        do: () =>
          this.popup('TEXT_INTERACTIVE_TUTORIAL_2', [], { className: 'hid slide_top', ...ON_TOP }),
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
