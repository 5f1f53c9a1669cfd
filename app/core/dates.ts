const two = (n: number) => String(n).padStart(2, '0');
const four = (n: number) => String(n).padStart(4, '0');

/** "YYYY-MM-DD" of the local calendar. */
export function toLocalDay(date: Date): string {
  return `${four(date.getFullYear())}-${two(date.getMonth() + 1)}-${two(date.getDate())}`;
}

/** Local midnight of the day that the text begins with; nothing for a day that doesn't exist. */
export function fromLocalDay(text: unknown): Date | undefined {
  const match = typeof text === 'string' && /^(\d{4})-(\d{2})-(\d{2})(?!\d)/.exec(text);
  if (!match) return undefined;

  const date = new Date(2000, 0, 1);
  date.setFullYear(Number(match[1]), Number(match[2]) - 1, Number(match[3]));
  return toLocalDay(date) === match[0] ? date : undefined;
}

/** By calendar: a day may have 23 or 25 hours. */
export function addDays(date: Date, days: number): Date {
  const moved = new Date(date);
  moved.setDate(moved.getDate() + days);
  return moved;
}

/** In whole years. */
export function ageOn(day: Date, birthday: Date): number {
  const isBeforeBirthday =
    day.getMonth() < birthday.getMonth() ||
    (day.getMonth() === birthday.getMonth() && day.getDate() < birthday.getDate());
  return day.getFullYear() - birthday.getFullYear() - (isBeforeBirthday ? 1 : 0);
}

/** "dd/MM/yyyy HH:mm:ss" in UTC, as results carry it. */
export function toResultDate(date: Date): string {
  const day = `${two(date.getUTCDate())}/${two(date.getUTCMonth() + 1)}/${date.getUTCFullYear()}`;
  return `${day} ${two(date.getUTCHours())}:${two(date.getUTCMinutes())}:${two(date.getUTCSeconds())}`;
}

/** Reads that form; nothing for any other text. */
export function fromResultDate(text = ''): Date | undefined {
  const parts = /^(\d\d)\/(\d\d)\/(\d{4}) (\d\d:\d\d:\d\d)$/.exec(text);
  const date = new Date(parts ? `${parts[3]}-${parts[2]}-${parts[1]}T${parts[4]}Z` : NaN);
  return Number.isNaN(date.getTime()) ? undefined : date;
}

/** The same form in the device's own time. */
export function toLocalResultDate(date: Date): string {
  return toResultDate(new Date(date.getTime() - date.getTimezoneOffset() * 60_000));
}

/** "March 5, 1990". */
export function toLongDate(date: Date, locale = 'en'): string {
  return new Intl.DateTimeFormat(locale, { dateStyle: 'long' }).format(date);
}
