import { expect, it } from 'vitest';
import { acceptsNameKey, cleanName } from './name-characters';

it.each([
  ['aZ9ñÇÜ\'’ "-', true],
  ['αЖ诸한أ', true],
  ['𠀀𫝀', true],
  ['.,@ôßåё😀𰀀', false],
])('%s: %s', (characters, isAccepted) => {
  expect([...characters].map(acceptsNameKey)).toEqual([...characters].map(() => isAccepted));
});

it.each([
  ['\u3000 Jérôme.\u00a0', 'Jérme'],
  ['Ana 😀 𠀀o', 'Ana  𠀀o'],
  ['O’Hara', "O'Hara"],
  ['  ', ''],
])('cleans "%s"', (text, name) => {
  expect(cleanName(text)).toBe(name);
});
