/*
 * Checks which answer counts as right, for the real list of objects and for short made-up ones.
 */
import { expect, it } from 'vitest';
import { LEVEL_SETTINGS, getCorrectAnswer } from './items';

const answersTo = (items: typeof LEVEL_SETTINGS) =>
  items.map((_, index) => getCorrectAnswer(items, index));

it('has these right answers', () => {
  const letters = { NOT_SEEN_OR_HEARD: 'N', SEEN: 'P', HEARD: 'S' };
  const right = answersTo(LEVEL_SETTINGS).map((answer) => letters[answer]);
  // The first four letters are the practice items, the other 24 the measured ones.
  expect(right.join('')).toBe('NNPS' + 'NNNPSNNSNNNSNPNNPPSSNPSP');
});

it.each([
  { objects: 'a a', last: 'NOT_SEEN_OR_HEARD' },
  { objects: 'a b a', last: 'SEEN' },
  { objects: 'a A a', last: 'SEEN' },
  { objects: 'a A b a', last: 'HEARD' },
  { objects: 'A a b a', last: 'SEEN' },
])('the last time but the item just before decides: $objects', ({ objects, last }) => {
  // A capital letter stands for a spoken object: A becomes a with spoken true.
  const items = objects
    .split(' ')
    .map((name) => ({ name: name.toLowerCase(), spoken: name !== name.toLowerCase() }));
  expect(answersTo(items).at(-1)).toBe(last);
});
