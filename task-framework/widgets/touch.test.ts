// @vitest-environment jsdom
import { expect, it, vi } from 'vitest';
import { fakeTask } from './testing';
import { TouchHint } from './touch';

function createHint() {
  const onAnimationEnd = vi.fn();
  const hint = new TouchHint(fakeTask(), { icon: { default: 'hand' }, onAnimationEnd });
  hint.setCurve([
    { x: 0, y: 0 },
    { x: 0.5, y: 1 },
    { x: 1, y: 1 },
  ]);
  const { style } = hint.ui_touch_icon;
  const at = (seconds: number) => {
    hint.update(seconds);
    return `${style.left} ${style.top}`;
  };
  return { hint, at, onAnimationEnd };
}

it('eases from point to point, and ends on the last one', () => {
  const { hint, at, onAnimationEnd } = createHint();
  // Nothing plays before `reset` or `play`, so `update` returns early and both styles are still
  // empty.
  expect(at(0.25)).toBe(' ');
  hint.setSpeed(0.5);
  hint.reset();
  // Too short a step to show.
  expect(at(0.0625)).toBe('0% 0%');
  // The pass is 0.125 over, a quarter of the way to the second point, which eases to 0.25 * 0.25 *
  // (3 - 0.5) = 0.15625 of that stretch.
  expect(at(0.1875)).toBe('7.8125% 15.625%');
  expect(at(0.25)).toBe('25% 50%');
  expect(at(0.5)).toBe('50% 100%');
  expect(at(0.5)).toBe('75% 100%');
  expect(onAnimationEnd).not.toHaveBeenCalled();
  expect(at(0.5)).toBe('100% 100%');
  expect(onAnimationEnd).toHaveBeenCalledOnce();
});

it('goes back on the same way, as often as asked', () => {
  const { hint, at, onAnimationEnd } = createHint();
  hint.yoyo();
  hint.repeat(2);
  hint.reset();
  // A pass turns round at its middle: at 0.25, 0.5 and 0.75 of it the icon is at shares 0.5, 1 and
  // 0.5 of the curve.
  expect([at(0.25), at(0.25), at(0.25)]).toEqual(['50% 100%', '100% 100%', '50% 100%']);
  at(0.25);
  expect(onAnimationEnd).not.toHaveBeenCalled();
  at(1);
  expect(onAnimationEnd).toHaveBeenCalledOnce();

  hint.loop();
  hint.reset();
  // `_repeat` begins at -1 and sinks, so it misses the 0 that ends the play.
  for (let pass = 0; pass < 5; pass++) at(1);
  expect(onAnimationEnd).toHaveBeenCalledOnce();
});
