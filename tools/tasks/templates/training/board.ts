import { randomFraction } from '#task-framework/core/random';
import { AbstractFactory } from '#task-framework/game/board';
import type { Game } from './game';

/** Shows a ball, and sends "factory:tap" when the player has tapped it. */
export class Board extends AbstractFactory {
  private readonly ball: Phaser.GameObjects.Image;

  constructor(private readonly task: Game) {
    super(task.game);
    this.ball = task.scene.add.image(0, 0, 'atlas', 'ball').setVisible(false);
    this.ball.setInteractive({ cursor: 'pointer' });
    this.ball.on('pointerdown', () => this.dispatchEvent(new CustomEvent('factory:tap')));
  }

  showBall(): void {
    const { width, height } = this.task.designSize;
    const within = (length: number) => length * (0.1 + 0.8 * randomFraction());
    this.ball.setPosition(within(width), within(height)).setVisible(true);
  }
}
