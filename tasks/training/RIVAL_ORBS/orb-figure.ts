import type { Game } from './game';
import { frameOf } from './kinds';
import { turned } from './upright';
import { ORB_SIZE, type Orb } from './rules';

/** Radians in one step of play. */
const MOST_TURN = 0.15;

/** The picture of an orb. It turns to where the orb is going. */
export class OrbFigure {
  /** Gives the picture its own shape back on a stretched canvas, however it is turned. */
  readonly group: Phaser.GameObjects.Container;
  private readonly picture: Phaser.GameObjects.Image;

  constructor(
    private readonly task: Game,
    readonly orb: Orb,
  ) {
    const { scene } = task;
    const frame = frameOf(orb.kind, orb.isHome);
    this.picture = scene.make.image({ x: 0, y: 0, key: 'atlas', frame }, false);
    this.picture.setScale(ORB_SIZE / this.picture.width);
    this.group = scene.make.container({}, false).add(this.picture);
    this.layOut();
  }

  /** The canvas lies in the page in another way. */
  layOut(): void {
    const { game, view } = this.task;
    const { x, y } = turned(game!.world, this.orb);
    this.group.setPosition(x, y).setScale(1, 1 / view!.ratio);
  }

  /** After each step of play. */
  show(): void {
    const { group, picture, orb, task } = this;
    const { x, y } = turned(task.game!.world, orb);
    const heading = Math.atan2(y - group.y, x - group.x) + Math.PI / 2;
    const { Wrap } = Phaser.Math.Angle;
    const turn = Wrap(heading - picture.rotation);
    picture.rotation += Math.min(Math.max(turn, -MOST_TURN), MOST_TURN);
    group.setPosition(x, y);
    const frame = frameOf(orb.kind, orb.isHome);
    if (picture.frame.name !== frame) picture.setFrame(frame);
  }

  /** All are at home. */
  celebrate(ms: number): void {
    const { picture, task } = this;
    task.trial.tween(picture, { scale: 1.4 * picture.scale }, ms);
  }
}
