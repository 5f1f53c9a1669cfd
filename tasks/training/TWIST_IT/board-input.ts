/*
 * Lays one interactive zone over all cells and works out the tile from the pointer's position.
 * Presses go on to the twister; moves set the cursor and the hover state, under desktop rules
 * alone. Both get their tile from tileAt, which gives none while the factory is blocked.
 */
import type { Board } from './board';
import type { Factory } from './factory';
import type { Tile } from './tile';

type Pointer = Phaser.Input.Pointer;

/** Turns presses and moves of the pointer into those on tiles. The engine has one target for the whole board. */
export class BoardInput {
  private tileUnderPointer?: Tile;

  constructor(
    private readonly factory: Factory,
    private readonly board: Board,
  ) {
    const { task, grid, tileWidth, tileHeight } = board;
    const { x, y } = board.corner;
    const field = task.scene.add.zone(x, y, grid.width * tileWidth, grid.height * tileHeight);
    field.setOrigin(0).setInteractive();
    field.on('pointerdown', (pointer: Pointer) => this.press(this.tileAt(pointer)));
    if (!task.game!.useDesktopRules) return;
    field.on('pointermove', (pointer: Pointer) => this.pointAt(this.tileAt(pointer)));
    field.on('pointerout', () => this.pointAt());
  }

  /** Only tiles that the player may use now. */
  private tileAt({ worldX, worldY }: Pointer): Tile | undefined {
    const { factory, board } = this;
    if (factory.isBlocked) return undefined;
    // With the corner at 100 and tiles 80 wide, a pointer at 270 gives floor(2.125), column 2.
    const x = Math.floor((worldX - board.corner.x) / board.tileWidth);
    const y = Math.floor((worldY - board.corner.y) / board.tileHeight);
    const item = board.grid.getItem(x, y);
    const tile = item && board.tileOf(item);
    return tile?.unselectable ? undefined : tile;
  }

  private press(tile?: Tile): void {
    if (!tile) return;
    // Comes before the check for diamonds, so a pressed diamond loses its hint mark, too, though
    // it can't be twisted.
    tile.unmarkAsHint();
    if (tile.item.isDiamond()) return;
    this.board.twister.click(tile);
    this.board.task.soundClick.play({ volume: 0.8 });
  }

  private pointAt(tile?: Tile): void {
    // Moves within one tile end here, or the sound would start again with every one.
    if (tile === this.tileUnderPointer) return;
    const { task } = this.board;
    // It may have gone meanwhile.
    if (this.tileUnderPointer?.sprite.active) this.tileUnderPointer.release();
    this.tileUnderPointer = tile;
    task.game!.canvas.style.cursor = tile ? 'pointer' : 'default';
    if (!tile || tile.item.isDiamond()) return;
    tile.hover();
    task.soundOver.play({ volume: 0.8 });
  }
}
