import { TEST_SIZE } from '#host-contract/task-keys';
import type { Point } from '#task-framework/core/screen-points';
import { fadeOut, showVerdict } from './feedback';
import { BALL_RADIUS, type Verdict } from './results';
import type { Skin } from './skins';
import type { Trial } from './trials';

export type Target = 'BALL' | 'DISTRACTOR' | 'BACKGROUND';

/** What the player does. Time stamps are those of the input events. */
export interface Player {
  press(target: Target, at: Point, timeStamp: number): void;
  /** The pointer has come to the ball. */
  reach(timeStamp: number): void;
}

/** What is shown of a touch. */
export interface Feedback {
  at: Point;
  verdict?: Verdict;
  words: string;
}

const PICTURE_SCALE = 0.3;
const BALL_FADE_MS = 200;
const STEPS_PER_SECOND = 25;

/** Draws the trials and hears the player. */
export class BallBoard {
  private readonly distractor: Phaser.GameObjects.Sprite;
  private readonly cross: Phaser.GameObjects.Image;
  private ball?: Phaser.GameObjects.Image;

  constructor(
    private readonly scene: Phaser.Scene,
    private readonly skin: Skin,
    private readonly player: Player,
  ) {
    const ground = scene.add.zone(0, 0, TEST_SIZE.width, TEST_SIZE.height).setOrigin(0);
    this.listen(ground.setInteractive(), () => 'BACKGROUND');

    const { frames, scale } = skin.distractor;
    this.distractor = scene.add.sprite(0, 0, 'atlas', frames[0]).setScale(scale);
    this.distractor.anims.create({
      key: 'move',
      frames: frames.map((frame) => ({ key: 'atlas', frame })),
      frameRate: STEPS_PER_SECOND,
      repeat: -1,
    });
    this.distractor.setInteractive({ cursor: 'pointer' }).setVisible(false);
    this.listen(this.distractor, () => 'DISTRACTOR');
    this.cross = this.addPicture(this.distractor, skin.cross).setVisible(false);
    // The words about the ball before may still be fading there.
    for (const shown of [this.distractor, this.cross]) shown.setDepth(1);
  }

  show({ ball: { x, y }, distractor }: Trial): void {
    const ball = this.scene.add.image(x, y, 'atlas', this.skin.ball);
    ball.setDisplaySize(2 * BALL_RADIUS, 2 * BALL_RADIUS).setInteractive({ cursor: 'pointer' });
    ball.on('pointerover', ({ event }: Phaser.Input.Pointer) => this.player.reach(event.timeStamp));
    // A finger may touch the corners of its square, too.
    const { desktop: isExact } = this.scene.sys.game.device.os;
    this.listen(ball, (at) =>
      isExact && Math.hypot(at.x - x, at.y - y) > BALL_RADIUS ? 'BACKGROUND' : 'BALL',
    );
    this.ball = ball;

    if (distractor) {
      this.distractor.setPosition(distractor.x, distractor.y).setVisible(true).play('move');
    }
  }

  /** The distractor was touched. */
  showCross(): void {
    this.cross.setPosition(this.distractor.x, this.distractor.y).setVisible(true);
  }

  /** Lets the ball go. Without a touch its time was up. */
  endTrial(touch?: Feedback): void {
    const { ball, scene, skin } = this;
    if (!ball) return;
    this.distractor.setVisible(false).stop();
    this.cross.setVisible(false);

    ball.disableInteractive(true);
    const { precise, other } = skin.overlay;
    const overlay = this.addPicture(ball, touch?.verdict === 'precise' ? precise : other);
    const leaving = [ball, overlay.setAlpha(0.5)];
    if (touch) leaving.push(this.addPicture(touch.at, skin.touchMark));
    fadeOut(scene, leaving, BALL_FADE_MS);
    if (touch?.verdict) showVerdict(scene, skin, ball, touch.verdict, touch.words);
  }

  private addPicture({ x, y }: Point, frame: string): Phaser.GameObjects.Image {
    return this.scene.add.image(x, y, 'atlas', frame).setScale(PICTURE_SCALE);
  }

  private listen(object: Phaser.GameObjects.GameObject, targetAt: (at: Point) => Target): void {
    object.on('pointerdown', ({ worldX, worldY, event }: Phaser.Input.Pointer) => {
      const at = { x: worldX, y: worldY };
      this.player.press(targetAt(at), at, event.timeStamp);
    });
  }
}
