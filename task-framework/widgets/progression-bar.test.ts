// @vitest-environment jsdom
import { expect, it } from 'vitest';
import { ProgressionBar } from './progression-bar';
import { fakeTask } from './testing';

it('hands its figures to the game, unless it is disabled', () => {
  const seen: unknown[] = [];
  function look(this: ProgressionBar) {
    seen.push([this.passed, this.progression, this.progression_bar_text.textContent]);
  }
  const bar = new ProgressionBar(fakeTask(), { text: '?', onStart: look, onUpdate: look });
  // Taken even before `start`: there is no goal yet, and the text stays '?' because `onUpdate`
  // writes none.
  bar.onUpdate(0.5);
  bar.start(10);
  // Figures are kept as given, without a lower limit.
  bar.onUpdate(-3);
  bar.disable();
  bar.start(20);
  bar.onUpdate(7);
  expect(seen).toEqual([
    [0.5, undefined, '?'],
    [0, 10, '0'],
    [-3, 10, '0'],
  ]);
});
