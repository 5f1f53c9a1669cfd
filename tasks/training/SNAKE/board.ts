import { GAME_EVENTS } from '#task-framework/core/constants';
import { Emitter } from '#task-framework/core/emitter';
import type { Loop } from '#task-framework/core/engine-clock';
import { isUpright } from '#task-framework/game/phaser/fit';
import { type StillLayer, addStillLayer } from '#task-framework/game/phaser/still-layer';
import { FieldView } from './field-view';
import { stepItems, stepMs } from './changes';
import {
  type Controls,
  type InputType,
  createControls,
  hasTouchControls,
  heldArrowKey,
} from './controls';
import {
  type Field,
  RETURN_MS,
  addNeuron,
  fillField,
  fillWithNeurons,
  newField,
  replacementColor,
} from './field';
import type { Game } from './game';
import type { Direction } from './grid';
import { JOYSTICK_ROOM } from './joystick';
import { type Death, type Move, changeDirection, killSnake, moveSnake, placeSnake } from './snake';
import { SnakeFigure } from './snake-figure';
import { TargetsBar } from './targets-bar';
import { type BoardSize, DESKTOP, PHONE, type TrialSettings } from './trial';
import { layTutorialItems } from './tutorial-items';

/** From a trial's set-up until the snakes move, and from its end until the board is empty. */
const START_MS = 1000;
const CLEAR_MS = 500;
const NEURON_SOUND_AFTER_MS = 300;

/** Margins of the design, as shares of its height and of the free width. */
const MARGIN = 0.009;
const PHONE_LEFT = 0.35;

interface SnakeEvents {
  /** Targets and snakes are there. */
  'factory:start': void;
  /** In the tutorial the player has turned, and then eaten, often enough. */
  'factory:step3': void;
  'factory:step4': void;
  'player:changeDirection': void;
  'player:killed': { isEnemy: boolean };
  'neuron:eaten': { isCorrect: boolean; isEnemy: boolean };
  'trial:completed': void;
  [GAME_EVENTS]: { key: Death | 'eatenCorrectNeuron' | 'eatenWrongNeuron' };
}

/** Runs the trials step by step, and tells of what happens to the snakes. */
export class Factory extends Emitter<SnakeEvents> {
  readonly isDesktop: boolean;
  readonly size: BoardSize;
  readonly view: FieldView;
  readonly targetsBar: TargetsBar;
  field!: Field;
  /** Beside the board. */
  paddings!: { left: number; right: number };
  controls?: Controls;
  private readonly ground: StillLayer;
  private readonly boardSprite: Phaser.GameObjects.Image;
  private readonly targetsSprite: Phaser.GameObjects.Image;
  private snakes: SnakeFigure[] = [];
  private inputType?: InputType;
  /** Runs while snakes move, and for a while after they have died. */
  private steps?: Loop;
  private stopMovement = false;

  constructor(private readonly task: Game) {
    super();
    const { scene, designSize } = task;
    const isDesktop = (this.isDesktop = Boolean(task.game!.useDesktopRules));
    const size = (this.size = isDesktop ? DESKTOP : PHONE);
    const device = isDesktop ? 'desktop' : 'mobile';
    const bar = scene.add.image(0, 0, 'atlas_items', `targets_bar${isDesktop ? '' : '_mobile'}`);
    const board = scene.add.image(0, 0, `atlas_board_${device}`, `board_${device}`);
    const scale = (designSize.height - bar.height) / board.height;
    const margin = MARGIN * designSize.height;
    this.targetsSprite = bar.setOrigin(0).setScale(scale).setY(margin);
    this.boardSprite = board.setOrigin(0).setScale(scale);
    this.boardSprite.setY(bar.displayHeight + 1.5 * margin);

    this.ground = addStillLayer(scene);
    this.ground.add([bar, board]);

    this.targetsBar = new TargetsBar(task, bar, size.slots);
    this.view = new FieldView(task, board, size);
    this.placeBoard(isDesktop ? 0.5 : PHONE_LEFT);
    this.layOut();
  }

  /** The host may have ended the task when it heard of the last event. */
  override dispatchEvent(event: Event): void {
    if (!this.task.destroyed) super.dispatchEvent(event);
  }

  /** What tooltips point at. */
  get playerPicture(): Phaser.GameObjects.Image {
    return this.snakes[0].picture;
  }

  get enemyPicture(): Phaser.GameObjects.Image {
    return this.snakes[1].picture;
  }

  /** Leaves as much room at the left as at the right. */
  centreBoard(): void {
    this.placeBoard(0.5);
  }

  /** A world that fills the page has the board in its middle, or a little higher, above the joystick. */
  layOut(): void {
    const { task, boardSprite: board, controls } = this;
    const { world } = task.game!;
    const { width, height } = task.designSize;
    let left = (width - world.width) / 2;
    let top = (height - world.height) / 2;
    if (isUpright(world)) {
      left = board.x + (board.displayWidth - world.width) / 2;
      top = Math.max(top, height - world.height + JOYSTICK_ROOM * task.view!.pixels.y);
    }
    task.getCamera()!.setScroll(Math.round(left), Math.round(top));
    this.ground.redraw();
    controls?.layOut?.();
  }

  /** Lays out a trial: targets and snakes are there, and nothing else. */
  initTrial(settings: TrialSettings, inputType: InputType = 'joystick'): void {
    const { task, view, size } = this;
    if (hasTouchControls() && inputType !== this.inputType) {
      this.controls?.destroy();
      this.controls = createControls(inputType, task, this);
      this.inputType = inputType;
      task.stage!.refit();
    }
    this.steps = undefined;
    this.stopMovement = false;
    view.clear();
    const field = (this.field = newField(settings, size));
    this.snakes = [field.player, field.enemy]
      .filter((snake) => snake !== undefined)
      .map((snake) => new SnakeFigure(view, snake));
    this.targetsBar.init(field.targets);
    this.emit('factory:start');
  }

  startTrial(): void {
    fillField(this.field);
    this.view.update(this.field);
    this.task.trial.after(START_MS, () => this.startPlayersMovement());
  }

  startPlayersMovement(): void {
    const { trial } = this.task;
    for (const { snake } of this.snakes) snake.moving = snake.alive;
    this.steps ??= trial.every(stepMs(this.field), () => this.step());
  }

  /** At their next step, when they have reached their cells. */
  stopPlayersMovement(): void {
    this.stopMovement = this.steps !== undefined;
  }

  turnPlayer(direction: Direction, isRelative = false): void {
    if (changeDirection(this.field.player, direction, isRelative)) {
      this.emit('player:changeDirection');
    }
  }

  /** The tutorial's neurons come before its other things. */
  addNeurons(): void {
    fillWithNeurons(this.field);
    this.view.update(this.field);
  }

  addTutorialItems(): void {
    const { field, view } = this;
    layTutorialItems(field, this.isDesktop);
    view.update(field);
    this.snakes.push(new SnakeFigure(view, field.enemy!));
  }

  /** Brings a new neuron in the place of an eaten one. */
  placeNeuron(): void {
    const { field, view, task } = this;
    const color = replacementColor(field);
    task.trial.after(RETURN_MS, () => {
      // The tutorial has stopped the snakes, and shows something else.
      if (!this.steps) return;
      addNeuron(field, color);
      view.update(field);
      task.trial.after(NEURON_SOUND_AFTER_MS, () => task.soundNeuronAppears.play({ volume: 0.6 }));
    });
  }

  /** Brings a dead snake back. The enemy comes with the player's, since it has died with it. */
  returnSnake(isEnemy: boolean): void {
    this.task.trial.after(RETURN_MS, () => this.placePlayers(isEnemy));
  }

  /** Ends the trial. The board is empty when it calls back. */
  clear(onCleared?: () => void, withTargets = false): void {
    const { task, field, view, snakes } = this;
    // Whoever was about to come back stays away.
    task.trial.removeAll();
    this.steps = undefined;
    if (withTargets) this.targetsBar.removeAll();
    for (const figure of snakes) figure.fadeOut();
    killSnake(field, field.player);
    task.trial.after(CLEAR_MS, () => {
      this.snakes = [];
      view.clear();
      onCleared?.();
    });
  }

  updateTrial(): void {
    const { steps, snakes, task, controls, field } = this;
    if (!steps) return;
    const direction = heldArrowKey(task) ?? controls?.direction?.();
    if (direction && field.player.moving) this.turnPlayer(direction);
    const share = 1 - (steps.due - task.trial.ms) / steps.interval;
    for (const figure of snakes) figure.glide(share);
  }

  private placeBoard(leftShare: number): void {
    const { targetsSprite, boardSprite, task } = this;
    const free = task.designSize.width - targetsSprite.displayWidth;
    this.paddings = { left: leftShare * free, right: (1 - leftShare) * free };
    targetsSprite.setX(this.paddings.left);
    boardSprite.setX(this.paddings.left);
    this.targetsBar.layOut();
    this.view.layOut();
    this.ground.redraw();
  }

  private step(): void {
    const { field, view, task, steps } = this;
    if (this.stopMovement) {
      this.stop();
      return;
    }
    for (const figure of this.snakes) {
      this.tell(figure, moveSnake(field, figure.snake));
      // What was told may have ended the trial, or the task.
      if (this.steps !== steps || task.destroyed) return;
    }
    if (stepItems(field)) task.soundBombAppears.play({ volume: 0.5 });
    view.update(field);
    steps!.interval = stepMs(field);
  }

  private stop(): void {
    for (const figure of this.snakes) {
      figure.glide(1);
      figure.snake.moving = false;
    }
    this.task.trial.remove(this.steps);
    this.steps = undefined;
    this.stopMovement = false;
  }

  private tell(figure: SnakeFigure, { death, eaten, entered, isTrialOver }: Move): void {
    const { task, view, field } = this;
    const { isEnemy } = figure.snake;
    if (entered === 'portal') task.soundEnterPortal.play({ volume: 0.5 });
    if (entered === 'timeStopper') task.soundClock.play({ volume: 0.5 });
    if (death) {
      if (death === 'killedByBomb') view.explode(field.bomb!);
      this.emit(GAME_EVENTS, { key: death });
      // The player's snake takes its enemy with it, which goes quietly.
      for (const other of this.snakes) if (!other.snake.alive) other.fadeOut();
      figure.burst();
      task.soundCrash.play({ volume: 0.15 });
      this.emit('player:killed', { isEnemy });
    }
    if (eaten) {
      const { isCorrect, neuron } = eaten;
      if (!isEnemy) {
        view.mark(isCorrect ? 'ok' : 'error', figure.snake.head.cell);
        (isCorrect ? task.soundOk : task.soundFail).play();
      }
      if (figure.snake.hasGrown) view.figureOf(neuron).join(figure.frame);
      this.targetsBar.update();
      this.emit('neuron:eaten', { isCorrect, isEnemy });
      this.emit(GAME_EVENTS, { key: isCorrect ? 'eatenCorrectNeuron' : 'eatenWrongNeuron' });
    }
    if (isTrialOver) this.emit('trial:completed');
  }

  private placePlayers(isEnemy: boolean): void {
    const { field, task, snakes } = this;
    for (const figure of snakes) {
      const { snake } = figure;
      if (snake.alive || (isEnemy && !snake.isEnemy)) continue;
      if (placeSnake(field, snake)) {
        figure.show();
        snake.moving = true;
      } else {
        // Another snake lies there.
        task.trial.after(stepMs(field), () => this.placePlayers(snake.isEnemy));
      }
    }
  }
}
