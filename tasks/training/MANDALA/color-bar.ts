/*
 * Builds the row of colour buttons with its arrows and a preview, and keeps the index of the
 * chosen colour, which the board reads back as text. The board sets the orientation, then the
 * inverse mode, then the palette; this order counts, since the first two decide how many colours
 * fit and how each button is built. A press on a colour and a press on an arrow both end in
 * selectColor, which moves the mark and the preview. Scrolling is a separate step, added by the
 * arrows and by a turn of the screen.
 */
import { getText } from '#task-framework/core/texts';
import { createElement, hearPresses } from '#task-framework/widgets/elements';
import { addStyleSheet } from '#task-framework/widgets/style-sheet';
import { css } from './color-bar.css';
import type { Factory } from './board';

addStyleSheet('color-bar', css);

/** How many colours show at once. */
const COLOR_BAR_LENGTH = 7;
const COLOR_BAR_LENGTH_MOBILE = 5;
const COLOR_BAR_LENGTH_PORTRAIT = 7;
const COLOR_BAR_INVERT_LENGTH = 4;

/** The text that names a colour, such as "#FFBB01". */
export const colorKey = (color: string) => `COLOR_${color.slice(1).toUpperCase()}`;

/** The colours to paint with: upright at the left, or lying at the bottom of an upright screen. */
export class ColorBar {
  readonly bar = createElement('div', 'color-bar-wrapper');
  readonly backgroundWrapper = createElement('div', 'bar-background-wrapper', this.bar);
  readonly palette: HTMLElement;
  invertColors = false;
  portrait = false;
  /** False when all colours show at once. */
  useArrows = true;
  selectedIndex?: number;
  /** How many steps the forward arrow has moved the row of colours. */
  offset = 0;

  private readonly background = createElement('div', 'bar-background', this.backgroundWrapper);
  private readonly currentColor: HTMLElement;
  private readonly arrowTop: HTMLButtonElement;
  private readonly arrowBottom: HTMLButtonElement;
  /**
   * The buttons to paint with, by palette index. They are kept apart from the children of
   * `palette`, which are wrappers and in inverse mode also hold the counterpart.
   */
  private swatches: readonly HTMLElement[] = [];

  /**
   * Runs inside the factory's own constructor, so the factory must have set its container before.
   */
  constructor(private readonly factory: Factory) {
    const { backgroundWrapper: parent } = this;
    const current = createElement('div', 'current-color-wrapper', parent);
    this.currentColor = createElement('div', 'current-color', current);
    this.arrowTop = this.createArrow('cb-arrow-top', 'COLOR_BEFORE', () =>
      this.selectPreviousColor(),
    );
    this.palette = createElement('div', 'palette', parent);
    this.arrowBottom = this.createArrow('cb-arrow-bottom', 'COLOR_AFTER', () =>
      this.selectNextColor(),
    );
    this.bar.classList.toggle('desktop', factory.isOnDesktop);
    this.hide();
    factory.container.append(this.bar);
  }

  /** Turns the bar. The chosen colour stays in sight. */
  setPortrait(portrait = false): void {
    this.portrait = portrait;
    this.bar.classList.toggle('portrait', portrait);
    const picture = portrait ? 'bar_background_portrait.png' : 'bar_background.png';
    this.background.style.borderImageSource = `url("${this.factory.getUiPath(picture)}")`;
    // Comes after the field and the class, since the scroll distance depends on both. On a phone
    // turned from upright to lying, the window shrinks from 7 to 5, so chosen index 6 puts index 2
    // first.
    if (this.selectedIndex !== undefined) this.showAsLast(this.selectedIndex);
  }

  /** Pairs each colour with the one that the model showed in its place. */
  setInverse(inverse = false): void {
    // Buttons already built stay as they are until the next setPalette.
    this.invertColors = inverse;
    this.bar.classList.toggle('inverse', inverse);
  }

  setPalette(palette: readonly string[], paletteInvert: readonly string[]): void {
    this.useArrows = palette.length > this.windowLength;
    this.showArrows(this.useArrows, this.useArrows);
    this.palette.replaceChildren();
    this.swatches = palette.map((color, i) => {
      const wrapper = createElement('div', 'color-wrapper', this.palette);
      // Pairs go by index, so `paletteInvert` needs an entry for each colour.
      if (this.invertColors) this.addCounterpart(wrapper, paletteInvert[i]);
      const parent = this.invertColors
        ? createElement('div', 'color-inner-wrapper', wrapper)
        : wrapper;
      const swatch = this.createButton('color', colorKey(color), parent, () => this.selectColor(i));
      swatch.style.backgroundColor = color;
      return swatch;
    });
    // With an empty palette the selection below does nothing, and this leaves no colour chosen
    // instead of an old index.
    this.selectedIndex = undefined;
    // Starts in the middle of what is in view: 12 colours in a window of 7 give index 3, and 3
    // colours give index 1.
    this.selectColor(Math.floor(Math.min(this.windowLength, palette.length) / 2));
    this.offset = 0;
    this.palette.scrollTo(0, 0);
  }

  selectColor(index: number): void {
    // An index outside the palette changes nothing.
    const wrapper = this.getPaletteColorWrapper(index);
    if (!wrapper) return;
    this.palette.querySelector('.selected')?.classList.remove('selected');
    wrapper.classList.add('selected');
    this.selectedIndex = index;
    this.swatches.forEach((swatch, i) => swatch.setAttribute('aria-pressed', String(i === index)));
    this.currentColor.style.backgroundColor = this.getSelectedColor() ?? '';
    // Without arrows in use, both stay disabled as setPalette left them.
    if (this.useArrows) this.showArrows(index > 0, index < this.palette.children.length - 1);
  }

  selectPreviousColor(): void {
    const index = this.selectedIndex! - 1;
    this.selectColor(index);
    // Within the last full window nothing moves. With 12 colours and a window of 7 that window
    // starts at 5, so going back from 11 scrolls first at index 4, which then leads the row.
    if (index < this.palette.children.length - this.windowLength) this.scrollTo(index);
    if (this.offset > 0) this.offset--;
  }

  selectNextColor(): void {
    const index = this.selectedIndex! + 1;
    this.selectColor(index);
    // The first window needs no scrolling: with a window of 7, index 7 is the first to move the
    // row, by one colour.
    if (index < this.windowLength) return;
    this.offset++;
    this.showAsLast(index);
  }

  /** As browsers report it: "rgb(255, 165, 0)". */
  getSelectedColor(): string | null {
    if (this.selectedIndex === undefined) return null;
    return this.getPaletteColor(this.selectedIndex)?.style.backgroundColor ?? null;
  }

  getPaletteColorWrapper(index: number): HTMLElement | undefined {
    return this.palette.children[index] as HTMLElement | undefined;
  }

  getPaletteColor(index: number): HTMLElement | undefined {
    return this.swatches[index];
  }

  /** From the page's edge to its inner side, in pixels. */
  get reach(): number {
    const { offsetLeft, offsetTop, offsetWidth } = this.backgroundWrapper;
    // Upright, the bar lies at the bottom, so the distance runs from its lower edge up to the
    // background: a height of 800 and a top of 700 give 100.
    return this.portrait ? this.bar.clientHeight - offsetTop : offsetLeft + offsetWidth;
  }

  hide(): void {
    // Visibility keeps the layout, so colours can be measured and scrolled before the bar is
    // shown.
    this.bar.style.visibility = 'hidden';
  }

  show(): void {
    this.bar.style.visibility = '';
  }

  private get windowLength(): number {
    // Inverse mode wins over the orientation: a phone held upright shows 4 pairs with it and 7
    // colours without.
    if (this.invertColors) return COLOR_BAR_INVERT_LENGTH;
    if (this.portrait) return COLOR_BAR_LENGTH_PORTRAIT;
    return this.factory.isPhone ? COLOR_BAR_LENGTH_MOBILE : COLOR_BAR_LENGTH;
  }

  private addCounterpart(wrapper: HTMLElement, color: string): void {
    const background = this.portrait ? 'inverse_background_rot.png' : 'inverse_background.png';
    this.createImage('inverse-background', background, wrapper);
    const inner = createElement('div', 'color-inner-wrapper inverse', wrapper);
    // A plain element without a press handler: the counterpart is only for looking at.
    createElement('div', 'color', inner).style.backgroundColor = color;
    this.createImage('cb-arrows', 'inverse_arrows.png', wrapper);
  }

  private createArrow(className: string, label: string, select: () => void): HTMLButtonElement {
    const arrow = this.createButton(className, label, this.backgroundWrapper, () => {
      // Asked at each press, since the block is lifted only when the board is handed over.
      if (!this.factory.uiBlocked) select();
    });
    this.createImage('', 'arrow_top.png', arrow);
    return arrow;
  }

  private createButton(
    className: string,
    label: string,
    parent: HTMLElement,
    onPressed: () => void,
  ): HTMLButtonElement {
    const button = createElement('button', className, parent);
    button.type = 'button';
    hearPresses(button, onPressed);
    button.setAttribute('aria-label', getText(this.factory.task.languageBundle, label));
    return button;
  }

  private createImage(className: string, name: string, parent: HTMLElement): void {
    const image = createElement('img', className, parent);
    Object.assign(image, { src: this.factory.getUiPath(name), alt: '', draggable: false });
  }

  private showArrows(canGoBack: boolean, canGoOn: boolean): void {
    this.arrowTop.disabled = !canGoBack;
    this.arrowBottom.disabled = !canGoOn;
  }

  private showAsLast(index: number): void {
    this.scrollTo(index - this.windowLength + 1);
  }

  /** Moves the row of colours so that this one is the first to be seen. */
  private scrollTo(index: number): void {
    // Measuring from the first colour cancels the row's own place on the page, and taking both
    // axes serves either orientation. Negative indexes count as 0; the row must hold at least one
    // colour.
    const [start, first] = [0, Math.max(0, index)].map((i) => this.getPaletteColorWrapper(i)!);
    this.palette.scrollTo({
      left: first.offsetLeft - start.offsetLeft,
      top: first.offsetTop - start.offsetTop,
    });
  }
}
