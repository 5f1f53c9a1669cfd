/*
 * Keeps one picture on the scene for each vehicle in the town's lanes and rails. An update
 * collects the current vehicles, retires the pictures of those that are gone, then finds or makes
 * a picture for the rest and moves it. The map from vehicle to picture carries over from one
 * update to the next.
 */
import { AssetNames } from './asset-names';
import type { Vehicle } from './driving';
import type { Game } from './game';
import type { Town } from './town';
import { VEHICLE_SCALE } from './vehicle-kinds';

/** The vehicles as they are seen. */
export class VehicleFigures {
  private readonly pictures = new Map<Vehicle, Phaser.GameObjects.Image>();
  readonly group: Phaser.GameObjects.Container;
  /** Keeps pictures of vehicles that have gone for those that come. */
  private readonly pool: Phaser.GameObjects.Group;

  constructor({ scene }: Game) {
    this.group = scene.add.container();
    this.pool = scene.add.group({ classType: Phaser.GameObjects.Image });
  }

  update({ lanes, rails }: Town): void {
    const vehicles = new Set([...lanes, ...rails].flatMap((track) => track.vehicles));
    // Runs before new pictures are added, so one that is freed here can serve a newcomer in the
    // same update.
    for (const [vehicle, picture] of this.pictures) {
      if (vehicles.has(vehicle)) continue;
      this.pictures.delete(vehicle);
      this.pool.killAndHide(picture);
    }
    for (const vehicle of vehicles) {
      const picture = this.pictures.get(vehicle) ?? this.addPicture(vehicle);
      picture.setPosition(vehicle.x, vehicle.y);
    }
  }

  private addPicture(vehicle: Vehicle): Phaser.GameObjects.Image {
    const { sprite, track, x, y } = vehicle;
    const name = AssetNames.getVehicleName(sprite);
    const picture = this.pool.get(x, y, 'atlas', name) as Phaser.GameObjects.Image;
    // A picture from the pool still has the frame, angle and flip of its last vehicle and is
    // inactive and hidden, so all of this is set anew.
    picture.setFrame(name).setActive(true).setVisible(true).setScale(VEHICLE_SCALE);
    // The art faces right. On a vertical track with sense -1 it is mirrored to face left, and the
    // quarter turn clockwise then points it up.
    picture.setAngle(track.isVertical ? 90 : 0).setFlipX(track.sense === -1);
    this.group.add(picture);
    this.pictures.set(vehicle, picture);
    return picture;
  }
}
