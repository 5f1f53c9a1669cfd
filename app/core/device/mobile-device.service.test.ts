/*
 * Starts the device service on a chosen bridge, or on none as in a browser, and checks what it
 * answers, logs and passes on. Every test goes through `startOn`; those that depend on the set-up
 * of a device then move fake time ahead, so that polling and the steps after it can run. Failures
 * that the service catches land in the shared `errors`, which is emptied before each test.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CloudLogService } from '../cloud-log.service';
import { MobileDeviceService } from './mobile-device.service';
import { NativeBridge } from './native-bridge';
import { trialBridge } from './trial-bridge';

const errors: string[] = [];

/**
 * The service takes its bridge in a field initialiser, so the bridge must be on the window before
 * the injection. Set later, it would leave the service on the fake one.
 */
function startOn(bridge?: NativeBridge): MobileDeviceService {
  window.nativeBridge = bridge;
  TestBed.configureTestingModule({
    providers: [
      { provide: TranslateService, useValue: { getCurrentLang: () => 'en' } },
      { provide: CloudLogService, useValue: { logError: (text: string) => errors.push(text) } },
    ],
  });
  return TestBed.inject(MobileDeviceService);
}

/**
 * Tells at once whether a promise has already resolved: its callback is then queued first and wins
 * the race, while a pending promise loses to the immediate false.
 */
const hasSettled = async (promise: Promise<unknown>) =>
  Promise.race([promise.then(() => true), Promise.resolve().then(() => false)]);

beforeEach(() => {
  errors.length = 0;
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
  // Window and body outlive a test: a bridge left behind would turn the next browser case into a
  // device.
  delete window.nativeBridge;
  document.body.className = '';
});

it('does nothing, without failing, in a browser', async () => {
  const device = startOn();
  await device.bridgeReady;
  await device.openUrl('https://example.com');
  await device.showStatusBar(true);

  expect(device.isDevice).toBe(false);
  expect(device.listenToAudioVolumeUpdates(() => undefined)).toBe(false);
  expect(await device.createWebViewClone()).toBe(true);
  expect(errors).toEqual([]);
});

it.each([
  { device: 'a tablet that asks for desktop pages', hasOnlyTouch: true },
  { device: 'a laptop with a touch screen', hasOnlyTouch: false },
])('is for fingers on $device: $hasOnlyTouch', ({ hasOnlyTouch }) => {
  // The service asks this query only off a device and when the user agent names no phone, hence
  // the start without a bridge.
  vi.spyOn(window, 'matchMedia').mockReturnValueOnce({ matches: hasOnlyTouch } as MediaQueryList);
  expect(startOn().isForFingers).toBe(hasOnlyTouch);
});

it('waits for plugins that come late, and holds requests back until certificates are pinned', async () => {
  const { http, ...early } = trialBridge('ios');
  // The service looks at this same object at each poll, so a plugin that is added to it later is
  // found.
  const bridge: { -readonly [K in keyof NativeBridge]: NativeBridge[K] } = early;
  const device = startOn(bridge);
  await vi.advanceTimersByTimeAsync(500);
  expect(await hasSettled(device.bridgeReady)).toBe(false);

  const usePinnedCertificates = vi.fn(async () => undefined);
  bridge.http = { ...http!, usePinnedCertificates };
  await vi.advanceTimersByTimeAsync(50);
  await device.bridgeReady;
  expect(usePinnedCertificates).toHaveBeenCalledOnce();
  expect(device.appVersionAndBuild()).toBe('3.0.0 (1)');
});

it('goes on after a step that fails', async () => {
  const bridge: NativeBridge = {
    ...trialBridge('android'),
    app: { version: () => Promise.reject(new Error('No version')), build: async () => '1' },
  };
  const device = startOn(bridge);
  await vi.advanceTimersByTimeAsync(100);

  // Version and build are awaited together, so one rejection leaves the initial "1.0.0" in place.
  expect(errors).toContain('Could not read the version: No version');
  expect(device.appVersion()).toBe('1.0.0');
  expect(device.isStatusBarVisible).toBe(true);
});

// The constructor and both failsafe timers, due after 1000 ms, ask for the set-up. On Android all
// three share one promise, so a single pause listener is expected.
it('sets the device up once, though screens ask again and again', async () => {
  const bridge = trialBridge('android');
  const on = vi.spyOn(bridge, 'on');
  const device = startOn(bridge);
  device.runNativeBridgeFailsafe();
  device.runNativeBridgeFailsafe();
  await vi.advanceTimersByTimeAsync(2000);

  expect(on.mock.calls.filter(([event]) => event === 'pause')).toHaveLength(1);
});

it.each([
  { platform: 'ios' as const, seen: ['all false', 'all true', 'active false', 'active true'] },
  {
    platform: 'android' as const,
    seen: ['all false', 'active false', 'all true', 'active true'],
  },
])('tells when the app leaves and comes back on $platform', async ({ platform, seen }) => {
  const device = startOn(trialBridge(platform));
  // The listeners are added after the polling and the pinning; events sent earlier would be lost.
  await vi.advanceTimersByTimeAsync(100);
  const events: string[] = [];
  device.appLifeCycle$.subscribe((isActive) => events.push(`all ${isActive}`));
  device.appLifeCycleActive$.subscribe((isActive) => events.push(`active ${isActive}`));
  device.scheduleLocalNotifications = () => events.push('scheduled');
  device.cancelLocalNotifications = () => events.push('cancelled');
  // Android feeds both streams from pause and resume and ignores the last two events, while iOS
  // feeds the second stream from resign and active.
  ['pause', 'resume', 'resign', 'active'].forEach((name) =>
    document.dispatchEvent(new Event(name)),
  );

  expect(events.filter((event) => !/scheduled|cancelled/.test(event))).toEqual(seen);
  expect(events.filter((event) => /scheduled|cancelled/.test(event))).toEqual([
    'scheduled',
    'cancelled',
  ]);
});

it('hands the picker a valid date', async () => {
  const show = vi.fn(async () => 'picked');
  const device = startOn({ ...trialBridge('ios'), datePicker: { show } });
  const latest = new Date(2008, 2, 5);
  await device.showNativeDatePickerWithDate(new Date(NaN), undefined, latest, 'Done', 'Cancel');

  // The invalid date gives way to the latest one, and month 2 counts from zero, so it is written
  // as "03".
  expect(show).toHaveBeenCalledWith(expect.objectContaining({ date: '03/05/2008' }));
});
