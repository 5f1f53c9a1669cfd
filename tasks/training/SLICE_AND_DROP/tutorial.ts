import type { Point } from '#task-framework/core/screen-points';
import type { Side } from '#task-framework/tutorials/placing';
import type { PopupOptions } from '#task-framework/tutorials/popup-options';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { Game } from './game';
import type { SliceDetail } from './slice-dots';

/** Percent of the board: through the plank with a chicken on it, and through the block at the top. */
const TUTORIAL_SLICE_DOTS_STEP_02 = [
  { x: 46, y: 59 },
  { x: 18.5, y: 82 },
];
const TUTORIAL_SLICE_DOTS_STEP_04 = [
  { x: 38.5, y: 17 },
  { x: 67, y: 44 },
];

/** Below the buttons. */
const TOP_RIGHT = {
  position: { x: '100% - 20px', y: '75px' },
  anchor: { x: 1, y: 0 },
  className: 'hid slide_left',
};
const BOTTOM_LEFT = {
  position: { x: '20px', y: '100% - 20px' },
  anchor: { x: 0, y: 1 },
  className: 'hid slide_right',
};
const TOOLTIP = { className: 'hid bounce' };
/** For reading what a cut costs. */
const READING_MS = 3500;

/** Two guided cuts, then a scene to try things out. */
export class Tutorial extends QuorvTutorial<Game> {
  override create(): void {
    const { factory } = this;
    this.addSteps([{ on: 'start', delayMs: 1500, explain: 'TEXT_INTERACTIVE_TUTORIAL_1' }]);
    this.addCut(TUTORIAL_SLICE_DOTS_STEP_02, ['left', 'right'], TOP_RIGHT, 500);
    this.addSteps([
      {
        delayMs: 600,
        do: () => {
          this.popup('TEXT_INTERACTIVE_TUTORIAL_3', [], BOTTOM_LEFT);
          this.tooltip(factory.slices.panel, 'TEXT_LIFES_LEFT', 'horizontal', TOOLTIP);
        },
      },
    ]);
    this.addCut(TUTORIAL_SLICE_DOTS_STEP_04, ['right', 'top'], BOTTOM_LEFT, READING_MS);
    this.addStep({
      restriction: {
        factoryEvent: 'completed',
        condition: ({ detail }: CustomEvent<{ isCorrect: boolean }>) => detail.isCorrect,
      },
      clear: false,
      wrong: (event) => !event && this.letPlay(),
      callback: () => this.next(),
    });
  }

  override onStart(): void {
    // The question about the hint has gone unanswered.
    this.task.isPaused = false;
  }

  override onEnd(): void {
    this.factory.dots.clear();
  }

  /** A cut from one dot to the other. A stroke that misses them leaves the instructions as they are. */
  private addCut(
    points: readonly Point[],
    [sideA, sideB]: readonly [Side, Side],
    place: PopupOptions,
    delayMs: number,
  ): void {
    const { dots } = this.factory;
    this.addStep({
      restriction: {
        factoryEvent: 'slice_tutorial',
        condition: ({ detail }: CustomEvent<SliceDetail>) => detail.release && detail.ok,
      },
      clear: false,
      delay: { wrong: delayMs },
      wrong: (event) => {
        if (event) return;
        this.clear();
        dots.draw(points);
        this.popup('TEXT_INTERACTIVE_TUTORIAL_2', [], place);
        this.tooltip(dots.dots[0], 'TEXT_POINT_A', sideA, TOOLTIP);
        this.tooltip(dots.dots[1], 'TEXT_POINT_B', sideB, TOOLTIP);
      },
      callback: () => {
        dots.clear();
        this.next();
      },
    });
  }

  private letPlay(): void {
    const { reload_ui, hint_ui } = this.factory;
    this.clear();
    this.popup('TEXT_INTERACTIVE_TUTORIAL_5', 'TEXT_PLAY', {
      ...BOTTOM_LEFT,
      pause: false,
      onButtonPressed: () => this.next(),
    });
    this.tooltip(reload_ui.element(), 'TEXT_TOOLTIP_RESET', 'right', TOOLTIP);
    this.tooltip(hint_ui.element(), 'TEXT_TOOLTIP_HELP', 'top', TOOLTIP);
  }
}
