/*
 * Lets a lit lily drift across the pond on a random path and reports when it is over. Its place is
 * kept in pond coordinates between crossings, and show converts it with the current view, so
 * layOut has to run before cross.
 */
import { GAME_SIZE } from '#host-contract/task-keys';
import { quad } from '#task-framework/core/easings';
import type { EngineClock } from '#task-framework/core/engine-clock';
import { getRandom, randomFraction } from '#task-framework/core/random';
import { customScale } from './lily';
import { DISTRACTOR_POSITIONS, MIDDLE, type PondView, placeInView, pointOnCurve } from './pond';

const CROSSING_MS = 4000;

/** A lit lily that has come loose, and drifts over the pond from where it went last. */
export class Distractor {
  private readonly sprite: Phaser.GameObjects.Image;
  private place = MIDDLE;
  private view!: PondView;

  constructor(
    group: Phaser.GameObjects.Container,
    private readonly trial: EngineClock,
  ) {
    this.sprite = group.scene.add.image(0, 0, 'atlas', 'on01');
    this.hide();
    group.add(this.sprite);
  }

  hide(): void {
    this.sprite.setVisible(false);
  }

  /**
   * Placing the sprite again at once keeps it right when the view changes in the middle of a
   * crossing.
   */
  layOut(view: PondView): void {
    this.view = view;
    this.show();
  }

  cross(onEnd: () => void): void {
    const path = getRandom(DISTRACTOR_POSITIONS)!.map(([x, y]) => ({
      x: x * GAME_SIZE.width,
      y: y * GAME_SIZE.height,
    }));
    if (randomFraction() > 0.5) path.reverse();
    // A path that starts further right than it ends keeps the image as drawn; the other way round,
    // the negative scale mirrors it.
    const facing = path[0].x > path[path.length - 1].x ? 1 : -1;
    this.sprite.setVisible(true).setScale(facing * customScale(), customScale());

    // Beginning with the last place avoids a jump to the start of the new path.
    const curve = [this.place, ...path];
    const way = { share: 0 };
    this.trial.tween(way, { share: 1 }, CROSSING_MS, {
      ease: quad.out,
      onUpdate: () => {
        this.place = pointOnCurve(curve, way.share);
        this.show();
      },
      onEnd: () => {
        this.hide();
        onEnd();
      },
    });
  }

  private show(): void {
    const { x, y } = placeInView(this.place, this.view);
    this.sprite.setPosition(x, y);
  }
}
