import { back } from '#task-framework/core/easings';
import type { Timed } from '#task-framework/core/engine-clock';
import type { Game } from './game';
import { type Screen, type Stimulus, cellOf } from './screen';

const FADE_MS = 500;
/** They appear one after the other. */
const FADE_DELAY_MS = 100;

/** The picture of something to choose. */
export class Item {
  readonly picture: Phaser.GameObjects.Image;
  private readonly appearing: Timed;

  constructor(
    private readonly task: Game,
    private readonly screen: Screen,
    readonly stimulus: Stimulus,
  ) {
    const { n, x, y } = stimulus;
    const { kind } = screen;
    this.picture = task.scene.make
      .image({ x, y, key: 'atlas-0', frame: kind.frameOf(n, 0, false) }, false)
      .setScale(kind.scaleOf(n))
      .setAlpha(0);
    const delay = FADE_DELAY_MS * (n - 1);
    this.appearing = task.trial.tween(this.picture, { alpha: 1 }, FADE_MS, { delay });
  }

  show(isOver: boolean): void {
    const { picture, stimulus, screen } = this;
    if (!stimulus.isVisible) return;
    picture.setPosition(stimulus.x, stimulus.y);
    const frame = screen.kind.frameOf(stimulus.n, cellOf(screen, stimulus), isOver);
    if (picture.frame.name !== frame) picture.setFrame(frame);
  }

  /** It has been chosen. */
  leave(): void {
    const { picture, stimulus, task } = this;
    const { x, y, width, height } = stimulus;
    stimulus.isVisible = false;
    task.trial.remove(this.appearing);
    task.trial.tween(picture, { alpha: 0 }, FADE_MS);
    const end = { scale: 0, x: x + width / 2, y: y + height / 2 };
    task.trial.tween(picture, end, FADE_MS, { ease: back.in });
  }
}
