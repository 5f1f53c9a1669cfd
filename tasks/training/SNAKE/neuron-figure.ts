/*
 * Draws one neuron and follows it through two stages. While it lies on the board, update compares
 * the neuron with the colour and cell last drawn and animates the difference. Then join turns the
 * same picture into a body segment, and from there the snake's figure places it. One tween at a
 * time, kept in fading, drives the picture's alpha.
 */
import type { Timed } from '#task-framework/core/engine-clock';
import { fadeOut } from '#task-framework/game/marks';
import { type Head, neuronFrame, segmentFrame } from './frames';
import type { FieldView } from './field-view';
import { FADE_MS, type Figure, addPicture, placeOf, showLater } from './figures';
import { isSameCell } from './grid';
import type { Neuron } from './items';

const SIZE = 1.15;
const BELOW = 2;
const SHOWN_AGAIN_AFTER_MS = 500;

/** A seed on the board, and then one on a snake's back. */
export class NeuronFigure implements Figure {
  picture: Phaser.GameObjects.Image;
  private color: Neuron['color'];
  private cell: Neuron['cell'];
  private fading: Timed;
  private isEaten = false;

  constructor(
    private readonly view: FieldView,
    private readonly neuron: Neuron,
  ) {
    this.color = neuron.color;
    this.cell = neuron.cell;
    this.picture = this.draw();
    this.fading = showLater(view, this.picture);
  }

  update(): void {
    const { neuron, view, picture } = this;
    const { trial } = view.task;
    // A snake moves what it carries.
    if (this.isEaten) return;
    if (this.color !== neuron.color) {
      this.color = neuron.color;
      // The old picture's fade-in must stop first, or it would work against the fade-out. The new
      // picture starts at the old cell, so a move in the same update still glides.
      trial.remove(this.fading);
      fadeOut(trial, picture, FADE_MS);
      this.picture = this.draw().setAlpha(0);
      this.fading = trial.tween(this.picture, { alpha: 1 }, FADE_MS);
    }
    if (!isSameCell(this.cell, neuron.cell)) {
      this.cell = neuron.cell;
      const [x, y] = placeOf(view, neuron.cell, BELOW);
      trial.tween(this.picture, { x, y }, FADE_MS);
    }
  }

  /** Shrinks to a part of a snake. */
  join(head: Head): void {
    const { view, picture } = this;
    const { trial, game } = view.task;
    this.isEaten = true;
    trial.remove(this.fading);
    picture.setFrame(segmentFrame(this.neuron.color, head)).setAlpha(0);
    // Index 0 puts the segment beneath whatever the container already holds.
    view.snakes.addAt(picture.setScale(game!.useDesktopRules ? 0.2 : 0.35), 0);
    this.fading = trial.tween(picture, { alpha: 1 }, FADE_MS, { delay: SHOWN_AGAIN_AFTER_MS });
  }

  remove(): void {
    // The tween goes first, so that it doesn't run on with a destroyed picture.
    this.view.task.trial.remove(this.fading);
    this.picture.destroy();
  }

  private draw(): Phaser.GameObjects.Image {
    const picture = addPicture(this.view, neuronFrame(this.color), this.cell, BELOW);
    return picture.setScale(SIZE * picture.scaleX);
  }
}
