import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { AnalyticsService } from './analytics.service';
import { CloudLogService } from './cloud-log.service';
import { trialBridge } from './device/trial-bridge';
import { USER_ACCOUNT } from './ports';
import { SETTINGS } from './settings';

let sent: string[];
let analytics: AnalyticsService;

beforeEach(() => {
  sent = [];
  localStorage.clear();
  vi.stubGlobal(
    'Image',
    class {
      set src(address: string) {
        sent.push(address);
      }
    },
  );
  const logEvent = async (name: string, parameters: Record<string, string>) => {
    sent.push([name, ...Object.values(parameters)].join(' '));
    throw new Error('No connection');
  };
  const bridge = trialBridge('ios');
  window.nativeBridge = { ...bridge, analytics: { ...bridge.analytics!, logEvent } };
  const addToEventCount = async (name: string) => {
    sent.push(`+1 ${name}`);
    throw { status: 500 };
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: SETTINGS, useValue: { audiencePixelUrl: 'pixel' } },
      { provide: CloudLogService, useValue: { logMessage: () => undefined } },
      { provide: USER_ACCOUNT, useValue: { addToEventCount } },
    ],
  });
  analytics = TestBed.inject(AnalyticsService);
});
afterEach(() => {
  vi.unstubAllGlobals();
  delete window.nativeBridge;
});

it('tells all three places of a finished game, and of a skipped one none', () => {
  analytics.logTrainingTaskFinishedInSingleSession('SNAKE', 'SKIP_TASK');
  analytics.logTrainingTaskFinishedInSingleSession('SNAKE', 'TIME_IS_UP');

  expect(sent).toEqual([
    'gameFinished task SNAKE',
    expect.stringMatching(/^pixel\?event=gameFinished&value=SNAKE&at=\d+$/),
    '+1 NumberOfFinishedGames',
  ]);
  expect(localStorage.getItem('kSolvaro.NumberOfPlayedGames')).toBe('1');
});

it('takes clicks from the page, but only with a name', () => {
  ['menu', '', undefined, {}].forEach((name) => window.analyticsLogClickWithName?.(name));
  expect(sent).toEqual(['click_menu click']);
});
