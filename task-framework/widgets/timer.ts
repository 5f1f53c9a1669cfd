import { bindCallback } from './callback';
import { createElement } from './elements';
import { type IconOptions, addIcon } from './icon';
import { addStyleSheet } from './style-sheet';
import { css } from './timer.css';
import { QuorvElement, type WidgetOptions, type WidgetTask } from './widget';

addStyleSheet('timer', css);

export interface TimerTask extends WidgetTask {
  /** The clock in force, which a tutorial may lack. */
  readonly timer?: { getPlayedTime(): number };
  readonly destroyed?: boolean;
}

export interface TimerOptions extends WidgetOptions {
  /** "COUNTDOWN" shows the time left, anything else the time that has passed. */
  mode?: string;
  /** Shows milliseconds too. */
  milliseconds?: boolean;
  /** Milliseconds between two refreshes. Default: 100. */
  updateInterval?: number;
  icon?: IconOptions;
  onStart?(this: Timer): unknown;
  /** At every refresh, with the milliseconds since the start. */
  onTick?(this: Timer, elapsed: number): unknown;
  /** At every stop. Starting and resuming stop first. */
  onStop?(this: Timer): unknown;
  /** Once in a run, when its time is used up. */
  onEnd?(this: Timer): unknown;
}

/** Shows a time on the screen. It is measured on the task's clock and so stands still while the task is paused. */
export class Timer extends QuorvElement {
  declare readonly task: TimerTask;
  declare readonly options: TimerOptions;
  declare ui_timer_text: HTMLElement;
  readonly _onStart: () => unknown;
  readonly _onTick: (elapsed: number) => unknown;
  readonly _onEnd: () => unknown;
  readonly _onStop: () => unknown;
  readonly _mode: string;
  readonly _show_milliseconds: boolean;
  readonly _updateInterval: number;
  /** The used share of the duration, from 0 to 1 and a little more at the end. */
  passed: number;
  /** The clock's reading at the last stop; absent while running. */
  _pausedTime?: number;
  interval?: ReturnType<typeof setInterval>;
  time!: number;
  start_time!: number;

  constructor(task: TimerTask, options: TimerOptions = {}) {
    super(task, options);
    this._onStart = bindCallback(this, options.onStart);
    this._onTick = bindCallback(this, options.onTick);
    this._onEnd = bindCallback(this, options.onEnd);
    this._onStop = bindCallback(this, options.onStop);
    this._mode = options.mode || 'COUNTDOWN';
    this._show_milliseconds = Boolean(options.milliseconds);
    this._updateInterval = options.updateInterval || 100;
    this.passed = 0;
  }

  override _createUI(): void {
    this.ui_element = createElement('div', 'ui--timer');
    const wrapper = createElement('div', 'ui--timer--wrapper', this.ui_element);
    addIcon(wrapper, 'ui--timer', this.options.icon);
    this.ui_timer_text = createElement('div', 'ui--text', wrapper);
    super._createUI();
  }

  onEnd(): void {
    // A disabled timer ignores `stop`, and would end again at every refresh.
    this.freeze();
    this.stop();
    this._onEnd();
  }

  onStart(): void {
    this._onStart();
  }

  /** A time in milliseconds as the timer shows it: 01:30, or 01:30:000. */
  parse(time: number): string {
    const whole = Math.floor(time);
    const pad = (value: number, length: number) => String(value).padStart(length, '0');
    const minutes = pad(Math.floor(whole / this.MINUTE), 2);
    const seconds = pad(Math.floor((whole % this.MINUTE) / this.SECOND), 2);
    const text = `${minutes}:${seconds}`;
    return this._show_milliseconds ? `${text}:${pad(whole % this.SECOND, 3)}` : text;
  }

  updateTime(): void {
    if (this.task.destroyed) return clearInterval(this.interval);

    this.onTick(this.elapsed);
    const span = document.createElement('span');
    span.textContent = this.parse(this.real_elapsed);
    this.ui_timer_text.replaceChildren(span);
    if (this.elapsed >= this.time) this.onEnd();
  }

  onTick(elapsed: number): void {
    if (this.isDisabled()) return;
    this.passed = this.time <= 0 ? 1 : elapsed / this.time;
    this._onTick(elapsed);
  }

  stop(): void {
    if (this.isDisabled()) return;
    this.freeze();
    this._onStop();
  }

  /** Goes on as if there had been no stop: only a pause of the task holds the time back. */
  resume(): void {
    if (this.isDisabled()) return;
    this.stop();
    this._pausedTime = undefined;
    // `onStop` may have started the timer itself.
    clearInterval(this.interval);
    this.interval = setInterval(() => this.updateTime(), this._updateInterval);
  }

  /** Gives a countdown that many milliseconds more. */
  increment(ms: number): void {
    this.start_time += ms;
  }

  start(duration: number): void {
    if (this.isDisabled()) return;
    this.passed = 0;
    this.time = duration;
    this.start_time = this.playedTime();
    this.resume();
    this.onStart();
    this.updateTime();
  }

  get current(): number {
    return this._pausedTime ?? this.playedTime();
  }

  get elapsed(): number {
    return this.current - this.start_time;
  }

  /** The time shown, in milliseconds. */
  get real_elapsed(): number {
    const isCountdown = this._mode === 'COUNTDOWN';
    return Math.max(0, isCountdown ? this.time - this.elapsed : this.elapsed);
  }

  get SECOND(): number {
    return 1000;
  }

  get MINUTE(): number {
    return 60 * this.SECOND;
  }

  private freeze(): void {
    clearInterval(this.interval);
    this._pausedTime = this.playedTime();
  }

  private playedTime(): number {
    return this.task.timer?.getPlayedTime() ?? NaN;
  }
}
