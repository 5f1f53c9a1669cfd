import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  OnInit,
  inject,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { delay, filter, timer } from 'rxjs';
import { CloudLogService } from '../../core/cloud-log.service';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { readLocal, writeLocal } from '../../core/local-storage';
import { MarketingCloudService } from '../../core/marketing-cloud.service';
import { requestedAddresses } from '../../core/shell/requested-address';
import { UserSessionService } from '../../data/user-session.service';
import { WindowOverlayComponent } from './window-overlay.component';

const nextNagEntry = 'solvaro.app.naggingDateForNotifications';
const eightWeeksMs = 4_838_400_000;
/** Some sixteen years: the user doesn't want to hear of it again. */
const foreverMs = 500_000_000_000;
const tenMinutesMs = 600_000;

/** On the home tab, asks users who have turned notifications off to turn them on again. */
@Component({
  selector: 'qrv-nag-about-notifications',
  imports: [TranslatePipe, WindowOverlayComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './nag-about-notifications.component.html',
})
export class NagAboutNotificationsComponent implements OnInit {
  readonly shouldNagUser = signal(false);

  private readonly destroyRef = inject(DestroyRef);
  private readonly cloudLogService = inject(CloudLogService);
  private readonly marketingCloudService = inject(MarketingCloudService);
  private readonly mobileDeviceService = inject(MobileDeviceService);
  private readonly userSessionService = inject(UserSessionService);
  private readonly addresses$ = requestedAddresses();

  private currentPath = '';
  private hasBeenAnswered = false;
  private latestUpdate = 0;

  ngOnInit(): void {
    this.mobileDeviceService.appLifeCycle$
      .pipe(
        filter((isActive) => isActive),
        delay(0),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => {
        this.hasBeenAnswered = false;
        void this.updateNagStatus();
      });
    this.addresses$.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((address) => {
      this.currentPath = address === '/' ? '/home' : address.toLowerCase();
      void this.updateNagStatus();
    });
    timer(1000)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => void this.updateNagStatus());
  }

  async updateNagStatus(): Promise<void> {
    const update = ++this.latestUpdate;
    const shouldNag = this.isTimeToNag() && (await this.hasDeniedNotifications());
    // The user may have moved on, or answered, while the device was asked.
    if (update === this.latestUpdate) this.shouldNagUser.set(shouldNag);
  }

  openSettings(): void {
    void this.mobileDeviceService.openDeviceSettings();
    timer(1500)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => {
        this.storeDateOfNextNagging(eightWeeksMs);
        this.hasBeenAnswered = true;
      });
  }

  dismiss(): void {
    this.close(eightWeeksMs);
  }

  disableReminder(): void {
    this.close(foreverMs);
  }

  private close(pauseMs: number): void {
    this.hasBeenAnswered = true;
    this.latestUpdate++;
    this.storeDateOfNextNagging(pauseMs);
    this.shouldNagUser.set(false);
  }

  private storeDateOfNextNagging(pauseMs: number): void {
    const date = new Date(Date.now() + pauseMs).toJSON();
    writeLocal(nextNagEntry, date);
    this.cloudLogService.logDebugMessage(
      `TMP: new minimum date for notification reminder: ${date}`,
    );
  }

  private isTimeToNag(): boolean {
    if (
      !this.mobileDeviceService.isDevice ||
      this.hasBeenAnswered ||
      this.currentPath !== '/home'
    ) {
      return false;
    }
    const stored = Date.parse(readLocal(nextNagEntry) ?? '');
    const earliest = Number.isNaN(stored)
      ? this.userSessionService.currentSessionStartDate.getTime() + tenMinutesMs
      : stored;
    this.cloudLogService.logDebugMessage(
      `TMP: minimum date for notification reminder: ${new Date(earliest).toJSON()}`,
    );
    return earliest <= Date.now();
  }

  private async hasDeniedNotifications(): Promise<boolean> {
    try {
      return (await this.marketingCloudService.getHasDeniedPushNotifications()) === true;
    } catch {
      return false;
    }
  }
}
