import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { IconComponent } from '../../elements/icon.component';

/**
 * Lays out cards: in columns, as many as there is room for, or in one row that scrolls sideways.
 * `--card` is the least width of a card.
 */
@Component({
  selector: 'qrv-cards',
  imports: [IconComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div
      #cards
      [class]="isVertical() ? 'columns' : 'homeLateralCarrInt'"
      [attr.tabindex]="label() && (hasCardsBefore() || hasCardsAfter()) ? 0 : null"
      [attr.role]="label() ? 'group' : null"
      [attr.aria-label]="label()"
      (scroll)="findHiddenCards()"
    >
      <ng-content />
    </div>
    <!-- For mice without a wheel that tilts; fingers and keys move the row itself. -->
    @if (hasCardsBefore()) {
      <button
        type="button"
        class="yard-round before"
        tabindex="-1"
        aria-hidden="true"
        (click)="turn(-1)"
      >
        <qrv-icon name="caret-left" />
      </button>
    }
    @if (hasCardsAfter()) {
      <button
        type="button"
        class="yard-round after"
        tabindex="-1"
        aria-hidden="true"
        (click)="turn(1)"
      >
        <qrv-icon name="caret-right" />
      </button>
    }
  `,
  styleUrl: './cards.component.css',
})
export class CardsComponent {
  readonly isVertical = input(true);
  /** For cards with nothing to press: the row itself takes the focus then, so that keys can scroll it. */
  readonly label = input<string>();

  protected readonly hasCardsBefore = signal(false);
  protected readonly hasCardsAfter = signal(false);

  private readonly cards = viewChild.required<ElementRef<HTMLElement>>('cards');

  constructor() {
    const observer = new ResizeObserver(() => this.findHiddenCards());
    afterNextRender(() => observer.observe(this.cards().nativeElement));
    inject(DestroyRef).onDestroy(() => observer.disconnect());
  }

  protected findHiddenCards(): void {
    const { scrollLeft, clientWidth, scrollWidth } = this.cards().nativeElement;
    this.hasCardsBefore.set(scrollLeft > 1);
    this.hasCardsAfter.set(scrollLeft + clientWidth < scrollWidth - 1);
  }

  protected turn(direction: 1 | -1): void {
    const { nativeElement } = this.cards();
    nativeElement.scrollBy({ left: direction * nativeElement.clientWidth * 0.75 });
  }
}
