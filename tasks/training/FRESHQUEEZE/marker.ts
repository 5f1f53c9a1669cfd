import { expo } from '#task-framework/core/easings';
import type { Timed } from '#task-framework/core/engine-clock';
import type { Game } from './game';
import type { Tile } from './grid';
import type { CellLayout } from './layout';
import { addPipe } from './pipe-picture';
import type { PipeIO } from './pipes';

const MOVE_MS = 80;
const FLASH_MS = 400;

/** Shows over the board what a click would lay, where there is a mouse. */
export class Marker {
  private readonly group: Phaser.GameObjects.Container;
  private readonly preview: Phaser.GameObjects.Container;
  private tile?: Tile;
  private flash?: Timed;

  constructor(
    private readonly task: Game,
    private readonly cells: CellLayout,
    parent: Phaser.GameObjects.Container,
  ) {
    const add = (frame: string) =>
      task.scene.add.image(0, 0, 'atlas_boards', frame).setDisplaySize(cells.width, cells.height);
    this.preview = task.scene.add.container(0, 0, add('tile_hover'));
    this.group = task.scene.add.container(0, 0, [this.preview, add('full_selector')]);
    parent.add(this.group.setVisible(false));
  }

  hoverOver(tile: Tile, io: PipeIO): void {
    if (tile === this.tile) return;
    const { group, cells, task } = this;
    const place = cells.middleOf(tile);
    if (this.tile) task.trial.tween(group, place, MOVE_MS);
    else group.setPosition(place.x, place.y).setVisible(true);
    this.tile = tile;
    this.update(io);
  }

  /** Another pipe is chosen, or the tile holds another one. */
  update(io: PipeIO): void {
    const { task, preview, cells, tile } = this;
    preview.getAt<Phaser.GameObjects.Container>(1)?.destroy();
    preview.add(addPipe(task.scene, io, cells));

    task.trial.remove(this.flash);
    preview.setAlpha(1);
    if (tile?.type !== 'open' || !tile.io) return;
    this.flash = task.trial.tween(preview, { alpha: 0 }, FLASH_MS, {
      ease: expo.out,
      yoyo: true,
      repeat: Infinity,
    });
  }

  blur(): void {
    this.tile = undefined;
    this.group.setVisible(false);
  }
}
