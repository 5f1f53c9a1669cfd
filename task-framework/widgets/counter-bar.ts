import { type LanguageBundle, getText } from '../core/texts';
import { css } from './counter-bar.css';
import { createElement, hearPresses } from './elements';
import { addStyleSheet } from './style-sheet';
import type { WidgetTask } from './widget';
import { css as colours } from './widget.css';

addStyleSheet('widget', colours);
addStyleSheet('counter-bar', css);

export interface CounterBarOptions<Name extends string> {
  /** The edge of the container at which it stands. */
  side: 'top' | 'bottom';
  /** The keys of the labels, by the names of their counters. */
  counters: Readonly<Record<Name, string>>;
  button?: { text: string; onPress(): void };
  /** Class names with blanks between them; "essential" has the look of the skin of that name. */
  className?: string;
}

/** Labels up to this length stand in one line. */
const LONGEST_BIG_LABEL = 13;

/** A row of counters over the canvas. Its classes are named after the first game that had one. */
export class CounterBar<Name extends string> {
  readonly button?: HTMLButtonElement;
  private readonly values: Record<Name, HTMLElement>;

  constructor(
    task: Pick<WidgetTask, 'languageBundle' | 'getHTMLContainer'>,
    { side, counters, button, className = '' }: CounterBarOptions<Name>,
  ) {
    const { languageBundle } = task;
    const frame = createElement('div', 'counter-bar', task.getHTMLContainer()!);
    const wrapper = createElement('div', `mahjong_wrapper ${side} ${className}`, frame);
    const list = createElement('ul', 'mahjong_textContainer', wrapper);

    const addCounter = ([name, key]: [string, string]) => {
      const counter = createElement('li', '', list);
      const label = createElement('span', 'mahjong_label', counter);
      label.textContent = upperCased(languageBundle, key);
      label.classList.toggle('big', isBig(languageBundle, label.textContent));
      const value = createElement('span', `mahjong_value mahjong_${name}`, counter);
      value.textContent = '0';
      return [name, value];
    };
    this.values = Object.fromEntries(Object.entries<string>(counters).map(addCounter));

    if (!button) return;
    this.button = createElement('button', '', createElement('li', '', list));
    this.button.type = 'button';
    this.button.textContent = upperCased(languageBundle, button.text);
    hearPresses(this.button, button.onPress);
    // Keeps the focus, and with it the keyboard, on the canvas.
    this.button.addEventListener('mousedown', (event) => event.preventDefault());
  }

  show(values: Readonly<Partial<Record<Name, number | string>>>): void {
    for (const [name, value] of Object.entries(values)) {
      this.values[name as Name].textContent = String(value);
    }
  }
}

/** By the rules of the text's language: the device may have another one. */
const upperCased = (texts: LanguageBundle | undefined, key: string) =>
  getText(texts, key).toLocaleUpperCase((texts?.['languageKey'] ?? 'en').replace('_', '-'));

/** Arabic and Hebrew are too fine for small letters. */
const isBig = (texts: LanguageBundle | undefined, label: string) =>
  /ar|he/.test(texts?.['languageKey'] ?? '') || label.length <= LONGEST_BIG_LABEL;
