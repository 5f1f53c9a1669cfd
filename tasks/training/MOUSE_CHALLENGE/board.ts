import { GAME_EVENTS } from '#task-framework/core/constants';
import { DeviceDetector } from '#task-framework/core/device-detector';
import { back } from '#task-framework/core/easings';
import { Emitter } from '#task-framework/core/emitter';
import type { EngineClock } from '#task-framework/core/engine-clock';
import type { Point } from '#task-framework/core/screen-points';
import { showPoints } from '#task-framework/game/show-points';
import { Bubbles } from './bubbles';
import { FIELD, fieldIn } from './field';
import type { Game } from './game';
import { Item } from './item';
import { Marker } from './marker';
import { byJoystick, byMouse } from './pointer';
import { HUNT } from './rules';
import {
  type Screen,
  isNext,
  newScreen,
  scatter,
  startHop,
  stepScreen,
  stimulusAt,
} from './screen';
import { TouchControls } from './touch-controls';

export interface LevelOptions {
  /** How the pointer behaves on each axis. */
  cursorX: number;
  cursorY: number;
  level: number;
  sublevel: number;
}

/** What is new since the screen before. */
export interface StartDetail {
  level: boolean;
  sublevel: boolean;
}

/** How many are still to be chosen. */
export interface ChoiceDetail {
  left: number;
}

const JUDGED_AFTER_MS = 600;
const STARTED_AFTER_MS = 800;
const BUBBLES_LEVEL = 4;

interface ScreenEvents {
  'factory:start': StartDetail;
  'factory:ok': ChoiceDetail;
  'factory:ko': ChoiceDetail;
  /** The screen is complete, or the rabbit of the hunt was hit. */
  'trial:ok': void;
  'trial:ko': void;
  [GAME_EVENTS]: { key: 'hit' | 'miss' | 'failure' };
}

/** A screen full of things to choose, and the game's own pointer over it. */
export class Factory extends Emitter<ScreenEvents> {
  levelOptions?: LevelOptions;
  /** What the joystick asks for in each step of play. */
  joystickMovement: Point = { x: 0, y: 0 };
  readonly cursor: Phaser.GameObjects.Image;
  private screen?: Screen;
  private itemsCompleted = 0;
  private field = FIELD;
  /** Where the mouse is, or where a finger was last. */
  private mouse: Point = { x: 0, y: 0 };
  private items: readonly Item[] = [];
  private readonly marker: Marker;
  private readonly itemGroup: Phaser.GameObjects.Container;
  private readonly bubbles: Bubbles;
  private readonly evaluating: Phaser.GameObjects.Image;
  /** A mark may outlast its screen. */
  private readonly markClock: EngineClock;
  private readonly controls?: TouchControls;

  constructor(private readonly task: Game) {
    super();
    const { scene } = task;
    this.marker = new Marker(scene);
    this.itemGroup = scene.add.container();
    this.bubbles = new Bubbles(task);
    this.evaluating = scene.add.image(0, 0, 'ok').setAlpha(0);
    this.markClock = task.engineClock.branch();
    this.cursor = scene.add
      .image(FIELD.width / 2, FIELD.height / 2, 'atlas-0', 'raton')
      .setOrigin(0, 0.5)
      .setAngle(45);
    if (DeviceDetector.isMobile()) {
      this.controls = new TouchControls(task, this);
    } else {
      scene.input.on('pointermove', this.followMouse, this);
      scene.input.on('pointerdown', this.onPress, this);
    }
    this.layOut();
  }

  startTrial(options: LevelOptions): void {
    const { task, levelOptions: last } = this;
    const changes: StartDetail = {
      level: options.level !== last?.level,
      sublevel: options.sublevel !== last?.sublevel,
    };
    this.levelOptions = options;
    this.itemsCompleted = 0;
    // Results that haven't been told yet belong to the last screen.
    task.trial.removeAll();
    const screen = (this.screen = newScreen(options.level, DeviceDetector.isMobile(), this.field));
    this.itemGroup.removeAll(true);
    this.items = screen.stimuli.map((stimulus) => new Item(task, screen, stimulus));
    this.itemGroup.add(this.items.map(({ picture }) => picture));
    this.bubbles.reset(options.level === BUBBLES_LEVEL);
    this.showSystemPointer(false);
    task.trial.after(STARTED_AFTER_MS, () => {
      this.controls?.show();
      this.emit('factory:start', changes);
    });
  }

  updateTrial(): void {
    this.moveCursor();
    const { screen } = this;
    if (!screen) return;
    stepScreen(screen);
    this.bubbles.step(screen.counterMove);
    this.showItems(screen);
  }

  /** Judges a press: what counts is where the game's pointer is. */
  onClick(): void {
    const { screen, task, cursor } = this;
    if (!screen) return;
    const stimulus = stimulusAt(screen, cursor);
    const isRight = stimulus !== undefined && isNext(screen, stimulus);
    if (isRight && this.levelOptions?.level === HUNT) startHop(screen, stimulus);
    else if (isRight) this.items.find((item) => item.stimulus === stimulus)?.leave();
    this.showMark(isRight);
    (isRight ? task.soundCorrect : task.soundFail).play();
    task.trial.after(JUDGED_AFTER_MS, () => this.dispatchOKKO(isRight));
    const wrongKey = stimulus ? 'failure' : 'miss';
    this.emit(GAME_EVENTS, { key: isRight ? 'hit' : wrongKey });
  }

  showPoints(points: number): void {
    const { cursor, field } = this;
    // They rise by half their size and must not leave the field.
    const x = Math.min(Math.max(cursor.x, 140), field.width - 140);
    const y = Math.max(cursor.y - 80, 110);
    showPoints(this.task, points, x, y, { atlas: 'atlas-0' });
  }

  /** While a message waits for its button, the player needs the pointer of the system. */
  showSystemPointer(isShown: boolean): void {
    this.task.getCanvas()!.style.cursor = isShown ? '' : 'none';
  }

  /** When the page is turned, all things find new places in a field of another shape. */
  layOut(): void {
    const { screen, cursor, task } = this;
    const { world } = task.game!;
    const field = fieldIn(world);
    task.getCamera()!.setScroll((field.width - world.width) / 2, 0);
    this.controls?.resize();
    if (field === this.field) return;
    this.field = field;
    cursor.setPosition(field.width / 2, field.height / 2);
    if (!screen) return;
    scatter(screen, DeviceDetector.isMobile(), field);
    this.showItems(screen);
  }

  private showItems(screen: Screen): void {
    const touched = stimulusAt(screen, this.cursor);
    for (const item of this.items) item.show(item.stimulus === touched);
    if (screen.kind.hopsAt) this.itemGroup.sort('y');
    this.marker.frame(touched);
  }

  private onPress(pointer: Phaser.Input.Pointer): void {
    // A finger comes from anywhere: the pointer has to be there before it is judged.
    this.followMouse(pointer);
    this.moveCursor();
    this.onClick();
  }

  private followMouse({ worldX: x, worldY: y }: Phaser.Input.Pointer): void {
    this.mouse = { x, y };
  }

  private moveCursor(): void {
    const { cursor, levelOptions, field } = this;
    const behaviours = { x: levelOptions?.cursorX ?? 1, y: levelOptions?.cursorY ?? 1 };
    const { x, y } = this.controls
      ? byJoystick(cursor, this.joystickMovement, behaviours, field)
      : byMouse(cursor, this.mouse, behaviours, field);
    cursor.setPosition(x, y);
  }

  private showMark(isRight: boolean): void {
    const { evaluating, cursor, markClock } = this;
    markClock.removeAll();
    evaluating
      .setTexture(isRight ? 'ok' : 'ko')
      .setPosition(cursor.x, cursor.y)
      .setAlpha(1)
      .setScale(0);
    markClock.tween(evaluating, { scale: 1 }, 250, {
      ease: back.out,
      onEnd: () => markClock.tween(evaluating, { alpha: 0 }, 250),
    });
  }

  /** The game may start another screen in the first call, or end. */
  private dispatchOKKO(isRight: boolean): void {
    const { task, levelOptions, screen } = this;
    const { count } = screen!.kind;
    if (isRight) this.itemsCompleted++;
    const isComplete = levelOptions?.level === HUNT || this.itemsCompleted === count;
    if (!isRight) this.emit('trial:ko');
    else if (isComplete && !task.isTutorial()) this.emit('trial:ok');
    this.emit(isRight ? 'factory:ok' : 'factory:ko', { left: count - this.itemsCompleted });
  }
}
