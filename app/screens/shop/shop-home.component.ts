import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { AnalyticsService } from '../../core/analytics.service';
import { CloudLogService } from '../../core/cloud-log.service';
import { readLocal, writeLocal } from '../../core/local-storage';
import { MainTabComponent } from '../main-tab/main-tab.component';
import { ShopCardsListComponent } from './shop-cards-list.component';

/** On this device, whoever is signed in. */
const visitsEntry = 'kSolvaro.TimesInShopSection';

/** The Shop tab: the products of the brand, each with the way to its page at the retailer. */
@Component({
  selector: 'qrv-solvaro-shop-home',
  imports: [MainTabComponent, ShopCardsListComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<qrv-main-tab path="solvaro-shop"><qrv-shop-cards-list /></qrv-main-tab>`,
})
export class ShopHomeComponent {
  private readonly analyticsService = inject(AnalyticsService);
  private readonly cloudLogService = inject(CloudLogService);

  constructor() {
    this.countVisit();
  }

  private countVisit(): void {
    this.analyticsService.logNavigatedToShopSection();
    const visits = (parseInt(readLocal(visitsEntry) ?? '', 10) || 0) + 1;
    const text = `#times in Shop section: ${visits}`;
    console.log(text);
    this.cloudLogService.logMessage(text);
    writeLocal(visitsEntry, String(visits));
    // Reports count every fourth visit as traffic, though no page has opened.
    if (visits % 4 === 0) this.analyticsService.logOpenShopUrl();
  }
}
