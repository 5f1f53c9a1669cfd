// @vitest-environment jsdom
import { beforeEach, describe, expect, it } from 'vitest';
import { KeyMap } from '#task-framework/game/key-map';
import { Controls, type Target, pointerBalance, sliderBalance } from './controls';

let keys: KeyMap;
let controls: Controls;
const send = (type: 'keydown' | 'keyup', keyCode: number, repeat = false) =>
  document.dispatchEvent(Object.assign(new Event(type), { keyCode, repeat }));

beforeEach(() => {
  keys = new KeyMap();
  controls = new Controls(keys);
  return () => keys.destroy();
});

it('a held space bar starts, but does not brake at once', () => {
  send('keydown', 32);
  expect(controls.wantsAction).toBe(true);
  keys.endStep();
  send('keydown', 32, true);
  expect(controls.wantsAction).toBe(false);
});

it('an arrow counts for as long as it is held', () => {
  send('keydown', 39);
  send('keydown', 37);
  keys.endStep();
  expect(controls.arrows).toEqual(['left', 'right']);
  send('keyup', 39);
  expect(controls.arrows).toEqual(['left']);
});

it('taps count in one step of play', () => {
  controls.tap('action');
  controls.tap('right');
  controls.tap('left');
  expect([controls.wantsAction, controls.arrows]).toEqual([true, ['left', 'right']]);
  controls.endStep();
  expect([controls.wantsAction, controls.arrows]).toEqual([false, []]);
});

describe('balance', () => {
  /** A ball at 30 %, ten units wide. */
  const ball: Target = { percentage: 30, covers: (x) => Math.abs(x - 100) <= 5 };

  it('is lost when the ball moves away from below a resting pointer', () => {
    const { follows } = pointerBalance({ activePointer: { worldX: 100, worldY: 0 } });
    expect(follows(ball)).toBe(true);
    expect(follows({ ...ball, covers: (x) => Math.abs(x - 120) <= 5 })).toBe(false);
  });

  it.each([
    { percentage: 10, isBalanced: true },
    { percentage: 50, isBalanced: true },
    { percentage: 51, isBalanced: false },
  ])('with a slider at $percentage % below it: $isBalanced', ({ percentage, isBalanced }) => {
    expect(sliderBalance({ percentage }).follows(ball)).toBe(isBalanced);
  });
});
