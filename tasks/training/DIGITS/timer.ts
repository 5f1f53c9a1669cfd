import type { Game } from './game';
import { CLOCK, type Layout, SIGN } from './layout';
import { readClock } from './rules';
import { showTryPoints } from './try-effects';

const TEXT_SCALE = 0.87;
/** Between the clock and the time below it. */
const TEXT_GAP = 95;
/** Covers the filling to its edge. */
const DIAL_RADIUS = 76;
const DIAL_COLOUR = 0xfffdf8;

/** The clock of a grid. It fills up behind its needle, and the time that is left stands below it. */
export class Timer {
  readonly group: Phaser.GameObjects.Container;
  private readonly needle: Phaser.GameObjects.Image;
  /** Lies on the filling where the needle has not been: a mask would take a pass over the whole canvas. */
  private readonly cover: Phaser.GameObjects.Graphics;
  private readonly text: Phaser.GameObjects.Text;
  private readonly startMs: number;
  /** Seconds that wrong taps have cost. */
  private lost = 0;

  constructor(
    private readonly task: Game,
    { x, y, scale }: Layout['clock'],
    private readonly limit: number,
    private readonly onTimeIsUp: () => void,
  ) {
    const { scene, trial } = task;
    const add = (frame: string) => scene.add.image(0, 0, 'atlas_new', frame);
    const face = add('reloj.png');
    const filling = add('relleno-reloj.png');
    this.cover = scene.add.graphics();
    const glass = add('brillo.png');
    this.needle = add('manilla.png').setOrigin(0.5, 0.8);
    this.text = scene.add
      .text(0, (CLOCK * scale) / 2 + TEXT_GAP, '00:00', {
        fontFamily: 'Lato',
        fontStyle: 'bold',
        fontSize: 84,
        color: '#000000',
      })
      .setOrigin(0.5, 0)
      .setScale(TEXT_SCALE / scale);
    const sign = add('placa.png')
      .setY(this.text.y + this.text.displayHeight / 2)
      .setOrigin(0.5, (SIGN.height + SIGN.cord) / 2 / SIGN.height)
      .setScale(1 / scale);
    const parts = [sign, face, filling, this.cover, glass, this.needle, this.text];
    this.group = scene.add.container(x, y, parts).setScale(scale);
    this.startMs = trial.ms;
    this.update();
  }

  /** One step of play. */
  update(): void {
    const seconds = (this.task.trial.ms - this.startMs) / 1000 + this.lost;
    const { isOver, text, angle } = readClock(this.limit, seconds);
    if (isOver) {
      this.onTimeIsUp();
      return;
    }
    if (text !== this.text.text) this.text.setText(text);
    this.needle.setAngle(angle);
    const top = -Math.PI / 2;
    this.cover
      .clear()
      .fillStyle(DIAL_COLOUR)
      .slice(0, 0, DIAL_RADIUS, top + Phaser.Math.DegToRad(angle), top + 2 * Math.PI)
      .fillPath();
  }

  /** A wrong tap costs time, perhaps all that is left. */
  take(seconds: number): void {
    this.lost += seconds;
    showTryPoints(this.task, this.group, -seconds, { scale: 0.65 });
    this.update();
  }

  destroy(): void {
    this.group.destroy();
  }
}
