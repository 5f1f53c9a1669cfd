import type { EngineClock } from '#task-framework/core/engine-clock';
import { fadeOut } from '#task-framework/game/marks';
import { BreakoutBall } from './ball';
import { BreakoutBrick } from './brick';
import type { Box } from './collisions';
import type { Layout } from './layout';
import { BreakoutLivesHud } from './lives';
import { BreakoutPaddle } from './paddle';
import { type Ball, type Pill, type Round, brickBox } from './round';
import { FADE_MS } from './rules';
import { type Shown, ShownThings } from './shown-things';
import type { Brick, PillKind } from './wall';

const PILL_FRAMES: Readonly<Record<PillKind, string>> = {
  ballFaster: 'pills/pill_more_speed',
  ballSlower: 'pills/pill_less_speed',
  padBigger: 'pills/pill_grow_paddle',
  padSmaller: 'pills/pill_shrink_paddle',
  padSticky: 'pills/pill_more_speed',
  ballFire: 'pills/pill_fire_ball',
  ballBigger: 'pills/pill_bigger_ball',
  ballSmaller: 'pills/pill_smaller_ball',
  padShooter: 'pills/pill_shoot',
};

/** The pictures of one round. */
export class Playfield {
  private readonly group: Phaser.GameObjects.Container;
  private readonly bricks: ShownThings<Brick, BreakoutBrick>;
  private readonly balls: ShownThings<Ball, BreakoutBall>;
  private readonly pills: ShownThings<Pill, Shown & { image: Phaser.GameObjects.Image }>;
  private readonly shots: ShownThings<Box, Shown>;
  private readonly paddle: BreakoutPaddle;
  private readonly hud: BreakoutLivesHud;

  constructor(
    parent: Phaser.GameObjects.Container,
    private readonly clock: EngineClock,
    private readonly round: Round,
    layout: Layout,
    /** The tutorial holds the game at once, and points at bricks. */
    standsAtOnce: boolean,
  ) {
    const { scene } = parent;
    this.group = scene.add.container();
    parent.add(this.group);
    const layer = () => {
      const container = scene.add.container();
      this.group.add(container);
      return container;
    };
    const wall = layer();
    this.bricks = new ShownThings((brick) => {
      const picture = new BreakoutBrick(wall, clock, round, brick);
      if (!standsAtOnce) picture.appear();
      return picture;
    });
    const falling = layer();
    this.pills = new ShownThings((pill) => plain(falling, pill, PILL_FRAMES[pill.kind], 0.6));
    this.shots = new ShownThings((shot) => plain(falling, shot, 'paddle/paddle_shooter_ball'));
    this.paddle = new BreakoutPaddle(this.group, clock);
    const flying = layer();
    this.balls = new ShownThings((ball) => new BreakoutBall(flying, clock, ball));
    this.hud = new BreakoutLivesHud(this.group, clock, round.options.lives);
    this.layOut(layout);
  }

  /** Its left edge on the canvas. */
  get x(): number {
    return this.group.x;
  }

  layOut({ field, hud }: Layout): void {
    this.group.setPosition(field.x, field.y);
    this.hud.layOut(hud);
    for (const brick of this.round.bricks) this.bricks.get(brick)?.place();
    this.update(0);
  }

  update(ms: number): void {
    const { round } = this;
    this.bricks.update(round.bricks, ms);
    this.pills.update(round.pills, ms);
    this.shots.update(round.shots, ms);
    this.paddle.update(round);
    this.balls.update(round.balls, ms);
    this.hud.update(round.stock, round.ballColor);
  }

  pictureOf(brick: Brick): Phaser.GameObjects.Image | undefined {
    return this.bricks.get(brick)?.picture;
  }

  pictureOfPill(pill: Pill): Phaser.GameObjects.Image | undefined {
    return this.pills.get(pill)?.image;
  }

  nudge(brick: Brick): void {
    this.bricks.get(brick)?.nudge();
  }

  explode(brick: Brick): void {
    const { x, y } = brickBox(this.round.field, brick);
    const cloud = this.group.scene.add.sprite(x, y, 'atlas', 'explosion_1');
    this.group.add(cloud);
    cloud.play('brickExplosion').once('animationcomplete', () => cloud.destroy());
  }

  /** The trial is over: all that is left fades and goes. */
  leave(): void {
    fadeOut(this.clock, this.group, FADE_MS);
  }
}

/** A picture that only follows its thing. */
function plain(
  parent: Phaser.GameObjects.Container,
  thing: Box,
  frame: string,
  scale = 1,
): Shown & { image: Phaser.GameObjects.Image } {
  const image = parent.scene.add.image(thing.x, thing.y, 'atlas', frame).setScale(scale);
  parent.add(image);
  return {
    image,
    update: () => image.setPosition(thing.x, thing.y),
    leave: () => image.destroy(),
  };
}
