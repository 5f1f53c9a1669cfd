/*
 * Builds the words from 50 fixed seeds and checks the rules that must hold whatever colours are
 * drawn.
 */
import { afterEach, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '../../core/random';
import { buildWords, practiceWord } from './words';

// The source is shared, so a seeded one would outlast this test.
afterEach(() => setRandomSource());

it('keeps the order of the kinds, and never brings a colour back in the next word', () => {
  for (let seed = 0; seed < 50; seed++) {
    setRandomSource(seededSource(seed));
    const words = buildWords([practiceWord('GREEN'), practiceWord('YELLOW', 'BLACK')]);
    const kinds = words.map(({ shouldPress }) => (shouldPress ? 'M' : 'N')).join('');
    // The practice words come first: one names its ink, one doesn't.
    expect(kinds).toBe('MN' + 'MNNMNMMNMNMMNMNN');
    words.forEach(({ id, colorId, shouldPress }, i) => {
      expect(id === colorId).toBe(shouldPress);
      const last = words[i - 1];
      const colours = last ? [last.id, last.colorId] : [];
      expect(colours.includes(id) || colours.includes(colorId)).toBe(false);
    });
  }
});
