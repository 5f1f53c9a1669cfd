import { DestroyRef, DOCUMENT, inject } from '@angular/core';
import { Meta } from '@angular/platform-browser';

/**
 * For screens with a board. While such a screen stands, a finger that is drawn beside the board neither loads the page
 * anew nor goes back. What two fingers have enlarged before is small again, and stays so: the board takes all fingers
 * itself, and nobody could make it small there.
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
