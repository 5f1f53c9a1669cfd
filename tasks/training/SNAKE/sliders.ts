import type { Controls } from './controls';
import type { Game } from './game';
import type { Direction } from './grid';

const SCALE = 0.2;
/** A direction counts from here on, as a share of the bar. */
const NEAR_END = 0.15;

/** An upright slider at the left of the board and a level one at its right. Their knobs go back to the middle. */
export class Sliders implements Controls {
  readonly needSides = true;
  private readonly sliders: readonly Slider[];

  constructor(task: Game, { left, right }: { left: number; right: number }) {
    const { width, height } = task.designSize;
    this.sliders = [
      new Slider(task, left / 2, height / 2, ['up', 'down']),
      new Slider(task, width - right / 2, height / 2, ['left', 'right']),
    ];
  }

  direction(): Direction | undefined {
    return this.sliders.map((slider) => slider.direction).find((one) => one !== undefined);
  }

  destroy(): void {
    for (const slider of this.sliders) slider.destroy();
  }
}

class Slider {
  private readonly bar: Phaser.GameObjects.Image;
  private readonly knob: Phaser.GameObjects.Image;
  /** How far the knob gets from the middle, and from where on it counts. */
  private readonly reach: number;
  private readonly threshold: number;

  constructor(
    { scene }: Game,
    x: number,
    y: number,
    private readonly ends: readonly [Direction, Direction],
  ) {
    const add = (frame: string) => scene.add.image(x, y, 'atlas_input', frame).setScale(SCALE);
    const isUpright = ends[0] === 'up';
    const bar = (this.bar = add('slider_bar').setAngle(isUpright ? 90 : 0));
    const knob = (this.knob = add('slider_button').setInteractive({ draggable: true }));
    this.reach = (bar.displayWidth - knob.displayWidth) / 2;
    this.threshold = this.reach - NEAR_END * bar.displayWidth;

    const within = (way: number) => Math.min(Math.max(way, -this.reach), this.reach);
    knob.on('drag', (_pointer: unknown, toX: number, toY: number) => {
      if (isUpright) knob.setY(y + within(toY - y));
      else knob.setX(x + within(toX - x));
    });
    knob.on('dragend', () => knob.setPosition(x, y));
  }

  get direction(): Direction | undefined {
    const way = this.knob.x - this.bar.x + this.knob.y - this.bar.y;
    if (Math.abs(way) < this.threshold) return undefined;
    return this.ends[way < 0 ? 0 : 1];
  }

  destroy(): void {
    this.bar.destroy();
    this.knob.destroy();
  }
}
