// @vitest-environment jsdom
import { expect, it, vi } from 'vitest';
import { Key } from './key';
import { fakeTask } from './testing';

it('follows the keys that the game hands on, and never stays down', () => {
  const task = fakeTask();
  const onKeyDown = vi.fn();
  const onKeyUp = vi.fn();
  const key = new Key(task, 32, { onKeyDown, onKeyUp });
  const isDown = () => key.element().classList.contains('pressed');
  const event = new KeyboardEvent('keydown');

  key.onKeyDown(event);
  expect(isDown()).toBe(true);
  expect(onKeyDown).toHaveBeenCalledExactlyOnceWith(event);

  // The release still takes off the class that the first press set, although the blocked task
  // keeps both callbacks silent: one press counted, no release.
  task.uiBlocked = true;
  key.onKeyDown(event);
  key.onKeyUp(event);
  expect(isDown()).toBe(false);
  expect(onKeyDown).toHaveBeenCalledOnce();
  expect(onKeyUp).not.toHaveBeenCalled();
});

it('shows markup that is no text of the task', () => {
  // Found by a selector, not by its text: the `i` element exists only if the option was parsed as
  // HTML rather than shown as characters.
  const key = new Key(fakeTask(), 37, { text: '<i class="arrow"></i>' });
  expect(key.element().querySelector('.ui--text i.arrow')).not.toBeNull();
});
