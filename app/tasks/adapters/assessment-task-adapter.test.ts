import type { AccuracyRecord } from '#host-contract/task-reports';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { AssessmentTaskAdapter, AssessmentTaskOutcome } from './assessment-task-adapter';
import { CountDownState, ItemsState, StepsState, TimeOutState } from './score-bar-states';
import { ShowModalEvent } from './show-modal-event';
import { Frame, loadOptions } from './testing/frame';

beforeEach(() => void vi.stubGlobal('fetch', async () => Response.json({})));
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

async function startTest(key: string) {
  const frame = new Frame();
  const adapter = new AssessmentTaskAdapter(key);
  await adapter.loadInFrameWindow(frame.window, loadOptions);
  vi.useFakeTimers();
  const started = adapter.initialiseWithPaths({
    associatedKey: 'INITIAL',
    inTrainingSession: true,
  });
  frame.actions.whenLoadingFinished(false);
  await started;
  const events: (ShowModalEvent | AssessmentTaskOutcome)[] = [];
  adapter.lifetimeEvents$.subscribe((event) => events.push(event));
  return { frame, adapter, events };
}

it('reports the results with the time of the test, without that of its alerts', async () => {
  const { frame, events } = await startTest('THE_BLUE_BALL');
  vi.advanceTimersByTime(20_000);
  const goOn = vi.fn();
  frame.actions.whenAlert({ title: 'Well done', text: 'Now faster' }, goOn);
  vi.advanceTimersByTime(100_000);
  expect(goOn).not.toHaveBeenCalled();
  const alert = events[0] as ShowModalEvent;
  expect(alert).toMatchObject({ body: 'Now faster', buttonTitle: '$LOCALISED_NEXT$' });
  alert.callbackFunction();
  expect(goOn.mock.contexts).toEqual([frame.task]);

  vi.advanceTimersByTime(10_400);
  const canvas = frame.document.createElement('canvas');
  Object.defineProperty(canvas, 'clientWidth', { value: 844 });
  frame.document.body.append(canvas);
  frame.task.richRawData = [{ id: 'TAP', value: 1 }];
  frame.actions.whenFinish([{ id: 'ACC_LEFT02A', value: 90 }]);
  frame.task.richRawData = undefined;
  frame.actions.whenFinish([{ id: 'ACC_LEFT02A', value: 90 }]);

  expect(events).toHaveLength(2);
  const [results, rawResults] = events[1] as AssessmentTaskOutcome;
  expect(results).toMatchObject({
    taskKey: 'THE_BLUE_SHAPE',
    associatedKey: 'INITIAL',
    inTrainingSession: true,
    variables: [{ key: 'ACC_LEFT02A', value: 90 }],
    taskDurationInSeconds: 30,
    taskWidth: 844,
  });
  expect(rawResults).toMatchObject({
    taskKey: 'THE_BLUE_SHAPE',
    variables: [{ key: 'TAP', value: 1 }],
  });
});

it('gives a test the seven values by which it knows itself, and all callbacks of old', async () => {
  const { frame } = await startTest('THE_BALL');
  expect(frame.initValues).toHaveLength(7);
  const names = [
    'Finish',
    'Advance',
    'Alert',
    'InitAccuracy',
    'Accuracy',
    'LoadingFinished',
    'LoadingProgress',
  ];
  expect(frame.actions).toMatchObject(
    Object.fromEntries(names.map((name) => [`when${name}`, expect.any(Function)])),
  );
});

it.each<[Partial<AccuracyRecord>, object, object]>([
  [
    { itemsType: 'SECONDS_CONSUMED', accuracy: 7, accuracyTotal: 20, items: 61_500 },
    StepsState,
    { score: 7, targetScore: 20, timeInSeconds: 61.5, showScoreAsPercentage: false },
  ],
  [
    { itemsType: 'SECONDS_COUNTDOWN', accuracy: 85.5, items: 12 },
    TimeOutState,
    { score: 85.5, targetScore: 100, timeInSeconds: 12 },
  ],
  [
    { itemsType: 'COUNTDOWN', title: 'Dexterity', subtitle: 'ITEMS', items: '12' as never },
    CountDownState,
    { score: 0, timeInSeconds: 12, countingItems: true, isDexterity: true, isNumberOfSteps: false },
  ],
  [
    { itemsType: 'COUNTDOWN', learning: true, learningMessage: 'Try it', items: 5, itemsStart: 60 },
    CountDownState,
    { timeInSeconds: 60, message: 'Try it' },
  ],
  [{ itemsType: 'ITEMS_LEFT', items: 9 }, ItemsState, { timeInSeconds: 9, targetScore: 100 }],
])('shows %o', async (record, kind, expected) => {
  const { frame, adapter } = await startTest('THE_BALL');
  const states: object[] = [];
  adapter.state$.subscribe((state) => states.push(state));
  frame.actions.whenInitAccuracy({ itemsType: 'UNKNOWN' } as never);
  frame.actions.whenAccuracy(record as AccuracyRecord);

  expect(states).toEqual([expect.any(kind)]);
  expect(states[0]).toMatchObject(expected);
});
