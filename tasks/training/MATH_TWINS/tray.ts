/*
 * Draws the board of one round and passes presses on its tiles to onTileClick. Three layers lie on
 * top of each other: the still one with the board and the resting tiles, then the ways, then the
 * front with chosen tiles and badges. TilePicture moves its piece between the still layer and the
 * front by itself. A round has to go through load before cells or pictures are asked for, because
 * load sets the length and the map that they are worked out from.
 */
import type { Point } from '#task-framework/core/screen-points';
import { fadeOut } from '#task-framework/game/marks';
import { type StillLayer, addStillLayer } from '#task-framework/game/phaser/still-layer';
import type { Game } from './game';
import { middleOf, tileSizeOf } from './layout';
import { type CellCoord, isSameCell } from './path-finder';
import { drawPath } from './path-picture';
import type { Pair, Round, Tile } from './rules';
import { TilePicture } from './tile';

const LANDING_DELAY_MS = 40;
const HOVER_MS = 600;

/** The tray with the numbers. */
export class Tray {
  readonly group: Phaser.GameObjects.Container;
  /** The only cells that react during the tutorial. */
  allowedTutorialCoords: readonly CellCoord[] = [];
  /** The tray itself, and all tiles but those that are chosen. */
  private readonly still: StillLayer;
  private readonly paths: Phaser.GameObjects.Container;
  private readonly front: Phaser.GameObjects.Container;
  private readonly pictures = new Map<Tile, TilePicture>();
  private length!: number;

  constructor(
    private readonly task: Game,
    private readonly onTileClick: (tile: Tile) => void,
  ) {
    const { scene } = task;
    this.still = addStillLayer(scene);
    this.paths = scene.add.container();
    this.front = scene.add.container();
    this.group = scene.add.container(0, 0, [this.still, this.paths, this.front]);
  }

  moveTo({ x, y }: Point): void {
    this.group.setPosition(x, y);
    this.still.redraw();
  }

  load({ length, tiles }: Round): void {
    // Their contents are destroyed too, so a picture of the former round must not be used after
    // this.
    for (const layer of [this.still, this.paths, this.front]) layer.removeAll(true);
    this.pictures.clear();
    this.length = length;
    this.still.add(this.task.scene.add.image(0, 0, `board_${length}x${length}`).setOrigin(0));
    for (const tile of tiles) {
      const picture = new TilePicture(this.task, tile, length, this.still, this.front);
      this.listenTo(picture);
      this.pictures.set(tile, picture);
      // The column sets the delay: column 0 lands at once, column 3 after 120 ms.
      picture.land(LANDING_DELAY_MS * tile.coord[0]);
    }
  }

  pictureOf(tile: Tile): TilePicture {
    return this.pictures.get(tile)!;
  }

  /** Something to point at, whether there is a tile in the cell or not. */
  cellAt(coord: CellCoord): Phaser.GameObjects.Zone {
    const { x, y } = middleOf(coord, this.length);
    const size = tileSizeOf(this.length);
    const cell = this.task.scene.add.zone(x, y, size, size);
    this.paths.add(cell);
    return cell;
  }

  /** Below the chosen tiles, which stay in sight. */
  showPath(pair: Pair): Phaser.GameObjects.Container | undefined {
    if (pair.path.length === 0) return undefined;
    const picture = drawPath(this.task, pair, this.length);
    this.paths.add(picture);
    return picture;
  }

  /** A reward for twins that share more than their sum, on the middle of their way. */
  displayCombo({ path }: Pair): void {
    const { scene, trial } = this.task;
    // Rounds down: 7 cells give index 3, the exact middle, and 4 cells give index 2. An empty path
    // has no middle, so the pair needs a way.
    const { x, y } = middleOf(path[path.length >> 1], this.length);
    const size = tileSizeOf(this.length);
    const badge = scene.add.image(x + size / 2, y + size / 2, 'atlas', 'combo.png');
    const scale = (1.75 * size) / badge.width;
    badge.setOrigin(0.6).setScale(0).setAlpha(0).setAngle(-60);
    this.front.add(badge);
    trial.tween(badge, { scaleX: scale, scaleY: scale, alpha: 1, angle: 0 }, 400);
    fadeOut(trial, badge, 300, 700);
  }

  private listenTo(picture: TilePicture): void {
    const { piece, tile } = picture;
    const { game, trial } = this.task;
    if (game!.useDesktopRules) {
      piece.on('pointerover', () => this.isAllowed(tile) && picture.hover());
      // Not bound to the allowed cells, which may change while the pointer is on a tile: its
      // highlight would stay otherwise.
      piece.on('pointerout', () => picture.release());
    }
    piece.on('pointerdown', () => {
      if (!this.isAllowed(tile)) return;
      if (!game!.useDesktopRules) {
        // Comes before the click is passed on, since judging a pair makes the tile unselectable,
        // and hover then does nothing.
        picture.hover();
        trial.after(HOVER_MS, () => picture.release());
      }
      if (!tile.unselectable) this.onTileClick(tile);
    });
  }

  private isAllowed({ coord }: Tile): boolean {
    const isAllowed = (allowed: CellCoord) => isSameCell(allowed, coord);
    // During the tutorial an empty list blocks the whole board.
    return !this.task.isTutorial() || this.allowedTutorialCoords.some(isAllowed);
  }
}
