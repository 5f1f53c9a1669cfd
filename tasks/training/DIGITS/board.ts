/*
 * Runs one trial after another on a grid of number keys. startTrial builds round, layout, panel,
 * keys and perhaps a clock; taps then go to the rules, and their result decides whether a key is
 * marked, emptied or given a new number. What follows a tap is delayed on the task's trial clock,
 * so that marks and stars can be seen first. A trial ends when no number is left, when there were
 * too many fails or when time is up, and each of these ways goes through endTrial, which clears
 * the board before it tells the listeners.
 */
import { GAME_EVENTS } from '#task-framework/core/constants';
import { DeviceDetector } from '#task-framework/core/device-detector';
import { Emitter } from '#task-framework/core/emitter';
import { sample, shuffleArray } from '#task-framework/core/random';
import { type Point, getLocalToScreenPoint } from '#task-framework/core/screen-points';
import { showPoints } from '#task-framework/game/show-points';
import { showExtraPoints } from './extra-points';
import { drawNumbers, pointsPicture } from './figures';
import type { Game } from './game';
import { COLORS, GROWTH_MS, Key, type Palette } from './key';
import { KEY, type Layout, TRAY_EDGE, layOut } from './layout';
import { addOrderPanel } from './order-panel';
import {
  type DigitsTrial,
  type Pace,
  type Round,
  type Tap,
  countFail,
  isReplaced,
  newRound,
  nextDigit,
  ordersOf,
  rateTap,
  replaceDigit,
  tapNumber,
} from './rules';
import { Timer } from './timer';
import { showTryPoints, throwStars } from './try-effects';

/** The numbers of a new grid appear in this time, one after the other. */
const GRID_MS = 1500;
/**
 * The latest moment at which a new grid takes taps, even if its last key is still growing.
 */
const OPENS_AFTER_MS = 1600;
const MARK_MS = 500;
/**
 * Shorter than MARK_MS, so the coin appears while the key still wears its mark.
 */
const EXTRA_POINTS_AFTER_MS = 300;

/** What happens on the board. Those of the factory lead the tutorial. */
interface DigitsEvents {
  'factory:start': void;
  /** The grid has a clock. */
  'factory:timer': void;
  'factory:number': Tap;
  /** The found key takes a new number. */
  onCorrectNumberFlip: void;
  trialCompleted: { isCorrect: boolean };
  [GAME_EVENTS]: { key: 'correctNumber' | 'correctNumberFlip' | 'wrongNumber' };
}

/** The board runs the trials. */
export class Factory extends Emitter<DigitsEvents> {
  new_timer?: Timer;
  round!: Round;
  trial!: DigitsTrial;
  private layout!: Layout;
  private keys: Key[] = [];
  private ui_order?: Phaser.GameObjects.Container;
  private readonly tray: Phaser.GameObjects.Graphics;
  /** The grid is complete. */
  private isOpen = false;
  /**
   * Handed to rateTap with each good tap to judge quickness; a wrong tap starts it afresh.
   */
  private pace: Pace = {};

  constructor(private readonly task: Game) {
    super();
    this.tray = task.scene.add.graphics();
    drawNumbers(task.scene);
    // The first taps needn't wait for what they bring.
    for (const points of [1, 2, -1]) pointsPicture(task.scene, points);
  }

  startTrial(trial: DigitsTrial): void {
    const { task } = this;
    // Anything left of an earlier trial goes first, with its delayed calls. The trial has to be
    // set before the layout is made, since newLayout reads it.
    this.clearLevel();
    this.trial = trial;
    this.round = newRound(trial);
    this.layout = this.newLayout();

    // At least one colour is drawn, even if the trial names 0. With a single colour, the
    // descending order takes that of the ascending one.
    const [ascending, descending = ascending] = sample(COLORS, Math.max(1, trial.colors));
    const colors = { ascending, descending };
    this.ui_order = addOrderPanel(task, this.layout.panel, colors, ordersOf(trial));
    this.createGrid(colors);
    if (trial.timeconstraint > 0) {
      const onTimeIsUp = () => this.endTrial(false);
      this.new_timer = new Timer(task, this.layout.clock, trial.timeconstraint, onTimeIsUp);
      this.emit('factory:timer');
    }
    // Comes last, so that listeners find panel, keys and clock in place.
    this.emit('factory:start');
  }

  /** Follows the page when that is turned. */
  layOut(): void {
    // Before the first trial there is nothing to lay out. Later, keys and places are matched by
    // index, so both lists must keep their order.
    if (!this.trial) return;
    const { panel, clock, keys, keyScale } = (this.layout = this.newLayout());
    this.ui_order?.setPosition(panel.x, panel.y).setScale(panel.scale);
    this.new_timer?.group.setPosition(clock.x, clock.y);
    this.keys.forEach(({ group }, i) => group.setPosition(keys[i].x, keys[i].y).setScale(keyScale));
    this.drawTray();
  }

  /** One step of play. */
  updateTrial(): void {
    this.new_timer?.update();
  }

  /** The middle of the grid in the page, wherever that is when a popup asks for it. */
  get grid_middle(): Point {
    return this.toPage(this.layout.middle);
  }

  /** The next number in the order. */
  get due(): number {
    return this.round.series[0].due[0];
  }

  /** Locks all keys but those with these numbers. */
  enableCells(isEnabled: (number: number) => boolean): void {
    // Keys without a number stay as they are.
    for (const key of this.keys) if (key.digit) key.enable(isEnabled(key.digit.number));
  }

  private newLayout(): Layout {
    const { game, isR2L } = this.task;
    return layOut(this.trial, { world: game!.world, isMobile: DeviceDetector.isMobile(), isR2L });
  }

  private createGrid(colors: Palette): void {
    const { task, layout, round } = this;
    const { numbers } = this.trial;
    // Start times spread evenly and then shuffled, so the keys appear in random order. With 10
    // numbers they are 0, 150, 300 and so on up to 1350 ms.
    const times = Array.from({ length: numbers }, (_, i) => (GRID_MS * i) / numbers);
    shuffleArray(times);
    this.keys = layout.keys.map((place, i) => {
      const key = new Key(task, colors, place, layout.keyScale, () => this.handleCellClick(key));
      // Each key takes the next number from the round, which must hold at least as many as the
      // layout has keys.
      key.grow(nextDigit(round)!, times[i]);
      return key;
    });
    this.drawTray();
    this.isOpen = false;
    // The last start plus its growth, but no more than OPENS_AFTER_MS: with 10 numbers, 1350 ms
    // plus GROWTH_MS or 1600 ms, whichever is less.
    const lastGrownMs = Math.max(...times) + GROWTH_MS;
    task.trial.after(Math.min(lastGrownMs, OPENS_AFTER_MS), () => (this.isOpen = true));
  }

  private drawTray(): void {
    const { keys, keyScale } = this.layout;
    // The first key is taken for the upper left corner and the last for the lower right, so the
    // tray depends on the order in the layout.
    const [first, last] = [keys[0], keys.at(-1)!];
    const reach = (KEY * keyScale) / 2 + TRAY_EDGE;
    const [width, height] = [last.x - first.x + 2 * reach, last.y - first.y + 2 * reach];
    this.tray
      .clear()
      .fillStyle(0xfffdf8, 0.5)
      .fillRoundedRect(first.x - reach, first.y - reach, width, height, 24);
  }

  private handleCellClick(key: Key): void {
    // Taps on a growing grid, or on a key that takes none, count neither as right nor as wrong.
    if (!this.isOpen || !key.takesTaps) return;
    const tap = tapNumber(this.round, key.digit!.number);
    if (tap.ok) this.onGoodTry(key, tap);
    else this.onBadTry(key);
    this.emit('factory:number', tap);
    // Last, since it may end the trial.
    if (!tap.ok) this.task.onWrongNumber();
  }

  private onGoodTry(key: Key, tap: Tap): void {
    const { task, round, trial } = this;
    const points = rateTap(round, this.pace, task.engineClock.ms, trial.miliseconsExtra);
    key.markRight();
    // The number stays on the key until its mark has been seen, so clearKey can still hand the old
    // digit to replaceDigit.
    task.trial.after(MARK_MS, () => this.clearKey(key, tap, points));
    if (points > 1) {
      const top = { x: key.group.x, y: key.group.y - (KEY * this.layout.keyScale) / 2 };
      task.trial.after(EXTRA_POINTS_AFTER_MS, () => showExtraPoints(task, this.toPage(top)));
    }
    task.onCorrectNumber(points);
    if (isReplaced(tap)) this.emit('onCorrectNumberFlip');
  }

  /** A found key becomes empty, or takes a new number, and its points show. */
  private clearKey(key: Key, tap: Tap, points: number): void {
    const { task, round } = this;
    if (isReplaced(tap)) key.renew(replaceDigit(round, key.digit!));
    else key.empty();
    // The last number ends the trial only after its stars, since ending destroys the keys at once.
    throwStars(task, key.group, () => {
      if (tap.left === 0) this.endTrial(true);
    });
    showTryPoints(task, key.group, points);
  }

  private onBadTry(key: Key): void {
    const { task, round } = this;
    this.pace = {};
    key.markWrong();
    task.trial.after(MARK_MS, () => key.unmark());
    showTryPoints(task, key.group, -1, {
      // The fail is counted when the lost point has been shown, so a last wrong tap is still seen
      // before the board is cleared.
      onEnd: () => {
        if (countFail(round)) this.endTrial(false);
      },
    });
  }

  private endTrial(isCorrect: boolean): void {
    // Clearing comes first, so a listener may start the next trial right away. It also drops
    // delayed calls that could otherwise end the trial a second time.
    this.clearLevel();
    this.emit('trialCompleted', { isCorrect });
  }

  private clearLevel(): void {
    // Delayed calls hold on to keys, and must be gone before those are destroyed.
    this.task.trial.removeAll();
    for (const key of this.keys) key.destroy();
    this.keys = [];
    this.ui_order?.destroy();
    this.new_timer?.destroy();
    this.new_timer = undefined;
  }

  /** What a grid has brought or cost shows over the next one. */
  showGain(points: number): void {
    // The layout outlives clearLevel, so this works between two trials, too.
    const { x, y } = this.layout.middle;
    showPoints(this.task, points, x, y, { atlas: 'atlas_new' });
  }

  private toPage(place: Point): Point {
    return getLocalToScreenPoint(place, this.task.game!);
  }
}
