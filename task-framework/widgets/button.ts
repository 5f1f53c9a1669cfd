import { css } from './button.css';
import { bindCallback } from './callback';
import { createElement } from './elements';
import { type IconOptions, addIcon } from './icon';
import { addStyleSheet } from './style-sheet';
import { QuorvElement, type WidgetOptions, type WidgetTask } from './widget';

addStyleSheet('button', css);

type PointerCallback = (this: Button, event: PointerEvent) => unknown;

export interface ButtonOptions extends WidgetOptions {
  icon?: IconOptions;
  /** The press, by finger, mouse or pen. */
  onMouseDown?: PointerCallback;
  onMouseUp?: PointerCallback;
  /** Hovering, with a mouse only. */
  onMouseOver?: PointerCallback;
  onMouseOut?: PointerCallback;
}

/** A push button over the canvas. */
export class Button extends QuorvElement {
  declare readonly options: ButtonOptions;
  readonly _onMouseDown: (event: PointerEvent) => unknown;
  readonly _onMouseUp: (event: PointerEvent) => unknown;
  readonly _onMouseOver: (event: PointerEvent) => unknown;
  readonly _onMouseOut: (event: PointerEvent) => unknown;

  constructor(task: WidgetTask, options: ButtonOptions = {}) {
    super(task, options);
    this._onMouseDown = bindCallback(this, options.onMouseDown);
    this._onMouseUp = bindCallback(this, options.onMouseUp);
    this._onMouseOver = bindCallback(this, options.onMouseOver);
    this._onMouseOut = bindCallback(this, options.onMouseOut);
  }

  override _createUI(): void {
    this.ui_element = createElement('div', 'ui--button');
    const wrapper = createElement('div', 'ui--button--wrapper', this.ui_element);
    wrapper.addEventListener('pointerdown', (event) => this.onDown(event));
    wrapper.addEventListener('pointerup', (event) => this.onUp(event));
    wrapper.addEventListener('pointercancel', (event) => this.onUp(event));
    wrapper.addEventListener('pointerover', (event) => {
      if (event.pointerType === 'mouse') this.onOver(event);
    });
    wrapper.addEventListener('pointerout', (event) => {
      if (event.pointerType === 'mouse') this.onOut(event);
    });
    addIcon(wrapper, 'ui--button', this.options.icon);
    createElement('div', 'ui--text', wrapper);
    super._createUI();
  }

  onDown(event: PointerEvent): void {
    // Keeps the focus, and with it the keyboard, on the canvas.
    event.preventDefault();
    if (!this.isDisabled()) this._onMouseDown(event);
  }

  onUp(event: PointerEvent): void {
    event.preventDefault();
    if (!this.isDisabled()) this._onMouseUp(event);
  }

  onOver(event: PointerEvent): void {
    event.preventDefault();
    if (!this.isDisabled()) this._onMouseOver(event);
  }

  onOut(event: PointerEvent): void {
    event.preventDefault();
    if (!this.isDisabled()) this._onMouseOut(event);
  }
}
