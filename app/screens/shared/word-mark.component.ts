import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The app's symbol and name, on light and on dark ground. Its size follows the font size. */
@Component({
  selector: 'qrv-word-mark',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <svg viewBox="0 0 100 100" aria-hidden="true">
      <circle cx="50" cy="24" r="14" fill="var(--yard-coral)" />
      <path d="M47 92C18 90 6 70 8 38C32 38 48 56 47 92Z" fill="var(--ground-title)" />
      <path d="M53 92C82 90 94 70 92 38C68 38 52 56 53 92Z" fill="var(--ground-leaf)" />
    </svg>
    <span>Solvaro<br />Mindyard</span>
  `,
  styles: `
    :host {
      display: inline-flex;
      align-items: center;
      gap: 0.5em;
      color: var(--ground-title);
      font: 800 1rem/1 var(--yard-display);
    }
    svg {
      width: 2.1em;
      height: 2.1em;
    }
  `,
})
export class WordMarkComponent {}
