/// <reference types="phaser" />
import { Canvas2DTask } from '#task-framework/classic/canvas-2d-task';
import type { InitValues } from '#task-framework/core/entry';
import { getText } from '#task-framework/core/texts';
import { SampleMetrics } from './sample-metrics';

const DISCS = [
  { x: 250, y: 250 },
  { x: 760, y: 440 },
  { x: 504, y: 330 },
  { x: 780, y: 230 },
  { x: 230, y: 460 },
];
const PAUSE_MS = 400;

/** Stands in for tests that aren't built: the player taps a few discs. */
export class SampleTest extends Canvas2DTask {
  declare metrics: SampleMetrics;
  declare disc: Phaser.GameObjects.Arc;
  declare shownAt?: number;

  constructor(...values: InitValues) {
    super(...values);
    this.metrics = new SampleMetrics();
  }

  override onCreate(): void {
    const { scene, languageBundle: texts, connections } = this;
    const style = { fontFamily: 'Lato', fontStyle: 'bold', fontSize: 28, color: '#173e41' };
    scene.add.rectangle(0, 0, this.canvasWidth, this.canvasHeight, 0xf7efe0).setOrigin(0);
    scene.add.text(this.canvasWidth / 2, 80, getText(texts, 'SAMPLE'), style).setOrigin(0.5);
    this.disc = scene.add.circle(0, 0, 44, 0x00615c).setInteractive().setVisible(false);
    scene.input.on('pointerdown', (pointer: Phaser.Input.Pointer, touched: unknown[]) =>
      this.onTap(pointer.event.timeStamp, touched.includes(this.disc)),
    );
    scene.scene.setVisible(true);

    connections.initAccuracyFunction(this.accuracyRecord);
    connections.loadingFinishedFunction();
    connections.alertFunction(
      {
        title: getText(texts, 'SAMPLE'),
        text: getText(texts, 'TASK_EXPLANATION'),
        confirmButtonText: getText(texts, 'TEXT_NEXT'),
      },
      () => this.showNextSoon(),
    );
  }

  override onUpdate(time: number): void {
    if (this.disc.visible) this.shownAt ??= time;
  }

  private showNextSoon(): void {
    const { x, y } = DISCS[this.metrics.hits.length];
    this.engineClock.after(PAUSE_MS, () => this.disc.setPosition(x, y).setVisible(true));
  }

  private onTap(pressedAt: number, isHit: boolean): void {
    if (this.shownAt === undefined) return;
    this.metrics.register({ isHit, reactionMs: pressedAt - this.shownAt });
    this.connections.accuracyFunction(this.accuracyRecord);
    if (!isHit) return;

    this.disc.setVisible(false);
    this.shownAt = undefined;
    if (this.metrics.hits.length < DISCS.length) this.showNextSoon();
    else this.finish();
  }

  private finish(): void {
    this.pauseGame();
    this.metrics.completed();
    this.richRawData = this.metrics.taps.map(({ reactionMs }, i) => ({
      id: `reaction_00${i}_sample_rd`,
      value: reactionMs,
    }));
    this.connections.finishFunction(this.metrics.getResults());
    this.end();
  }

  private get accuracyRecord() {
    return {
      title: 'ACCURACY',
      accuracy: this.metrics.accuracy,
      subtitle: 'ITEMS',
      itemsType: 'COUNTDOWN' as const,
      itemsStart: DISCS.length,
      items: DISCS.length - this.metrics.hits.length,
    };
  }
}
