import { Emitter } from '#task-framework/core/emitter';
import type { Insets } from '#task-framework/game/phaser/fit';
import type { Game } from './game';
import { Hud } from './hud';
import { LightFigures } from './light-figures';
import type { TrafficLight } from './lights';
import { type Happening, type Traffic, type Trial, newTraffic, step } from './rules';
import { Signs } from './signs';
import { placeTown } from './town';
import { type Stretching, TownPicture } from './town-picture';
import { VehicleFigures } from './vehicle-figures';

/** For the tutorial, whose notice points at the sign. */
export interface TrafficJam {
  trafficJamSprite: Phaser.GameObjects.Image;
}

/**
 * The town with its traffic. It tells the game of "vehicle:<ok or ko>", "traffic-jam" and "time-end", and the tutorial
 * of "factory:<event>".
 */
export class Factory extends Emitter {
  traffic?: Traffic;
  /** What the notice about trains points at. */
  readonly firstRailTile: Phaser.GameObjects.Zone;
  private readonly picture: TownPicture;
  private readonly lights: LightFigures;
  private readonly vehicles: VehicleFigures;
  private readonly signs: Signs;
  private readonly hud: Hud;
  private stretching: Stretching = { ratio: 1, roadStep: 1 };

  constructor(private readonly task: Game) {
    super();
    // From back to front.
    this.picture = new TownPicture(task);
    this.firstRailTile = task.scene.add.zone(0, 0, 44, 64);
    this.lights = new LightFigures(task);
    this.vehicles = new VehicleFigures(task);
    this.hud = new Hud(task);
    this.signs = new Signs(task, this.hud);
    task.scene.children.bringToTop(this.hud.panel);
  }

  startTrial(trial: Trial): void {
    this.traffic = newTraffic(trial, this.task.designSize.height, this.traffic);
    this.signs.clear();
    this.lights.build(this.traffic.town);
    this.layOut();
    this.dispatchEvent(new CustomEvent('factory:trialReady'));
  }

  /** One step of play. */
  updateTrial(): void {
    const { traffic } = this;
    if (!traffic) return;
    step(traffic);
    this.show(traffic);
    const events = traffic.news.splice(0).map((happening) => this.showHappening(happening));
    for (const event of events) {
      // The host may end the task on one of these.
      if (event && !this.task.destroyed) this.dispatchEvent(event);
    }
  }

  /** `ratio` gives pictures their own shape back on a wide screen. */
  resize(ratio: number, insets: Insets): void {
    this.stretching = { ratio, roadStep: ratio < 0.625 ? 0.5 : ratio < 0.875 ? 0.75 : 1 };
    this.signs.insets = insets;
    this.layOut();
  }

  /** What a tooltip about a light points at. */
  targetOf(light: TrafficLight): Phaser.GameObjects.Zone {
    return this.lights.targetOf(light);
  }

  private layOut(): void {
    const { traffic, stretching } = this;
    if (!traffic) return;
    placeTown(traffic.town, this.signs.insets);
    const [rail] = traffic.town.rails;
    if (rail?.isVertical) this.firstRailTile.setPosition(rail.centre, 0);
    else if (rail) this.firstRailTile.setPosition(0, rail.centre);
    this.picture.draw(traffic.town, stretching);
    this.lights.place(stretching.ratio);
    this.show(traffic);
  }

  private show(traffic: Traffic): void {
    this.lights.update(traffic);
    this.vehicles.update(traffic.town);
    this.hud.update(traffic);
  }

  /** Answers what the game is to hear of it. */
  private showHappening(happening: Happening): CustomEvent | undefined {
    const { task, signs } = this;
    switch (happening.what) {
      case 'arrival': {
        signs.showArrival(happening.vehicle);
        task.soundCorrect.play();
        return new CustomEvent('vehicle:ok', { detail: { score: happening.vehicle.points } });
      }
      case 'crash':
        signs.showExplosion(happening.vehicle, happening.other);
        task.soundExplosion.play();
        return new CustomEvent('vehicle:ko');
      case 'jam': {
        const detail: TrafficJam = { trafficJamSprite: signs.showJam(happening.lane) };
        task.soundTrafficJam.play();
        return new CustomEvent('traffic-jam', { detail });
      }
      case 'train':
        task.soundTrain.play();
        return undefined;
      case 'time end':
        return new CustomEvent('time-end');
    }
  }
}
