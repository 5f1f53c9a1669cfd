import type { AssessmentResultVariable } from '#host-contract/task-reports';
import { norms, scored } from '#task-framework/classic/first-generation/results';
import type { Trial } from './trials';

export interface Answer {
  trial: Trial;
  /** Missing after a time-out. */
  isCorrect?: boolean;
  /** Milliseconds from the frame that showed the cards, without pauses. */
  responseTime: number;
}

/** The results that count for skills: lowest, average and highest value, and weight. */
export const SCORED_VARIABLES = {
  RT_COR22A: norms(1132.5, 3491.8, 13368.9, -0.48705, [
    'RESPONSE_TIME',
    'VISUAL_SCANNING',
    'RECOGNITION',
  ]),
  RT_COR22A_AVRT: norms(-272.6, 3180.2, 12639.48, -0.63445, ['PROCESSING_SPEED']),
  ACC22A: norms(16.67, 76.8, 100, 0.63, [
    'WORKING_MEMORY',
    'SPATIAL_PERCEPTION',
    'VISUAL_SCANNING',
    'VISUAL_MEMORY',
    'RECOGNITION',
  ]),
  RTALL22A: norms(1362.25, 3690.7, 15680.9, -0.67741, ['VISUAL_SCANNING']),
};

/** The slowest that the norms know stands in for a missing time. */
const SLOWEST_MS = 13368.9;

const measured = (answers: readonly Answer[]) => answers.filter(({ trial }) => trial.isMeasured);
const mean = (values: readonly number[]) =>
  values.reduce((sum, value) => sum + value, 0) / values.length;

/** In percent of the measured answers. */
export function accuracyOf(all: readonly Answer[]): number {
  const answers = measured(all);
  return (100 * answers.filter(({ isCorrect }) => isCorrect).length) / answers.length || 0;
}

export function buildResults(all: readonly Answer[]): AssessmentResultVariable[] {
  const answers = measured(all);
  const times = answers.map(({ responseTime }) => responseTime);
  const correctTimes = answers
    .filter(({ isCorrect }) => isCorrect)
    .map(({ responseTime }) => responseTime);
  const correctTime = mean(correctTimes) || SLOWEST_MS;

  return [
    scored('RTALL22A', mean(times) || SLOWEST_MS, SCORED_VARIABLES.RTALL22A),
    scored('RT_COR22A', correctTime, SCORED_VARIABLES.RT_COR22A),
    scored('RT_COR22A_AVRT', correctTime, SCORED_VARIABLES.RT_COR22A_AVRT),
    scored('ACC22A', accuracyOf(answers), SCORED_VARIABLES.ACC22A),
    { id: 'RT22_ALL', value: times.join() },
    { id: 'RT_COR22A_ARRAY', value: correctTimes.join() },
    { id: 'ANSWERS22_ALL', value: answers.map(({ isCorrect }) => isCorrect).join() },
  ];
}
