import { DeviceDetector } from '#task-framework/core/device-detector';
import type { Game } from './game';
import { SERVICES } from './rules';
import { ServiceButton } from './service-button';
import type { Skin } from './skins';

/** A shorter press is a tap. */
const SHORTEST_DRAG_MS = 150;
/** And so is one that stays within so many pixels of the board: not every finger is quick. */
const TAP_REACH = 40;
/** How far a button's edges may go in the row. */
const REACH = { left: -330, right: 1560, top: -980, bottom: 80 };
/** Of the first button. */
const ROW_X = 384;

interface Hooks {
  onPressed(): void;
  onDropped(button: ServiceButton): void;
}

/** The services, and the player's hand: a mouse carries them after a click, a finger drags or taps them. */
export class ServiceRow {
  readonly buttons: readonly ServiceButton[];
  private readonly group: Phaser.GameObjects.Container;
  private readonly isTouch = DeviceDetector.isMobile();
  /** Taken by a click or a tap, and waiting for a car. */
  private pressedShape?: ServiceButton;
  private dragged?: ServiceButton;

  constructor(
    private readonly task: Game,
    skin: Skin,
    private readonly hooks: Hooks,
  ) {
    const { scene } = task;
    this.group = scene.add.container(ROW_X, skin.rowY);
    this.buttons = Array.from(
      { length: SERVICES },
      (_, service) => new ServiceButton(task, skin, this.group, service),
    );
    for (const button of this.buttons) {
      const { picture } = button;
      if (!this.isTouch) {
        picture.on('pointerdown', () => this.onSelect(button));
        continue;
      }
      scene.input.setDraggable(picture);
      picture
        .on('dragstart', () => this.onDragShapeStart(button))
        .on('drag', (pointer: Phaser.Input.Pointer) => {
          if (button === this.dragged) this.carry(button, pointer);
        })
        .on('dragend', (pointer: Phaser.Input.Pointer) => this.onDragShapeStop(button, pointer));
    }
  }

  /** For a new run of the board. */
  reset(count: number): void {
    this.pressedShape = this.dragged = undefined;
    this.buttons.forEach((button, i) => button.reset(i < count));
  }

  updateScale(ratio: number): void {
    for (const button of this.buttons) button.ratio = ratio;
  }

  moveLeft(pixels: number): void {
    this.group.x = ROW_X - pixels;
  }

  /** One step of play: what is taken hangs on the mouse. */
  fixPosition(): void {
    if (this.pressedShape && !this.isTouch) {
      this.carry(this.pressedShape, this.task.scene.input.activePointer);
    }
  }

  /** Opens the hand, and answers which service was in it. */
  unpressShape(): number | undefined {
    const button = this.pressedShape;
    this.pressedShape = undefined;
    button?.flyHome();
    return button?.service;
  }

  private onSelect(button: ServiceButton): void {
    this.unpressShape();
    button.take();
    // So that clicks reach the cars below it.
    button.picture.input!.enabled = false;
    this.pressedShape = button;
    this.hooks.onPressed();
  }

  private onDragShapeStart(button: ServiceButton): void {
    // A second finger has to wait.
    if (this.dragged) return;
    if (this.pressedShape !== button) this.unpressShape();
    this.pressedShape = undefined;
    this.dragged = button;
    button.take();
    this.hooks.onPressed();
  }

  private onDragShapeStop(button: ServiceButton, pointer: Phaser.Input.Pointer): void {
    if (button !== this.dragged) return;
    this.dragged = undefined;
    const isTap = pointer.getDuration() < SHORTEST_DRAG_MS || pointer.getDistance() < TAP_REACH;
    if (isTap) {
      this.pressedShape = button;
      button.wait();
    } else {
      this.hooks.onDropped(button);
    }
  }

  private carry({ picture }: ServiceButton, { worldX, worldY }: Phaser.Input.Pointer): void {
    const { Clamp } = Phaser.Math;
    const { displayWidth, displayHeight } = picture;
    const { left, right, top, bottom } = REACH;
    picture.setPosition(
      Clamp(worldX - this.group.x, left + displayWidth / 2, right - displayWidth / 2),
      Clamp(worldY - this.group.y, top + displayHeight / 2, bottom - displayHeight / 2),
    );
  }
}
