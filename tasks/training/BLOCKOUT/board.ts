import { GAME_EVENTS } from '#task-framework/core/constants';
import { Emitter } from '#task-framework/core/emitter';
import type { Timed } from '#task-framework/core/engine-clock';
import type { TaskCompletedDetail } from '#task-framework/game/task-completed';
import type { TrialBoard } from '#task-framework/game/trial-board';
import { Countdown, timeText } from '#task-framework/scene3d/countdown';
import { Controls } from './controls';
import type { Game } from './game';
import { Hud } from './hud';
import { drawShape } from './pieces';
import {
  type Axis,
  type Cell,
  type Piece,
  type Pit,
  canMove,
  clearLayers,
  drop,
  fall,
  land,
  newPiece,
  newPit,
  tryMove,
  turn,
  usedLayers,
} from './rules';

export interface PitTrial {
  level: number;
  sublevel: number;
  maxCellsX: number;
  maxCellsY: number;
  maxCellsZ: number;
  /** Seconds. */
  gameTime: number;
  framesToComplete: number;
  /** Milliseconds. */
  fallTimer: number;
  percentageTypeBlocks: string;
}

const ENTER_MS = 750;

interface PitEvents {
  'factory:start': void;
  /** The player has dropped a piece. */
  'factory:piecePlaced': void;
  [GAME_EVENTS]: TaskCompletedDetail;
}

/** The pit in play, trial after trial: trials of one level go on in the same pit. */
export class Board extends Emitter<PitEvents> implements TrialBoard {
  levelOptions!: PitTrial;
  pit?: Pit;
  /** The piece that the player moves. It may have landed already. */
  controlled?: Piece;
  readonly hud: Hud;
  /** Waits beside the pit, or is on its way into it. */
  private next?: Piece;
  private entering?: Timed;
  private falling?: Timed;
  private level = 0;
  private cleared = 0;
  private hasWon = false;
  private readonly countdown: Countdown;
  private readonly controls: Controls;

  constructor(private readonly task: Game) {
    super();
    this.controls = new Controls(task, this);
    this.hud = new Hud(task, {
      onTurn: (axis, way) => this.turn(axis, way),
      onLayer: (layer) => task.view.cubes.isolate(layer),
    });
    this.countdown = new Countdown(task.trial, {
      show: (text) => this.hud.showTime(text),
      onEnd: () => this.end(false),
    });
  }

  startTrial(): void {
    const { level, sublevel, gameTime, framesToComplete } = this.levelOptions;
    // The first level begins with the tutorial, and the last one anew once it is won.
    const isBeginning = sublevel === 0 && (level === 1 || this.hasWon);
    if (!this.pit || level !== this.level || isBeginning) this.build();
    this.show();
    this.cleared = 0;
    this.hud.showTime(timeText(gameTime));
    this.hud.showCleared(0, framesToComplete);
    this.countdown.start(gameTime);
    this.resume();
    this.emit('factory:start');
  }

  /** One step of play. */
  updateTrial(): void {
    if (!this.pit) return;
    if (this.falling) this.bringPieces(this.pit);
    this.controls.step();
  }

  /** Comes before the first trial, too. */
  resize(): void {
    if (!this.pit) return;
    const { hud } = this;
    const { view } = this.task;
    view.layOut(hud.margins);
    hud.layOut(view.edges());
    if (this.next) view.placeWaiting(hud.waitingPlace);
  }

  /** Whether pieces fall and time runs. */
  get isRunning(): boolean {
    return this.falling !== undefined;
  }

  pause(): void {
    this.task.trial.remove(this.falling);
    this.falling = undefined;
    this.countdown.pause();
  }

  /** The fall begins a whole tick. */
  resume(): void {
    if (!this.pit) return;
    const { trial } = this.task;
    trial.remove(this.falling);
    this.falling = trial.every(this.levelOptions.fallTimer, () => this.fall());
    this.countdown.resume();
  }

  move(axis: Axis, step: 1 | -1): void {
    const { pit, controlled } = this;
    if (pit && controlled && tryMove(pit, controlled, axis, step)) this.show();
  }

  turn(axis: Axis, way: 1 | -1): void {
    const { pit, controlled, task } = this;
    if (!pit || !controlled) return;
    turn(pit, controlled, axis, way);
    if (controlled === pit.active) task.view.turn(axis, way);
    this.show();
  }

  drop(): void {
    const { pit, controlled, task } = this;
    if (!pit || !controlled) return;
    task.PiecePlaced.play();
    drop(pit, controlled);
    this.show();
    this.emit('factory:piecePlaced');
  }

  /** An empty pit for a new level. */
  private build(): void {
    const { level, maxCellsX: width, maxCellsY: depth, maxCellsZ: height } = this.levelOptions;
    this.level = level;
    this.pit = newPit({ width, depth, height });
    this.forgetPieces();
    this.task.view.build(this.pit, level);
    this.hud.build(level, height);
    this.resize();
  }

  private forgetPieces(): void {
    this.task.engineClock.remove(this.entering);
    this.entering = this.next = this.controlled = undefined;
  }

  private show(): void {
    this.task.view.show(this.pit!);
    this.hud.showLayers(usedLayers(this.pit!));
  }

  /** One piece waits, and takes its way into the pit when the one before has landed. */
  private bringPieces(pit: Pit): void {
    const { task, hud } = this;
    if (!this.next) {
      this.next = newPiece(pit, drawShape(this.levelOptions.percentageTypeBlocks));
      task.view.wait(this.next, hud.waitingPlace);
    }
    if (pit.active && !pit.active.isFalling) {
      const { cubes } = land(pit);
      this.show();
      this.report('layer', cubes.length);
    } else if (!pit.active && !this.entering) {
      task.view.enter(this.next, ENTER_MS);
      this.entering = task.engineClock.after(ENTER_MS, () => this.activate(pit));
    }
  }

  private activate(pit: Pit): void {
    const piece = (pit.active = this.next!);
    this.entering = this.next = undefined;
    this.task.view.activate();
    if (canMove(pit, piece, 'y', -1)) {
      this.controlled = piece;
      this.show();
    } else {
      this.overflow(pit);
    }
  }

  /** There is no room for the new piece. */
  private overflow(pit: Pit): void {
    const cubes = [...pit.landed, pit.active!].flatMap((piece) => piece.cubes);
    this.task.view.flash(cubes, pit);
    pit.landed = [];
    pit.active = undefined;
    this.forgetPieces();
    this.show();
    this.end(false);
  }

  private fall(): void {
    const pit = this.pit!;
    fall(pit);
    for (const layer of clearLayers(pit)) {
      this.celebrate(layer, pit);
      this.report('layer', layer.length);
      this.cleared++;
      this.hud.showCleared(this.cleared, this.levelOptions.framesToComplete);
      // The rest of the pit belongs to the next trial.
      if (this.cleared === this.levelOptions.framesToComplete) return this.end(true);
    }
    this.show();
  }

  private celebrate(layer: readonly Cell[], pit: Pit): void {
    const { task, hud } = this;
    task.LayerCleared.play();
    task.view.flash(layer, pit);
    if (!task.isTutorial()) hud.showPoints(layer.length);
  }

  /** The report sets up the next trial, or ends the task: nothing may follow it. */
  private end(isSuccess: boolean): void {
    this.hasWon = isSuccess;
    if (!isSuccess) this.task.TrialLost.play();
    this.report('clean', this.levelOptions.level, {
      complete: true,
      operation: isSuccess ? 'SUBLEVEL_UP' : 'SUBLEVEL_DOWN',
    });
  }

  private report(
    key: string,
    score: number,
    trial: TaskCompletedDetail['trial'] = { complete: false },
  ): void {
    this.emit(GAME_EVENTS, { key, score, no_sound: true, trial });
  }
}
