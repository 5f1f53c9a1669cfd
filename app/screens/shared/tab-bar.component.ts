import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsService } from '../../core/analytics.service';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { RemoteConfigService } from '../../core/remote-config.service';
import { DeviceOrientationComponent } from '../../core/shell/device-orientation.component';
import { MainTab, mainTabs, tabOfAddress } from '../../core/shell/main-tabs';
import { IconComponent } from '../../elements/icon.component';

/** The main tabs at the foot of a phone's screens; elsewhere the menu bar takes their place. */
@Component({
  selector: 'qrv-tab-bar',
  imports: [DeviceOrientationComponent, IconComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <qrv-device-orientation allowedOrientation="natural" />
    @if (isVisible) {
      <nav class="yard-tabs">
        @for (tab of tabs; track tab.path) {
          <button
            type="button"
            class="yard-tab"
            [class.selectedTabItem]="tab === selected"
            [attr.aria-current]="tab === selected ? 'page' : null"
            (touchstart)="navigateTo(tab.path)"
            (click)="onClick(tab, $event)"
          >
            <span><qrv-icon [name]="tab.icon" [filled]="tab === selected" [size]="26" /></span>
            {{ tab.label | translate }}
          </button>
        }
      </nav>
    }
  `,
})
export class TabBarComponent {
  protected readonly tabs = mainTabs;

  private readonly router = inject(Router);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly mobileDeviceService = inject(MobileDeviceService);
  private readonly remoteConfigService = inject(RemoteConfigService);

  protected readonly isVisible = !this.mobileDeviceService.shouldDisplayMenuBar;
  protected readonly selected = tabOfAddress(this.router.url);

  protected navigateTo(path: string): void {
    void this.remoteConfigService.refresh();
    void this.router.navigate([path]);
  }

  protected onClick(tab: MainTab, event: Event): void {
    // A finger has already navigated by touching; mice, keyboards and screen readers only click.
    if ((event as PointerEvent).pointerType !== 'touch') this.navigateTo(tab.path);
    this.analyticsService.logClickWithName(tab.clickName);
  }
}
