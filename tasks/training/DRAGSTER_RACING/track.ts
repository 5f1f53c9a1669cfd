/*
 * Turns the state of a race and its events into pictures and sound. `update` reads distances and
 * speeds from the `Race`, while `react` handles single moments such as a crash. `layOut` has to
 * come before `lineUp` or `update`, since the road needs its layout to work out any place on the
 * screen.
 */
import { Dashboard } from './dashboard';
import type { DisplayPart } from './display-part';
import type { Game } from './game';
import type { Layout } from './layout';
import { DragsterMiniMap } from './mini-map';
import { DragsterRoad } from './road';
import { type Race, ROAD_PLAYER_LANE, type RaceEvent, vehiclesIn } from './rules';
import { DragsterSpeedometer } from './speedometer';
import { DragsterVehicle } from './vehicle';
import { VEHICLE_COLORS, VEHICLE_PROPERTIES } from './vehicle-types';

const FADE_MS = 100;
/** Loudness of the player's vehicle, as it waits and as it drives, and of the rivals. */
const IDLE = 0.15;
const NEAR = 0.8;
const FAR = 0.3;

/** What is seen and heard of a race: it decides nothing. */
export class Track {
  readonly speedometer: DragsterSpeedometer;
  private readonly background: DragsterRoad;
  private readonly vehicles: readonly DragsterVehicle[];
  private readonly dashboard: Dashboard;
  private readonly minimap: DragsterMiniMap;
  private readonly parts: readonly DisplayPart[];

  constructor(private readonly task: Game) {
    this.background = new DragsterRoad(task);
    // One picture for each lane, so that `vehicle.lane` serves as the index everywhere below.
    this.vehicles = VEHICLE_COLORS.map((_, lane) => new DragsterVehicle(task, lane));
    this.dashboard = new Dashboard(task);
    this.speedometer = new DragsterSpeedometer(task);
    this.minimap = new DragsterMiniMap(task);
    // The dashboard is left out: `layOut` calls it separately, and `clear` doesn't hide it.
    this.parts = [this.background, ...this.vehicles, this.speedometer, this.minimap];
  }

  get playerVehicle(): DragsterVehicle {
    return this.vehicles[ROAD_PLAYER_LANE];
  }

  layOut(layout: Layout): void {
    this.dashboard.layOut(layout);
    for (const part of this.parts) part.layOut(layout);
  }

  /** Nothing is left of an earlier trial. */
  clear(): void {
    for (const part of this.parts) part.hide();
    this.task.motor.stop();
  }

  lineUp(race: Race): void {
    // Every picture is reset, but only vehicles still in the trial are shown again.
    for (const vehicle of this.vehicles) vehicle.reset(race.type);
    for (const { lane } of vehiclesIn(race)) this.vehicles[lane].show(FADE_MS);
    this.background.show(2 * FADE_MS);
    this.update(race);
  }

  /** The next race begins at the other end of the road. */
  leave(): void {
    for (const vehicle of this.vehicles) vehicle.hide(FADE_MS);
    this.background.hide(2 * FADE_MS);
  }

  showUI(): void {
    this.minimap.show(FADE_MS);
    this.speedometer.show(300);
  }

  hideUI(): void {
    this.minimap.hide(FADE_MS);
    this.speedometer.hide(300);
  }

  startMotor(): void {
    const { motor, startVehicle } = this.task;
    // The loop may still be running from the race before, as only `clear` stops it here.
    if (!motor.isPlaying) motor.play({ loop: true });
    motor.volume = IDLE;
    startVehicle.play({ volume: FAR });
  }

  update(race: Race): void {
    const { type, player, started } = race;
    const { speed } = VEHICLE_PROPERTIES[type];
    // This has to come first: `yOf` measures from the road position that `moveTo` sets, so
    // vehicles would otherwise be placed by the previous one.
    this.background.moveTo(player.distance);
    for (const vehicle of vehiclesIn(race)) {
      this.vehicles[vehicle.lane].update(vehicle, this.background.yOf(vehicle.distance));
    }
    this.minimap.update(player.distance);
    this.speedometer.setSpeed(player.velocity, speed);
    // Before green the idle volume stays. Afterwards it follows the speed: half the top speed
    // gives 0.8 * 0.5 = 0.4.
    if (started) this.task.motor.volume = (NEAR * player.velocity) / speed;
  }

  /**
   * `Extract` admits only events that carry a vehicle, so standstill, finished and notice have to
   * be handled by the caller.
   */
  react({ type, vehicle }: Extract<RaceEvent, { vehicle: unknown }>): void {
    const { startVehicle, brake, explosion } = this.task;
    const picture = this.vehicles[vehicle.lane];
    const volume = vehicle.isPlayer ? NEAR : FAR;
    switch (type) {
      case 'setOff':
        startVehicle.play({ volume });
        break;
      case 'brake':
        brake.play({ volume });
        picture.openParachute();
        break;
      case 'arrive':
        // This also runs for vehicles that never braked, and once more after a crash, because a
        // crashed vehicle enters the finish zone again in the next step.
        picture.foldParachute();
        break;
      case 'crash':
        explosion.play({ volume });
        picture.explode();
        break;
    }
  }
}
