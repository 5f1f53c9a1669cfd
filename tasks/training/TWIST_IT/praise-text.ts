/*
 * Shows a short text that fades in while it rises and then fades out while it rises further, 1200
 * ms in all.
 */
import { cubic } from '#task-framework/core/easings';
import type { Game } from './game';

/** A word that rises over the board and fades. */
export class PraiseText {
  readonly text: Phaser.GameObjects.Text;

  constructor(
    private readonly task: Game,
    x: number,
    private readonly y: number,
    fontSize = 80,
  ) {
    const style = {
      fontFamily: 'Lato',
      fontStyle: 'bold',
      fontSize,
      color: '#ffffff',
      stroke: '#522B10',
      strokeThickness: fontSize / 8,
      align: 'center',
    };
    this.text = task.scene.add.text(x, y, '', style).setOrigin(0.5).setAlpha(0);
  }

  show(words: string): void {
    const { text, y } = this;
    const { engineClock: clock } = this.task;
    // An earlier show has left the text 80 higher, so it goes back to its start first.
    text.setText(words).setY(y);
    clock.tween(text, { alpha: 0.8 }, 700);
    clock.tween(text, { y: y - 25 }, 700, {
      ease: cubic.out,
      // Waits for the first rise to end, since both tweens move y.
      onEnd: () => clock.tween(text, { alpha: 0, y: y - 80 }, 500),
    });
  }
}
