import { passed } from '#task-framework/classic/times';
import type { WordLook } from './raw-data';

/** Ball and cursor are looked at so long after a word has come, and after a press. */
export const LOOK_DELAY_MS = 200;

/** Notes where ball and cursor are a moment after each event of one kind. */
export class LateLooks {
  readonly looks: WordLook[] = [];
  private eventAt = Infinity;

  /** Times are on the page's steady clock. */
  expect(eventAt: number): void {
    this.eventAt = eventAt;
  }

  /** Called in each step. */
  look(now: number, look: WordLook): void {
    if (passed(this.eventAt, now) < LOOK_DELAY_MS) return;
    this.looks.push(look);
    this.eventAt = Infinity;
  }
}
