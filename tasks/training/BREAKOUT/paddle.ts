import { cubic } from '#task-framework/core/easings';
import type { EngineClock, Timed } from '#task-framework/core/engine-clock';
import { type Round, missionProgress } from './round';
import { PADDLE_ENDS, isShooting } from './rules';

const SHOOTER_MS = 300;
/** The bar reaches so far under its ends: where they only met, the ground would shine through. */
const OVERLAP = 2;

export class BreakoutPaddle {
  readonly group: Phaser.GameObjects.Container;
  private readonly paddleCenter: Phaser.GameObjects.Image;
  private readonly paddleLeft: Phaser.GameObjects.Image;
  private readonly paddleRight: Phaser.GameObjects.Image;
  private readonly shooterSprite: Phaser.GameObjects.Image;
  private readonly loader: Phaser.GameObjects.Container;
  private readonly loaderSprite: Phaser.GameObjects.Image;
  private isShooterUp = false;
  private raising?: Timed;

  constructor(
    parent: Phaser.GameObjects.Container,
    private readonly clock: EngineClock,
  ) {
    const { add } = parent.scene;
    this.shooterSprite = add
      .image(0, 0, 'atlas', 'paddle/paddle_shooter')
      .setOrigin(0.5, 1)
      .setVisible(false);
    this.paddleCenter = add.image(0, 0, 'atlas', 'paddle/paddle_center');
    this.paddleLeft = add.image(0, 0, 'lateralIzq').setOrigin(1, 0.5);
    this.paddleRight = add.image(0, 0, 'lateralDer').setOrigin(0, 0.5);
    this.loaderSprite = add.image(0, 0, 'atlas', 'paddle/paddle_loader').setOrigin(0, 0.5);
    this.loaderSprite.x = -this.loaderSprite.width / 2;
    this.loader = add.container(0, 0, [
      add.image(0, 0, 'atlas', 'paddle/paddle_loader_brackground'),
      this.loaderSprite,
    ]);
    this.group = add.container(0, 0, [
      this.shooterSprite,
      this.paddleCenter,
      this.paddleLeft,
      this.paddleRight,
      this.loader,
    ]);
    parent.add(this.group);
  }

  update(round: Round): void {
    const { paddle, field } = round;
    const { paddleCenter, loaderSprite } = this;
    const { factor } = field;
    this.group.setPosition(paddle.x, paddle.y);
    const width = paddle.width - PADDLE_ENDS * factor;
    paddleCenter.setScale((width + 2 * OVERLAP) / paddleCenter.width, factor);
    this.paddleLeft.setScale(factor).setX(-width / 2);
    this.paddleRight.setScale(factor).setX(width / 2);
    this.shooterSprite.setScale(factor);
    this.loader.setScale(paddleCenter.scaleX, factor);
    loaderSprite.scaleX = missionProgress(round);
    if (isShooting(round) !== this.isShooterUp) this.raiseShooter(!this.isShooterUp, paddle.height);
  }

  private raiseShooter(isUp: boolean, barHeight: number): void {
    this.isShooterUp = isUp;
    // One that is caught while the old gun goes down brings it up again.
    this.clock.remove(this.raising);
    const y = isUp ? -barHeight / 2 : barHeight / 2;
    this.shooterSprite.setVisible(true);
    this.raising = this.clock.tween(this.shooterSprite, { y }, SHOOTER_MS, {
      ease: cubic.out,
      onEnd: () => this.shooterSprite.setVisible(isUp),
    });
  }
}
