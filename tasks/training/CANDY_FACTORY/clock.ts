/*
 * Shows the time left as a hand that goes round over a shrinking sector. `start` runs a tween on
 * the task's trial, and each update turns the hand and redraws the sector from one and the same
 * angle.
 */
import type { Timed } from '#task-framework/core/engine-clock';
import type { Game } from './game';
import type { ClockLook } from './skins';

/** Shares of the hand's height. */
const DISC_RADIUS = 0.36;
const SECTOR_RADIUS = 0.4;

/** The hand points to nine o'clock in its picture. */
const TWELVE_O_CLOCK = 90;

/** A clock whose hand goes round once. The dark sector is the time that is left. */
export class Clock {
  readonly group: Phaser.GameObjects.Container;
  readonly face: Phaser.GameObjects.Image;
  private readonly hand: Phaser.GameObjects.Image;
  private readonly sector: Phaser.GameObjects.Graphics;
  /**
   * Unset until the first `start`, though the board already calls `stop` before that.
   */
  private turn?: Timed;

  constructor(
    private readonly task: Game,
    name: string,
    private readonly look: ClockLook,
  ) {
    const { scene } = task;
    const { face, handScale, colour, shine } = look;
    const picture = (part: string) => scene.add.image(0, 0, 'atlas', `${name}_${part}`);
    this.face = picture('background').setPosition(face.x, face.y).setScale(face.scale);
    this.hand = picture('foreground').setScale(handScale);
    this.sector = scene.add.graphics();
    const disc = scene.add.circle(0, 0, DISC_RADIUS * this.hand.displayHeight, colour);
    this.group = scene.add.container(0, 0, [this.face, disc, this.sector, this.hand]);
    if (shine) this.group.add(picture('shine').setPosition(shine.x, shine.y));
    this.turnHand(TWELVE_O_CLOCK);
  }

  start(seconds: number, onEnd: () => void): void {
    const { trial, soundClock } = this.task;
    // The tween moves this plain number and not the hand itself, because Phaser wraps an object's
    // angle at 180 degrees and the count up to 450 would be lost.
    const stroke = { angle: TWELVE_O_CLOCK };
    soundClock.play({ loop: true });
    this.turnHand(stroke.angle);
    this.turn = trial.tween(stroke, { angle: TWELVE_O_CLOCK + 360 }, seconds * 1000, {
      onUpdate: () => this.turnHand(stroke.angle),
      onEnd: () => {
        // Comes before the callback, which may start a clock again and would otherwise lose its
        // sound.
        soundClock.stop();
        onEnd();
      },
    });
  }

  /** The hand stays where it is. */
  stop(): void {
    this.task.trial.remove(this.turn);
    this.task.soundClock.stop();
  }

  private turnHand(angle: number): void {
    this.hand.setAngle(angle);
    this.sector.clear();
    // Angles count clockwise from three o'clock. At the start the hand's 90 gives -90 to 270, the
    // full circle; halfway, 270 gives 90 to 270, the left half.
    const start = Phaser.Math.DegToRad(angle - 180);
    const end = Phaser.Math.DegToRad(270);
    // At 450 both ends meet, and the cleared sector stays empty.
    if (start >= end) return;
    this.sector
      .fillStyle(this.look.sectorColour)
      .slice(0, 0, SECTOR_RADIUS * this.hand.displayHeight, start, end)
      .fillPath();
  }
}
