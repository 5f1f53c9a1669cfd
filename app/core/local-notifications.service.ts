import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { AnalyticsService } from './analytics.service';
import { CloudLogService } from './cloud-log.service';
import { appIconClass } from './deep-links';
import { MobileDeviceService } from './device/mobile-device.service';
import { LocalNotificationsPlugin, localNotificationsPlugin } from './device/native-bridge';
import {
  fireDateByRule,
  isReminder,
  linkOf,
  LocalNotificationType,
  releaseDateKey,
  scheduledLocalNotificationTypes,
  textKeysOf,
} from './local-notifications';
import { readLocal, writeLocal } from './local-storage';
import { MarketingCloudService } from './marketing-cloud.service';
import { NotificationRecord } from './model/notification-record';
import { NOTIFICATION_STORE, USER_SESSION } from './ports';
import { SETTINGS } from './settings';

const minuteMs = 60_000;
const dayMs = 24 * 60 * minuteMs;
/** A notification that is due sooner would reach a user who has hardly left. */
const leastAheadMs = 10_000;
const entryWithoutId = '__INVALID__';

/**
 * The app's own reminders and announcements. They wait on the device while the app is in the
 * background; when it comes back, those whose time has passed go to the inbox.
 */
@Injectable({ providedIn: 'root' })
export class LocalNotificationsService {
  private readonly settings = inject(SETTINGS);
  private readonly device = inject(MobileDeviceService);
  private readonly cloudLog = inject(CloudLogService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly marketingCloudService = inject(MarketingCloudService);
  private readonly translateService = inject(TranslateService);
  private readonly session = inject(USER_SESSION);
  private readonly store = inject(NOTIFICATION_STORE);

  /** For the moment when the app goes to the background. */
  async scheduleNotifications(): Promise<void> {
    if (this.device.isDevHost() || !this.device.isDevice) return;
    if (!(await this.session.isSessionOpen()).sessionIsOpen) return;

    const plugin = localNotificationsPlugin();
    if (!plugin) return this.cloudLog.logError('Missing notifications plugin!');
    await this.clear(plugin);
    this.datesAhead().forEach(([type, date]) => this.schedule(plugin, type, date));
  }

  /** For the moment when the app comes back. Resolves once nothing waits on the device any more. */
  cancelNotifications(): Promise<void> | undefined {
    const plugin = localNotificationsPlugin();
    if (!plugin) return undefined;

    const cleared = this.clear(plugin);
    const filed = this.addPastNotificationsToDatabase();
    plugin.getNotificationsStack((ids) => void this.sendAnalytics(ids, filed));
    return cleared;
  }

  fireDateForNotificationType(type: LocalNotificationType): Date {
    const times = {
      now: new Date(),
      sessionStart: this.session.currentSessionStartDate,
      registration: this.session.registrationDate,
    };
    return (
      fireDateByRule(type, times, !this.settings.production) ??
      this.computeFireDateForNewGameNotificationWithKey(releaseDateKey(type))
    );
  }

  titleAndBodyForNotificationType(type: LocalNotificationType): [string, string] {
    const { title, body } = textKeysOf(type);
    return [this.translateService.instant(title), this.translateService.instant(body)];
  }

  urlForNotificationType(type: LocalNotificationType): string {
    return linkOf(type);
  }

  /** The first question sets the date, and from then on it stays. */
  computeFireDateForNewGameNotificationWithKey(key: string): Date {
    const stored = readLocal(key);
    if (stored) return new Date(stored);

    const date = new Date(Date.now() + (this.settings.production ? 3 * dayMs : minuteMs));
    writeLocal(key, date.toString());
    return date;
  }

  private datesAhead(): [LocalNotificationType, Date][] {
    const earliest = Date.now() + leastAheadMs;
    return scheduledLocalNotificationTypes
      .map((type): [LocalNotificationType, Date] => [type, this.fireDateForNotificationType(type)])
      .filter(([type, date]) => {
        const isAhead = date.getTime() > earliest;
        if (!isAhead) this.cloudLog.logMessage(`Notification in the PAST: ${type} @ ${date}`);
        return isAhead;
      })
      .sort(([, a], [, b]) => a.getTime() - b.getTime());
  }

  private schedule(plugin: LocalNotificationsPlugin, type: LocalNotificationType, date: Date) {
    const [title, body] = this.titleAndBodyForNotificationType(type);
    this.cloudLog.logMessage(`Trying to scheduled ${type}`);
    plugin.scheduleLocalNotification(
      title,
      body,
      type,
      date.getTime(),
      () => this.cloudLog.logMessage(`Scheduled ${type} @ ${date}`),
      (error) =>
        this.cloudLog.logError(`Error scheduling ${type} @ ${date}: ${JSON.stringify(error)}`),
    );
  }

  /** Resolves in any case: what could not be cleared is replaced at the next scheduling. */
  private clear(plugin: LocalNotificationsPlugin): Promise<void> {
    return new Promise((resolve) =>
      plugin.clearAllLocalNotificationsWithIds(scheduledLocalNotificationTypes, resolve, () =>
        resolve(),
      ),
    );
  }

  /** What has come to this user, though perhaps on another device. The inbox takes each of them once. */
  private async addPastNotificationsToDatabase(): Promise<void> {
    if (!this.device.isDevice) return;

    const { registrationDate } = this.session;
    const past = scheduledLocalNotificationTypes
      .filter((type) => !isReminder(type))
      .map((type) => this.recordOf(type, this.fireDateForNotificationType(type).getTime()))
      .filter(({ timestamp }) => timestamp > registrationDate.getTime() && timestamp < Date.now());
    await Promise.all(past.map((record) => this.store.storeNotification(record)));
  }

  private recordOf(type: LocalNotificationType, timestamp: number): NotificationRecord {
    const [title, body] = this.titleAndBodyForNotificationType(type);
    return new NotificationRecord(title, '', body, appIconClass, undefined, true, {
      isLocal: true,
      timestamp,
      values: { _r: type, url: this.urlForNotificationType(type) },
    });
  }

  /** Reports what has reached the user, and follows the links of those that the inbox holds. */
  private async sendAnalytics(stack: readonly string[], filed: Promise<void>): Promise<void> {
    const ids = stack.filter((id) => id !== entryWithoutId);
    for (const id of ids) {
      this.analyticsService.logNotificationWithIdentifier(id);
      this.cloudLog.logMessage(`Analytics: notification ${id}`);
    }
    if (ids.length === 0) return;

    try {
      await filed; // The one that was tapped may only now be on its way to the inbox.
      const records = await this.store.getNotifications();
      records
        .filter(({ messageId }) => ids.includes(messageId))
        .forEach((record) => this.openFromInbox(record));
    } catch (error) {
      this.cloudLog.logError(`Notifications not opened: ${error}`);
    }
  }

  private openFromInbox(record: NotificationRecord): void {
    void this.store.markNotificationAsHandled(record);
    let payload: unknown;
    try {
      payload = JSON.parse(record.raw);
    } catch {
      return; // Nobody knows where it was to lead.
    }
    void this.marketingCloudService.handleNotification(payload, true);
  }
}
