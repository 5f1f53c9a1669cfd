import { TIMER_REASONS } from '#task-framework/core/constants';
import { coverWith } from '#task-framework/core/page-elements';
import { AbstractFactory } from '#task-framework/game/board';
import { isUpright } from '#task-framework/game/phaser/fit';
import type { TrialBoard } from '#task-framework/game/trial-board';
import type { TooltipTarget } from '#task-framework/tutorials/popup-options';
import { Button } from '#task-framework/widgets/button';
import { hudScale, slideOut } from '#task-framework/widgets/hud';
import { addStyleSheet } from '#task-framework/widgets/style-sheet';
import { Transition } from '#task-framework/widgets/transition';
import { Countdown } from './countdown';
import { css } from './custom.css';
import type { Game } from './game';
import type { Direction } from './grid';
import type { MazeOptions } from './maze';
import { Penguin } from './penguin';
import { type CleanDetail, PenguinMap, TILE_SIZE } from './penguin-map';

addStyleSheet(
  'custom',
  css +
    slideOut('reload-level', 'left', '0 0') +
    slideOut('timer-level', 'left', '0 100%') +
    slideOut('touch-controls', 'left', '0 100%'),
);

export interface TrialOptions extends MazeOptions {
  readonly numbermovements: boolean;
  readonly time: boolean;
}

type Novelty = 'directioner' | 'teleport' | 'coin' | 'maxmovements';

/** What is new in a pond comes with the thing at which a tip can point. */
interface PondEvents extends Record<`factory:${Novelty}`, { element: TooltipTarget }> {
  'factory:timer': void;
  'factory:clean': CleanDetail;
  'factory:tutorial_clean': CleanDetail;
  'factory:bonus': void;
  'factory:reload': { cleaned: number };
}

const TRANSITION_MS = 2500;
const MS_PER_CELL = 750;
const SHORTEST_SWIPE = 75;
/** On a small page a finger still meets a widget of this scale. */
const LEAST_SCALE = 0.7;
/** Page pixels between the widgets and the edges of the page. */
const MARGIN = 25;
/** On a page held upright they stand in a row below the pond. Its height, before they are scaled. */
const ROW = 130;
/** How much a pond may grow there. */
const LARGEST_ZOOM = 1.5;

const ARROW_KEYS: readonly (Direction & { code: number })[] = [
  { code: 38, x: 0, y: -1 },
  { code: 37, x: -1, y: 0 },
  { code: 40, x: 0, y: 1 },
  { code: 39, x: 1, y: 0 },
];

/** Turns keys and swipes into slides, and leads from maze to maze. */
export class Factory extends AbstractFactory<PondEvents> implements TrialBoard {
  levelOptions!: TrialOptions;
  player!: Penguin;
  currentMap?: PenguinMap;
  reloadButton!: Button;
  timer!: Countdown;
  private transition!: Transition;
  private isSnowing = false;
  /** The pond is clean or given up, and the next one not there yet. */
  private isLeaving = false;
  private lastArrow?: (typeof ARROW_KEYS)[number];

  constructor(private readonly task: Game) {
    super(task.game);
    task.scene.input.on('pointerup', ({ x, y, downX, downY }: Phaser.Input.Pointer) =>
      this.swipe(x - downX, y - downY),
    );
  }

  create(): void {
    const { task } = this;
    this.transition = new Transition(task, {
      id: 'transition',
      parent: document.body,
      resizable: false,
      size: { width: '100%', height: '100%' },
      num_particles: 35,
      particle: {
        width: 512,
        height: 512,
        src: task.urlOf('img/gameImages/snowflake.png'),
        scale: 1.5,
        scale_bias: 0.1,
        delay: 1500,
        speed: { x: 0, y: 0.8 },
      },
      onStart: () => {
        task.snowflakes.play({ loop: true });
        this.timer.stop();
        this.isSnowing = true;
      },
      onFinish: () => {
        task.snowflakes.stop();
        this.isSnowing = false;
        this.announceNovelties();
      },
    });
    this.reloadButton = new Button(task, {
      theme: 'white',
      id: 'reload-level',
      className: 'hid',
      anchor: { x: 0, y: 0 },
      size: { width: '70px', height: '70px' },
      icon: { default: 'reload', basePath: task.urlOf('img') },
      label: 'RELOAD',
      onMouseDown: () => {
        if (!task.isTutorial()) this.reload();
      },
    });
    this.timer = new Countdown(task, () => this.reload());
  }

  startTrial(): void {
    const { task } = this;
    // `reload` has stopped the clock. It goes on whatever brings the next pond.
    task.resume(TIMER_REASONS.GAME);
    if (task.tutorial.tutorialEnded) {
      task.tutorial.tutorialEnded = false;
      task.levels.addScore(-task.attemptPoints);
    }
    if (!task.isTutorial()) task.attemptPoints = 0;
    this.reset();
  }

  /** Builds the maze anew. The same options give the same one. */
  reset(): void {
    const { task, levelOptions, reloadButton, timer } = this;
    this.destroy();
    this.isLeaving = false;
    const map = (this.currentMap = new PenguinMap(this, task, levelOptions));
    map.suit(this.isUpright);
    this.player = new Penguin(this, task, map);
    this.player.addMoves(levelOptions.numbermovements ? map.maze.moveLimit : -1);
    reloadButton.show();
    if (levelOptions.time) {
      timer.show();
      timer.start(MS_PER_CELL * map.maze.uncleaned);
    } else {
      timer.hide();
    }
    this.resize();
    this.announceNovelties();
  }

  destroy(): void {
    this.task.trial.removeAll();
    this.currentMap?.destroy();
    this.player?.destroy();
    this.currentMap = undefined;
  }

  /** Gives the player the same maze again, and takes back its points. */
  reload(): void {
    const { task, currentMap } = this;
    if (this.isChangingPonds || !currentMap) return;
    const { cellsToClean, uncleaned } = currentMap.maze;
    if (uncleaned === 0) return;
    this.emit('factory:reload', { cleaned: cellsToClean - uncleaned });
    task.pause(TIMER_REASONS.GAME, false, true);
    this.leavePond(() => this.startTrial());
  }

  /**
   * From the first snowflake until the next pond lies free nobody can move, and nothing counts. On small pages the
   * snow ends before the ponds change, on high ones after it.
   */
  get isChangingPonds(): boolean {
    return this.isLeaving || this.isSnowing;
  }

  /** Lets snow fall over the pond, and calls back when it is time for the next one. */
  leavePond(callback: () => void): void {
    this.isLeaving = true;
    this.transition.shoot();
    this.reloadButton.hide();
    this.timer.hide();
    this.task.trial.after(TRANSITION_MS, callback);
  }

  /** The penguin has come to rest. Who has no moves left begins anew, but keeps the points. */
  onRest(): void {
    const isStuck = this.player.movesLeft === 0 && this.currentMap!.maze.uncleaned > 0;
    if (isStuck && !this.isChangingPonds) this.startTrial();
    else this.zoom();
  }

  updateTrial(dt: number): void {
    const { keys } = this.task;
    // Who presses the next key before letting go of the last one means the next.
    this.lastArrow = ARROW_KEYS.find(({ code }) => keys.wasPressed(code)) ?? this.lastArrow;
    if (this.lastArrow && keys.isHeld(this.lastArrow.code)) this.movePenguin(this.lastArrow);
    this.transition.update(dt);
  }

  resize(): void {
    const { task } = this;
    if (!task.has_init_game) return;
    this.zoom();
    this.placeWidgets();
    if (task.isTutorial()) task.tutorial.resizeKeys();

    const container = task.getHTMLContainer()!;
    coverWith(container, task.urlOf(`img/background${this.isUpright ? '-upright' : ''}.jpg`));
    // There the trees stand at its lower edge.
    if (this.isUpright) container.style.backgroundPosition = 'bottom';
  }

  get widgetScale(): number {
    return hudScale(this.task, LEAST_SCALE);
  }

  /** A page held upright has its widgets below the pond. */
  get isUpright(): boolean {
    return isUpright(this.task.game!.world);
  }

  private placeWidgets(): void {
    const { task, reloadButton, timer, widgetScale: scale } = this;
    const { top, bottom } = task.paddings;
    if (this.isUpright) {
      const middle = `100% - ${bottom + (ROW * scale) / 2}px`;
      reloadButton.setPosition(MARGIN, `${middle} - ${35 * scale}px`);
      timer.setPosition(2 * MARGIN + 70 * scale, `${middle} + ${50 * scale}px`);
    } else {
      reloadButton.setPosition(MARGIN, top + 15);
      timer.setPosition(MARGIN, '100% - 50px');
    }
    reloadButton.resize(scale).recalc();
    timer.resize(scale).recalc();
  }

  /** Says what a pond has that may be new to the player, once it can be seen. */
  private announceNovelties(): void {
    if (this.isChangingPonds) return;
    const { player, levelOptions } = this;
    const map = this.currentMap!;
    const announce = (novelty: Novelty, element?: TooltipTarget) => {
      if (element) this.emit(`factory:${novelty}`, { element });
    };
    announce('directioner', map.pictureOf('arrow'));
    announce('teleport', map.pictureOf('portal'));
    announce('coin', map.coins[0]?.picture);
    if (levelOptions.numbermovements) announce('maxmovements', player.group);
    if (levelOptions.time) this.emit('factory:timer');
  }

  private movePenguin(direction: Direction): void {
    const { player, currentMap } = this;
    if (!currentMap || player.isDisabled()) return;
    player.move(currentMap.maze.slideToWall(direction, player.cell).path);
  }

  private swipe(dx: number, dy: number): void {
    if (Math.hypot(dx, dy) < SHORTEST_SWIPE) return;
    const isAcross = Math.abs(dx) > Math.abs(dy);
    this.movePenguin(isAcross ? { x: Math.sign(dx), y: 0 } : { x: 0, y: Math.sign(dy) });
  }

  /** Shows the whole maze, as large as it can be, in the middle of what is free. */
  private zoom(): void {
    const { task, currentMap, player, isUpright } = this;
    const camera = task.getCamera();
    if (!currentMap || !camera || !task.view) return;
    // A slide goes on as it began.
    if (!player.isSliding && currentMap.suit(isUpright)) player.turnWithMaze();

    const { left, top, width, height } = currentMap.maze.extent;
    const mapWidth = TILE_SIZE * width;
    const mapHeight = TILE_SIZE * height;
    const { pixels } = task.view;
    const { paddings } = task;
    const free = {
      right: paddings.right * pixels.x,
      top: paddings.top * pixels.y,
      bottom: isUpright ? (paddings.bottom + ROW * this.widgetScale) * pixels.y : 0,
    };
    const fit = (size: number) => (size < 1 || isUpright ? 0.9 * size : 0.8 * size);
    const zoom = Math.min(
      isUpright ? LARGEST_ZOOM : 1,
      fit((camera.width - free.right) / (mapWidth + TILE_SIZE)),
      fit((camera.height - free.top - free.bottom) / (mapHeight + TILE_SIZE)),
    );
    // Half a tile takes whole pixels of the canvas: otherwise its neighbours shine through at its edges.
    const half = (TILE_SIZE / 2) * (task.game!.canvas.width / task.game!.world.width);
    camera.setZoom(Math.floor(half * zoom) / half);
    camera.centerOn(
      (left - 1) * TILE_SIZE + (mapWidth + free.right / camera.zoom) / 2,
      (top - 1) * TILE_SIZE + (mapHeight + (free.bottom - free.top) / camera.zoom) / 2,
    );
    currentMap.redraw();
  }
}
