/*
 * Shows the grid of one trial and turns the player's input into changes of it. A placement writes
 * the pipe into the grid's tile first, then has the matching view redraw itself and tells the rest
 * of the game by an event. The flow is run by LiquidFlow, while pour and finish pass results on to
 * the monster, the bar and the listeners. Sounds and waiting steps are timed on the trial's clock.
 */
import { BoardTile, DRAW_TWEEN_TIME } from './board-tile';
import type { Factory } from './board';
import type { Verdict } from './flow';
import type { Game } from './game';
import { type Grid, type Point, type Tile, getTotalTilesPlaced, isSame, tileAt } from './grid';
import type { CellLayout } from './layout';
import { LiquidFlow } from './liquid-flow';
import { Marker } from './marker';
import type { PipeColor } from './pipes';

const PLACE_DELAY_MS = 300;
/** Tells the pairs of doors apart. */
const DOORS = ['door_violet', 'door_rose'];

/** The player has laid a pipe. */
export interface Placement {
  tile: Tile;
  /** It took the place of another one. */
  replaced: boolean;
}

/** The play area of one trial: it grows in, takes pipes, lets the juice run and goes again. */
export class TrialBoard {
  /** Lies over the tiles. */
  readonly group: Phaser.GameObjects.Container;
  private readonly tiles: readonly BoardTile[];
  /**
   * Exists on desktops alone, hence the optional calls below.
   */
  private readonly marker?: Marker;
  private placeDelay = false;

  constructor(
    private readonly task: Game,
    readonly factory: Factory,
    readonly grid: Grid,
    /** In pixels of the board's picture, like all that lies on it. */
    readonly cells: CellLayout,
  ) {
    this.group = task.scene.add.container();
    factory.boardGroup.add(this.group);
    const layers = { ground: factory.ground, front: this.group };
    this.tiles = grid.tiles.map(
      (tile) => new BoardTile(task, tile, cells.middleOf(tile), cells, layers),
    );
    if (factory.isDesktop) this.marker = new Marker(task, cells, this.group);
  }

  tileOf({ x, y }: Point): BoardTile {
    // The views keep the order of grid.tiles, row by row: on a board 8 wide, x 2 and y 3 give
    // index 26.
    return this.tiles[y * this.grid.width + x];
  }

  drawTiles(done: () => void): void {
    const { task, tiles } = this;
    // expand starts a tile's animation and returns its delay, which also times its sound.
    const delays = tiles.map((tile) => {
      const delay = tile.expand();
      task.trial.after(delay, () => task.soundTileExpand.play({ volume: 0.5 }));
      return delay;
    });
    // Waits for the tile that starts last and for its tween, so that doors appear on a complete
    // board.
    task.trial.after(Math.max(...delays) + DRAW_TWEEN_TIME + 20, () => {
      this.addDoors();
      done();
    });
  }

  implodeTiles(done: () => void): void {
    const { task, tiles } = this;
    const delays = tiles.map((tile) => {
      const delay = tile.implode();
      task.trial.after(delay, () => task.soundSelectPipe.play({ volume: 0.5 }));
      return delay;
    });
    task.trial.after(Math.max(...delays) + DRAW_TWEEN_TIME, done);
  }

  destroy(): void {
    for (const { group } of this.tiles) group.destroy();
    this.group.destroy();
    // The ground is shared through the factory and outlives this board, so it is redrawn once the
    // tiles are gone.
    this.factory.ground.redraw();
  }

  /** The pointer is over this point of the board. */
  hoverOver(point: Point): void {
    if (this.factory.uiBlocked) return;
    const tile = tileAt(this.grid, this.cells.cellAt(point))!;
    this.marker?.hoverOver(tile, this.factory.pipeBar.selected);
  }

  /** Another pipe is chosen. */
  updateMarker(): void {
    this.marker?.update(this.factory.pipeBar.selected);
  }

  blur(): void {
    this.marker?.blur();
  }

  /** Lays the chosen pipe at this point of the board. */
  placeTile(point: Point): void {
    const { task, factory, grid, cells } = this;
    if (factory.uiBlocked || this.placeDelay) return;
    const cell = cells.cellAt(point);
    // Outside the tutorial the cell is compared with itself and passes. In the tutorial it must be
    // the place point, and without one nothing can be laid.
    const guided = task.isTutorial() ? task.tutorial.placePoint : cell;
    const tile = tileAt(grid, cell)!;
    if (!guided || !isSame(guided, cell) || tile.type !== 'open') return;

    // Has to be read before the new pipe overwrites io.
    const replaced = tile.io !== undefined;
    const { pipeBar } = factory;
    tile.io = pipeBar.nextTile(pipeBar.queue.selectedIndex);
    const view = this.tileOf(cell);
    view.update();
    task.soundPlacePipe.play();
    if (replaced) {
      view.showMark(false);
      task.soundFail.play();
    }
    // Ignores further placements for 300 ms, so a quick double press doesn't use up a second pipe.
    this.placeDelay = true;
    task.trial.after(PLACE_DELAY_MS, () => (this.placeDelay = false));
    factory.emit('tile:placed', { tile, replaced });
  }

  startLiquidFlow(speed: number, minimum: number): void {
    this.blur();
    this.task.soundSendButton.play();
    new LiquidFlow(this.task, this, speed, minimum);
    this.factory.emit('board:startFlow');
  }

  pour(color: PipeColor, done: () => void): void {
    this.factory.monster.splashLiquidIntoMonster(color, done);
  }

  finish({ isFlowCorrect, error_minimum }: Verdict): void {
    const { factory, grid } = this;
    if (!isFlowCorrect) {
      factory.emit('liquid:wrongPipes', { count: getTotalTilesPlaced(grid) });
    }
    if (error_minimum) factory.pipeBar.showMissing();
    // The two errors are independent: a correct flow with too few pipes still fails the trial, and
    // both messages can appear together.
    factory.emit('factory:trialCompleted', { isCorrect: isFlowCorrect && !error_minimum });
  }

  /** Along the outer edges of their cells. */
  private addDoors(): void {
    const { grid, cells, task, group } = this;
    const add = (cell: Point, angle: number, frame: string) => {
      const { x, y } = cells.middleOf(cell);
      const isAtSide = angle % 180 !== 0;
      // Half a cell from its middle, and 2 pixels beyond the edge.
      const way = (isAtSide ? cells.width : cells.height) / 2 + 2;
      const radians = Phaser.Math.DegToRad(angle);
      // Angle 0 is the top edge, -90 the left one: there the sine is -1 and the cosine 0, so the
      // door moves left by way.
      const door = task.scene.add
        .image(x + way * Math.sin(radians), y - way * Math.cos(radians), 'atlas_boards', frame)
        .setOrigin(0.5, 0)
        .setAngle(angle);
      // A side door is turned, so its picture's width has to span the cell's height.
      door.setScale((isAtSide ? cells.height : cells.width) / door.width);
      group.addAt(door, 0);
    };
    for (const [i, { first, second }] of grid.portals.entries()) {
      // A first door in column 0 is on the left edge, any other at the top. The second is turned
      // by 180 degrees to face it, at the right or the bottom.
      const angle = first.x === 0 ? -90 : 0;
      add(first, angle, DOORS[i % 2]);
      add(second, angle + 180, DOORS[i % 2]);
    }
  }
}
