import { cubic, quint } from '#task-framework/core/easings';
import type { Factory } from './board';
import type { Game } from './game';
import type { Scenario } from './scenario';

/** Pixels of the board. */
const MIN_SLICE_DISTANCE = 50;
const LINE_WIDTH = 6;
const LINE_SPEED = 2;

/** Turns strokes of a finger or the mouse into cuts, and sees when an attempt can't succeed any more. */
export class SliceController {
  private scenario!: Scenario;
  /** The one that draws the present stroke, from where it went down. */
  private pointer?: Phaser.Input.Pointer;
  private readonly sliceLine: Phaser.GameObjects.TileSprite;
  private readonly laserCut: Phaser.GameObjects.Image;

  constructor(
    private readonly task: Game,
    private readonly factory: Factory,
  ) {
    const { scene } = task;
    this.sliceLine = scene.add
      .tileSprite(0, 0, LINE_WIDTH, 1, 'atlas_items', 'slice_line')
      .setOrigin(0.5, 0)
      .setVisible(false);
    this.laserCut = scene.add
      .image(0, 0, 'atlas_items', 'laser_cut')
      .setOrigin(0.5, 1)
      .setVisible(false);
    factory.table.add([this.sliceLine, this.laserCut]);
    scene.input.on('pointerdown', (pointer: Phaser.Input.Pointer) => this.initSlice(pointer));
    scene.input.on('pointerup', (pointer: Phaser.Input.Pointer) => this.releaseSlice(pointer));
  }

  /** Turns to the scene of a new attempt. */
  restart(scenario: Scenario): void {
    this.scenario = scenario;
    for (const picture of [this.sliceLine, this.laserCut]) this.factory.table.bringToTop(picture);
  }

  /** Ends a stroke without a cut, and the flash of the last one. */
  endStroke(): void {
    this.pointer = undefined;
    for (const picture of [this.sliceLine, this.laserCut]) picture.setVisible(false);
  }

  /** One step of play. */
  onUpdate(): void {
    if (this.pointer) this.followPointer(this.pointer);
    const { factory, scenario } = this;
    if (scenario.showing || scenario.destroying) return;
    if (scenario.puzzle.isStuck(factory.slices.getRemaining() > 0)) factory.reloadScenario();
  }

  private get isReady(): boolean {
    const { scenario } = this;
    return scenario && !scenario.showing && !scenario.destroying;
  }

  private initSlice(pointer: Phaser.Input.Pointer): void {
    const { factory, task } = this;
    // A thumb that only rests on the page leaves the stroke to the next finger.
    const isDrawing = this.pointer && this.pointer.getDistance() >= MIN_SLICE_DISTANCE;
    if (isDrawing || !this.isReady || task.isPaused) return;
    if (factory.slices.getRemaining() === 0 || !factory.dots.admit(pointer, false)) return;
    this.pointer = pointer;
    const { x, y } = factory.placeOf(pointer);
    this.sliceLine.setPosition(x, y);
  }

  private followPointer(pointer: Phaser.Input.Pointer): void {
    const { width, height } = this.task.game!.world;
    const { x, y } = pointer;
    // It may have been lifted during a pause.
    if (!pointer.isDown) this.endStroke();
    else if (x < 0 || y < 0 || x > width || y > height) this.releaseSlice(pointer);
    else this.drawSliceLine(pointer);
  }

  private drawSliceLine(pointer: Phaser.Input.Pointer): void {
    const { sliceLine, factory } = this;
    const { x, y } = factory.placeOf(pointer);
    const [dx, dy] = [x - sliceLine.x, y - sliceLine.y];
    sliceLine.setSize(LINE_WIDTH, Math.max(Math.hypot(dx, dy), 1)).setVisible(true);
    sliceLine.setRotation(Math.atan2(-dx, dy));
    sliceLine.tilePositionY -= LINE_SPEED;
  }

  private releaseSlice(pointer: Phaser.Input.Pointer): void {
    const { factory, task, sliceLine } = this;
    if (!this.isReady || (this.pointer && this.pointer !== pointer)) return;
    const wasSlicing = this.pointer !== undefined;
    this.endStroke();
    if (!wasSlicing || !factory.dots.admit(pointer, true)) return;

    const from = { x: sliceLine.x, y: sliceLine.y };
    const to = factory.placeOf(pointer);
    const length = Math.hypot(to.x - from.x, to.y - from.y);
    if (length < MIN_SLICE_DISTANCE) return;
    if (this.scenario.puzzle.cut(from, to)) factory.slices.removeScissors();
    task.cut.play({ volume: 0.5 });
    this.animateSlice(to, Math.atan2(from.x - to.x, to.y - from.y), length);
  }

  /** A flash along the stroke, which runs out at its end. */
  private animateSlice({ x, y }: { x: number; y: number }, rotation: number, length: number): void {
    const { laserCut, task } = this;
    const flash = laserCut.setPosition(x, y).setRotation(rotation).setVisible(true).setAlpha(1);
    flash.setScale(0.7, length / laserCut.height);
    task.trial.tween(flash, { scaleY: 0 }, 250, { delay: 50, ease: quint.out });
    task.trial.tween(flash, { alpha: 0 }, 250, { delay: 50, ease: cubic.out });
  }
}
