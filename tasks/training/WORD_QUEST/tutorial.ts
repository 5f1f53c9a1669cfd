import type { Verdict } from '#task-framework/levels/accuracy';
import { byShape } from '#task-framework/tutorials/popup-options';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { Game } from './game';

/** The new letters show first. */
const DELAY_MS = 300;

/** Over the letters and, upright, no lower than they reach: so the picture stays in sight. */
const BESIDE_THE_PICTURE = {
  position: { x: byShape('36%', '50%'), y: byShape('100% - 16px', '50% + min(16vw, 10%)') },
  anchor: { x: 0.5, y: 1 },
};
/** Leaves the letters in sight, and needn't make room for them. */
const IN_THE_CORNER = {
  minimize: false,
  position: { x: '100% - 16px', y: '100% - 16px' },
  anchor: { x: 1, y: 1 },
  style: { maxWidth: `min(20em, ${byShape('33vw', '50vw')})` },
};

/** One word to find, and the notices of later levels. */
export class Tutorial extends QuorvTutorial<Game> {
  override create(): void {
    const isPlaying = () => !this.hasStarted();
    const move = (verdict: Verdict) => () =>
      this.task.levels.follow(verdict, this.task.checkGameState);

    this.addSteps([
      {
        on: 'start',
        delayMs: DELAY_MS,
        explain: { key: 'TEXT_INTERACTIVE_TUTORIAL_1', ...BESIDE_THE_PICTURE },
        then: () => this.factory.soup?.showTutorialHint(),
      },
      {
        ask: [{ key: 'TEXT_FIND', ...IN_THE_CORNER }],
        until: 'word',
        when: ({ detail }) => detail.isCorrect,
      },
      {
        on: 'hint',
        notice: { key: 'TEXT_TOOLTIP_LETTER_INSIDE', ...IN_THE_CORNER },
        once: true,
      },
      { on: 'sublevel0', when: isPlaying, notice: 'TEXT_DOWN_LEVEL', then: move('down') },
      { on: 'sublevel6', when: isPlaying, notice: 'TEXT_UP_LEVEL', then: move('up') },
    ]);
    this.addStep({
      restriction: { factoryEvent: 'start', condition: isPlaying, middle: true, once: true },
      delay: { callback: DELAY_MS },
      callback: () => this.showLevel(),
    });
  }

  /** What is new in the level with which play begins. */
  private showLevel(): void {
    const level = this.task.levels.getLevel();
    this.popup(`LEVEL${level}`, 'TEXT_NEXT', { className: 'hid slide_top' });
  }
}
