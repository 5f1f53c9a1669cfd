import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { of, throwError } from 'rxjs';
import { AssessmentTaskAdapter } from './assessment-task-adapter';
import { assessmentTaskAdapterWithKey, trainingTaskAdapterWithKey } from './registries';
import { textsForVariant } from './task-texts';
import { Frame, loadOptions } from './testing/frame';
import { TrainingTaskAdapter } from './training-task-adapter';

const start = { level: 1, sublevel: 0, taskDurationInSeconds: 240 };

beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  vi.stubGlobal('fetch', async () => Response.json({ START: 'Start', START_KIDS: 'Go!' }));
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

describe('loading', () => {
  it('brings engine, task and further scripts in this order, and hands over the texts', async () => {
    const frame = new Frame();
    frame.bundle = {
      scripts: ['js/one.js'],
      customLibraries: ['/js/two.js', 'https://x.test/3.js'],
    };
    const adapter = new TrainingTaskAdapter('SNAKE');
    await adapter.loadInFrameWindow(frame.window, loadOptions);
    void adapter.initialiseWithPaths(start);

    const folder = 'https://app.test/tasks/KEY';
    expect(frame.calls).toEqual([
      'assets/tasks/phaser.min.js',
      `${folder}/js/Task.min.js`,
      `${folder}/js/one.js`,
      `${folder}/js/two.js`,
      'https://x.test/3.js',
      'initTask',
      'startTask',
    ]);
    expect(frame.initValues[1]).toEqual({ START: 'Go!', START_KIDS: 'Go!', languageKey: 'en_US' });
  });

  it.each([
    { what: 'the engine', missing: `${location.origin}/assets/tasks/phaser.min.js` },
    { what: 'the task', missing: 'https://app.test/tasks/KEY/js/Task.min.js' },
    { what: 'a further script', missing: 'https://app.test/tasks/KEY/js/one.js' },
    { what: 'the texts', missing: 'texts' },
  ])('fails without $what', async ({ missing }) => {
    const frame = new Frame();
    frame.bundle = { scripts: ['js/one.js'] };
    frame.missing = [missing];
    if (missing === 'texts') vi.stubGlobal('fetch', async () => new Response('', { status: 404 }));
    const loading = new TrainingTaskAdapter('SNAKE').loadInFrameWindow(frame.window, loadOptions);
    await expect(loading).rejects.toBeTruthy();
  });
});

describe('a start', () => {
  async function startTest() {
    const frame = new Frame();
    const adapter = new AssessmentTaskAdapter('COLORS_AND_WORDS');
    await adapter.loadInFrameWindow(frame.window, loadOptions);
    vi.useFakeTimers();
    const started = adapter.initialiseWithPaths({ inTrainingSession: false });
    const outcome = started.then(() => 'started', String);
    const events: unknown[] = [];
    adapter.lifetimeEvents$.subscribe((event) => events.push(event));
    return { frame, adapter, outcome, events };
  }

  it('fails after a minute, and the task lives on for a slow reader', async () => {
    const { frame, outcome, events } = await startTest();
    vi.advanceTimersByTime(60_000);
    expect(await outcome).toBe('timeout');

    frame.actions.whenLoadingFinished();
    frame.actions.whenFinish([{ id: 'HITS', value: 1 }]);
    expect(events).toHaveLength(1);
  });

  it('fails at once when a test misses files', async () => {
    const { frame, outcome } = await startTest();
    frame.actions.whenLoadingFailed();
    expect(await outcome).toContain('Files of COLORS_AND_WORDS are missing');
  });

  it('leaves nothing behind when the screen goes first', async () => {
    const { frame, adapter, events } = await startTest();
    adapter.forget();
    expect(vi.getTimerCount()).toBe(0);

    frame.actions.whenFinish([{ id: 'HITS', value: 1 }]);
    expect(events).toEqual([]);
    expect(adapter.taskObject).toBeUndefined();
  });

  it('fails with the error of a task that breaks', async () => {
    const frame = new Frame();
    frame.task.startTask = () => {
      throw new Error('broken');
    };
    const adapter = new TrainingTaskAdapter('SNAKE');
    await adapter.loadInFrameWindow(frame.window, loadOptions);
    await expect(adapter.initialiseWithPaths(start)).rejects.toThrow('broken');
  });
});

describe('motion readings', () => {
  const reading = { x: 1, y: 2, z: 3 };
  const done = async () => undefined;

  it.each([
    { device: 'no sensor', source: undefined, outcome: 'no-exists', heard: 0 },
    {
      device: 'a refusal',
      source: () => throwError(() => 'refused'),
      outcome: 'refused',
      heard: 0,
    },
    { device: 'a sensor', source: () => of(reading, reading), outcome: 'granted', heard: 2 },
    {
      device: 'a sensor that the user has switched off',
      source: () => of(reading),
      isOff: true,
      outcome: 'disabled-by-user',
      heard: 1,
    },
  ])('with $device: $outcome', async ({ source, isOff, outcome, heard }) => {
    const frame = new Frame();
    const adapter = new TrainingTaskAdapter('SNAKE');
    const motion = source && { start: source, resume: done, pause: done, stop: done };
    await adapter.loadInFrameWindow(frame.window, { ...loadOptions, motion });
    void adapter.initialiseWithPaths(start);
    if (isOff) adapter.setMotionEnabled(false);
    const listen = vi.fn();
    const request = frame.actions.getNativeGyroscope({}, listen);

    expect(await request.then(() => 'granted', String)).toBe(outcome);
    expect(listen).toHaveBeenCalledTimes(heard);
  });
});

it('has adapters for the tasks of the two lists only', () => {
  expect(trainingTaskAdapterWithKey('SNAKE')).toBeInstanceOf(TrainingTaskAdapter);
  expect(assessmentTaskAdapterWithKey('THE_BALL')).toBeInstanceOf(AssessmentTaskAdapter);
  for (const key of ['THE_BALL', 'MANDALA', 'constructor']) {
    expect(trainingTaskAdapterWithKey(key)).toBeUndefined();
  }
});

it.each([
  { isMobile: false, skin: 'kids', expected: 'Hold' },
  { isMobile: true, skin: 'kids', expected: 'Tap' },
  { isMobile: true, skin: 'driving', expected: 'Steer by tapping' },
  { isMobile: true, skin: 'driving', version: 'short', expected: 'Quick!' },
])('chooses the text for $skin $version, mobile $isMobile', ({ expected, ...variant }) => {
  const texts = {
    HINT: 'Hold',
    HINT_MOBILE: 'Tap',
    HINT_KIDS: ' ',
    HINT_DRIVING_MOBILE: 'Steer by tapping',
    HINT_SHORT: 'Quick!',
  };
  const chosen = textsForVariant(texts, { language: 'es', ...variant });
  expect(chosen).toMatchObject({ HINT: expected, languageKey: 'es_ES' });
});
