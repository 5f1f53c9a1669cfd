import { GAME_SIZE } from '#host-contract/task-keys';
import { back } from '#task-framework/core/easings';
import type { Point } from '#task-framework/core/screen-points';
import type { View } from '#task-framework/game/phaser/fit';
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
const POP_MS = 220;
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
    { options }: Round,
  ) {
    const { scene } = task;
    this.rail = new Rail(task, options.graphics, Boolean(options.obstacles));
    this.cannon = new Cannon(task, options.graphics);
    this.line = scene.add.container();
    this.air = scene.add.container();
    this.group = scene.add.container(0, 0, [
      ...this.rail.below,
      this.line,
      ...this.rail.above,
      this.cannon.cannonBase,
      this.cannon.cannonGun,
      this.air,
      this.rail.marker,
    ]);
    // The tutorial holds the game at once, and points at things.
    if (task.isTutorial()) return;
    this.group.setAlpha(0);
    task.trial.tween(this.group, { alpha: 1 }, APPEAR_MS);
  }

  /** On a page held upright the table lies on its side, and numbers stay upright. */
  layOut({ x: across, y: down }: View['pixels']): void {
    const { group, rail } = this;
    const page = { width: GAME_SIZE.width / across, height: GAME_SIZE.height / down };
    const isUpright = page.height > page.width;
    const [length, breadth] = isUpright ? [page.height, page.width] : [page.width, page.height];
    const scale = Math.min(length / GAME_SIZE.width, breadth / GAME_SIZE.height, 1);
    const middle = { x: GAME_SIZE.width / 2, y: GAME_SIZE.height / 2 };
    if (isUpright) {
      group.setAngle(90).setScale(scale * down, scale * across);
      group.setPosition(middle.x + middle.y * group.scaleY, middle.y - middle.x * group.scaleX);
    } else {
      group.setAngle(0).setScale(scale * across, scale * down);
      group.setPosition(middle.x * (1 - group.scaleX), middle.y * (1 - group.scaleY));
    }
    rail.placeMarker(
      {
        x: (length / scale - GAME_SIZE.width) / 2,
        y: (breadth / scale - GAME_SIZE.height) / 2,
      },
      -group.angle,
    );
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
    const mark = scene.add.image(x, y, 'atlas', frame).setAngle(-this.group.angle);
    this.air.add(mark.setScale(MARK_SCALE));
    // Wrong is said without a bounce.
    if (frame !== 'mal.png') {
      mark.setScale(0.6 * MARK_SCALE);
      trial.tween(mark, { scaleX: MARK_SCALE, scaleY: MARK_SCALE }, POP_MS, { ease: back.out });
    }
    trial.tween(mark, { alpha: 0 }, MARK_MS, { delay: MARK_MS, onEnd: () => mark.destroy() });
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
  showVerdict(frame: 'ok' | 'ko'): void {
    const { scene, engineClock } = this.task;
    const mark = scene.add.image(GAME_SIZE.width / 2, GAME_SIZE.height / 2, 'atlas', frame);
    this.air.add(mark.setAngle(-this.group.angle));
    // Wrong is said without a bounce.
    if (frame === 'ko') return;
    mark.setScale(0.6);
    engineClock.tween(mark, { scaleX: 1, scaleY: 1 }, POP_MS, { ease: back.out });
  }

  /** What the trial has brought can still be seen for a moment. */
  leave(): void {
    this.task.engineClock.tween(this.group, { alpha: 0 }, LEAVE_MS, { delay: VERDICT_MS });
  }

  destroy(): void {
    this.group.destroy();
  }
}
