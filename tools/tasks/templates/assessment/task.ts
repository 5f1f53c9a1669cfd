/// <reference types="phaser" />
import type { AccuracyRecord, AssessmentResultVariable } from '#host-contract/task-reports';
import { norms, scored } from '#task-framework/classic/first-generation/results';
import { FirstGenerationTask, type Help } from '#task-framework/classic/first-generation/task';
import { type Moment, passed } from '#task-framework/classic/times';
import { randomFraction } from '#task-framework/core/random';
import type { GameSound } from '#task-framework/game/game-sound';

const TRIALS = 10;

/** The player taps a disc as soon as it appears. */
export class Test extends FirstGenerationTask {
  readonly scoredVariables = { MEAN_TIME: norms(200, 400, 2000, -1, ['RESPONSE_TIME']) };
  readonly responseTimes: number[] = [];
  soundCorrect?: GameSound;
  private disc!: Phaser.GameObjects.Image;
  private shownAt?: Moment;

  get firstHelp(): Help {
    return { title: this.getText('INFO'), text: this.getText('TASK_EXPLANATION') };
  }

  protected createScene(scene: Phaser.Scene): void {
    this.disc = scene.add.image(504, 328, 'atlas', 'disc').setVisible(false).setInteractive();
    this.disc.on('pointerdown', ({ event }: Phaser.Input.Pointer) => this.onTap(event.timeStamp));
  }

  protected onStart(): void {
    this.nextTrial();
  }

  private nextTrial(): void {
    this.shownAt = undefined;
    this.disc.setVisible(false);
    if (this.responseTimes.length === TRIALS || this.settings.debugMode) return this.end();
    this.times.running.after(500 + 1000 * randomFraction(), () => {
      this.disc.setVisible(true);
      this.times.whenShown((shown) => (this.shownAt = shown));
    });
  }

  private onTap(timeStamp: number): void {
    const tap = this.press(timeStamp);
    if (!tap || !this.shownAt) return;
    this.responseTimes.push(passed(this.shownAt.running, tap.running));
    this.soundCorrect?.play();
    this.displayAccuracy();
    this.nextTrial();
  }

  protected getInitialRecord(): AccuracyRecord {
    return this.getRecord();
  }

  protected getRecord(): AccuracyRecord {
    const items = TRIALS - this.responseTimes.length;
    return { title: 'ACCURACY', accuracy: 100, subtitle: 'ITEMS', itemsType: 'ITEMS_LEFT', items };
  }

  protected getResult(): AssessmentResultVariable[] {
    const total = this.responseTimes.reduce((sum, ms) => sum + ms, 0);
    return [
      scored('MEAN_TIME', total / TRIALS, this.scoredVariables.MEAN_TIME),
      { id: 'ALL_TIMES', value: this.responseTimes.join() },
    ];
  }
}
