import { DeviceDetector } from '../core/device-detector';
import { PageTimers } from '../core/page-timers';
import { Folding } from '../tutorials/folding';
import { createElement, describeBy } from '../widgets/elements';
import { addStyleSheet } from '../widgets/style-sheet';
import { css as colours } from '../widgets/widget.css';
import { css } from './popups.css';

addStyleSheet('widget', colours);
addStyleSheet('popup', css);

const EDGES = ['top', 'left', 'bottom', 'right'] as const;
type Edge = (typeof EDGES)[number];

/** The layer that popups of several parts of a game share, and the column of their bells. */
const SHARED_LAYER = 'popup-container-v1';
const BELLS = 'side-notificacion-container';

export interface PagePopup {
  /** Shown as markup, like `buttonText`. */
  text: string;
  /**
   * Names with blanks between them: "centerInScreen", "centerX", "centerY" and "centerXY" place the box,
   * "arrow_top" and its siblings give it an arrow out of that side.
   */
  className: string;
  buttonText?: string;
  /** A video, or a picture, to stand above the text. */
  videoSrc?: string;
  /** Numbers are pixels. */
  position?: Partial<Record<Edge, string | number>>;
  /** A press doesn't take the popup away. */
  onButtonPressed?(event: Event): void;
  /**
   * On touch screens a popup without a button or an arrow folds to a bell after a while, or when it is touched.
   * It must go into a shared container. Default: false.
   */
  minimize?: boolean;
}

/** Builds the popups of tests and older games. */
export class PopupHTMLRenderer {
  private readonly foldings = new Map<Node, Folding>();
  private readonly timers = new PageTimers();
  private observer?: MutationObserver;

  constructor() {
    this.render = this.render.bind(this);
  }

  /** The popup isn't in the page yet. */
  render(popup: PagePopup): HTMLElement {
    const { text, className, buttonText, videoSrc, position = {}, onButtonPressed } = popup;
    const canFold = popup.minimize && !buttonText && !className.includes('arrow_');
    const element = createElement('div', `quorvaneGamesLib_popup ${className}`);
    if (videoSrc && /\.(gif|png|jpg)$/.test(videoSrc)) {
      Object.assign(createElement('img', 'popup-img', element), { src: videoSrc, alt: '' });
    } else if (videoSrc) {
      const video = createElement('video', '', element);
      Object.assign(video, { autoplay: true, muted: true, playsInline: true, src: videoSrc });
    }
    const paragraph = createElement('p', '', element);
    paragraph.innerHTML = text;
    if (buttonText) {
      const button = createElement('button', '', element);
      button.type = 'button';
      describeBy(button, paragraph);
      button.innerHTML = buttonText;
      if (onButtonPressed) button.addEventListener('click', onButtonPressed);
    }
    for (const [edge, length] of Object.entries(position)) {
      if (!EDGES.includes(edge as Edge)) throw new Error(`Unknown position style key ${edge}`);
      element.style[edge as Edge] = typeof length === 'string' ? length : `${length}px`;
    }
    if (canFold && DeviceDetector.hasTouch()) this.letFold(element);
    return element;
  }

  private letFold(popup: HTMLElement): void {
    const bells = document.getElementById(BELLS)!;
    const folding = new Folding(popup, { bells, timers: this.timers });
    popup.addEventListener('touchstart', () => folding.minimizePopup());
    this.foldings.set(popup, folding);
    if (this.observer) return;
    this.observer = new MutationObserver((changes) => {
      for (const gone of changes.flatMap(({ removedNodes }) => [...removedNodes])) {
        this.foldings.get(gone)?.end();
        this.foldings.delete(gone);
      }
    });
    this.observer.observe(document.getElementById(SHARED_LAYER)!, { childList: true });
  }
}

/** The layer in which such popups lie, in front of the game. */
export class DOMContainer {
  readonly domContainer: HTMLElement;

  /** A shared container is the same element for all who ask for it. */
  constructor(parent: HTMLElement, { shared = false } = {}) {
    const present = shared && document.getElementById(SHARED_LAYER);
    this.domContainer = present || createElement('div', '', parent);
    if (shared && !present) {
      this.domContainer.id = SHARED_LAYER;
      createElement('div', '', parent).id = BELLS;
    }
    this.append = this.append.bind(this);
    this.clear = this.clear.bind(this);
  }

  get width(): number {
    return this.domContainer.clientWidth;
  }

  get height(): number {
    return this.domContainer.clientHeight;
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
