import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { expect, it, vi } from 'vitest';
import { DeepLinkService } from './deep-link.service';
import { MobileDeviceService } from './device/mobile-device.service';
import { STEP_SEQUENCE } from './ports';

function startWith(sequence: { isRunningSequence: boolean; canAbortAtStart: boolean }) {
  const abort = vi.fn();
  const openUrl = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideRouter([{ path: '**', children: [] }]),
      { provide: MobileDeviceService, useValue: { isDevice: true, openUrl } },
      { provide: STEP_SEQUENCE, useValue: { ...sequence, abort } },
    ],
  });
  const follow = (target: string) =>
    TestBed.inject(DeepLinkService).followDeepLink(`deruzaradi://goto?url=${target}`);
  return { follow, abort, openUrl, router: TestBed.inject(Router) };
}

const idle = { isRunningSequence: false, canAbortAtStart: false };

it('waits for the first screen after a cold start', async () => {
  const { follow, router } = startWith(idle);
  const followed = follow('task-instructions/SNAKE');
  expect(router.url).toBe('/');

  await router.navigateByUrl('/home');
  await followed;
  expect(router.url).toBe('/task-instructions/SNAKE?backButtonPath=home');
});

it.each([
  { canAbortAtStart: false, url: '/assessment-task/THE_BALL', aborts: 0 },
  { canAbortAtStart: true, url: '/gym', aborts: 1 },
])('in a sequence, abortable $canAbortAtStart: $url', async ({ canAbortAtStart, url, aborts }) => {
  const { follow, abort, router } = startWith({ isRunningSequence: true, canAbortAtStart });
  await router.navigateByUrl('/assessment-task/THE_BALL');
  await follow('gym');

  expect(router.url).toBe(url);
  expect(abort).toHaveBeenCalledTimes(aborts);
});

it('opens web pages outside the app', async () => {
  const { follow, openUrl } = startWith(idle);
  await follow('https://example.com');
  expect(openUrl).toHaveBeenCalledWith('https://example.com');
});
