/*
 * Counts the looks of pollUntil on a fake clock.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { pollUntil } from './polling';

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

it.each([
  { comesAt: 1, result: true, looks: 1 },
  { comesAt: 3, result: true, looks: 3 },
  { comesAt: 99, result: false, looks: 5 },
])('what comes at look $comesAt: $result', async ({ comesAt, result, looks }) => {
  // The mock records a call before it runs it, so the first look already counts 1.
  const look = vi.fn(() => look.mock.calls.length >= comesAt);
  // 200 / 50 gives 4 timed looks, 5 with the immediate one.
  const polling = pollUntil(look, 50, 200);
  await vi.advanceTimersByTimeAsync(1000);

  expect(await polling).toBe(result);
  expect(look).toHaveBeenCalledTimes(looks);
});
