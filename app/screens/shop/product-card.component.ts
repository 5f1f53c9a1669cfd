import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsService } from '../../core/analytics.service';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { RemoteConfigService } from '../../core/remote-config.service';
import { SETTINGS } from '../../core/settings';
import { injectTitleLevel } from '../cards/host-screen';
import { WordMarkComponent } from '../shared/word-mark.component';
import { products } from './products';

/** One product of the brand, which only the retailer sells. Each has an element, all have this card. */
@Component({
  selector: `
    qrv-solvaro-nocta-card, qrv-solvaro-bravel-card, qrv-solvaro-varo-card,
    qrv-solvaro-varo-gummies, qrv-solvaro-tessin-card, qrv-solvaro-brain-lumio
  `,
  imports: [TranslatePipe, WordMarkComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <article class="yard-card" [class.compact]="isAtHomeSection()">
      <div>
        @if (product.isNew) {
          <p class="new yard-label">New</p>
        }
        <qrv-word-mark />
        <h3 class="yard-card-title" [attr.aria-level]="titleLevel">{{ product.title }}</h3>
        @if (isPriceVisible()) {
          <p>
            {{ 'SHOP_PRICE_FROM' | translate }} <span translate="no">{{ price() }}</span>
          </p>
        }
        <button
          type="button"
          class="yard-button yard-button--small"
          [attr.aria-label]="('TRY_IT_NOW_BUTTON_TITLE' | translate) + ' ' + product.title"
          (click)="openPage()"
        >
          {{ 'TRY_IT_NOW_BUTTON_TITLE' | translate }}
        </button>
      </div>
      <img [src]="'assets/images/' + product.picture + '.svg'" alt="" />
    </article>
  `,
  styleUrl: './product-card.component.css',
})
export class ProductCardComponent {
  readonly isPriceVisible = input(true);
  /** Smaller, for the place that home keeps for what it features. */
  readonly isAtHomeSection = input(false);
  readonly buy = output();

  private readonly settings = inject(SETTINGS);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly mobileDeviceService = inject(MobileDeviceService);
  private readonly remoteConfigService = inject(RemoteConfigService);

  protected readonly product =
    products[inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.localName];
  protected readonly titleLevel = injectTitleLevel();
  readonly price = computed(() => this.remoteConfigService[this.product.price]);

  openPage(): void {
    const { page, log } = this.product;
    const address = this.settings.shopPageUrls[page];
    if (this.mobileDeviceService.isDevice) void this.mobileDeviceService.openUrl(address);
    else window.open(address, '_blank', 'noopener');

    this.analyticsService.logOpenShopUrl();
    this.analyticsService[log]();
    this.buy.emit();
  }
}
