/*
 * Shows one ball in the scene. The flight is reckoned in `Ball`; this class only reads its
 * position, time and vanishing, so `update` should follow the ball's own step. The model, shadow
 * and trail are made together, and `destroy` removes them together.
 */
import type { Ball } from './ball';
import { addBallModel, toneOf } from './ball-models';
import type { Game } from './game';
import type { Props } from './props';
import { SHADOW } from './tones';
import { Trail } from './trail';

/** Degrees a second. */
const COIN_SPEED = 270;

/** A ball in flight, with its shadow on the floor and its trail. */
export class BallFigure {
  readonly entity: pc.Entity;
  private readonly shadow: pc.Entity;
  private readonly trail: Trail;

  constructor(
    private readonly task: Game,
    props: Props,
    private readonly ball: Ball,
  ) {
    const { scene, solids } = task;
    this.entity = addBallModel(scene, solids, props, ball.kind);
    this.shadow = solids.solid(scene, 'rod', SHADOW, { size: [1.7, 0.02, 1.3], alpha: 0.28 });
    this.trail = new Trail(task, props.trail, toneOf(ball.kind));
    // Puts everything in place before the first frame.
    this.update(0);
  }

  update(seconds: number): void {
    const { entity, ball } = this;
    const { x, y, z } = ball.position;
    entity.setPosition(x, y, z);
    // This sets the whole rotation anew, so the turns below do not pile up. That is why the coin's
    // angle comes from its total time.
    entity.lookAt(this.task.camera.getPosition());
    // What turns is a coin, and not a yellow ball.
    if (ball.kind === 'bonus') entity.rotateLocal(0, COIN_SPEED * ball.time, 0);
    if (ball.vanished > 0) {
      // Shrinks fast at first: halfway, 0.5 ** 5 leaves about 3 % of the size. `vanished` may pass
      // 1, and without the limit the scale would turn negative.
      const left = Math.max(1 - ball.vanished, 0) ** 5;
      entity.setLocalScale(left, left, left);
      entity.rotateLocal(0, 360 * left, 0);
    }
    this.shadow.setPosition(x, 0.04, z);
    this.trail.update(seconds, entity.getPosition());
  }

  destroy(): void {
    this.entity.destroy();
    this.shadow.destroy();
    this.trail.destroy();
  }
}
