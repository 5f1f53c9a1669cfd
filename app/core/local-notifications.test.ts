/*
 * Runs the local notifications service against hand-made doubles and checks what it hands to the
 * device, files in the inbox and does after a tap. Each test calls startWith, which puts a fake
 * plugin on window and replaces the injected services, then reads the lists and spies that come
 * back. The clock starts from one fixed moment, so expected dates can be written out. Window and
 * localStorage are shared between tests and cleaned after each one.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { AnalyticsService } from './analytics.service';
import { CloudLogService } from './cloud-log.service';
import { MobileDeviceService } from './device/mobile-device.service';
import { LocalNotificationType, scheduledLocalNotificationTypes } from './local-notifications';
import { LocalNotificationsService } from './local-notifications.service';
import { MarketingCloudService } from './marketing-cloud.service';
import { NotificationRecord } from './model/notification-record';
import { NOTIFICATION_STORE, USER_SESSION } from './ports';
import { SETTINGS } from './settings';

/**
 * Written out instead of taken from releaseDateKey, so a change in how the key is formed shows:
 * the release test would then remove the wrong entry and get the old date back.
 */
const puzzleDateKey = 'localNotifications.puzzle3dReleasedFireDate';
/**
 * Months count from 0, so this is 20 May. The 250 milliseconds reveal which calculations keep the
 * fraction of a second.
 */
const now = new Date(2026, 4, 20, 15, 30, 10, 250);

// Only Date is faked. Promises and timeouts run as usual, which the asynchronous doubles and
// waitFor rely on.
beforeEach(() => vi.useFakeTimers({ now, toFake: ['Date'] }));
afterEach(() => {
  vi.useRealTimers();
  localStorage.clear();
  delete window.localNotifications;
});

function startWith({
  production = true,
  registered = new Date(2026, 4, 20, 0, 0, 1),
  signedIn = now,
  isSessionOpen = true,
  stack = [] as string[],
  inbox = [] as object[],
} = {}) {
  const scheduled: { id: string; date: Date; title: string }[] = [];
  const cleared = vi.fn();
  const logs: string[] = [];
  const filed: NotificationRecord[] = [];
  const log = (text: string) => void logs.push(text);
  const marketing = { handleNotification: vi.fn() };
  const store = {
    storeNotification: async (record: NotificationRecord) => void filed.push(record),
    // Records filed during the same run are returned too, so a tapped notification can be found
    // right after it was filed.
    getNotifications: async () => [...filed, ...inbox],
    markNotificationAsHandled: vi.fn(),
  };
  window.localNotifications = {
    // Clearing reports a failure each time, so the tests that schedule also show that the service
    // carries on after one.
    clearAllLocalNotificationsWithIds: (ids, _done, failed) => {
      cleared(ids);
      failed('busy'); // Nothing depends on it.
    },
    scheduleLocalNotification: (title, _body, id, fireTime, done) => {
      scheduled.push({ id, date: new Date(fireTime), title });
      done();
    },
    getNotificationsStack: (callback) => callback(stack),
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: SETTINGS, useValue: { production } },
      { provide: MobileDeviceService, useValue: { isDevice: true, isDevHost: () => false } },
      { provide: CloudLogService, useValue: { logMessage: log, logError: log } },
      { provide: AnalyticsService, useValue: { logNotificationWithIdentifier: log } },
      { provide: MarketingCloudService, useValue: marketing },
      { provide: TranslateService, useValue: { instant: (key: string) => key } },
      { provide: NOTIFICATION_STORE, useValue: store },
      {
        provide: USER_SESSION,
        useValue: {
          currentSessionStartDate: signedIn,
          registrationDate: registered,
          isSessionOpen: async () => ({ sessionIsOpen: isSessionOpen }),
        },
      },
    ],
  });
  const service = TestBed.inject(LocalNotificationsService);
  return { service, scheduled, cleared, logs, filed, store, marketing };
}

it('schedules for a new user what lies ahead, earliest first', async () => {
  const { service, scheduled, cleared } = startWith();
  await service.scheduleNotifications();

  expect(cleared).toHaveBeenCalledWith(scheduledLocalNotificationTypes);
  // The unlocks fall 3, 7, 20, 30 and 45 days after registration, and brain week, in 2021, is left
  // out as past. Reminders count from now and keep its 250 milliseconds; the unlocks count from a
  // registration on a full second.
  expect(scheduled.map(({ id, date }) => [id, date])).toEqual([
    ['WELCOME', new Date(2026, 4, 20, 16, 0, 10, 250)],
    ['GAME_UNLOCKED_1', new Date(2026, 4, 23, 9)],
    ['PUZZLE_3D_RELEASED', new Date(2026, 4, 23, 15, 30, 10, 250)],
    ['5_DAYS_REMINDER', new Date(2026, 4, 25, 9, 0, 0, 250)],
    ['GAME_UNLOCKED_2', new Date(2026, 4, 27, 9)],
    ['GAME_UNLOCKED_3', new Date(2026, 5, 9, 9)],
    ['21_DAYS_REMINDER', new Date(2026, 5, 10, 9, 0, 0, 250)],
    ['GAME_UNLOCKED_4', new Date(2026, 5, 19, 9)],
    ['GAME_UNLOCKED_5', new Date(2026, 6, 4, 9)],
  ]);
  expect(scheduled[1].title).toBe('NOTIFICATION_TITLE_GAME_UNLOCKED');
});

it('does not schedule what is due within 10 seconds', async () => {
  // The welcome is due 30 minutes after sign-in, which is here 9 seconds from now: still ahead,
  // but too close to be scheduled.
  const signedIn = new Date(now.getTime() - 30 * 60_000 + 9000);
  const { service, scheduled, logs } = startWith({ signedIn });
  await service.scheduleNotifications();

  expect(scheduled.map(({ id }) => id)).not.toContain('WELCOME');
  expect(logs).toContainEqual(expect.stringContaining('Notification in the PAST: WELCOME @ '));
});

it('schedules nothing for somebody who has signed out', async () => {
  const { service, scheduled } = startWith({ isSessionOpen: false });
  await service.scheduleNotifications();
  expect(scheduled).toEqual([]);
});

it('counts in minutes in a development build', () => {
  const { service } = startWith({ production: false });
  const minutes = scheduledLocalNotificationTypes.map(
    (type) => (service.fireDateForNotificationType(type).getTime() - now.getTime()) / 60_000,
  );
  // In the order of the type list: welcome, five brain week days, two reminders with their days
  // taken as minutes, five unlocks in steps of 3, and the puzzle after 1.
  expect(minutes).toEqual([3, 2, 4, 5, 7, 8, 5, 21, 3, 6, 9, 12, 15, 1]);
});

it('sets the date of a release once', () => {
  const { service } = startWith();
  const release = () => service.fireDateForNotificationType(LocalNotificationType.puzzle3dReleased);
  const first = release();
  vi.setSystemTime(new Date(2026, 5, 1));

  expect(first).toEqual(new Date(2026, 4, 23, 15, 30, 10, 250));
  // Compared as text, which has no milliseconds: only the whole seconds have to survive being
  // kept.
  expect(release().toString()).toBe(first.toString());
  localStorage.removeItem(puzzleDateKey);
  expect(release()).toEqual(new Date(2026, 5, 4));
});

it('files as read what has come due since the registration, under its day', async () => {
  localStorage.setItem(puzzleDateKey, 'soon');
  // Counted from 12 May, the first two unlocks fell on 15 and 19 May at nine, while the third
  // waits until 1 June. The unreadable puzzle date leads to no record.
  const { service, filed } = startWith({ registered: new Date(2026, 4, 12, 0, 0, 1) });
  await service.cancelNotifications();

  expect(filed.map(({ messageId }) => messageId)).toEqual(['GAME_UNLOCKED_1', 'GAME_UNLOCKED_2']);
  const timestamp = new Date(2026, 4, 19, 9).getTime();
  expect(filed[1]).toMatchObject({ timestamp, hasBeenHandled: true, iconClass: 'draw_AppIcon' });
  expect(JSON.parse(filed[1].raw)).toEqual({
    isLocal: true,
    timestamp,
    values: { _r: 'GAME_UNLOCKED_2', url: 'deruzaradi://goto?url=task-instructions/SNAKE' },
  });
});

it('follows the link of a notification that was tapped, also when it is only being filed', async () => {
  // With this registration GAME_UNLOCKED_1 came due at nine today, so it is filed in the same run
  // that finds it tapped. The reminder has no record, and "broken" has one whose raw text can't be
  // parsed: two records to mark as handled, but only one link to follow.
  const { service, store, marketing, logs } = startWith({
    registered: new Date(2026, 4, 17, 0, 0, 1),
    stack: ['__INVALID__', '5_DAYS_REMINDER', 'GAME_UNLOCKED_1', 'broken'],
    inbox: [{ messageId: 'broken', raw: '{' }],
  });
  await service.cancelNotifications();
  await vi.waitFor(() => expect(store.markNotificationAsHandled).toHaveBeenCalledTimes(2));

  expect(marketing.handleNotification).toHaveBeenCalledTimes(1);
  expect(marketing.handleNotification).toHaveBeenCalledWith(
    expect.objectContaining({ values: expect.objectContaining({ _r: 'GAME_UNLOCKED_1' }) }),
    true,
  );
  expect(logs).toEqual(expect.arrayContaining(['5_DAYS_REMINDER', 'GAME_UNLOCKED_1']));
  expect(logs).not.toContain('__INVALID__');
});
