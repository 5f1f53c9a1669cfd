import type { AssessmentResultVariable } from '#host-contract/task-reports';
import { norms, scored } from '#task-framework/classic/first-generation/results';

/** One digit, or a whole sequence. */
export interface Response {
  isCorrect: boolean;
  /** Milliseconds; missing for the first digit after a help. */
  time?: number;
}

const MEMORY = ['WORKING_MEMORY', 'AUDITORY_SHORT_TERM_MEMORY', 'SHORT_TERM_MEMORY'];

/** The results that count for skills, in their order: lowest, average and highest value, and weight. */
export const SCORED_VARIABLES = {
  AVG_RT_IT_18D: norms(703.49, 1369.6, 6206, -0.86456, ['RESPONSE_TIME']),
  AVG_RT_IT_18D_AVRT: norms(-1695.17, 1058, 5511.8, -0.8649, ['PROCESSING_SPEED']),
  AVG_RT_SER_18D: norms(4176.67, 7507.6, 41036.8, -0.77123, ['RESPONSE_TIME']),
  AVG_RT_SER_18D_AVRT: norms(2232.4, 7196, 40041.55, -0.72514, ['PROCESSING_SPEED']),
  ACC_SER_18D: norms(25, 64.7, 100, -0.86418, MEMORY),
  ACC_IT_18D: norms(41.67, 81.3, 100, 0.58, MEMORY),
  MAX1_18D: norms(2, 6.7, 10, 0.81745, MEMORY.slice(1)),
  AVG_N_18D: norms(2, 6.6, 10, 0.95315, MEMORY),
};

const correct = (list: readonly Response[]) => list.filter(({ isCorrect }) => isCorrect);

/** In percent. */
export const accuracyOf = (list: readonly Response[]) =>
  list.length > 0 ? (100 * correct(list).length) / list.length : 0;

/** Nothing when no answer was right. A time that is missing counts as 0: the norms were made so. */
function meanTime(list: readonly Response[]): number | undefined {
  const times = correct(list).map(({ time = 0 }) => time);
  return times.length > 0 ? times.reduce((sum, ms) => sum + ms) / times.length : undefined;
}

/** `span` is the longest sequence that was answered right. */
export function buildResults(
  digits: readonly Response[],
  sequences: readonly Response[],
  span: number,
): AssessmentResultVariable[] {
  const digitTime = meanTime(digits);
  const sequenceTime = meanTime(sequences);
  const values: Record<keyof typeof SCORED_VARIABLES, number> = {
    AVG_RT_IT_18D: digitTime ?? 6206,
    AVG_RT_IT_18D_AVRT: digitTime ?? 5511.8,
    AVG_RT_SER_18D: sequenceTime ?? 7507.6,
    AVG_RT_SER_18D_AVRT: sequenceTime ?? 7196,
    ACC_SER_18D: accuracyOf(sequences),
    ACC_IT_18D: accuracyOf(digits),
    MAX1_18D: span,
    AVG_N_18D: span,
  };
  return [
    ...Object.entries(SCORED_VARIABLES).map(([id, variable]) =>
      scored(id, values[id as keyof typeof values], variable),
    ),
    { id: 'ANSWERS18_ALL', value: sequences.map(({ isCorrect }) => isCorrect).join() },
    { id: 'RT18_ALL', value: digits.map(({ time }) => time).join() },
  ];
}
