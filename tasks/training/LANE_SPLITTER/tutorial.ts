import type { Timed } from '#task-framework/core/engine-clock';
import { isUpright } from '#task-framework/game/phaser/fit';
import { byShape } from '#task-framework/tutorials/popup-options';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { Game } from './game';
import { LANE_HEIGHT, middleOf } from './lanes';
import { PLAYER_X } from './rules';

const POPUP = { className: 'hid slide_top' };
/** Above the lanes in which something is to be done. */
const AT_THE_TOP = {
  ...POPUP,
  position: { x: '50%', y: '20%' },
  anchor: { x: 0.5, y: 0 },
  style: { maxWidth: 'min(66%, 30em)' },
};
/**
 * The counters stand so close together that one tooltip goes to the left and one to the right. On a phone that lies
 * there is room for one line between them and the text.
 */
const belowCounter = (anchorX: number) =>
  ({
    side: 'top',
    className: 'hid bounce',
    anchor: { x: anchorX, y: 1 },
    style: { maxWidth: byShape('20em', '10.5em') },
  }) as const;
const BELOW_TOOLTIPS = {
  position: { x: '50%', y: 'max(50%, 235px)' },
  style: { maxWidth: '23em' },
};
const GOAL = { length: 240, colour: 0xffbb01 };
const INVERTED_DELAY_MS = 100;
const LAST_LOOK_MS = 500;

/** Steering and speed on an empty road, and a notice when later levels bring something new. */
export class Tutorial extends QuorvTutorial<Game> {
  private inverKeysPopupEvent?: Timed;
  /** Where the motorbike is to go. */
  private goal!: Phaser.GameObjects.Rectangle;

  override create(): void {
    this.goal = this.task.scene.add
      .rectangle(PLAYER_X, 0, GOAL.length, LANE_HEIGHT - 12, GOAL.colour, 0.3)
      .setStrokeStyle(6, GOAL.colour)
      .setVisible(false);
    this.factory.ground.add(this.goal);
    const [crashes, cars] = this.task.getHTMLContainer()!.querySelectorAll('.mahjong_label');
    this.addSteps([
      { on: 'start', explain: { key: 'TEXT_INTERACTIVE_TUTORIAL_1', pause: false } },
      {
        explain: { key: 'TEXT_INTERACTIVE_TUTORIAL_2', pause: false, ...BELOW_TOOLTIPS },
        beside: [
          { at: () => crashes, key: 'TEXT_TOOLTIP_CRASHES', ...belowCounter(0.85) },
          { at: () => cars, key: 'TEXT_TOOLTIP_CARS', ...belowCounter(0.15) },
        ],
      },
    ]);
    this.addMove('playerMove', 6, () => {
      this.popup('TEXT_INTERACTIVE_TUTORIAL_3', [], AT_THE_TOP);
      this.pointAtLane(6, 'TEXT_TOOLTIP_MOVETOLANE_01');
    });
    this.addMove('playerMove', 3, () => this.pointAtLane(3, 'TEXT_TOOLTIP_MOVETOLANE_02'));
    this.addMove('playerSpeed', 1, () => this.popup('TEXT_TOOLTIP_ACCELERATE', [], AT_THE_TOP));
    this.addMove(
      'playerSpeed',
      -1,
      () => this.popup('TEXT_TOOLTIP_BREAK', [], AT_THE_TOP),
      LAST_LOOK_MS,
    );
    this.addSteps([{ explain: { key: 'TEXT_INTERACTIVE_TUTORIAL_4', button: 'TEXT_PLAYGAME' } }]);
    this.addNotices();
  }

  override onStart(): void {
    this.task.engineClock.remove(this.inverKeysPopupEvent);
  }

  override onEnd(): void {
    this.goal.setVisible(false);
  }

  /** Asks once, and not again after each other move: a held control sends its event in every step of play. */
  private addMove(
    factoryEvent: 'playerMove' | 'playerSpeed',
    wanted: number,
    ask: () => void,
    delayMs?: number,
  ): void {
    this.addStep({
      restriction: { factoryEvent, condition: ({ detail }) => detail === wanted },
      delay: { callback: delayMs },
      clear: false,
      wrong: (event) => {
        if (event) return;
        this.clear();
        this.goal.setVisible(false);
        ask();
      },
      callback: () => this.next(),
    });
  }

  private pointAtLane(lane: number, key: string): void {
    this.goal.setY(middleOf(lane)).setVisible(true);
    this.tooltip(this.goal, key, () => (isUpright(this.task.game!.world) ? 'bottom' : 'left'));
  }

  /** Where several are due at once, each takes the place of those before it. */
  private addNotices(): void {
    const { task } = this;
    const notice = (key: string, when: () => boolean) =>
      this.addSteps([{ notice: key, on: 'start', when, once: true }]);

    notice('TEXT_DURINGTHEGAME_RANDOM', () => task.currentSettings.level.disableRandomly === true);
    this.addStep({
      restriction: {
        middle: true,
        once: true,
        factoryEvent: 'start',
        condition: () => task.currentSettings.level.invertKeys === true,
      },
      callback: () => {
        // It comes on top of the others.
        this.inverKeysPopupEvent = task.engineClock.after(INVERTED_DELAY_MS, () =>
          this.popup('TEXT_DURINGTHEGAME_REVERSE', 'TEXT_NEXT', POPUP),
        );
      },
    });
    notice('TEXT_DURINGTHEGAME_OPPOSITE', () => task.currentSettings.sublevel.oppositeLanes > 0);
    notice('TEXT_DURINGTHEGAME_DISABLED', () => task.currentSettings.sublevel.disabledLanes > 0);
  }
}
