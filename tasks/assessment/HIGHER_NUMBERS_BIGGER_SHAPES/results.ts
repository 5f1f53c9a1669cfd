/*
 * Reduces the answers to tallies of number and time, and derives the scored results and the plain
 * counts from these. Tallies are split into congruous and incongruous trials, over the whole run
 * and by part. A ratio over an empty tally is NaN; the scored values replace it by fixed
 * fallbacks, while the plain sums are simply 0.
 */
import type { AssessmentResultVariable } from '#host-contract/task-reports';
import { scored } from '#task-framework/classic/first-generation/results';
import type { Side, Trial } from './trials';
import { SCORED_VARIABLES } from './variables';

export interface Answer {
  trial: Trial;
  /** Missing when the player needed the help for the first trial. */
  type?: Side | 'BACKGROUND' | 'TIMEOUT';
  isCorrect: boolean;
  /** Milliseconds from the frame that showed the trial, without pauses; missing without a tap. */
  responseTime?: number;
  /** The same with the pauses. */
  wallTime?: number;
}

interface Tally {
  count: number;
  correct: number;
  time: number;
  correctTime: number;
}

/**
 * An answer without a time adds 0 to the time but still counts in `count`.
 */
function tally(answers: readonly Answer[]): Tally {
  // Times have one decimal, but adding them leaves a tail of others.
  const timeOf = (list: readonly Answer[]) =>
    Math.round(10 * list.reduce((sum, { responseTime = 0 }) => sum + responseTime, 0)) / 10;
  const correct = answers.filter(({ isCorrect }) => isCorrect);
  return {
    count: answers.length,
    correct: correct.length,
    time: timeOf(answers),
    correctTime: timeOf(correct),
  };
}

const accuracy = ({ correct, count }: Tally) => (100 * correct) / count;
/** The norms were made with the number of all answers, not of the correct ones. */
const speed = ({ correctTime, count }: Tally) => correctTime / count;
/**
 * Replaces just NaN, so that a true 0 stays a result.
 */
const orElse = (value: number, fallback: number) => (Number.isNaN(value) ? fallback : value);

/** In percent. */
export const accuracyOf = (answers: readonly Answer[]) => orElse(accuracy(tally(answers)), 0);

/** The results, practice included. */
export function buildResults(answers: readonly Answer[]): AssessmentResultVariable[] {
  // Compared with undefined because 0 is a part of its own; a plain truth test would take it for
  // the whole run.
  const split = (part?: Trial['part']) => {
    const inScope = answers.filter(({ trial }) => part === undefined || trial.part === part);
    return {
      congruous: tally(inScope.filter(({ trial }) => trial.isCongruous)),
      incongruous: tally(inScope.filter(({ trial }) => !trial.isCongruous)),
    };
  };
  // Below zero for `speed` when the incongruous trials have the larger value: 500 - 800 = -300. If
  // either kind has no trials, the difference is NaN.
  const difference = (of: typeof accuracy, { congruous, incongruous } = split()) =>
    of(congruous) - of(incongruous);

  const all = tally(answers);
  // Without a correct answer this is 0 / 0. The `||` below turns NaN into the fallback, and would
  // do the same with a mean of 0.
  const meanTime = all.correctTime / all.correct;
  const values: Record<keyof typeof SCORED_VARIABLES, number> = {
    ACC_ALL_063: accuracyOf(answers),
    RT_CRCT_063: meanTime || 2691.05,
    RT_CRCT_063_AVRT: meanTime || 3419.82,
    ACC_DIFF2_063: orElse(difference(accuracy), -90.7),
    RT_DIFF4_063: orElse(difference(speed, split(0)), 0),
    RT_DIFF2_063: orElse(difference(speed), 0),
    ACC_DIFF3_063: orElse(difference(accuracy, split(1)), -100),
  };

  // The ids count the parts the other way round.
  const scopes = [
    { end: '', ...split() },
    { end: '_LEVEL_1', ...split(1) },
    { end: '_LEVEL_2', ...split(0) },
  ];
  // The order of the keys is the order of the report, which the tests check. In the joined texts a
  // missing time leaves an empty place, so both keep one place for each answer.
  const plain = {
    ...listed(scopes, ({ end, congruous, incongruous }) => ({
      [`QUESTIONS_WITH_DISCREPANCY${end}`]: incongruous.count,
      [`QUESTIONS_WITHOUT_DISCREPANCY${end}`]: congruous.count,
    })),
    CORRECT_ANSWERS: all.correct,
    TOTAL_CORRECT_ANSWERS_RESPONSE_TIME: all.correctTime,
    TOTAL_RESPONSE_TIME: all.time,
    ...listed(scopes, ({ end, congruous, incongruous }) => ({
      [`TOTAL_RESPONSE_TIME_WITH_DISCREPANCY_CORRECT${end}`]: incongruous.correctTime,
      [`TOTAL_RESPONSE_TIME_WITHOUT_DISCREPANCY_CORRECT${end}`]: congruous.correctTime,
      [`TOTAL_CORRECT_ANSWERS_WITH_DISCREPANCY${end}`]: incongruous.correct,
      [`TOTAL_CORRECT_ANSWERS_WITHOUT_DISCREPANCY${end}`]: congruous.correct,
    })),
    RT63_ALL: answers.map(({ responseTime }) => responseTime).join(),
    ANSWERS63_ALL: answers.map(({ isCorrect }) => isCorrect).join(),
  };
  // Scored results come first, in the order of SCORED_VARIABLES; `values` is merely looked up by
  // id.
  return [
    ...Object.entries(SCORED_VARIABLES).map(([id, norms]) =>
      scored(id, values[id as keyof typeof values], norms),
    ),
    ...Object.entries(plain).map(([id, value]) => ({ id, value })),
  ];
}

/**
 * Merges the entries scope by scope, so the ids of one scope stand together. The `end` of each
 * scope keeps its ids from overwriting those of another.
 */
const listed = <T>(list: readonly T[], entries: (item: T) => Record<string, number>) =>
  Object.assign({}, ...list.map(entries)) as Record<string, number>;
