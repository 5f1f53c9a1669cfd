/*
 * Shows one of two pictures above a car: a clock with the wanted service, or the service itself
 * filling up. Both are built once in the constructor; ask and receive swap frames and choose which
 * one is visible. The update method reads that visibility to know what its part means, so ask or
 * receive has to come before it.
 */
import { type Skin, placeOf } from './skins';

/** From the car's middle. */
const Y = -10;
const RIM = { x: -3, y: 7 };
const DIAL_RADIUS = 95;
const DARK_GREY = 0x333333;
const QUARTER = Math.PI / 2;

/** What a car asks for, with a clock; then how far its service is. */
export class Wish {
  readonly group: Phaser.GameObjects.Container;
  /** The time that is over. */
  private readonly sector: Phaser.GameObjects.Graphics;
  /**
   * Set just for skins without a road; update also tells the two kinds of clock apart by it.
   */
  private readonly hand?: Phaser.GameObjects.Image;
  private readonly icon: Phaser.GameObjects.Image;
  private readonly clock: Phaser.GameObjects.Container;
  private readonly filling: Phaser.GameObjects.Container;
  private readonly place: Phaser.GameObjects.Image;
  private readonly fill: Phaser.GameObjects.Image;

  constructor(
    scene: Phaser.Scene,
    private readonly skin: Skin,
  ) {
    const picture = (frame: string, x = 0, y = 0) => scene.add.image(x, y, 'atlas', frame);
    const { hasRoad, kinds, services } = skin;
    this.sector = scene.add.graphics();
    this.icon = picture(`${kinds[0]}_black`);
    this.place = picture(placeOf(skin, 0));
    this.fill = picture(services[0]);
    this.filling = scene.add.container(0, 0, [this.place, this.fill]);
    if (hasRoad) {
      const middle = picture('clockInnerCircle');
      this.clock = scene.add.container(0, 0, [
        picture('clockColors'),
        this.sector,
        middle,
        this.icon,
      ]);
      // Later children lie on top: the sector darkens the colours, and the inner circle covers its
      // middle so that a ring remains.
      const rim = picture('clockWhite', RIM.x, RIM.y);
      this.group = scene.add.container(0, Y, [rim, this.clock, this.filling]);
    } else {
      // The hand points to nine o'clock in its picture.
      this.hand = picture('clock_arrow').setOrigin(0.8, 0.5);
      this.clock = scene.add.container(0, 0, [this.sector, this.hand, this.icon]);
      this.group = scene.add.container(0, 0, [this.clock, this.filling]);
    }
  }

  ask(service: number): void {
    this.icon.setFrame(`${this.skin.kinds[service]}_black`);
    this.change(this.clock);
  }

  receive(service: number): void {
    this.place.setFrame(placeOf(this.skin, service));
    this.fill.setFrame(this.skin.services[service]);
    this.change(this.filling);
  }

  hide(): void {
    this.group.setVisible(false);
  }

  /** The part of the patience or of the service that is over. */
  update(part: number): void {
    if (this.filling.visible) {
      const { width, height } = this.fill;
      // A tenth shows from the start: part 0.5 gives 0.55 of the height. The crop begins at height
      // - shown, so the picture fills from the bottom.
      const shown = height * (0.1 + 0.9 * part);
      this.fill.setCrop(0, height - shown, width, shown);
      return;
    }
    // A quarter turn brings the hand from nine to twelve o'clock; part 0.25 gives 180 degrees,
    // which is three o'clock.
    this.hand?.setAngle(90 + 360 * part);
    // Graphics keep what was drawn before, so the old sector has to go first, also when part is
    // back at 0.
    this.sector.clear();
    if (part === 0) return;
    const radius = this.hand ? 1.4 * this.hand.height : DIAL_RADIUS;
    // Starts at twelve o'clock and runs clockwise: part 0.25 ends at angle 0, level with the hand.
    this.sector
      .fillStyle(DARK_GREY)
      .slice(0, 0, radius, -QUARTER, 4 * QUARTER * part - QUARTER)
      .fillPath();
  }

  private change(shown: Phaser.GameObjects.Container): void {
    this.group.setVisible(true);
    for (const part of [this.clock, this.filling]) part.setVisible(part === shown);
  }
}
