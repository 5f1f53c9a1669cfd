import { DeviceDetector } from '#task-framework/core/device-detector';
import type { Timed } from '#task-framework/core/engine-clock';
import { type PopupOptions, byShape } from '#task-framework/tutorials/popup-options';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { Game } from './game';
import type { Lily } from './lily';

const MESSAGE_AFTER_MS = 750;
const NOTICE_MS = 4000;
const REPLAY_TIP_MS = 3000;
const ON_TOP = { position: { x: '50%', y: '12px' }, anchor: { x: 0.5, y: 0 } };
/** No lily can be in the middle, nor at the top of a page held upright. It follows when the page is turned. */
const OFF_THE_LILIES = { position: { x: '50%', y: byShape('50%', '41px') } };
const ABOVE_BUTTONS = { position: { x: '50%', y: '95% - 50px' }, anchor: { x: 0.5, y: 1 } };
/** Pixels of the pond on a phone. */
const NOTICE_HEIGHT = 200;
/** Leaves the next button in sight. */
const BESIDE_REPLAY = { style: { maxWidth: '15em' } };

/** One guided trial, and the notices that lead through each trial of the game. */
export class Tutorial extends QuorvTutorial<Game> {
  private once_message = false;
  /** Takes the notice of the player's turn away. */
  private clearing?: Timed;

  override create(): void {
    this.addSteps([
      {
        ask: [{ key: 'COMPUTER_TURN_TUTORIAL', keys_buttons: ['continueButton'] }],
        until: 'user_order',
      },
    ]);
    this.addTap(0, 'TEXT_INTERACTIVE_TUTORIAL_01');
    this.addTap(1, 'TEXT_INTERACTIVE_TUTORIAL_02');
    this.addConfirmation();
    this.addNotices();
  }

  /** The first trial after the tutorial draws with the same seed. */
  override onStart(): void {
    this.factory.saveDraw();
    this.factory.deactivateInteraction();
  }

  /** Asks for the nth lily of the sequence. */
  private addTap(n: number, key: string): void {
    const wanted = () => this.factory.round.correct[n];
    this.addStep({
      restriction: {
        factoryEvent: 'clicked',
        condition: ({ detail }: CustomEvent<{ element: Lily }>) => detail.element === wanted(),
      },
      wrong: () => {
        const lily = wanted();
        lily.takesInput = true;
        this.tell('USER_ORDER', this.placeBeside(lily));
        this.tooltip(lily.sprite, key, 'horizontal', { className: 'hid bounce' });
      },
      callback: () => this.next(),
    });
  }

  /** Points at both buttons: at once, or on a phone one after the other. */
  private addConfirmation(): void {
    const { factory } = this;
    const isMobile = DeviceDetector.isMobile();
    this.addStep({
      callback: () => {
        this.tooltip(factory.reload_ui.element(), 'TEXT_INTERACTIVE_TUTORIAL_04', 'horizontal', {
          className: isMobile ? 'hid bounce' : 'hid',
          ...BESIDE_REPLAY,
        });
        if (isMobile) this.after(REPLAY_TIP_MS, () => this.next());
        else this.next();
      },
    });
    this.addStep({
      restriction: { factoryEvent: 'completed', condition: () => true },
      clear: isMobile,
      wrong: () => {
        factory.activateInteraction(true);
        this.tooltip(factory.next_ui.element(), 'TEXT_INTERACTIVE_TUTORIAL_03', 'bottom', {
          className: 'hid bounce',
        });
      },
      callback: () => this.next(),
    });
  }

  private addNotices(): void {
    const { factory, task } = this;
    const inPlay = () => !this.hasStarted();
    this.addStep({
      restriction: { factoryEvent: 'computer_turn', middle: true, condition: inPlay },
      callback: () => {
        task.trial.remove(this.clearing);
        task.trial.after(MESSAGE_AFTER_MS, () => this.announceComputer());
      },
    });
    this.addStep({
      restriction: { factoryEvent: 'user_order', middle: true, condition: inPlay },
      callback: (event) => {
        const { repeat, reverse } = event!.detail as { repeat: boolean; reverse: boolean };
        this.tell(reverse ? 'USER_REVERSE' : 'USER_ORDER');
        factory.activateInteraction(repeat);
        this.clearing = task.trial.after(NOTICE_MS, () => this.clear());
      },
    });
    this.addSteps([
      { notice: 'TEXT_REPIT_LEVEL', on: 'repeat_level', then: () => task.checkGameState() },
    ]);
  }

  /** The first turn of a run and those of a level's first sublevel begin with what is new. */
  private announceComputer(): void {
    const { levels } = this.task;
    const start = () => {
      this.clear();
      this.once_message = true;
      this.tell('COMPUTER_TURN');
    };
    if (levels.getSublevel() !== 0 && this.once_message) {
      start();
      return;
    }
    this.popup(`MESSAGE${levels.getLevel()}`, 'TEXT_NEXT', {
      className: 'hid slide_top',
      onButtonPressed: start,
    });
  }

  /** On phones the notice and the tip at a lily have no room on one height. */
  private placeBeside({ sprite: { y } }: Lily): PopupOptions {
    if (!this.task.isVertical && Math.abs(y) > NOTICE_HEIGHT) return {};
    return y < 0 ? ABOVE_BUTTONS : ON_TOP;
  }

  /** Says whose turn it is. */
  private tell(key: string, place: PopupOptions = OFF_THE_LILIES): void {
    this.popup(key, [], { className: 'hid', minimize: false, ...place });
  }
}
