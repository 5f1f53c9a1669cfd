/*
 * Connects the rules of the station with what the player sees, hears and touches. In each step
 * runStation moves the cars and reports happenings, tell turns these into sounds and events, and
 * draw brings figures and lanes up to date. Touches go the other way: a button or lane press is
 * checked against the rules, and a verdict ends in showOutcome. A run needs startTrial first, and
 * layOut has to set the measures of the road.
 */
import { GAME_EVENTS } from '#task-framework/core/constants';
import { Emitter } from '#task-framework/core/emitter';
import type { Point } from '#task-framework/core/screen-points';
import { fadeOut, showMark } from '#task-framework/game/marks';
import type { View } from '#task-framework/game/phaser/fit';
import { showPoints } from '#task-framework/game/show-points';
import { addBackground, placeRoad } from './background';
import { CAR_SCALE, CarFigure } from './car-figure';
import type { Game } from './game';
import { Lane, isServed } from './lane';
import { layOut } from './layout';
import {
  type Car,
  type Happening,
  type Road,
  type Station,
  type StationTrial,
  addCar,
  finishCar,
  hasJustBeenServed,
  newStation,
  runStation,
  serveCar,
} from './rules';
import type { ServiceButton } from './service-button';
import { ServiceRow } from './service-row';
import { COLORS, SKINS, type Skin } from './skins';

const MARK_MS = 500;
/** Points show above the mark. */
const POINTS_RISE = 90;

/**
 * The order depends on the way of serving. A right press or drop emits shapeDropped before
 * carPressed, as the match is tested first. A wrong press emits carPressed alone, a wrong drop
 * neither of them.
 */
interface StationEvents {
  'factory:start': void;
  'factory:carStopped': void;
  /** A service was taken. */
  'factory:shapePressed': void;
  'factory:carPressed': void;
  /** It was the right one. */
  'factory:shapeDropped': void;
  'factory:fillShapeCompleted': void;
  'factory:carFinished': { ok: boolean };
  [GAME_EVENTS]: { key: 'carFinishedCorrect' | 'carFinishedWrong' };
}

/** The station: cars come, stop and ask for a service, the player brings it and lets them go. */
export class Factory extends Emitter<StationEvents> {
  readonly row: ServiceRow;
  /** The tutorial lets the cars stand still while it explains. */
  pausedByTutorial = false;
  private readonly skin: Skin;
  private readonly forbiddenLane?: Phaser.GameObjects.Graphics;
  private readonly lanes: readonly Lane[];
  /** All that lies on the road. */
  private readonly field: Phaser.GameObjects.Container;
  /** Of right and wrong, with points over them. They outlast the run whose last car they judge. */
  private readonly marks: Phaser.GameObjects.Container;
  /**
   * One object for the whole life of the board, handed to each new station and changed in place by
   * layOut. Its startX and endX are 0 until the first layout.
   */
  private readonly road: Road;
  /**
   * Holds a car from its first drawing until it is gone or the next run starts.
   */
  private readonly figures = new Map<Car, CarFigure>();
  private readonly spareFigures: CarFigure[] = [];
  private station?: Station;
  /** Gives pictures their own shape back on a stretched canvas. */
  private scaleX = 1;

  constructor(private readonly task: Game) {
    super();
    const { scene } = task;
    const skin = (this.skin = SKINS[task.skin]);
    // The frame of the first colour stands for all, so cars of every colour should be equally
    // wide.
    const carWidth = CAR_SCALE * scene.textures.getFrame('atlas', skin.car + COLORS[0]).width;
    this.road = { startX: 0, stopX: skin.stopX, endX: 0, carWidth };

    // From back to front.
    this.field = scene.add.container();
    this.forbiddenLane = addBackground(task, skin, this.field);
    this.lanes = skin.laneY.map(
      (_, i) => new Lane(task, skin, this.field, i, () => this.onLanePressed(i)),
    );
    // Created after the field and before the marks, which puts buttons over the cars and marks
    // over both.
    this.row = new ServiceRow(task, skin, {
      onPressed: () => {
        task.soundClickService.play();
        this.emit('factory:shapePressed');
      },
      onDropped: (button) => this.onDropped(button),
    });
    this.marks = scene.add.container();
  }

  startTrial(trial: StationTrial): void {
    this.row.reset(trial.number_of_pumps);
    // A fading figure is in neither collection, so the new run can't take it before it has
    // vanished. It becomes a spare one only when the fade ends.
    for (const figure of this.figures.values()) figure.fade(() => this.store(figure));
    this.figures.clear();
    // With two lanes, the markers 0 and 1 show and the third stays hidden.
    this.lanes.forEach(({ marker }, i) => marker.setVisible(i < trial.lanes));
    this.forbiddenLane?.setVisible(trial.lanes < this.lanes.length);
    this.station = newStation(trial, this.road, this.task.isTutorial());
    // Drawn before the event, so that listeners find the station and its figures in place.
    this.draw(this.station);
    this.emit('factory:start');
  }

  /** One step of play. */
  updateTrial(ms: number): void {
    // Kept to notice a change: if a happening replaces the station, the rest of the old list is
    // dropped and the old cars aren't drawn again.
    const { station } = this;
    if (!station || this.pausedByTutorial) return;
    this.row.fixPosition();
    for (const [happening, car] of runStation(station, ms)) {
      this.tell(happening, car);
      // The verdict on a car may have ended this run of the board, or the game.
      if (this.station !== station || this.task.destroyed) return;
    }
    this.draw(station);
  }

  /** The tutorial has a car of its own, which has come so far already that it shows at once. */
  addCar(lane: number, color: number, way: number): Car {
    // Only valid once startTrial has made a station.
    const station = this.station!;
    const car = addCar(station, lane, color);
    car.x = this.road.startX + way;
    this.draw(station);
    return car;
  }

  /**
   * Not a mere lookup: a car without a figure gets one.
   */
  pictureOf(car: Car): Phaser.GameObjects.Image {
    return this.figureOf(car).picture;
  }

  layOut({ ratio, insets }: View): void {
    const { skin, road, task } = this;
    const layout = layOut(task.game!.world, insets, skin);
    const { shift, startX, endX } = layout;
    // Takes the old stretch out before the new one goes in, so it has to run before scaleX is set.
    // A width of 288 at ratio 1 becomes 360 at 1.25, and 360 / 1.25 = 288 again at 1. Without the
    // division the width would drift with each layout.
    const carWidth = (road.carWidth * ratio) / this.scaleX;
    Object.assign(road, { startX, endX, carWidth });
    this.scaleX = ratio;
    this.field.copyPosition(shift);
    this.marks.copyPosition(shift).setScale(ratio, 1);
    for (const { marker } of this.lanes) marker.setScale(ratio, 1);
    this.row.layOut(layout, ratio);
    if (skin.hasRoad) placeRoad(task.game!, layout);
  }

  showPoints(points: number, car: Car): void {
    const { x, y } = this.markPlace(car);
    showPoints(this.task, points, x, y - POINTS_RISE, { parent: this.marks });
  }

  private draw(station: Station): void {
    station.carsByLane.forEach((cars, i) => {
      for (const car of cars) this.figureOf(car).update(station, this.scaleX);
      this.lanes[i].show(station, cars);
    });
  }

  /**
   * Prefers a spare figure to a new one. Entering resets what the last car left behind, such as
   * the alpha of a fade.
   */
  private figureOf(car: Car): CarFigure {
    let figure = this.figures.get(car);
    if (!figure) {
      figure = this.spareFigures.pop() ?? this.newFigure();
      figure.enter(car);
      this.figures.set(car, figure);
    }
    return figure;
  }

  private newFigure(): CarFigure {
    // The callback gets the car which the figure holds at the time of the press, so it stays right
    // when the figure is used again.
    const figure = new CarFigure(this.task, this.skin, (car) => this.onInputDownCar(car));
    this.field.add(figure.group);
    return figure;
  }

  private store(figure: CarFigure): void {
    // Hiding also lets go of the car, so a spare figure no longer answers presses.
    figure.hide();
    this.spareFigures.push(figure);
  }

  private markPlace({ x, lane }: Car): Point {
    // The marks' container is stretched by scaleX, which multiplies x again. A car at 500 with a
    // stretch of 1.25 gets 400 here and shows at 500.
    return { x: x / this.scaleX, y: this.skin.laneY[lane] + this.skin.carShift };
  }

  private tell(happening: Happening, car: Car): void {
    const { task } = this;
    switch (happening) {
      case 'stopped':
        task.soundCarStops.play();
        this.emit('factory:carStopped');
        break;
      case 'filled':
        task.soundBarrierActive.play();
        this.emit('factory:fillShapeCompleted');
        break;
      case 'finished':
        // A verdict reported by the rules themselves; those caused by the player come through
        // carFinished.
        this.showOutcome(car);
        break;
      case 'left':
        task.soundCarLeaves.play();
        this.emit('factory:carFinished', { ok: car.isRight === true });
        break;
      case 'gone':
        // Has to come before the delete, or figureOf would make a new figure for a car that is
        // gone.
        this.store(this.figureOf(car));
        this.figures.delete(car);
    }
  }

  private onInputDownCar(car: Car): void {
    // A touch of the other hand gives nothing away.
    if (this.row.isDragging()) return;
    // Takes the pressed button's service, whether or not it suits the car.
    const service = this.row.unpressShape();
    // Compared with undefined because 0 is a valid index of a service.
    if (service === undefined) return;
    const isMatch = this.carAndShapeMatch(car, service);
    this.emit('factory:carPressed');
    if (!isMatch) this.carFinished(car, false);
  }

  /**
   * A miss costs nothing: the button flies home, and only a drop on a waiting car that doesn't
   * match brings a wrong verdict.
   */
  private onDropped(button: ServiceButton): void {
    const car = this.carUnder(button.picture);
    if (car && this.carAndShapeMatch(car, button.service)) {
      button.fade();
      this.emit('factory:carPressed');
    } else {
      button.flyHome();
      if (car) this.carFinished(car, false);
    }
  }

  /** Of the waiting cars that a button touches, the nearest one. */
  private carUnder(button: Phaser.GameObjects.Image): Car | undefined {
    const bounds = button.getBounds();
    // Measured between the middles of the bounds: 30 across and 40 down make 50.
    const distance = (car: Car) => {
      const place = this.pictureOf(car).getBounds();
      return Math.hypot(place.centerX - bounds.centerX, place.centerY - bounds.centerY);
    };
    const isTouched = (car: Car) =>
      Phaser.Geom.Intersects.RectangleToRectangle(bounds, this.pictureOf(car).getBounds());
    // The lanes are joined first, since a button can touch cars of two lanes. If none is touched,
    // the result is undefined.
    const [nearest] = this.station!.carsByLane.flat()
      .filter((car) => car.phase === 'waiting' && isTouched(car))
      .sort((a, b) => distance(a) - distance(b));
    return nearest;
  }

  /**
   * More than a test: a match serves the car, plays the sound and emits the event. It must
   * therefore be called just once for each attempt.
   */
  private carAndShapeMatch(car: Car, service: number): boolean {
    const { task, skin } = this;
    if (!serveCar(this.station!, car, service)) return false;
    const sounds: Readonly<Record<string, typeof task.soundFuelOn>> = {
      fuel: task.soundFuelOn,
      water: task.soundWaterOn,
      tools: task.soundFixOn,
    };
    // Kinds without a sound of their own fall back to the click.
    (sounds[skin.kinds[service]] ?? task.soundClickService).play();
    this.emit('factory:shapeDropped');
    return true;
  }

  private onLanePressed(lane: number): void {
    const car = this.station?.carsByLane[lane].find(isServed);
    // A press right after serving is ignored, so that it doesn't count as sending the car off too
    // early.
    if (!car || hasJustBeenServed(this.station!, car)) return;
    // Letting a car go is right only in this phase. Any earlier press counts as wrong, except in
    // the tutorial, where it does nothing.
    const isReady = car.phase === 'ready';
    // The tutorial first explains what the press is for.
    if (isReady || !this.task.isTutorial()) this.carFinished(car, isReady);
  }

  private carFinished(car: Car, isRight: boolean): void {
    // The outcome is shown only if the rules accept the verdict.
    if (finishCar(car, isRight)) this.showOutcome(car);
  }

  private showOutcome(car: Car): void {
    const { task } = this;
    // A car without a verdict counts as not right.
    const isRight = car.isRight === true;
    (isRight ? task.soundCorrect : task.soundIncorrect).play();
    this.showMark(isRight, car);
    this.emit(GAME_EVENTS, { key: isRight ? 'carFinishedCorrect' : 'carFinishedWrong' });
    // The game may start the board anew in this call, or end.
    if (!task.isTutorial()) task.onTrialCompleted(isRight, car);
  }

  private showMark(isRight: boolean, car: Car): void {
    const { scene, engineClock } = this.task;
    const { x, y } = this.markPlace(car);
    const mark = scene.add.image(x, y, 'atlas');
    this.marks.add(mark);
    showMark(engineClock, mark, isRight);
    fadeOut(engineClock, mark, MARK_MS, MARK_MS);
  }
}
