import type { PlayingAreaBox } from '#host-contract/task-actions';
import { onPhaser } from './on-phaser';
import { QuorvGame } from './quorv-game';

/** The base of 2D games on the common game base. */
export class Canvas2DTaskV3 extends onPhaser(QuorvGame) {
  override get version(): string {
    return 'CANVAS2D_V3';
  }

  override onResize(): void {
    this.stage?.refit();
    this.stage?.fitCamera();
    super.onResize();
  }

  /** The insets as the camera shows them, in the units of the game's world. */
  _getWorldPaddings(): PlayingAreaBox | undefined {
    const zoom = this.getCamera()?.zoom;
    if (!zoom || !this.view) return undefined;
    const { top, right, bottom, left } = this.paddings;
    const x = this.view.pixels.x / zoom;
    const y = this.view.pixels.y / zoom;
    return { top: top * y, right: right * x, bottom: bottom * y, left: left * x };
  }
}
