import { createElement } from '../widgets/elements';
import { addStyleSheet } from '../widgets/style-sheet';
import { css as colours } from '../widgets/widget.css';
import { css } from './popups.css';

addStyleSheet('widget', colours);
addStyleSheet('popup', css);

const EDGES = ['top', 'left', 'bottom', 'right'] as const;
type Edge = (typeof EDGES)[number];

export interface PagePopup {
  /** Shown as markup, like `buttonText`. */
  text: string;
  /**
   * Names with blanks between them: "centerInScreen", "centerX", "centerY" and "centerXY" place the box,
   * "arrow_top" and its siblings give it an arrow out of that side.
   */
  className: string;
  buttonText?: string;
  videoSrc?: string;
  /** Numbers are pixels. */
  position?: Partial<Record<Edge, string | number>>;
  /** A press doesn't take the popup away. */
  onButtonPressed?(event: Event): void;
}

/** Builds the popups of tests and older games. */
export class PopupHTMLRenderer {
  constructor() {
    this.render = this.render.bind(this);
  }

  /** The popup isn't in the page yet. */
  render(popup: PagePopup): HTMLElement {
    const { text, className, buttonText, videoSrc, position = {}, onButtonPressed } = popup;
    const element = createElement('div', `quorvaneGamesLib_popup ${className}`);
    if (videoSrc) {
      const video = createElement('video', '', element);
      Object.assign(video, { autoplay: true, muted: true, playsInline: true, src: videoSrc });
    }
    createElement('p', '', element).innerHTML = text;
    if (buttonText) {
      const button = createElement('button', '', element);
      button.type = 'button';
      button.innerHTML = buttonText;
      if (onButtonPressed) button.addEventListener('click', onButtonPressed);
    }
    for (const [edge, length] of Object.entries(position)) {
      if (!EDGES.includes(edge as Edge)) throw new Error(`Unknown position style key ${edge}`);
      element.style[edge as Edge] = typeof length === 'string' ? length : `${length}px`;
    }
    return element;
  }
}

/** The layer in which such popups lie, in front of the game. */
export class DOMContainer {
  readonly domContainer: HTMLElement;

  constructor(parent: Element) {
    this.domContainer = createElement('div');
    parent.append(this.domContainer);
    this.append = this.append.bind(this);
    this.clear = this.clear.bind(this);
  }

  append(popup: Element): void {
    this.domContainer.append(popup);
  }

  remove(popup: Element): void {
    this.domContainer.removeChild(popup);
  }

  clear(): void {
    this.domContainer.replaceChildren();
  }
}
