import type { Point } from '#task-framework/core/screen-points';
import type { Factory } from './board';
import type { Game } from './game';

/** In the tutorial's second scene players cut as they like. */
export const TUTORIAL_FAKE_GAME_SCENARIO_NUMBER = 2;

const COLOUR = 0x990201;
const RIM = { thickness: 5, colour: 0xfffdf8 };
/** Pixels of the board, and for a fingertip of the page. */
const SIZE = 60;
const TOUCH_SIZE = 48;
const BLINK_MS = 300;

export interface SliceDetail {
  /** Whether the finger was lifted or put down. */
  release: boolean;
  ok: boolean;
  dot0: string;
  dot1?: string;
}

/** The two dots of a guided cut. In the tutorial a stroke has to lead from one to the other. */
export class SliceDots {
  dots: readonly Phaser.GameObjects.Ellipse[] = [];
  /** The dot on which the present stroke began. */
  private start?: string;

  constructor(
    private readonly task: Game,
    private readonly factory: Factory,
  ) {}

  /** Shows two dots, at percent of the board's width and height. */
  draw(points: readonly Point[]): void {
    this.clear();
    const { scene, trial, designSize } = this.task;
    this.dots = points.map(({ x, y }, i) => {
      const dot = scene.add
        .ellipse((x * designSize.width) / 100, (y * designSize.height) / 100, SIZE, SIZE, COLOUR)
        .setStrokeStyle(RIM.thickness, RIM.colour)
        .setName(`tutorial_dot_${i}`)
        .setInteractive({ cursor: 'pointer' });
      trial.tween(dot, { alpha: 0.25 }, BLINK_MS, { yoyo: true, repeat: Infinity });
      return dot;
    });
    this.factory.table.add(this.dots as Phaser.GameObjects.Ellipse[]);
    this.layOut();
  }

  /** The board may be stretched: the dots look round all the same. */
  layOut(): void {
    const { pixels } = this.task.view!;
    const { scaleX, scaleY } = this.factory.table;
    const [across, down] = [pixels.x / scaleX, pixels.y / scaleY];
    const width = Math.max(SIZE, TOUCH_SIZE * across);
    for (const dot of this.dots) dot.setSize(width, width * (down / across));
  }

  clear(): void {
    for (const dot of this.dots) dot.destroy();
    this.dots = [];
    this.start = undefined;
  }

  /** Whether a stroke may begin here, or end here with a cut. */
  admit({ x, y }: Point, release: boolean): boolean {
    const { task, factory } = this;
    const isFree = factory.scenario?.number === TUTORIAL_FAKE_GAME_SCENARIO_NUMBER;
    if (!task.isTutorial() || isFree) return true;

    const { start } = this;
    const dot = this.dots.find((candidate) => candidate.getBounds().contains(x, y))?.name;
    this.start = release ? undefined : dot;
    if (!dot) return false;
    const ok = !release || (start !== undefined && start !== dot);
    factory.emit('factory:slice_tutorial', { release, ok, dot0: dot, dot1: this.start });
    return ok;
  }
}
