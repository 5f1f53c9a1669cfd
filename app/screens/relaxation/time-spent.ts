import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, fromEvent, interval, map, merge } from 'rxjs';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { QueueService } from '../../tasks/queue/queue.service';
import { SpaSectionKey } from './spa-catalogue';

/** What is lost at most when the app ends without a word. */
const writingIntervalMs = 60_000;

/**
 * Counts how long a screen is open, and reports it when the screen closes. The time in the background
 * counts only while `isStillInUse`.
 */
export function countTimeSpent(sectionKey: SpaSectionKey, isStillInUse = () => false): void {
  const queueService = inject(QueueService);
  let countedUntil = Date.now();
  let isPaused = false;

  const writeDown = () => {
    const now = Date.now();
    queueService.addToTimeSpentInSpa((now - countedUntil) / 1000, sectionKey);
    countedUntil = now;
  };

  interval(writingIntervalMs)
    .pipe(
      filter(() => !isPaused),
      takeUntilDestroyed(),
    )
    .subscribe(writeDown);
  merge(
    inject(MobileDeviceService).appLifeCycle$,
    fromEvent(window, 'pagehide').pipe(map(() => false)),
    fromEvent(window, 'pageshow').pipe(map(() => true)),
  )
    .pipe(takeUntilDestroyed())
    .subscribe((isBack) => {
      if (isPaused && isBack) countedUntil = Date.now();
      if (!isPaused && !isBack) writeDown();
      isPaused = !isBack && (isPaused || !isStillInUse());
    });
  inject(DestroyRef).onDestroy(() => {
    writeDown();
    setTimeout(() => queueService.flushTimeSpentInSpa(), 100);
  });
}
