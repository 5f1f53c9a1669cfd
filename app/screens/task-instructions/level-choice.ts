import { computed, signal } from '@angular/core';
import { TrainingTaskState } from '../../core/records/training-task-state';

/** The level at which a game will start: the user's own, unless a tester picks another. */
export class LevelChoice {
  /** As "<level>.<sublevel>", in the order of the game. */
  readonly levels = signal<readonly string[]>([]);
  readonly index = signal(0);
  readonly maximum = computed(() => Math.max(0, this.levels().length - 1));
  private hasBeenPicked = false;

  /** Where the slider stands before anybody has touched it. */
  showLevelOf({ level, sublevel }: TrainingTaskState): void {
    const index = this.levels().indexOf(`${level}.${sublevel}`);
    if (index >= 0 && !this.hasBeenPicked) this.index.set(index);
  }

  pick(index: number): void {
    this.index.set(index);
    this.hasBeenPicked = true;
  }

  readonly label = (index: number): string => this.levels()[index] ?? '1.0';

  /** A copy: other screens hold the same state. */
  applyTo(state: TrainingTaskState): TrainingTaskState {
    const picked = this.hasBeenPicked && this.levels()[this.index()];
    if (!picked) return state;

    const [level, sublevel] = picked.split('.').map(Number);
    const { key, score, lastSessionTimestamp } = state;
    return Object.assign(new TrainingTaskState(key, level, sublevel, score, lastSessionTimestamp), {
      userDidSelectLevel: true,
    });
  }
}
