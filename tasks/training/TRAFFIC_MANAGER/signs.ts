/*
 * Shows short-lived pictures on top of the town: a sign where a vehicle has left, a sign with
 * smoke where a lane is jammed, and clouds where vehicles have crashed. All of them go through
 * `add` into one container, which `clear` empties. Their angle and size come from `view`, so that
 * they look right when the town is turned or stretched. They are timed by the trial and destroy
 * themselves.
 */
import type { Point } from '#task-framework/core/screen-points';
import { DeviceDetector } from '#task-framework/core/device-detector';
import { back } from '#task-framework/core/easings';
import { randomFraction } from '#task-framework/core/random';
import { fadeOut } from '#task-framework/game/marks';
import { NO_INSETS } from '#task-framework/game/phaser/fit';
import { AssetNames } from './asset-names';
import type { Track, Vehicle } from './driving';
import type { Game } from './game';
import type { Hud } from './hud';
import type { Lane } from './lights';
import { DESIGN } from './town';
import { viewLying } from './town-view';

const SHOWN_MS = 1000;
const SMALL = 0.8;
/**
 * The number picks the picture of a puff and also sets how long it grows.
 */
const PUFFS = [1, 2, 3, 4];
/** On desktops the sign of a lane from above leaves room at the top. */
const BELOW_TOP = 150;

/** Marks that show for a moment: what came through, what got stuck and what crashed. */
export class Signs {
  /**
   * Read whenever a sign is made; signs that are already shown keep their angle and size.
   */
  view = viewLying(1, NO_INSETS);
  readonly group: Phaser.GameObjects.Container;

  constructor(
    private readonly task: Game,
    private readonly hud: Hud,
  ) {
    this.group = task.scene.add.container();
  }

  clear(): void {
    // Destroys the pictures as well, rather than just letting go of them.
    this.group.removeAll(true);
  }

  /** Where the vehicle has left the town. */
  showArrival({ track }: Vehicle): void {
    // With sense 1 a vehicle drives towards greater coordinates, so it leaves at the right or at
    // the bottom.
    this.showAtEdge(AssetNames.getSuccessfulName(), 1, track, track.sense === 1);
  }

  /** Where the lane begins. */
  showJam(lane: Lane): Phaser.GameObjects.Image {
    const sign = this.showAtEdge(
      AssetNames.getTrafficJamName(),
      SMALL,
      lane,
      lane.sense === -1,
      true,
    );
    const { x, y, displayWidth, displayHeight } = sign;
    for (const side of [-1, 1]) {
      if (lane.isVertical) this.putSmoke(x + (side * displayWidth) / 3, y);
      else this.putSmoke(x, y + (side * displayHeight) / 3);
    }
    // The smoke was added after the sign and would cover it.
    this.group.bringToTop(sign);
    return sign;
  }

  showExplosion(a: Point, b: Point): void {
    const between = (share: number) => ({
      x: a.x + share * (b.x - a.x),
      y: a.y + share * (b.y - a.y),
    });
    // One large cloud halfway and two smaller ones at the quarters: for x from 100 to 200 they
    // stand at 150, 125 and 175.
    this.explode(between(0.5), 1);
    this.explode(between(0.25), 0.6);
    this.explode(between(0.75), 0.6);
  }

  private explode({ x, y }: Point, size: number): void {
    const cloud = this.add(AssetNames.getExplosionName(), x, y).setScale(0);
    // Grows from nothing a little beyond its size and back, then is gone.
    this.task.trial.tween(cloud, this.sizeOf(size), SHOWN_MS, {
      ease: back.out,
      onEnd: () => cloud.destroy(),
    });
  }

  private showAtEdge(
    name: string,
    scale: number,
    track: Track,
    isAtEnd: boolean,
    isEntry = false,
  ): Phaser.GameObjects.Image {
    const { hud, task, view } = this;
    const { insets, isTurned, length } = view;
    const { scaleX, scaleY } = this.sizeOf(scale);
    const sign = this.add(name, 0, 0).setScale(scaleX, scaleY);
    // Between 0.3 and 0.7, so a sign lies up to a fifth of its size off the middle of the track,
    // and signs at the same edge seldom cover each other exactly.
    const across = 0.3 + 0.4 * randomFraction();
    // As the track is seen.
    const isUpright = track.isVertical !== isTurned;
    sign.setOrigin(isUpright ? across : 0.5, isUpright ? 0.5 : across);
    // Half of its size along the track, which keeps the whole sign inside the edge.
    const half = (isUpright ? sign.displayHeight : sign.displayWidth) / 2;

    if (track.isVertical) {
      const bottom = task.designSize.height - insets.bottom;
      const top = insets.top + (isEntry && !DeviceDetector.isMobile() ? BELOW_TOP : 0);
      sign.setPosition(track.centre, isAtEnd ? bottom - half : top + half);
    } else {
      const x = isAtEnd ? DESIGN.width - insets.right - half : insets.left + half;
      sign.setPosition(x, track.centre);
    }
    // The plate would hide half of it.
    const plate = hud.panel.getBounds();
    const isCovered = Phaser.Geom.Intersects.RectangleToRectangle(sign.getBounds(), plate);
    // In a turned town the left end is at the bottom of the page, where the plate is. Its height
    // is divided by `length` to get from the page to the town's own measure.
    if (isCovered && isTurned) sign.x = plate.height / length + half;
    else if (isCovered) sign.y = plate.top - sign.displayHeight / 2;
    task.trial.after(SHOWN_MS, () => sign.destroy());
    return sign;
  }

  /** Puffs that grow one after the other, and fade together. */
  private putSmoke(x: number, y: number): void {
    const { trial } = this.task;
    // Each puff starts when the one before is full: at 0, 80, 240 and 480 ms. After the loop
    // `delay` is 800, when all begin to fade.
    let delay = 0;
    const puffs = PUFFS.map((k) => {
      const puff = this.add(AssetNames.getSmokeName(k), x, y).setScale(0);
      trial.tween(puff, this.sizeOf(SMALL), 80 * k, { delay });
      delay += 80 * k;
      return puff;
    });
    for (const puff of puffs) fadeOut(trial, puff, 75, delay);
  }

  /** Signs keep their shape where the page stretches the town. */
  private sizeOf(scale: number) {
    const { isTurned, ratio } = this.view;
    const narrow = ratio * scale;
    // The page stretches the town along its x axis. Pictures in a turned town stand at a right
    // angle to it, so there it is their height that must be narrowed.
    return isTurned ? { scaleX: scale, scaleY: narrow } : { scaleX: narrow, scaleY: scale };
  }

  private add(name: string, x: number, y: number): Phaser.GameObjects.Image {
    const image = this.task.scene.add.image(x, y, 'atlas', name).setAngle(this.view.angle);
    this.group.add(image);
    return image;
  }
}
