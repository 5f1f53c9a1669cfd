/*
 * Joins the rules of the ride to everything that is seen and heard of it. One `ride` object holds
 * the state: the rules change it, and the road, the traffic and the rider are then shown from it.
 * In each step the rules run first, then the controls, then the drawing; after that the news that
 * has gathered in the ride is turned into sounds, counters and events, and the verdict on the
 * trial goes out last. Places on the road are in the pixels of the rules, and the `ground`
 * container turns and stretches them to fit the page.
 */
import { GAME_EVENTS } from '#task-framework/core/constants';
import { back } from '#task-framework/core/easings';
import { Emitter } from '#task-framework/core/emitter';
import type { Point } from '#task-framework/core/screen-points';
import type { View } from '#task-framework/game/phaser/fit';
import { type StillLayer, addStillLayer } from '#task-framework/game/phaser/still-layer';
import { fadeOut } from '#task-framework/game/marks';
import { showPoints } from '#task-framework/game/show-points';
import { CounterBar } from '#task-framework/widgets/counter-bar';
import { Bridges } from './bridges';
import { ClosedLanes, drawHatch, drawStripes } from './closed-lanes';
import { Controls } from './controls';
import type { Game } from './game';
import { type Road, middleOf } from './lanes';
import { layOut } from './layout';
import { PlainRoad } from './plain-road';
import { Rider } from './rider';
import { DrawnRoad } from './road';
import {
  CAR_LENGTH,
  CAR_VX,
  type Happening,
  type Trial,
  firstClosedLane,
  newRide,
  playerChangeSpeed,
  playerMove,
  speedOf,
  startTrial,
  step,
  verdictOf,
} from './rules';
import { SKINS, type Skin } from './skins';
import { Traffic } from './traffic';

/**
 * Along the road, before the left inset of the view is added.
 */
const MARK_X = 75;
const MARK_MS = 180;
/** Road marks pass by faster than cars, which move, too. */
const ROAD_PACE = 1.5 * CAR_VX;

/**
 * What listeners can hear. The score and sublevel events carry nothing: how many points they are
 * worth is up to the listener.
 */
interface RoadEvents {
  'factory:start': void;
  /** The new lane. */
  'factory:playerMove': number;
  /** Faster (1) or slower (-1), in each step in which a control is held. */
  'factory:playerSpeed': 1 | -1;
  'score:up': void;
  'score:down': void;
  'sublevel:up': void;
  'sublevel:down': void;
  [GAME_EVENTS]: { key: 'crash' | 'overtake' };
}

/** The road with its traffic. */
export class Factory extends Emitter<RoadEvents> {
  /**
   * One object for the life of the board. A new trial refills it, so references to it stay valid.
   */
  readonly ride = newRide();
  /** The road and all that turns with it, in the pixels of the rules. */
  readonly ground: Phaser.GameObjects.Container;
  private readonly still: StillLayer;
  private readonly skin: Skin;
  private readonly road: Road;
  private readonly closedLanes: ClosedLanes;
  private readonly traffic: Traffic;
  private readonly rider: Rider;
  /** Over all cars, also those that come later. */
  private readonly marks: Phaser.GameObjects.Container;
  private readonly bridges: Bridges;
  private readonly controls: Controls;
  private readonly scoreboard: CounterBar<'crashes' | 'cars'>;
  private markX = MARK_X;

  /**
   * The order of creation is the order of painting: the still layer lies lowest, then the cars,
   * the rider, the marks, the bridges and the controls. The cars get a container of their own, so
   * that one added later still lies below the rider. Marks are kept out of `ground`, since they
   * must not turn with it.
   */
  constructor(private readonly task: Game) {
    super();
    const skin = (this.skin = SKINS[task.skin]);
    const ground = (this.ground = task.scene.add.container());
    const still = (this.still = addStillLayer(task.scene));
    ground.add(still);
    this.road = skin.hasRoad ? new DrawnRoad(task, still, ground) : new PlainRoad(task, still);
    this.closedLanes = new ClosedLanes(task, still, ground, skin.hasRoad ? drawStripes : drawHatch);
    const cars = task.scene.add.container();
    ground.add(cars);
    this.traffic = new Traffic(task, skin, cars);
    this.rider = new Rider(task, ground, skin);
    this.marks = task.scene.add.container();
    this.bridges = new Bridges(task);
    // A touched arrow acts at once, between two steps. News that comes of it waits in the ride
    // until the next report.
    this.controls = new Controls(task, (control) => playerMove(this.ride, control));
    this.scoreboard = new CounterBar(task, {
      side: 'top',
      counters: { crashes: 'TEXT_CARS_CRASHES', cars: 'TEXT_CARS_PASSED' },
      className: task.skin,
    });
  }

  /**
   * The rules are reset first, because all that follows reads the ride. The still layer is redrawn
   * once, after both the oncoming and the closed lanes have been set.
   */
  startTrial(trial: Trial, position: { level: number; sublevel: number }): void {
    startTrial(this.ride, trial, position);
    this.road.showOpposite(trial.oppositeLanes);
    this.closedLanes.showFixed(firstClosedLane(trial));
    this.still.redraw();
    this.updateTexts();
    this.show();
    this.report();
    this.emit('factory:start');
    // A notice may hold the game from here on.
    if (this.task.stage?.isPaused) this.traffic.endFades();
  }

  /**
   * The way of the road is taken before the step, so it belongs to the speed at which the step
   * began. Controls are read after the step and so take effect in the next one. `heldSpeed` also
   * colours the arrows, which is why it is read once and kept.
   */
  updateTrial(ms: number): void {
    const { ride, road, controls, task } = this;
    const way = ROAD_PACE * speedOf(ride);
    step(ride, ms, !task.isTutorial());
    const speedControl = controls.heldSpeed;
    if (speedControl) this.emit('factory:playerSpeed', playerChangeSpeed(ride, speedControl));
    const laneControl = controls.laneKey(ride.ms);
    if (laneControl) playerMove(ride, laneControl);

    // News goes out before the verdict, so the points of the last crash or overtaking are counted
    // before the sublevel changes. A listener may have ended the task by then, in which case there
    // is no verdict any more.
    road.scroll(way);
    this.show();
    this.report();
    const verdict = !task.destroyed && verdictOf(ride);
    if (verdict === 'sublevel:up') this.rider.leap();
    if (verdict) this.emit(verdict);
  }

  /**
   * The ground is stretched along the road only, and `ratio` undoes this for pictures. On an
   * upright page a length of 0.5 gives a ratio of 2: cars are twice as long in the rules' pixels
   * and come out at their usual length on the page. The rules need the same `carLength`, or
   * crashes would not match what is seen.
   */
  resize(view: View): void {
    const layout = layOut(this.task.game!.world, view);
    const { x, y, angle, length, ratio } = layout;
    this.ground.setPosition(x, y).setAngle(angle).setScale(length, 1);
    this.still.redraw();
    // They would lie elsewhere on a turned page.
    this.marks.removeAll(true).scaleX = view.ratio;
    // Keeps the marks clear of what covers the left side: an inset of 40 puts them at 115.
    this.markX = MARK_X + view.insets.left;
    this.ride.carLength = CAR_LENGTH * ratio;
    for (const part of [this.road, this.traffic, this.rider]) part.updateScale(ratio);
    this.bridges.place(layout);
    this.controls.place(view, layout);
  }

  /** What a crash has cost. */
  showLoss(points: number): void {
    // The rider's place is in road pixels and has to be converted. The points then appear 85 above
    // it on the page, whichever way the road leads.
    const { x, y } = this.markPlace(this.rider.group.x, this.rider.group.y);
    showPoints(this.task, points, x, y - 85, { parent: this.marks });
  }

  private show(): void {
    this.closedLanes.showMoving(this.ride.randomlyDisabledLaneIndex);
    this.traffic.update(this.ride);
    this.rider.update(this.ride);
  }

  private report(): void {
    // `splice(0)` empties the list before the first item is told. A listener that leads to another
    // report thus finds only newer items, and none is told twice.
    for (const happening of this.ride.news.splice(0)) {
      // The host may end the task on one of these.
      if (!this.task.destroyed) this.tell(happening);
    }
  }

  /**
   * Sounds and counters come before the events, since a listener may start another trial or end
   * the task.
   */
  private tell(happening: Happening): void {
    const { task } = this;
    switch (happening.what) {
      case 'laneChange':
        task.soundPassing.play();
        return this.emit('factory:playerMove', happening.lane);
      case 'crash':
        this.rider.showExplosion();
        task.soundExplosion.play();
        this.updateTexts();
        this.emit('score:down');
        return this.emit(GAME_EVENTS, { key: 'crash' });
      case 'overtake':
        this.showOk(happening.car.lane);
        task.soundCorrect.play();
        this.updateTexts();
        this.emit('score:up');
        return this.emit(GAME_EVENTS, { key: 'overtake' });
    }
  }

  /**
   * The mark grows from nothing, a little beyond its size and back. Its height is the middle of
   * the lane: for lane 2 that is 183.6 + 2.5 * 108 = 453.6 in road pixels.
   */
  private showOk(lane: number): void {
    const { scene, engineClock } = this.task;
    const { ms, fadeMs } = this.skin.mark;
    const { x, y } = this.markPlace(this.markX, middleOf(lane));
    const mark = scene.add.image(x, y, 'atlas', 'ok').setScale(0);
    this.marks.add(mark);
    engineClock.tween(mark, { scaleX: 1, scaleY: 1 }, MARK_MS, { ease: back.out });
    fadeOut(engineClock, mark, fadeMs, ms);
  }

  /** Of a place on the road, among the marks: these always stand upright. */
  private markPlace(x: number, y: number): Point {
    // The matrix holds the ground's shift, turn and stretch. The container of the marks multiplies
    // x by its own scale again, so this is divided out first: with a scale of 1.5, a place at 300
    // is stored as 200.
    const place = this.ground.getLocalTransformMatrix().transformPoint(x, y);
    return { x: place.x / this.marks.scaleX, y: place.y };
  }

  /**
   * Needed only at the start of a trial and after a crash or an overtaking, so it is not part of
   * `show`.
   */
  private updateTexts(): void {
    const { crashesLeft, carsPassed, trial } = this.ride;
    const passed = `${carsPassed}/${trial.subLevelUpEvents}`;
    this.scoreboard.show({ crashes: crashesLeft, cars: passed });
    this.road.updateTexts(crashesLeft, passed);
  }
}
