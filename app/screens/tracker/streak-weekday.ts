import { addDays, toLocalDay } from '../../core/dates';

const names = ['Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat', 'Sun'];

/** One day of the week that today belongs to. */
export class StreakWeekday {
  /** `weekIndex` is 1 on Monday and 7 on Sunday. A day without a value is still to come. */
  constructor(
    readonly weekIndex: number,
    readonly didTrain?: boolean,
  ) {}

  static week(): StreakWeekday[] {
    return names.map((_, index) => new StreakWeekday(index + 1));
  }

  get name(): string {
    return names[this.weekIndex - 1];
  }

  /** "YYYY-MM-DD" */
  get stringDate(): string {
    const today = new Date();
    const weekIndexOfToday = today.getDay() || 7;
    return toLocalDay(addDays(today, this.weekIndex - weekIndexOfToday));
  }

  get cssClass(): 'activityDay' | 'noActivityDay' | 'futureDay' {
    if (typeof this.didTrain !== 'boolean') return 'futureDay';
    return this.didTrain ? 'activityDay' : 'noActivityDay';
  }

  /** Keeps its value when the sessions say nothing about this day. */
  withStatusFrom(sessions: ReadonlyMap<string, boolean>): StreakWeekday {
    const didTrain = sessions.get(this.stringDate);
    return didTrain === undefined ? this : new StreakWeekday(this.weekIndex, didTrain);
  }
}
