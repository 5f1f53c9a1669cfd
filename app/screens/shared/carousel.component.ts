/*
 * Couples an Embla carousel with the index model in both directions. Embla's events lead to
 * show(), which writes the selected slide and the list of pages to signals; a new index from
 * outside or from a dot runs the effect, which scrolls Embla there. The effect compares both
 * positions first, so that the two don't keep triggering each other.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  afterNextRender,
  effect,
  inject,
  input,
  model,
  signal,
  viewChild,
} from '@angular/core';
import EmblaCarousel, { EmblaCarouselType } from 'embla-carousel';

/**
 * One slide at a time, with page dots below. Every element placed inside is a slide.
 * `[(index)]` reports the slide on show and moves to another.
 */
@Component({
  selector: 'qrv-carousel',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="window" #window>
      <div class="slides"><ng-content /></div>
    </div>
    @if (hasPageDots()) {
      <div class="dots">
        @for (page of pages(); track page) {
          <button
            type="button"
            [attr.aria-label]="page + 1 + ' / ' + pages().length"
            [attr.aria-current]="page === index() || null"
            (click)="index.set(page)"
          ></button>
        }
      </div>
    }
  `,
  styleUrl: './carousel.component.css',
})
export class CarouselComponent {
  readonly index = model(0);
  readonly hasPageDots = input(true);

  protected readonly pages = signal<number[]>([]);

  private readonly window = viewChild.required<ElementRef<HTMLElement>>('window');
  /**
   * A signal, so that the effect runs again once the carousel exists and catches up with an index
   * set before.
   */
  private readonly carousel = signal<EmblaCarouselType | undefined>(undefined);

  constructor() {
    // Fetched here because the callback below runs later, when inject() is no longer allowed.
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      const carousel = EmblaCarousel(this.window().nativeElement, { startIndex: this.index() });
      destroyRef.onDestroy(() => carousel.destroy());
      carousel.on('select', () => this.show(carousel));
      carousel.on('reInit', () => this.show(carousel));
      // The starting slide brings no select event, so dots and inert slides are set up by hand.
      this.show(carousel);
      this.carousel.set(carousel);
    });
    effect(() => {
      // Both are read before the test, so that the effect tracks the index even while there is no
      // carousel.
      const [carousel, index] = [this.carousel(), this.index()];
      if (carousel && carousel.selectedScrollSnap() !== index) {
        // The second argument jumps without animation, for users who have asked for less motion.
        carousel.scrollTo(index, matchMedia('(prefers-reduced-motion: reduce)').matches);
      }
    });
  }

  /**
   * Counts on one slide for each stop of the carousel, since it compares slide numbers with the
   * selected stop. Three stops give the pages 0, 1 and 2.
   */
  private show(carousel: EmblaCarouselType): void {
    const selected = carousel.selectedScrollSnap();
    this.pages.set(carousel.scrollSnapList().map((_, page) => page));
    this.index.set(selected);
    // The keyboard must not wander into slides that can't be seen.
    carousel.slideNodes().forEach((slide, page) => (slide.inert = page !== selected));
  }
}
