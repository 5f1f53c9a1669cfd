import { DeviceDetector } from '#task-framework/core/device-detector';
import { byShape } from '#task-framework/tutorials/popup-options';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { ChoiceDetail, StartDetail } from './board';
import type { Game } from './game';

const SLIDING = 'hid slide_top';
const TOP_LEFT = { position: { x: '40px', y: '40px' }, anchor: { x: 0, y: 0 } };
/** On phones messages stand between the touch controls, and in play above the field of a page held upright. */
const BELOW = { position: { x: '50%', y: '100% - 16px' }, anchor: { x: 0.5, y: 1 } };
const OFF_THE_FIELD = { ...BELOW, position: { x: '50%', y: byShape('100% - 16px', '72px') } };

/** The messages for the pointer's behaviours on the two axes; 0 is the one for all others. */
const POINTER_MESSAGES: Readonly<Record<string, number>> = {
  '2 2': 1,
  '-1 -1': 2,
  '1 -1': 3,
  '-1 1': 4,
};

/** One guided screen. Later it says what is new: what to choose, and how the pointer behaves. */
export class Tutorial extends QuorvTutorial<Game> {
  override create(): void {
    this.addStep({
      restriction: { factoryEvent: 'start', condition: () => true },
      callback: () => this.explainLevel(() => this.next()),
    });
    this.addStep({
      restriction: {
        factoryEvent: 'ok',
        condition: ({ detail }: CustomEvent<ChoiceDetail>) => detail.left === 0,
      },
      clear: false,
      // With an event it is only one of several that the player has chosen.
      wrong: (event) => event ?? this.explainPointer(),
      callback: () => this.next(),
    });
    this.addStep({
      restriction: {
        middle: true,
        factoryEvent: 'start',
        condition: ({ detail }: CustomEvent<StartDetail>) => detail.sublevel && !this.hasStarted(),
      },
      clear: false,
      callback: ({ detail }: CustomEvent<StartDetail>) => {
        if (detail.level) this.explainLevel(() => this.explainPointer());
        else this.explainPointer();
      },
    });
  }

  private explainLevel(onRead: () => void): void {
    this.clear();
    this.factory.showSystemPointer(true);
    this.popup(`MESSAGE_LEVEL${this.task.currentSettings.level.id}`, 'continueButton', {
      ...(DeviceDetector.isMobile() ? BELOW : TOP_LEFT),
      className: SLIDING,
      onButtonPressed: onRead,
    });
  }

  private explainPointer(): void {
    const { mouseBehavX, mouseBehavY } = this.task.currentSettings.sublevel;
    const message = POINTER_MESSAGES[`${mouseBehavX} ${mouseBehavY}`] ?? 0;
    this.clear();
    this.factory.showSystemPointer(false);
    const isMobile = DeviceDetector.isMobile();
    this.popup(`MESSAGE_SUBLEVEL${message}`, [], {
      ...(isMobile ? OFF_THE_FIELD : TOP_LEFT),
      className: SLIDING,
      style: {
        opacity: '0.75',
        // A finger folds the message; the mouse has to get at what lies behind it.
        pointerEvents: isMobile ? '' : 'none',
        // A single line leaves the things above it free.
        maxWidth: isMobile ? '27em' : '',
      },
    });
  }
}
