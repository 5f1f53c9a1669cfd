/*
 * Runs the play on one board: it builds the scene's parts, starts a figure with its countdown, and
 * judges each cube that is placed. Input from keys, touch and colour buttons meets in `tryMove`,
 * `nextColor`, `chooseColor` and `placeCube`, which change the shared `structure` and then bring
 * cubes and HUD in line with it. When time runs out, a new figure comes within the same trial; a
 * complete or lost one ends the trial with an event. `levelOptions` must be set before
 * `startTrial`.
 */
import { GAME_EVENTS } from '#task-framework/core/constants';
import { Emitter } from '#task-framework/core/emitter';
import type { TaskCompletedDetail } from '#task-framework/game/task-completed';
import type { TrialBoard } from '#task-framework/game/trial-board';
import { Countdown } from '#task-framework/scene3d/countdown';
import { showPart } from '#task-framework/scene3d/view';
import { ActiveCube } from './active-cube';
import { insetsOn } from './canvas-place';
import { Controls } from './controls';
import { Cubes } from './cubes';
import { DynamicView } from './dynamic-view';
import type { Game } from './game';
import { Hud } from './hud';
import {
  type Structure,
  type StructureOptions,
  type Way,
  newStructure,
  numberOfChecks,
  placeCube,
} from './rules';

/** A double tap on a button counts once, also when the next figure has come in between. */
const REST_MS = 300;

export interface BuilderTrial extends StructureOptions {
  /** Seconds for one figure. */
  maxTime: number;
}

interface BuilderEvents {
  'factory:start': void;
  /** A cube has been counted. */
  'factory:placed': { success: boolean };
  [GAME_EVENTS]: TaskCompletedDetail;
}

/** The game's board. */
export class Builder extends Emitter<BuilderEvents> implements TrialBoard {
  /**
   * Not set in this class, yet `createLevel` reads it at every new figure.
   */
  levelOptions!: BuilderTrial;
  /**
   * Missing until the first `createLevel`, so `resize`, which may come earlier, must not touch it.
   */
  structure!: Structure;
  /** Right cubes less wrong ones, of the whole run. */
  score = 0;
  readonly activeCube: ActiveCube;
  readonly controls: Controls;
  readonly view: DynamicView;
  readonly hud: Hud;
  private readonly countdown: Countdown;
  private readonly placed: Cubes;
  private readonly figure: Cubes;
  /** Until then the cube isn't placed again, unless it moves or takes another colour. */
  private restsUntil = 0;

  constructor(private readonly task: Game) {
    super();
    // Comes before the view, which puts its frame into the HUD's element.
    this.hud = new Hud(task, {
      onColor: (index) => this.chooseColor(index),
      onTip: () => this.hud.setTip(task.room.toggleSigns()),
    });
    this.view = new DynamicView(task, this.hud.element);
    this.activeCube = new ActiveCube(task);
    this.controls = new Controls(task, this);
    this.placed = new Cubes(task, task.room.front);
    this.figure = new Cubes(task, task.room.back);
    // Time running out sends no event and takes no point. The rest keeps a late press from placing
    // a cube in the new figure.
    this.countdown = new Countdown(task.trial, {
      show: (text, seconds) => this.hud.showTime(text, seconds, this.levelOptions.maxTime),
      onEnd: () => {
        this.rest();
        this.createLevel();
      },
    });
  }

  startTrial(): void {
    this.createLevel();
    this.emit('factory:start');
  }

  updateTrial(seconds: number): void {
    this.view.update(seconds);
    this.controls.update();
  }

  /** Comes before the first trial, too. */
  resize(): void {
    const { task, hud, view } = this;
    const { camera } = task;
    const canvas = task.getCanvas()!;
    // The HUD's empty `room` element decides where the main scene is drawn, so a change to its
    // layout moves the scene too.
    const paddings = insetsOn(canvas, hud.room);
    showPart({ camera, paddings, getCanvas: () => canvas }, { fov: 25, aspect: 1 });
    view.resize();
  }

  pause(): void {
    this.countdown.pause();
  }

  resume(): void {
    this.countdown.resume();
  }

  tryMove(way: Way): void {
    this.restsUntil = 0;
    this.activeCube.tryMove(way);
  }

  nextColor(): void {
    const { activeColor, pickedColors } = this.structure;
    this.restsUntil = 0;
    // Wraps around: with three colours, index 2 leads to (2 + 1) % 3 = 0.
    this.setColor((activeColor + 1) % pickedColors.length);
  }

  /** The last cube, and a wrong one too many, end the trial: nothing may follow that. */
  placeCube(): void {
    const { activeCube, structure, task, hud } = this;
    // After a placement at 1000 ms, further ones are dropped until 1300 ms. The rest begins before
    // the rules judge the cube, so an ignored placement starts it as well.
    if (task.engineClock.ms < this.restsUntil) return;
    this.rest();
    const { cell } = activeCube;
    const placement = placeCube(structure, cell);
    if (placement === 'ignored') return;

    // 'lost' enters neither branch below: it gets its mark and ends the trial, but here no point
    // is taken, no heart goes and `Wrong` isn't played.
    const isRight = placement === 'right' || placement === 'complete';
    hud.showMark(activeCube.position, isRight);
    if (isRight) {
      this.placed.add(cell, structure.pickedColors[structure.activeColor]);
      hud.setChecks(numberOfChecks(structure));
      this.count(1);
    } else if (placement === 'wrong') {
      hud.setTries(structure.tries);
      this.count(-1);
      task.Wrong.play();
    }
    if (placement === 'complete' || placement === 'lost') this.end(placement === 'complete');
  }

  /** A new figure. The active cube stays where it is. */
  private createLevel(): void {
    const { levelOptions: options, task, hud } = this;
    const structure = newStructure(options);
    this.structure = structure;
    // The player's cubes shrink away while the new figure grows. After `celebrate` the list is
    // empty already, and this does nothing.
    this.placed.leave();
    this.figure.clear();
    this.figure.growAll(structure.cubes);
    task.room.paint(structure);
    this.activeCube.arrive();
    hud.setColorButtons(structure.pickedColors);
    // Must follow `setColorButtons`, since the new buttons carry no active mark yet.
    this.setColor(0);
    hud.setTries(structure.tries);
    hud.setChecks(options.numCubes);
    hud.resetTime(options.maxTime);
    this.countdown.start(options.maxTime);
  }

  /** The active colour's button places the cube. */
  private chooseColor(index: number): void {
    if (index === this.structure.activeColor) return this.placeCube();
    this.restsUntil = 0;
    this.setColor(index);
  }

  private rest(): void {
    this.restsUntil = this.task.engineClock.ms + REST_MS;
  }

  private setColor(index: number): void {
    this.structure.activeColor = index;
    this.activeCube.setColor(this.structure.pickedColors[index]);
    this.hud.setActive(index);
  }

  private count(point: 1 | -1): void {
    // Never falls below 0: a wrong cube at score 0 leaves it there, but the event still reports
    // the failure.
    this.score = Math.max(0, this.score + point);
    this.emit('factory:placed', { success: point > 0 });
  }

  private end(isComplete: boolean): void {
    // There the figure stays until the steps are over.
    if (this.task.isTutorial()) return;
    if (isComplete) this.placed.celebrate();
    // The `score` sent here is the current level, not the points counted in `this.score`.
    this.emit(GAME_EVENTS, {
      key: 'clean',
      score: this.task.levels.getLevel(),
      no_sound: true,
      extra_time: false,
      trial: { complete: true, operation: isComplete ? 'SUBLEVEL_UP' : 'SUBLEVEL_DOWN' },
    });
  }
}
