import type { Game } from './game';
import { type Car, type Phase, type Station, progressOf } from './rules';
import { COLORS, type Skin } from './skins';
import { Wish } from './wish';

export const CAR_SCALE = 0.8;
const FADE_MS = 80;
/** A driving car rocks by so many pixels, once in so many pixels of road. */
const ROCKING = { height: 3, length: 90 };

/** A car as it shows on the road. Figures are used again. */
export class CarFigure {
  readonly group: Phaser.GameObjects.Container;
  readonly picture: Phaser.GameObjects.Image;
  private readonly wish: Wish;
  private car?: Car;
  private phase?: Phase;

  constructor(
    private readonly task: Game,
    private readonly skin: Skin,
    onPressed: (car: Car) => void,
  ) {
    const { scene } = task;
    this.picture = scene.add.image(0, 0, 'atlas', skin.car + COLORS[0]);
    this.picture
      .setInteractive({ cursor: 'pointer' })
      .on('pointerdown', () => this.car && onPressed(this.car));
    this.wish = new Wish(scene, skin);
    this.group = scene.add.container(0, 0, [this.picture, this.wish.group]);
  }

  /** Takes over a car that has just come. */
  enter(car: Car): void {
    this.car = car;
    this.phase = undefined;
    this.group
      .setAlpha(1)
      .setVisible(true)
      .setY(this.skin.laneY[car.lane] + this.skin.carShift);
  }

  update(station: Station, ratio: number): void {
    const { car, group, picture, wish } = this;
    if (!car) return;
    if (car.phase !== this.phase) this.show(car);
    group.setX(car.x).setScale(CAR_SCALE * ratio, CAR_SCALE);
    picture.setY(ROCKING.height * Math.sin((2 * Math.PI * car.x) / ROCKING.length));
    if (wish.group.visible) wish.update(progressOf(station, car));
  }

  hide(): void {
    this.car = undefined;
    this.group.setVisible(false);
  }

  /** Makes way for the next run of the board. */
  fade(onEnd: () => void): void {
    this.picture.input!.enabled = false;
    this.task.engineClock.tween(this.group, { alpha: 0 }, FADE_MS, { onEnd });
  }

  private show(car: Car): void {
    const { phase, color, service = 0 } = car;
    const { picture, wish, skin } = this;
    this.phase = phase;
    picture.setFrame(skin.car + COLORS[color]);
    // Presses on a car that is being served are meant for the bay behind it.
    picture.input!.enabled = phase === 'waiting';
    if (phase === 'waiting') wish.ask(service);
    else if (phase === 'filling') wish.receive(service);
    else wish.hide();
  }
}
