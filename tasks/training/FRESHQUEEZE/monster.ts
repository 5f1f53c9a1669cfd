import { random } from '#task-framework/core/random';
import { showPoints } from '#task-framework/game/show-points';
import type { Game } from './game';
import type { SceneLayout } from './layout';
import type { PipeColor } from './pipes';
import { playFrames } from './play-frames';

const BLINK_MS = 150;
const EYES = { x: 122, y: 11 };
/** In the picture of the end pipe. */
const SPOUT = { x: 22, y: 262 };
const SPLASH = [1, 2, 3, 4, 5, 3, 4, 5, 3, 4, 5, 4, 5, 4, 5, 4, 5, 3];
const SPLASHES_PER_SECOND = 14;

/** It waits under the end pipe for its drink, and blinks now and then. */
export class Monster {
  private readonly endPipe: Phaser.GameObjects.Image;
  private readonly group: Phaser.GameObjects.Container;
  private readonly openEyes: Phaser.GameObjects.Image;
  private readonly closedEyes: Phaser.GameObjects.Image;
  /** Falling juice, in pixels of the end pipe's picture. */
  private readonly splashes: Phaser.GameObjects.Container;

  constructor(private readonly task: Game) {
    const { scene } = task;
    const add = (frame: string, { x, y } = { x: 0, y: 0 }) =>
      scene.add.image(x, y, 'atlas_items', frame).setOrigin(0);
    this.endPipe = add('left_pipe');
    this.openEyes = add('monster_eyes_open', EYES);
    this.closedEyes = add('monster_eyes_closed', EYES).setVisible(false);
    this.group = scene.add.container(0, 0, [add('monster'), this.openEyes, this.closedEyes]);
    this.splashes = scene.add.container();
    this.monsterBlinkLoop();
  }

  place({ endPipe, monster }: SceneLayout): void {
    for (const part of [this.endPipe, this.splashes]) {
      part.setPosition(endPipe.x, endPipe.y).setScale(endPipe.scale);
    }
    this.group.setPosition(monster.x, monster.y).setScale(monster.scale);
  }

  splashLiquidIntoMonster(color: PipeColor, done: () => void): void {
    const { scene, trial, soundGulp } = this.task;
    const frames = SPLASH.map((i) => `pipe_liquid_${color}_${i}`);
    const splash = scene.add.image(SPOUT.x, SPOUT.y, 'atlas_pipes', frames[0]).setOrigin(0.5, 0);
    this.splashes.add(splash);
    playFrames(trial, splash, frames, SPLASHES_PER_SECOND, done);
    soundGulp.play();
    for (const ms of [300, 700]) trial.after(ms, () => this.monsterBlink());
  }

  /** What the juice has brought, over its head. */
  showPoints(points: number): void {
    showPoints(this.task, points, 200, -20, {
      size: 110,
      atlas: 'atlas_items',
      parent: this.group,
    });
  }

  reset(): void {
    this.splashes.removeAll(true);
  }

  private monsterBlink(): void {
    this.isAwake = false;
    this.task.engineClock.after(BLINK_MS, () => (this.isAwake = true));
  }

  private monsterBlinkLoop(): void {
    this.task.engineClock.after(random(2000, 6000), () => {
      this.monsterBlink();
      this.monsterBlinkLoop();
    });
  }

  private set isAwake(isAwake: boolean) {
    this.openEyes.setVisible(isAwake);
    this.closedEyes.setVisible(!isAwake);
  }
}
