import type { Board } from './board';
import type { Game } from './game';

const SPACE = 32;
const DRAG_PX = 100;
const DOUBLE_TAP_MS = 500;

/** Keys, drags and double taps. */
export class Controls {
  /** The first one that is pressed acts. */
  private readonly keys: readonly [keyCode: number, act: () => void][];

  constructor(
    private readonly task: Game,
    board: Board,
  ) {
    const key = (letter: string) => letter.charCodeAt(0);
    this.keys = [
      [38, () => board.move('z', -1)],
      [40, () => board.move('z', 1)],
      [39, () => board.move('x', 1)],
      [37, () => board.move('x', -1)],
      [key('1'), () => board.turn('x', 1)],
      [key('2'), () => board.turn('z', 1)],
      [key('3'), () => board.turn('y', 1)],
      [
        SPACE,
        () => {
          board.drop();
          board.controlled = undefined;
        },
      ],
      [key('D'), () => (board.isRunning ? board.pause() : board.resume())],
    ];
    task.followPointer({
      dragPx: DRAG_PX,
      onDrag: (dx, dy) => {
        if (Math.abs(dx) > Math.abs(dy)) board.move('x', dx > 0 ? 1 : -1);
        else board.move('z', dy > 0 ? 1 : -1);
      },
      doubleTapMs: DOUBLE_TAP_MS,
      onDoubleTap: () => board.drop(),
    });
  }

  step(): void {
    this.keys.find(([keyCode]) => this.task.keys.wasPressed(keyCode))?.[1]();
  }
}
