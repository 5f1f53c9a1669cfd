import { toResultDate } from '../dates';
import { LevelEvolution } from './level-evolution';
import { SessionType } from './session-type';
import { TaskEndType } from './task-end-type';

/** The result of one finished training game. */
export class TrainingTaskResult {
  readonly timestamp: string;
  /** By the server. A run that began from a guess must not lower the level of its user. */
  isStartConfirmed = false;

  constructor(
    readonly taskKey: string,
    readonly level: number,
    readonly sublevel: number,
    readonly score: number,
    readonly targetScore: number,
    readonly taskDurationInSeconds: number,
    readonly sessionType: SessionType,
    readonly sessionKey: string | undefined,
    readonly endType: TaskEndType,
    date: Date,
    readonly levelEvolution = new LevelEvolution(),
    readonly userData = '',
    readonly isLastTaskOfCustomTrainingSession = false,
  ) {
    this.timestamp = toResultDate(date);
  }

  static initFromDeserializedObject(stored: TrainingTaskResult): TrainingTaskResult {
    return Object.assign(Object.create(TrainingTaskResult.prototype), stored);
  }
}
