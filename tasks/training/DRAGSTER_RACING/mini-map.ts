import { DisplayPart } from './display-part';
import { addTurningArrow } from './film';
import type { Game } from './game';
import { ROAD_LENGTH } from './rules';

/** The window shows more of what lies ahead than of what is past. */
const MARKER_SHARE = 0.665;
/** The road ends below the rim, whose corners are round. */
const EDGE = 8;

/** The whole road in small passes in a window. An arrow shows where the player is. */
export class DragsterMiniMap extends DisplayPart {
  private readonly strip: Phaser.GameObjects.Image;
  private readonly rim: Phaser.GameObjects.Image;
  private readonly marker: Phaser.GameObjects.Sprite;

  constructor(task: Game) {
    super(task, 'map');
    this.strip = task.scene.add.image(0, 0, 'mini_map').setOrigin(0.5, 0);
    this.group.add(this.strip);
    this.rim = this.add('mini_map_background').setOrigin(0.5, 0);
    this.marker = addTurningArrow(task).setScale(0.5);
    this.group.add(this.marker);
  }

  update(distance: number): void {
    const { width, height } = this.strip;
    const shown = this.rim.height;
    const place = (1 - distance / ROAD_LENGTH) * height;
    const top = Math.min(Math.max(place - MARKER_SHARE * shown, 0), height - shown);
    // What lies outside the window isn't drawn, which is cheaper than a mask.
    this.strip.setCrop(EDGE, top + EDGE, width - 2 * EDGE, shown - 2 * EDGE).setY(-top);
    this.marker.y = place - top;
  }
}
