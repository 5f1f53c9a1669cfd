import type { AssessmentResultVariable } from '#host-contract/task-reports';
import { scored } from '#task-framework/classic/first-generation/results';
import type { Course } from './course';
import { SCORED_VARIABLES } from './variables';

/** To one place of a sequence, or to the whole of it. */
export interface Response {
  isCorrect: boolean;
  /** Milliseconds without pauses. Missing from the response that follows the help. */
  time?: number;
}

/** What the player has done in a run. */
export interface Responses {
  trialResponses: readonly Response[];
  seriesResponses: readonly Response[];
}

/** A mean or an accuracy without data. */
const MAX_PENALTY_TIME = 6000;

/** In percent; no number without responses. */
const shareOfCorrect = (responses: readonly Response[]) =>
  (100 * responses.filter(({ isCorrect }) => isCorrect).length) / responses.length;

function meanTimeOfCorrect(responses: readonly Response[]): number {
  const times = responses.flatMap(({ isCorrect, time }) =>
    isCorrect && time !== undefined ? [time] : [],
  );
  return times.reduce((sum, time) => sum + time, 0) / times.length;
}

/** In percent. */
export const accuracyOf = (responses: readonly Response[]) => shareOfCorrect(responses) || 0;

export function buildResults(
  { trialResponses, seriesResponses }: Responses,
  { levelOneMaxRememberedFlowers: span1, levelTwoMaxRememberedFlowers: span2 }: Course,
): AssessmentResultVariable[] {
  const itemTime = meanTimeOfCorrect(trialResponses);
  const seriesTime = meanTimeOfCorrect(seriesResponses);
  const values: Record<keyof typeof SCORED_VARIABLES, number> = {
    MAX1_18C: span1,
    MAX2_18C: span2,
    AVG_N_18C: (span1 + span2) / 2,
    AVG_RT_IT_18C: itemTime,
    AVG_RT_IT_18C_AVRT: itemTime,
    AVG_RT_SER_18C: seriesTime,
    AVG_RT_SER_18C_AVRT: seriesTime,
    ACC_SER_18C: shareOfCorrect(seriesResponses),
    ACC_IT_18C: shareOfCorrect(trialResponses),
  };
  const list = (responses: readonly Response[]) =>
    responses.map(({ isCorrect }) => isCorrect).join();
  return [
    ...Object.entries(SCORED_VARIABLES).map(([id, norms]) => {
      const value = values[id as keyof typeof values];
      return scored(id, Number.isNaN(value) ? MAX_PENALTY_TIME : value, norms);
    }),
    { id: 'TOTAL_SERIES_OK_WRONG', value: list(seriesResponses) },
    { id: 'TOTAL_ITEMS_OK_WRONG', value: list(trialResponses) },
    { id: 'ANSWERS18_ALL', value: list(trialResponses) },
    { id: 'RT18_ALL', value: trialResponses.map(({ time }) => time).join() },
  ];
}
