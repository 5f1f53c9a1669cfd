/*
 * Keeps one token on screen as a container with an image and the number on top of it. The token's
 * data reaches the screen through update, while the short effects run as tweens of the trial. The
 * handles of the size tween and of the number's alpha tween are kept, so a new effect of the same
 * kind first removes the running one. The picture ends with leave, which destroys the container
 * after the shrink, so it must not be updated after that.
 */
import { cubic } from '#task-framework/core/easings';
import type { Timed } from '#task-framework/core/engine-clock';
import { popIn } from '#task-framework/game/marks';
import type { Game } from './game';
import type { Look, Token } from './tokens';

const SCALE = 0.85;
const PULSE_SCALE = 1.2;
const PULSE_MS = 1000;
const LEAVE_MS = 180;

export const frameOf = ({ form, color }: Look) => `${form}-${color}.png`;

/** White with a dark edge, to be read on all tokens. */
export const FIGURES = {
  fontFamily: 'Lato',
  fontStyle: '900',
  fontSize: 50,
  color: '#ffffff',
  stroke: '#173E41',
  strokeThickness: 8,
} as const;

/** A token as it is seen: its form with the number on it. */
export class TokenPicture {
  readonly group: Phaser.GameObjects.Container;
  private readonly piece: Phaser.GameObjects.Image;
  private readonly numberText: Phaser.GameObjects.Text;
  /**
   * The number last written into the text. The text is set anew just when the token's number
   * differs from it.
   */
  private number: number;
  private tweenSize?: Timed;
  private visibilityTween?: Timed;

  constructor(
    private readonly task: Game,
    readonly token: Token,
  ) {
    const { scene } = task;
    this.number = token.number;
    this.piece = scene.add.image(0, 0, 'atlas', frameOf(token));
    this.numberText = scene.add.text(0, 1, String(token.number), FIGURES).setOrigin(0.5);
    this.group = scene.add.container(token.x, token.y, [this.piece, this.numberText]);
    this.group.setScale(SCALE);
  }

  /** Shows the token as it is now. */
  update(angle: number): void {
    const { token, group, piece } = this;
    group.setPosition(token.x, token.y).setAngle(angle);
    const frame = frameOf(token);
    if (piece.frame.name !== frame) piece.setFrame(frame);
    if (this.number !== token.number) {
      this.number = token.number;
      this.numberText.setText(String(token.number));
      // A fade may have hidden the old number, so the new one starts fully visible.
      this.showNumber();
    }
  }

  /** The loaded token comes into its socket. */
  popUp(): void {
    popIn(this.task.trial, this.group.setScale(SCALE));
  }

  /** Grows and shrinks: this token answers the loaded one. */
  pulse(isOn: boolean): void {
    const { group, task } = this;
    // Switching off a token that isn't pulsing stops here, before the scale is touched, and leaves
    // the size as another effect has set it.
    if (!isOn && !this.tweenSize) return;
    task.trial.remove(this.tweenSize);
    // Back to 0.85 before a new pulse; a tween stopped halfway would otherwise pass on its size as
    // the lower end of the next swing.
    group.setScale(SCALE);
    this.tweenSize = isOn
      ? task.trial.tween(group, { scaleX: PULSE_SCALE, scaleY: PULSE_SCALE }, PULSE_MS, {
          yoyo: true,
          repeat: Infinity,
        })
      : undefined;
  }

  fadeNumber(alpha: number, ms: number, delay = 0): void {
    const { task, numberText } = this;
    task.trial.remove(this.visibilityTween);
    this.visibilityTween = task.trial.tween(numberText, { alpha }, ms, { delay });
  }

  showNumber(): void {
    this.task.trial.remove(this.visibilityTween);
    this.numberText.setAlpha(1);
  }

  fade(alpha: number, ms: number): void {
    this.task.trial.tween(this.group, { alpha }, ms);
  }

  /** Shrinks away, off the track or into the hole. */
  leave(): void {
    const { group, task } = this;
    // The pulse repeats without end and would go on writing the scale that shrinks to 0 here.
    task.trial.remove(this.tweenSize);
    task.trial.tween(group, { scaleX: 0, scaleY: 0, alpha: 0 }, LEAVE_MS, {
      ease: cubic.in,
      onEnd: () => group.destroy(),
    });
  }
}
