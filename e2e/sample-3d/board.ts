/*
 * Runs the trials of a small garden game in which a beetle is led to a flower before time runs
 * out. Arrow keys and drags both end in move, which changes the bed through the rules and then
 * lets the 3D scene follow. Reaching the flower or running out of time ends in one report, from
 * which the next trial or the task's end follows. The bed is the truth about positions, and the
 * scene merely shows it.
 */
import { sine } from '#task-framework/core/easings';
import { Emitter } from '#task-framework/core/emitter';
import { GAME_EVENTS } from '#task-framework/core/constants';
import type { TaskCompletedDetail } from '#task-framework/game/task-completed';
import type { TrialBoard } from '#task-framework/game/trial-board';
import { burst } from '#task-framework/scene3d/burst';
import { Countdown } from '#task-framework/scene3d/countdown';
import { moveTo } from '#task-framework/scene3d/motion';
import { showPart } from '#task-framework/scene3d/view';
import type { LevelOperation } from '#task-framework/levels/positions';
import type { Sample3D } from './game';
import { BLOSSOM_HEIGHT, PETALS, layTiles, placeOf } from './garden';
import { type Bed, moveBeetle, newBed } from './rules';

export interface GardenTrial {
  size: number;
  seconds: number;
}

/**
 * A step of one tile for each arrow key: left and right change x, up leads to a smaller z and down
 * to a greater one.
 */
const ARROWS: readonly [keyCode: number, x: number, z: number][] = [
  [37, -1, 0],
  [38, 0, -1],
  [39, 1, 0],
  [40, 0, 1],
];
const MOVE_MS = 160;
const POINTS = 5;

interface GardenEvents {
  'factory:start': void;
  'factory:moves': void;
  [GAME_EVENTS]: TaskCompletedDetail;
}

/** The game's board. */
export class Board extends Emitter<GardenEvents> implements TrialBoard {
  /**
   * Must be set from outside before startTrial, which reads it.
   */
  levelOptions!: GardenTrial;
  bed!: Bed;
  private readonly countdown: Countdown;
  private readonly time = document.createElement('div');
  /**
   * True from reaching the flower until the next trial starts, so that the beetle can't move on
   * during the closing animation.
   */
  private isOver = false;

  constructor(private readonly task: Sample3D) {
    super();
    this.time.className = 'garden-time';
    task.getHTMLContainer()!.append(this.time);
    task.followPointer({ dragPx: 40, onDrag: (dx, dy) => this.onDrag(dx, dy) });
    this.countdown = new Countdown(task.trial, {
      show: (text) => (this.time.textContent = text),
      onEnd: () => this.end(-1, 'SUBLEVEL_DOWN'),
    });
  }

  startTrial(): void {
    const { garden, solids } = this.task;
    const { size, seconds } = this.levelOptions;
    this.isOver = false;
    this.bed = newBed(size);
    // Needs the new bed, because the view depends on its size.
    this.resize();
    layTiles(garden, solids, size);
    garden.beetle.setPosition(placeOf(this.bed.beetle, size));
    garden.flower.setPosition(placeOf(this.bed.flower, size));
    // Reaching the flower shrinks it to nothing, so it needs its full size back here.
    garden.flower.setLocalScale(1, 1, 1);
    garden.beetle.setLocalEulerAngles(0, 0, 0);
    this.countdown.start(seconds);
    this.emit('factory:start');
  }

  /** One step of play: at most one key acts. */
  updateTrial(): void {
    const { keys } = this.task;
    const arrow = ARROWS.find(([keyCode]) => keys.wasPressed(keyCode));
    if (arrow) this.move(arrow[1], arrow[2]);
  }

  /** Comes before the first trial, too. */
  resize(): void {
    // A larger bed needs a wider view: size 5 gives 8 + 25 = 33.
    if (this.bed) showPart(this.task, { fov: 8 + 5 * this.bed.size, aspect: 1.2 });
  }

  private onDrag(dx: number, dy: number): void {
    // The longer direction wins, and a tie goes to z: a drag of (30, 30) moves the beetle by one
    // in z.
    if (Math.abs(dx) > Math.abs(dy)) this.move(Math.sign(dx), 0);
    else this.move(0, Math.sign(dy));
  }

  private move(x: number, z: number): void {
    if (this.isOver) return;
    const { bed, task } = this;
    const { beetle } = task.garden;
    // The bed changes at once, the picture follows within MOVE_MS. So the next step can be judged
    // before the beetle has visibly arrived.
    const move = moveBeetle(bed, x, z);
    if (move === 'stays') return;

    task.walk.play();
    const { x: toX, z: toZ } = placeOf(bed.beetle, bed.size);
    // The beetle faces a smaller z at angle 0, as at the start of a trial. A step to the right,
    // (1, 0), gives -90 degrees, one to the left 90.
    const turn = [0, (Math.atan2(-x, -z) * 180) / Math.PI, 0] as const;
    moveTo(task.trial, beetle, { at: [toX, 0, toZ], turn }, MOVE_MS, { ease: sine.out });
    if (move === 'arrives') this.pick();
    // The tutorial may end at this, and begin the next trial: so it comes last.
    this.emit('factory:moves');
  }

  private pick(): void {
    const { task } = this;
    const { flower } = task.garden;
    this.isOver = true;
    // Otherwise the time could run out during the 900 ms below and report a loss after the flower
    // was reached.
    this.countdown.pause();
    // A copy, so that raising it to the height of the blossom leaves the flower's own position
    // alone.
    const place = flower.getPosition().clone();
    place.y += BLOSSOM_HEIGHT;
    burst(task, place, PETALS, 16);
    moveTo(task.trial, flower, { size: 0 }, 300);
    // The player sees what has been reached.
    task.trial.after(900, () => this.end(POINTS, 'SUBLEVEL_UP'));
  }

  /** The report sets up the next trial, or ends the task: nothing may follow it. */
  private end(score: number, operation: LevelOperation): void {
    this.emit(GAME_EVENTS, { key: operation, score, trial: { complete: true, operation } });
  }
}
