import { MatDateFormats } from '@angular/material/core';
import { fromLocalDay, toLocalDay } from '../../../core/dates';

export const earliestBirthday = new Date(1900, 0, 1);

/** Keeps the time of day, so whoever reaches the age today is old enough. */
export function latestBirthday(minimumAge: number, now = new Date()): Date {
  const latest = new Date(now);
  latest.setFullYear(now.getFullYear() - minimumAge);
  return latest;
}

/** Local midnight of the day that a native picker answers with, as a date, a number or a text. */
export function toBirthday(picked: unknown): Date | undefined {
  if (picked === null || picked === undefined || picked === '') return undefined;
  // A day without a time would be read as midnight in Greenwich.
  if (typeof picked === 'string' && /^\d{4}-\d{2}-\d{2}$/.test(picked)) return fromLocalDay(picked);

  const date = new Date(picked as string | number | Date);
  return Number.isNaN(date.getTime()) ? undefined : fromLocalDay(toLocalDay(date));
}

const longDate = { year: 'numeric', month: 'long', day: 'numeric' } as const;

export const birthdayFormats: MatDateFormats = {
  parse: { dateInput: longDate },
  display: {
    dateInput: longDate,
    monthYearLabel: { year: 'numeric', month: 'short' },
    dateA11yLabel: longDate,
    monthYearA11yLabel: { year: 'numeric', month: 'long' },
  },
};
