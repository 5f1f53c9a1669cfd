import { DeviceDetector } from '../core/device-detector';
import { type LanguageBundle, findText } from '../core/texts';
import { addClasses } from './elements';
import { addStyleSheet } from './style-sheet';
import { css } from './widget.css';

addStyleSheet('widget', css);

/** What a widget uses of its task. */
export interface WidgetTask {
  readonly languageBundle?: LanguageBundle;
  /** Set by a game while all its widgets are to ignore input. */
  readonly uiBlocked?: boolean;
  /** Aborted when the task ends: for listeners on the page, and for what hangs outside the container. */
  readonly endSignal: AbortSignal;
  /** The page's container, which is there as long as the task. */
  getHTMLContainer(): HTMLElement | null;
  /** The address of one of the task's files. */
  urlOf(path: string): string;
}

/** Pixels, or a length or sum of lengths that may stand within calc(), such as "100% - 30px". */
export type Length = number | string;

export interface WidgetOptions {
  id?: string;
  /** Class names with blanks between them; "hid" builds the widget hidden. */
  className?: string;
  theme?: string;
  /** Default: the task's container. */
  parent?: HTMLElement;
  /** Inline styles by their names in script. Those of size and place are dropped. */
  style?: Record<string, string | number>;
  /** A side that isn't given is measured. */
  size?: { width?: Length; height?: Length };
  /** The point of the widget that `position` places, from 0 (left, top) to 1. Default: the centre. */
  anchor?: { x: number; y?: number };
  /** Default: the middle of the parent. */
  position?: { x: Length; y?: Length };
  portrait?: boolean;
  /** Key of a text of the task. */
  text?: string;
  /** Path below the task's image folder. */
  backgroundImage?: string;
  /** Whether `resize` may scale the widget. Default: true. */
  resizable?: boolean;
  onShow?(): unknown;
  onHide?(): unknown;
}

/** A tree of page elements over the game's canvas. Widgets live as long as their task's page. */
export class QuorvElement {
  readonly style: Record<string, string | number>;
  readonly resizable: boolean;
  readonly containerParent: HTMLElement;
  ui_element!: HTMLElement;
  text?: string;
  size!: { width: string; height: string };
  anchor!: { x: number; y: number };
  position!: { x: string; y: string };
  portrait!: boolean;
  readonly _onHide?: () => unknown;
  readonly _onShow?: () => unknown;

  constructor(
    readonly task: WidgetTask,
    readonly options: WidgetOptions,
  ) {
    this.style = options.style ?? {};
    this.resizable = options.resizable ?? true;
    this._onHide = options.onHide;
    this._onShow = options.onShow;
    this.containerParent = options.parent ?? task.getHTMLContainer()!;

    this._createUI();
    if (options.backgroundImage) this.setBackground(options.backgroundImage);
    if (options.text) this.setText(options.text);
    this.setSize(options.size);
    this.setAnchor(options.anchor);
    this.setPosition(options.position);
    this.recalc();
    this.setPortrait(options.portrait);
  }

  /**
   * A widget makes its elements here, `ui_element` above all, and calls this version last. It runs within the
   * base's construction: fields of the widget itself don't exist yet.
   */
  _createUI(): void {
    const { className, theme, id } = this.options;
    this.containerParent.append(this.ui_element);
    addClasses(this.ui_element, className);
    if (typeof theme === 'string') this.ui_element.classList.add(`ui--theme--${theme}`);
    if (DeviceDetector.isMobile()) this.ui_element.classList.add('mobile');
    this.resize(1);
    if (typeof id === 'string') this.ui_element.id = id;
    for (const name of ['width', 'height', 'left', 'top']) delete this.style[name];
    Object.assign(this.ui_element.style, this.style);
  }

  setText(key = ''): this {
    const slot = this.ui_element.querySelector('.ui--text');
    if (!slot) return this;
    this.text = this.lookUp(key);
    const span = document.createElement('span');
    span.innerHTML = this.text;
    slot.replaceChildren(span);
    return this;
  }

  setPortrait(portrait = false): this {
    this.ui_element.classList.toggle('portrait', portrait);
    this.portrait = portrait;
    return this;
  }

  setSize(width?: Length | WidgetOptions['size'], height?: Length): this {
    const given = typeof width === 'object' ? width : { width, height };
    const wanted = { width: toLength(given.width), height: toLength(given.height) };
    const { style } = this.ui_element;
    style.width = wanted.width || 'auto';
    style.height = wanted.height || 'auto';
    const measured = this.ui_element.getBoundingClientRect();
    this.size = {
      width: wanted.width || `${measured.width}px`,
      height: wanted.height || `${measured.height}px`,
    };
    style.width = `calc(${this.size.width})`;
    style.height = `calc(${this.size.height})`;
    return this;
  }

  /** Shows at the next `recalc`, as does `setPosition`. */
  setAnchor(x: number | { x: number; y?: number } = 0.5, y?: number): this {
    const anchor = typeof x === 'object' ? x : { x, y };
    this.anchor = { x: anchor.x, y: anchor.y ?? 0.5 };
    return this;
  }

  setPosition(x: Length | { x: Length; y?: Length } = '50%', y?: Length): this {
    const position = typeof x === 'object' ? x : { x, y };
    this.position = { x: toLength(position.x), y: toLength(position.y ?? '50%') };
    return this;
  }

  setBackground(name: string): void {
    this.setPicture(this.ui_element, `img/${name}`);
  }

  recalc(): this {
    const { position, size, anchor } = this;
    const { style } = this.ui_element;
    style.left = `calc((${position.x}) - (${size.width}) * ${anchor.x})`;
    style.top = `calc((${position.y}) - (${size.height}) * ${anchor.y})`;
    return this;
  }

  resize(scale: number): this {
    if (this.resizable) this.ui_element.style.transform = `scale(${scale})`;
    return this;
  }

  onShow(): void {
    this._onShow?.();
  }

  onHide(): void {
    this._onHide?.();
  }

  disable(isDisabled = true): this {
    this.ui_element.classList.toggle('disabled', isDisabled);
    return this;
  }

  isDisabled(): boolean {
    return this.ui_element.classList.contains('disabled') || Boolean(this.task.uiBlocked);
  }

  element(): HTMLElement {
    return this.ui_element;
  }

  /** Only sets the class `hid`: what it looks like is up to the game's style sheet. */
  hide(): this {
    this.ui_element.classList.add('hid');
    this.onHide();
    return this;
  }

  show(): this {
    this.ui_element.classList.remove('hid');
    this.onShow();
    return this;
  }

  /** The text of a key. Widgets are also given ready texts, so a missing key is no fault. */
  protected lookUp(key: string | number): string {
    return findText(this.task.languageBundle, String(key)) ?? String(key);
  }

  /** Shows a picture of the task, by its path below the task's assets, behind an element. */
  protected setPicture(element: HTMLElement, path: string): void {
    element.style.backgroundImage = `url("${this.task.urlOf(path)}")`;
  }
}

function toLength(length: Length = ''): string {
  return typeof length === 'number' ? `${length}px` : length;
}
