// @vitest-environment jsdom
import { beforeEach, expect, it, vi } from 'vitest';
import { ScrollableBar, type ScrollableBarOptions } from './scrollable-bar';
import { fakeTask } from './testing';

beforeEach(() => {
  // The test page can't scroll.
  HTMLElement.prototype.scrollTo = () => {};
});

/**
 * The default `selectElement` only records the index, so `selected` lists the selections in their
 * order.
 */
function build(options: ScrollableBarOptions<number> = {}) {
  const ending = new AbortController();
  const task = fakeTask({ endSignal: ending.signal });
  const selected: number[] = [];
  const bar = new ScrollableBar<number>(task, {
    arrows_template: '<b></b>',
    selectElement: (_elements, index) => selected.push(index),
    ...options,
  });
  const invisible = () =>
    ['top', 'bottom'].filter((end) =>
      bar.element().querySelector(`.ui--scrollable--cb-${end}.invisible`),
    );
  return { ending, task, bar, selected, invisible };
}

it.each([
  { count: 0, middle: [] },
  { count: 1, middle: [0] },
  { count: 4, middle: [2] },
  { count: 5, middle: [2] },
])('selects the middle one of $count values, also while the task is blocked', (row) => {
  const { bar, task, selected } = build();
  // The block stops clicks but not `setElements`: four values give floor(4 / 2) = 2, five give
  // floor(5 / 2) = 2, and an empty list selects nothing.
  task.uiBlocked = true;
  bar.setElements(Array.from({ length: row.count }, (_, i) => i));
  expect(selected).toEqual(row.middle);

  // With no values there is nothing to click; otherwise the click ends at the check of
  // `uiBlocked`.
  bar.ui_elements[0]?.click();
  expect(selected).toEqual(row.middle);
});

it('stops at both ends, where one arrow leads nowhere', () => {
  const { bar, selected, invisible } = build();
  bar.setElements([7, 8, 9]);
  expect(invisible()).toEqual([]);
  // From the middle index 1 the first call goes to 2; the second asks for 3, is held at 2 and
  // still reports the selection, hence 2 twice.
  bar.selectNext();
  bar.selectNext();
  expect(invisible()).toEqual(['bottom']);
  bar.selectElement(-3);
  expect(invisible()).toEqual(['top']);
  expect(selected).toEqual([1, 2, 2, 0]);
  expect(bar.getSelected()?.textContent).toBe('7');
});

it('hands on the keys of the page while it is enabled and its task lives', () => {
  const onKeyDown = vi.fn();
  const { bar, ending } = build({ onKeyDown });
  const press = () => document.dispatchEvent(new KeyboardEvent('keydown'));
  press();
  bar.disable();
  press();
  // Enabled again, so that only the aborted signal can keep the third key from the callback.
  bar.disable(false);
  ending.abort();
  press();
  expect(onKeyDown).toHaveBeenCalledOnce();
});
