/** Where a user stands in a training game. */
export class TrainingTaskState {
  /** True only when a tester chose the level; such a run stores no result. */
  userDidSelectLevel = false;

  constructor(
    readonly key: string,
    public level = 1,
    public sublevel = 0,
    public score = 0,
    public lastSessionTimestamp?: string,
  ) {}
}
