import { DeviceDetector } from '#task-framework/core/device-detector';
import { Emitter } from '#task-framework/core/emitter';
import { type StillLayer, addStillLayer } from '#task-framework/game/phaser/still-layer';
import type { Timer } from '#task-framework/widgets/timer';
import { newCountdown } from './countdown';
import type { Game } from './game';
import {
  type Grid,
  type GridOptions,
  type Point,
  addEnds,
  emptyGrid,
  minimumOf,
  newGrid,
} from './grid';
import { type Plate, layOutCells, layOutScene, plateFor } from './layout';
import { Monster } from './monster';
import { onPress } from './on-press';
import { PipeBar } from './pipe-bar';
import { newDeal } from './pipe-queue';
import { Tank } from './tank';
import { type Placement, TrialBoard } from './trial-board';
import { TUTORIAL_ENDS, TUTORIAL_PIPES } from './tutorial-path';

export interface TrialOptions extends GridOptions {
  liquidSpeed: number;
  /** How much of the board the player has to fill at least. */
  percent: number;
  /** Seconds until the juice starts by itself. */
  time: number;
}

/** How far the connectors reach under the board. */
const NEXUS_OVERLAP = 21;

/** What happens in the scene. Those of the factory lead the tutorial. */
interface JuiceEvents {
  'factory:start': void;
  /** Another pipe is chosen. */
  'factory:changed': void;
  'factory:arrowPressed': void;
  'factory:placed': void;
  'factory:replaced': void;
  /** The board of the tutorial. */
  'factory:completed': void;
  'factory:trialCompleted': { isCorrect: boolean };
  'tile:placed': Placement;
  'board:startFlow': void;
  /** Juice has entered a tile. */
  'liquid:flow': void;
  'liquid:wrongPipes': { count: number };
}

/** The scene, and what happens in it from board to board. All parts send their events through it. */
export class Factory extends Emitter<JuiceEvents> {
  readonly isDesktop = DeviceDetector.isDesktop();
  /** No pipe can be laid or picked. */
  uiBlocked = false;
  uiSendBlocked = false;
  uiArrowBlocked = false;
  /** In the tutorial no pipe can be picked. */
  uiTileBlocked = false;
  readonly countdown: Timer;
  readonly pipeBar: PipeBar;
  readonly tank: Tank;
  readonly monster: Monster;
  board?: TrialBoard;
  readonly boardGroup: Phaser.GameObjects.Container;
  /** The board's plate, and the tiles on it. */
  readonly ground: StillLayer;
  private readonly plateImage: Phaser.GameObjects.Image;
  /** It stays for a whole trial, however the page is turned. */
  private plate!: Plate;
  /** From the board's edges to the tank and the end pipe, and behind them. */
  private readonly nexus: Phaser.GameObjects.Container;
  private options!: TrialOptions;
  private isLevelTransition = false;

  constructor(private readonly task: Game) {
    super();
    const { scene } = task;
    this.nexus = scene.add.container();
    this.monster = new Monster(task);
    this.ground = addStillLayer(scene);
    this.plateImage = this.addPlate();
    this.ground.add(this.plateImage);
    this.boardGroup = scene.add.container(0, 0, this.ground);
    this.pipeBar = new PipeBar(this, task);
    this.tank = new Tank(task, this.isDesktop, () => this.onSend());
    this.countdown = newCountdown(
      task,
      (text) => this.tank.timeText.setText(text),
      () => this.startLiquidFlow(),
    );
    this.choosePlate();
    this.on('factory:changed', () => this.board?.updateMarker());
  }

  /** Fits the scene into the page. */
  layOut(): void {
    const layout = layOutScene(this.task.game!.world, this.plate);
    const { x, y, scale } = layout.board;
    for (const group of [this.nexus, this.boardGroup]) group.setPosition(x, y).setScale(scale);
    this.ground.redraw();
    this.nexus.setVisible(layout.hasConnectors);
    for (const part of [this.monster, this.pipeBar, this.tank]) part.place(layout);
  }

  startTrial(options: TrialOptions): void {
    const { board, countdown, monster, nexus, pipeBar } = this;
    this.options = options;
    this.block();
    countdown.stop();
    // The last trial may have been left while its juice was running.
    this.task.soundFlow.stop();
    monster.reset();
    nexus.removeAll(true);
    pipeBar.destroyTiles();
    if (board && !this.isLevelTransition) {
      this.isLevelTransition = true;
      board.implodeTiles(() => this.reset());
    } else {
      this.reset();
    }
  }

  updateTrial(): void {
    this.pipeBar.update();
  }

  private reset(): void {
    const { options, task, pipeBar } = this;
    const isTutorial = task.isTutorial();
    const grid = isTutorial ? tutorialGrid(options) : newGrid(options);
    this.board?.destroy();
    this.choosePlate();
    const cells = layOutCells(this.plate, grid.width, grid.height);
    const board = (this.board = new TrialBoard(task, this, grid, cells));
    pipeBar.setData(this.minimum, grid.tiles.length);
    this.countdown.start(1000 * options.time);
    this.isLevelTransition = true;
    board.drawTiles(() => {
      pipeBar.initTiles(newDeal(options, isTutorial ? TUTORIAL_PIPES : []));
      this.connect(board);
      for (const ms of [150, 270]) task.trial.after(ms, () => task.soundBoardPlaced.play());
      this.isLevelTransition = false;
      this.uiBlocked = false;
      this.uiSendBlocked = false;
      this.uiArrowBlocked = false;
      this.emit('factory:start');
    });
  }

  private choosePlate(): void {
    this.plate = plateFor(this.task.game!.world, this.isDesktop);
    this.plateImage.setFrame(this.plate.frame);
    this.layOut();
  }

  private addPlate(): Phaser.GameObjects.Image {
    const plate = this.task.scene.add.image(0, 0, 'atlas_boards', 'board').setOrigin(0);
    return onPress(plate, (point) => this.board?.placeTile(point))
      .on('pointermove', (_: unknown, x: number, y: number) => this.board?.hoverOver({ x, y }))
      .on('pointerout', () => this.board?.blur());
  }

  private connect({ grid, cells }: TrialBoard): void {
    const { width } = this.plate;
    const add = (x: number, cell: Point, angle: number) => {
      const { y } = cells.middleOf(cell);
      const picture = this.task.scene.add.image(x, y, 'atlas_pipes', 'pipe_nexus');
      this.nexus.add(picture.setOrigin(1, 0.5).setAngle(angle));
    };
    for (const start of grid.starts) add(width - NEXUS_OVERLAP, start, 180);
    for (const finish of grid.finishes) add(NEXUS_OVERLAP, finish, 0);
  }

  private get minimum(): number {
    return minimumOf(this.board!.grid, this.options.percent);
  }

  private onSend(): void {
    if (this.uiSendBlocked) return;
    this.countdown.stop();
    this.startLiquidFlow();
  }

  private startLiquidFlow(): void {
    this.block();
    this.board!.startLiquidFlow(this.options.liquidSpeed, this.minimum);
  }

  private block(): void {
    this.uiBlocked = true;
    this.uiSendBlocked = true;
    this.uiArrowBlocked = true;
  }
}

function tutorialGrid({ size, colors }: TrialOptions): Grid {
  const grid = emptyGrid(size);
  addEnds(grid, colors[0], TUTORIAL_ENDS.start, TUTORIAL_ENDS.finish);
  return grid;
}
