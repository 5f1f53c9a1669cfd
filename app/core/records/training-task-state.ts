import type { Position } from '#host-contract/task-actions';

/** Where a user stands in a training game. */
export class TrainingTaskState {
  /** True only when a tester chose the level; such a run stores no result. */
  userDidSelectLevel = false;
  /** The server has been asked. Otherwise the user may stand higher by now, on another device. */
  isConfirmed = false;

  constructor(
    readonly key: string,
    public level = 1,
    public sublevel = 0,
    public score = 0,
    public lastSessionTimestamp?: string,
  ) {}

  static initFromDeserializedObject(stored: TrainingTaskState): TrainingTaskState {
    return Object.assign(new TrainingTaskState(stored.key), stored, {
      userDidSelectLevel: stored.userDidSelectLevel === true,
    });
  }
}

export function isAbove(a: Position, b: Position): boolean {
  return a.level === b.level ? a.sublevel > b.sublevel : a.level > b.level;
}
