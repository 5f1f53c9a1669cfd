import { Params } from '@angular/router';
import { parseStyleOverride, StyleOverride } from '../../../core/model/style-override';

/** How the screen that opens another wants it to look. */
export interface PagePresentation {
  /** Whether the back arrow has a word beside it. */
  showBackButtonText: boolean;
  styleOverride?: StyleOverride;
}

/** Reads it from the address: without a word on it, the back button has its text. */
export function readPagePresentation(queryParams: Params): PagePresentation {
  const { showBackButtonText, styleOverride } = queryParams;
  return {
    showBackButtonText: showBackButtonText !== 'false',
    styleOverride:
      typeof styleOverride === 'string' ? parseStyleOverride(styleOverride) : undefined,
  };
}
