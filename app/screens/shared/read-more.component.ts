import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsService } from '../../core/analytics.service';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { SETTINGS } from '../../core/settings';

/** Leads to the article on the science behind the app. */
@Component({
  selector: 'qrv-read-more',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <button type="button" class="yard-button yard-button--link" (click)="openReadMoreUrl()">
      {{ 'READ_MORE_BUTTON' | translate }}
    </button>
  `,
  styles: `
    :host {
      display: block;
      margin: 0 0 var(--yard-2) -12px;
    }
  `,
})
export class ReadMoreComponent {
  /** What the text before it is about, for the log of clicks. */
  readonly name = input.required<string>();

  private readonly analyticsService = inject(AnalyticsService);
  private readonly mobileDeviceService = inject(MobileDeviceService);
  private readonly settings = inject(SETTINGS);

  protected openReadMoreUrl(): void {
    const { readMoreUrl } = this.settings;
    if (this.mobileDeviceService.isDevice) void this.mobileDeviceService.openUrl(readMoreUrl);
    else window.open(readMoreUrl, '_blank', 'noopener');
    this.analyticsService.logClickWithName(`goReadMore_${this.name()}`);
  }
}
