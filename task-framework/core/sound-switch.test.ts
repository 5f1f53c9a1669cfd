/*
 * Checks with mocks that the sound switch calls a task's hooks in a fixed order, and that the
 * engine's answer outweighs the stored flag.
 */
import { expect, it, vi } from 'vitest';
import { Sound } from './sound-switch';

it('calls the hooks of the task around the engine, in order', () => {
  const steps: unknown[] = [];
  // All mocks write to one list, which makes the order across them visible.
  const note = (name: string) => vi.fn((...values: unknown[]) => steps.push([name, ...values]));
  const sound = new Sound({
    beforeSoundOff: note('before'),
    setSound: note('set'),
    afterSoundOff: note('after'),
    log: note('log'),
  });
  sound.off('resume');
  expect(steps).toEqual([
    ['before'],
    ['set', false, 'resume'],
    ['after'],
    ['log', 'Sound has been disabled', 'debug', 'Sound'],
  ]);
});

it('believes the engine more than itself', () => {
  const task = { log: vi.fn(), isTaskSoundOn: undefined as (() => boolean) | undefined };
  const sound = new Sound(task);
  expect(sound.isOn()).toBe(false);
  sound.on();
  expect(sound.isOn()).toBe(true);
  // The flag still says on, from the call of on() above.
  task.isTaskSoundOn = () => false;
  expect(sound.isOn()).toBe(false);
});
