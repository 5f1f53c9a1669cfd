import { type Way, wayOfDrag } from './rules';
import type { Game } from './game';

export interface ControlledCube {
  tryMove(way: Way): void;
  placeCube(): void;
  nextColor(): void;
}

/** By key codes. Only the first one that went down in a step acts. */
const KEYS: readonly [keyCode: number, act: (cube: ControlledCube) => void][] = [
  [38, (cube) => cube.tryMove('forward')],
  [40, (cube) => cube.tryMove('backwards')],
  [37, (cube) => cube.tryMove('left')],
  [39, (cube) => cube.tryMove('right')],
  [49, (cube) => cube.tryMove('up')],
  [50, (cube) => cube.tryMove('down')],
  [32, (cube) => cube.placeCube()],
  [13, (cube) => cube.nextColor()],
];

/** Keys, and fingers on the scene. */
export class Controls {
  isEnabled = true;
  /** Of the press under way. A drag goes on when the controls are switched off. */
  private isDragging = false;

  constructor(
    private readonly task: Game,
    private readonly cube: ControlledCube,
  ) {
    task.followPointer({
      only: 'touch',
      dragPx: 50,
      doubleTapMs: 220,
      doubleTapPx: 35,
      onPress: () => (this.isDragging = this.isEnabled),
      onDrag: (dx, dy) => {
        if (this.isDragging) cube.tryMove(wayOfDrag(dx, dy));
      },
      onDoubleTap: () => {
        if (this.isEnabled) cube.placeCube();
      },
    });
  }

  /** One step of play. */
  update(): void {
    if (!this.isEnabled) return;
    const { keys } = this.task;
    KEYS.find(([keyCode]) => keys.wasPressed(keyCode))?.[1](this.cube);
  }
}
