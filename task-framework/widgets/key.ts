import { bindCallback } from './callback';
import { createElement } from './elements';
import { css } from './key.css';
import { addStyleSheet } from './style-sheet';
import { QuorvElement, type WidgetOptions, type WidgetTask } from './widget';

addStyleSheet('key', css);

type PointerCallback = (this: Key, event: PointerEvent) => unknown;
type KeyCallback = (this: Key, event: KeyboardEvent) => unknown;

export interface KeyOptions extends WidgetOptions {
  /** The press, by finger, mouse or pen. */
  onMouseDown?: PointerCallback;
  onMouseUp?: PointerCallback;
  /** Hovering, with a mouse only. */
  onMouseEnter?: PointerCallback;
  onMouseLeave?: PointerCallback;
  /** For the real key, when the game hands its events on. */
  onKeyDown?: KeyCallback;
  onKeyUp?: KeyCallback;
}

/** Shows a key of the keyboard, to tell the player which one to use. It hears no keys by itself. */
export class Key extends QuorvElement {
  declare readonly options: KeyOptions;
  readonly _onMouseDown: (event: PointerEvent) => unknown;
  readonly _onMouseUp: (event: PointerEvent) => unknown;
  readonly _onMouseEnter: (event: PointerEvent) => unknown;
  readonly _onMouseLeave: (event: PointerEvent) => unknown;
  readonly _onKeyDown: (event: KeyboardEvent) => unknown;
  readonly _onKeyUp: (event: KeyboardEvent) => unknown;

  constructor(
    task: WidgetTask,
    readonly keyCode = -1,
    options: KeyOptions = {},
  ) {
    super(task, options);
    this._onMouseDown = bindCallback(this, options.onMouseDown);
    this._onMouseUp = bindCallback(this, options.onMouseUp);
    this._onMouseEnter = bindCallback(this, options.onMouseEnter);
    this._onMouseLeave = bindCallback(this, options.onMouseLeave);
    this._onKeyDown = bindCallback(this, options.onKeyDown);
    this._onKeyUp = bindCallback(this, options.onKeyUp);
  }

  override _createUI(): void {
    this.ui_element = createElement('div', 'ui--key');
    const wrapper = createElement('div', 'ui--key--wrapper', this.ui_element);
    wrapper.addEventListener('pointerdown', (event) => {
      // Keeps the focus, and with it the keyboard, on the canvas.
      event.preventDefault();
      this.onMouseDown(event);
    });
    wrapper.addEventListener('pointerup', (event) => this.onMouseUp(event));
    wrapper.addEventListener('pointercancel', (event) => this.onMouseUp(event));
    wrapper.addEventListener('pointerenter', (event) => {
      if (event.pointerType === 'mouse') this.onMouseEnter(event);
    });
    wrapper.addEventListener('pointerleave', (event) => {
      if (event.pointerType === 'mouse') this.onMouseLeave(event);
    });
    createElement('div', 'ui--text', wrapper);
    super._createUI();
  }

  onMouseDown(event: PointerEvent): void {
    if (!this.isDisabled()) this._onMouseDown(event);
  }

  onMouseUp(event: PointerEvent): void {
    if (!this.isDisabled()) this._onMouseUp(event);
  }

  onMouseEnter(event: PointerEvent): void {
    if (!this.isDisabled()) this._onMouseEnter(event);
  }

  onMouseLeave(event: PointerEvent): void {
    if (!this.isDisabled()) this._onMouseLeave(event);
  }

  onKeyDown(event: KeyboardEvent): void {
    if (this.isDisabled()) return;
    this.ui_element.classList.add('pressed');
    this._onKeyDown(event);
  }

  onKeyUp(event: KeyboardEvent): void {
    // Also while it is disabled, or the key would stay down.
    this.ui_element.classList.remove('pressed');
    if (!this.isDisabled()) this._onKeyUp(event);
  }

  /** Presses the key over and over, as a hint. */
  press(): this {
    this.ui_element.classList.add('press');
    return this;
  }

  unpress(): this {
    this.ui_element.classList.remove('press');
    return this;
  }
}
