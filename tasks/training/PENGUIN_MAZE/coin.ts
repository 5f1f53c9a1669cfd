/*
 * Shows a coin that pulses until it is taken or its seconds run out; whichever comes first clears
 * isThere, and from then on take does nothing.
 */
import { quad, sine } from '#task-framework/core/easings';
import type { Game } from './game';
import type { Cell } from './grid';

const FADE_MS = 600;
/** It blinks before it goes. */
const WARNING_MS = 2000;
const BLINKS = 4;

/** Points for who comes by in time. */
export class Coin {
  readonly picture: Phaser.GameObjects.Image;
  private isThere = true;

  constructor(
    private readonly task: Game,
    readonly cell: Cell,
  ) {
    this.picture = task.scene.add.image(0, 0, 'coin');
    task.trial.tween(this.picture, { scale: 1.1 }, 700, {
      ease: sine.inOut,
      repeat: Infinity,
      yoyo: true,
    });
    this.vanish(cell.coinSeconds!);
  }

  take(onTaken: () => void): void {
    if (!this.isThere) return;
    this.isThere = false;
    this.picture.setVisible(false);
    onTaken();
  }

  private vanish(seconds: number): void {
    const { trial } = this.task;
    // Each blink fades and comes back, so one way takes 2000 / 4 / 2 = 250 ms; with 10 seconds the
    // blinking runs from 8000 to 10000 ms.
    const blinkMs = WARNING_MS / BLINKS / 2;
    trial.tween(this.picture, { alpha: 0.35 }, blinkMs, {
      delay: 1000 * seconds - WARNING_MS,
      repeat: BLINKS - 1,
      yoyo: true,
      onEnd: () => {
        this.isThere = false;
        trial.tween(this.picture, { alpha: 0 }, FADE_MS, { ease: quad.out });
      },
    });
  }
}
