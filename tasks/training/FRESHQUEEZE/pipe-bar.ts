import { expo } from '#task-framework/core/easings';
import type { Timed } from '#task-framework/core/engine-clock';
import { getText } from '#task-framework/core/texts';
import type { Factory } from './board';
import type { Game } from './game';
import type { Point } from './grid';
import type { SceneLayout } from './layout';
import { onPress } from './on-press';
import { addPipe } from './pipe-picture';
import { PIPE_BAR_LENGTH, type PipeQueue, newQueue, takePipe } from './pipe-queue';
import type { PipeIO } from './pipes';

/** All in pixels of the bar's picture. */
const MARGIN = 20;
const COUNTER_Y = 17;
const SPACE = 15;
const TILE = 124;

const SLIDE_MS = 125;
const APPEAR_MS = 300;
const SELECT_MS = 250;
const RIGHT_ARROW = 39;
/** The arrow's place, beside that of the first pipe. */
const ARROW = -1;
/** The only one that can be picked in the tutorial. */
const TUTORIAL_INDEX = 3;

type Image = Phaser.GameObjects.Image;

interface BarTile {
  group: Phaser.GameObjects.Container;
  background: Image;
  move?: Timed;
}

/** The pipes to choose from, and how many have been laid. */
export class PipeBar {
  queue!: PipeQueue;
  /** In the order of the queue: the first one stands beside the arrow. */
  readonly tiles: BarTile[] = [];
  readonly arrow: Image;
  /** It marks on the counter how many pipes a board needs. */
  readonly minRectangle: Phaser.GameObjects.Container;
  private readonly bar: Phaser.GameObjects.Container;
  private readonly background: Image;
  private readonly minNumber: Phaser.GameObjects.Text;
  private readonly numberBar: Image;
  private readonly numberBarFill: Image;
  /** Where the pipes stand, line by line; the arrow has the last place. */
  private slots!: { top: number; side: number; columns: number; stepX: number; stepY: number };
  private deal!: () => PipeIO;
  private minimum!: number;
  private total!: number;
  /** A pipe has left, and the next one isn't shown as chosen yet. */
  private preventNext = false;

  constructor(
    private readonly factory: Factory,
    private readonly task: Game,
  ) {
    const { scene, languageBundle } = task;
    const picture = (frame: string, x = 0, y = 0) => scene.add.image(x, y, 'atlas_items', frame);
    const write = (text: string, size: number, color: string) => {
      const style = { fontFamily: 'Lato', fontStyle: '900', fontSize: size, color };
      return scene.add.text(0, 0, text, style);
    };
    const named = (key: string) => getText(languageBundle, key).toLocaleUpperCase();

    const background = (this.background = picture('top_bar').setOrigin(0));
    onPress(background, (point) => this.pressAt(point));
    const label = write(named('TEXT_USED_PIECES'), 30, '#FFFFFF').setPosition(MARGIN, SPACE);
    const left = MARGIN + label.width + 10;
    this.numberBar = picture('top_bar_background', left, COUNTER_Y).setOrigin(0);
    this.numberBar.setScale((background.width - left - MARGIN) / this.numberBar.width);
    this.numberBarFill = picture('top_bar_fill', left, COUNTER_Y)
      .setOrigin(0)
      .setScale(this.numberBar.scale);

    this.minNumber = write('', 28, '#FFFFFF').setOrigin(0.5);
    this.minRectangle = scene.add.container(0, COUNTER_Y + this.numberBar.displayHeight / 2, [
      picture('top_bar_min'),
      this.minNumber,
      picture('top_bar_down_arrow', 0, -32).setOrigin(0.5, 1),
      write(named('TEXT_MINIMUM'), 28, '#173E41').setPosition(0, -50).setOrigin(0.5, 1),
    ]);

    this.arrow = picture('top_bar_right_arrow', background.width - MARGIN).setOrigin(1, 0.5);
    this.bar = scene.add.container(0, 0, [
      background,
      label,
      this.numberBar,
      this.numberBarFill,
      this.minRectangle,
      this.arrow,
    ]);
    this.setData(0, 1);
  }

  place({ bar: { x, y, scale, frame, height, rows } }: SceneLayout): void {
    const { bar, background, arrow, numberBar, tiles, task } = this;
    bar.setPosition(x, y).setScale(scale);
    background.setFrame(frame);

    const top = COUNTER_Y + numberBar.displayHeight + SPACE;
    const stepY = (height - top) / rows;
    const side = stepY - SPACE;
    const columns = (PIPE_BAR_LENGTH + 1) / rows;
    // In a single row the last column has only the arrow, which is narrower.
    const lastWidth = rows > 1 ? side : arrow.width;
    const stepX = (background.width - 2 * MARGIN - lastWidth) / (columns - 1);
    this.slots = { top, side, columns, stepX, stepY };

    arrow.setY(height - SPACE - side / 2).setScale(side / arrow.height);
    tiles.forEach((tile, i) => {
      task.trial.remove(tile.move);
      const place = this.placeOf(i);
      tile.group.setPosition(place.x, place.y).setScale(side / TILE);
    });
  }

  /** Of `total` cells the player has to fill the minimum. */
  setData(minimum: number, total: number): void {
    this.minimum = minimum;
    this.total = total;
    const { x, displayWidth } = this.numberBar;
    this.minRectangle.x = x + (displayWidth * minimum) / total;
    this.setNumber(0);
  }

  /** Shows how many pipes have been laid. */
  setNumber(count: number): void {
    const { numberBarFill, minRectangle, minNumber, minimum, total, task } = this;
    numberBarFill.setCrop(0, 0, (numberBarFill.width * count) / total, numberBarFill.height);
    minNumber.setText(String(minimum - count));
    if (count < minimum) minRectangle.setAlpha(1);
    else task.trial.tween(minRectangle, { alpha: 0 }, 150);
  }

  /** Too few pipes were laid. */
  showMissing(): void {
    this.task.engineClock.tween(this.minRectangle, { scale: 1.5 }, 200, { yoyo: true, repeat: 1 });
  }

  initTiles(deal: () => PipeIO): void {
    this.deal = deal;
    this.queue = newQueue(deal);
    this.preventNext = false;
    for (const io of this.queue.pipes) this.createTile(io);
    this.showSelected();
  }

  destroyTiles(): void {
    for (const { group } of this.tiles.splice(0)) group.destroy();
  }

  get selected(): PipeIO {
    return this.queue.pipes[this.queue.selectedIndex];
  }

  update(): void {
    if (this.task.keys.wasPressed(RIGHT_ARROW)) this.arrowPressed();
  }

  /** Takes a pipe out of the bar. The others move up, and a new one comes in at the left. */
  nextTile(index: number): PipeIO {
    const { queue, tiles, task } = this;
    const isSelected = index === queue.selectedIndex;
    const io = takePipe(queue, index, this.deal());
    const [gone] = tiles.splice(index, 1);
    gone.group.destroy();
    tiles.slice(index).forEach((tile, i) => this.slide(tile, index + i, SLIDE_MS));
    this.createTile(queue.pipes.at(-1)!);
    this.preventNext = true;
    task.trial.after(SELECT_MS, () => {
      this.preventNext = false;
      if (isSelected) this.showSelected();
    });
    return io;
  }

  /** Pipes are small on a phone: what falls beside them counts for the nearest one. */
  private pressAt({ x, y }: Point): void {
    const distanceTo = (index: number) => {
      const place = this.placeOf(index);
      return Math.hypot(place.x - x, place.y - y);
    };
    const indices = [ARROW, ...this.tiles.keys()];
    const nearest = indices.reduce((a, b) => (distanceTo(b) < distanceTo(a) ? b : a));
    if (nearest === ARROW) this.arrowPressed();
    else this.onPick(nearest);
  }

  private arrowPressed(): void {
    const { factory, task } = this;
    if (factory.uiArrowBlocked || this.preventNext || this.tiles.length === 0) return;
    this.nextTile(0);
    task.soundSelectPipe.play({ volume: 0.5 });
    factory.emit('factory:arrowPressed');
  }

  private onPick(index: number): void {
    const { factory, task } = this;
    if (factory.uiBlocked) return;
    if (task.isTutorial() && (index !== TUTORIAL_INDEX || factory.uiTileBlocked)) return;
    task.soundSelectPipe.play({ volume: 0.5 });
    this.queue.selectedIndex = index;
    this.showSelected();
  }

  private showSelected(): void {
    for (const [i, { background }] of this.tiles.entries()) {
      const isSelected = i === this.queue.selectedIndex;
      background.setFrame(isSelected ? 'top_bar_tile_selected' : 'top_bar_tile_normal');
    }
    this.factory.emit('factory:changed');
  }

  /** Comes in from the left to its place behind the others. */
  private createTile(io: PipeIO): void {
    const { task, bar, tiles } = this;
    const { side } = this.slots;
    const background = task.scene.add.image(0, 0, 'atlas_boards', 'top_bar_tile_normal');
    const pipe = addPipe(task.scene, io, { width: 0.86 * TILE, height: 0.86 * TILE });
    const { x, y } = this.placeOf(tiles.length);
    const group = task.scene.add.container(x - side, y, [background, pipe]).setScale(side / TILE);
    const tile = { group, background };
    bar.add(group.setAlpha(0));
    task.trial.tween(group, { alpha: 1 }, APPEAR_MS, { ease: expo.out });
    this.slide(tile, tiles.length, APPEAR_MS);
    tiles.push(tile);
  }

  private slide(tile: BarTile, index: number, ms: number): void {
    const { trial } = this.task;
    trial.remove(tile.move);
    tile.move = trial.tween(tile.group, this.placeOf(index), ms, { ease: expo.out });
  }

  private placeOf(index: number): Point {
    const { top, side, columns, stepX, stepY } = this.slots;
    const place = PIPE_BAR_LENGTH - 1 - index;
    return {
      x: MARGIN + (place % columns) * stepX + side / 2,
      y: top + Math.floor(place / columns) * stepY + side / 2,
    };
  }
}
