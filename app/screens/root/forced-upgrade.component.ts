import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  OnInit,
  computed,
  inject,
  signal,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, merge, timer } from 'rxjs';
import { isInsideIframe } from '../../core/device/device-facts';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { SETTINGS } from '../../core/settings';
import { requestedAddresses } from '../../core/shell/requested-address';
import { AppVersionApiService } from './app-version-api.service';
import { isTooOld, mayForceUpgradeOn, noMinimum } from './upgrade-rule';
import { WindowOverlayComponent } from './window-overlay.component';

/** Blocks the main screens while the installed app is older than the server allows. */
@Component({
  selector: 'qrv-forced-upgrade',
  imports: [TranslatePipe, WindowOverlayComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (shouldForceAppUpgrade()) {
      @defer (on immediate) {
        <qrv-window-overlay [label]="'UPGRADE_TITLE' | translate">
          <h2 class="popupTitle">{{ 'UPGRADE_TITLE' | translate }}</h2>
          <p class="popupText">{{ 'UPGRADE_MESSAGE' | translate }}</p>
          <div class="popupBtDiv">
            <button
              type="button"
              class="yard-button priBt"
              cdkFocusInitial
              (click)="goToAppStore()"
            >
              {{ upgradeButtonTitle | translate }}
            </button>
          </div>
        </qrv-window-overlay>
      }
    }
  `,
})
export class ForcedUpgradeComponent implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly settings = inject(SETTINGS);
  private readonly quorvaneApiService = inject(AppVersionApiService);
  private readonly mobileDeviceService = inject(MobileDeviceService);

  private readonly currentPath = toSignal(requestedAddresses(), { initialValue: '' });
  private readonly minimumAppVersion = signal(noMinimum);
  private isBusy = false;

  readonly upgradeButtonTitle = this.mobileDeviceService.isiOS
    ? 'UPGRADE_BUTTON_TITLE_APPLE'
    : 'UPGRADE_BUTTON_TITLE_GOOGLE';

  readonly shouldForceAppUpgrade = computed(
    () =>
      !isInsideIframe() &&
      mayForceUpgradeOn(this.currentPath()) &&
      isTooOld(this.mobileDeviceService.appVersion(), this.minimumAppVersion()),
  );

  ngOnInit(): void {
    if (!this.mobileDeviceService.isDevice) return;
    merge(timer(1000), this.mobileDeviceService.appLifeCycle$.pipe(filter((isActive) => isActive)))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => void this.verifyAppVersion());
  }

  async verifyAppVersion(): Promise<void> {
    if (this.isBusy) return;
    this.isBusy = true;
    try {
      const [phone, tablet] = await this.quorvaneApiService.fetchMinimumAppVersionCode();
      this.minimumAppVersion.set(this.mobileDeviceService.isTablet ? tablet : phone);
    } catch {
      // Nobody is locked out because a check failed.
      this.minimumAppVersion.set(noMinimum);
    } finally {
      this.isBusy = false;
    }
  }

  goToAppStore(): void {
    const { appStoreAppUrl, googlePlayAppUrl } = this.settings;
    void this.mobileDeviceService.openUrl(
      this.mobileDeviceService.isiOS ? appStoreAppUrl : googlePlayAppUrl,
    );
  }
}
