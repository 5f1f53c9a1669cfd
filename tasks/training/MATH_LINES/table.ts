import { GAME_SIZE } from '#host-contract/task-keys';
import type { Point } from '#task-framework/core/screen-points';
import { fadeOut, showMark } from '#task-framework/game/marks';
import { isUpright } from '#task-framework/game/phaser/fit';
import { showPoints } from '#task-framework/game/show-points';
import { Cannon } from './cannon';
import type { Game } from './game';
import { Rail } from './rail';
import type { Round } from './round';
import { TokenPicture } from './token-picture';
import type { Token } from './tokens';

const APPEAR_MS = 250;
const LEAVE_MS = 150;
const VERDICT_MS = 350;
const MARK_MS = 500;
const MARK_SCALE = 0.9;

type Mark = 'bien.png' | 'mal.png' | 'combo.png';

/** All that is seen of one trial. */
export class Table {
  readonly rail: Rail;
  readonly cannon: Cannon;
  readonly group: Phaser.GameObjects.Container;
  private readonly line: Phaser.GameObjects.Container;
  /** What flies over the scenery. */
  private readonly air: Phaser.GameObjects.Container;
  private sector?: Phaser.GameObjects.Graphics;
  private readonly pictures = new Map<Token, TokenPicture>();

  constructor(
    private readonly task: Game,
    round: Round,
  ) {
    const { scene } = task;
    const { options } = round;
    this.rail = new Rail(task, round);
    this.cannon = new Cannon(task, options.graphics);
    this.line = scene.add.container();
    this.air = scene.add.container();
    this.group = scene.add.container(0, 0, [
      ...this.rail.below,
      this.line,
      this.rail.above,
      this.cannon.cannonBase,
      this.cannon.cannonGun,
      this.air,
      this.rail.marker,
    ]);
    // The tutorial holds the game at once, and points at things.
    if (task.isTutorial()) return;
    this.group.setAlpha(0);
    task.trial.tween(this.group, { alpha: 1 }, APPEAR_MS, { onUpdate: () => this.rail.redraw() });
  }

  /** On a page held upright the table lies on its side, and numbers stay upright. */
  layOut(): void {
    const { group, rail } = this;
    const { world } = this.task.game!;
    const upright = isUpright(world);
    const [length, breadth] = upright ? [world.height, world.width] : [world.width, world.height];
    const free = { x: (length - GAME_SIZE.width) / 2, y: (breadth - GAME_SIZE.height) / 2 };
    if (upright) group.setAngle(90).setPosition(free.y + GAME_SIZE.height, free.x);
    else group.setAngle(0).setPosition(free.x, free.y);
    rail.placeMarker(free, -group.angle);
    rail.redraw();
    for (const picture of this.pictures.values()) picture.update(-group.angle);
  }

  /** Shows the round as it is now. */
  update({ collection, shotBullets, bullet, path }: Round): void {
    const isSeen = ({ moving, positionInPath: point }: Token) =>
      (moving || point > 0) && point < path.length - 1;
    const seen = [...collection.filter(isSeen), ...shotBullets.map(({ token }) => token), bullet];
    const gone = new Set(this.pictures.keys());
    for (const token of seen) {
      gone.delete(token);
      const picture = this.pictures.get(token) ?? this.addPicture(token);
      picture.update(-this.group.angle);
    }
    for (const token of gone) {
      this.pictures.get(token)!.leave();
      this.pictures.delete(token);
    }
  }

  /** Tokens that wait in the gate have none. */
  pictureOf(token: Token): TokenPicture | undefined {
    return this.pictures.get(token);
  }

  /** Lays a token over the scenery, or back into the line. */
  lift(token: Token, isInAir: boolean): void {
    const picture = this.pictures.get(token);
    if (picture) (isInAir ? this.air : this.line).add(picture.group);
  }

  mark(frame: Mark, { x, y }: Point): void {
    const { scene, trial } = this.task;
    const mark = scene.add.image(x, y, 'atlas').setAngle(-this.group.angle);
    this.air.add(mark);
    const isRight = frame !== 'mal.png';
    showMark(trial, mark, isRight, { right: frame, wrong: frame, scaleX: MARK_SCALE });
    fadeOut(trial, mark, MARK_MS, MARK_MS);
  }

  showPoints(points: number, { x, y }: Point): void {
    const place = this.task.scene.add.container(x, y).setAngle(-this.group.angle);
    this.air.add(place);
    showPoints(this.task, points, 0, -60, { parent: place });
  }

  private addPicture(token: Token): TokenPicture {
    const picture = new TokenPicture(this.task, token);
    this.pictures.set(token, picture);
    this.line.add(picture.group);
    return picture;
  }

  /** A point of the canvas, as it lies on the table. */
  pointAt(canvasPoint: Point): Point {
    return this.group.pointToContainer(canvasPoint);
  }

  /** A wedge that opens from the cannon to the right. */
  showSector(isShown: boolean): void {
    this.sector ??= this.addSector();
    this.sector.setVisible(isShown);
  }

  private addSector(): Phaser.GameObjects.Graphics {
    const { x, y, displayWidth } = this.cannon.cannonBase;
    const left = x + displayWidth / 2;
    const angle = 0.18 * Math.PI;
    const sector = this.task.scene.add.graphics();
    sector
      .fillStyle(0xffd300, 0.5)
      .slice(left, y, GAME_SIZE.width - left, -angle, angle)
      .fillPath();
    this.air.addAt(sector, 0);
    return sector;
  }

  /** The trial is over. Its own clock ends now, so this runs on that of the whole game. */
  showVerdict(isRight: boolean): void {
    const { scene, engineClock } = this.task;
    const mark = scene.add.image(GAME_SIZE.width / 2, GAME_SIZE.height / 2, 'atlas');
    this.air.add(mark.setAngle(-this.group.angle));
    showMark(engineClock, mark, isRight);
  }

  /** What the trial has brought can still be seen for a moment. */
  leave(): void {
    this.task.engineClock.tween(this.group, { alpha: 0 }, LEAVE_MS, {
      delay: VERDICT_MS,
      onUpdate: () => this.rail.redraw(),
    });
  }

  destroy(): void {
    this.group.destroy();
  }
}
