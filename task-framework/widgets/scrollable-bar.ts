/*
 * Builds a strip of clickable values with one selected, and on request a preview and two arrows.
 * Clicks and arrows go through `selectElement`, which ignores them while the task is blocked;
 * `setElements` goes past that check. Both end in the private `select`, which limits the index,
 * then runs the marking callback, updates the arrows, runs the preview callback and scrolls.
 * `elements` and `ui_elements` run parallel, so an index means the same value in both. Keys are
 * heard on the whole document until the task's end signal aborts.
 */
import { bindCallback } from './callback';
import { createElement } from './elements';
import { css } from './scrollable-bar.css';
import { addStyleSheet } from './style-sheet';
import { QuorvElement, type WidgetOptions, type WidgetTask } from './widget';

addStyleSheet('scrollable-bar', css);

type KeyCallback<T> = (this: ScrollableBar<T>, event: KeyboardEvent) => unknown;

export interface ScrollableBarOptions<T> extends WidgetOptions {
  /** Markup of an area for the selected value. Without it there is none. */
  preview_template?: string;
  /** Markup of an arrow that points up, for both ends of the strip. Without it there are none. */
  arrows_template?: string;
  /** Default: the value as text. */
  createElement?(this: ScrollableBar<T>, value: T): HTMLElement;
  /** At every selection: marks the selected element. */
  selectElement?(this: ScrollableBar<T>, elements: HTMLElement[], index: number): unknown;
  onPreviewChange?(
    this: ScrollableBar<T>,
    preview: HTMLElement | undefined,
    selected: HTMLElement,
  ): unknown;
  /** Every key of the page. The bar does nothing with them itself. */
  onKeyDown?: KeyCallback<T>;
  onKeyUp?: KeyCallback<T>;
}

/** A strip of values, of which one is selected. */
export class ScrollableBar<T> extends QuorvElement {
  declare readonly options: ScrollableBarOptions<T>;
  declare ui_scrollable_preview?: HTMLElement;
  declare ui_scrollable_elements: HTMLElement;
  /**
   * Filled by `_createUI` while the base constructor runs. Without `declare` the field could be
   * reset to undefined after `super`, and the arrows would no longer be toggled.
   */
  declare private arrows?: { previous: HTMLElement; next: HTMLElement };
  readonly _selectElement: (elements: HTMLElement[], index: number) => unknown;
  readonly _onPreviewChange: (preview: HTMLElement | undefined, selected: HTMLElement) => unknown;
  readonly _onKeyDown: (event: KeyboardEvent) => unknown;
  readonly _onKeyUp: (event: KeyboardEvent) => unknown;
  elements: readonly T[];
  ui_elements: HTMLElement[];
  selectedIndex: number;

  constructor(task: WidgetTask, options: ScrollableBarOptions<T> = {}) {
    super(task, options);
    // Set only after `super` has built the elements, so `_createUI` can't rely on these fields;
    // its listeners read them later, when an event comes.
    this.elements = [];
    this.ui_elements = [];
    this.selectedIndex = 0;
    this._selectElement = bindCallback(this, options.selectElement);
    this._onPreviewChange = bindCallback(this, options.onPreviewChange);
    this._onKeyDown = bindCallback(this, options.onKeyDown);
    this._onKeyUp = bindCallback(this, options.onKeyUp);
  }

  /**
   * Undefined while the strip is empty, as `selectedIndex` is then 0 with no element behind it.
   */
  getSelected(): HTMLElement | undefined {
    return this.ui_elements[this.selectedIndex];
  }

  override _createUI(): void {
    const { preview_template, arrows_template } = this.options;
    const { endSignal: signal } = this.task;
    // The document outlives the bar, so the signal is what removes these listeners.
    document.addEventListener('keydown', (event) => this.onKeyDown(event), { signal });
    document.addEventListener('keyup', (event) => this.onKeyUp(event), { signal });

    this.ui_element = createElement('div', 'ui--scrollable');
    const wrapper = createElement('div', 'ui--scrollable--wrapper', this.ui_element);
    createElement('div', 'ui--text', wrapper);
    if (preview_template) {
      this.ui_scrollable_preview = createElement('div', 'ui--scrollable--preview', wrapper);
      this.setPreviewTemplateHTML(preview_template);
    }
    this.ui_scrollable_elements = createElement('div', 'ui--scrollable--elements', wrapper);
    if (arrows_template) {
      const previous = createArrow('top', arrows_template, () => this.selectPrevious());
      const next = createArrow('bottom', arrows_template, () => this.selectNext());
      // Placed outside the strip's own element, so that `replaceChildren` in `setElements` leaves
      // the arrows alone.
      this.ui_scrollable_elements.before(previous);
      this.ui_scrollable_elements.after(next);
      this.arrows = { previous, next };
    }
    super._createUI();
  }

  setPreviewTemplateHTML(html: string): void {
    if (this.ui_scrollable_preview) this.ui_scrollable_preview.innerHTML = html;
  }

  /** Shows other values and selects the middle one, also while the task ignores input. */
  setElements(values: readonly T[]): void {
    // Kept without a copy: its length limits the index later, so the caller must not add or remove
    // values afterwards.
    this.elements = values;
    this.ui_elements = values.map((value, index) => {
      const element = this.createValue(value);
      element.dataset['value'] = String(value);
      element.addEventListener('click', () => this.selectElement(index));
      return element;
    });
    this.ui_scrollable_elements.replaceChildren(...this.ui_elements);
    this.select(Math.floor(values.length / 2));
  }

  /** Selects the value at an index, or at the nearer end of the strip. */
  selectElement(index: number): void {
    if (!this.task.uiBlocked) this.select(index);
  }

  selectPrevious(): void {
    this.selectElement(this.selectedIndex - 1);
  }

  selectNext(): void {
    this.selectElement(this.selectedIndex + 1);
  }

  onKeyDown(event: KeyboardEvent): void {
    if (!this.isDisabled()) this._onKeyDown(event);
  }

  onKeyUp(event: KeyboardEvent): void {
    if (!this.isDisabled()) this._onKeyUp(event);
  }

  _setArrowsVisibility(): void {
    const isFirst = this.selectedIndex === 0;
    const isLast = this.selectedIndex === this.elements.length - 1;
    this.arrows?.previous.classList.toggle('invisible', isFirst);
    // A single value is both first and last: then only the upper arrow is hidden.
    this.arrows?.next.classList.toggle('invisible', isLast && !isFirst);
  }

  /** Brings the upper or left edge of the selected element to the middle of the strip. */
  _scroll(): void {
    // The sum assumes that both offsets count from the same positioned ancestor. With the strip at
    // 100 and 300 high, an element at 400 gives 400 - 100 - 150 = 150. Near the ends the browser
    // stops at the limit of the scroll range, so the element may not reach the middle.
    const strip = this.ui_scrollable_elements;
    const selected = this.getSelected();
    if (!selected) return;
    strip.scrollTo({
      top: selected.offsetTop - strip.offsetTop - strip.clientHeight / 2,
      left: selected.offsetLeft - strip.offsetLeft - strip.clientWidth / 2,
      behavior: 'smooth',
    });
  }

  private select(index: number): void {
    // With three values, -3 becomes 0 and 3 becomes 2. For an empty strip the upper limit is -1,
    // and the outer `Math.max` makes it 0.
    this.selectedIndex = Math.max(0, Math.min(index, this.elements.length - 1));
    const selected = this.getSelected();
    if (!selected) return;
    // The index is stored already, so a callback that asks `getSelected` gets the new element.
    // This runs also when the index stays the same.
    this._selectElement(this.ui_elements, this.selectedIndex);
    this._setArrowsVisibility();
    this._onPreviewChange(this.ui_scrollable_preview, selected);
    this._scroll();
  }

  private createValue(value: T): HTMLElement {
    // Has to give a new element for each value, since one element can stand in the strip only
    // once.
    if (this.options.createElement) return this.options.createElement.call(this, value);
    const element = createElement('div');
    element.textContent = String(value);
    return element;
  }
}

function createArrow(end: 'top' | 'bottom', template: string, onClick: () => void): HTMLElement {
  const arrow = createElement('div', `ui--scrollable--cb-arrow ui--scrollable--cb-${end}`);
  arrow.innerHTML = template;
  arrow.addEventListener('click', onClick);
  return arrow;
}
