import { EnvironmentInjector, runInInjectionContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { QueueService } from '../../tasks/queue/queue.service';
import { countTimeSpent } from './time-spent';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

function start(isListening: () => boolean) {
  const appLifeCycle$ = new Subject<boolean>();
  const addToTimeSpentInSpa = vi.fn<(seconds: number) => void>();
  const flushTimeSpentInSpa = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: MobileDeviceService, useValue: { appLifeCycle$ } },
      { provide: QueueService, useValue: { addToTimeSpentInSpa, flushTimeSpentInSpa } },
    ],
  });
  runInInjectionContext(TestBed.inject(EnvironmentInjector), () =>
    countTimeSpent('BREATHING', isListening),
  );
  const written = () => addToTimeSpentInSpa.mock.calls.reduce((sum, [more]) => sum + more, 0);
  return { appLifeCycle$, written, flushTimeSpentInSpa };
}

it.each([
  { listens: false, seconds: 240.5 },
  { listens: true, seconds: 300.5 },
])('counts the background while the user listens: $listens', ({ listens, seconds }) => {
  const { appLifeCycle$, written, flushTimeSpentInSpa } = start(() => listens);
  vi.advanceTimersByTime(190_000);
  expect(written()).toBe(180); // The app may be ended without a word.
  vi.advanceTimersByTime(10_500);
  appLifeCycle$.next(false);
  expect(written()).toBe(200.5);
  vi.advanceTimersByTime(30_000);
  appLifeCycle$.next(false); // Some devices tell it twice.
  vi.advanceTimersByTime(30_000);
  appLifeCycle$.next(true);
  vi.advanceTimersByTime(10_000);
  window.dispatchEvent(new Event('pagehide'));
  expect(written()).toBe(seconds - 30);
  window.dispatchEvent(new Event('pageshow'));
  vi.advanceTimersByTime(30_000);
  TestBed.resetTestingModule();

  expect(written()).toBe(seconds);
  expect(flushTimeSpentInSpa).not.toHaveBeenCalled();
  vi.advanceTimersByTime(100);
  expect(flushTimeSpentInSpa).toHaveBeenCalledTimes(1);
});

it('counts a tab behind only while it sounds', () => {
  let listens = false;
  const isHidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
  const { written } = start(() => listens);
  vi.advanceTimersByTime(3_600_000);
  expect(written()).toBe(0);
  listens = true;
  vi.advanceTimersByTime(660_000);
  listens = false;
  vi.advanceTimersByTime(3_600_000);
  isHidden.mockRestore();
  document.dispatchEvent(new Event('visibilitychange'));
  expect(written()).toBe(660);
});

it('counts the sleep of a computer for two minutes at most', () => {
  const { written } = start(() => false);
  vi.setSystemTime(Date.now() + 9 * 3_600_000); // Nothing ticks meanwhile.
  vi.advanceTimersByTime(60_000);
  expect(written()).toBe(120);

  vi.setSystemTime(Date.now() - 3_600_000); // Nor does a clock that is set back take anything away.
  vi.advanceTimersByTime(60_000);
  expect(written()).toBe(120);
});
