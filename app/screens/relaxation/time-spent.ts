import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { QueueService } from '../../tasks/queue/queue.service';
import { SpaSectionKey } from './spa-catalogue';

/**
 * Counts how long a screen is open, and reports it when the screen closes. The time in the background
 * counts only while `isStillInUse`.
 */
export function countTimeSpent(sectionKey: SpaSectionKey, isStillInUse = () => false): void {
  const queueService = inject(QueueService);
  let start = Date.now();
  let pausedAt: number | undefined;

  inject(MobileDeviceService)
    .appLifeCycle$.pipe(takeUntilDestroyed())
    .subscribe((isBack) => {
      if (!isBack) {
        if (!isStillInUse()) pausedAt ??= Date.now();
        return;
      }
      if (pausedAt !== undefined) start += Date.now() - pausedAt;
      pausedAt = undefined;
    });
  inject(DestroyRef).onDestroy(() => {
    queueService.addToTimeSpentInSpa((Date.now() - start) / 1000, sectionKey);
    setTimeout(() => queueService.flushTimeSpentInSpa(), 100);
  });
}
