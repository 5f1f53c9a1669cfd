import { signal } from '@angular/core';

/** A bar's title stays muted until the content has been scrolled past the bar's height. */
export class TitleMuting {
  readonly isMuted = signal(true);
  readonly hasScrolled = signal(false);

  private pendingFrame = 0;

  constructor(
    private readonly scrollable: HTMLElement,
    private readonly barHeight: number,
  ) {
    scrollable.addEventListener('scroll', this.onScroll, { passive: true });
  }

  stop(): void {
    this.scrollable.removeEventListener('scroll', this.onScroll);
    cancelAnimationFrame(this.pendingFrame);
  }

  private readonly onScroll = (): void => {
    this.hasScrolled.set(true);
    if (this.pendingFrame) return;
    this.pendingFrame = requestAnimationFrame(() => {
      this.pendingFrame = 0;
      this.isMuted.set(this.scrollable.scrollTop < this.barHeight);
    });
  };
}
