import { Emitter } from '#task-framework/core/emitter';
import { NO_INSETS } from '#task-framework/game/phaser/fit';
import type { Game } from './game';
import { Hud } from './hud';
import { LightFigures } from './light-figures';
import type { TrafficLight } from './lights';
import { type Happening, type Traffic, type Trial, newTraffic, step } from './rules';
import { Signs } from './signs';
import { DESIGN, placeTown } from './town';
import { TownPicture } from './town-picture';
import { type TownView, viewLying } from './town-view';
import { VehicleFigures } from './vehicle-figures';

/** For the tutorial, whose notice points at the sign. */
export interface TrafficJam {
  trafficJamSprite: Phaser.GameObjects.Image;
}

interface TownEvents {
  'factory:trialReady': void;
  /** The level has brought something new. */
  'factory:train-tooltip': void;
  'factory:uncontrol-tooltip': void;
  'factory:auto-tooltip': void;
  'factory:onTrafficJam': void;
  'factory:tooManyCrashes': void;
  /** The time is up. */
  'factory:restartLevel': void;
  'vehicle:ok': { score: number };
  'vehicle:ko': void;
  'traffic-jam': TrafficJam;
  'time-end': void;
}

/** The town with its traffic. */
export class Factory extends Emitter<TownEvents> {
  traffic?: Traffic;
  /** What the notice about trains points at. */
  readonly firstRailTile: Phaser.GameObjects.Zone;
  /** Holds all that moves in the town. */
  private readonly ground: Phaser.GameObjects.Container;
  private readonly picture: TownPicture;
  private readonly lights: LightFigures;
  private readonly vehicles: VehicleFigures;
  private readonly signs: Signs;
  private readonly hud: Hud;
  private view = viewLying(1, NO_INSETS);

  constructor(private readonly task: Game) {
    super();
    // From back to front.
    const { add } = task.scene;
    this.picture = new TownPicture(task);
    this.firstRailTile = add.zone(0, 0, 44, 64);
    this.lights = new LightFigures(task);
    this.vehicles = new VehicleFigures(task);
    this.hud = new Hud(task);
    this.signs = new Signs(task, this.hud);
    this.ground = add.container(0, 0, [
      this.firstRailTile,
      ...this.lights.parts,
      this.vehicles.group,
      this.signs.group,
    ]);
    task.scene.children.bringToTop(this.hud.panel);
  }

  startTrial(trial: Trial): void {
    this.traffic = newTraffic(trial, this.task.designSize.height, this.traffic);
    this.signs.clear();
    this.lights.build(this.traffic.town);
    this.layOut();
    this.emit('factory:trialReady');
  }

  /** One step of play. */
  updateTrial(): void {
    const { traffic } = this;
    if (!traffic) return;
    step(traffic);
    this.show(traffic);
    // The next trial may begin with one of the reports.
    const reports = traffic.news.splice(0).map((happening) => this.showHappening(happening));
    for (const report of reports) report?.();
  }

  /** The host may end the task on any event. */
  override dispatchEvent(event: Event): void {
    if (!this.task.destroyed) super.dispatchEvent(event);
  }

  resize(view: TownView): void {
    this.view = this.signs.view = view;
    const { isTurned, length, ratio } = view;
    this.ground.setPosition(0, isTurned ? length * DESIGN.width : 0);
    this.ground.setAngle(isTurned ? -90 : 0).setScale(length, 1);
    this.hud.layOut(isTurned ? 1 : ratio);
    this.layOut();
  }

  /** What a tooltip about a light points at. */
  targetOf(light: TrafficLight): Phaser.GameObjects.Zone {
    return this.lights.targetOf(light);
  }

  private layOut(): void {
    const { traffic, view } = this;
    if (!traffic) return;
    placeTown(traffic.town, view.insets);
    const [rail] = traffic.town.rails;
    if (rail?.isVertical) this.firstRailTile.setPosition(rail.centre, 0);
    // On a turned town the counters lie over the first ones.
    else if (rail) this.firstRailTile.setPosition(view.isTurned ? 80 : 0, rail.centre);
    this.picture.draw(traffic.town, view);
    this.lights.place(view);
    this.show(traffic);
  }

  private show(traffic: Traffic): void {
    this.lights.update(traffic);
    this.vehicles.update(traffic.town);
    this.hud.update(traffic);
  }

  /** Answers what tells the game of it. */
  private showHappening(happening: Happening): (() => void) | undefined {
    const { task, signs } = this;
    switch (happening.what) {
      case 'arrival': {
        signs.showArrival(happening.vehicle);
        task.soundCorrect.play();
        return () => this.emit('vehicle:ok', { score: happening.vehicle.points });
      }
      case 'crash':
        signs.showExplosion(happening.vehicle, happening.other);
        task.soundExplosion.play();
        return () => this.emit('vehicle:ko');
      case 'jam': {
        const trafficJamSprite = signs.showJam(happening.lane);
        task.soundTrafficJam.play();
        return () => this.emit('traffic-jam', { trafficJamSprite });
      }
      case 'train':
        task.soundTrain.play();
        return undefined;
      case 'time end':
        return () => this.emit('time-end');
    }
  }
}
