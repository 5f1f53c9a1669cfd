import { addDays, toLocalDay } from '../dates';

/** On which of the last days the user trained. */
export class WeeklyStreak {
  readonly numberOfDays = 8;
  /** From the local day "YYYY-MM-DD" to the day's value. */
  sessions = new Map<string, boolean>();

  constructor() {
    this.fill(Array.from({ length: this.numberOfDays }, () => false));
  }

  static initDefault(): WeeklyStreak {
    return new WeeklyStreak();
  }

  /** Takes the server's list, oldest first; its last value is today's. */
  static initByRestResponse(days: readonly boolean[]): WeeklyStreak {
    const streak = new WeeklyStreak();
    streak.sessions.clear();
    streak.fill(days);
    return streak;
  }

  static initFromDeserializedObject(stored: { sessions: [string, boolean][] }): WeeklyStreak {
    const streak = new WeeklyStreak();
    streak.sessions = new Map(stored.sessions);
    return streak;
  }

  /** A map doesn't survive JSON. */
  toJSON(): { sessions: [string, boolean][] } {
    return { sessions: [...this.sessions] };
  }

  private fill(days: readonly boolean[]): void {
    const today = new Date();
    days
      .slice(-this.numberOfDays)
      .forEach((value, i, all) =>
        this.sessions.set(toLocalDay(addDays(today, i + 1 - all.length)), value),
      );
  }
}
