import { inject, Injectable, Injector } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { CloudLogService } from './cloud-log.service';
import { DeepLinkService } from './deep-link.service';
import { appIconClass, parseDeepLink } from './deep-links';
import { MobileDeviceService } from './device/mobile-device.service';
import { nativeBridge } from './device/native-bridge';
import { NotificationRecord } from './model/notification-record';
import { NOTIFICATION_STORE, STEP_SEQUENCE, USER_ACCOUNT, USER_SESSION } from './ports';

/** What a message carries, under the names of the service that sends it. */
interface MessageValues {
  _r?: string;
  url?: string;
  title?: string;
  subtitle?: string;
  alert?: string;
  _mediaUrl?: string;
}

const bannerMs = 10_000;

/** Registers the device for push notifications, files those that arrive and follows their links. */
@Injectable({ providedIn: 'root' })
export class MarketingCloudService {
  readonly areNotificationsDisabled = false;

  private readonly injector = inject(Injector);
  private readonly device = inject(MobileDeviceService);
  private readonly cloudLog = inject(CloudLogService);
  private readonly translateService = inject(TranslateService);
  private readonly deepLinks = inject(DeepLinkService);
  private readonly session = inject(USER_SESSION);
  private readonly account = inject(USER_ACCOUNT);
  private readonly store = inject(NOTIFICATION_STORE);
  private readonly sequence = inject(STEP_SEQUENCE);

  private fetching?: Promise<void>;

  constructor() {
    void this.device.bridgeReady.then(() =>
      nativeBridge().push?.onNotification(
        (payload) => void this.handleNotification(payload, false),
      ),
    );
  }

  async requestPermissionForPushNotifications(): Promise<boolean> {
    if (this.device.isAndroid) return true;

    const { push } = nativeBridge();
    if (!this.device.isiOS || !push) return false;
    const isGranted = await push.requestPermission();
    if (isGranted) await this.registerToken();
    return isGranted;
  }

  /** Nothing when it can't be found out. Who was never asked has not denied. */
  async getHasDeniedPushNotifications(): Promise<boolean | undefined> {
    const { push, utility } = nativeBridge();
    if (!push || !utility) return false;
    try {
      if (this.device.isiOS) {
        const setting = await utility.pushSetting();
        return setting === undefined ? undefined : setting === 'denied';
      }
      const answers = [utility.notificationPermission(), utility.isNotificationChannelEnabled()];
      return (await Promise.all(answers)).includes(false);
    } catch {
      return undefined;
    }
  }

  async getToken(): Promise<string | undefined> {
    const { push } = nativeBridge();
    if (!push) throw new Error('This device has no push notifications');
    return (await push.isEnabled()) ? push.token() : undefined;
  }

  async updatePushNotificationSettings(): Promise<void> {
    const { push, utility } = nativeBridge();
    if (!push || !utility) return;
    try {
      if (await this.getHasDeniedPushNotifications()) {
        await this.account.deleteDeviceToken();
      } else {
        await this.registerToken();
        await push.enable();
      }
    } catch (error) {
      this.cloudLog.logError(`Push settings not updated: ${JSON.stringify(error)}`);
    }
  }

  /** Takes the messages that arrived while the app was closed into the inbox. */
  fetchNotificationsFromDevice(): Promise<void> {
    this.fetching ??= this.moveNotificationsToInbox().finally(() => (this.fetching = undefined));
    return this.fetching;
  }

  markNotificationAsHandled(record: NotificationRecord): void {
    void this.store.markNotificationAsHandled(record);
  }

  /**
   * From the inbox, a message's link is followed at once. One that has just arrived is filed and
   * shown, and the user decides.
   */
  async handleNotification(payload: unknown, isFromStore: boolean): Promise<void> {
    const values = valuesOf(payload);
    if (!values || !(await this.session.isSessionOpen()).sessionIsOpen) return;
    if (isFromStore) {
      await this.deepLinks.followDeepLink(values.url);
      return;
    }

    const record = toRecord(payload as object, values);
    await this.store.storeNotification(record);
    if (!this.sequence.isRunningSequence || this.sequence.canAbortAtStart) {
      await this.showBanner(record, values.url);
    }
  }

  private async showBanner(record: NotificationRecord, url: string | undefined): Promise<void> {
    // Few users ever see one: the kit's part is loaded when it is needed.
    const { MatSnackBar } = await import('@angular/material/snack-bar');
    const text = [record.title, record.body].filter(Boolean).join(': ');
    // Without a link it can still be put away: on phones it lies over the way back.
    const buttonKey = parseDeepLink(url) ? 'NOTIFICATION_OPEN_BUTTON_TITLE' : 'OK_BUTTON_TITLE';
    const button = this.translateService.instant(buttonKey);
    const banner = this.injector.get(MatSnackBar).open(text, button, {
      duration: bannerMs,
      verticalPosition: 'top',
      panelClass: 'pushMessage',
    });
    banner.onAction().subscribe(() => {
      this.markNotificationAsHandled(record);
      void this.deepLinks.followDeepLink(url);
    });
  }

  private async registerToken(): Promise<void> {
    const token = await nativeBridge().push?.token();
    if (token) await this.account.registerDeviceToken(token);
  }

  private async moveNotificationsToInbox(): Promise<void> {
    const { utility } = nativeBridge();
    if (!utility) return;

    const filed: unknown[] = [];
    for (const payload of await utility.storedNotifications()) {
      const values = valuesOf(payload);
      const record = values && toRecord(payload as object, values);
      if (!record || (await this.store.storeNotification(record))) filed.push(payload);
    }
    // Left there, the next user of the device would get them.
    await utility.removeStoredNotifications(filed);
  }
}

function valuesOf(payload: unknown): MessageValues | undefined {
  const values = (payload as { values?: unknown } | null | undefined)?.values;
  return values && typeof values === 'object' ? values : undefined;
}

function toRecord(payload: object, values: MessageValues): NotificationRecord {
  const { title = '', subtitle = '', alert = '', url, _mediaUrl } = values;
  const iconClass = parseDeepLink(url)?.iconClass ?? appIconClass;
  return new NotificationRecord(title, subtitle, alert, iconClass, _mediaUrl, false, payload);
}
