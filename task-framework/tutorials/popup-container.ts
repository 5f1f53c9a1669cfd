import type { PlayingAreaBox } from '#host-contract/task-actions';
import { DeviceDetector } from '../core/device-detector';
import type { PageTimers } from '../core/page-timers';
import { createElement } from '../widgets/elements';
import { Folding } from './folding';
import {
  type Box,
  type MeasuredTarget,
  type SenseChoice,
  type Size,
  anchorOf,
  arrowAlong,
  fingertipOn,
  isSide,
  moveInside,
  pointBeside,
  preferredSide,
  sideWithRoom,
} from './placing';
import type { Lengths, PopupOptions } from './popup-options';

export interface PopupPage {
  /** Pixels that the host keeps free at the edges of the page. */
  readonly container_paddings: PlayingAreaBox;
}

/** How a tooltip finds its target again whenever it is placed. */
export interface Pointer {
  measure(): MeasuredTarget | undefined;
  sense?: SenseChoice | null;
  offset?: Lengths;
}

interface OpenPopup {
  options: PopupOptions;
  pointer?: Pointer;
  folding?: Folding;
}

const REVEAL_AFTER_MS = 500;
/** Pixels for the shadow of a box. */
const EDGE = 6;

/** The layer over the game that holds the popups and tooltips, and keeps each in its place. */
export class PopupContainer {
  readonly domContainer: HTMLElement;
  private readonly bells: HTMLElement;
  private readonly open = new Map<HTMLElement, OpenPopup>();
  private readonly resizes: ResizeObserver;
  private readonly removals: MutationObserver;
  private frame?: number;

  constructor(
    private readonly parent: HTMLElement,
    private readonly page: PopupPage,
    private readonly timers: PageTimers,
  ) {
    this.domContainer = createElement('div', '', parent);
    this.domContainer.id = 'popup-container';
    this.bells = createElement('div', '', parent);
    this.bells.id = 'side-notificacion-container';

    this.resizes = new ResizeObserver(this.placeAllLater);
    this.resizes.observe(parent);
    // The event goes to the canvas alone.
    parent.addEventListener('onPlayingAreaBoxChange', this.placeAllLater, true);
    parent.addEventListener('transitionend', this.onMoved);
    parent.addEventListener('focusin', this.keepFocus);
    // Games take popups away by themselves.
    this.removals = new MutationObserver((changes) =>
      changes.forEach(({ removedNodes }) => removedNodes.forEach((node) => this.forget(node))),
    );
    this.removals.observe(this.domContainer, { childList: true });
  }

  append(popup: HTMLElement, options: PopupOptions, pointer?: Pointer): void {
    this.domContainer.append(popup);
    const entry: OpenPopup = { options, pointer };
    this.open.set(popup, entry);
    this.place(popup, entry);

    // Pictures and videos have no size before they have loaded. They tell only those who listen on the way to them.
    const placeAgain = () => this.place(popup, entry);
    popup.addEventListener('load', placeAgain, true);
    popup.addEventListener('loadedmetadata', placeAgain, true);

    if (popup.classList.contains('hid')) {
      this.timers.after(REVEAL_AFTER_MS, () => popup.classList.remove('hid'));
    }
    if (this.canFold(popup, entry)) {
      entry.folding = new Folding(popup, {
        bells: this.bells,
        timers: this.timers,
        onRestored: placeAgain,
      });
      popup.addEventListener('touchstart', () => entry.folding?.minimizePopup());
    }
    firstButton(popup)?.focus({ preventScroll: true });
  }

  clear(): void {
    this.domContainer
      .querySelectorAll('.quorvaneGamesLib_popup')
      .forEach((popup) => popup.remove());
  }

  onDestroy(): void {
    if (this.frame !== undefined) cancelAnimationFrame(this.frame);
    this.resizes.disconnect();
    this.removals.disconnect();
    this.parent.removeEventListener('onPlayingAreaBoxChange', this.placeAllLater, true);
    this.parent.removeEventListener('transitionend', this.onMoved);
    this.parent.removeEventListener('focusin', this.keepFocus);
    this.domContainer.remove();
    this.bells.remove();
    this.open.clear();
  }

  private canFold(popup: HTMLElement, { options, pointer }: OpenPopup): boolean {
    const { minimize = true, keys_buttons: keys = [] } = options;
    const hasSide = pointer !== undefined || [...popup.classList].some(isSide);
    return minimize && keys.length === 0 && !hasSide && DeviceDetector.hasTouch();
  }

  private forget(popup: Node): void {
    this.open.get(popup as HTMLElement)?.folding?.end();
    this.open.delete(popup as HTMLElement);
  }

  /** On the next frame, when the game has laid itself out anew. */
  private readonly placeAllLater = (): void => {
    this.frame ??= requestAnimationFrame(() => {
      this.frame = undefined;
      this.bells.style.left = `${Math.max(0, this.playingArea().x - EDGE)}px`;
      this.open.forEach((entry, popup) => this.place(popup, entry));
    });
  };

  /** Widgets slide to their places, also when the page has been turned. */
  private readonly onMoved = ({ target }: Event): void => {
    if (!this.domContainer.contains(target as Node)) this.placeAllLater();
  };

  /** The canvas asks for the focus again and again; a popup that waits for a button needs it more. */
  private readonly keepFocus = ({ target }: FocusEvent): void => {
    if (!(target instanceof HTMLCanvasElement)) return;
    const waiting = [...this.open.keys()].filter(
      (popup) => popup.isConnected && firstButton(popup),
    );
    const last = waiting.at(-1);
    if (last) firstButton(last)?.focus({ preventScroll: true });
  };

  private place(popup: HTMLElement, { options, pointer }: OpenPopup): void {
    const target = pointer?.measure();
    const isFolded = popup.style.display === 'none';
    // A target that has gone leaves its tooltip where it was.
    if (isFolded || !popup.isConnected || (pointer && !target)) return;

    const area = this.playingArea();
    let size = fixSize(popup, options, area);
    let side = [...popup.classList].find(isSide);
    if (target) {
      side = preferredSide(target, pointer?.sense);
      if (!options.position) {
        const choice = sideWithRoom(side, target, size, area);
        side = choice.side;
        if (choice.width < size.width) {
          size = fixSize(popup, options, { ...area, width: choice.width });
        }
      }
      popup.classList.remove('left', 'top', 'right', 'bottom');
      popup.classList.add(side);
    }

    const point = target && side && pointBeside(target, side);
    const position = positionOf(options, pointer?.offset, point);
    const tip = { x: pixelsOf(popup, 'left', position.x), y: pixelsOf(popup, 'top', position.y) };
    const anchor = anchorOf(side, options.anchor);
    const { left, top } = options.style ?? {};
    const told = {
      x: left ? pixelsOf(popup, 'left', left) : tip.x - size.width * anchor.x,
      y: top ? pixelsOf(popup, 'top', top) : tip.y - size.height * anchor.y,
      ...size,
    };
    const { x, y } = moveInside(told, area);
    Object.assign(popup.style, { left: `${x}px`, top: `${y}px` });
    const hand = popup.querySelector<HTMLElement>('.hand');
    if (hand && target) {
      const tip = fingertipOn(target.box);
      Object.assign(hand.style, { left: `${tip.x - x}px`, top: `${tip.y - y}px` });
    }
    if (side) {
      popup.style.setProperty('--arrow-at', `${arrowAlong(side, tip, { ...size, x, y })}px`);
    }
    const text = popup.querySelector('p');
    text?.classList.toggle('scrolls', text.scrollHeight > text.clientHeight + 1);
  }

  /** The page less what the host keeps free, as it lies in the container. */
  private playingArea(): Box {
    const { top, right, bottom, left } = this.page.container_paddings;
    const container = this.parent.getBoundingClientRect();
    return {
      x: left - container.x + EDGE,
      y: top - container.y + EDGE,
      width: window.innerWidth - left - right - 2 * EDGE,
      height: window.innerHeight - top - bottom - 2 * EDGE,
    };
  }
}

const firstButton = (popup: HTMLElement) =>
  popup.querySelector<HTMLButtonElement>('.buttons_container button');

/** Sets a place and reads what it comes to. Sums of lengths need their blanks. */
function pixelsOf(popup: HTMLElement, edge: 'left' | 'top', length: string): number {
  popup.style[edge] = `calc(${length})`;
  return parseFloat(getComputedStyle(popup)[edge]) || 0;
}

/** Keeps the size that the box has by itself or is told to have, cut to the limits. */
function fixSize(popup: HTMLElement, { style: told = {} }: PopupOptions, limits: Size): Size {
  const { style } = popup;
  // Where it stood before, the box would be squeezed by the edge.
  Object.assign(style, { left: '0', top: '0' });
  const fix = (measure: 'width' | 'height') => {
    style[measure] = told[measure] ?? '';
    // A fraction less, and the last word would begin a new line.
    const pixels = Math.ceil(parseFloat(getComputedStyle(popup)[measure]) || 0);
    const size = Math.min(pixels, limits[measure]);
    style[measure] = `${size}px`;
    return size;
  };
  return { width: fix('width'), height: fix('height') };
}

function positionOf(
  { position, offset }: PopupOptions,
  shift: Lengths = { x: '0px', y: '0px' },
  target?: { x: number; y: number },
): Lengths {
  const lengthOf = (axis: 'x' | 'y') => {
    if (position) return `(${position[axis]}) + ${offset?.[axis] ?? 0}px + (${shift[axis]})`;
    return `${target ? `${target[axis]}px` : '50%'} + (${shift[axis]})`;
  };
  return { x: lengthOf('x'), y: lengthOf('y') };
}
