import { DisplayPart } from './display-part';
import type { Game } from './game';
import type { Layout } from './layout';
import { ROAD_LENGTH, START_LINE } from './rules';

const TILES = ['background_1', 'background_2', 'background_3', 'background_4'];

/** The road passes below the player's vehicle. It alone knows where a place of the race lies on the screen. */
export class DragsterRoad extends DisplayPart {
  private readonly tiles: readonly Phaser.GameObjects.Image[];
  private layout!: Layout;
  /** Pixels of the canvas for each of the world. */
  private sharpness = 1;
  /** Where the player is, and where the lower end of the road lies. */
  private distance = START_LINE;
  private y = 0;

  constructor(task: Game) {
    super(task);
    this.tiles = TILES.map((key) => task.scene.add.image(0, 0, key).setOrigin(0, 1));
    this.group.add([...this.tiles]);
  }

  override layOut(layout: Layout): void {
    this.layout = layout;
    this.group.x = layout.road.x;
    const { canvas, world } = this.task.game!;
    this.sharpness = canvas.height / world.height;
    const height = this.toPixel(this.height / TILES.length);
    this.tiles.forEach((tile, i) => {
      tile
        .setDisplaySize(this.task.designSize.width, height)
        .setY(-height * (TILES.length - 1 - i));
    });
    this.moveTo(this.distance);
  }

  /** Both ends of the road stay at the edges of what is seen. */
  moveTo(distance: number): void {
    this.distance = distance;
    const { front, bottom: height } = this.layout.road;
    const y = front + distance * this.layout.stretch;
    this.y = Math.min(Math.max(y, height), this.height);
    this.group.y = this.toPixel(this.y);
    for (const tile of this.tiles) {
      const bottom = this.group.y + tile.y;
      tile.setVisible(bottom > 0 && bottom - tile.displayHeight < height);
    }
  }

  yOf(distance: number): number {
    return this.y - distance * this.layout.stretch;
  }

  /** Where tiles meet between two pixels of the canvas, the ground would shine through. */
  private toPixel(length: number): number {
    return Math.round(length * this.sharpness) / this.sharpness;
  }

  private get height(): number {
    return ROAD_LENGTH * this.layout.stretch;
  }
}
