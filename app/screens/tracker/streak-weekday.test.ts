import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { WeeklyStreak } from '../../core/records/weekly-streak';
import { StreakWeekday } from './streak-weekday';

beforeEach(() => vi.useFakeTimers({ toFake: ['Date'] }));
afterEach(() => vi.useRealTimers());

const looks = { activityDay: 'x', noActivityDay: '-', futureDay: '.' };

it.each([
  { today: 'Wednesday', date: '2026-03-04T23:30', lastDays: 'xxxxx-xx', week: '-xx....' },
  { today: 'Monday', date: '2026-03-02T00:10', lastDays: '-------x', week: 'x......' },
  {
    today: 'Sunday, when clocks change',
    date: '2026-03-08T12:00',
    lastDays: 'xx--x-x-',
    week: 'x--x-x-',
  },
])('the week on a $today: $week', ({ date, lastDays, week }) => {
  vi.setSystemTime(new Date(date));
  const { sessions } = WeeklyStreak.initByRestResponse([...lastDays].map((day) => day === 'x'));

  const days = StreakWeekday.week().map((day) => day.withStatusFrom(sessions));

  expect(days.map((day) => looks[day.cssClass]).join('')).toBe(week);
});
