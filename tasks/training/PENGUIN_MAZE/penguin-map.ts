import { getRandom } from '#task-framework/core/random';
import { Coin } from './coin';
import { BALLS, type EdgeOptions, SHADOW, TILES, marching_square } from './edges';
import type { Factory } from './factory';
import type { Game } from './game';
import type { Cell, Point } from './grid';
import { Maze, type MazeOptions } from './maze';

export const TILE_SIZE = 128;
const REPORT_DELAY_MS = 100;
const GLOW_OPACITY = 0.4;

/** The middle of a cell, in pixels of the world. */
export const transform_position = ({ x, y }: Point) => ({
  x: (x - 0.5) * TILE_SIZE,
  y: (y - 0.5) * TILE_SIZE,
});

export interface CleanDetail extends Point {
  /** Cells that still show snow. */
  left: number;
}

type Layer = 'cells' | 'shadows' | 'rocks' | 'balls';

/** The maze to be seen. It is drawn once; then only the cells that get clean change. */
export class PenguinMap {
  readonly maze: Maze;
  readonly coins: readonly Coin[];
  /** Where arrows and portals lie, for tooltips. */
  readonly directioners: readonly Phaser.GameObjects.Zone[];
  readonly teleports: readonly Phaser.GameObjects.Zone[];
  /** All that is drawn, from below. */
  private readonly layers: readonly Phaser.GameObjects.GameObject[];
  private readonly glow: Phaser.GameObjects.Container;
  private readonly pictures = new Map<Cell, Phaser.GameObjects.Image>();
  private left: number;

  constructor(
    private readonly factory: Factory,
    private readonly task: Game,
    options: MazeOptions,
  ) {
    const { scene } = task;
    this.maze = new Maze(options);
    this.left = this.maze.all_2_clean;
    const layer = () => scene.add.container();
    const [cells, shadows, glow, rocks, balls] = [layer(), layer(), layer(), layer(), layer()];
    this.glow = glow.setAlpha(GLOW_OPACITY);
    this.draw_map({ cells, shadows, rocks, balls });

    const open = this.maze.cells;
    this.coins = open
      .filter(({ coinSeconds }) => coinSeconds !== undefined)
      .map((cell) => new Coin(task, cell, transform_position(cell)));
    const zoneOn = (cell: Cell) => {
      const { x, y } = transform_position(cell);
      return scene.add.zone(x, y, TILE_SIZE, TILE_SIZE);
    };
    this.directioners = open.filter(({ kind }) => kind === 'arrow').map(zoneOn);
    this.teleports = open.filter(({ kind }) => kind === 'portal').map(zoneOn);
    this.layers = [
      ...[cells, shadows, glow, rocks, balls],
      ...this.coins.map(({ picture }) => picture),
      ...this.directioners,
      ...this.teleports,
    ];
  }

  /** The snow is gone at once for the rules, and for the eye after a delay. */
  cleanOne(cell: Cell, delay = 0, give_points = false): void {
    if (!this.maze.clean(cell)) return;
    if (delay > 0) this.task.trial.after(delay, () => this.showClean(cell, give_points));
    else this.showClean(cell, give_points);
  }

  destroy(): void {
    for (const layer of this.layers) layer.destroy();
  }

  private showClean(cell: Cell, give_points: boolean): void {
    const { task, factory } = this;
    this.left--;
    this.pictures.get(cell)!.setFrame(frameOf(cell));
    const { x, y } = cornerOf(cell);
    const left = x - TILE_SIZE;
    const top = y - TILE_SIZE;
    const light = this.tile(TILE_SIZE, TILE_SIZE, 'glow', '__BASE');
    this.glow.add(light.setCrop(left, top, TILE_SIZE, TILE_SIZE));
    this.coins.find((coin) => coin.cell === cell)?.take(() => factory.player.bonus());

    const detail: CleanDetail = { x: cell.x, y: cell.y, left: this.left };
    if (give_points) {
      task.trial.after(REPORT_DELAY_MS, () => factory.send('clean', detail));
    }
    if (task.isTutorial() && this.left === 0) factory.send('tutorial_clean', detail);
  }

  private draw_map({ cells, shadows, rocks, balls }: Record<Layer, Phaser.GameObjects.Container>) {
    const { grid, draws } = this.maze;
    for (const cell of grid.drawn) {
      const { x, y } = cornerOf(cell);
      const put = (layer: Phaser.GameObjects.Container, texture: string, options: EdgeOptions) => {
        for (const { right, below, frames } of marching_square(grid, draws, cell, options)) {
          const half = TILE_SIZE / 2;
          const frame = String(getRandom(frames));
          layer.add(this.tile(x + half * right, y + half * below, texture, frame));
        }
      };
      if (cell.isWall()) {
        put(rocks, 'tiles-quad', { groups: TILES });
        if ((cell.x + cell.y) % 2 === 0)
          put(balls, 'tiles-quad-balls', { groups: BALLS, chance: 4 });
        continue;
      }
      const picture = this.tile(x, y, 'cells', frameOf(cell));
      this.pictures.set(cell, picture);
      cells.add(picture);
      if (cell.holdsSnow()) {
        put(shadows, 'tiles-quad-shadows', { groups: SHADOW, isInverted: true });
      }
    }
  }

  private tile(x: number, y: number, texture: string, frame: string): Phaser.GameObjects.Image {
    return this.task.scene.make.image({ x, y, key: texture, frame }, false).setOrigin(0);
  }
}

const cornerOf = ({ x, y }: Point) => ({ x: (x - 1) * TILE_SIZE, y: (y - 1) * TILE_SIZE });

/** Its look in the texture "cells". */
function frameOf({ kind, variant, _cleaned, _direction }: Cell): string {
  if (kind === 'portal') return '20';
  if (kind === 'arrow') return String((_cleaned ? 18 : 16) + (_direction!.x > 0 ? 1 : 0));
  return String(_cleaned ? 15 : variant);
}
