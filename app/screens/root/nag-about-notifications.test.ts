import { TestBed } from '@angular/core/testing';
import { NavigationEnd, Router } from '@angular/router';
import { Subject } from 'rxjs';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CloudLogService } from '../../core/cloud-log.service';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { MarketingCloudService } from '../../core/marketing-cloud.service';
import { UserSessionService } from '../../data/user-session.service';
import { NagAboutNotificationsComponent } from './nag-about-notifications.component';

const entry = 'solvaro.app.naggingDateForNotifications';
const minuteMs = 60_000;
const weekMs = 7 * 24 * 60 * minuteMs;

const events = new Subject<NavigationEnd>();
const appLifeCycle$ = new Subject<boolean>();
const getHasDeniedPushNotifications = vi.fn(async () => true as boolean | undefined);
const session = { currentSessionStartDate: new Date(0) };
const device = { isDevice: true, appLifeCycle$, openDeviceSettings: vi.fn() };

let nag: NagAboutNotificationsComponent;

/** Lets promises and the timers of the next milliseconds run. */
const wait = (ms = 1) => vi.advanceTimersByTimeAsync(ms);
const goTo = async (address: string) => {
  events.next(new NavigationEnd(1, address, address));
  await wait();
  return nag.shouldNagUser();
};

beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2026-03-02T10:00:00Z') });
  localStorage.clear();
  getHasDeniedPushNotifications.mockReset().mockResolvedValue(true);
  TestBed.resetTestingModule().configureTestingModule({
    providers: [
      { provide: Router, useValue: { events } },
      { provide: MobileDeviceService, useValue: device },
      { provide: CloudLogService, useValue: { logDebugMessage: () => undefined } },
      { provide: MarketingCloudService, useValue: { getHasDeniedPushNotifications } },
      { provide: UserSessionService, useValue: session },
    ],
  });
  nag = TestBed.runInInjectionContext(() => new NagAboutNotificationsComponent());
  session.currentSessionStartDate = new Date(Date.now() - 11 * minuteMs);
  nag.ngOnInit();
});
afterEach(() => vi.useRealTimers());

it('asks on the home tab only', async () => {
  expect(await goTo('/')).toBe(true);
  expect(await goTo('/gym')).toBe(false);
  expect(await goTo('/home?firstTime=true')).toBe(false);
  expect(await goTo('/home')).toBe(true);
});

it('leaves a new user ten minutes of peace', async () => {
  session.currentSessionStartDate = new Date(Date.now() - 9 * minuteMs);
  expect(await goTo('/home')).toBe(false);
  await wait(minuteMs);
  expect(await goTo('/home')).toBe(true);
});

it.each([false, undefined])('is quiet when the user has denied nothing: %s', async (answer) => {
  getHasDeniedPushNotifications.mockResolvedValue(answer);
  expect(await goTo('/home')).toBe(false);
});

it('comes back eight weeks after "later"', async () => {
  await goTo('/home');
  nag.dismiss();
  expect(nag.shouldNagUser()).toBe(false);
  expect(localStorage.getItem(entry)).toBe(new Date(Date.now() + 8 * weekMs).toJSON());

  appLifeCycle$.next(true);
  expect(await goTo('/home')).toBe(false);
  await wait(8 * weekMs);
  appLifeCycle$.next(true);
  await wait();
  expect(nag.shouldNagUser()).toBe(true);
});

it('drops an answer that comes after the user has moved on or decided', async () => {
  let answer = (_hasDenied: boolean): void => undefined;
  getHasDeniedPushNotifications.mockReturnValue(new Promise((resolve) => (answer = resolve)));
  await goTo('/home');
  getHasDeniedPushNotifications.mockResolvedValue(true);
  await goTo('/gym');
  answer(true);
  await wait();
  expect(nag.shouldNagUser()).toBe(false);
});
