import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent, interval, map, merge } from 'rxjs';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { QueueService } from '../../tasks/queue/queue.service';
import { SpaSectionKey } from './spa-catalogue';

/** What is lost at most when the app ends without a word. */
const writingIntervalMs = 60_000;

/**
 * Counts how long a screen is open, and reports it when the screen closes. While it is out of sight the time counts only
 * if it `isStillInUse`.
 */
export function countTimeSpent(sectionKey: SpaSectionKey, isStillInUse = () => false): void {
  const queueService = inject(QueueService);
  const { appLifeCycle$, isDevice } = inject(MobileDeviceService);
  // Nothing ticks while a computer sleeps. Phones may stop the ticks although the sound goes on.
  const longestMs = isDevice ? Infinity : 2 * writingIntervalMs;
  let countedUntil = Date.now();
  // A page may open in a tab behind.
  let isInSight = !document.hidden;
  let isCounting = isInSight;

  const writeDown = () => {
    const passedMs = Math.max(0, Date.now() - countedUntil); // The clock may have been set back.
    countedUntil = Date.now();
    if (isCounting) {
      queueService.addToTimeSpentInSpa(Math.min(passedMs, longestMs) / 1000, sectionKey);
    }
    isCounting = isInSight || isStillInUse();
  };

  merge(
    interval(writingIntervalMs).pipe(map(() => isInSight)),
    appLifeCycle$,
    fromEvent(window, 'pagehide').pipe(map(() => false)),
    // A browser says nothing else when the user turns to another tab.
    merge(fromEvent(window, 'pageshow'), fromEvent(document, 'visibilitychange')).pipe(
      map(() => !document.hidden),
    ),
  )
    .pipe(takeUntilDestroyed())
    .subscribe((isNowInSight) => {
      isInSight = isNowInSight;
      writeDown();
    });
  inject(DestroyRef).onDestroy(() => {
    writeDown();
    setTimeout(() => queueService.flushTimeSpentInSpa(), 100);
  });
}
