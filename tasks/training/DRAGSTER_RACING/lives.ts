import { fadeOut } from '#task-framework/game/marks';
import { DisplayPart } from './display-part';
import type { Game } from './game';

const EDGE = 15;
/** Racks are drawn for up to so many hearts. Others are a stretched one. */
const MOST_DRAWN = 3;

/** The lives of a trial, as hearts in a rack. */
export class DragsterLivesHud extends DisplayPart {
  lives = 0;
  private hearts: Phaser.GameObjects.Image[] = [];

  constructor(task: Game) {
    super(task, 'lives');
  }

  get lastHeart(): Phaser.GameObjects.Image {
    return this.hearts[this.hearts.length - 1];
  }

  init(lives: number): void {
    this.lives = lives;
    this.group.removeAll(true).setAlpha(1);
    const rack = this.add(`lives_background_${Math.min(lives, MOST_DRAWN)}`).setOrigin(0.5, 0);
    if (lives > MOST_DRAWN) rack.scaleX = (1.05 * lives) / MOST_DRAWN;
    const width = rack.displayWidth - 2 * EDGE;
    this.hearts = Array.from({ length: lives }, (_, i) => {
      const place = (i + 0.5) / lives - 0.5;
      const heart = this.add('lives_heart', place * width, rack.height / 2);
      return lives > MOST_DRAWN ? heart.setScale(0.95) : heart;
    });
  }

  removeLife(): void {
    if (this.lives === 0) return;
    this.lives--;
    const heart = this.hearts.pop()!;
    fadeOut(this.task.trial, heart, 100);
  }
}
