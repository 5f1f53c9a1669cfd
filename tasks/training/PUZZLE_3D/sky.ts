import { createElement } from '#task-framework/widgets/elements';
import { addStyleSheet } from '#task-framework/widgets/style-sheet';
import { css } from './sky.css';

addStyleSheet('puzzle-sky', css);

/** Red, green and blue, each from 0 to 255. */
export type SkyColour = readonly [red: number, green: number, blue: number];

/** The background behind the scene: two colours, and soft discs that drift over them in some trials. */
export class Sky {
  private readonly element = createElement('div', 'puzzle-sky');

  constructor(container: HTMLElement) {
    for (let i = 0; i < 3; i++) createElement('i', '', this.element);
    container.prepend(this.element);
  }

  setColours(top: SkyColour, bottom: SkyColour): void {
    const { style } = this.element;
    style.setProperty('--sky-top', `rgb(${top.join()})`);
    style.setProperty('--sky-bottom', `rgb(${bottom.join()})`);
  }

  set isMoving(isMoving: boolean) {
    this.element.classList.toggle('moving', isMoving);
  }

  set isHeld(isHeld: boolean) {
    this.element.classList.toggle('held', isHeld);
  }
}
