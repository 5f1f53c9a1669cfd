import { randomFraction } from '#task-framework/core/random';
import { MIDDLE } from './constants';
import type { Game } from './game';

const SIZE = 58;
const DEPTH = 40;

/** Places in sizes of a fly, which sheet it has, and whether it is mirrored. */
const SWARM = [
  [0, 0, 'moscaEspaldaDerecha', false],
  [0, 1, 'moscaDerecha', false],
  [0, -1, 'moscaEspaldaDerecha', true],
  [-1, 0.5, 'moscaEspaldaDerecha', true],
  [-1, -0.5, 'moscaDerecha', true],
  [1, 0.5, 'moscaEspaldaDerecha', false],
  [1, -0.5, 'moscaDerecha', false],
] as const;

/** The frog's dinner hovers where the climb ends. */
export class Flies {
  private readonly flyGroup: Phaser.GameObjects.Sprite[];

  constructor(
    private readonly task: Game,
    y: number,
  ) {
    const { scene, trial } = task;
    this.flyGroup = SWARM.map(([across, down, sheet, isMirrored]) => {
      const fly = scene.add.sprite(MIDDLE + SIZE * across - 5, y + SIZE * down, sheet);
      fly.play(`${sheet}Anim`).setFlipX(isMirrored).setDepth(DEPTH).setScale(0.7).setAngle(-10);
      const endless = { repeat: Infinity, yoyo: true };
      trial.tween(fly, { angle: 10 }, 300, endless);
      trial.tween(fly, { x: fly.x + 10, y: fly.y + 15 }, 3000, {
        ...endless,
        delay: 3000 * randomFraction(),
      });
      return fly;
    });
  }

  /** One after the other is eaten. */
  finalAnimation(): void {
    this.flyGroup.forEach((fly, i) => {
      this.task.trial.tween(fly, { alpha: 0 }, 100, { delay: 400 * i + 200 });
    });
  }

  clear(): void {
    for (const fly of this.flyGroup) fly.destroy();
  }
}
