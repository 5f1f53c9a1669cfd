import type { Timed } from '#task-framework/core/engine-clock';
import { DisplayPart } from './display-part';
import type { Game } from './game';

/** The window in the pin, from its tip. */
const WINDOW_Y = -105;
const WINDOW_RADIUS = 35;
const TOP = -Math.PI / 2;
/** A whole turn would leave nothing to draw. */
const FULL = 359.9;

/** Stands on the key that has to be pressed, and shows how the time runs out. */
export class KeyPin extends DisplayPart {
  private readonly picture: Phaser.GameObjects.Image;
  private readonly graphics: Phaser.GameObjects.Graphics;
  private clock?: Timed;

  constructor(task: Game) {
    super(task);
    this.picture = this.add('key_pin_background').setOrigin(0.5, 1);
    this.graphics = task.scene.add.graphics({ x: 0, y: WINDOW_Y });
    this.group.add(this.graphics);
  }

  standOn(x: number, y: number): void {
    this.picture.setFrame('key_pin_background');
    this.graphics.clear();
    this.group.setPosition(x, y);
    this.show(100);
  }

  fillWithin(ms: number): void {
    const fill = { angle: 0 };
    this.clock = this.task.trial.tween(fill, { angle: FULL }, ms, {
      onUpdate: () => this.draw(fill.angle),
    });
  }

  judge(isCorrect: boolean): void {
    this.task.trial.remove(this.clock);
    this.picture.setFrame(isCorrect ? 'key_pin_ok' : 'key_pin_error');
    if (isCorrect) this.graphics.clear();
  }

  override hide(ms = 0): void {
    this.task.trial.remove(this.clock);
    super.hide(ms);
  }

  /** From the top, against the clock. */
  private draw(degrees: number): void {
    const end = TOP - Phaser.Math.DegToRad(degrees);
    this.graphics.clear().fillStyle(0).slice(0, 0, WINDOW_RADIUS, TOP, end, true).fillPath();
  }
}
