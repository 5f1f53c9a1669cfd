import type { EngineClock } from '#task-framework/core/engine-clock';
import { getRandom } from '#task-framework/core/random';
import type { Game } from './game';
import { middleOf } from './lanes';
import { type Car, type Ride, isOpposite } from './rules';
import { type Skin, lookOf } from './skins';

const SCALE = 0.7;
/** Over before the notice about the arrows comes. */
const FADE_MS = 80;

/** The cars as they are seen. */
export class Traffic {
  private readonly pictures = new Map<Car, Phaser.GameObjects.Image>();
  /** Keeps pictures of cars that have gone for those that come. */
  private readonly group: Phaser.GameObjects.Group;
  private readonly fades: EngineClock;
  private ratio = 1;

  constructor(
    { scene, engineClock }: Game,
    private readonly skin: Skin,
    private readonly layer: Phaser.GameObjects.Container,
  ) {
    this.fades = engineClock.branch();
    this.group = scene.add.group({ classType: Phaser.GameObjects.Image });
  }

  update(ride: Ride): void {
    for (const [car, picture] of this.pictures) {
      if (ride.cars.includes(car)) continue;
      this.pictures.delete(car);
      this.leave(picture);
    }
    for (const car of ride.cars) {
      const picture = this.pictures.get(car) ?? this.addCar(car, isOpposite(ride, car.lane));
      picture.x = car.x;
    }
  }

  /** Cars that have gone are out of sight at once. */
  endFades(): void {
    this.fades.advance(FADE_MS);
  }

  updateScale(ratio: number): void {
    this.ratio = ratio;
    for (const picture of this.pictures.values()) picture.scaleX = SCALE * ratio;
  }

  private addCar(car: Car, isOncoming: boolean): Phaser.GameObjects.Image {
    const frame = lookOf(this.skin, getRandom(this.skin.cars)!, isOncoming);
    const picture = this.group.get(
      car.x,
      middleOf(car.lane),
      'atlas',
      frame,
    ) as Phaser.GameObjects.Image;
    picture.setFrame(frame).setActive(true).setVisible(true).setAlpha(1);
    picture.setScale(SCALE * this.ratio, SCALE);
    this.layer.add(picture);
    this.pictures.set(car, picture);
    return picture;
  }

  private leave(picture: Phaser.GameObjects.Image): void {
    this.fades.tween(picture, { alpha: 0 }, FADE_MS, {
      onEnd: () => this.group.killAndHide(picture),
    });
  }
}
