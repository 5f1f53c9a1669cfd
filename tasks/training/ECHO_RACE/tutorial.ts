import { DeviceDetector } from '#task-framework/core/device-detector';
import type { Timed } from '#task-framework/core/engine-clock';
import { getReplacedText } from '#task-framework/core/texts';
import { notificationReason } from '#task-framework/tutorials/notification';
import type { TooltipRecord } from '#task-framework/tutorials/step-records';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import { createArrowKeys, placeArrowKeys } from '#task-framework/widgets/arrow-keys';
import { hudScale } from '#task-framework/widgets/hud';
import { createSwipeHint } from '#task-framework/widgets/swipe-hint';
import type { TouchHint } from '#task-framework/widgets/touch';
import type { Game } from './game';
import type { Item, ItemKind } from './items';
import { VehicleState } from './vehicle';

/** The steps in which the vehicle stands, or waits for the player. */
const STEP = { show: 1, changeLane: 2, take: 4 };
const HINT_AFTER_MS = 700;
const KEY_TIP_AFTER_MS = 500;
/** Shares of the playing area, from its middle. */
const SWIPE = 0.3;

/** What lies on the road is explained when it first comes, up to this level. */
const LATER: readonly (readonly [kind: ItemKind, lastLevel: number, key: string])[] = [
  ['bonus', 1, 'BONUS_ELEMENT'],
  ['oil', 2, 'OIL_ELEMENT'],
  ['pothole', 3, 'POTHOLE_ELEMENT'],
  ['arc', 4, 'ARC_ELEMENT'],
  ['alternating', 5, 'ALTERNATING_ELEMENT'],
];

/** Below the vehicle. */
const AT_THE_BOTTOM = {
  className: 'bounce',
  position: { x: '50%', y: '100% - 10px' },
  anchor: { x: 0.5, y: 1 },
  minimize: false,
  // One line leaves the vehicle in sight on a phone that lies on its side.
  style: { maxWidth: '36em' },
};

/** A short road on which the player does each thing once. */
export class Tutorial extends QuorvTutorial<Game> {
  private keys!: ReturnType<typeof createArrowKeys>;
  private slide_touch!: TouchHint;
  /** The candy that has to be taken. */
  private candy?: Item;
  private last_lane!: number;
  private keyTip?: Timed;

  override getLevelSettings() {
    this.factory.savedTime = undefined;
    this.factory.laps = [];
    return {
      level: { id: 1, items: 'heart', type: 'VAN' },
      sublevel: { id: 0, seed: 219, size: 4 },
    };
  }

  override onStart(): void {
    this.candy = undefined;
    this.last_lane = -1;
  }

  override create(): void {
    const { task, factory } = this;
    this.createKeyUI();
    const isColorOfVehicle = ({ detail }: CustomEvent<{ item: Item }>) =>
      detail.item.color === task.race.vehicle.color;

    this.addStep({
      restriction: { factoryEvent: 'running', condition: () => true },
      callback: () => {
        if (!task.isFreeMode) return this.next();
        const onButtonPressed = () => this.next();
        this.popup('TUTORIAL_0_FREEMODE', 'TEXT_NEXT', { onButtonPressed });
      },
    });
    this.addSteps([
      { do: () => this.showLaneControls() },
      {
        ask: [
          { at: () => factory.timer.element(), key: 'KEY_TUTORIAL_TIMER', side: 'top' },
          this.isDesktop
            ? this.keyTipFor('right', 'TUTORIAL_1')
            : { key: 'TUTORIAL_1_MOBILE', ...AT_THE_BOTTOM },
        ],
        until: 'changeLane',
        delayMs: 600,
        then: () => this.showSpeedControls(),
      },
      {
        on: 'see:candy',
        when: isColorOfVehicle,
        first: (event) => {
          this.hideControls();
          this.candy = (event as CustomEvent<{ item: Item }>).detail.item;
        },
        pointOut: {
          at: () => this.modelOf(this.candy!),
          key: 'TUTORIAL_3',
          // Below the candy the box would hide the vehicle. Above it there is room on high pages, else on its left.
          side: () => (window.innerHeight > window.innerWidth ? 'bottom' : 'right'),
          // On a tablet the left has no room for a wider one.
          style: { maxWidth: '14em' },
        },
        hold: 'game',
      },
      { ask: [], until: 'take', then: () => this.hideControls() },
      this.pointAt('heart', 'HEART_ELEMENT'),
      this.pointAt('change_color', 'TUTORIAL_2'),
      { ask: [], until: 'completed', then: () => this.hideControls() },
    ]);
    for (const hint of LATER) this.addHint(...hint);
  }

  /** Each step of play while the tutorial runs. */
  update(seconds: number): void {
    this.slide_touch.update(seconds);
    const { tutorial_step_number: step } = this;
    // The player practises without getting anywhere.
    if (step === STEP.show || step === STEP.changeLane) this.task.race.vehicle.changeVelocity(0);
    if (step === STEP.take) this.leadToCandy();
  }

  override resize(): void {
    placeArrowKeys(this.keys);
    this.slide_touch.resize(hudScale(this.task)).recalc();
  }

  override onEnd(): void {
    this.hideControls();
    this.task.focusCanvas();
  }

  /** Shows a swipe over the middle of the screen: `h` and `v` are 1, 0 or -1, to the right and up. */
  finger(h = 0, v = 0): void {
    const { slide_touch: hint } = this;
    const at = (way: number) => ({ x: 0.5 + way * SWIPE * h, y: 0.5 - way * SWIPE * v });
    hint.show();
    hint.setSpeed(0.5);
    hint.setCurve([at(-1), at(1)]);
    hint.loop();
    hint.reset();
  }

  private get isDesktop(): boolean {
    return DeviceDetector.isDesktop();
  }

  private createKeyUI(): void {
    const { task } = this;
    this.keys = createArrowKeys(task);
    this.slide_touch = createSwipeHint(task);
  }

  private showLaneControls(): void {
    if (!this.isDesktop) return this.finger(1, 0);
    this.keys.left.show();
    this.keys.right.show().press();
  }

  private showSpeedControls(): void {
    this.hideControls();
    if (!this.isDesktop) {
      this.finger(0, 1);
      this.popup('TUTORIAL_1_2_MOBILE', [], AT_THE_BOTTOM);
      return;
    }
    this.keys.up.show().press();
    this.keys.down.show();
    this.tipLater(HINT_AFTER_MS, this.keyTipFor('up', 'TUTORIAL_1_2'));
  }

  /** The vehicle waits until it is in the lane of the candy. */
  private leadToCandy(): void {
    const { vehicle } = this.task.race;
    const side = Math.sign(this.candy!.lane - vehicle.lane);
    const hasChanged = vehicle.lane !== this.last_lane;
    this.last_lane = vehicle.lane;
    if (side === 0) {
      if (vehicle.state === VehicleState.RUNNING) return;
      this.hideControls();
      this.clear();
      return vehicle.setState(VehicleState.RUNNING);
    }
    vehicle.changeVelocity(0);
    vehicle.setState(VehicleState.NONE);
    if (!hasChanged) return;
    this.clear();
    this.hideControls();
    if (!this.isDesktop) return this.finger(side, 0);
    const name = side < 0 ? 'left' : 'right';
    this.keys[name].show().press();
    const arrow = side < 0 ? '&#x2190;' : '&#x2192;';
    const text = getReplacedText(this.task.languageBundle, 'PRESS_BUTTON', [['%n', arrow]]);
    this.tipLater(KEY_TIP_AFTER_MS, { ...this.keyTipFor(name, 'PRESS_BUTTON'), text });
  }

  private hideControls(): void {
    this.task.trial.remove(this.keyTip);
    for (const key of Object.values(this.keys)) key.unpress().hide();
    this.slide_touch.hide();
  }

  private keyTipFor(name: keyof typeof this.keys, key: string): TooltipRecord {
    return { at: () => this.keys[name].element(), key, side: 'left', className: 'hid bounce' };
  }

  private tipLater(ms: number, { at, key, side, ...options }: TooltipRecord): void {
    this.keyTip = this.task.trial.after(ms, () => void this.tooltip(at(), key, side, options));
  }

  private modelOf(item: Item): pc.Entity {
    return this.task.scenery.figureOf(item)!.model;
  }

  private pointAt(kind: ItemKind, key: string) {
    let item: Item;
    return {
      on: `see:${kind}`,
      first: (event?: CustomEvent) => void ({ item } = event!.detail as { item: Item }),
      pointOut: { at: () => this.modelOf(item), key, side: 'top' },
      hold: 'game',
    } as const;
  }

  /** Explains a thing in play, the first time that it comes. */
  private addHint(kind: ItemKind, lastLevel: number, key: string): void {
    const { task } = this;
    this.addStep({
      restriction: {
        factoryEvent: `see:${kind}`,
        condition: () => !task.isTutorial() && task.levels.getLevel() <= lastLevel,
        middle: true,
        once: true,
      },
      metadata: { save_name: `see:${kind}` },
      callback: (event) => {
        const { item } = event!.detail as { item: Item };
        task.pause(notificationReason(task), true);
        const onButtonPressed = () => this.clear();
        const options = { keys_buttons: ['TEXT_NEXT'], onButtonPressed };
        // Without a target nobody could press the button.
        if (!this.tooltip(this.modelOf(item), key, 'vertical', options)) this.clear();
      },
    });
  }
}
