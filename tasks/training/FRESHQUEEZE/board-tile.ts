import { expo } from '#task-framework/core/easings';
import { randomFraction } from '#task-framework/core/random';
import { fadeOut, showMark } from '#task-framework/game/marks';
import type { StillLayer } from '#task-framework/game/phaser/still-layer';
import { showPoints } from '#task-framework/game/show-points';
import type { Game } from './game';
import type { Point, Tile } from './grid';
import { drawJuice } from './juice-stroke';
import { addPipe } from './pipe-picture';
import { type Direction, type PipeColor, isCross } from './pipes';

/** A tile starts to grow or to shrink after up to so long. */
const MAX_TILE_DRAW_DELAY = 1000;
export const DRAW_TWEEN_TIME = 300;
const FLOW_MS = 150;
/** While a tile grows, its ground turns by so many degrees. */
const TURN = 45;
const MARK_SHARE = 0.8;

const BACKGROUNDS = { start: 'tile_iron', finish: 'tile_iron', stone: 'tile_bricks' } as const;

/** A cell of the board as the player sees it. */
export class BoardTile {
  readonly group: Phaser.GameObjects.Container;
  readonly background: Phaser.GameObjects.Image;
  private pipe?: Phaser.GameObjects.Container;

  constructor(
    private readonly task: Game,
    readonly tile: Tile,
    { x, y }: Point,
    private readonly size: { width: number; height: number },
    /** The tile lies on the ground, and in front while juice moves in it. */
    private readonly layers: { ground: StillLayer; front: Phaser.GameObjects.Container },
  ) {
    const { scene } = task;
    this.background = scene.add
      .image(0, 0, 'atlas_boards', 'tile_normal')
      .setDisplaySize(size.width, size.height);
    this.group = scene.add.container(x, y, this.background);
    layers.ground.add(this.group);
    this.update();
  }

  /** Shows what the tile holds now. */
  update(): void {
    const { task, tile, size, group, background } = this;
    const { type, io } = tile;
    const open = io ? 'tile_placed' : 'tile_normal';
    background.setFrame(type === 'open' ? open : BACKGROUNDS[type]);
    this.pipe?.destroy();
    this.pipe = io && addPipe(task.scene, io, size);
    if (this.pipe) group.add(this.pipe);
    this.layers.ground.redraw();
  }

  /** Grows in after a delay, which it returns. */
  expand(): number {
    this.scale = 0;
    return this.scaleTo(1);
  }

  /** Shrinks away after a delay, which it returns. */
  implode(): number {
    this.scale = 1;
    return this.scaleTo(0);
  }

  /** Lets juice run through; halfway the ground takes its colour. */
  flow(color: PipeColor, enters: Direction, leaves: Direction, speed: number, done: () => void) {
    const { task, pipe, tile, background, group, layers } = this;
    layers.front.addAt(group, 0);
    layers.ground.redraw();
    const juice = task.scene.add.graphics().setBlendMode(Phaser.BlendModes.SCREEN);
    pipe!.add(juice);
    const way = { part: 0 };
    task.trial.tween(way, { part: 1 }, FLOW_MS * speed, {
      onUpdate: () => {
        drawJuice(juice, enters, leaves, way.part, isCross(tile.io!.type));
        if (way.part >= 0.5) background.setFrame(`tile_${color}`);
      },
      onEnd: done,
    });
  }

  /** It may outlast the trial. */
  showMark(isRight: boolean): void {
    const { task, size, group, layers } = this;
    const { scene, engineClock } = task;
    const mark = scene.add.image(group.x, group.y, 'atlas_items', isRight ? 'ok' : 'error');
    layers.front.add(mark);
    const scaleX = (MARK_SHARE * size.height) / mark.height;
    showMark(engineClock, mark, isRight, { wrong: 'error', scaleX });
    fadeOut(engineClock, mark, isRight ? 300 : 200, isRight ? 600 : 500);
  }

  showPoints(points: number): void {
    const { x, y } = this.group;
    const { front: parent } = this.layers;
    showPoints(this.task, points, x, y - this.size.height / 2, { atlas: 'atlas_items', parent });
  }

  private scaleTo(end: 0 | 1): number {
    const delay = MAX_TILE_DRAW_DELAY * randomFraction();
    const now = { scale: 1 - end };
    this.task.trial.tween(now, { scale: end }, DRAW_TWEEN_TIME, {
      delay,
      ease: end ? expo.out : expo.in,
      onUpdate: () => (this.scale = now.scale),
    });
    return delay;
  }

  private set scale(scale: number) {
    this.group.setScale(scale).setVisible(scale > 0);
    this.background.setAngle(TURN * (1 - scale));
    this.layers.ground.redraw();
  }
}
