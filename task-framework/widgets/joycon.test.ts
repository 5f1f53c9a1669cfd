// @vitest-environment jsdom
import { beforeEach, expect, it, vi } from 'vitest';
import { Joycon, type JoyconOptions } from './joycon';
import { knobAt } from './joystick-pad';
import { fakeTask } from './testing';

const LEFT_THUMB = 1;
const RIGHT_THUMB = 2;

beforeEach(() => {
  // The test page knows no pointers.
  HTMLElement.prototype.setPointerCapture = vi.fn();
});

/** A pad from 100 to 200 on both sides. */
function createPad(options?: JoyconOptions, task = fakeTask()) {
  const pad = new Joycon(task, options);
  // jsdom lays nothing out, so the box is given by hand: its centre is (150, 150), with 50 pixels
  // to each edge.
  const box = new DOMRect(100, 100, 100, 100);
  vi.spyOn(pad.element(), 'getBoundingClientRect').mockReturnValue(box);
  const send = (type: string, pointerId: number, x = 150, y = 150) => {
    const event = new MouseEvent(type, { bubbles: true, clientX: x, clientY: y });
    // A MouseEvent has no pointerId, and the pad compares it with the finger that holds it.
    Object.defineProperty(event, 'pointerId', { value: pointerId });
    // Sent to the knob, the event reaches the listeners of the pad around it by bubbling.
    pad.ui_joycon_joystick.dispatchEvent(event);
    return pad.joystick;
  };
  return { pad, send };
}

it('follows the finger that pressed it, whatever the others do', () => {
  const { send } = createPad();
  // No finger has pressed yet, so a move alone changes nothing.
  expect(send('pointermove', LEFT_THUMB, 200)).toEqual({ x: 0, y: 0 });
  // (175 - 150) / 50 = 0.5 to the right, and (125 - 150) / 50 = -0.5, which is upwards.
  expect(send('pointerdown', LEFT_THUMB, 175, 125)).toEqual({ x: 0.5, y: -0.5 });
  send('pointerup', RIGHT_THUMB);
  send('pointermove', RIGHT_THUMB, 100);
  expect(send('pointermove', LEFT_THUMB, 999, 150)).toEqual({ x: 1, y: 0 });
  expect(send('pointerup', LEFT_THUMB)).toEqual({ x: 0, y: 0 });
});

it('goes over to a newer press', () => {
  const { send } = createPad();
  send('pointerdown', LEFT_THUMB, 100);
  send('pointerdown', RIGHT_THUMB, 200);
  // The second press holds the pad now, so the first thumb's move and release are ignored and x
  // stays 1.
  send('pointermove', LEFT_THUMB, 100);
  expect(send('pointerup', LEFT_THUMB)).toEqual({ x: 1, y: 0 });
  expect(send('pointerup', RIGHT_THUMB)).toEqual({ x: 0, y: 0 });
});

it.each(['pointerup', 'pointercancel'])('lets go at "%s", and tells the game afterwards', (end) => {
  const seen: unknown[] = [];
  function look(this: Joycon, { type }: Event) {
    seen.push([type, this.joystick.x, this.ui_joycon_joystick.style.left]);
  }
  // With a range of 0.5, a finger at 200 has the share 1 and reads 0.5, with the knob at 50 * (1 +
  // 1) = 100%. At 125 the share is -0.5, which reads -0.25 at 25%.
  const { send } = createPad({ range: 0.5, onDown: look, onMove: look, onUp: look });
  send('pointerdown', LEFT_THUMB, 200);
  send('pointermove', LEFT_THUMB, 125);
  send(end, LEFT_THUMB, 125);
  expect(seen).toEqual([
    ['pointerdown', 0.5, '100%'],
    ['pointermove', -0.25, '25%'],
    [end, 0, '50%'],
  ]);
});

it('moves only in the directions that it shows', () => {
  const onlyLeft = { arrows_direction: 'left', horizontal: false, vertical: false } as const;
  const { pad, send } = createPad(onlyLeft);
  expect(pad.element().querySelectorAll('.ui--joycon--arrow')).toHaveLength(1);
  // Right and bottom are closed, so the lower right corner moves nothing; the upper left corner
  // then keeps only its x part.
  expect(send('pointerdown', LEFT_THUMB, 200, 200)).toEqual({ x: 0, y: 0 });
  expect(send('pointermove', LEFT_THUMB, 100, 100)).toEqual({ x: -1, y: 0 });
  expect(pad.knobWay).toEqual({ x: -50, y: 0 });
});

it('takes nothing while its task is blocked', () => {
  const task = fakeTask();
  const { send } = createPad({}, task);
  task.uiBlocked = true;
  expect(send('pointerdown', LEFT_THUMB, 200)).toEqual({ x: 0, y: 0 });
});

// The centre is (200, 100) and the reach 100. The first finger is (230, -40) away, and the box
// cuts each axis by itself. The second is (200, 150) away, a length of 250, which the circle
// shortens to 100 in the same direction. The third is 50 away and stays.
it.each([
  { shape: 'box', finger: { x: 430, y: 60 }, share: { x: 1, y: -0.4 }, way: { x: 100, y: -40 } },
  { shape: 'circle', finger: { x: 400, y: 250 }, share: { x: 0.8, y: 0.6 }, way: { x: 80, y: 60 } },
  { shape: 'circle', finger: { x: 230, y: 140 }, share: { x: 0.3, y: 0.4 }, way: { x: 30, y: 40 } },
] as const)('holds the knob in the $shape: $finger', ({ shape, finger, share, way }) => {
  const box = { x: 100, y: 0, width: 200, height: 200 };
  const place = knobAt(box, finger, shape);
  expect(place.way.x).toBeCloseTo(way.x);
  expect(place.way.y).toBeCloseTo(way.y);
  expect(place.share.x).toBeCloseTo(share.x);
  expect(place.share.y).toBeCloseTo(share.y);
});
