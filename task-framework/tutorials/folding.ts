import type { PageTimers } from '../core/page-timers';
import { createElement } from '../widgets/elements';

const FOLD_AFTER_MS = 10_000;
const FADE_MS = 500;

export interface FoldingPlace {
  /** The column of bells at the edge of the game. */
  bells: HTMLElement;
  timers: PageTimers;
  /** The popup shows again. */
  onRestored?(): void;
}

/** Lets a popup make room for the game: after a while it folds to a bell, which brings it back. */
export class Folding {
  private bell?: HTMLButtonElement;
  private cancel!: () => void;

  constructor(
    private readonly popup: HTMLElement,
    private readonly place: FoldingPlace,
  ) {
    this.wait();
  }

  /** Does nothing while the popup folds or is folded. */
  minimizePopup(): void {
    if (this.bell) return;
    this.cancel();
    this.popup.classList.remove('bell2fade');
    this.popup.classList.add('fade2bell');

    const bell = createElement('button', 'side-notificacion-button hid', this.place.bells);
    bell.type = 'button';
    bell.ariaLabel = this.popup.textContent;
    bell.addEventListener('click', () => this.restorePopup());
    this.bell = bell;
    this.cancel = this.place.timers.after(FADE_MS, () => {
      bell.classList.remove('hid');
      this.popup.style.display = 'none';
    });
  }

  restorePopup(): void {
    if (!this.bell) return;
    this.end();
    this.popup.style.display = '';
    this.popup.classList.remove('fade2bell');
    this.popup.classList.add('bell2fade');
    this.place.onRestored?.();
    this.wait();
  }

  /** The popup has gone, and its bell goes too. */
  end(): void {
    this.cancel();
    const { bell } = this;
    this.bell = undefined;
    if (bell) this.place.timers.after(FADE_MS, () => bell.remove());
  }

  private wait(): void {
    this.cancel = this.place.timers.after(FOLD_AFTER_MS, () => this.minimizePopup());
  }
}
