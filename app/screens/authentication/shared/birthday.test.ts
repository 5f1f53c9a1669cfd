import { expect, it } from 'vitest';
import { latestBirthday, toBirthday } from './birthday';

it.each([
  { now: new Date(2026, 5, 10, 9), born: new Date(2008, 5, 10), isOldEnough: true },
  { now: new Date(2026, 5, 10, 9), born: new Date(2008, 5, 11), isOldEnough: false },
  // There is no 29 February 18 years before a leap year.
  { now: new Date(2028, 1, 29, 9), born: new Date(2010, 2, 1), isOldEnough: true },
  { now: new Date(2028, 1, 29, 9), born: new Date(2010, 2, 2), isOldEnough: false },
])('on $now, born on $born: $isOldEnough', ({ now, born, isOldEnough }) => {
  expect(born <= latestBirthday(18, now)).toBe(isOldEnough);
});

it.each([
  { picked: '1990-03-05', birthday: new Date(1990, 2, 5) },
  { picked: new Date(1990, 2, 5, 17, 45), birthday: new Date(1990, 2, 5) },
  { picked: 'Mon Mar 05 1990 17:45:00', birthday: new Date(1990, 2, 5) },
  { picked: 'cancelled', birthday: undefined },
  { picked: null, birthday: undefined }, // As a number it would be 1 January 1970.
])('takes $birthday from a picker that answers $picked', ({ picked, birthday }) => {
  expect(toBirthday(picked)).toEqual(birthday);
});
