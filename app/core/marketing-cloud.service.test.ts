/*
 * Checks how push messages travel from the native bridge to the inbox, the banner and the deep
 * link, and how the permission setting decides about the device token. Each test builds the
 * service through startWith, which sets the global bridge first and puts doubles in place of the
 * session, store, account and snack bar. Messages come in by a document event, by a direct call or
 * from the list kept on the device.
 */
import { TestBed } from '@angular/core/testing';
import { MatSnackBar } from '@angular/material/snack-bar';
import { TranslateService } from '@ngx-translate/core';
import { NEVER, Subject } from 'rxjs';
import { afterEach, expect, it, vi } from 'vitest';
import { CloudLogService } from './cloud-log.service';
import { DeepLinkService } from './deep-link.service';
import { MobileDeviceService } from './device/mobile-device.service';
import { UtilityPlugin } from './device/native-bridge';
import { trialBridge } from './device/trial-bridge';
import { MarketingCloudService } from './marketing-cloud.service';
import { NotificationRecord } from './model/notification-record';
import { NOTIFICATION_STORE, STEP_SEQUENCE, USER_ACCOUNT, USER_SESSION } from './ports';

const link = 'deruzaradi://goto?url=task-instructions/SNAKE';
/**
 * The inbox record takes its messageId from _r and its body from alert.
 */
const payload = { values: { _r: 'm1', url: link, title: 'New', alert: 'Play Snake' } };

function startWith({
  isOpen = true,
  isPlaying = false,
  platform = 'ios' as 'ios' | 'android',
  utility = {} as Partial<UtilityPlugin>,
} = {}) {
  const stored: NotificationRecord[] = [];
  // Stands for the banner's button: a value sent through it is a press.
  const pressed = new Subject<void>();
  const account = { registerDeviceToken: vi.fn(), deleteDeviceToken: vi.fn() };
  const showBanner = vi.fn(() => ({ onAction: () => pressed }));
  const followDeepLink = vi.fn();
  // The utility part is replaced as a whole, so a test has to supply each utility function that
  // its path calls.
  window.nativeBridge = { ...trialBridge(platform), utility: utility as UtilityPlugin };

  const doubles: [unknown, unknown][] = [
    [
      MobileDeviceService,
      {
        isiOS: platform === 'ios',
        isAndroid: platform === 'android',
        bridgeReady: Promise.resolve(),
      },
    ],
    [CloudLogService, { logError: () => undefined }],
    [TranslateService, { instant: (key: string) => key }],
    [DeepLinkService, { followDeepLink }],
    [MatSnackBar, { open: showBanner }],
    [USER_ACCOUNT, account],
    [USER_SESSION, { userId$: NEVER, isSessionOpen: async () => ({ sessionIsOpen: isOpen }) }],
    [STEP_SEQUENCE, { isRunningSequence: isPlaying, canAbortAtStart: false }],
    [
      NOTIFICATION_STORE,
      {
        // Refuses a record by its title. Otherwise push returns the new length, which is above 0,
        // so the answer is true.
        storeNotification: async (record: NotificationRecord) =>
          record.title !== 'Refused' && stored.push(record) > 0,
        // Changes the record itself, and does so before the call returns. A test therefore sees
        // the change on the stored object without waiting.
        markNotificationAsHandled: async (record: NotificationRecord) =>
          void (record.hasBeenHandled = true),
      },
    ],
  ];
  TestBed.configureTestingModule({
    providers: doubles.map(([provide, useValue]) => ({ provide, useValue })),
  });
  const service = TestBed.inject(MarketingCloudService);
  return { service, stored, pressed, showBanner, followDeepLink, account };
}

afterEach(() => delete window.nativeBridge);

it('files a message that arrives and follows its link when the user asks for it', async () => {
  const { stored, pressed, showBanner, followDeepLink } = startWith();
  // The service starts listening in a callback on bridgeReady. This gives that callback its turn;
  // an event sent earlier would be lost.
  await Promise.resolve();
  document.dispatchEvent(new CustomEvent('notification', { detail: payload }));
  // The session check, the filing and the loading of the snack bar all come before the banner, and
  // the event offers no promise to await.
  await vi.waitFor(() => expect(showBanner).toHaveBeenCalled());

  expect(showBanner.mock.calls[0].slice(0, 2)).toEqual([
    'New: Play Snake',
    'NOTIFICATION_OPEN_BUTTON_TITLE',
  ]);
  expect(stored).toMatchObject([{ messageId: 'm1', iconClass: 'draw_SNAKE', body: 'Play Snake' }]);
  expect(followDeepLink).not.toHaveBeenCalled();

  pressed.next();
  expect(stored[0].hasBeenHandled).toBe(true);
  expect(followDeepLink).toHaveBeenCalledWith(link);
});

// During a game the message is still filed, only the banner is left out. From the inbox the link
// is followed without filing again, and without an open session neither happens.
it.each([
  {
    name: 'during a game',
    options: { isPlaying: true },
    isFromStore: false,
    stored: 1,
    follows: 0,
  },
  { name: 'from the inbox', options: {}, isFromStore: true, stored: 0, follows: 1 },
  { name: 'signed out', options: { isOpen: false }, isFromStore: true, stored: 0, follows: 0 },
])('shows no banner $name', async ({ options, isFromStore, ...expected }) => {
  const { service, stored, showBanner, followDeepLink } = startWith(options);
  await service.handleNotification(payload, isFromStore);

  expect(showBanner).not.toHaveBeenCalled();
  expect(stored).toHaveLength(expected.stored);
  expect(followDeepLink).toHaveBeenCalledTimes(expected.follows);
});

// An undefined answer means that the setting could not be read. It is kept apart from false here,
// but updating the settings treats both alike and registers the token.
it.each([
  { name: 'iOS, denied', utility: { pushSetting: async () => 'denied' }, denied: true },
  {
    name: 'iOS, never asked',
    utility: { pushSetting: async () => 'notDetermined' },
    denied: false,
  },
  { name: 'iOS, unreadable', utility: { pushSetting: () => Promise.reject() }, denied: undefined },
  {
    name: 'Android, channel off',
    platform: 'android' as const,
    utility: {
      // On Android one refusal is enough: the app has permission, but its channel is switched off.
      notificationPermission: async () => true,
      isNotificationChannelEnabled: async () => false,
    },
    denied: true,
  },
])('$name: denied is $denied', async ({ denied, ...options }) => {
  const { service, account } = startWith(options);
  expect(await service.getHasDeniedPushNotifications()).toBe(denied);

  await service.updatePushNotificationSettings();
  expect(account.deleteDeviceToken).toHaveBeenCalledTimes(denied ? 1 : 0);
  expect(account.registerDeviceToken).toHaveBeenCalledTimes(denied ? 0 : 1);
});

it('moves the messages that the device has kept, once for two callers', async () => {
  const removeStoredNotifications = vi.fn(async () => undefined);
  const refused = { values: { _r: 'm2', title: 'Refused' } };
  const utility = {
    // One message that can be filed, one that the store refuses and one without values.
    storedNotifications: async () => [payload, refused, 'noise'],
    removeStoredNotifications,
  };
  const { service, stored } = startWith({ utility });
  // Both calls start before either has finished, so the second gets the promise of the first. Two
  // separate runs would file m1 twice.
  await Promise.all([
    service.fetchNotificationsFromDevice(),
    service.fetchNotificationsFromDevice(),
  ]);

  expect(stored.map((record) => record.messageId)).toEqual(['m1']);
  // The refused message is missing from the list and so stays on the device for a later fetch. The
  // noise is removed although it was never filed, as no record can be made of it.
  expect(removeStoredNotifications).toHaveBeenCalledExactlyOnceWith([payload, 'noise']);
});
