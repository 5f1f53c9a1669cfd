import { byShape } from '#task-framework/tutorials/popup-options';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { Game } from './game';

/** So flat that the stones stay in sight. */
const ON_TOP = {
  position: { x: '50%', y: '0px' },
  anchor: { x: 0.5, y: 0 },
  style: { maxWidth: '34em' },
};
/** Between the buttons, or below them on a page held upright, whose edge keeps it in sight. */
const BESIDE_BUTTONS = {
  position: { x: byShape('51.2%', '50%'), y: byShape('35%', '100%') },
  anchor: { x: 0.5, y: 0 },
  style: { maxWidth: byShape('24vw', '34em') },
};

const NOTICES = [
  'TEXT_TOOLTIP_1',
  'TEXT_TOOLTIP_2',
  'TEXT_TOOLTIP_3',
  'TEXT_TOOLTIP_4',
  'TEXT_TOOLTIP_5',
];

/** One guided trial, and a notice at the first trial of each level that sets the stones in a new way. */
export class Tutorial extends QuorvTutorial<Game> {
  override create(): void {
    this.addSteps([
      { on: 'start', explain: { key: 'TEXT_INTERACTIVETUTORIAL_1', ...ON_TOP } },
      { ask: [{ key: 'TEXT_INTERACTIVETUTORIAL_2', ...ON_TOP }], until: 'show_buttons' },
    ]);
    this.addStep({
      restriction: {
        factoryEvent: 'button',
        condition: ({ detail }: CustomEvent<{ ok: boolean }>) => detail.ok,
      },
      // Without an event the step has just begun.
      wrong: (event) =>
        this.popup(event ? 'TEXT_INTERACTIVETUTORIAL_4' : 'TEXT_INTERACTIVETUTORIAL_3', [], {
          className: 'hid slide_top',
          ...BESIDE_BUTTONS,
        }),
      callback: () => this.after(1000, () => this.next()),
    });
    this.addSteps(
      NOTICES.map((key, i) => ({
        notice: { key, ...ON_TOP },
        on: 'start',
        when: () => this.task.levels.getLevel() === i + 1 && !this.hasStarted(),
        once: true,
      })),
    );
  }
}
