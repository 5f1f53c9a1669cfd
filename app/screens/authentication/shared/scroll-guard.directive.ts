import { afterNextRender, DestroyRef, Directive, ElementRef, inject, signal } from '@angular/core';
import { MobileDeviceService } from '../../../core/device/mobile-device.service';

/**
 * For a board that scrolls and holds text fields. On iOS a finger that drags the board across a
 * field would begin to select its text; the class keeps the fields out of it meanwhile.
 */
@Directive({
  selector: '[qrvScrollGuard]',
  host: { '[class.scroll_running]': 'scrollableIsScrolling()' },
})
export class ScrollGuardDirective {
  readonly scrollableIsScrolling = signal(false);

  private readonly board = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private isBeingTouched = false;
  private pendingFrame = 0;

  constructor() {
    if (!inject(MobileDeviceService).isiOS) return;

    const listeners = new AbortController();
    const options = { signal: listeners.signal, passive: true };
    afterNextRender(() => {
      this.board.addEventListener('scroll', () => this.onScroll(), options);
      this.board.addEventListener('touchstart', () => (this.isBeingTouched = true), options);
      this.board.addEventListener('touchend', () => this.onTouchEnd(), options);
    });
    inject(DestroyRef).onDestroy(() => {
      listeners.abort();
      cancelAnimationFrame(this.pendingFrame);
    });
  }

  private onTouchEnd(): void {
    this.isBeingTouched = false;
    this.scrollableIsScrolling.set(false);
  }

  private onScroll(): void {
    this.pendingFrame ||= requestAnimationFrame(() => {
      this.pendingFrame = 0;
      this.scrollableIsScrolling.set(this.isBeingTouched);
    });
  }
}
