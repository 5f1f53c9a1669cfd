/*
 * Puts a grip for dragging and two buttons on the canvas and reports their use through the answers
 * it is given. It changes nothing in the round: update reads the round and the paddle's place anew
 * and sets grip and buttons by them. layOut has to place them first, as they are created at 0, 0.
 */
import { clamp } from './collisions';
import type { Game } from './game';
import type { Layout } from './layout';
import type { Round } from './round';
import { isShooting } from './rules';

const MOBILE_DOUBLETOUCH_TIME = 350;
/** The finger may rest above the grip, too. */
const DRAGGER_TOP_SPACE = 120;
const BUTTON_SCALE = 0.8;

interface Answers {
  /** The paddle is to come below this point of the canvas. */
  onDrag(x: number): void;
  onStartButton(): void;
  onAction(): void;
}

/** What phones and tablets have instead of mouse and keys. */
export class TouchControls {
  private readonly mobileSlider: Phaser.GameObjects.Image;
  private readonly dragger: Phaser.GameObjects.Zone;
  private readonly startBallButton: Phaser.GameObjects.Image;
  private readonly shotButton: Phaser.GameObjects.Image;

  constructor(
    private readonly task: Game,
    answers: Answers,
  ) {
    const { add } = task.scene;
    this.mobileSlider = add.image(0, 0, 'atlas', 'paddle/paddle_slider').setOrigin(0.5, 0);
    const { width, height } = this.mobileSlider;
    // Its origin is the bottom edge, so the extra height lies above the grip.
    this.dragger = add.zone(0, 0, width, height + DRAGGER_TOP_SPACE).setOrigin(0.5, 1);
    this.dragger.setInteractive({ draggable: true });
    this.dragger.on('drag', ({ worldX }: Phaser.Input.Pointer) => answers.onDrag(worldX));

    const addButton = (frame: string, onPressed: () => void) =>
      add.image(0, 0, 'atlas', frame).setInteractive().on('pointerdown', onPressed);
    this.startBallButton = addButton('start-ball', () => answers.onStartButton());
    this.shotButton = addButton('shot', () => answers.onAction());
  }

  layOut({ grip, button: { x, y } }: Layout): void {
    this.mobileSlider.setScale(grip.scale).setY(grip.y);
    // The bottom of the zone meets the bottom of the picture. displayHeight depends on the scale,
    // so the picture must be scaled first.
    this.dragger.setScale(grip.scale).setY(grip.y + this.mobileSlider.displayHeight);
    // They share one place, since update shows one at most.
    for (const button of [this.startBallButton, this.shotButton]) button.setPosition(x, y);
  }

  update(round: Round, paddleX: number): void {
    const half = this.mobileSlider.displayWidth / 2;
    const x = clamp(paddleX, half, this.task.game!.world.width - half);
    this.mobileSlider.x = this.dragger.x = x;
    const isResting = round.balls.some(({ isStick }) => isStick);
    // Scale 0 hides a button. A resting ball goes before shooting, in the same order as in checks.
    this.startBallButton.setScale(isResting ? BUTTON_SCALE : 0);
    this.shotButton.setScale(!isResting && isShooting(round) ? BUTTON_SCALE : 0);
  }
}

export function onDoubleTap(input: Phaser.Input.InputPlugin, answer: () => void): void {
  // No tap lies before the first, and the endless gap keeps it from counting as a second. Taps at
  // 1000, 1300 and 1500 answer once, at 1300; the third begins a new pair.
  let firstTime = -Infinity;
  input.on('pointerdown', ({ downTime }: Phaser.Input.Pointer) => {
    const isSecond = downTime - firstTime < MOBILE_DOUBLETOUCH_TIME;
    // A late one begins anew, or after a single tap no double tap would ever count.
    firstTime = isSecond ? -Infinity : downTime;
    if (isSecond) answer();
  });
}
