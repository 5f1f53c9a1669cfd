import { EnvironmentInjector, runInInjectionContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { QueueService } from '../../tasks/queue/queue.service';
import { countTimeSpent } from './time-spent';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it.each([
  { listens: false, seconds: 240.5 },
  { listens: true, seconds: 300.5 },
])('counts the background while the user listens: $listens', ({ listens, seconds }) => {
  const appLifeCycle$ = new Subject<boolean>();
  let written = 0;
  const flushTimeSpentInSpa = vi.fn();
  const addToTimeSpentInSpa = (more: number) => (written += more);
  TestBed.configureTestingModule({
    providers: [
      { provide: MobileDeviceService, useValue: { appLifeCycle$ } },
      { provide: QueueService, useValue: { addToTimeSpentInSpa, flushTimeSpentInSpa } },
    ],
  });
  runInInjectionContext(TestBed.inject(EnvironmentInjector), () =>
    countTimeSpent('BREATHING', () => listens),
  );
  vi.advanceTimersByTime(190_000);
  expect(written).toBe(180); // The app may be ended without a word.
  vi.advanceTimersByTime(10_500);
  appLifeCycle$.next(false);
  expect(written).toBe(200.5);
  vi.advanceTimersByTime(30_000);
  appLifeCycle$.next(false); // Some devices tell it twice.
  vi.advanceTimersByTime(30_000);
  appLifeCycle$.next(true);
  vi.advanceTimersByTime(10_000);
  window.dispatchEvent(new Event('pagehide'));
  expect(written).toBe(seconds - 30);
  window.dispatchEvent(new Event('pageshow'));
  vi.advanceTimersByTime(30_000);
  TestBed.resetTestingModule();

  expect(written).toBe(seconds);
  expect(flushTimeSpentInSpa).not.toHaveBeenCalled();
  vi.advanceTimersByTime(100);
  expect(flushTimeSpentInSpa).toHaveBeenCalledTimes(1);
});
