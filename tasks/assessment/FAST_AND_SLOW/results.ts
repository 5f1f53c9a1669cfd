import type { AssessmentResultVariable } from '#host-contract/task-reports';
import { mean } from '#task-framework/classic/tracking/frame-data';

export interface Answer {
  isCorrect: boolean;
  /** Milliseconds since the answer buttons could be seen; nothing when the time was up. */
  time?: number;
}

const GROUP_SIZE = 4;
/** Reported when no answer of a group was right: the longest time at one in four. */
const LEAST_EFFICIENCY = 28_000;

/** In percent. */
export const accuracyOf = (answers: readonly Answer[]) =>
  (100 * answers.filter(({ isCorrect }) => isCorrect).length) / answers.length;

/** The smaller, the better: the time that a right answer takes, divided by the share of right answers. */
function efficiencyOf(answers: readonly Answer[]): number {
  const times = answers.flatMap(({ isCorrect, time }) => (isCorrect ? time! : []));
  return times.length > 0 ? (mean(times) * answers.length) / times.length : LEAST_EFFICIENCY;
}

export function buildResults(answers: readonly Answer[]): AssessmentResultVariable[] {
  const groups: number[] = [];
  for (let first = 0; first < answers.length; first += GROUP_SIZE) {
    groups.push(efficiencyOf(answers.slice(first, first + GROUP_SIZE)));
  }
  return [
    { id: 'Efficiency126', value: mean(groups) },
    ...groups.map((value, index) => ({ id: `Efficiency126_${index + 1}`, value })),
  ];
}
