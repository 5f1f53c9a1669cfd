import { cubic } from '#task-framework/core/easings';
import type { EngineClock } from '#task-framework/core/engine-clock';
import { randomBelow } from '#task-framework/core/random';
import { popIn } from '#task-framework/game/marks';
import { type PondView, STARS_POSITIONS, placeInView } from './pond';

const LOOKS = 6;
const SCALE = 0.65;
const FADE_MS = 300;
const RIPPLE_MS = 900;

/** A page may ask for larger ones. */
export const customScale = () =>
  (window as { kCustomSpriteScale?: number }).kCustomSpriteScale ?? 1;

const getRandomFrameName = () => `off0${1 + randomBelow(LOOKS)}`;

/** A lily on its pad: dark, or lit. */
export class Lily {
  readonly name: string;
  readonly sprite: Phaser.GameObjects.Image;
  private readonly ripple: Phaser.GameObjects.Image;
  private readonly scale = SCALE * customScale();
  /** What is to happen while it is lit. */
  private readonly glow: EngineClock;

  constructor(
    group: Phaser.GameObjects.Container,
    private readonly trial: EngineClock,
    private readonly k: number,
    onTapped: (lily: Lily) => void,
  ) {
    const { scene } = group;
    this.name = `star${k}`;
    this.glow = trial.branch();
    this.ripple = scene.add.image(0, 0, 'atlas', 'ripple');
    this.sprite = scene.add
      .image(0, 0, 'atlas', getRandomFrameName())
      .setName(this.name)
      .setInteractive({ cursor: 'pointer' })
      .on('pointerdown', () => onTapped(this));
    this.leave();
    group.add(this.sprite);
    // Below all lilies.
    group.addAt(this.ripple, 0);
  }

  set takesInput(isOn: boolean) {
    this.sprite.input!.enabled = isOn;
  }

  layOut(view: PondView): void {
    const { x, y } = placeInView(STARS_POSITIONS[this.k], view);
    for (const picture of [this.sprite, this.ripple]) picture.setPosition(x, y);
  }

  leave(): void {
    this.turnOff();
    this.glow.removeAll();
    this.takesInput = false;
    this.ripple.setVisible(false);
    this.sprite.setVisible(false).setAlpha(0).setScale(this.scale);
  }

  appear(delay: number): void {
    this.sprite.setVisible(true);
    this.trial.tween(this.sprite, { alpha: 1 }, FADE_MS, { delay });
  }

  /** Lights it for a time. One that is lit already begins anew. */
  light(ms: number): void {
    const { glow, sprite, ripple, scale } = this;
    glow.removeAll();
    glow.after(ms, () => this.turnOff());
    sprite.setFrame(sprite.frame.name.replace('off', 'on')).setScale(scale);
    popIn(glow, sprite, 0.85);

    ripple.setVisible(true).setAlpha(1).setScale(scale);
    glow.tween(ripple, { scale: 1.45 * scale, alpha: 0 }, RIPPLE_MS, {
      ease: cubic.out,
      onEnd: () => ripple.setVisible(false),
    });
  }

  private turnOff(): void {
    const { sprite } = this;
    sprite.setFrame(sprite.frame.name.replace('on', 'off'));
  }
}
