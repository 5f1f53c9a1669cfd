// @vitest-environment jsdom
import { expect, it } from 'vitest';
import type { TaskActions } from '#host-contract/task-actions';
import { Canvas2DTask } from './canvas-2d-task';
import { wordSounds } from './spoken-words';
import { TestBench } from './testing';
import { type Moment, passed } from './times';

class Sample extends Canvas2DTask {
  declare shown?: Moment;
  declare steps: number;

  override onCreate(): void {
    this.steps = 0;
    this.connections.alertFunction({ title: 'INFO', text: 'Look', confirmButtonText: 'OK' }, () =>
      this.times.whenShown((shown) => (this.shown = shown)),
    );
  }

  override onUpdate(): void {
    this.steps++;
  }
}

it('measures a press by its time stamp, takes none in a pause, and leaves the pause out', () => {
  const bench = new TestBench(Sample).begin();
  const { task } = bench;
  bench.wait(17);
  const { steps } = task;
  bench.wait(1000);
  expect([task.steps - steps, Math.round(task.engineClock.ms)]).toEqual([60, 1517]);

  task.pause();
  bench.wait(3000);
  expect(task.press(bench.now)).toBeUndefined();
  task.resume();
  bench.wait(4.6);
  const press = task.press(bench.now)!;
  expect(passed(press.running, press.wall) - passed(task.shown!.running, task.shown!.wall)).toBe(
    3000,
  );
  expect(task.steps - steps).toBe(60);
});

const files = [
  { id: 'atlas', type: 'atlasJSONHash', path: 'atlas.png' },
  { id: 'css_background', type: 'image', path: 'background.jpg' },
  { id: 'soundFail', type: 'audio', path: 'fail.mp3' },
];
const withWords = { taskAssets: [...files, ...wordSounds(['turtle'])] };

it.each([
  { lost: 'atlas', starts: false },
  { lost: 'soundTurtle', starts: false },
  { lost: 'soundTurtle', mp3: false, starts: true },
  { lost: 'soundFail', starts: true },
  { lost: 'css_background', starts: true },
])('without $lost it starts: $starts', ({ lost, mp3 = true, starts }) => {
  const bench = new TestBench(Sample, { actions: withWords });
  bench.lostFiles = [lost];
  bench.device.audio.mp3 = mp3;
  bench.begin().wait(17);
  expect(bench.task.shown !== undefined).toBe(starts);
  expect(bench.callbacks.whenLoadingFailed).toHaveBeenCalledTimes(starts ? 0 : 1);
});

it('speaks while an iPhone is on silent, until it ends or its page goes', () => {
  const audioSession = { type: 'auto' };
  Object.assign(navigator, { audioSession });
  const start = (actions: TaskActions) => new TestBench(Sample, { actions }).begin().task;

  start({ taskAssets: files });
  expect(audioSession.type).toBe('auto');
  for (const end of [
    (task: Sample) => task.destroy(),
    () => window.dispatchEvent(new Event('pagehide')),
  ]) {
    const task = start(withWords);
    expect(audioSession.type).toBe('playback');
    end(task);
    expect(audioSession.type).toBe('auto');
  }
});
