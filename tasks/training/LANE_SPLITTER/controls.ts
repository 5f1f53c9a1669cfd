import { DeviceDetector } from '#task-framework/core/device-detector';
import type { Size, View } from '#task-framework/game/phaser/fit';
import type { Game } from './game';
import { type Layout, UPRIGHT } from './layout';

type LaneControl = 'up' | 'down';
type SpeedControl = 'left' | 'right';
/** As on a road that leads to the right. */
type Control = LaneControl | SpeedControl;

/** Clockwise, with their keys. */
const CONTROLS: readonly Control[] = ['up', 'right', 'down', 'left'];
const KEYS = [38, 39, 40, 37];
/** For so long a key press waits for the end of a lane change. */
const PRESS_MS = 50;

/** Arrows lie on the road, or on a bridge over one that leads up. */
const LOOKS = {
  onRoad: { texture: 'arrow button', corner: 0.08, alpha: 0.3, arrow: 0x000000, arrowAlpha: 0.5 },
  onBridge: { texture: 'arrow key', corner: 0.2, alpha: 1, arrow: 0x00615c, arrowAlpha: 1 },
};
const TEXTURE_SIZE = 250;
const GAP = 25;
/** Pixels of the board, like all places here. Larger arrows move apart. */
const USUAL_SIZE = 187.5;
/** Page pixels. */
const SIZE = { onLargePages: 80, usual: 60, largePage: 700 };
/** Ends the texture's name of an arrow that is held. Without WebGL pictures can't be tinted. */
const HELD = ' held';
const GROUNDS = { '': 0xffffff, [HELD]: 0xffd56b };

/** On the bridge: from its middle. */
const ON_BRIDGE: Record<Control, number> = { up: -360, down: -170, left: 170, right: 360 };
const SIZE_ON_BRIDGE = 160;

/** Arrow keys, and arrows on the board where there may be no keys. */
export class Controls {
  private readonly buttons: Record<Control, Phaser.GameObjects.Image>;
  /** Quarters by which the road is turned, and with it all keys. */
  private turns = 0;
  private lastPress?: { control: LaneControl; ms: number };
  private texture = LOOKS.onRoad.texture;

  constructor(
    private readonly task: Game,
    onPress: (control: LaneControl) => void,
  ) {
    const { scene } = task;
    for (const look of Object.values(LOOKS)) drawButton(scene, look);
    const add = () => scene.add.image(0, 0, this.texture).setInteractive({ useHandCursor: true });
    this.buttons = { up: add(), down: add(), left: add(), right: add() };
    this.buttons.up.on('pointerdown', () => onPress('up'));
    this.buttons.down.on('pointerdown', () => onPress('down'));
  }

  /** The way to change lanes that was asked for by a key a moment ago. */
  laneKey(now: number): LaneControl | undefined {
    const { keys } = this.task;
    const control = (['up', 'down'] as const).find((name) => keys.wasPressed(this.keyOf(name)));
    if (control) this.lastPress = { control, ms: now };
    const { lastPress } = this;
    return lastPress && now - lastPress.ms < PRESS_MS ? lastPress.control : undefined;
  }

  /** Slower goes before faster. */
  get heldSpeed(): SpeedControl | undefined {
    // Both are looked at, since that colours them.
    const [isSlower, isFaster] = [this.isHeld('left'), this.isHeld('right')];
    return isSlower ? 'left' : isFaster ? 'right' : undefined;
  }

  place(view: View, { angle, end, y }: Layout): void {
    const isOnBridge = end !== undefined;
    this.texture = (isOnBridge ? LOOKS.onBridge : LOOKS.onRoad).texture;
    this.turns = (angle / 90 + 4) % 4;
    CONTROLS.forEach((control, i) => {
      this.buttons[control]
        .setTexture(this.texture)
        .setAngle(90 * i + angle)
        .setVisible(isOnBridge || DeviceDetector.isMobile() || DeviceDetector.hasTouch());
    });
    const { world } = this.task.game!;
    if (isOnBridge) this.placeOnBridge(world.width / 2, y + UPRIGHT.panel.height / 2);
    else this.placeOnRoad(view, world);
  }

  private placeOnBridge(middle: number, y: number): void {
    for (const control of CONTROLS) {
      this.buttons[control]
        .setPosition(middle + ON_BRIDGE[control], y)
        .setDisplaySize(SIZE_ON_BRIDGE, SIZE_ON_BRIDGE);
    }
  }

  private placeOnRoad({ pixels, insets }: View, { width, height }: Size): void {
    const { up, down, left, right } = this.buttons;
    const isLarge = Math.min(innerWidth, innerHeight) > SIZE.largePage;
    const size = isLarge ? SIZE.onLargePages : SIZE.usual;
    const across = size * pixels.x;
    const high = size * pixels.y;
    const x = Math.max(0.1 * width, insets.left + across / 2);
    const y = Math.min(0.9 * height, height - high / 2);
    down.setPosition(x, y).setDisplaySize(across, high);
    up.setPosition(x, y - Math.max(USUAL_SIZE, high) - GAP).setDisplaySize(across, high);
    // These lie on their sides.
    const distance = Math.max(USUAL_SIZE, across) + GAP;
    const rightX = Math.min(0.78 * width + USUAL_SIZE + GAP, width - across / 2) - insets.right;
    right.setPosition(rightX, y).setDisplaySize(high, across);
    left.setPosition(rightX - distance, y).setDisplaySize(high, across);
  }

  private keyOf(control: Control): number {
    return KEYS[(CONTROLS.indexOf(control) + this.turns) % KEYS.length];
  }

  /** Two thumbs may be down at once. They are looked at afresh, so none that has gone stays held. */
  private isHeld(control: SpeedControl): boolean {
    const { keys, scene } = this.task;
    const button = this.buttons[control];
    const isTouched =
      button.visible &&
      scene.input.manager.pointers.some(
        ({ isDown, worldX, worldY }) => isDown && button.getBounds().contains(worldX, worldY),
      );
    button.setTexture(isTouched ? this.texture + HELD : this.texture);
    return isTouched || keys.isHeld(this.keyOf(control));
  }
}

function drawButton(
  { make, textures }: Phaser.Scene,
  { texture, corner, alpha, arrow, arrowAlpha }: (typeof LOOKS)['onRoad'],
): void {
  const size = TEXTURE_SIZE;
  for (const [ending, ground] of Object.entries(GROUNDS)) {
    if (textures.exists(texture + ending)) continue;
    const drawing = make.graphics({}, false);
    drawing.fillStyle(ground, alpha).fillRoundedRect(0, 0, size, size, corner * size);
    drawing.fillStyle(arrow, arrowAlpha);
    drawing.fillTriangle(0.5 * size, 0.25 * size, 0.78 * size, 0.7 * size, 0.22 * size, 0.7 * size);
    drawing.generateTexture(texture + ending, size, size);
    drawing.destroy();
  }
}
