import { back, cubic } from '#task-framework/core/easings';
import type { EngineClock, Timed } from '#task-framework/core/engine-clock';
import type { TweenOptions } from '#task-framework/core/tween';
import type { Game } from './game';
import { EXPLOSION_MS, MoleFigure } from './mole-figure';
import type { Mole } from './rules';

/** All in pixels of the pictures, from the middle of the hole's lower edge. */
const DOWN_Y = 230;
const UP_Y = -40;
const SUNK_Y = 180;
const OPENING_Y = -74;
const HIT_CIRCLE = { y: -180, radius: 120 };

export const RISE_MS = 200;
const SINK_WAIT_MS = 50;
export const SINK_MS = SINK_WAIT_MS + 200;

/** A hole, and the mole that lives in it. */
export class Hole {
  /** It lies on the ground below all moles, and never moves. */
  readonly hill: Phaser.GameObjects.Image;
  readonly group: Phaser.GameObjects.Container;
  readonly mole: MoleFigure;
  /** It takes the presses while the mole can be hit. */
  readonly clickable_area: Phaser.GameObjects.Zone;
  state!: Mole;

  /** What of the hill lies before the mole. */
  private readonly front: Phaser.GameObjects.Image;
  private readonly shadow: Phaser.GameObjects.Image;
  /** What a trial has begun in this hole ends with it. */
  private readonly clock: EngineClock;
  private move?: Timed;
  private isSinking!: boolean;

  constructor(private readonly task: Game) {
    const { scene, engineClock } = task;
    this.clock = engineClock.branch();
    const add = (frame: string, x = 0, y = 0) =>
      scene.add.image(x, y, 'atlas', frame).setOrigin(0.5, 1);
    this.hill = add('hole_2');
    this.front = add('hole_front');
    this.shadow = add('mole_shadow', -60, -100).setScale(0.8);
    this.mole = new MoleFigure(scene, this.clock);
    const { y, radius } = HIT_CIRCLE;
    this.clickable_area = scene.add.zone(0, y, 2 * radius, 2 * radius).setInteractive({
      cursor: 'pointer',
      hitArea: new Phaser.Geom.Circle(radius, radius, radius),
      hitAreaCallback: Phaser.Geom.Circle.Contains,
    });
    const { shadow, mole, front, clickable_area } = this;
    this.group = scene.add.container(0, 0, [shadow, mole.piece, front, clickable_area]);
    this.restore({ moleColor: 'amber', hasHelmet: false, hasBomb: false });
  }

  /** They stay for as long as the hole is there. */
  plantFlowers(): void {
    this.hill.setTexture('atlas1', 'hole_2');
    this.front.setTexture('atlas1', 'hole_front');
  }

  place(x: number, y: number, scale: number): void {
    for (const part of [this.hill, this.group]) part.setPosition(x + 4, y).setScale(scale);
  }

  /** A new mole waits down in the hole, whatever the last one was doing. */
  restore(state: Mole): void {
    this.clock.removeAll();
    this.state = state;
    this.isSinking = false;
    this.canBeHit = false;
    this.shadow.setAlpha(0);
    this.mole.dress(state);
    this.mole.piece.setY(DOWN_Y);
    this.cut();
  }

  /** The mole rises. */
  enable(): void {
    this.canBeHit = true;
    this.clock.tween(this.shadow, { alpha: 1 }, 200, { delay: 100 });
    this.moveTo(UP_Y, RISE_MS, { ease: back.out });
  }

  /** The mole sinks. It can be hit until it is down. */
  disable(): void {
    if (this.isSinking) return;
    this.isSinking = true;
    const ms = SINK_MS - SINK_WAIT_MS;
    this.clock.tween(this.shadow, { alpha: 0 }, ms, { delay: SINK_WAIT_MS });
    // One that has just begun to rise is lower already.
    this.moveTo(Math.max(SUNK_Y, this.mole.piece.y), ms, {
      ease: cubic.in,
      delay: SINK_WAIT_MS,
      onEnd: () => {
        this.canBeHit = false;
        this.mole.takeOffHelmet();
      },
    });
  }

  hideHelmet(): void {
    this.task.soundHelmetBrokes.play();
    this.mole.breakHelmet();
  }

  explode(): void {
    this.canBeHit = false;
    this.task.soundMoleExplodes.play();
    this.mole.explode();
    this.clock.after(EXPLOSION_MS, () => this.disable());
  }

  dizzy(): void {
    this.canBeHit = false;
    this.mole.seeStars();
    this.disable();
  }

  destroy(): void {
    this.clock.destroy();
    this.hill.destroy();
    this.group.destroy();
  }

  private set canBeHit(canBeHit: boolean) {
    this.clickable_area.input!.enabled = canBeHit;
  }

  private moveTo(y: number, ms: number, options: TweenOptions): void {
    this.clock.remove(this.move);
    const onUpdate = () => this.cut();
    this.move = this.clock.tween(this.mole.piece, { y }, ms, { ...options, onUpdate });
  }

  /** The ground hides what hasn't come out of the opening. */
  private cut(): void {
    this.mole.cutBelow(OPENING_Y);
  }
}
