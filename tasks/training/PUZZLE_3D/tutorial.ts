import { getText } from '#task-framework/core/texts';
import type { PopupOptions } from '#task-framework/tutorials/popup-options';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { Game, PuzzleSettings } from './game';

/** The picture stays in sight. */
const AT_THE_BOTTOM: PopupOptions = {
  className: 'hide slide_top',
  position: { x: '50%', y: '100% - 15px' },
  anchor: { x: 0.5, y: 1 },
};

const LESSON = { palette: 'normal', error: 0.09 } as const;
/** Half a turn away from the picture, along the axes that can be turned. */
const LESSONS: readonly PuzzleSettings[] = [
  {
    level: { ...LESSON, controls: { x: 1, y: 0 }, static: { yaw: 180, pitch: 0 }, animate: false },
    sublevel: { index: 1 },
  },
  {
    level: { ...LESSON, controls: { x: 0, y: 1 }, static: { yaw: 0, pitch: 180 } },
    sublevel: { index: 2 },
  },
  {
    level: { ...LESSON, controls: { x: 1, y: 1 }, static: { yaw: 180, pitch: 180 } },
    sublevel: { index: 3 },
  },
];

/** Three figures, to be turned sideways, up and down, and both ways. Later it explains what a level changes. */
export class Tutorial extends QuorvTutorial<Game> {
  private tutorial_setting_level = 0;

  override getLevelSettings() {
    return LESSONS[this.tutorial_setting_level] as ReturnType<QuorvTutorial['getLevelSettings']>;
  }

  override onStart(): void {
    this.factory.cancelPopups();
    this.tutorial_setting_level = 0;
  }

  override onEnd(): void {
    this.tutorial_setting_level = 0;
  }

  override create(): void {
    const { factory } = this;
    const isSolved = (id: number) => (event: CustomEvent<{ index: number }>) =>
      event.detail.index === id;
    this.addSteps([
      {
        on: 'start',
        // The pieces are to be seen behind it.
        delayMs: 500,
        explain: { key: 'INSTRUCTIONS', style: { maxWidth: '30em' } },
      },
      {
        first: () => factory.help(),
        ask: [{ key: 'KEY_SWIPE_HORIZONTAL', ...AT_THE_BOTTOM }],
        until: 'solved',
        when: isSolved(1),
        then: () => this.teach(1),
      },
      {
        first: () => factory.hint_ui.show(),
        ask: [{ key: 'KEY_SWIPE_VERTICAL', ...AT_THE_BOTTOM }],
        until: 'solved',
        when: isSolved(2),
        then: () => this.teach(2),
      },
      {
        first: () => factory.hint_ui.show(),
        ask: [{ key: 'KEY_SWIPE_DIAGONAL', ...AT_THE_BOTTOM }],
        until: 'solved',
        when: isSolved(3),
        then: () => factory.hint_ui.show(),
      },
      {
        pointOut: {
          at: () => factory.hint_ui.element(),
          key: 'KEY_HINT',
          side: 'top',
          className: 'hid tooltip_left slide_top',
        },
        hold: 'game',
      },
    ]);
    this.addStep({
      restriction: {
        factoryEvent: 'popups',
        condition: () => !this.hasStarted(),
        middle: true,
      },
      delay: { callback: 500 },
      callback: () => this.explain(this.changes()),
    });
  }

  private teach(lesson: number): void {
    this.tutorial_setting_level = lesson;
    this.task.setupLevel();
  }

  /** What is new to the player in the present trial. */
  private changes(): string[] {
    const { type, show_all } = this.factory.levelOptions;
    const changes = [];
    if (type !== 'normal') {
      changes.push(type === 'gradient' ? 'KEY_GRADIENT_MODEL' : 'KEY_RANDOM_MODEL');
    }
    if (this.task.currentSettings.level.invert_controls) changes.push('KEY_INVERT_CONTROLS');
    if (!show_all && getText(this.task.languageBundle, 'KEY_LESS_TRIANGLES'))
      changes.push('KEY_LESS_TRIANGLES');
    return changes;
  }

  /** One popup after the other. */
  private explain([key, ...others]: string[]): void {
    this.clear();
    if (!key) return;
    this.popup(key, 'TEXT_NEXT', { ...AT_THE_BOTTOM, onButtonPressed: () => this.explain(others) });
  }
}
