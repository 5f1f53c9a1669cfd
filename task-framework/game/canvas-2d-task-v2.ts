import { GAME_SIZE } from '#host-contract/task-keys';
import { onPhaser } from './on-phaser';
import type { Size } from './phaser/fit';
import { QuorvGame } from './quorv-game';

/** The base of 2D games without a fixed design: they lay themselves out for whatever size the container has. */
export class Canvas2DTaskV2 extends onPhaser(QuorvGame) {
  declare oldClientWidth?: number;
  declare oldClientHeight?: number;

  override get version(): string {
    return 'CANVAS2D_V2';
  }

  /** Until there is a container to fill. */
  override get designSize(): Size {
    return GAME_SIZE;
  }

  override worldFor({ width, height }: Size): Size {
    return { width: width * this.dpr, height: height * this.dpr };
  }

  override onResize(): void {
    const { clientWidth = 0, clientHeight = 0 } = this.getHTMLContainer() ?? {};
    const isSame = clientWidth === this.oldClientWidth && clientHeight === this.oldClientHeight;
    if (isSame || clientWidth * clientHeight === 0) return;

    this.oldClientWidth = clientWidth;
    this.oldClientHeight = clientHeight;
    this.stage?.refit();
    super.onResize();
  }

  override keyboardController(): void {}
}
