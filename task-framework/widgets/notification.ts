/*
 * Shows a message card over the game, with an optional picture, title and description, and passes
 * presses on it to callbacks. The base class runs `_createUI` during its own construction, so the
 * elements are built from `options` before the callbacks are bound. Pointer events reach the
 * public methods first, and these call the bound callbacks only while the card is not disabled.
 */
import { bindCallback } from './callback';
import { createElement } from './elements';
import { type IconOptions, createIcon } from './icon';
import { css } from './notification.css';
import { addStyleSheet } from './style-sheet';
import { QuorvElement, type WidgetOptions, type WidgetTask } from './widget';

addStyleSheet('notification', css);

type PointerCallback = (this: NoticeCard, event: PointerEvent) => unknown;

export interface NoticeCardOptions extends WidgetOptions {
  /** Ready texts, not keys. The option `text` takes the place of both. */
  meta?: { title?: string; description?: string };
  icon?: IconOptions;
  /** Presses go through the card unless `style` sets `pointerEvents`. */
  onDown?: PointerCallback;
  onUp?: PointerCallback;
}

/** A message beside a picture, over the game. */
export class NoticeCard extends QuorvElement {
  /**
   * `declare` only narrows the type; a real field could be reset after `super` returns and lose
   * the options.
   */
  declare readonly options: NoticeCardOptions;
  readonly _onDown: (event: PointerEvent) => unknown;
  readonly _onUp: (event: PointerEvent) => unknown;

  constructor(task: WidgetTask, options: NoticeCardOptions = {}) {
    super(task, options);
    this._onDown = bindCallback(this, options.onDown);
    this._onUp = bindCallback(this, options.onUp);
  }

  override _createUI(): void {
    const { icon, meta = {} } = this.options;
    this.ui_element = createElement('div', 'ui--notification');
    const wrapper = createElement('div', 'ui--notification--wrapper', this.ui_element);
    wrapper.addEventListener('pointerdown', (event) => this.onDown(event));
    wrapper.addEventListener('pointerup', (event) => this.onUp(event));
    // A cancelled pointer sends no pointerup, so the press ends here instead.
    wrapper.addEventListener('pointercancel', (event) => this.onUp(event));
    // `append` would write a missing icon as text, so an empty string goes in.
    wrapper.append(createIcon('ui--notification', icon) ?? '');
    const text = createElement('div', 'ui--text', wrapper);
    for (const part of ['title', 'description'] as const) {
      // An absent or empty part gets no element.
      if (meta[part]) createElement('div', `ui--text--${part}`, text).textContent = meta[part];
    }
    super._createUI();
  }

  onDown(event: PointerEvent): void {
    // Keeps the focus, and with it the keyboard, on the canvas.
    event.preventDefault();
    if (!this.isDisabled()) this._onDown(event);
  }

  onUp(event: PointerEvent): void {
    event.preventDefault();
    if (!this.isDisabled()) this._onUp(event);
  }
}
