import type { Timed } from '#task-framework/core/engine-clock';
import { Emitter } from '#task-framework/core/emitter';
import { randomFraction } from '#task-framework/core/random';
import { popIn } from '#task-framework/game/marks';
import { showPoints } from '#task-framework/game/show-points';
import type { Game } from './game';

interface BoardEvents {
  'factory:ball': void;
  'factory:tapped': void;
  'factory:missed': void;
}

/** Shows one ball after the other. */
export class Board extends Emitter<BoardEvents> {
  readonly ball: Phaser.GameObjects.Image;
  /** Where the ball is, as shares of the world. */
  private place = { x: 0.5, y: 0.5 };
  private leaving?: Timed;

  constructor(private readonly task: Game) {
    super();
    this.ball = task.scene.add.image(0, 0, 'atlas', 'ball').setVisible(false);
    this.ball.setInteractive({ cursor: 'pointer' }).on('pointerdown', () => this.onTap());
  }

  /** Without a time the ball waits for the player. */
  showBall(shownMs?: number): void {
    const { task, ball } = this;
    const draw = () => 0.15 + 0.7 * randomFraction();
    this.place = { x: draw(), y: draw() };
    this.layOut();
    popIn(task.trial, ball.setScale(1).setVisible(true));
    if (shownMs) this.leaving = task.trial.after(shownMs, () => this.takeBall('factory:missed'));
    this.emit('factory:ball');
  }

  layOut(): void {
    const { width, height } = this.task.game!.world;
    this.ball.setPosition(this.place.x * width, this.place.y * height);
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
