import { type StillLayer, addStillLayer } from '#task-framework/game/phaser/still-layer';
import { getRandom } from '#task-framework/core/random';
import { Coin } from './coin';
import { BALLS, type EdgeOptions, SHADOW, TILES, edgesOf } from './edges';
import type { Factory } from './board';
import type { Game } from './game';
import type { Cell, CellKind, Point } from './grid';
import { Maze, type MazeOptions } from './maze';

export const TILE_SIZE = 128;
const REPORT_DELAY_MS = 100;
const GLOW_OPACITY = 0.4;

/** The middle of a cell, in pixels of the world. */
export const middleOf = ({ x, y }: Point) => ({
  x: (x - 0.5) * TILE_SIZE,
  y: (y - 0.5) * TILE_SIZE,
});

export interface CleanDetail extends Point {
  /** Cells that still show snow. */
  left: number;
}

/** The maze to be seen. It is drawn once, and when it is turned; else only the cells that get clean change. */
export class PenguinMap {
  readonly maze: Maze;
  readonly coins: readonly Coin[];
  private readonly ground: StillLayer;
  /** All on the ground, from below. */
  private readonly layers: Record<
    'cells' | 'shadows' | 'glow' | 'rocks' | 'balls',
    Phaser.GameObjects.Container
  >;
  private readonly pictures: ReadonlyMap<Cell, Phaser.GameObjects.Image>;
  private left: number;

  constructor(
    private readonly factory: Factory,
    private readonly task: Game,
    options: MazeOptions,
  ) {
    this.maze = new Maze(options);
    this.left = this.maze.cellsToClean;
    this.ground = addStillLayer(task.scene);
    const layer = () => task.scene.make.container({}, false);
    this.layers = {
      cells: layer(),
      shadows: layer(),
      glow: layer().setAlpha(GLOW_OPACITY),
      rocks: layer(),
      balls: layer(),
    };
    this.ground.add(Object.values(this.layers));
    const { cells } = this.maze;
    this.pictures = new Map(cells.map((cell) => [cell, this.picture('cells', frameOf(cell))]));
    this.layers.cells.add([...this.pictures.values()]);
    this.coins = cells
      .filter(({ coinSeconds }) => coinSeconds !== undefined)
      .map((cell) => new Coin(task, cell));
    this.layOut();
  }

  /** That of the first cell of a kind. */
  pictureOf(kind: CellKind): Phaser.GameObjects.Image | undefined {
    return [...this.pictures].find(([cell]) => cell.kind === kind)?.[1];
  }

  /** The snow is gone at once for the rules, and for the eye after a delay. */
  cleanOne(cell: Cell, delay = 0, givesPoints = false): void {
    if (!this.maze.clean(cell)) return;
    if (delay > 0) this.task.trial.after(delay, () => this.showClean(cell, givesPoints));
    else this.showClean(cell, givesPoints);
  }

  /** Turns the maze if the page shows more of it so, and answers whether it has. */
  suit(isPageUpright: boolean): boolean {
    const { extent, isTurned } = this.maze;
    if (isPageUpright ? extent.width <= extent.height : !isTurned) return false;

    this.maze.turn();
    for (const layer of ['shadows', 'rocks', 'balls'] as const) this.layers[layer].removeAll(true);
    this.layOut();
    return true;
  }

  /** The camera has moved. */
  redraw(): void {
    this.ground.redraw();
  }

  destroy(): void {
    this.ground.destroy();
    for (const { picture } of this.coins) picture.destroy();
  }

  private showClean(cell: Cell, givesPoints: boolean): void {
    const { task, factory, layers, maze } = this;
    this.left--;
    this.pictures.get(cell)!.setFrame(frameOf(cell));
    // The light is as wide as the ponds are made, and turns with them.
    const { x, y } = cornerOf(maze.isTurned ? { x: cell.y, y: cell.x } : cell);
    const light = this.picture('glow').setOrigin(0).setPosition(TILE_SIZE, TILE_SIZE);
    layers.glow.add(light.setCrop(x - TILE_SIZE, y - TILE_SIZE, TILE_SIZE, TILE_SIZE));
    this.redraw();
    this.coins.find((coin) => coin.cell === cell)?.take(() => factory.player.bonus());

    const detail: CleanDetail = { x: cell.x, y: cell.y, left: this.left };
    if (givesPoints) {
      task.trial.after(REPORT_DELAY_MS, () => factory.emit('factory:clean', detail));
    }
    if (task.isTutorial() && this.left === 0) factory.emit('factory:tutorial_clean', detail);
  }

  /** Puts everything where the maze has it, and draws the edges between ice and rock. */
  private layOut(): void {
    const { maze, layers } = this;
    for (const [cell, picture] of this.pictures) {
      picture.copyPosition(middleOf(cell)).setFrame(frameOf(cell));
    }
    for (const { picture, cell } of this.coins) picture.copyPosition(middleOf(cell));
    // Mirrored at the diagonal.
    layers.glow.setAngle(maze.isTurned ? 90 : 0).setScale(1, maze.isTurned ? -1 : 1);

    for (const cell of maze.grid.drawn) {
      if (cell.isWall()) {
        this.drawEdges(cell, 'rocks', 'tiles-quad', { groups: TILES });
        if ((cell.x + cell.y) % 2 === 0)
          this.drawEdges(cell, 'balls', 'tiles-quad-balls', { groups: BALLS, chance: 4 });
      } else if (cell.holdsSnow()) {
        const edges = { groups: SHADOW, isInverted: true };
        this.drawEdges(cell, 'shadows', 'tiles-quad-shadows', edges);
      }
    }
  }

  private drawEdges(
    cell: Cell,
    layer: 'shadows' | 'rocks' | 'balls',
    texture: string,
    options: EdgeOptions,
  ): void {
    const { grid, draws } = this.maze;
    const { x, y } = cornerOf(cell);
    const half = TILE_SIZE / 2;
    for (const { right, below, frames } of edgesOf(grid, draws, cell, options)) {
      const edge = this.picture(texture, String(getRandom(frames))).setOrigin(0);
      this.layers[layer].add(edge.setPosition(x + half * right, y + half * below));
    }
  }

  private picture(key: string, frame?: string): Phaser.GameObjects.Image {
    return this.task.scene.make.image({ key, frame }, false);
  }
}

const cornerOf = ({ x, y }: Point) => ({ x: (x - 1) * TILE_SIZE, y: (y - 1) * TILE_SIZE });

/** Its look in the texture "cells". */
function frameOf({ kind, variant, isClean, arrow }: Cell): string {
  if (kind === 'portal') return '20';
  if (kind !== 'arrow') return String(isClean ? 15 : variant);
  const { x, y } = arrow!;
  return String((y === 0 ? 16 : 21) + (isClean ? 2 : 0) + (x + y > 0 ? 1 : 0));
}
