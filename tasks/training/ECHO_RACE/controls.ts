import type { Game } from './game';

const ARROWS = { left: 37, up: 38, right: 39, down: 40 };
/** Pixels that a finger has to move in one step of play. */
const LEAST_SWIPE_PX = 10;
/** Speed steps of a swipe; a key gives one in each step of play. */
const SWIPE_STEPS = 4;

/** Hands keys and swipes on to the vehicle. */
export class Controls {
  /** How far the finger has moved since the last step. */
  private dx = 0;
  private dy = 0;

  constructor(private readonly task: Game) {
    task.followPointer({
      onDrag: (dx, dy) => {
        this.dx += dx;
        this.dy += dy;
      },
    });
  }

  /** Once in each step of play. */
  act(): void {
    const { vehicle } = this.task.race;
    const { dx, dy } = this;
    this.dx = this.dy = 0;
    if (vehicle.isBlocked) return;

    if (this.isDown(ARROWS.left)) vehicle.changeLane(-1);
    if (this.isDown(ARROWS.right)) vehicle.changeLane(1);
    if (this.isDown(ARROWS.up)) vehicle.accelerate(1);
    if (this.isDown(ARROWS.down)) vehicle.accelerate(-1);

    if (Math.hypot(dx, dy) < LEAST_SWIPE_PX) return;
    if (Math.abs(dx) >= Math.abs(dy)) vehicle.changeLane(Math.sign(dx));
    else vehicle.accelerate(-Math.sign(dy) * SWIPE_STEPS);
  }

  /** A short press may come and go between two steps. */
  private isDown(keyCode: number): boolean {
    const { keys } = this.task;
    return keys.isHeld(keyCode) || keys.wasPressed(keyCode);
  }
}
