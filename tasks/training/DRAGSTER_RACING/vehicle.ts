/*
 * Shows one racer as a group of pictures: body, parachute, arrow, place badge and explosion
 * clouds. The lane is fixed at construction and decides the color and the x, while update moves
 * the group along y. reset has to come before a race, as it chooses the body's frame and places
 * the other parts by its height. The remaining methods only fade or scale those parts with tweens
 * of the trial.
 */
import { back } from '#task-framework/core/easings';
import type { Timed } from '#task-framework/core/engine-clock';
import { DisplayPart } from './display-part';
import { addFilm, addTurningArrow } from './film';
import type { Game } from './game';
import type { Layout } from './layout';
import { ROAD_PLAYER_LANE, type Vehicle } from './rules';
import { VEHICLE_COLORS, type VehicleType } from './vehicle-types';

/** From the left end of the road's picture. */
const FIRST_LANE = 689;
const ROAD_LANE_WIDTH = 136.3;
const SCALE = 0.95;

/** The middle line of each picture, and where the parachute is tied on: shares of width and height. */
const SHAPES: Record<VehicleType, { middle: number; rear: number }> = {
  moto: { middle: 0.56, rear: 0.71 },
  mini: { middle: 0.55, rear: 0.87 },
  jeep: { middle: 0.5, rear: 0.81 },
  bus: { middle: 0.5, rear: 0.89 },
  delorean: { middle: 0.5, rear: 0.89 },
  truck: { middle: 0.5, rear: 0.83 },
};
/** The marker stands behind the parachute's place. */
const MARKER_GAP = 0.15;
const MARKER_MS = 1700;

const CLOUDS = [
  { frame: 'explosion_1', y: 0.2, ms: 500, delay: 0 },
  { frame: 'explosion_2', y: 0.25, ms: 250, delay: 100 },
  { frame: 'explosion_3', y: 0.25, ms: 250, delay: 100 },
];

/** A racer as it is seen, with its place at the front and its parachute behind. */
export class DragsterVehicle extends DisplayPart {
  /** The badge with the place. */
  readonly positionSprite: Phaser.GameObjects.Image;
  private readonly body: Phaser.GameObjects.Image;
  private readonly parachute: Phaser.GameObjects.Sprite;
  private readonly arrow: Phaser.GameObjects.Sprite;
  /**
   * In the order of CLOUDS: reset and explode pair the two by index.
   */
  private readonly clouds: readonly Phaser.GameObjects.Image[];
  /**
   * The last fade-out of the parachute, kept so that it can be cancelled.
   */
  private folding?: Timed;

  constructor(
    task: Game,
    private readonly lane: number,
  ) {
    super(task);
    this.arrow = addTurningArrow(task).setOrigin(0.5, 0);
    this.parachute = addFilm(task, 'parachute', 2, 18).setOrigin(0.5, 0);
    this.body = task.scene.add.image(0, 0, 'atlas_vehicles', 'mini_white');
    this.group.add([this.arrow, this.parachute, this.body]);
    this.positionSprite = this.add('position_1').setOrigin(0.5, 0.8);
    this.clouds = CLOUDS.map(({ frame }) => this.add(frame));
  }

  /**
   * Keeps the present y, which belongs to update. Lane 2, for example, gets x = road.x + 689 + 2 *
   * 136.3 = road.x + 961.6.
   */
  override layOut({ road, stretch }: Layout): void {
    const x = road.x + FIRST_LANE + ROAD_LANE_WIDTH * this.lane;
    this.putAt({ x, y: this.group.y, scale: SCALE }, stretch);
  }

  /** As it stands on the start line. */
  reset(type: VehicleType): void {
    const { middle, rear } = SHAPES[type];
    this.body.setFrame(`${type}_${VEHICLE_COLORS[this.lane]}`).setOrigin(middle, 0);
    // Read after setFrame, because the height is that of the frame. With a moto 200 high, the
    // parachute goes to 142 and the arrow to 172.
    const { height } = this.body;
    this.parachute.setY(rear * height).setAlpha(0);
    this.arrow.setY((rear + MARKER_GAP) * height).setAlpha(0);
    this.clouds.forEach((cloud, i) => cloud.setY(CLOUDS[i].y * height).setScale(0));
    // A fade-out still waiting from before would otherwise hide the parachute when it opens next.
    this.task.trial.remove(this.folding);
  }

  /**
   * A finalPosition of 0 counts as not yet set, and the badge then shows the running place.
   */
  update({ position, finalPosition }: Vehicle, y: number): void {
    this.group.y = y;
    this.positionSprite.setFrame(`position_${finalPosition || position}`);
  }

  /** Shows players which vehicle is theirs. */
  showArrow(): void {
    if (this.lane !== ROAD_PLAYER_LANE) return;
    const { trial } = this.task;
    // Starts from onEnd, so the arrow is fully visible for 1700 ms between its two fades, 2300 ms
    // in all.
    const hide = () => trial.tween(this.arrow, { alpha: 0 }, 300, { delay: MARKER_MS });
    trial.tween(this.arrow, { alpha: 1 }, 300, { onEnd: hide });
  }

  openParachute(): void {
    this.task.trial.tween(this.parachute.setAlpha(1).setScale(0), { scale: 1 }, 300, {
      ease: back.out,
    });
  }

  /**
   * Another call drops the earlier fade and begins the wait of a second anew.
   */
  foldParachute(): void {
    this.task.trial.remove(this.folding);
    this.folding = this.task.trial.tween(this.parachute, { alpha: 0 }, 150, { delay: 1000 });
  }

  /**
   * The clouds appear at full size at once and only shrink: the first is gone after 500 ms, the
   * others hold for 100 ms and are gone after 350.
   */
  explode(): void {
    this.clouds.forEach((cloud, i) => {
      const { ms, delay } = CLOUDS[i];
      this.task.trial.tween(cloud.setScale(1), { scale: 0 }, ms, { delay });
    });
  }
}
