// @vitest-environment jsdom
import { beforeEach, expect, it, vi } from 'vitest';
import { fakeTask } from './testing';
import { Transition, type TransitionOptions } from './transition';

const HEIGHT = 600;
const FLAKE = { width: 100, height: 100, src: 'flake.png' };

beforeEach(() => {
  // jsdom does no layout and would report 0. At a width of 1200 the scale is 1, so particles start
  // at exactly -100.
  vi.spyOn(HTMLElement.prototype, 'clientWidth', 'get').mockReturnValue(1200);
  vi.spyOn(HTMLElement.prototype, 'clientHeight', 'get').mockReturnValue(HEIGHT);
});

function build(options: Partial<TransitionOptions> = {}) {
  const ending = new AbortController();
  const calls: string[] = [];
  const snow: Transition = new Transition(fakeTask({ endSignal: ending.signal }), {
    parent: document.body,
    particle: { ...FLAKE, speed: { x: 0, y: 1 } },
    num_particles: 3,
    onShow: () => calls.push('show'),
    onHide: () => calls.push('hide'),
    onStart: () => calls.push('start'),
    onFinish: () => calls.push('finish'),
    ...options,
  });
  // The constructor hides the widget, which must not count among the calls a test checks.
  calls.length = 0;
  return { ending, calls, snow };
}

it('lets every particle fall once, then hides and says so', () => {
  const { snow, calls } = build({ delay: 200 });
  // Nothing falls yet, and `play` sets `time_playing` back to 0, so these 5000 ms do not use up
  // the delay.
  snow.update(5000);
  snow.shoot();
  expect(calls).toEqual(['show', 'start']);

  snow.update(199);
  expect(snow.particles[0].y_top).toBe(-FLAKE.height);
  // The update that gets past the delay moves the particles by all of its 699 ms: from -100 to
  // 599, one pixel short of the edge at 600.
  snow.update(HEIGHT + FLAKE.height - 1);
  expect(calls).toHaveLength(2);
  snow.update(1);
  snow.update(5000);
  expect(calls).toEqual(['show', 'start', 'hide', 'finish']);
});

it('falls on and on until it is stopped, and then once more', () => {
  const { snow, calls } = build();
  snow.play();
  for (let i = 0; i < 10; i++) snow.update(HEIGHT + FLAKE.height);
  // Each update covers the full 700 pixels, so it ends with every particle put back at the top.
  expect(snow.particles.every(({ y_top: y }) => y === -FLAKE.height)).toBe(true);

  snow.stop();
  // This leads from -100 to 500, with 100 pixels still to go.
  snow.update(HEIGHT);
  expect(calls).not.toContain('finish');
  snow.update(FLAKE.height);
  expect(calls).toContain('finish');
});

it('can start again when it has finished', () => {
  const { snow } = build({
    onFinish() {
      // The widget is hidden before this callback runs, so the `show` in `play` has the last word.
      this.play();
    },
  });
  snow.shoot();
  snow.update(HEIGHT + FLAKE.height);
  expect(snow.element().classList.contains('hid')).toBe(false);
  expect(snow.particles.every(({ y_top: y }) => y === -FLAKE.height)).toBe(true);
});

it('leaves the page with its task', () => {
  const { ending } = build();
  expect(document.querySelector('.ui--transition')).not.toBeNull();
  ending.abort();
  expect(document.querySelector('.ui--transition')).toBeNull();
});
