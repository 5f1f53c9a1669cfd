/*
 * Checks the line breaks, literal values and missing-key report of the bundle texts.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { getReplacedText, getText } from './texts';

const texts = { LINES: 'one\\ntwo<br/>three<BR>', EMPTY: '', LEFT: '%n of %n, %t' };

afterEach(() => void vi.restoreAllMocks());

it('shows line breaks, empty texts and values', () => {
  expect(getText(texts, 'LINES')).toBe('one\ntwo\nthree<BR>');
  expect(getText(texts, 'EMPTY')).toBe('');
  // As a plain replacement string `$&` would insert the matched `%t`; the replacer function keeps
  // it literal.
  const pairs = [
    ['%n', 2],
    ['%t', '$&'],
  ] as const;
  expect(getReplacedText(texts, 'LEFT', pairs)).toBe('2 of 2, $&');
});

it('reports a missing key and shows it', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  // Every object inherits `toString`, so only an own-key check reports it.
  expect(getText(texts, 'toString')).toBe('toString');
  expect(error).toHaveBeenCalledWith('i18n: lb does not contain the key toString');
});
