import { GAME_EVENTS } from '#task-framework/core/constants';
import { AbstractFactory } from '#task-framework/game/board';
import type { TaskCompletedDetail } from '#task-framework/game/task-completed';
import type { TrialBoard } from '#task-framework/game/trial-board';
import type { SampleBase } from './game';

export interface LampsTrial {
  lamps: number;
}

const DISTANCE = 180;
const RADIUS = 24;
const ZOOM = 0.6;
const LIT = 0xffbb01;
const DARK = 0x5b7e80;

interface LampsEvents {
  [GAME_EVENTS]: TaskCompletedDetail;
}

/** The game's board: a row of lamps, one of them lit, and a camera that looks at that one. */
export class Lamps extends AbstractFactory<LampsEvents> implements TrialBoard {
  levelOptions!: LampsTrial;
  lamps: Phaser.GameObjects.Arc[] = [];

  constructor(private readonly task: SampleBase) {
    super(task.game);
  }

  startTrial(): void {
    this.destroy();
    const { scene, designSize } = this.task;
    const { lamps: count } = this.levelOptions;
    this.lamps = Array.from({ length: count }, (_, i) => {
      const x = designSize.width / 2 + (i - (count - 1) / 2) * DISTANCE;
      const isLit = i === count - 1;
      const lamp = scene.add.circle(x, designSize.height / 2, RADIUS, isLit ? LIT : DARK);
      return lamp.setInteractive().on('pointerdown', () => this.report(isLit));
    });
    this.resize();
  }

  /** The lit lamp stands in the middle of what the host leaves free. */
  resize(): void {
    const lit = this.lamps.at(-1);
    const camera = this.task.getCamera()?.setZoom(ZOOM);
    const insets = this.task._getWorldPaddings();
    if (!lit || !camera || !insets) return;
    const { top, right, bottom, left } = insets;
    camera.centerOn(lit.x + (right - left) / 2, lit.y + (bottom - top) / 2);
  }

  destroy(): void {
    for (const lamp of this.lamps) lamp.destroy();
    this.lamps = [];
  }

  private report(isLit: boolean): void {
    this.emit(GAME_EVENTS, {
      key: isLit ? 'lit' : 'dark',
      score: isLit ? 1 : -1,
      trial: { complete: isLit, operation: 'SUBLEVEL_UP' },
    });
  }
}
