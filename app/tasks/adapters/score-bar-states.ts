import type { AccuracyItemsType, AccuracyRecord } from '#host-contract/task-reports';

/** What the score bar of a test shows. Each kind of report has its own class. */
export abstract class ScoreBarState {
  readonly score: number;
  /** Stands in the place of the score while the user practises. */
  readonly message?: string;

  protected constructor(
    record: AccuracyRecord,
    /** A plain count where the test counts items. */
    readonly timeInSeconds = toNumber(record.items),
    readonly targetScore = 100,
  ) {
    this.score = toNumber(record.accuracy);
    if (record.learning) this.message = record.learningMessage;
  }

  get showScoreAsPercentage(): boolean {
    return this.targetScore === 100;
  }
}

export class StepsState extends ScoreBarState {
  static stateFromObject(record: AccuracyRecord): StepsState {
    return new StepsState(record, toNumber(record.items) / 1000, targetOf(record));
  }
}

export class TimeOutState extends ScoreBarState {
  static stateFromObject(record: AccuracyRecord): TimeOutState {
    return new TimeOutState(record);
  }
}

export class CountDownState extends ScoreBarState {
  readonly countingItems: boolean;
  readonly isDexterity: boolean;
  readonly isNumberOfSteps: boolean;

  private constructor(record: AccuracyRecord) {
    const { items, itemsStart, learning, subtitle, title } = record;
    // The time doesn't run while the user practises.
    super(record, (learning && toNumber(itemsStart)) || toNumber(items));
    this.countingItems = subtitle === 'ITEMS';
    this.isDexterity = title?.toLowerCase() === 'dexterity';
    this.isNumberOfSteps = title?.toLowerCase() === 'steps';
  }

  static stateFromObject(record: AccuracyRecord): CountDownState {
    return new CountDownState(record);
  }
}

export class ItemsState extends ScoreBarState {
  static stateFromObject(record: AccuracyRecord): ItemsState {
    return new ItemsState(record, toNumber(record.items), targetOf(record));
  }
}

const makeState = new Map<AccuracyItemsType, (record: AccuracyRecord) => ScoreBarState>([
  ['SECONDS_CONSUMED', StepsState.stateFromObject],
  ['SECONDS_COUNTDOWN', TimeOutState.stateFromObject],
  ['COUNTDOWN', CountDownState.stateFromObject],
  ['ITEMS_LEFT', ItemsState.stateFromObject],
]);

/** Nothing for a record of a kind that the score bar doesn't know. */
export function scoreBarStateOf(record: AccuracyRecord): ScoreBarState | undefined {
  return makeState.get(record.itemsType)?.(record);
}

const targetOf = ({ accuracyTotal }: AccuracyRecord) => toNumber(accuracyTotal ?? 100);

/** Older tests send some numbers as texts. */
function toNumber(value: unknown): number {
  const number = typeof value === 'string' ? parseInt(value, 10) : Number(value);
  return Number.isFinite(number) ? number : 0;
}
