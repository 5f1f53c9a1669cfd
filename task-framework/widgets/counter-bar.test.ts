// @vitest-environment jsdom
import { expect, it, vi } from 'vitest';
import { CounterBar } from './counter-bar';
import { fakeTask } from './testing';

/**
 * "Tiles left" has 10 characters and "Open pairs now" 14, one on each side of the limit of 13 for
 * big labels.
 */
const texts = { languageKey: 'en_US', TILES: 'Tiles left', PAIRS: 'Open pairs now', HINT: 'Hint' };

const addBar = (languageBundle: Record<string, string> = texts) => {
  const task = fakeTask({ languageBundle });
  const onPress = vi.fn();
  const bar = new CounterBar(task, {
    side: 'bottom',
    counters: { tiles: 'TILES', pairs: 'PAIRS' },
    button: { text: 'HINT', onPress },
  });
  const labels = [...task.container.querySelectorAll('.mahjong_label')];
  return { bar, onPress, labels, container: task.container };
};

it('shows its counters and tells of its button, unless that is off', () => {
  const { bar, container, onPress } = addBar();
  bar.show({ tiles: 24, pairs: '<b>3</b>/10' });
  // Only the given counters change, so the pairs keep their value. Their tags show up as plain
  // characters because values are set as text.
  bar.show({ tiles: 22 });
  expect(container.textContent).toBe('TILES LEFT22OPEN PAIRS NOW<b>3</b>/10HINT');

  // `click()` has a `detail` of 0, which `hearPresses` counts as a press. A disabled button sends
  // no click at all, hence one call in total.
  bar.button!.click();
  bar.button!.disabled = true;
  bar.button!.click();
  expect(onPress).toHaveBeenCalledTimes(1);
});

// In Hebrew the 14 characters stay big, since the language is checked before the length.
it.each([
  { languageKey: 'en_US', big: [true, false] },
  { languageKey: 'he_IL', big: [true, true] },
])('lets long labels be smaller, but not in Hebrew: $languageKey', ({ languageKey, big }) => {
  const { labels } = addBar({ ...texts, languageKey });
  expect(labels.map((label) => label.classList.contains('big'))).toEqual(big);
});
