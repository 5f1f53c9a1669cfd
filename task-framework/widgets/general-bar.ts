/*
 * Builds a bar with a given number of empty cells and lets the game hook into its start, its
 * updates and its end. The game drives it by calling start, onUpdate and onEnd; the first two are
 * dropped while the bar is disabled, the last is not.
 */
import { bindCallback } from './callback';
import { createElement } from './elements';
import { css } from './general-bar.css';
import { addStyleSheet } from './style-sheet';
import { QuorvElement, type WidgetOptions, type WidgetTask } from './widget';

addStyleSheet('general-bar', css);

export interface GeneralBarOptions extends WidgetOptions {
  /** Number of cells, whose classes are "div0", "div1" and so on. Default: none. */
  divNum?: number;
  onStart?(this: GeneralBar): unknown;
  onUpdate?(this: GeneralBar): unknown;
  onEnd?(this: GeneralBar): unknown;
}

/** A row of empty cells, which the game fills. */
export class GeneralBar extends QuorvElement {
  /**
   * `declare` only narrows the type; a real field could overwrite what the base constructor
   * stored.
   */
  declare readonly options: GeneralBarOptions;
  readonly _onStart: () => unknown;
  readonly _onUpdate: () => unknown;
  readonly _onEnd: () => unknown;

  constructor(task: WidgetTask, options: GeneralBarOptions = {}) {
    super(task, options);
    this._onStart = bindCallback(this, options.onStart);
    this._onUpdate = bindCallback(this, options.onUpdate);
    this._onEnd = bindCallback(this, options.onEnd);
  }

  override _createUI(): void {
    this.ui_element = createElement('div', 'general--bar');
    const wrapper = createElement('div', 'general--bar--wrapper', this.ui_element);
    // A divNum of 3 gives div0, div1 and div2; without it the wrapper stays empty.
    for (let i = 0; i < (this.options.divNum ?? 0); i++) {
      createElement('div', `div${i}`, wrapper);
      console.log('div created');
    }
    super._createUI();
  }

  start(): void {
    if (!this.isDisabled()) this.onStart();
  }

  onStart(): void {
    this._onStart();
  }

  onUpdate(): void {
    if (!this.isDisabled()) this._onUpdate();
  }

  onEnd(): void {
    this._onEnd();
  }
}
