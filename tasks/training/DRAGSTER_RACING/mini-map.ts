import { DisplayPart } from './display-part';
import { addTurningArrow } from './film';
import type { Game } from './game';
import { ROAD_LENGTH } from './rules';

/** Shares of the screen's width. */
const MINI_MAP_POSITION = [0.155, 0.11] as const;
const MINI_MAP_SCALE = 0.85;
const MINI_MAP_SCALE_MOBILE = 0.75;
/** The window shows more of what lies ahead than of what is past. */
const MARKER_SHARE = 0.665;

/** The whole road in small passes in a window. An arrow shows where the player is. */
export class DragsterMiniMap extends DisplayPart {
  private readonly strip: Phaser.GameObjects.Image;
  private readonly rim: Phaser.GameObjects.Image;
  private readonly marker: Phaser.GameObjects.Sprite;

  constructor(task: Game) {
    const [x, y] = MINI_MAP_POSITION.map((share) => share * task.designSize.width);
    super(task, x, y, task.isTouch ? MINI_MAP_SCALE_MOBILE : MINI_MAP_SCALE);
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
    this.strip.setCrop(0, top, width, shown).setY(-top);
    this.marker.y = place - top;
  }
}
