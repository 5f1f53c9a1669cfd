/*
 * Draws a snake whose step the rules have already taken. The pictures are set anew by glide from
 * lastMovements and the share of the step, while show, burst and fadeOut mark the snake's coming
 * and its end. Head and segments sit in view.snakes; the segments' pictures belong to the neurons'
 * own figures, looked up through figureOf.
 */
import { cubic } from '#task-framework/core/easings';
import type { FieldView } from './field-view';
import { ANGLES } from './figures';
import type { Head } from './frames';
import { type Cell, DIRECTIONS, type Direction } from './grid';
import type { Snake } from './snake';

const BELOW = 2;
const SHOW_MS = 300;
const HIDE_MS = 100;

/** Shows a snake on its way from cell to cell. */
export class SnakeFigure {
  readonly picture: Phaser.GameObjects.Image;
  readonly frame: Head;

  constructor(
    private readonly view: FieldView,
    readonly snake: Snake,
  ) {
    this.frame = snake.isEnemy ? 'enemy' : 'player';
    const { scene } = view.task;
    const picture = scene.make.image({ key: 'atlas_items', frame: this.frame }, false);
    this.picture = picture.setScale(view.tileWidth / picture.width);
    view.snakes.add(picture);
    this.show();
  }

  /** The snake has come to its start. */
  show(): void {
    const { picture, snake, view } = this;
    this.place(picture, snake.head.cell);
    picture.setAlpha(0).setAngle(ANGLES[snake.heading]);
    view.task.trial.tween(picture, { alpha: 1 }, SHOW_MS, { ease: cubic.out });
  }

  /** `share` of the present step has passed: the pictures move up to the cells that the snake has taken. */
  glide(share: number): void {
    const { snake, picture, view } = this;
    const { head, lastMovements, neurons, hasGrown } = snake;
    // A snake just placed has no lastMovements yet, so it stays where show has put it.
    if (!snake.alive || lastMovements.length === 0) return;
    picture.setAngle(ANGLES[head.direction]);
    // It moves from the cell before along head.direction, not towards head.cell: at a portal the
    // head glides into the near hole, and the next step starts from the far one.
    this.place(picture, lastMovements[0].cell, head.direction, share);
    neurons.forEach((neuron, i) => {
      const { cell, direction } = lastMovements[i];
      const segment = view.figureOf(neuron).picture;
      // After growth lastMovements[i] is the cell where each older neuron already lay, and the new
      // one takes the head's last cell, so no segment glides.
      if (hasGrown) this.place(segment, cell);
      else this.place(segment, lastMovements[i + 1].cell, direction, share);
    });
  }

  /** The pieces of a snake that has died fly back. */
  burst(): void {
    const { picture, frame, snake, view } = this;
    const { explode } = view.task;
    explode?.add(frame, frame, 'atlas_items');
    explode?.play(picture, frame, view.snakes.x, view.snakes.y, snake.heading);
    picture.setAlpha(0);
  }

  fadeOut(): void {
    const { picture, snake, view } = this;
    // killSnake empties snake.neurons, so after it just the head would fade.
    const segments = snake.neurons.map((neuron) => view.figureOf(neuron).picture);
    for (const one of [picture, ...segments]) {
      view.task.trial.tween(one, { alpha: 0 }, HIDE_MS, { delay: HIDE_MS, ease: cubic.out });
    }
  }

  private place(
    picture: Phaser.GameObjects.Image,
    cell: Cell,
    direction: Direction = 'right',
    share = 0,
  ): void {
    const { x, y } = DIRECTIONS[direction];
    const to = this.view.getCoordinates({ x: cell.x + share * x, y: cell.y + share * y });
    picture.setPosition(to.x, to.y + BELOW);
  }
}
