import { DeviceDetector } from '#task-framework/core/device-detector';
import type { Game } from './game';
import type { Layout } from './layout';
import { SERVICES } from './rules';
import { ServiceButton } from './service-button';
import type { Skin } from './skins';

/** A shorter press is a tap. */
const SHORTEST_DRAG_MS = 150;
/** And so is one that stays within so many pixels of the board: not every finger is quick. */
const TAP_REACH = 40;

interface Hooks {
  onPressed(): void;
  onDropped(button: ServiceButton): void;
}

/** The pages of phones know no other pointers. */
const isFinger = ({ wasTouch }: Phaser.Input.Pointer) => wasTouch || DeviceDetector.isMobile();

const isTap = (pointer: Phaser.Input.Pointer) =>
  pointer.getDuration() < SHORTEST_DRAG_MS || pointer.getDistance() < TAP_REACH;

/** The services, and the player's hand: a mouse carries them after a click, a finger drags or taps them. */
export class ServiceRow {
  readonly buttons: readonly ServiceButton[];
  private readonly group: Phaser.GameObjects.Container;
  /** Taken by a click or a tap, and waiting for a car. */
  private pressedShape?: ServiceButton;
  private dragged?: ServiceButton;
  /** The finger that holds it. */
  private finger!: Phaser.Input.Pointer;
  /** A mouse carries what is taken; a finger leaves it in the row until it taps a car. */
  private isCarried = false;
  private reach!: Layout['reach'];

  constructor(
    private readonly task: Game,
    skin: Skin,
    private readonly hooks: Hooks,
  ) {
    const { scene } = task;
    this.group = scene.add.container();
    this.buttons = Array.from(
      { length: SERVICES },
      (_, service) => new ServiceButton(task, skin, this.group, service),
    );
    for (const button of this.buttons) {
      const { picture } = button;
      scene.input.setDraggable(picture);
      picture
        .on('pointerdown', (pointer: Phaser.Input.Pointer) => {
          if (!isFinger(pointer)) this.onSelect(button);
        })
        .on('dragstart', (pointer: Phaser.Input.Pointer) => {
          if (isFinger(pointer)) this.onDragShapeStart(button, pointer);
        })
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

  layOut({ services, reach }: Layout, ratio: number): void {
    this.reach = reach;
    this.buttons.forEach((button, i) => button.layOut(services[i], ratio));
  }

  /** One step of play: what is taken hangs on the mouse. */
  fixPosition(): void {
    if (this.pressedShape && this.isCarried) {
      this.carry(this.pressedShape, this.task.scene.input.activePointer);
    }
  }

  /** Whether a finger has more in mind than a tap. */
  isDragging(): boolean {
    return this.dragged !== undefined && !isTap(this.finger);
  }

  /** Opens the hand, and answers which service was in it. */
  unpressShape(): number | undefined {
    // Who taps with two thumbs is on the car before the first has left the service.
    const button = this.pressedShape ?? this.dragged;
    this.pressedShape = this.dragged = undefined;
    button?.flyHome();
    return button?.service;
  }

  private onSelect(button: ServiceButton): void {
    this.unpressShape();
    button.take();
    // So that clicks reach the cars below it.
    button.picture.input!.enabled = false;
    this.pressedShape = button;
    this.isCarried = true;
    this.hooks.onPressed();
  }

  private onDragShapeStart(button: ServiceButton, finger: Phaser.Input.Pointer): void {
    // A second finger has to wait.
    if (this.dragged) return;
    if (this.pressedShape !== button) this.unpressShape();
    this.pressedShape = undefined;
    this.dragged = button;
    this.finger = finger;
    button.take();
    this.hooks.onPressed();
  }

  private onDragShapeStop(button: ServiceButton, pointer: Phaser.Input.Pointer): void {
    if (button !== this.dragged) return;
    this.dragged = undefined;
    if (isTap(pointer)) {
      this.pressedShape = button;
      this.isCarried = false;
      button.wait();
    } else {
      this.hooks.onDropped(button);
    }
  }

  private carry({ picture }: ServiceButton, { worldX, worldY }: Phaser.Input.Pointer): void {
    const { Clamp } = Phaser.Math;
    const { displayWidth, displayHeight } = picture;
    const { left, right, top, bottom } = this.reach;
    picture.setPosition(
      Clamp(worldX, left + displayWidth / 2, right - displayWidth / 2),
      Clamp(worldY, top + displayHeight / 2, bottom - displayHeight / 2),
    );
  }
}
