import { back } from '#task-framework/core/easings';
import type { EngineClock } from '#task-framework/core/engine-clock';
import type { ExplodePlugin } from '#task-framework/game/explode-plugin';
import type { StillLayer } from '#task-framework/game/phaser/still-layer';
import type { Body } from '#task-framework/game/physics/body';
import { blink } from './bee';
import type { Field } from './field';
import { type ItemRecord, pointAt } from './layouts';
import type { Color } from './rules';

const FADE_MS = 400;
const POP_MS = 120;
const EXPLOSION_MS = 300;

export class Balloon {
  readonly sprite: Phaser.GameObjects.Image;
  private readonly body: Body;

  constructor(
    private readonly layer: StillLayer,
    private readonly clock: EngineClock,
    field: Field,
    private readonly record: ItemRecord,
    /** In the order of the layout. */
    readonly index: number,
    private color: Color,
  ) {
    const { x, y } = pointAt(record.position);
    this.sprite = layer.scene.add.image(x, y, 'atlas', this.frameOf(color)).setAlpha(0);
    layer.add(this.sprite);
    this.body = field.addBalloon(record, this);
    clock.tween(this.sprite, { alpha: 1 }, FADE_MS, { onUpdate: layer.redraw });
  }

  changeColor(color: Color): void {
    if (color === this.color) return;
    this.color = color;
    this.sprite.setFrame(this.frameOf(color));
    blink(this.clock, this.sprite, this.layer.redraw);
  }

  turn(angle: number): void {
    this.sprite.angle = this.body.angle = angle;
  }

  /** With a plugin it bursts into pieces. */
  pop(explode?: ExplodePlugin): void {
    this.body.remove();
    const { sprite, clock, color, layer } = this;
    const name = `balloon_explosion_${color}`;
    explode?.add(name, this.frameOf(color), 'atlas');
    explode?.play(sprite.getWorldPoint(), name);
    clock.tween(sprite, { scale: 1.4, alpha: 0 }, POP_MS, {
      onUpdate: layer.redraw,
      onEnd: () => sprite.destroy(),
    });
  }

  private frameOf(color: Color): string {
    return `balloon_${color}_${this.record.size}`;
  }
}

export class Bomb {
  readonly sprite: Phaser.GameObjects.Image;
  private readonly body: Body;
  private exploding = false;

  constructor(
    scene: Phaser.Scene,
    private readonly clock: EngineClock,
    field: Field,
    readonly record: ItemRecord,
  ) {
    const { x, y } = pointAt(record.position);
    this.sprite = scene.add.image(x, y, 'atlas', `bomb_${record.size}`);
    this.body = field.addBomb(record, this);
  }

  turn(angle: number): void {
    this.sprite.angle = this.body.angle = angle;
  }

  /** Answers whether it wasn't exploding already. */
  explode(): boolean {
    if (this.exploding) return false;
    this.exploding = true;
    const { sprite, body, clock, record } = this;
    sprite.setFrame(`explosion_${record.size}`);
    clock.tween(sprite, { scale: 0 }, EXPLOSION_MS, {
      ease: back.in,
      onEnd: () => {
        body.remove();
        sprite.destroy();
      },
    });
    return true;
  }
}
