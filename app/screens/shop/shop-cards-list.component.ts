import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { CardsComponent } from '../cards/cards.component';
import { ProductCardComponent } from './product-card.component';

/** All products, without their prices: those stand on the retailer's pages. */
@Component({
  selector: 'qrv-shop-cards-list',
  imports: [CardsComponent, ProductCardComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <qrv-cards [isVertical]="isVertical()">
      <qrv-solvaro-nocta-card [isPriceVisible]="false" />
      <qrv-solvaro-bravel-card [isPriceVisible]="false" />
      <qrv-solvaro-varo-card [isPriceVisible]="false" />
      <qrv-solvaro-varo-gummies [isPriceVisible]="false" />
      <qrv-solvaro-tessin-card [isPriceVisible]="false" />
      <qrv-solvaro-brain-lumio [isPriceVisible]="false" />
    </qrv-cards>
  `,
  styles: `
    qrv-cards {
      --card: 320px;
    }
  `,
})
export class ShopCardsListComponent {
  readonly isVertical = input(true);
}
