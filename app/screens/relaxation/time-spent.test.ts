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
  const queue = { addToTimeSpentInSpa: vi.fn(), flushTimeSpentInSpa: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      { provide: MobileDeviceService, useValue: { appLifeCycle$ } },
      { provide: QueueService, useValue: queue },
    ],
  });
  runInInjectionContext(TestBed.inject(EnvironmentInjector), () =>
    countTimeSpent('BREATHING', () => listens),
  );
  vi.advanceTimersByTime(200_500);
  appLifeCycle$.next(false);
  vi.advanceTimersByTime(30_000);
  appLifeCycle$.next(false); // Some devices tell it twice.
  vi.advanceTimersByTime(30_000);
  appLifeCycle$.next(true);
  vi.advanceTimersByTime(40_000);
  TestBed.resetTestingModule();

  expect(queue.addToTimeSpentInSpa).toHaveBeenCalledExactlyOnceWith(seconds, 'BREATHING');
  expect(queue.flushTimeSpentInSpa).not.toHaveBeenCalled();
  vi.advanceTimersByTime(100);
  expect(queue.flushTimeSpentInSpa).toHaveBeenCalledTimes(1);
});
