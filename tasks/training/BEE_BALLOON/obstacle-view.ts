import { toPoints } from '#task-framework/game/polygons';
import type { Obstacle } from './obstacle';

const RED = 0xff0000;
const OPACITY = 0.65;
const EDGE = { colour: 0xad2418, width: 5 };

/** Draws what can be seen of the obstacles: those that stand still once, the others in each step. */
export class ObstacleView {
  readonly pictures: readonly Phaser.GameObjects.Graphics[];
  private readonly moving: readonly Obstacle[];
  private readonly movingPicture: Phaser.GameObjects.Graphics;

  constructor(scene: Phaser.Scene, obstacles: readonly Obstacle[]) {
    const stillPicture = scene.add.graphics();
    this.movingPicture = scene.add.graphics();
    this.pictures = [stillPicture, this.movingPicture];
    this.moving = obstacles.filter(({ isStill }) => !isStill);
    for (const obstacle of obstacles) if (obstacle.isStill) draw(stillPicture, obstacle);
    this.update();
  }

  update(): void {
    this.movingPicture.clear();
    for (const obstacle of this.moving) draw(this.movingPicture, obstacle);
  }
}

/** All pieces in one path: filled one by one they would show their seams. */
function draw(picture: Phaser.GameObjects.Graphics, { shown, alpha }: Obstacle): void {
  picture.fillStyle(RED, OPACITY * alpha).beginPath();
  for (const piece of shown) {
    const [first, ...others] = toPoints(piece);
    if (others.length < 2) continue;
    picture.moveTo(first.x, first.y);
    for (const { x, y } of others) picture.lineTo(x, y);
    picture.closePath();
  }
  picture.fillPath();
  if (shown.length === 1) picture.lineStyle(EDGE.width, EDGE.colour, alpha).strokePath();
}
