import { cubic, quart } from '#task-framework/core/easings';
import type { Timed } from '#task-framework/core/engine-clock';
import type { Game } from './game';
import type { Position, Token } from './rules';

/** Pixels of the drawings, which are shown smaller. Positions count half tokens. */
export const TOKEN_WIDTH = 80;
export const TOKEN_HEIGHT = 94;
/** With the edge of a token at the right and below. */
export const FRAME = { width: 173, height: 204 };
/** The shadow's picture begins so far before the token's. */
export const SHADOW_REACH = 20;
const SCALE = 0.75;
/** How far each layer is moved to the left and up, in pixels of the board. */
const STEP = { x: 10, y: 12 };

const FLIGHT_MS = 250;
const AWAY = { x: -250, y: -250 };
const GLIDE_MS = 360;
const LANDING_WAY = 40;
const LANDING_DELAY_MS = 8;
const HINT_MS = 250;
const HINT_WAY = 10;
const HINT_TIMES = 4;

const HOVER_SUFFIX = '_hover';
export const lookOf = (face: string, isSelected: boolean) =>
  face + (isSelected ? HOVER_SUFFIX : '');

/** The upper left corner of a token on the board. */
const pixelsOf = ({ layer, x, y }: Position) => ({
  x: x * TOKEN_WIDTH * SCALE - layer * STEP.x,
  y: y * TOKEN_HEIGHT * SCALE - layer * STEP.y,
});

/** The middle of what the tokens cover, and its size. */
export function measure(tokens: readonly Token[]) {
  const corners = tokens.map(pixelsOf);
  const ends = (axis: 'x' | 'y', size: number) => {
    const places = corners.map((corner) => corner[axis]);
    return [Math.min(...places), Math.max(...places) + size * SCALE];
  };
  const [left, right] = ends('x', FRAME.width);
  const [top, bottom] = ends('y', FRAME.height);
  return {
    x: (left + right) / 2,
    y: (top + bottom) / 2,
    width: right - left,
    height: bottom - top,
  };
}

/** A token as it lies on the board. */
export class TokenPicture {
  readonly picture: Phaser.GameObjects.Image;
  readonly shadow: Phaser.GameObjects.Image;
  isHinted = false;
  private move?: Timed;

  constructor(
    private readonly task: Game,
    readonly token: Token,
    onPressed: () => void,
    /** Called while it moves. */
    private readonly redraw: () => void,
  ) {
    const { x, y } = pixelsOf(token);
    const add = (frame: string) =>
      task.scene.add.image(x, y, 'atlas', frame).setOrigin(0).setScale(SCALE);
    this.shadow = add('shadow').setDisplayOrigin(SHADOW_REACH, SHADOW_REACH);
    this.picture = add(token.face).setInteractive({ cursor: 'pointer' });
    this.picture.on('pointerdown', onPressed);
  }

  /** Shows the token as the round has it now. */
  update(isSelected: boolean): void {
    const { picture, token, isHinted } = this;
    picture.setFrame(lookOf(token.face, isSelected || isHinted));
    picture.input!.enabled = token.isFree && !isHinted;
  }

  /** A new board comes down column by column. */
  land(): void {
    const { x, y } = this.picture;
    this.glideFrom(x, y - LANDING_WAY, LANDING_DELAY_MS * this.token.x);
  }

  /** Beckons four times. Meanwhile it takes no taps. */
  hint(onEnd: () => void): void {
    const { picture } = this;
    this.isHinted = true;
    this.settle();
    const ends = { x: picture.x - HINT_WAY, y: picture.y - HINT_WAY };
    this.move = this.task.trial.tween(picture, ends, HINT_MS, {
      yoyo: true,
      repeat: HINT_TIMES - 1,
      onUpdate: this.redraw,
      onEnd: () => {
        this.isHinted = false;
        onEnd();
      },
    });
  }

  /** Comes to its place from another point of the board. */
  glideFrom(x: number, y: number, delay = 0): void {
    this.picture.setPosition(x, y);
    this.shadow.setVisible(false);
    this.move = this.task.trial.tween(this.picture, pixelsOf(this.token), GLIDE_MS, {
      delay,
      ease: cubic.out,
      onUpdate: this.redraw,
      onEnd: () => this.settle(),
    });
  }

  /** Flies off the board. */
  leave(animationGroup: Phaser.GameObjects.Container): void {
    const { picture, token, task } = this;
    task.trial.remove(this.move);
    this.shadow.destroy();
    picture.disableInteractive().setFrame(lookOf(token.face, true));
    animationGroup.add(picture);
    // A new board doesn't wait for it.
    task.engineClock.tween(picture, AWAY, FLIGHT_MS, {
      ease: quart.in,
      onEnd: () => picture.destroy(),
    });
  }

  destroy(): void {
    this.task.trial.remove(this.move);
    this.picture.destroy();
    this.shadow.destroy();
  }

  private settle(): void {
    this.task.trial.remove(this.move);
    const { x, y } = pixelsOf(this.token);
    this.picture.setPosition(x, y);
    this.shadow.setVisible(true);
  }
}
