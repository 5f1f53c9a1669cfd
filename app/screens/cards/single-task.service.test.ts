import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { expect, it, vi } from 'vitest';
import { AnalyticsService } from '../../core/analytics.service';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { RoutesSequenceService } from '../../tasks/sequence/routes-sequence.service';
import { SingleTaskService } from './single-task.service';

function startWith({ shouldLoadWebViewClone = false } = {}) {
  const logShowingTrainingTaskWithKey = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideRouter([{ path: '**', children: [] }]),
      { provide: AnalyticsService, useValue: { logShowingTrainingTaskWithKey } },
      { provide: MobileDeviceService, useValue: { shouldLoadWebViewClone } },
    ],
  });
  vi.spyOn(console, 'log').mockImplementation(() => undefined);
  const sequence = TestBed.inject(RoutesSequenceService);
  const start = TestBed.inject(SingleTaskService).start.bind(TestBed.inject(SingleTaskService));
  return { start, sequence, router: TestBed.inject(Router), logShowingTrainingTaskWithKey };
}

it.each([
  { path: 'gym', queryParams: { x: '1' }, back: { showTasks: true }, end: '/gym?x=1' },
  { path: 'home', queryParams: {}, back: undefined, end: '/home' },
])('from $path: back and end lead there again', async ({ path, queryParams, back, end }) => {
  const { start, sequence, router } = startWith();
  start('SNAKE', { path, queryParams });
  await vi.waitFor(() => expect(router.url).toContain('/task-instructions/SNAKE'));

  const query = router.parseUrl(router.url).queryParams;
  expect(query['backButtonPath']).toBe(path);
  const values = query['backButtonQueryParams'];
  expect(values && JSON.parse(decodeURI(values))).toEqual(back);

  await sequence.abort();
  expect(router.url).toBe(end);
});

it('plays in a second web view where the device has one', async () => {
  const { start, sequence, router } = startWith({ shouldLoadWebViewClone: true });
  start('SNAKE', { path: 'gym', queryParams: {} });
  await vi.waitFor(() => expect(router.url).toContain('/task-instructions/SNAKE'));
  await sequence.proceedToNextStep();
  expect(router.url).toBe('/training-task-in-web-view-clone/SNAKE');
});

it('runs an assessment test as a test', async () => {
  const { start, sequence, router, logShowingTrainingTaskWithKey } = startWith();
  start('THE_BALL', { path: 'gym', queryParams: {} });
  await vi.waitFor(() => expect(router.url).toContain('/task-instructions/THE_BALL'));
  await sequence.proceedToNextStep();

  expect(router.url).toBe('/assessment-task/THE_BALL');
  expect(logShowingTrainingTaskWithKey).not.toHaveBeenCalled();
});
