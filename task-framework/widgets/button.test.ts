// @vitest-environment jsdom
import { expect, it, vi } from 'vitest';
import { Button } from './button';
import { fakeTask } from './testing';

/** Events of pointers, which the test page lacks. */
function send(button: Button, type: string, pointerType = 'touch') {
  // It must bubble, since it is sent to the text inside the button while the listeners sit on the
  // wrapper. It must be cancelable for `defaultPrevented` to tell anything.
  const event = new MouseEvent(type, { bubbles: true, cancelable: true });
  // The constructor of `MouseEvent` drops a `pointerType` given to it, so the property is defined
  // afterwards.
  Object.defineProperty(event, 'pointerType', { value: pointerType });
  button.element().querySelector('.ui--text')?.dispatchEvent(event);
  return event;
}

it.each(['touch', 'mouse', 'pen'])('can be pressed by %s', (pointerType) => {
  // A `function`, not an arrow, because `bindCallback` hands over the button as `this`. Returning
  // it lets the test check that.
  const onMouseDown = vi.fn(function (this: Button) {
    return this;
  });
  const onMouseUp = vi.fn();
  const onHover = vi.fn();
  const options = { onMouseDown, onMouseUp, onMouseOver: onHover, onMouseOut: onHover };
  const button = new Button(fakeTask(), options);

  const press = send(button, 'pointerdown', pointerType);
  expect(onMouseDown).toHaveBeenCalledExactlyOnceWith(press);
  expect(onMouseDown).toHaveReturnedWith(button);
  expect(onMouseUp).not.toHaveBeenCalled();
  send(button, 'pointerup', pointerType);
  expect(onMouseUp).toHaveBeenCalledOnce();

  send(button, 'pointerover', pointerType);
  send(button, 'pointerout', pointerType);
  // Over and out share one mock, so a mouse makes two calls. For touch and pen the listeners drop
  // both events.
  expect(onHover).toHaveBeenCalledTimes(pointerType === 'mouse' ? 2 : 0);
});

it('can be pressed without a pointer, and a click that follows one presses it no second time', () => {
  const onMouseDown = vi.fn();
  const button = new Button(fakeTask(), { onMouseDown, label: 'TEXT_NEW' });
  const wrapper = button.element().querySelector('button')!;
  // `click()` sends a click whose `detail` is 0, as a key does, and the button takes that for a
  // whole press.
  wrapper.click();
  expect(onMouseDown).toHaveBeenCalledOnce();
  // A `detail` of 1 marks a click made by a pointer, whose "pointerdown" has already counted as
  // the press.
  wrapper.dispatchEvent(new MouseEvent('click', { detail: 1 }));
  expect(onMouseDown).toHaveBeenCalledOnce();

  button.disable();
  wrapper.click();
  expect(onMouseDown).toHaveBeenCalledOnce();
});

it('ignores presses while it is disabled or its task is blocked, and still keeps the focus', () => {
  const task = fakeTask();
  const onMouseDown = vi.fn();
  const button = new Button(task, { onMouseDown }).disable();
  // `onDown` prevents the default before it asks whether the button is disabled, so even a dead
  // button doesn't draw the focus from the canvas.
  expect(send(button, 'pointerdown').defaultPrevented).toBe(true);

  // Enabled again, so that only the blocked task can hold back the next press.
  button.disable(false);
  task.uiBlocked = true;
  expect(send(button, 'pointerdown').defaultPrevented).toBe(true);
  expect(onMouseDown).not.toHaveBeenCalled();

  task.uiBlocked = false;
  send(button, 'pointerdown');
  expect(onMouseDown).toHaveBeenCalledOnce();
});

// A `default` picture wins over a template and makes the button round; without a `basePath` its
// path begins with a slash. A template alone gets the class for the left direction. An empty icon
// adds nothing, so the text is the first child.
it.each([
  {
    icon: { default: 'reload', basePath: 'img', template: '<svg></svg>' },
    classes: 'ui--button--icon ui--button--icon--reload',
    content: '<img src="img/reload.png" alt="">',
    isRound: true,
  },
  {
    icon: { default: 'a' },
    classes: 'ui--button--icon ui--button--icon--a',
    content: '<img src="/a.png" alt="">',
    isRound: true,
  },
  {
    icon: { template: '<b>!</b>' },
    classes: 'ui--button--icon ui--button--icon--direction--left',
    content: '<b>!</b>',
    isRound: false,
  },
  { icon: {}, classes: 'ui--text', content: '', isRound: false },
])('shows the icon $icon', ({ icon, classes, content, isRound }) => {
  // The first child of the widget is the `button` element, and an icon is put into it before the
  // text.
  const wrapper = new Button(fakeTask(), { icon }).element().firstElementChild!;
  expect(wrapper.classList.contains('ui--button--circular')).toBe(isRound);
  expect(wrapper.firstElementChild?.className).toBe(classes);
  expect(wrapper.firstElementChild?.innerHTML).toBe(content);
});
