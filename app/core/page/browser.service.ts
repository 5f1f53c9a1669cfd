import { Injectable } from '@angular/core';

@Injectable({ providedIn: 'root' })
export class BrowserService {
  /** Resolves with the style element, which the caller removes when it is done. */
  async addCss(cssText: string): Promise<HTMLStyleElement> {
    if (!document.head) throw new Error('The page has no head to hold a style sheet');

    const style = document.createElement('style');
    style.textContent = cssText;
    document.head.append(style);
    return style;
  }
}
