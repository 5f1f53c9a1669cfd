/** The level changes of a run. */
export class LevelEvolution {
  readonly changes: readonly { level: number; sublevel: number }[] = [];
}
