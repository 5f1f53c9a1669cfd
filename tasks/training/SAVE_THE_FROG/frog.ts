/*
 * Draws the frog from the state of the climb and changes none of it. Each update copies the
 * position and turns a knocked frog, while animations and blinking are started by calls from
 * outside.
 */
import type { Timed } from '#task-framework/core/engine-clock';
import type { Climb } from './climb';
import { BASE_Y, FROG_DATA, MIDDLE } from './constants';
import type { Game } from './game';
import { FrogShadow } from './shadow';

const DEPTH = 30;
const SPIN = 240;
const BLINK_MS = 300;

type Move =
  'ranaSaltoAnim' | 'ranaCaerAnim' | 'ranaAterrizarAnim' | 'ranaGolpeAnim' | 'ranaFinalAnim';

/** The frog as one sees it. */
export class Frog {
  private readonly sprite: Phaser.GameObjects.Sprite;
  private readonly shadow: FrogShadow;
  private blinking?: Timed;

  constructor(private readonly task: Game) {
    this.sprite = task.scene.add.sprite(MIDDLE, 0, 'ranaNormal');
    this.sprite.setScale(FROG_DATA.scale).setDepth(DEPTH);
    this.shadow = new FrogShadow(task.scene);
  }

  update(climb: Climb, seconds: number): void {
    const { sprite, shadow } = this;
    const { frog, frogY, phase } = climb;
    sprite.setPosition(frog.x, frogY);
    // It turns the way it flies, 240 degrees a second. The angle adds up and stays until idle()
    // sets it back to 0.
    if (phase === 'knocked') sprite.angle += Math.sign(frog.vx) * SPIN * seconds;
    shadow.fall(climb, BASE_Y);
  }

  idle(): void {
    // The blinking has to go first, or it would write over the alpha set next.
    this.task.trial.remove(this.blinking);
    this.sprite.setAngle(0).setAlpha(1).play('ranaNormalAnim');
  }

  play(move: Move): void {
    this.sprite.play(move);
    // These two moves lead back to the resting animation; the others get no follow-up here.
    if (move === 'ranaSaltoAnim' || move === 'ranaAterrizarAnim') {
      this.sprite.chain('ranaNormalAnim');
    }
  }

  /** It is coming back, and nothing can hit it. */
  blink(): void {
    this.idle();
    // It repeats without end, so only idle() stops it. The call above also keeps a second blink
    // from leaving two tweens on the sprite.
    this.blinking = this.task.trial.tween(this.sprite, { alpha: 0.2 }, BLINK_MS, {
      repeat: Infinity,
      yoyo: true,
    });
  }
}
