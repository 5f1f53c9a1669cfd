import { cubic } from '#task-framework/core/easings';
import type { Timed } from '#task-framework/core/engine-clock';
import { fadeOut } from '#task-framework/game/marks';
import { EXPLOSION } from './frames';
import type { FieldView } from './field-view';
import { FADE_MS, type Figure, addPicture, placeOf } from './figures';
import type { Bomb } from './items';

const BELOW = 2;
const PULSE_MS = 400;
const PULSE = 0.08;

/** Each frame of the explosion lasts 20 ms; the first ones come more than once. */
const FRAMES = [0, 0, 0, 1, 1, 2, 2, 3, 3, 4].map((i) => EXPLOSION[i]);
const FRAME_MS = 20;

/** Breathes, until it explodes or goes away. */
export class BombFigure implements Figure {
  readonly picture: Phaser.GameObjects.Image;
  private readonly breath: Timed;

  constructor(
    private readonly view: FieldView,
    private readonly bomb: Bomb,
  ) {
    const { trial } = view.task;
    const picture = (this.picture = addPicture(view, 'bomb', bomb.cell!, BELOW));
    trial.tween(picture.setAlpha(0), { alpha: 1 }, FADE_MS);
    const scale = picture.scaleX + PULSE;
    this.breath = trial.tween(picture, { scaleX: scale, scaleY: scale }, PULSE_MS, {
      ease: cubic.out,
      yoyo: true,
      repeat: Infinity,
    });
  }

  update(): void {
    this.picture.setPosition(...placeOf(this.view, this.bomb.cell!, BELOW));
  }

  remove(): void {
    const { trial } = this.view.task;
    trial.remove(this.breath);
    fadeOut(trial, this.picture, FADE_MS);
  }

  explode(): void {
    const { picture, view } = this;
    const { trial } = view.task;
    trial.remove(this.breath);
    const cloud = view.task.scene.make.image(
      { key: 'atlas_items', frame: FRAMES[0], x: picture.x, y: picture.y },
      false,
    );
    view.ground.add(cloud);
    const film = { frame: 0 };
    trial.tween(film, { frame: FRAMES.length - 1 }, FRAMES.length * FRAME_MS, {
      onUpdate: () => cloud.setFrame(FRAMES[Math.floor(film.frame)]),
      onEnd: () => {
        cloud.destroy();
        picture.destroy();
      },
    });
  }
}
