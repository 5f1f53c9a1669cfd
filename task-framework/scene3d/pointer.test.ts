// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it } from 'vitest';
import { Pointer, type PointerOptions } from './pointer';

let element: HTMLElement;
let heard: string[];
let isHeld: boolean;
let ending: AbortController;

beforeEach(() => {
  element = document.createElement('div');
  // A press captures its pointer, and jsdom has no such method to call.
  element.setPointerCapture = () => {};
  heard = [];
  isHeld = false;
  ending = new AbortController();
});
afterEach(() => ending.abort());

function follow(options: PointerOptions): Pointer {
  const note = {
    onPress: () => heard.push('press'),
    onDrag: (dx: number, dy: number) => heard.push(`${dx},${dy}`),
    onRelease: () => heard.push('release'),
    onDoubleTap: () => heard.push('double tap'),
  };
  // The flag is handed over as a function, so a test can change it after the pointer is made.
  return new Pointer(element, { ...note, ...options }, () => isHeld, ending.signal);
}

interface Finger {
  ms?: number;
  buttons?: number;
  pointerId?: number;
  pointerType?: string;
}

/** Node's page knows no pointer events. */
function send(type: string, x: number, y: number, finger: Finger = {}) {
  const { ms = 0, buttons = 1, ...others } = finger;
  const event = new MouseEvent(`pointer${type}`, { clientX: x, clientY: y, buttons });
  // An event's own time stamp is read-only, so a property of the object hides it.
  Object.defineProperty(event, 'timeStamp', { value: ms });
  // The first finger on the page may be a thumb that rests beside the game.
  const pointer = { pointerId: 1, isPrimary: false, pointerType: 'touch', ...others };
  element.dispatchEvent(Object.assign(event, pointer));
}

function tap(x: number, ms: number) {
  send('down', x, 0, { ms });
  send('up', x, 0, { ms });
}

it('leaves the say to the next finger while one only rests', () => {
  follow({});
  send('down', 0, 0);
  send('down', 300, 300, { pointerId: 2 });
  send('move', 350, 300, { pointerId: 2 });
  // The second press has taken over, so the first finger's moves no longer count.
  send('move', 5, 0);
  expect(heard).toEqual(['press', 'release', 'press', '50,0']);
});

it('makes a step of each stretch of a drag, and hears only the finger that drags', () => {
  follow({ dragPx: 50 });
  send('down', 0, 0);
  // Exactly 50 isn't far enough for a step, but it is more than a tap's 20 pixels: from here on
  // the press is a drag, and the second finger can't take over.
  send('move', 50, 0);
  send('move', 60, 10);
  send('down', 300, 300, { pointerId: 2 });
  send('move', 400, 400, { pointerId: 2 });
  // Measured from the last step at 60,10 and not from the press, hence 60,0.
  send('move', 120, 10);
  send('up', 120, 10);
  send('move', 300, 10);
  expect(heard).toEqual(['press', '60,10', '60,0', 'release']);
});

// Both limits are exclusive: 200 ms counts and 220 doesn't. A double tap uses up both its taps, so
// a third starts a new pair and only a fourth completes it.
it.each([
  {
    taps: [
      [0, 0],
      [20, 200],
    ],
    times: 1,
  },
  {
    taps: [
      [0, 0],
      [20, 220],
    ],
    times: 0,
  },
  {
    taps: [
      [0, 0],
      [40, 200],
    ],
    times: 0,
  },
  {
    taps: [
      [0, 0],
      [0, 100],
      [0, 200],
    ],
    times: 1,
  },
  {
    taps: [
      [0, 0],
      [0, 100],
      [0, 200],
      [0, 300],
    ],
    times: 2,
  },
])('hears $times double taps in $taps', ({ taps, times }) => {
  follow({ doubleTapMs: 220, doubleTapPx: 35 });
  for (const [x, ms] of taps) tap(x, ms);
  expect(heard.filter((what) => what === 'double tap')).toHaveLength(times);
});

it('takes no drag for a tap', () => {
  follow({ doubleTapMs: 500 });
  tap(0, 0);
  send('down', 0, 0, { ms: 100 });
  send('move', 60, 0, { ms: 150 });
  send('up', 0, 0, { ms: 200 });
  tap(0, 300);
  // The one heard comes with the press at 100 ms, before its finger moves. That press leaves no
  // first tap behind for the one at 300 ms.
  expect(heard.filter((what) => what === 'double tap')).toHaveLength(1);
});

it('forgets a press at a pause, and hears none while the game stands', () => {
  const pointer = follow({});
  send('down', 0, 0);
  pointer.drop();
  // Dropping has already told of the release, and without a press moves are ignored.
  send('move', 80, 0);
  isHeld = true;
  tap(0, 0);
  isHeld = false;
  send('move', 80, 0);
  expect(heard).toEqual(['press', 'release']);
});

it('ends a drag whose end it never heard', () => {
  follow({ only: 'mouse' });
  send('down', 0, 0);
  expect(heard).toEqual([]);
  send('down', 0, 0, { pointerType: 'mouse' });
  // A move without buttons means the release happened elsewhere, so it ends the press instead of
  // counting as a drag.
  send('move', 80, 0, { pointerType: 'mouse', buttons: 0 });
  expect(heard).toEqual(['press', 'release']);
});
