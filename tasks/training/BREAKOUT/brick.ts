/*
 * Keeps the Phaser image of one brick in step with the round. The constructor picks the picture
 * and then places it; from then on `update` follows health, colour restriction and transparency,
 * while `appear`, `nudge` and `leave` animate. Moves share `moving` and changes of alpha share
 * `fading`, so that a new one can end the one before it.
 */
import { cubic } from '#task-framework/core/easings';
import type { EngineClock, Timed } from '#task-framework/core/engine-clock';
import { type Round, brickBox, isColorRestricted } from './round';
import type { Shown } from './shown-things';
import { BALL_BRICK_COLORS, BRICK_TYPES, type Brick, isNormal } from './wall';

const APPEAR_MS = 300;
const SHOW_MS = 500;
const BREAK_MS = 160;
const NUDGE_MS = 70;
const NUDGE = 5;

/** The picture of a brick as it is now. */
function getSpriteName(round: Round, brick: Brick): string {
  const { type, special, health } = brick;
  if (isNormal(brick)) {
    return `bricks/brick_${isColorRestricted(round, brick) ? 'iron_' : ''}${BALL_BRICK_COLORS[type]}`;
  }
  switch (type) {
    case BRICK_TYPES.HARD_BRICK:
      return `bricks/brick_stone_${health}`;
    case BRICK_TYPES.EXPLOSIVE_BRICK:
      return 'bricks/brick_explosion';
    case BRICK_TYPES.BALLS_BRICK:
      return `bricks/brick_ball_${special || 1}`;
    case BRICK_TYPES.KEY_TRANSPARENT_BRICK:
      return 'bricks/brick_onoff';
    case BRICK_TYPES.KEY_COLOR_BRICK:
      return `bricks/brick_color_${BALL_BRICK_COLORS[special || 1]}`;
    case BRICK_TYPES.KEY_MISSION_BRICK:
      return 'bricks/brick_bonus';
    case BRICK_TYPES.UNBREAKABLE_BRICK:
    case BRICK_TYPES.MISSION_BRICK:
      return 'bricks/brick_glass';
    default:
      return 'bricks/brick_red';
  }
}

export class BreakoutBrick implements Shown {
  readonly picture: Phaser.GameObjects.Image;
  /**
   * The transparency that the last fade was for. It starts as false because a new image is opaque.
   */
  private wasTransparent = false;
  private fading?: Timed;
  private moving?: Timed;

  constructor(
    parent: Phaser.GameObjects.Container,
    private readonly clock: EngineClock,
    private readonly round: Round,
    private readonly brick: Brick,
  ) {
    this.picture = parent.scene.add.image(0, 0, 'atlas');
    parent.add(this.picture);
    // The picture comes first, as `place` divides by its width.
    this.update();
    this.place();
  }

  /** Puts it where the field has it now. */
  place(): void {
    const { picture, clock, round, brick } = this;
    const { x, y, width } = brickBox(round.field, brick);
    clock.remove(this.moving);
    picture.setPosition(x, y).setScale(width / picture.width);
  }

  /** It comes down into its place. */
  appear(): void {
    const { picture, clock } = this;
    // The goal is read before the image is lifted by its own height, so `place` has to have run.
    const { y } = picture;
    picture.y = y - picture.displayHeight;
    this.moving = clock.tween(picture, { y }, APPEAR_MS, { ease: cubic.out });
  }

  /**
   * Without a change of name or transparency it does nothing, so a running fade isn't begun anew.
   */
  update(): void {
    const { round, brick, picture } = this;
    const name = getSpriteName(round, brick);
    if (picture.frame.name !== name) {
      picture.setTexture(name === 'bricks/brick_yellow' ? 'atlas_yellow' : 'atlas', name);
    }
    if (brick.isTransparent !== this.wasTransparent) this.fade(brick.isTransparent);
  }

  /** It gives way to a hit. */
  nudge(): void {
    const { picture, clock } = this;
    // Ends a running nudge and goes back to the true place; otherwise quick hits would add up and
    // the brick would drift upwards.
    this.place();
    this.moving = clock.tween(picture, { y: picture.y - NUDGE }, NUDGE_MS, {
      ease: cubic.out,
      yoyo: true,
    });
  }

  leave(): void {
    const { picture, clock } = this;
    const scale = 1.2 * picture.scale;
    // Both tweens change alpha, so an unfinished fade would work against this one.
    clock.remove(this.fading);
    clock.tween(picture, { scaleX: scale, scaleY: scale, alpha: 0 }, BREAK_MS, {
      ease: cubic.out,
      onEnd: () => picture.destroy(),
    });
  }

  /**
   * Going out waits 300 ms, as long as `appear` takes, so a hidden brick is first seen coming
   * down. Coming back starts at once and takes 500 ms.
   */
  private fade(isTransparent: boolean): void {
    const { clock, picture } = this;
    this.wasTransparent = isTransparent;
    clock.remove(this.fading);
    this.fading = isTransparent
      ? clock.tween(picture, { alpha: 0 }, APPEAR_MS, { delay: APPEAR_MS })
      : clock.tween(picture, { alpha: 1 }, SHOW_MS);
  }
}
