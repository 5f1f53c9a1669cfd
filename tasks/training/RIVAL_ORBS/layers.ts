import { addStyleSheet } from '#task-framework/widgets/style-sheet';
import { PAGE_PICTURES } from './assets';
import type { Game } from './game';
import css, { css as sheet } from './layers.module.css';
import { type Trunk, WORLD } from './trunks';

type Layer = keyof typeof PAGE_PICTURES;

/** The sea and the trunks: elements of the page behind the transparent canvas. */
export class Layers {
  private readonly trunks: Readonly<Record<Trunk['name'], HTMLElement>>;

  constructor(private readonly task: Game) {
    addStyleSheet('rival-orbs', sheet);
    this.trunks = {
      top: this.add('wood_big'),
      middle: this.add('wood_small'),
      bottom: this.add('wood_big'),
    };
    task.getCanvas()!.classList.add(css['canvas']);
    this.add('sea');
  }

  /** Lays the pictures over the trunks as they are now. */
  show(trunks: readonly Trunk[]): void {
    const { offsetTop, offsetLeft, clientWidth, clientHeight } = this.task.getCanvas()!;
    const across = clientWidth / WORLD.width;
    const down = clientHeight / WORLD.height;
    const larger = Math.max(across, down);
    this.trunks.middle.hidden = !trunks.some(({ name }) => name === 'middle');
    for (const { name, x, y, width, height } of trunks) {
      const { style } = this.trunks[name];
      // Moved by the compositor alone: a new `top` in each frame would lay out the page again.
      style.width = `${larger * width}px`;
      style.height = `${down * height}px`;
      const left = offsetLeft + across * x - (larger * width) / 2;
      const top = offsetTop + down * (y - height / 2);
      style.transform = `translate(${left}px, ${top}px)`;
    }
  }

  private add(layer: Layer): HTMLElement {
    const element = document.createElement('div');
    element.className = css[layer];
    element.style.backgroundImage = `url("${this.task.urlOf(PAGE_PICTURES[layer].path)}")`;
    this.task.getHTMLContainer()!.append(element);
    return element;
  }
}
