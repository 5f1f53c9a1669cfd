// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { TouchJoystick } from './touch-joystick';

// The test environment has no such events, and the library looks for them when it is loaded.
vi.hoisted(() => {
  globalThis.PointerEvent = class extends MouseEvent {
    readonly pointerId: number;
    constructor(type: string, { pointerId, ...values }: { pointerId: number }) {
      super(type, values);
      this.pointerId = pointerId;
    }
  } as typeof PointerEvent;
});

const PICTURES = { front: 'front.png', back: 'back.png' };
let joystick: TouchJoystick;

beforeEach(() => {
  vi.useFakeTimers();
  joystick = new TouchJoystick(document.body, PICTURES);
});
afterEach(() => joystick.destroy());

/** Without a layout the joystick's middle lies at (0, 0). */
function touch(
  type: string,
  pointerId: number,
  x: number,
  y: number,
  target?: Element | null,
): void {
  const event = new PointerEvent(type, { pointerId, clientX: x, clientY: y, bubbles: true });
  (target ?? document.body).dispatchEvent(event);
}
const press = (pointerId: number, x: number, y: number) =>
  touch('pointerdown', pointerId, x, y, document.querySelector('.front'));

/** Without rounding noise, and without a minus before zero. */
const movement = () =>
  [joystick.movement.x, joystick.movement.y].map((way) => Math.round(10 * way) / 10 + 0);

it('obeys the finger that holds it, whatever another one does', () => {
  press(7, 30, 0);
  expect(movement()).toEqual([2, 0]);
  touch('pointerdown', 8, 400, 300);
  touch('pointermove', 8, 420, 300);
  touch('pointerup', 8, 420, 300);
  expect(movement()).toEqual([2, 0]);
  touch('pointermove', 7, 0, -300);
  expect(movement()).toEqual([0, -2.5]);
});

it.each(['pointerup', 'pointercancel'])('stands still after %s, and can be taken again', (end) => {
  press(7, 30, 0);
  touch(end, 7, 30, 0);
  expect(movement()).toEqual([0, 0]);
  press(9, 0, 15);
  expect(movement()).toEqual([0, 1]);
});

it('leaves nothing behind, even when it is held', () => {
  const listening = vi.spyOn(document, 'addEventListener');
  const ending = vi.spyOn(document, 'removeEventListener');
  joystick.destroy();
  joystick = new TouchJoystick(document.body, PICTURES);
  press(7, 30, 0);
  ending.mockClear();
  joystick.destroy();
  vi.runOnlyPendingTimers();

  expect(vi.getTimerCount()).toBe(0);
  expect(ending.mock.calls.map(([type]) => type)).toEqual(
    listening.mock.calls.map(([type]) => type),
  );
  expect(document.body.children).toHaveLength(0);
  expect(window).not.toHaveProperty('joystick');
});

it('ends the one that the host still has', () => {
  const next = new TouchJoystick(document.body, PICTURES);
  expect(document.querySelectorAll('.joystick')).toHaveLength(1);
  joystick.destroy();
  expect(window).toHaveProperty('joystick', next.joystick);
  next.destroy();
});
