import { css } from './button.css';
import { bindCallback } from './callback';
import { createElement } from './elements';
import { type IconOptions, addIcon } from './icon';
import { addStyleSheet } from './style-sheet';
import { QuorvElement, type WidgetOptions, type WidgetTask } from './widget';

addStyleSheet('button', css);

type PointerCallback = (this: Button, event: MouseEvent) => unknown;

export interface ButtonOptions extends WidgetOptions {
  icon?: IconOptions;
  /** Key of the text that names a button without a text of its own to screen readers. */
  label?: string;
  /** The press, by finger, mouse, pen or key. */
  onMouseDown?: PointerCallback;
  onMouseUp?: PointerCallback;
  /** Hovering, with a mouse only. */
  onMouseOver?: PointerCallback;
  onMouseOut?: PointerCallback;
}

/** A push button over the canvas. */
export class Button extends QuorvElement {
  declare readonly options: ButtonOptions;
  readonly _onMouseDown: (event: MouseEvent) => unknown;
  readonly _onMouseUp: (event: MouseEvent) => unknown;
  readonly _onMouseOver: (event: MouseEvent) => unknown;
  readonly _onMouseOut: (event: MouseEvent) => unknown;

  constructor(task: WidgetTask, options: ButtonOptions = {}) {
    super(task, options);
    this._onMouseDown = bindCallback(this, options.onMouseDown);
    this._onMouseUp = bindCallback(this, options.onMouseUp);
    this._onMouseOver = bindCallback(this, options.onMouseOver);
    this._onMouseOut = bindCallback(this, options.onMouseOut);
  }

  override _createUI(): void {
    this.ui_element = createElement('div', 'ui--button');
    const wrapper = createElement('button', 'ui--button--wrapper', this.ui_element);
    wrapper.type = 'button';
    const { icon, label } = this.options;
    if (label) wrapper.setAttribute('aria-label', this.lookUp(label));
    wrapper.addEventListener('pointerdown', (event) => this.onDown(event));
    wrapper.addEventListener('pointerup', (event) => this.onUp(event));
    wrapper.addEventListener('pointercancel', (event) => this.onUp(event));
    wrapper.addEventListener('pointerover', (event) => {
      if (event.pointerType === 'mouse') this.onOver(event);
    });
    wrapper.addEventListener('pointerout', (event) => {
      if (event.pointerType === 'mouse') this.onOut(event);
    });
    wrapper.addEventListener('click', (event) => {
      // Keys and screen readers click without a pointer.
      if (event.detail > 0) return;
      this.onDown(event);
      this.onUp(event);
    });
    wrapper.addEventListener('keydown', (event) => {
      // These press the button, and mean nothing to the game then.
      if (event.key === 'Enter' || event.key === ' ') event.stopPropagation();
    });
    addIcon(wrapper, 'ui--button', icon);
    createElement('div', 'ui--text', wrapper);
    super._createUI();
  }

  override disable(isDisabled = true): this {
    this.ui_element.firstElementChild!.setAttribute('aria-disabled', String(isDisabled));
    return super.disable(isDisabled);
  }

  onDown(event: MouseEvent): void {
    // Keeps the focus, and with it the keyboard, on the canvas.
    event.preventDefault();
    if (!this.isDisabled()) this._onMouseDown(event);
  }

  onUp(event: MouseEvent): void {
    event.preventDefault();
    if (!this.isDisabled()) this._onMouseUp(event);
  }

  onOver(event: MouseEvent): void {
    event.preventDefault();
    if (!this.isDisabled()) this._onMouseOver(event);
  }

  onOut(event: MouseEvent): void {
    event.preventDefault();
    if (!this.isDisabled()) this._onMouseOut(event);
  }
}
