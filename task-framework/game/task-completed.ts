import type { LevelOperation } from '../levels/positions';

/** How a board reports a scored action, and with `trial` the end of a trial. */
export interface TaskCompletedDetail {
  /** Name of the action. */
  key: string;
  /** Change of the score: a whole number, or a text that begins with one. */
  score: number | string;
  no_sound?: boolean;
  /** Seconds; true grants one. */
  extra_time?: number | boolean;
  trial: {
    complete: boolean;
    operation?: LevelOperation;
  };
}

/** The leading whole number of a score; 0 when there is none. */
export function scoreChange(score: unknown): number {
  const change = Number.parseInt(String(score), 10);
  return Number.isNaN(change) ? 0 : change;
}

/** What a report lacks, in the words of the log. */
export function missingInReport(detail: Partial<TaskCompletedDetail> | undefined): string[] {
  if (!detail) return ['Detail Task'];

  const missing = [];
  if (detail.key === undefined) missing.push('Key Task');
  if (detail.score === undefined) missing.push('Detail Score Task');
  if (!detail.trial) missing.push('Detail Trial');
  else if (detail.trial.complete === undefined) missing.push('Detail Trial Complete');
  return missing;
}
