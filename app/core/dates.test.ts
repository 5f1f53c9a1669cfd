import { expect, it } from 'vitest';
import {
  addDays,
  ageOn,
  fromLocalDay,
  fromResultDate,
  toLocalDay,
  toLocalResultDate,
  toLongDate,
  toResultDate,
} from './dates';

it.each(['1990-03-05', '2024-02-29', '0099-12-31'])('%s survives both ways', (text) => {
  const date = fromLocalDay(text);
  expect(date?.getHours()).toBe(0);
  expect(toLocalDay(date!)).toBe(text);
});

it.each(['2023-02-29', '2024-13-01', '2024-1-1', '2024-01-011', '', null, 20240101])(
  '%s is no day',
  (text) => expect(fromLocalDay(text)).toBeUndefined(),
);

it('reads the day at the start of a longer text', () => {
  expect(toLocalDay(fromLocalDay('2024-03-31T23:59:00Z')!)).toBe('2024-03-31');
});

it('counts days by calendar, also over a change of the clock', () => {
  const moved = addDays(new Date(2024, 2, 30, 9), 2);
  expect([toLocalDay(moved), moved.getHours()]).toEqual(['2024-04-01', 9]);
});

it.each([
  { born: new Date(1990, 5, 10), age: 36 },
  { born: new Date(1990, 5, 11), age: 35 },
  { born: new Date(1990, 6, 1), age: 35 },
])('counts completed years since $born', ({ born, age }) => {
  expect(ageOn(new Date(2026, 5, 10), born)).toBe(age);
});

it('writes dates as servers and people read them', () => {
  expect(toResultDate(new Date(Date.UTC(2024, 2, 5, 7, 8, 9)))).toBe('05/03/2024 07:08:09');
  expect(toLocalResultDate(new Date(2024, 2, 5, 7, 8, 9))).toBe('05/03/2024 07:08:09');
  expect(toLongDate(new Date(1990, 2, 5), 'en')).toBe('March 5, 1990');
});

it.each([
  ['05/03/2026 10:09:08', '2026-03-05T10:09:08.000Z'],
  ['05/13/2026 10:09:08', undefined],
  ['2026-03-05', undefined],
])('reads the date of a result: %s', (text, date) =>
  expect(fromResultDate(text)?.toISOString()).toBe(date),
);
