/*
 * Runs a small test class through its life, from the start gate through pauses to the results,
 * without a page or an engine. `Sample` gives fixed answers, and the bench plays the host and
 * keeps what it hears. Time passes only in `wait`, so a delay can be checked just before and just
 * after it is due.
 */
import { describe, expect, it, vi } from 'vitest';
import { norms } from './results';
import { FirstGenerationTask, type TestOptions } from './task';
import { TestBench } from './testing';

const record = {
  title: 'ACCURACY',
  accuracy: 0,
  subtitle: 'TIME',
  itemsType: 'COUNTDOWN' as const,
};

class Sample extends FirstGenerationTask {
  readonly firstHelp = { text: 'Look' };
  readonly scoredVariables = { SPAN: norms(0, 5, 10, 1, ['MEMORY']) };
  readonly onStart = vi.fn();
  createScene() {}
  getInitialRecord = () => record;
  getRecord = () => record;
  getResult = () => [{ id: 'SPAN', value: 9 }];
}

/**
 * The base class reads the static field of its constructor while an instance is built, so each set
 * of options needs a class of its own.
 */
const withOptions = (options: TestOptions) =>
  class extends Sample {
    static override options = options;
  };

describe('the start', () => {
  const scene = {} as Phaser.Scene;
  const closeAtOnce = (_help: object, onClose?: () => void) => onClose?.();

  it.each([
    { story: 'the host asks before the scene exists', order: ['start', 'create', 'close'] },
    { story: 'the host asks behind the help', order: ['create', 'start', 'close'] },
    { story: 'the host asks last, and again', order: ['create', 'close', 'start', 'start'] },
  ])('comes once when $story', ({ order }) => {
    const bench = new TestBench(Sample);
    const steps: Record<string, () => void> = {
      start: () => bench.task.startTask(),
      create: () => bench.task.create(scene),
      close: () => bench.closeHelp(),
    };
    order.forEach((step, i) => {
      // Checked before the step: the first three steps find no start yet, and a fourth finds the
      // one made by the third and must not add another.
      expect(bench.starts.length > 0).toBe(i > 2);
      steps[step]();
    });
    expect(bench.starts).toHaveLength(1);
    expect(bench.task.onStart).toHaveBeenCalledOnce();
  });

  it('comes once when a help closes before its call has returned', () => {
    const bench = new TestBench(Sample);
    // The help now closes inside `create`, so the scene must count as ready before the help is
    // shown, or the gate would stay shut.
    bench.task.settings.host.whenAlert = closeAtOnce;
    bench.task.startTask();
    bench.task.create(scene);
    expect(bench.task.onStart).toHaveBeenCalledOnce();
    expect(bench.task.sceneStatus).toBe('ready');
  });
});

describe('a pause', () => {
  it('of the engine ends with it, unless the host has paused meanwhile', () => {
    const { task } = new TestBench(Sample).begin();
    task.onEnginePause();
    expect(task.sceneStatus).toBe('paused');
    task.onEngineResume();
    expect(task.sceneStatus).toBe('ready');

    task.onEnginePause();
    // The task is paused already, but this call still ends the engine's hold, so the engine's
    // resume changes nothing.
    task.pauseTask();
    task.onEngineResume();
    expect(task.sceneStatus).toBe('paused');
    expect(task.press(9000)).toBeUndefined();
  });

  it.each([
    { engineStops: 'never', help: 0, host: 0 },
    { engineStops: 'in helps', help: 1, host: 0 },
    { engineStops: 'in pauses', help: 1, host: 1 },
  ] as const)('stops the engine $engineStops', ({ engineStops, help, host }) => {
    const { task, canvas } = new TestBench(withOptions({ engineStops })).begin();
    expect([canvas.pause, canvas.resume].map(({ mock }) => mock.calls.length)).toEqual([
      help,
      help,
    ]);
    task.pauseTask();
    // For 'in pauses' the help has stopped the canvas once through `pauseTask`, and the host's
    // pause makes 2; for 'in helps' it stays at 1.
    expect(canvas.pause).toHaveBeenCalledTimes(help + host);
  });
});

describe('the end', () => {
  const skillScores = [
    { skill: 'MEMORY', variable: 'SPAN', min: 0, average: 5, max: 10, direction: 1 },
  ];

  it.each([
    { options: {}, leaves: 1, scores: undefined },
    { options: { leavesAtEnd: false }, leaves: 0, scores: undefined },
    { options: { skillScores }, leaves: 0, scores: { MEMORY: 3 } },
  ])('with $options', ({ options, leaves, scores }) => {
    const bench = new TestBench(withOptions(options)).begin();
    bench.task.end();
    // Leaving is due 1000 ms after the end: 990 fall short of it, and 30 more make 1020.
    bench.wait(990);
    expect(bench.canvas.destroy).not.toHaveBeenCalled();
    bench.wait(30);
    expect(bench.results).toEqual([[{ id: 'SPAN', value: 9 }]]);
    expect(bench.canvas.destroy).toHaveBeenCalledTimes(leaves);
    expect(bench.task.settings.host.whenAdvance).toHaveBeenCalledTimes(leaves);
    expect(bench.scores).toEqual(scores);
  });

  it('brings average values in debug mode', () => {
    const bench = new TestBench(Sample, { debugMode: true }).begin();
    // The results reach the host within this call, with the norm's average of 5 in place of the 9
    // from `getResult`.
    bench.task.end();
    expect(bench.results[0]).toEqual([
      { id: 'SPAN', value: 5, min: 0, avg: 5, max: 10, weight: 1, skills: ['MEMORY'] },
    ]);
  });
});
