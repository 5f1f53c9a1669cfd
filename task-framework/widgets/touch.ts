import type { Point } from '../core/screen-points';
import { bindCallback } from './callback';
import { createElement } from './elements';
import { type IconOptions, createIcon } from './icon';
import { addStyleSheet } from './style-sheet';
import { css } from './touch.css';
import { QuorvElement, type WidgetOptions, type WidgetTask } from './widget';

addStyleSheet('touch', css);

export interface TouchHintOptions extends WidgetOptions {
  icon: Pick<IconOptions, 'basePath'> & { default: string };
  /** Seconds between two places of the icon, which glides from one to the next. Default: 0.1. */
  frameInterval?: number;
  onAnimationStart?(this: TouchHint): unknown;
  /** After the last pass. */
  onAnimationEnd?(this: TouchHint): unknown;
}

/** Shows a gesture: an icon that glides along a curve over the game. It moves when the game calls `update`. */
export class TouchHint extends QuorvElement {
  declare readonly options: TouchHintOptions;
  declare ui_touch_icon: HTMLElement;
  readonly _frameInterval: number;
  readonly _onAnimationStart: () => unknown;
  readonly _onAnimationEnd: () => unknown;
  /** As shares of the widget's box. */
  points: readonly Point[];
  /** The share of the present pass that is over. */
  time: number;
  /** Passes a second. */
  _speed: number;
  /** Passes left with the present one. It never comes to 0 from below. */
  _repeat: number;
  _repeat_tmp: number;
  /** Each pass leads to the last point and back. */
  _yoyo: boolean;
  _paused: boolean;
  /** Seconds since the icon was last placed. */
  _frame: number;

  constructor(task: WidgetTask, options: TouchHintOptions) {
    super(task, options);
    this._frameInterval = options.frameInterval || 0.1;
    this._onAnimationStart = bindCallback(this, options.onAnimationStart);
    this._onAnimationEnd = bindCallback(this, options.onAnimationEnd);
    this.points = [];
    this.time = 0;
    this._speed = 1;
    this._repeat = this._repeat_tmp = 1;
    this._yoyo = false;
    this._paused = true;
    this._frame = 0;
  }

  override _createUI(): void {
    this.ui_element = createElement('div', 'ui--touch');
    const wrapper = createElement('div', 'ui--touch--wrapper ui--touch--finger', this.ui_element);
    this.ui_touch_icon = createIcon('ui--touch', this.options.icon)!;
    wrapper.append(this.ui_touch_icon);
    createElement('div', 'ui--text', wrapper);
    super._createUI();
  }

  /** Two points or more. The way from each to the next takes the same time. */
  setCurve(points: readonly Point[]): void {
    this.points = points;
  }

  setSpeed(passesPerSecond = 1): void {
    this._speed = passesPerSecond;
  }

  /** 0 or less: without end. */
  repeat(passes: number): void {
    this._repeat = this._repeat_tmp = passes;
  }

  loop(isOn = true): void {
    this.repeat(isOn ? -1 : 1);
  }

  yoyo(isOn = true): void {
    this._yoyo = isOn;
  }

  /** Begins anew, with all passes. */
  reset(): void {
    this._repeat = this._repeat_tmp;
    this.seek(0);
    this.play();
  }

  play(): void {
    this._frame = 0;
    this._paused = false;
    this.onAnimationStart();
  }

  pause(): void {
    this._paused = true;
  }

  seek(time: number): void {
    this.time = time;
  }

  /** Moves the icon on. The game calls it in every frame. */
  update(seconds: number): void {
    if (this._paused) return;
    this.time = Math.min(Math.max(this.time + seconds * this._speed, 0), 1);
    if (this.time === 1) return this.endPass();

    this._frame += seconds;
    if (this._frame < this._frameInterval) return;
    this._frame = 0;
    const share = this._yoyo ? 1 - Math.abs(1 - 2 * this.time) : this.time;
    this.place(pointOnCurve(this.points, share));
  }

  onAnimationStart(): void {
    this.place(this.points[0]);
    const glide = `${this._frameInterval}s linear`;
    this.ui_touch_icon.style.transition = `left ${glide}, top ${glide}`;
    this._onAnimationStart();
  }

  onAnimationEnd(): void {
    this.place(this.points.at(-1)!);
    this.ui_touch_icon.style.transition = '';
    this._onAnimationEnd();
  }

  private endPass(): void {
    this._repeat--;
    if (this._repeat === 0) {
      this.pause();
      this.onAnimationEnd();
    } else {
      this.time = 0;
      this._frame = 0;
    }
  }

  private place({ x, y }: Point): void {
    this.ui_touch_icon.style.left = `${100 * x}%`;
    this.ui_touch_icon.style.top = `${100 * y}%`;
  }
}

/** The icon starts and stops softly at every point. */
function pointOnCurve(points: readonly Point[], share: number): Point {
  const way = share * (points.length - 1);
  const index = Math.min(Math.floor(way), points.length - 2);
  const [from, to] = points.slice(index);
  const part = way - index;
  const eased = part * part * (3 - 2 * part);
  return { x: from.x + (to.x - from.x) * eased, y: from.y + (to.y - from.y) * eased };
}
