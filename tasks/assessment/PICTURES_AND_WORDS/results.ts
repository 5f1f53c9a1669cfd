/*
 * Turns a list of answers into the reported values: the share and number of right ones, their mean
 * time, and the mean time of all answers.
 */
import type { AssessmentResultVariable } from '#host-contract/task-reports';
import { mean } from '#task-framework/classic/tracking/frame-data';

export interface Answer {
  /** Milliseconds since the answer buttons could be seen. */
  interval: number;
  correct: boolean;
}

/** Reported when no answer was right. */
const NO_TIME_MS = 10_000;

export const countCorrect = (answers: readonly Answer[]) =>
  answers.filter(({ correct }) => correct).length;

/**
 * Needs at least one answer, as the share divides by their number. 9 right of 12 give a share of
 * 75.
 */
export function buildResults(answers: readonly Answer[]): AssessmentResultVariable[] {
  const times = (list: readonly Answer[]) => list.map(({ interval }) => interval);
  const corrects = countCorrect(answers);
  const correctTime =
    corrects > 0 ? mean(times(answers.filter(({ correct }) => correct))) : NO_TIME_MS;
  return [
    { id: 'ACC64', value: (100 * corrects) / answers.length },
    { id: 'N_COR64', value: corrects },
    { id: 'RT_COR64', value: correctTime },
    { id: 'RT_COR64_AVRT', value: correctTime },
    { id: 'RT64', value: mean(times(answers)) },
  ];
}
