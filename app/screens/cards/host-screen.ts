import { inject } from '@angular/core';
import { ActivatedRoute, Params } from '@angular/router';

/** The screen on which a list of cards stands, as it was opened. What a card opens leads back to it. */
export interface HostScreen {
  /** Without "/" in front. */
  readonly path: string;
  readonly queryParams: Params;
}

export function injectHostScreen(): HostScreen {
  const { url, queryParams } = inject(ActivatedRoute).snapshot;
  return { path: url.map(({ path }) => path).join('/'), queryParams };
}

/** Of a card: on home, the title of a section stands between the page's and its own. */
export function injectTitleLevel(): 2 | 3 {
  return injectHostScreen().path.startsWith('home') ? 3 : 2;
}
