import { cubic } from '#task-framework/core/easings';
import type { Timed } from '#task-framework/core/engine-clock';
import type { Point } from '#task-framework/core/screen-points';
import type { TweenEnds } from '#task-framework/core/tween';
import type { Game } from './game';
import { type Skin, placeOf } from './skins';

const MOVE_MS = 200;

/** A service that the player can take, with its place in the row. */
export class ServiceButton {
  readonly picture: Phaser.GameObjects.Image;
  private readonly name: string;
  private home: Point = { x: 0, y: 0 };
  private readonly forbidden: Phaser.GameObjects.Image;
  /** The sunk place under it, or its shadow, which shows only while it is taken. */
  private readonly shadow: Phaser.GameObjects.Image;
  private move?: Timed;

  constructor(
    private readonly task: Game,
    private readonly skin: Skin,
    private readonly row: Phaser.GameObjects.Container,
    readonly service: number,
  ) {
    this.name = skin.services[service];
    const add = (frame: string) => task.scene.add.image(0, 0, 'atlas', frame);
    this.forbidden = add('forbidden_shadow');
    this.shadow = add(placeOf(skin, service));
    this.picture = add(this.name).setInteractive({ cursor: 'pointer' });
    row.add([this.forbidden, this.shadow, this.picture]);
  }

  /** What is in the player's hand stays there. */
  layOut(home: Point, ratio: number): void {
    const isAtHome = this.picture.x === this.home.x && this.picture.y === this.home.y;
    this.home = home;
    if (isAtHome) this.picture.copyPosition(home);
    this.forbidden.copyPosition(home);
    this.shadow.copyPosition(home);
    for (const part of [this.forbidden, this.shadow, this.picture]) part.setScale(ratio, 1);
  }

  /** At home and free to be taken, whatever it was doing. */
  reset(isInPlay: boolean): void {
    this.forbidden.setVisible(!isInPlay);
    this.picture.setVisible(isInPlay);
    this.settle();
    this.shadow.setVisible(isInPlay && this.skin.hasRoad);
  }

  take(): void {
    this.settle();
    this.picture.setFrame(`${this.name}_hover`);
    this.shadow.setVisible(true);
    this.row.bringToTop(this.picture);
  }

  /** Waits at home, still taken. */
  wait(): void {
    this.picture.copyPosition(this.home);
  }

  flyHome(): void {
    this.leaveHand(this.home);
  }

  /** The car has it. */
  fade(): void {
    this.leaveHand({ alpha: 0 });
  }

  private leaveHand(ends: TweenEnds<Phaser.GameObjects.Image>): void {
    const { trial } = this.task;
    this.picture.setFrame(this.name);
    this.picture.input!.enabled = true;
    this.move = trial.tween(this.picture, ends, MOVE_MS, {
      ease: cubic.out,
      onEnd: () => this.settle(),
    });
  }

  private settle(): void {
    this.task.trial.remove(this.move);
    this.picture.setFrame(this.name).setAlpha(1).copyPosition(this.home);
    this.picture.input!.enabled = true;
    this.shadow.setVisible(this.skin.hasRoad);
  }
}
