import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router, RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { map, merge, switchMap } from 'rxjs';
import { AnalyticsService } from '../../core/analytics.service';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { USER_SESSION } from '../../core/ports';
import { RemoteConfigService } from '../../core/remote-config.service';
import { MainTab, mainTabs, tabOfAddress } from '../../core/shell/main-tabs';
import { requestedAddresses } from '../../core/shell/requested-address';
import { IconComponent } from '../../elements/icon.component';

/** Side menu of tablets and browsers; a narrow window has it at the foot. */
@Component({
  selector: 'qrv-menu-bar',
  imports: [IconComponent, RouterLink, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './menu-bar.component.html',
  styleUrl: './menu-bar.component.css',
})
export class MenuBarComponent {
  protected readonly tabs = mainTabs;

  private readonly router = inject(Router);
  private readonly session = inject(USER_SESSION);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly mobileDeviceService = inject(MobileDeviceService);
  private readonly remoteConfigService = inject(RemoteConfigService);

  private readonly state = toSignal(
    merge(requestedAddresses(), this.session.userId$).pipe(
      switchMap(() => this.session.isSessionOpen()),
      map(({ sessionIsOpen }) => ({ sessionIsOpen, address: this.router.url })),
    ),
  );
  protected readonly isShown = computed(() => {
    const state = this.state();
    return (
      this.mobileDeviceService.shouldDisplayMenuBar &&
      !!state?.sessionIsOpen &&
      !state.address.includes('validate-email')
    );
  });
  protected readonly selected = computed(() => tabOfAddress(this.state()?.address ?? ''));

  protected onClick(tab: MainTab): void {
    void this.remoteConfigService.refresh();
    this.analyticsService.logClickWithName(tab.clickName);
  }
}
