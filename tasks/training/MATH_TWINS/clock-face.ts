import { PANEL } from './layout';

export const CLOCK_FIGURE = { width: 24, height: 34, fontSize: 40 };
export const clockFigure = (digit: number | string) => `clock_${digit}`;

/** Where the figures stand on the panel, which has the signs between them. */
const X = 0.525 * PANEL.width;
const Y = 0.474 * PANEL.height + 4;
const PLACES = [0, 1, 2.5, 3.5, 5, 6];

/** The figures of the clock. They change all the time, and a text would be drawn anew each time. */
export class ClockFace {
  readonly group: Phaser.GameObjects.Container;
  private readonly figures: readonly Phaser.GameObjects.Image[];

  constructor(scene: Phaser.Scene) {
    const frame = clockFigure(0);
    this.figures = PLACES.map((place) =>
      scene.make.image({ key: 'atlas', frame, x: place * CLOCK_FIGURE.width }, false).setOrigin(0),
    );
    this.group = scene.add.container(X, Y, [...this.figures]);
  }

  /** As in "01:05.43". */
  show(time: string): void {
    const digits = time.replace(/\D/g, '');
    this.figures.forEach((figure, i) => figure.setFrame(clockFigure(digits[i])));
  }
}
