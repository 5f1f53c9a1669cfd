/// <reference types="phaser" />
import { Canvas2DTask } from '#task-framework/game/canvas-2d-task';
import { Gallery } from './gallery';

/** Shows every widget over an empty canvas. */
export class SampleWidgets extends Canvas2DTask {
  declare factory?: Gallery;

  override onCreate(): void {
    this.factory = new Gallery(this);
    super.onCreate();
  }

  override onCreated(): void {
    this.factory?.hangUp();
  }

  override onViewChange(): void {
    this.factory?.resize();
  }
}
