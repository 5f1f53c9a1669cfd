/*
 * Shows the stored messages and a prompt for users who have denied push notifications. Two
 * independent loads start with the component. One reads the local database, fetches from the
 * device and reads the database again; the other asks for the push status, and is repeated
 * whenever the app life cycle reports a truthy value. Both end in signals that the template reads,
 * and a failure in one does not stop the other.
 */
import { ChangeDetectionStrategy, Component, inject, OnInit, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { filter } from 'rxjs';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { MarketingCloudService } from '../../core/marketing-cloud.service';
import { LocalDatabaseService } from '../../data/local-database.service';
import { NotificationRecord } from '../../core/model/notification-record';
import { ActivityOverlayComponent } from '../../elements/activity-overlay.component';
import { BackNavigationPage } from '../shared/back-navigation-page';
import { NavigationBarComponent } from '../shared/navigation-bar.component';
import { NotificationCardComponent } from './notification-card.component';

/** The inbox: all messages that this device has kept for the user, newest first. */
@Component({
  selector: 'qrv-notifications-list',
  imports: [
    ActivityOverlayComponent,
    NavigationBarComponent,
    NotificationCardComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (showActivityOverlay()) {
      <qrv-activity-overlay />
    }
    <div class="yard-screen" [class.blurLayer]="showActivityOverlay()">
      <qrv-navigation-bar
        [destinationLink]="[backButtonPath ?? '/']"
        [title]="'NOTIFICATIONS' | translate"
        [scrollable]="board"
      />
      <div #board class="yard-board">
        <div class="list">
          <h1 class="yard-display">{{ 'NOTIFICATIONS' | translate }}</h1>
          @if (hasDeniedPushNotifications()) {
            <div class="yard-card prompt">
              <p>{{ 'ENABLE_PUSH_NOTIFICATIONS_MESSAGE' | translate }}</p>
              <button type="button" class="yard-button yard-button--small" (click)="openSettings()">
                {{ 'OPEN_DEVICE_SETTINGS_BUTTON_TITLE' | translate }}
              </button>
            </div>
          }
          @for (notification of notifications(); track notification.messageId) {
            <qrv-notification-card [notification]="notification" />
          } @empty {
            <div class="yard-empty">
              <img src="assets/images/flower-attention.svg" alt="" />
              <p>{{ 'NO_NOTIFICATIONS_MESSAGE' | translate }}</p>
            </div>
          }
        </div>
      </div>
    </div>
  `,
  styles: `
    .list {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--yard-3);
      max-width: 560px;
      margin-inline: auto;
    }
    .prompt {
      display: grid;
      justify-items: start;
      gap: var(--yard-4);
    }
  `,
})
export class NotificationsListComponent extends BackNavigationPage implements OnInit {
  readonly notifications = signal<readonly NotificationRecord[]>([]);
  readonly hasDeniedPushNotifications = signal(false);
  readonly showActivityOverlay = signal(false);

  private readonly localDatabaseService = inject(LocalDatabaseService);
  private readonly marketingCloudService = inject(MarketingCloudService);
  private readonly mobileDeviceService = inject(MobileDeviceService);

  /**
   * The subscription belongs here because takeUntilDestroyed without an argument needs an
   * injection context, which ngOnInit does not have. It ends the subscription together with the
   * component.
   */
  constructor() {
    super();
    // Users come back from the settings of the device.
    this.mobileDeviceService.appLifeCycle$
      .pipe(filter(Boolean), takeUntilDestroyed())
      .subscribe(() => void this.loadPushNotificationStatus());
  }

  /**
   * Neither load is awaited, so the prompt does not have to wait for the list. Both catch their
   * own errors, which would otherwise become unhandled rejections.
   */
  override ngOnInit(): void {
    super.ngOnInit();
    void this.loadNotificationsAndSyncWithDevice();
    void this.loadPushNotificationStatus();
  }

  /**
   * The status is not read here. That happens when the life cycle next emits a truthy value, after
   * the user has come back.
   */
  protected openSettings(): void {
    void this.mobileDeviceService.openDeviceSettings();
  }

  /** What is stored shows at once; what has arrived while the app was closed joins it. */
  private async loadNotificationsAndSyncWithDevice(): Promise<void> {
    try {
      await this.loadNotifications();
      // Its result is not used directly: new messages become visible through the second read of
      // the database. If this step fails, that read is skipped and the list from the first one
      // stays on the screen.
      await this.marketingCloudService.fetchNotificationsFromDevice();
      await this.loadNotifications();
    } catch (error) {
      console.warn('The notifications could not be read', error);
    }
  }

  /**
   * Called twice per visit, so the overlay shows for each read but not while the device is being
   * asked in between. It is taken away on failure too, and the error passes on to the caller.
   */
  private async loadNotifications(): Promise<void> {
    this.showActivityOverlay.set(true);
    try {
      const records = await this.localDatabaseService.getNotifications();
      // Sorts the received array in place by falling timestamp: 100, 300, 200 becomes 300, 200,
      // 100.
      this.notifications.set(records.sort((a, b) => b.timestamp - a.timestamp));
    } finally {
      this.showActivityOverlay.set(false);
    }
  }

  /**
   * The prompt appears only if both calls succeed and the first answers true. The token itself is
   * not used, but a rejected getToken rejects the whole Promise.all and so hides the prompt, even
   * for a user who has denied notifications.
   */
  private async loadPushNotificationStatus(): Promise<void> {
    const { marketingCloudService } = this;
    try {
      // Without a token there is nothing that the settings could turn on.
      const [hasDenied] = await Promise.all([
        marketingCloudService.getHasDeniedPushNotifications(),
        marketingCloudService.getToken(),
      ]);
      // The strict comparison turns an undefined or null answer into false, so an unknown status
      // does not show the prompt.
      this.hasDeniedPushNotifications.set(hasDenied === true);
    } catch {
      this.hasDeniedPushNotifications.set(false);
    }
  }
}
