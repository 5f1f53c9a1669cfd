/*
 * Keeps the figures of a player's progress and tells the game's callbacks when they change.
 * `start` sets a goal, puts the count and the text back to zero, then runs the start callback. A
 * later `onUpdate` stores the new figure before its callback, which can therefore read it from the
 * bar. Nothing here compares the figure with the goal, so the end has to be reported through
 * `onEnd`.
 */
import { bindCallback } from './callback';
import { createElement } from './elements';
import { type IconOptions, addIcon } from './icon';
import { css } from './progression-bar.css';
import { addStyleSheet } from './style-sheet';
import { QuorvElement, type WidgetOptions, type WidgetTask } from './widget';

addStyleSheet('progression-bar', css);

export interface ProgressionBarOptions extends WidgetOptions {
  icon?: IconOptions;
  onStart?(this: ProgressionBar): unknown;
  /** Shows the progress: the bar itself only keeps the figures. */
  onUpdate?(this: ProgressionBar, passed: number): unknown;
  onEnd?(this: ProgressionBar): unknown;
}

/** How far the player has come. */
export class ProgressionBar extends QuorvElement {
  declare readonly options: ProgressionBarOptions;
  /**
   * Set by `_createUI` during the base constructor, hence `declare`: a real field could be reset
   * to undefined afterwards.
   */
  declare progression_bar_text: HTMLElement;
  readonly _onStart: () => unknown;
  readonly _onUpdate: (passed: number) => unknown;
  readonly _onEnd: () => unknown;
  passed: number;
  /** Where the player has to get; absent before the first `start`. */
  progression?: number;

  constructor(task: WidgetTask, options: ProgressionBarOptions = {}) {
    super(task, options);
    this._onStart = bindCallback(this, options.onStart);
    this._onUpdate = bindCallback(this, options.onUpdate);
    this._onEnd = bindCallback(this, options.onEnd);
    this.passed = 0;
  }

  override _createUI(): void {
    this.ui_element = createElement('div', 'ui--progressionbar');
    const wrapper = createElement('div', 'ui--progressionbar--wrapper', this.ui_element);
    // Games know the icon by this name, without "ui--".
    addIcon(wrapper, 'progressionbar', this.options.icon);
    this.progression_bar_text = createElement('div', 'ui--text', wrapper);
    super._createUI();
  }

  start(progression: number): void {
    if (this.isDisabled()) return;
    this.passed = 0;
    this.progression = progression;
    this.setText('0');
    // Comes last, so that the callback finds the new goal, a count of 0 and the text '0'.
    this.onStart();
  }

  onStart(): void {
    this._onStart();
  }

  /**
   * Takes the whole figure, not an increase: 0.5 and then -3 leaves -3.
   */
  onUpdate(passed: number): void {
    if (this.isDisabled()) return;
    this.passed = passed;
    this._onUpdate(passed);
  }

  onEnd(): void {
    this._onEnd();
  }
}
