import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { SETTINGS } from '../../core/settings';
import { DataService } from '../../data/data.service';
import { RoutesSequenceService } from '../../tasks/sequence/routes-sequence.service';
import { RequestFeedbackComponent } from './request-feedback.component';

it.each([
  { isiOS: true, address: 'store:ios?action=write-review' },
  { isiOS: false, address: 'store:android' },
])('a rating is marked, and the screen left, before $address opens', ({ isiOS, address }) => {
  const steps: string[] = [];
  const note = (name: string) => () => void steps.push(name);
  const settings = { appStoreAppUrl: 'store:ios', googlePlayAppUrl: 'store:android' };
  const openUrl = vi.fn(note('opened'));
  TestBed.configureTestingModule({
    providers: [
      { provide: SETTINGS, useValue: settings },
      { provide: MobileDeviceService, useValue: { isiOS, openUrl } },
      {
        provide: DataService,
        useValue: { markFeedbackRequested: note('asked'), markUserHasRatedApp: note('rated') },
      },
      {
        provide: RoutesSequenceService,
        useValue: { isRunningSequence: true, proceedToNextStep: note('left') },
      },
    ],
  });
  TestBed.runInInjectionContext(() => new RequestFeedbackComponent()).rateAndReviewApp();

  expect(steps).toEqual(['asked', 'rated', 'left', 'opened']);
  expect(openUrl).toHaveBeenCalledWith(address);
});
