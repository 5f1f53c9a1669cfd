import type { PlayingAreaBox } from '#host-contract/task-actions';
import type { Size } from './phaser/fit';

interface Factors {
  x: number;
  y: number;
}

/** `dx` and `dy` shrink the axis that is stretched less. */
export interface ScaleFactor extends Factors {
  dx: number;
  dy: number;
}

export interface ScaledGame {
  _setScale?(factor: ScaleFactor): void;
  _updatePlayingAreaBox?(box: PlayingAreaBox, factor: Factors): void;
}

/**
 * Tells games that stretch their canvas of every scale, and of the insets in their own pixels: once
 * by the canvas's scale and once by the proportions of its container.
 */
export class ScaleHooks {
  private proportions = '';
  private box?: PlayingAreaBox;
  private firstFactors: Partial<Record<'canvas' | 'container', Factors>> = {};

  constructor(private readonly game: ScaledGame) {}

  /** `pixels`: game pixels per page pixel. */
  onCanvasSize(pixels: Factors): void {
    this.handOn('canvas', pixels);
  }

  onContainerSize({ width, height }: Size): void {
    const across = (width / 1920).toFixed(10);
    const down = (height / 1080).toFixed(10);
    if (this.proportions === `${across} ${down}`) return;
    this.proportions = `${across} ${down}`;
    this.handOn('container', { x: Number(down) / Number(across), y: 1 });
  }

  onInsets(box: PlayingAreaBox): void {
    if (this.box) return;
    this.box = box;
    for (const factors of Object.values(this.firstFactors)) this.join(factors);
  }

  private handOn(source: 'canvas' | 'container', factors: Factors): void {
    const { x, y } = factors;
    this.game._setScale?.({ x, y, dx: x < y ? x / y : 1, dy: x > y ? y / x : 1 });
    if (this.firstFactors[source]) return;
    this.firstFactors[source] = factors;
    this.join(factors);
  }

  private join(factors: Factors): void {
    if (!this.box) return;
    const { top, right, bottom, left } = this.box;
    const { x, y } = factors;
    const scaled = { top: top * y, right: right * x, bottom: bottom * y, left: left * x };
    this.game._updatePlayingAreaBox?.(scaled, factors);
  }
}
