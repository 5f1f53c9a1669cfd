import { DeviceDetector } from '#task-framework/core/device-detector';
import type { View } from '#task-framework/game/phaser/fit';
import type { Game } from './game';

type LaneControl = 'up' | 'down';
type SpeedControl = 'left' | 'right';
type Control = LaneControl | SpeedControl;

const KEYS: Record<Control, number> = { left: 37, up: 38, right: 39, down: 40 };
const ANGLES: Record<Control, number> = { up: 0, right: 90, down: 180, left: 270 };
/** For so long a key press waits for the end of a lane change. */
const PRESS_MS = 50;

const TEXTURE = 'arrow button';
const TEXTURE_SIZE = 250;
const GAP = 25;
/** Pixels of the board, like all places here. Larger arrows move apart. */
const USUAL_SIZE = 187.5;
/** Page pixels. */
const SIZE = { onLargePages: 80, usual: 60, largePage: 700 };
const HELD = 0xffd56b;

/** Arrow keys, and arrows on the board where there may be no keys. */
export class Controls {
  private readonly buttons?: Record<Control, Phaser.GameObjects.Image>;
  private lastPress?: { control: LaneControl; ms: number };

  constructor(
    private readonly task: Game,
    onPress: (control: LaneControl) => void,
  ) {
    if (DeviceDetector.isDesktop()) return;
    const { scene } = task;
    drawButton(scene);
    const add = (control: Control) =>
      scene.add
        .image(0, 0, TEXTURE)
        .setAngle(ANGLES[control])
        .setInteractive({ useHandCursor: true });
    this.buttons = { up: add('up'), down: add('down'), left: add('left'), right: add('right') };
    this.buttons.up.on('pointerdown', () => onPress('up'));
    this.buttons.down.on('pointerdown', () => onPress('down'));
  }

  /** The way to change lanes that was asked for by a key a moment ago. */
  laneKey(now: number): LaneControl | undefined {
    const { keys } = this.task;
    const control = (['up', 'down'] as const).find((name) => keys.wasPressed(KEYS[name]));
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

  place({ pixels, insets }: View, { width, height }: { width: number; height: number }): void {
    if (!this.buttons) return;
    const { up, down, left, right } = this.buttons;
    // On a phone held upright the road is small, however high the page.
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

  /** Two thumbs may be down at once. They are looked at afresh, so none that has gone stays held. */
  private isHeld(control: SpeedControl): boolean {
    const { keys, scene } = this.task;
    const button = this.buttons?.[control];
    const isTouched = scene.input.manager.pointers.some(
      ({ isDown, worldX, worldY }) => isDown && button?.getBounds().contains(worldX, worldY),
    );
    button?.setTint(isTouched ? HELD : 0xffffff);
    return isTouched || keys.isHeld(KEYS[control]);
  }
}

function drawButton({ make, textures }: Phaser.Scene): void {
  if (textures.exists(TEXTURE)) return;
  const size = TEXTURE_SIZE;
  const drawing = make.graphics({}, false);
  drawing.fillStyle(0xffffff, 0.3).fillRoundedRect(0, 0, size, size, 0.08 * size);
  drawing.fillStyle(0x000000, 0.5);
  drawing.fillTriangle(0.5 * size, 0.25 * size, 0.78 * size, 0.7 * size, 0.22 * size, 0.7 * size);
  drawing.generateTexture(TEXTURE, size, size);
  drawing.destroy();
}
