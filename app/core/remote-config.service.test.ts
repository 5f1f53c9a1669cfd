/*
 * Runs RemoteConfigService against a fake analytics plugin, with fake timers in place of its
 * waits. startWith puts the plugin on the window and creates the service, which begins to start at
 * once; the tests then advance the clock to move it on. Logged errors and translations live in
 * shared variables that are reset before each test.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CloudLogService } from './cloud-log.service';
import { AnalyticsPlugin } from './device/native-bridge';
import { trialBridge } from './device/trial-bridge';
import { RemoteConfigService } from './remote-config.service';

const errors: string[] = [];
let texts: Record<string, string>;

function startWith(analytics?: Partial<AnalyticsPlugin>): RemoteConfigService {
  const plugin = {
    setDefaults: async () => undefined,
    fetchAndActivate: async () => undefined,
    value: async () => undefined,
    ...analytics,
  } as AnalyticsPlugin;
  // Without an argument the bridge has no analytics at all, which the service meets as a platform
  // that never comes.
  window.nativeBridge = { ...trialBridge('ios'), analytics: analytics && plugin };
  TestBed.configureTestingModule({
    providers: [
      {
        provide: TranslateService,
        useValue: { instant: (key: string) => texts[key] ?? key },
      },
      { provide: CloudLogService, useValue: { logError: (text: string) => errors.push(text) } },
    ],
  });
  return TestBed.inject(RemoteConfigService);
}

beforeEach(() => {
  errors.length = 0;
  texts = {};
  // Has to happen before the service is created, since its start sets timers straight away.
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
  delete window.nativeBridge;
});

it('gives up on a platform that does not come, and keeps the defaults', async () => {
  const config = startWith(undefined);
  // The full time that the service grants the platform to appear. After it, refresh has nothing to
  // ask and resolves at once.
  await vi.advanceTimersByTimeAsync(5000);
  await config.isReady;
  await config.refresh();
  expect(config.featuredTaskKey).toBe('CANDY_FACTORY');
  expect(config.shopVaroPrice).toBe('');

  // The texts arrive only now; the 50 ms below are one step of the service's poll for them.
  texts = { SHOP_BRAVEL_PRICE: '$10.99', SHOP_VARO_PRICE: '$16.49' };
  await vi.advanceTimersByTimeAsync(50);
  expect(config.shopVaroPrice).toBe('$16.49');
  expect(errors).toEqual(['Firebase initialization timeout!']);
});

it('hands the platform presets with the prices, and takes only texts from it', async () => {
  texts = { SHOP_BRAVEL_PRICE: '$10.99', SHOP_VARO_PRICE: '$16.49' };
  let presets: Record<string, string> = {};
  const config = startWith({
    setDefaults: async (values) => void (presets = values),
    // One value comes as a number and must be a text before toUpperCase is called on it. The other
    // keys return what setDefaults received, so the price has to be among the presets handed over.
    value: async (key) => (key === 'FeaturedTaskKey' ? (7 as never) : presets[key]),
  });
  await vi.advanceTimersByTimeAsync(500);
  expect(config.shopVaroPrice).toBe('$16.49');
  expect(config.featuredTaskKey).toBe('7');
});

it('shows new values after a refresh', async () => {
  const values: Record<string, string> = { FeaturedTaskKey: 'snake' };
  // The value appears only once fetchAndActivate has run, so the first read must yield false.
  // 'True' also shows that case doesn't matter.
  const fetchAndActivate = vi.fn(async () => void (values['shouldAskBusinessQuestion1'] = 'True'));
  const config = startWith({ value: async (key) => values[key], fetchAndActivate });
  await vi.advanceTimersByTimeAsync(500);
  await config.isReady;
  expect(config.featuredTaskKey).toBe('SNAKE');
  // A key that the platform doesn't know reads as an empty text after a successful read, not as
  // its preset.
  expect(config.featuredSpaSectionKey).toBe('');
  expect(config.shouldAskBusinessQuestion1).toBe(false);

  // The second call joins the refresh that is under way, so the platform is asked once for both.
  await Promise.all([config.refresh(), config.refresh()]);
  expect(config.shouldAskBusinessQuestion1).toBe(true);
  expect(fetchAndActivate).toHaveBeenCalledOnce();
});

it('lets nobody wait for a platform that does not answer', async () => {
  // This promise never settles, so only the service's own limit of 10 seconds can end the refresh.
  // It still resolves, and leaves one logged error.
  const config = startWith({ fetchAndActivate: () => new Promise(() => undefined) });
  await vi.advanceTimersByTimeAsync(500);
  const refresh = config.refresh();
  await vi.advanceTimersByTimeAsync(10_000);
  await refresh;
  expect(errors).toHaveLength(1);
});
