import type { Timed } from '#task-framework/core/engine-clock';
import { randomFraction } from '#task-framework/core/random';
import { AbstractFactory } from '#task-framework/game/board';
import { popIn } from '#task-framework/game/marks';
import { showPoints } from '#task-framework/game/show-points';
import type { Game } from './game';

interface BoardEvents {
  'factory:ball': void;
  'factory:tapped': void;
  'factory:missed': void;
}

/** Shows one ball after the other. */
export class Board extends AbstractFactory<BoardEvents> {
  readonly ball: Phaser.GameObjects.Image;
  private leaving?: Timed;

  constructor(private readonly task: Game) {
    super(task.game);
    this.ball = task.scene.add.image(0, 0, 'atlas', 'ball').setVisible(false);
    this.ball.setInteractive({ cursor: 'pointer' }).on('pointerdown', () => this.onTap());
  }

  /** Without a time the ball waits for the player. */
  showBall(shownMs?: number): void {
    const { task, ball } = this;
    const { width, height } = task.game!.world;
    const within = (length: number) => length * (0.15 + 0.7 * randomFraction());
    ball.setPosition(within(width), within(height)).setScale(1).setVisible(true);
    popIn(task.trial, ball);
    if (shownMs) this.leaving = task.trial.after(shownMs, () => this.takeBall('factory:missed'));
    this.emit('factory:ball');
  }

  showGain(points: number): void {
    showPoints(this.task, points, this.ball.x, this.ball.y, { star: 'ball' });
  }

  private onTap(): void {
    this.task.trial.remove(this.leaving);
    this.takeBall('factory:tapped');
  }

  private takeBall(event: 'factory:tapped' | 'factory:missed'): void {
    this.ball.setVisible(false);
    this.emit(event);
  }
}
