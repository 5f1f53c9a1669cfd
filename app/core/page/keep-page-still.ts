import { DestroyRef, DOCUMENT, inject } from '@angular/core';
import { Meta } from '@angular/platform-browser';

/**
 * For screens whose board takes all fingers. While such a screen stands, a finger drawn beside the board neither loads
 * the page anew nor goes back, and what two fingers have enlarged before is small again: on the board nobody could
 * do that.
 */
export function keepPageStill(): void {
  const { style } = inject(DOCUMENT).documentElement;
  const meta = inject(Meta);
  const viewport = meta.getTag('name="viewport"')?.content ?? '';
  const setViewport = (content: string) => meta.updateTag({ name: 'viewport', content });

  style.overscrollBehavior = 'none';
  setViewport(`${viewport}, maximum-scale=1`);
  inject(DestroyRef).onDestroy(() => {
    style.overscrollBehavior = '';
    setViewport(viewport);
  });
}
