/*
 * Shows the state of a Ride as a motorbike, without changing that state. The constructor builds
 * the pictures once, and update then sets height, lean, blinking and wind anew from the ride it is
 * given. leap and showExplosion run beside it as tweens on the engine clock. They touch scale and
 * dust, which update leaves alone, so the two don't get in each other's way.
 */
import { quad } from '#task-framework/core/easings';
import type { Game } from './game';
import { type Group, middleOf } from './lanes';
import { BLINK_MS, MAX_PLAYER_SPEED, PLAYER_X, type Ride, isImmune, laneChangeOf } from './rules';
import { CLOUDS, type Skin } from './skins';

/** Degrees by which the motorbike leans into a lane change. */
const LEAN = 14;
const LEAP = { scale: 1.5, ms: 220 };
const WIND = [-26, 0, 26];
const CLOUD = { size: 150, ms: 200, everyMs: 50 };

/** The motorbike, with the wind behind it and the dust of a crash. */
export class Rider {
  readonly group: Phaser.GameObjects.Container;
  private readonly player: Phaser.GameObjects.Image;
  private readonly wind: Phaser.GameObjects.Container;
  /**
   * Not part of the group: the dust stays where the crash was, even if the motorbike changes lanes
   * meanwhile.
   */
  private readonly explosion: Phaser.GameObjects.Container;

  constructor(
    private readonly task: Game,
    ground: Group,
    { playerScale, hasRoad }: Skin,
  ) {
    const { add } = task.scene;
    this.player = add.image(0, 0, 'atlas', 'player').setScale(playerScale);
    const { displayWidth: width, displayHeight: height } = this.player;
    // The origin at the right end lets the streaks trail off to the left, and the middle one
    // starts 20 pixels further back.
    const streaks = WIND.map((y, i) =>
      add.rectangle(-width / 2 - 20 * (i % 2), y, 90, 5, 0xffffff).setOrigin(1, 0.5),
    );
    // Without a drawn road the container stays empty, so update can set its alpha and scale
    // without asking for the skin.
    this.wind = add.container(0, 0, hasRoad ? streaks : []);
    const hints = hasRoad ? [] : this.drawHints(width, height);
    this.group = add.container(PLAYER_X, 0, [this.wind, this.player, ...hints]);
    this.explosion = add.container(
      0,
      0,
      CLOUDS.map((frame) => add.image(0, 0, 'atlas', frame)),
    );
    this.explosion.setVisible(false);
    ground.add([this.group, this.explosion]);
  }

  update(ride: Ride): void {
    const { playerLaneIndex: lane, lastLane, ms, immuneUntilMs, playerSpeed } = ride;
    const part = laneChangeOf(ride);
    // Halfway from lane 3 to lane 2 this is the middle of "lane 2.5", and the lean is at its full
    // -14 degrees. Once the change is over `part` stays at 1, which gives the new lane and no
    // lean.
    this.group.y = middleOf(lastLane + (lane - lastLane) * part);
    this.player.angle = Math.sign(lane - lastLane) * LEAN * Math.sin(Math.PI * part);
    // It goes and comes back, again and again, and ends in full sight.
    const blink = ((immuneUntilMs - ms) / BLINK_MS) % 2;
    // With 1200 ms left the picture is in full sight, with 1050 ms gone, with 900 ms back. That it
    // ends in full sight needs IMMUNE_MS to be an even number of blinks.
    this.player.alpha = isImmune(ride) ? Math.abs(1 - blink) : 1;
    // Runs from 0 at speed 1 to 1 at top speed: at speed 2 it is 0.5, so the wind has alpha 0.3
    // and 0.8 of its length.
    const haste = (playerSpeed - 1) / (MAX_PLAYER_SPEED - 1);
    this.wind.setAlpha(0.6 * haste).setScale(0.4 + 0.8 * haste, 1);
  }

  updateScale(ratio: number): void {
    this.group.scaleX = this.explosion.scaleX = ratio;
  }

  /** For joy, at the end of a trial that was won. */
  leap(): void {
    const { player, task } = this;
    // Multiples of the present scale, as the skins differ: 0.7 grows to 1.05. The picture inside
    // the group is scaled, so the ratio set by updateScale stays.
    const high = { scaleX: LEAP.scale * player.scaleX, scaleY: LEAP.scale * player.scaleY };
    task.engineClock.tween(player, high, LEAP.ms, { ease: quad.out, yoyo: true });
  }

  /** A cloud of dust puffs up and sinks again. */
  showExplosion(): void {
    const { engineClock } = this.task;
    const { size, ms, everyMs } = CLOUD;
    this.explosion.setPosition(this.group.x, this.group.y).setVisible(true);
    (this.explosion.list as Phaser.GameObjects.Image[]).forEach((cloud, i) => {
      // Every crash uses the same pictures, so they go back to nothing before they grow again.
      cloud.setDisplaySize(0, 0).setAlpha(0);
      const full = { displayWidth: size, displayHeight: size, alpha: 1 };
      engineClock.tween(cloud, full, ms, { delay: i * everyMs, yoyo: true });
    });
    engineClock.after(CLOUDS.length * everyMs + ms, () => this.explosion.setVisible(false));
  }

  /** Small arrows for the four ways to steer. */
  private drawHints(width: number, height: number): Phaser.GameObjects.Triangle[] {
    const places = [
      { x: 0, y: -height, angle: 0 },
      { x: width, y: 0, angle: 90 },
      { x: 0, y: height, angle: 180 },
      { x: -width, y: 0, angle: 270 },
    ];
    // One triangle that points up, turned clockwise in quarter turns.
    return places.map(({ x, y, angle }) =>
      this.task.scene.add
        .triangle(x, y, 0, 20, 10, 0, 20, 20, 0xffffff, 0.3)
        .setScale(1.1, 1.3)
        .setAngle(angle),
    );
  }
}
