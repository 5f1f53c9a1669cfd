import type { Point } from '#task-framework/core/screen-points';
import { popIn } from '#task-framework/game/marks';
import { SHARPNESS } from './figures';
import type { Game } from './game';
import type { Digit, Order } from './rules';

/** The frames of the seven colours; each has a shape of its own, too. */
export const COLORS = ['amarillo', 'azul', 'morado', 'naranja', 'rojo', 'rosa', 'verde'] as const;
export type Color = (typeof COLORS)[number];
export type Palette = Readonly<Record<Order, Color>>;

export const LOOKS = ['boton', 'boton_bien', 'boton_mal'] as const;
type Look = (typeof LOOKS)[number];
export const frameOf = (color: Color, look: Look = 'boton') => `${look}_${color}.png`;

export const GROWTH_MS = 200;

/** A key of the grid, with its number until that has been found. */
export class Key {
  readonly group: Phaser.GameObjects.Container;
  digit?: Digit;
  private readonly picture: Phaser.GameObjects.Image;
  /** The coloured face with the number on it. */
  private readonly innerKey: Phaser.GameObjects.Container;
  private readonly face: Phaser.GameObjects.Image;
  private readonly figure: Phaser.GameObjects.Image;
  /** The last tap on it shows whether it was right or wrong. */
  private isMarked = false;

  constructor(
    private readonly task: Game,
    private readonly colors: Palette,
    { x, y }: Point,
    scale: number,
    onTap: () => void,
  ) {
    const { scene } = task;
    this.picture = scene.add.image(0, 0, 'atlas_new', 'fondo-tecla.png');
    this.picture.setInteractive({ cursor: 'pointer' }).on('pointerdown', onTap);
    this.face = scene.add.image(0, 0, 'atlas_new', frameOf(COLORS[0]));
    this.figure = scene.add.image(0, 0, 'numbers', '1').setScale(1 / SHARPNESS);
    this.innerKey = scene.add.container(0, 0, [this.face, this.figure]).setVisible(false);
    this.group = scene.add.container(x, y, [this.picture, this.innerKey]).setScale(scale);
  }

  get takesTaps(): boolean {
    return this.digit !== undefined && !this.isMarked;
  }

  /** The tutorial locks keys. */
  enable(isEnabled: boolean): void {
    if (!this.takesTaps) return;
    this.group.setAlpha(isEnabled ? 1 : 0.5);
    this.picture.input!.enabled = isEnabled;
  }

  /** Its number grows on it after a while. */
  grow(digit: Digit, afterMs: number): void {
    this.digit = digit;
    const { trial } = this.task;
    trial.after(afterMs, () => {
      this.show(digit);
      trial.tween(this.innerKey.setScale(0.01), { scale: 1 }, GROWTH_MS);
    });
  }

  markRight(): void {
    this.mark('boton_bien');
    this.pop();
  }

  markWrong(): void {
    this.mark('boton_mal');
  }

  unmark(): void {
    if (this.digit) this.show(this.digit);
  }

  /** A found key takes a new number. */
  renew(digit: Digit | undefined): void {
    if (!digit) return;
    this.digit = digit;
    this.show(digit);
    this.pop();
  }

  /** A found key stays empty. */
  empty(): void {
    this.digit = undefined;
    this.innerKey.destroy();
    this.picture.disableInteractive();
  }

  destroy(): void {
    this.group.destroy();
  }

  private show({ number, order }: Digit): void {
    this.isMarked = false;
    this.face.setFrame(frameOf(this.colors[order]));
    this.figure.setFrame(String(number));
    this.innerKey.setVisible(true);
  }

  private mark(look: Look): void {
    this.isMarked = true;
    this.face.setFrame(frameOf(this.colors[this.digit!.order], look));
  }

  private pop(): void {
    popIn(this.task.trial, this.innerKey.setScale(1));
  }
}
