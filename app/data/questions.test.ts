import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { MobileDeviceService } from '../core/device/mobile-device.service';
import { EngineService } from './engine.service';
import { LocalDatabaseService } from './local-database.service';
import { Questions } from './questions';
import { UserSessionService } from './user-session.service';

const dayMs = 24 * 60 * 60 * 1000;

function startWith(isDevice: boolean) {
  const values = new Map<string, number>();
  const database = {
    getUserValue: async (key: string) => values.get(key),
    setUserValue: (key: string, value: number) => values.set(key, value),
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: MobileDeviceService, useValue: { isDevice } },
      { provide: LocalDatabaseService, useValue: database },
      { provide: EngineService, useValue: {} },
      { provide: UserSessionService, useValue: {} },
    ],
  });
  return TestBed.inject(Questions);
}

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it.each([
  { mark: 'markFeedbackRequested' as const, days: 3 },
  { mark: 'markUserHasRatedApp' as const, days: 365 },
])('after $mark the next request waits for $days days', async ({ mark, days }) => {
  const questions = startWith(true);
  expect(await questions.canAskForUserFeedback()).toBe(true);
  await questions[mark]();
  vi.setSystemTime(Date.now() + days * dayMs - 1);
  expect(await questions.canAskForUserFeedback()).toBe(false);
  vi.setSystemTime(Date.now() + 1);
  expect(await questions.canAskForUserFeedback()).toBe(true);
});

it('asks for no rating in a browser', async () => {
  expect(await startWith(false).canAskForUserFeedback()).toBe(false);
});
