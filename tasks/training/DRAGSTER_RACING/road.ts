import { DisplayPart } from './display-part';
import type { Game } from './game';
import { POPUPS_Y } from './popups';
import { ROAD_LENGTH, START_LINE } from './rules';

const TILES = ['background_1', 'background_2', 'background_3', 'background_4'];
/** So far above the middle of the popups the player's vehicle stays, to be seen as a whole. */
const FRONT_ABOVE_POPUPS = 315;

/** The road passes below the player's vehicle. It alone knows where a place of the race lies on the screen. */
export class DragsterRoad extends DisplayPart {
  private readonly tiles: readonly Phaser.GameObjects.Image[];
  private stretch = 1;
  /** Where the player is, and where the lower end of the road lies. */
  private distance = START_LINE;
  private y = 0;

  constructor(task: Game) {
    super(task);
    this.tiles = TILES.map((key) => task.scene.add.image(0, 0, key).setOrigin(0, 1));
    this.group.add([...this.tiles]);
  }

  override layOut(stretch: number): void {
    this.stretch = stretch;
    const { width } = this.task.designSize;
    const height = Math.round(this.height / TILES.length);
    const isSlow = this.task.renderType === Phaser.CANVAS;
    this.tiles.forEach((tile, i) => {
      if (isSlow && tile.displayHeight !== height) scaleOnce(tile, TILES[i], width, height);
      tile.setDisplaySize(width, height).setY(-height * (TILES.length - 1 - i));
    });
    this.moveTo(this.distance);
  }

  /** Both ends of the road stay at the edges of the screen. */
  moveTo(distance: number): void {
    this.distance = distance;
    const y = POPUPS_Y + (distance - FRONT_ABOVE_POPUPS) * this.stretch;
    const { height } = this.task.designSize;
    this.y = Math.min(Math.max(y, height), this.height);
    this.group.y = Math.round(this.y);
    for (const tile of this.tiles) {
      const bottom = this.group.y + tile.y;
      tile.setVisible(bottom > 0 && bottom - tile.displayHeight < height);
    }
  }

  yOf(distance: number): number {
    return this.y - distance * this.stretch;
  }

  private get height(): number {
    return ROAD_LENGTH * this.stretch;
  }
}

/** Without WebGL, a picture as large as the screen takes half of the time if it is scaled at every frame. */
function scaleOnce(
  tile: Phaser.GameObjects.Image,
  key: string,
  width: number,
  height: number,
): void {
  const { textures } = tile.scene;
  const scaledKey = `${key}_scaled`;
  if (textures.exists(scaledKey)) textures.remove(scaledKey);
  const scaled = textures.createCanvas(scaledKey, width, height)!;
  const picture = textures.get(key).getSourceImage() as HTMLImageElement;
  scaled.context.drawImage(picture, 0, 0, width, height);
  scaled.setFilter(Phaser.Textures.FilterMode.NEAREST);
  tile.setTexture(scaledKey);
}
