import { type Point, getLocalToScreenPoint } from '#task-framework/core/screen-points';
import { showMark } from '#task-framework/game/marks';
import { placeParts } from '#task-framework/game/phaser/fit';
import { showPoints } from '#task-framework/game/show-points';
import { CONTROL_FRAMES } from './frames';
import type { Game } from './game';
import { MIDDLE, PANEL, PARTS } from './layout';

/** The two parts of the scene, wherever they lie in the page: the tray with the sudoku, and the panel. */
export class Table {
  readonly tray: Phaser.GameObjects.Container;
  readonly panel: Phaser.GameObjects.Container;
  private finalSprite?: Phaser.GameObjects.Image;

  constructor(
    private readonly task: Game,
    onTap: (place: Point) => void,
  ) {
    const { scene } = task;
    const { x, y } = MIDDLE;
    const field = scene.add
      .zone(x, y, 2 * x, 2 * y)
      .setInteractive({ cursor: 'pointer' })
      .on('pointerdown', ({ worldX, worldY }: Phaser.Input.Pointer) =>
        onTap({ x: worldX - this.tray.x, y: worldY - this.tray.y }),
      );
    this.tray = scene.add.container(0, 0, field);
    this.panel = scene.add.container();
    this.layOut();
  }

  layOut(): void {
    const { board, panel } = placeParts(this.task.game!.world, PARTS);
    this.tray.setPosition(board.x, board.y);
    this.panel.setPosition(panel.x, panel.y);
  }

  /** Where the panel begins in the page, and its middle. */
  get panelInPage(): { top: number; left: number; middle: number } {
    const { panel, task } = this;
    const [start, middle] = [0, PANEL.width / 2].map((x) =>
      getLocalToScreenPoint({ x: panel.x + x, y: panel.y }, task.game!),
    );
    return { top: start.y, left: start.x, middle: middle.x };
  }

  putFinalSprite(isSolved: boolean): void {
    const { scene, trial } = this.task;
    const { tick: right, cross: wrong } = CONTROL_FRAMES;
    const mark = (this.finalSprite = scene.add.image(MIDDLE.x, MIDDLE.y, 'atlas'));
    this.tray.add(mark);
    showMark(trial, mark, isSolved, { right, wrong });
  }

  removeFinalSprite(): void {
    this.finalSprite?.destroy();
  }

  showGain(points: number, { x, y }: Point = MIDDLE): void {
    showPoints(this.task, points, x, y, { parent: this.tray });
  }
}
