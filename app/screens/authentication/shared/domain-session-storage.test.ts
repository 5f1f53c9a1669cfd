import { beforeEach, expect, it } from 'vitest';
import { DomainSessionStorage } from './domain-session-storage';

const registration = new DomainSessionStorage('qrv-registration-*');
const details = new DomainSessionStorage('qrv-details-*');

beforeEach(() => {
  registration.clearAllValues();
  details.clearAllValues();
});

it('shares the values of a domain, and clears no other', () => {
  details.storeStringWithKey('email', 'robin@example.com');
  new DomainSessionStorage('qrv-registration-*').storeStringWithKey('email', 'anna@example.com');
  expect(registration.stringWithKey('email')).toBe('anna@example.com');

  registration.clearAllValues();
  expect(registration.stringWithKey('email')).toBeUndefined();
  expect(details.stringWithKey('email')).toBe('robin@example.com');
});

it('gives dates and birthdays back as they were', () => {
  const instant = new Date('2026-03-29T01:30:00.123Z');
  registration.storeDateWithKey('seen', instant);
  expect(registration.dateWithKey('seen')).toEqual(instant);

  registration.storeBirthdayWithKey('birthday', new Date(1990, 2, 5, 23, 59));
  expect(registration.stringWithKey('birthday')).toBe('03/05/1990');
  expect(registration.birthdayWithKey('birthday')).toEqual(new Date(1990, 2, 5));
});

it.each([undefined, 5, '1990-03-05', '02/30/1990', '3/5/1990'])(
  'reads no birthday in %s',
  (value) => {
    registration.storeWithKey('birthday', value);
    expect(registration.birthdayWithKey('birthday')).toBeUndefined();
  },
);
