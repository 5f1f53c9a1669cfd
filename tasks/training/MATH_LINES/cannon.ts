import type { Point } from '#task-framework/core/screen-points';
import { cubic } from '#task-framework/core/easings';
import type { Game } from './game';
import { LAYOUTS } from './layout';
import { SMOKE } from './pictures';
import type { LayoutId } from './track';

const SCALE = 0.8333;
/** The gun turns beside the middle of its base, at this part of its own height. */
const PIVOT = { right: 54, height: 0.645 };
const RECOIL = 0.86;
const RECOIL_MS = 180;
const PUFF_FRAMES_PER_S = 10;

/** Makes the puff, once for the whole run. */
export function makeSmoke({ anims }: Phaser.Scene): void {
  const frames = SMOKE.map((frame) => ({ key: 'atlas', frame }));
  anims.create({ key: 'smoke', frames, frameRate: PUFF_FRAMES_PER_S, hideOnComplete: true });
}

/** A base with a gun that turns on it. */
export class Cannon {
  readonly cannonBase: Phaser.GameObjects.Image;
  readonly cannonGun: Phaser.GameObjects.Image;
  /** Milliseconds from one shot to the next. */
  shootRate = 200;
  private nextShoot = 0;
  private readonly scale: number;

  constructor(
    private readonly task: Game,
    layout: LayoutId,
  ) {
    const { x, y, scale = SCALE } = LAYOUTS[layout].cannon;
    const { scene } = task;
    this.scale = scale;
    this.cannonBase = scene.add.image(x, y, 'atlas', 'canon-base.png').setScale(scale);
    this.cannonGun = scene.add
      .image(x + PIVOT.right, y, 'atlas', 'canon.png')
      .setOrigin(0.5, PIVOT.height)
      .setScale(scale);
  }

  /** 0 degrees is straight up, and angles grow clockwise. */
  set angle(degrees: number) {
    this.cannonGun.angle = degrees;
  }

  aimAt({ x, y }: Point, isReversed = false): void {
    const { cannonGun: gun } = this;
    this.angle = (Math.atan2(gun.y - y, gun.x - x) * 180) / Math.PI - 90 + (isReversed ? 180 : 0);
  }

  /** Where a token leaves the gun, or nothing while the gun isn't ready. */
  shoot(): Point | undefined {
    const { task, cannonGun: gun } = this;
    const now = task.engineClock.ms;
    if (now < this.nextShoot) return undefined;
    this.nextShoot = now + this.shootRate;

    const length = 0.6 * gun.height * this.scale;
    const muzzle = {
      x: gun.x + length * Math.sin(gun.rotation),
      y: gun.y - length * Math.cos(gun.rotation),
    };
    const smoke = task.scene.add.sprite(muzzle.x, muzzle.y, 'atlas').setOrigin(0.5, 0.8);
    gun.parentContainer.add(smoke.setAngle(gun.angle).play('smoke'));
    smoke.once('animationcomplete', () => smoke.destroy());
    gun.scaleY = RECOIL * this.scale;
    task.trial.tween(gun, { scaleY: this.scale }, RECOIL_MS, { ease: cubic.out });
    return muzzle;
  }
}
