import type { Timed } from '#task-framework/core/engine-clock';
import { ClockFace } from './clock-face';
import type { Game } from './game';
import { type Panel, YELLOW, blink } from './panel';
import { getPrettyTime } from './rules';

const UPDATE_MS = 35;

/** The time for one board. */
export class Timer {
  /** Milliseconds from which it starts: those of the board, and all that pairs have brought since. */
  time = 0;
  readonly timerText: ClockFace;
  private readonly extraTimeText: Phaser.GameObjects.Text;
  private end?: Timed;
  private loop?: Timed;
  private blinking?: Timed;

  constructor(
    private readonly task: Game,
    panel: Panel,
    private readonly onOutOfTime: () => void,
  ) {
    this.timerText = new ClockFace(task.scene);
    panel.group.add(this.timerText.group);
    this.extraTimeText = panel.addText(0.74, 0.562, { size: 40, color: YELLOW });
  }

  /** For a new level. */
  reset(seconds: number): void {
    this.time = seconds * 1000;
  }

  start(): void {
    const { trial } = this.task;
    this.stop();
    // A new board may have cut the blinking of a bonus short.
    this.extraTimeText.setAlpha(0);
    this.end = trial.after(this.time, this.onOutOfTime);
    this.loop = trial.every(UPDATE_MS, () => this.update());
    this.update();
  }

  /** The text keeps its last value. */
  stop(): void {
    const { trial } = this.task;
    trial.remove(this.end);
    trial.remove(this.loop);
  }

  /** 0 when it doesn't run. */
  getRemainingTime(): number {
    const { trial } = this.task;
    return this.end && trial.has(this.end) ? Math.max(0, Math.round(this.end.due - trial.ms)) : 0;
  }

  /** Shows seconds that a pair has brought, and adds them to a time that runs. */
  addBonus(seconds: number): void {
    const { trial } = this.task;
    if (!trial.has(this.blinking)) {
      this.extraTimeText.setText(`${seconds}"`);
      this.blinking = blink(trial, this.extraTimeText);
    }
    if (!this.end || !trial.has(this.end)) return;
    this.time += seconds * 1000;
    this.end.due += seconds * 1000;
  }

  private update(): void {
    this.timerText.show(getPrettyTime(this.getRemainingTime()));
  }
}
