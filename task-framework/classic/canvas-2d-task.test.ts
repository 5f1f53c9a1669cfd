// @vitest-environment jsdom
import { expect, it } from 'vitest';
import { Canvas2DTask } from './canvas-2d-task';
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
