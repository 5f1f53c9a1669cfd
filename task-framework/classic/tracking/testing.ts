import type { Point } from '../../core/screen-points';
import { STEP_MS } from '../../game/frame-steps';
import type { TestBench } from '../testing';
import type { Figure, TrackingBoard } from './board';
import type { TrackingTask } from './tracking-task';

interface PlainFigure extends Figure {
  frame?: string;
}

const plainFigure = (): PlainFigure => ({
  x: 0,
  y: 0,
  setPosition(x, y) {
    Object.assign(this, { x, y });
  },
  setFrame(frame) {
    this.frame = frame;
  },
});

/** Stands in for the pictures of a trial run. */
export const plainBoard = () =>
  ({
    ball: plainFigure(),
    cursor: plainFigure(),
    hint: { alpha: 1, setVisible: () => {} },
  }) satisfies TrackingBoard;

/** Moves the mouse so that each step finds the cursor so far beside the ball. */
export function follow(bench: TestBench<TrackingTask>, steps: number, beside: Point): void {
  for (; steps > 0; steps--) {
    const { x, y } = bench.task.board.ball;
    bench.task.moveCursor({ worldX: x + beside.x, worldY: y + beside.y } as Phaser.Input.Pointer);
    bench.wait(STEP_MS);
  }
}
