import { sine } from '#task-framework/core/easings';
import type { EngineClock } from '#task-framework/core/engine-clock';
import type { Triple } from './rules';

const WAVES = 3;
const WAVE_MS = 160;

/** A button with an answer: three pictures edge to edge, which make a creature. */
export class AnswerButton {
  answer!: Triple;
  readonly group: Phaser.GameObjects.Container;
  private readonly pieces: readonly Phaser.GameObjects.Image[];

  constructor(scene: Phaser.Scene, place: number, onPressed: () => void) {
    const back = scene.add.image(0, 0, 'atlas', `button0${place + 1}`);
    const [left, body, right] = [0, 1, 2].map(() => scene.add.image(0, 0, 'pool01'));
    // The sides turn about their joints.
    left
      .setOrigin(1, 0.5)
      .setFlipX(true)
      .setX(-body.width / 2);
    right.setOrigin(0, 0.5).setX(body.width / 2);
    this.pieces = [left, body, right];
    this.group = scene.add
      .container(0, 0, [back, ...this.pieces])
      .setSize(back.width, back.height)
      .setInteractive({ cursor: 'pointer' })
      .on('pointerdown', onPressed);
  }

  show(answer: Triple): void {
    this.answer = answer;
    this.pieces.forEach((piece, i) => piece.setTexture(answer[i]).setScale(1));
    this.group.setAlpha(1);
  }

  /** The creature is glad to be found again. */
  wave(trial: EngineClock): void {
    const [left, , right] = this.pieces;
    for (const side of [left, right]) {
      trial.tween(side, { scaleX: 0.8 }, WAVE_MS, {
        ease: sine.inOut,
        yoyo: true,
        repeat: WAVES - 1,
      });
    }
  }
}
