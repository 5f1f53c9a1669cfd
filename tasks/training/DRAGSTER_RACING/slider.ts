import { DisplayPart } from './display-part';
import type { Game } from './game';
import type { SpotName } from './layout';

/** The ball runs on a wide arc, whose ends are up. */
const ARC_RADIUS = 24000;
/** Degrees that the pointer leans at the ends. */
const LARGEST_TILT = 25;

/** Names of frames. */
interface SliderLook {
  bar: string;
  ball: string;
  /** Hangs below the ball and leans towards the middle. */
  pointer?: string;
}

/** A ball on a curved bar. */
export class Slider extends DisplayPart {
  readonly ball: Phaser.GameObjects.Image;
  readonly pointer?: Phaser.GameObjects.Image;
  protected readonly bar: Phaser.GameObjects.Image;
  private place!: number;

  constructor(task: Game, { bar, ball, pointer }: SliderLook, spot?: SpotName) {
    super(task, spot);
    this.bar = this.add(bar).setScale(0.8);
    this.ball = this.add(ball).setScale(0.5);
    if (pointer) this.pointer = this.add(pointer).setScale(0.4).setOrigin(0.5, -2.2);
    this.percentage = 50;
  }

  /** From 0 to 100; each end lies a quarter of the bar from its middle. */
  get percentage(): number {
    return this.place;
  }

  set percentage(value: number) {
    this.place = value;
    const { displayWidth, displayHeight } = this.bar;
    const x = ((value - 50) / 100) * (displayWidth / 2);
    const rise = Math.hypot(x, ARC_RADIUS) - ARC_RADIUS;
    this.ball.setPosition(x, displayHeight * (0.1 - rise));
    this.pointer?.setPosition(x, this.ball.y).setAngle(((50 - value) / 50) * LARGEST_TILT);
  }

  /** Lets a finger move the ball. */
  takeDrags(): void {
    this.ball.setInteractive({ draggable: true, cursor: 'pointer' });
    this.ball.on('drag', (_pointer: Phaser.Input.Pointer, x: number) => {
      const share = x / (this.bar.displayWidth / 2);
      this.percentage = Phaser.Math.Clamp(50 + 100 * share, 0, 100);
    });
  }

  /** Whether the ball lies at a point of the screen. */
  covers(x: number, y: number): boolean {
    return this.ball.getBounds().contains(x, y);
  }
}
