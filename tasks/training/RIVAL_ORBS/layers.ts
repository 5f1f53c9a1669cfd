import { isUpright } from '#task-framework/game/phaser/fit';
import { addStyleSheet } from '#task-framework/widgets/style-sheet';
import { PAGE_PICTURES } from './assets';
import type { Game } from './game';
import css, { css as sheet } from './layers.module.css';
import { turned } from './upright';
import type { Trunk } from './trunks';

type Layer = keyof typeof PAGE_PICTURES;

/** The sea and the trunks: elements of the page behind the transparent canvas. */
export class Layers {
  private readonly place = document.createElement('div');
  private readonly trunks: Readonly<Record<Trunk['name'], HTMLElement>>;

  constructor(private readonly task: Game) {
    addStyleSheet('rival-orbs', sheet);
    this.place.className = css['place'];
    task.getHTMLContainer()!.append(this.place);
    this.trunks = {
      top: this.add('wood_big'),
      middle: this.add('wood_small'),
      bottom: this.add('wood_big'),
    };
    task.getCanvas()!.classList.add(css['canvas']);
    this.add('sea');
    this.layOut();
  }

  /** On a page held upright all of it is mirrored about the diagonal, and then the beach is, too. */
  layOut(): void {
    const { place, task } = this;
    const { clientWidth, clientHeight } = task.getHTMLContainer()!;
    const isTurned = isUpright(task.game!.world);
    Object.assign(place.style, {
      width: `${isTurned ? clientHeight : clientWidth}px`,
      height: `${isTurned ? clientWidth : clientHeight}px`,
      transform: isTurned ? 'matrix(0, 1, 1, 0, 0, 0)' : '',
      backgroundImage: isTurned ? `url("${task.fetchImage('css_background')}")` : '',
    });
  }

  /** Lays the pictures over the trunks as they are now. */
  show(trunks: readonly Trunk[]): void {
    const { game, view } = this.task;
    const { offsetLeft, offsetTop } = this.task.getCanvas()!;
    const offset = turned(game!.world, { x: offsetLeft, y: offsetTop });
    const pixels = turned(game!.world, view!.pixels);
    const [across, down] = [1 / pixels.x, 1 / pixels.y];
    const larger = Math.max(across, down);
    this.trunks.middle.hidden = !trunks.some(({ name }) => name === 'middle');
    for (const { name, x, y, width, height } of trunks) {
      const { style } = this.trunks[name];
      // Moved by the compositor alone: a new `top` in each frame would lay out the page again.
      style.width = `${larger * width}px`;
      style.height = `${down * height}px`;
      const left = offset.x + across * x - (larger * width) / 2;
      const top = offset.y + down * (y - height / 2);
      style.transform = `translate(${left}px, ${top}px)`;
    }
  }

  private add(layer: Layer): HTMLElement {
    const element = document.createElement('div');
    element.className = css[layer];
    element.style.backgroundImage = `url("${this.task.urlOf(PAGE_PICTURES[layer].path)}")`;
    this.place.append(element);
    return element;
  }
}
