/*
 * Plays the changes of the grid as timed animation, with one tile for each item. A pass goes into
 * play, which clears its tiles and then has refresh close the gaps, fill up and check again; this
 * repeats until a check comes out empty and finishChain ends the chain. The grid changes at once
 * while the tiles catch up on the branched clock. Meanwhile isMoving is set, and rest clears it
 * and runs what whenAtRest has put off.
 */
import { TIMER_REASONS } from '#task-framework/core/constants';
import type { EngineClock } from '#task-framework/core/engine-clock';
import { getRandom, randomFraction } from '#task-framework/core/random';
import type { Point } from '#task-framework/core/screen-points';
import type { Timer } from '#task-framework/core/stacked-clock';
import { getText } from '#task-framework/core/texts';
import { type StillLayer, addStillLayer } from '#task-framework/game/phaser/still-layer';
import { BedInput } from './bed-input';
import type { Factory } from './board';
import type { Game } from './game';
import type { Grid } from './grid';
import { Hints } from './hints';
import { type GridItem, getRandomVariant } from './items';
import { type Pass, check, isEmpty } from './matches';
import { TileParticles } from './particles';
import { PraiseText } from './praise-text';
import { Twister } from './selector';
import { MAX_UNDRAW_DELAY, TILE_DELAY_TIME, TILE_DROP_MS, TILE_IMPLODE_MS, Tile } from './tile';

/**
 * Offset of the frame from the group, which moveTo has to add because the frame isn't inside the
 * group.
 */
const FRAME = { x: 15, y: 22 };
/** Tiles come from so far above the picture. */
const ABOVE = -200;
const FIRST_DROP_MS = 300;
/**
 * The countdown already runs during this time, but taps stay blocked until it is over.
 */
const OPENING_MS = 500;
/**
 * The index is the number of passes in a chain. 3 passes give TEXT_GREAT, and 4 or more stay at
 * the last entry.
 */
const PRAISES = ['', '', 'TEXT_GOOD', 'TEXT_GREAT', 'TEXT_EXCELLENT'];

/** Shows the grid, takes the taps and plays what follows from a twist, pass by pass. */
export class Bed {
  readonly task: Game;
  readonly grid: Grid;
  /** Moves go on when a trial ends: a chain that was cut off would leave gaps. */
  readonly clock: EngineClock;
  /** Where the tiles begin. */
  readonly corner: { readonly x: number; readonly y: number };
  readonly tileWidth: number;
  readonly tileHeight: number;
  readonly group: Phaser.GameObjects.Container;
  readonly tileGroup: StillLayer;
  private readonly frame: Phaser.GameObjects.Image;
  readonly twister: Twister;
  /**
   * Built before the constructor body runs, so task, grid and clock are still unset when Hints
   * receives the bed.
   */
  readonly hints = new Hints(this);
  readonly particles?: TileParticles;
  /** Tiles are on their way. */
  isMoving = false;
  /** Whether the sublevel is won or lost. The first verdict counts. */
  verdict?: boolean;
  /** Milliseconds that the running chain has brought. */
  cumulativeSeconds = 0;

  private readonly praise: PraiseText;
  private readonly tiles = new Map<GridItem, Tile>();
  private totalHints = 0;
  /** Passes of the running chain. */
  private chainNumber = 0;
  private afterRest?: () => void;

  constructor(readonly factory: Factory) {
    const { task, grid } = factory;
    const { scene } = task;
    this.task = task;
    this.grid = grid;
    this.clock = task.engineClock.branch();

    const frame = scene.add.image(FRAME.x, FRAME.y, 'atlas_ui', 'board').setOrigin(0);
    const { x, y, width, height } = frame;
    // The fractions leave out the rim of the picture. With a frame 1000 wide at x 15 and 10
    // columns, the cells begin at 15 + 79 = 94 and are (1000 - 171.64) / 10 = 82.836 wide.
    this.corner = { x: x + 0.079 * width, y: y + 0.047 * height };
    this.tileWidth = (width - 0.17164 * width) / grid.width;
    this.tileHeight = (height - 0.10463 * height) / grid.height;

    factory.ground.add(frame);
    this.frame = frame;
    this.tileGroup = addStillLayer(scene);
    this.group = scene.add.container(0, 0, this.tileGroup);
    if (task.game!.useDesktopRules) this.particles = new TileParticles(this);
    // The helpers are handed the bed itself, so the corner, the tile size and the groups are set
    // before them.
    this.twister = new Twister(this);
    this.praise = new PraiseText(task, x + width / 2, y + 0.4 * height);
    // Added after the tile layer, so the text is drawn over the tiles.
    this.group.add(this.praise.text);
    new BedInput(this);
  }

  /**
   * Only kept here. The hints get the number in load, when the new sublevel really begins.
   */
  setData(totalHints: number): void {
    this.totalHints = totalHints;
  }

  /**
   * The corner stays as it is, since tile positions are relative to the group. The frame belongs
   * to the factory's ground, which the caller redraws.
   */
  moveTo({ x, y }: Point): void {
    this.group.setPosition(x, y);
    this.frame.setPosition(x + FRAME.x, y + FRAME.y);
    this.tileGroup.redraw();
  }

  /** The middle of a cell. */
  getPosition(x: number, y: number): { x: number; y: number } {
    return {
      x: this.corner.x + (x + 0.5) * this.tileWidth,
      y: this.corner.y + (y + 0.5) * this.tileHeight,
    };
  }

  /**
   * The item must still be on the board: after remove there is no entry, so tiles have to be told
   * to vanish before that.
   */
  tileOf(item: GridItem): Tile {
    return this.tiles.get(item)!;
  }

  /** Runs once no tile moves any more. Of several only the last one does. */
  whenAtRest(run: () => void): void {
    if (this.isMoving) this.afterRest = run;
    else run();
  }

  rest(): void {
    // Both fields are cleared before the callback runs, because it may start the next board at
    // once and set isMoving again.
    const { afterRest } = this;
    this.isMoving = false;
    this.afterRest = undefined;
    if (afterRest) afterRest();
    else this.factory.announceNews();
  }

  /** Lays out the first board. */
  init(onLoaded: () => void): void {
    this.isMoving = true;
    this.initTiles();
    this.dropTiles(() => {
      // Loading comes before the rest, so a start that was put off meanwhile follows a sublevel
      // that has fully begun.
      this.load(onLoaded);
      this.rest();
    });
  }

  /** Puts a new board in the place of the old one. */
  reset(onLoaded: () => void): void {
    this.isMoving = true;
    this.unmarkAll();
    const release = this.holdRunClock();
    for (const tile of this.tiles.values()) {
      tile.implode(MAX_UNDRAW_DELAY * randomFraction(), true);
    }
    // Has to follow the loop, which reads the map. The sprites play on without their entries.
    this.remove(this.grid.items);
    // The random delays stay below MAX_UNDRAW_DELAY, so even the last tile is gone when the new
    // board is made.
    this.clock.after(MAX_UNDRAW_DELAY + TILE_IMPLODE_MS, () => {
      release();
      this.init(onLoaded);
    });
  }

  /** Keeps the board for a new sublevel: only colours that have changed turn. */
  change(onLoaded: () => void): void {
    const { grid } = this;
    const colors = grid.getAvailableColors();
    const outOfPlay = grid.getUnVariants().filter((item) => !item.isHyper() && !item.isDiamond());
    const shaded = grid.getVariants();
    const finish = () => {
      // load must come before play: it sets the chain count to zero and clears the verdict, and
      // what the pass then removes belongs to the new sublevel.
      const pass = check(grid, [...shaded, ...outOfPlay]);
      this.load(onLoaded);
      this.play(pass);
    };

    this.isMoving = true;
    // Counts all turns before the first one starts. With 2 items out of play and 3 shaded ones it
    // goes from 5 down to 0, and the fifth callback runs finish.
    let flips = outOfPlay.length + shaded.length;
    const onFlipped = () => --flips || finish();
    for (const item of outOfPlay) {
      this.tileOf(item).flip(() => (item.color = getRandom(colors)!), onFlipped);
    }
    for (const item of shaded) {
      this.tileOf(item).flip(() => (item.color = getRandomVariant(item.baseColor)), onFlipped);
    }
    // Without any turn no callback would come, and the bed would stay in motion for good.
    if (flips === 0) finish();
  }

  /** Plays a pass and all that follow from it. */
  play(pass: Pass, onEnd?: () => void): void {
    // Nothing to play: onEnd isn't called and no chain is reported, but the bed still comes to
    // rest.
    if (isEmpty(pass)) {
      this.twister.hideSelector();
      this.rest();
      return;
    }
    this.hints.hint?.unmarkAsHint();
    const imploded = this.handleImplosion(pass.imploders);
    const exploded = this.handleExplosion(pass);
    // An event may have ended the task.
    if (this.task.destroyed) return;
    this.handleCreated(pass.created);
    // The longer wait counts. Where nothing explodes, that is the time of the implosion.
    this.clock.after(Math.max(imploded, exploded), () => this.refresh(pass.created, onEnd));
  }

  unmarkAll(): void {
    this.hints.hint?.unmarkAsHint();
    this.twister.unselect();
  }

  private initTiles(): void {
    this.grid.init();
    for (const item of this.grid.items) this.createTile(item);
  }

  private createTile(item: GridItem): Tile {
    const tile = new Tile(this, item);
    this.tiles.set(item, tile);
    this.tileGroup.add(tile.sprite);
    return tile;
  }

  private dropTiles(onDropped: () => void): void {
    const { grid } = this;
    const delayOf = ({ x, y }: GridItem) => 0.15 * (grid.width - y) + 0.4 * x;
    const release = this.holdRunClock();
    this.clock.after(FIRST_DROP_MS, () => {
      for (const tile of this.tiles.values()) tile.drop(this.above, delayOf(tile.item));
    });
    this.clock.after(FIRST_DROP_MS + msToDrop(grid.items.map(delayOf)), () => {
      release();
      onDropped();
    });
  }

  /** The sublevel begins. */
  private load(onLoaded: () => void): void {
    const { factory, task } = this;
    this.hints.load(this.totalHints);
    // Cleared this late because showSublevel still reads the verdict of the sublevel before.
    this.verdict = undefined;
    this.chainNumber = 0;
    this.cumulativeSeconds = 0;
    factory.animateHintButton();
    if (!task.isTutorial()) {
      factory.panel.countdown.start();
      task.trial.after(OPENING_MS, () => (factory.uiBlocked = false));
    }
    onLoaded();
  }

  /** Each of these answers after how many milliseconds the tiles above may fall. */
  private handleImplosion(items: readonly GridItem[]): number {
    if (items.length === 0) return 0;
    // Sent while the items still have their tiles, so that listeners can look them up.
    this.factory.emit('trial:implosion', { items });
    if (this.task.destroyed) return 0;
    for (const item of items) {
      // Sounds once for each item marked as leader, not for each tile. The mark is then taken off.
      if (item.groupLider) this.task.soundImplodeGroup.play({ volume: 0.5 });
      item.groupLider = false;
      this.tileOf(item).implode();
    }
    this.remove(items);
    return TILE_IMPLODE_MS;
  }

  private handleExplosion({ exploders: items, isHyper }: Pass): number {
    // The implosion before may have ended the task, and play calls this all the same.
    if (items.length === 0 || this.task.destroyed) return 0;
    this.factory.emit('factory:explosion', { items, isHyper });
    if (this.task.destroyed) return 0;
    const delays = items.map((item) => this.tileOf(item).explode());
    this.remove(items);
    // The fall begins with the shortest time: 200 and 350 give 200. The list isn't empty here, so
    // the minimum is finite.
    return this.particles ? Math.min(...delays) : 0;
  }

  private handleCreated(items: readonly GridItem[]): void {
    if (items.length === 0) return;
    this.factory.emit('trial:created', { items });
    for (const item of items) {
      this.tileOf(item).draw();
      if (item.isPower()) this.task.soundPower.play({ volume: 0.3 });
      if (item.isHyper()) this.task.soundHyper.play({ volume: 0.3 });
    }
  }

  /**
   * Takes the group's own offset away: with the group at y 150 this gives -350, which is -200 on
   * the screen.
   */
  private get above(): number {
    return ABOVE - this.group.y;
  }

  /**
   * Grid and map must lose the same items, or tileOf would fail for one that is still in the grid.
   */
  private remove(items: readonly GridItem[]): void {
    this.grid.removeItems(items);
    for (const item of items) this.tiles.delete(item);
  }

  /** Closes the gaps, and goes on with the lines that this makes. */
  private refresh(created: readonly GridItem[], onEnd?: () => void): void {
    const { grid, task } = this;
    this.chainNumber++;
    this.twister.hideSelector();

    const moved = grid.relocate();
    for (const item of moved) {
      const tile = this.tileOf(item);
      // The item already has its new row, so the fall starts from where the sprite still stands.
      tile.drop(tile.sprite.y, 0.15 * (grid.height - item.y) + 0.4);
    }
    const added = grid.refill();
    // Lower rows fall first. In a grid 8 high, the cell at x 0, y 7 waits 0.12 and the one at y 0
    // waits 0.96, in units of TILE_DELAY_TIME.
    const delayOf = ({ x, y }: GridItem) => 0.12 * (grid.height - y) + 0.08 * x;
    for (const item of added) {
      const tile = this.createTile(item);
      if (task.isTutorial()) tile.tutorialHide();
      tile.drop(this.above, delayOf(item));
    }

    // Looks at the finished grid while the tiles are still falling; the result is played after the
    // wait.
    const next = check(grid, [...moved, ...added, ...created]);
    const release = this.holdRunClock();
    this.clock.after(msToDrop(added.map(delayOf)), () => {
      release();
      if (isEmpty(next)) this.finishChain(onEnd);
      else this.play(next, onEnd);
    });
  }

  private finishChain(onEnd?: () => void): void {
    const { chainNumber, task } = this;
    this.chainNumber = 0;
    this.factory.emit('factory:chain', { number: chainNumber });
    const praise = PRAISES[Math.min(chainNumber, PRAISES.length - 1)];
    if (praise) this.praise.show(getText(task.languageBundle, praise));
    if (!this.hints.calculateHint()) this.factory.emit('factory:hint', {});
    // A win is reported here, at the end of the chain, so that everything still falling is counted
    // first.
    if (this.verdict) this.factory.emit('factory:completed', { isCorrect: true });
    if (task.destroyed) return;
    // Runs while isMoving is still set, so anything it hands to whenAtRest waits for the rest that
    // follows.
    onEnd?.();
    this.rest();
  }

  /** The clock of the run stands while tiles come. Meanwhile a tutorial may put another one in force. */
  private holdRunClock(): () => void {
    const clock = this.task.timer as Timer;
    clock.pause(TIMER_REASONS.GAME);
    return () => clock.resume(TIMER_REASONS.GAME);
  }
}

/** From the first delay to the end of the last fall. */
const msToDrop = (delays: readonly number[]): number =>
  TILE_DELAY_TIME * Math.max(0, ...delays) + TILE_DROP_MS;
