import { GAME_EVENTS } from '#task-framework/core/constants';
import { back } from '#task-framework/core/easings';
import { Emitter } from '#task-framework/core/emitter';
import type { View } from '#task-framework/game/phaser/fit';
import { showPoints } from '#task-framework/game/show-points';
import { CounterBar } from '#task-framework/widgets/counter-bar';
import { ClosedLanes, drawHatch, drawStripes } from './closed-lanes';
import { Controls } from './controls';
import type { Game } from './game';
import { type Road, middleOf } from './lanes';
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

const MARK_X = 75;
const MARK_MS = 180;
/** Road marks pass by faster than cars, which move, too. */
const ROAD_PACE = 1.5 * CAR_VX;

/**
 * The road with its traffic. It tells the game of "score:<up or down>" and "sublevel:<up or down>", and the tutorial of
 * "factory:<event>".
 */
export class Factory extends Emitter {
  readonly ride = newRide();
  private readonly skin: Skin;
  private readonly road: Road;
  private readonly closedLanes: ClosedLanes;
  private readonly traffic: Traffic;
  private readonly rider: Rider;
  /** Over all cars, also those that come later. */
  private readonly marks: Phaser.GameObjects.Container;
  private readonly controls: Controls;
  private readonly scoreboard: CounterBar<'crashes' | 'cars'>;
  private markX = MARK_X;

  constructor(private readonly task: Game) {
    super();
    const skin = (this.skin = SKINS[task.skin]);
    this.road = skin.hasRoad ? new DrawnRoad(task) : new PlainRoad(task);
    this.closedLanes = new ClosedLanes(task, skin.hasRoad ? drawStripes : drawHatch);
    const cars = task.scene.add.layer();
    this.traffic = new Traffic(task, skin, cars);
    this.rider = new Rider(task, skin);
    this.marks = task.scene.add.container();
    this.controls = new Controls(task, (control) => playerMove(this.ride, control));
    this.scoreboard = new CounterBar(task, {
      side: 'top',
      counters: { crashes: 'TEXT_CARS_CRASHES', cars: 'TEXT_CARS_PASSED' },
      className: task.skin,
    });
  }

  startTrial(trial: Trial, position: { level: number; sublevel: number }): void {
    startTrial(this.ride, trial, position);
    this.road.showOpposite(trial.oppositeLanes);
    this.closedLanes.showFixed(firstClosedLane(trial));
    this.updateTexts();
    this.show();
    this.report();
    // A notice may hold the game from here on.
    this.send('factory:start');
  }

  updateTrial(ms: number): void {
    const { ride, road, controls, task } = this;
    const way = ROAD_PACE * speedOf(ride);
    step(ride, ms, !task.isTutorial());
    const speedControl = controls.heldSpeed;
    if (speedControl) {
      this.send('factory:playerSpeed', playerChangeSpeed(ride, speedControl));
    }
    const laneControl = controls.laneKey(ride.ms);
    if (laneControl) playerMove(ride, laneControl);

    road.scroll(way);
    this.show();
    this.report();
    const verdict = !task.destroyed && verdictOf(ride);
    if (verdict === 'sublevel:up') this.rider.leap();
    if (verdict) this.send(verdict);
  }

  resize(view: View): void {
    const { ratio, insets } = view;
    this.marks.scaleX = ratio;
    this.markX = MARK_X + insets.left;
    this.ride.carLength = CAR_LENGTH * ratio;
    for (const part of [this.road, this.traffic, this.rider]) part.updateScale(ratio);
    this.controls.place(view, this.task.designSize);
  }

  /** What a crash has cost. */
  showLoss(points: number): void {
    const { x, y } = this.rider.group;
    showPoints(this.task, points, x / this.marks.scaleX, y - 85, { parent: this.marks });
  }

  private show(): void {
    this.closedLanes.showMoving(this.ride.randomlyDisabledLaneIndex);
    this.traffic.update(this.ride);
    this.rider.update(this.ride);
  }

  private report(): void {
    for (const happening of this.ride.news.splice(0)) {
      // The host may end the task on one of these.
      if (!this.task.destroyed) this.tell(happening);
    }
  }

  private tell(happening: Happening): void {
    const { task } = this;
    switch (happening.what) {
      case 'laneChange':
        task.soundPassing.play();
        return this.send('factory:playerMove', happening.lane);
      case 'crash':
        this.rider.showExplosion();
        task.soundExplosion.play();
        this.updateTexts();
        this.send('score:down');
        return this.send(GAME_EVENTS, { key: 'crash' });
      case 'overtake':
        this.showOk(happening.car.lane);
        task.soundCorrect.play();
        this.updateTexts();
        this.send('score:up');
        return this.send(GAME_EVENTS, { key: 'overtake' });
    }
  }

  private showOk(lane: number): void {
    const { scene, engineClock } = this.task;
    const { ms, fadeMs } = this.skin.mark;
    const x = this.markX / this.marks.scaleX;
    const mark = scene.add.image(x, middleOf(lane), 'atlas', 'ok').setScale(0);
    this.marks.add(mark);
    engineClock.tween(mark, { scaleX: 1, scaleY: 1 }, MARK_MS, { ease: back.out });
    engineClock.tween(mark, { alpha: 0 }, fadeMs, { delay: ms, onEnd: () => mark.destroy() });
  }

  private updateTexts(): void {
    const { crashesLeft, carsPassed, trial } = this.ride;
    const passed = `${carsPassed}/${trial.subLevelUpEvents}`;
    this.scoreboard.show({ crashes: crashesLeft, cars: passed });
    this.road.updateTexts(crashesLeft, passed);
  }

  private send(name: string, detail?: unknown): void {
    this.dispatchEvent(new CustomEvent(name, { detail }));
  }
}
