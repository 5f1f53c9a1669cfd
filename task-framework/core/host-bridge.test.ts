/*
 * Checks how the bridge passes a task's reports on to the callbacks of a host, or to the task's
 * log when the host has none. Each case builds a fresh bridge over a small fake task, calls one
 * operation or a short run of them, and then reads what the mocked callbacks heard. Order matters
 * in several cases, because the bridge remembers that loading was reported and uses up granted
 * time.
 */
import { describe, expect, it, vi } from 'vitest';
import type { TaskActions } from '#host-contract/task-actions';
import { Connections, Dispatcher } from './host-bridge';

function connect(actions?: TaskActions, isWithdrawalOn?: boolean) {
  let extra = 0;
  const task = {
    options: { clock: 'stack' as const },
    levels: {
      getState: () => ({ level: 2, sublevel: 1, score: 3, targetScore: 9, forceScoreBar: false }),
      getExtraTime: () => extra,
      // Called without an argument, as `sync` does after reading, this puts the granted time back
      // to 0.
      setExtraTime: (seconds = 0) => void (extra = seconds),
      setScore: vi.fn(),
    },
    gameEvents: { isWithdrawalByGameEventsEnabled: () => isWithdrawalOn ?? false },
    pause: vi.fn(),
    log: vi.fn(),
  };
  return { task, bridge: new Connections(task, { actions }) };
}

describe('loading finished', () => {
  // In the last row both failures pass without marking loading as reported, the first true marks
  // it, the second true goes only to the log, and the late false still gets through. An undefined
  // report counts as success, so the true after it is held back.
  it.each([
    { reports: [true, true], heard: [[true]] },
    { reports: [undefined, true], heard: [[undefined]] },
    // A missing picture must not keep the host from hearing that the game stands.
    { reports: [false, false, true, true, false], heard: [[false], [false], [true], [false]] },
  ])('of $reports the host hears $heard', ({ reports, heard }) => {
    const whenLoadingFinished = vi.fn();
    const { bridge } = connect({ whenLoadingFinished });
    reports.forEach((report) => bridge.loadingFinishedFunction(report));
    expect(whenLoadingFinished.mock.calls).toEqual(heard);
  });
});

describe('the state of the running task', () => {
  it('is sent with the given fields over it, and tells granted time once', () => {
    const whenScoreChange = vi.fn();
    const { bridge, task } = connect({ whenScoreChange });
    task.levels.setExtraTime(10);
    // The given score 7 replaces the 3 of the levels, but the given extra 9 loses to the granted
    // 10, since `sync` writes that field last.
    bridge.sync({ score: 7, levelLabelOverride: 'hard', extra: 9 });
    bridge.sync();
    expect(whenScoreChange.mock.calls).toMatchObject([
      [{ level: 2, sublevel: 1, score: 7, levelLabelOverride: 'hard', extra: 10 }],
      [{ score: 3, extra: 0 }],
    ]);
  });

  it('goes to the log without a host, and nowhere once the task has ended', () => {
    const { bridge, task } = connect();
    bridge.sync();
    expect(task.log).toHaveBeenCalledWith(
      expect.stringContaining('Connection.whenScoreChange:\n['),
      'western_spy',
      'Connections',
    );
    // Ending drops the task, so `sync` finds no levels and returns before it builds a record.
    bridge.onDestroy();
    expect(bridge.sync()).toBeUndefined();
  });
});

describe('the question whether to finish', () => {
  it.each([
    { reason: undefined, asked: 'UNKNOWN' },
    { reason: 'TIME_IS_UP', asked: 'TIME_IS_UP' },
    { reason: 'NEGATIVE_EVENTS', asked: 'NEGATIVE_EVENTS_WITHOUT_INSTRUCTIONS' },
    { reason: 'NEGATIVE_EVENTS', isWithdrawalOn: true, asked: 'NEGATIVE_EVENTS' },
  ])('$reason is asked as $asked', ({ reason, isWithdrawalOn, asked }) => {
    const whenAskFinish = vi.fn();
    const { bridge, task } = connect({ whenAskFinish }, isWithdrawalOn);
    bridge.askFinishFunction(reason);
    expect(whenAskFinish).toHaveBeenCalledWith(asked);
    // The fake task runs on the "stack" clock, which selects this pause name.
    expect(task.pause).toHaveBeenCalledWith('ASK_FINISH', true, true);
    // A host may answer within the callback itself, so the task must already be held by then.
    expect(task.pause).toHaveBeenCalledBefore(whenAskFinish);
  });
});

it('fails softly where the host has no motion readings', async () => {
  await expect(connect().bridge.getNativeGyroscope()).rejects.toBe(
    'Container does not implement native gyroscope handling',
  );
});

it('goes on at once after an alert', () => {
  const whenAlert = vi.fn();
  const callback = vi.fn();
  const alert = { title: 'a', text: 'b' };
  connect({ whenAlert }).bridge.alertFunction(alert, callback);
  expect(whenAlert.mock.calls).toEqual([[alert]]);
  expect(callback).toHaveBeenCalledOnce();
});

it('hands a list of results over without a reason', () => {
  const whenFinish = vi.fn();
  new Dispatcher(connect({ whenFinish }).bridge).dispatchFinishedTask([{ id: 'RT', value: 1 }]);
  // The missing reason must not arrive as a second, undefined argument, so the call is compared as
  // a list of exactly one.
  expect(whenFinish.mock.calls).toEqual([[[{ id: 'RT', value: 1 }]]]);
});
