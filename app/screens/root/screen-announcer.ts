import { inject, Injectable } from '@angular/core';
import { Title } from '@angular/platform-browser';

/** What names a screen: its heading or, for a task, the frame that it plays in. */
const names = 'h1, iframe';

/**
 * Tells users who can't see it that another screen has opened: its heading takes the focus, and the
 * page's title names it.
 */
@Injectable({ providedIn: 'root' })
export class ScreenAnnouncer {
  private readonly title = inject(Title);
  private readonly appName = this.title.getTitle();
  private isFirstScreen = true;
  private search?: MutationObserver;

  /** `area` holds the new screen, whose heading may come only with its data. */
  announce(area: HTMLElement): void {
    this.search?.disconnect();
    // Of a page that has just loaded, browsers and screen readers tell by themselves.
    const movesFocus = !this.isFirstScreen;
    this.isFirstScreen = false;

    this.search = new MutationObserver((_, search) => {
      const element = [...area.querySelectorAll<HTMLElement>(names)].find(isShown);
      const name = element && nameOf(element);
      if (!name || (movesFocus && !leadFocusTo(element))) return;
      search.disconnect();
      this.title.setTitle(name.includes(this.appName) ? name : `${name} – ${this.appName}`);
    });
    this.search.observe(area, {
      subtree: true,
      childList: true,
      characterData: true,
      attributeFilter: ['inert', 'title'],
    });
  }
}

const isShown = (element: HTMLElement) => element.getClientRects().length > 0;

/** A heading's first line will do. */
const nameOf = (element: HTMLElement) =>
  element.title || element.ariaLabel || element.innerText.split('\n')[0].trim();

/** False while the screen is busy, and its heading can't take the focus yet. */
function leadFocusTo(element: HTMLElement): boolean {
  // A task asks for it when it is ready. Dialogs keep it, and so does who has begun to type.
  const isInUse = document.activeElement?.closest('main, [role="dialog"]');
  if (isInUse || element.matches('iframe')) return true;

  element.tabIndex = -1;
  element.focus({ preventScroll: true });
  return document.activeElement === element;
}
