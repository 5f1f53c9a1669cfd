import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { CardsComponent } from '../cards/cards.component';
import { SpaCatalogue } from './spa-catalogue';
import { SpaSectionCardComponent } from './spa-section-card.component';

/** All sections: beside and under each other, or in a row that scrolls sideways. */
@Component({
  selector: 'qrv-spa-sections-list',
  imports: [CardsComponent, SpaSectionCardComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <qrv-cards [class.row]="!isVertical()" [isVertical]="isVertical()">
      @for (section of sections; track section.key) {
        <qrv-spa-section-card class="componentCarr" [key]="section.key" />
      }
    </qrv-cards>
  `,
  styles: `
    :host {
      display: block;
    }
    /* Four share a wide row; a narrow one scrolls. */
    .row {
      --card-gap: var(--yard-3);
      --card: max(min(85%, 12.5rem), (100% - 3 * var(--card-gap)) / 4);
    }
    /* Two in a column or all four in one: never one alone. */
    @media (min-width: 768px) {
      qrv-cards:not(.row) {
        --card: 40%;
      }
    }
    @media (min-width: 1024px) {
      .row {
        --card-gap: var(--yard-4);
      }
    }
    @media (min-width: 1280px) {
      qrv-cards:not(.row) {
        --card: max(22%, 13rem);
      }
    }
  `,
})
export class SpaSectionsListComponent {
  readonly isVertical = input(true);

  protected readonly sections = SpaCatalogue;
}
