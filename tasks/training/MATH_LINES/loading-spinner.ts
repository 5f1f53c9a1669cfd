import { createElement } from '#task-framework/widgets/elements';
import { addStyleSheet } from '#task-framework/widgets/style-sheet';
import { css } from './loading-spinner.css';

addStyleSheet('math-lines-loader', css);

/** Turns over the board while the pictures of a track are on their way. */
export class LoadingSpinner {
  private readonly element: HTMLElement;

  constructor(parent: HTMLElement) {
    this.element = createElement('div', 'math-lines-loader', parent);
    createElement('div', 'outer', this.element);
    createElement('div', 'inner', this.element);
    this.hide();
  }

  show(): void {
    this.element.hidden = false;
  }

  hide(): void {
    this.element.hidden = true;
  }
}
