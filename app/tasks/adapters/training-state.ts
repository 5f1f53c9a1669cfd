import { TaskEndType } from '../../core/records/task-end-type';

/** What the score bar of a game shows. */
export class State {
  score = 0;
  /** From 1. */
  level = 1;
  /** From 0. */
  sublevel = 0;
  timeLeftInSeconds?: number;
  timePlayedInSeconds?: number;
  timeIsCountdown = true;
  forceScoreBar?: boolean;

  constructor(fields: Partial<State> = {}) {
    Object.assign(this, fields);
  }
}

/** How a game ended. */
export class EndState extends State {
  constructor(
    state: State,
    /** Seconds of play. */
    readonly taskDurationInSeconds: number,
    readonly endType: TaskEndType,
    /** Comes back to the game at its next start. */
    readonly userData?: string,
  ) {
    super(state);
  }
}
