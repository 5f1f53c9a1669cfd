import type { Bed } from './bed';
import type { Tile } from './tile';

/** Turns presses and moves of the pointer into those on tiles. The engine has one target for the whole board. */
export class BedInput {
  private tileUnderPointer?: Tile;

  constructor(private readonly bed: Bed) {
    const { task, grid, tileWidth, tileHeight } = bed;
    const { x: left, y: top } = bed.corner;
    const field = task.scene.add.zone(left, top, grid.width * tileWidth, grid.height * tileHeight);
    bed.group.add(field.setOrigin(0).setInteractive());
    field.on('pointerdown', (_: unknown, x: number, y: number) => this.press(this.tileAt(x, y)));
    if (!task.game!.useDesktopRules) return;
    field.on('pointermove', (_: unknown, x: number, y: number) => this.pointAt(this.tileAt(x, y)));
    field.on('pointerout', () => this.pointAt());
  }

  /** At a place of the field. Only tiles that the player may use now. */
  private tileAt(x: number, y: number): Tile | undefined {
    const { bed } = this;
    if (bed.factory.isBlocked) return undefined;
    const item = bed.grid.getItem(Math.floor(x / bed.tileWidth), Math.floor(y / bed.tileHeight));
    const tile = item && bed.tileOf(item);
    return tile?.unselectable ? undefined : tile;
  }

  private press(tile?: Tile): void {
    if (!tile) return;
    tile.unmarkAsHint();
    if (tile.item.isDiamond()) return;
    this.bed.twister.click(tile);
    this.bed.task.soundClick.play({ volume: 0.8 });
  }

  private pointAt(tile?: Tile): void {
    if (tile === this.tileUnderPointer) return;
    const { task } = this.bed;
    // It may have gone meanwhile.
    if (this.tileUnderPointer?.sprite.active) this.tileUnderPointer.release();
    this.tileUnderPointer = tile;
    task.game!.canvas.style.cursor = tile ? 'pointer' : 'default';
    if (!tile || tile.item.isDiamond()) return;
    tile.hover();
    task.soundOver.play({ volume: 0.8 });
  }
}
