/*
 * Turns the counts, distances and answers of a run into the reported variables. Following the ball
 * and answering the words are judged apart, as the share of looks on the ball and the share of
 * right answers; just the overall accuracy takes the mean of both. Looks after words and presses
 * are judged by whether their distance is within the ball's width. Everything is worked out from
 * the run passed in, and nothing is kept between calls.
 */
import type { AssessmentResultVariable } from '#host-contract/task-reports';
import type { WordAnswer } from '#task-framework/classic/colour-words/answers';
import { norms, scored } from '#task-framework/classic/first-generation/results';
import { mean, sum } from '#task-framework/classic/tracking/frame-data';
import type { SkillScoreItem } from '#task-framework/core/metrics';
import { BALL_WIDTH } from './course';

export interface Run {
  /** How often regular looks found the cursor on the ball, and how often beside it. */
  inside: number;
  outside: number;
  /** From the ball to the cursor: at each look, a moment after each word, and after each press. */
  mouseDistances: readonly number[];
  /**
   * Uncut, as the rate on the ball is taken from the exact distances.
   */
  wordDistances: readonly number[];
  /**
   * Presses alone have an entry here, so the list may be shorter than that of the words.
   */
  pressDistances: readonly number[];
  /** To the measured words. */
  answers: readonly WordAnswer[];
}

const NORMS = {
  wordChange: norms(0, 51.3, 93.75, 0.869, ['SHIFTING', 'DIVIDED_ATTENTION', 'UPDATING']),
  press: norms(0, 48, 100, 0.823, ['SHIFTING', 'DIVIDED_ATTENTION']),
  tracking: norms(38.46, 96, 100, 0.706, ['INHIBITION', 'DIVIDED_ATTENTION', 'VISUAL_PERCEPTION']),
  time: norms(544, 905.9, 2416, -0.78537, ['DIVIDED_ATTENTION', 'UPDATING', 'RESPONSE_TIME']),
  speed: norms(-2025.6, 594.3, 1792.4, -0.65778, ['PROCESSING_SPEED']),
  delta: norms(-16.98, 6.8, 42.44, -0.541, ['DIVIDED_ATTENTION']),
  distance: norms(6.09, 19.5, 366.8, -0.07077, ['EYE_HAND_COORDINATION']),
};

/**
 * Caps the mean time of the right answers, and is also the upper end of that variable's range
 * below.
 */
const LONGEST_TIME_MS = 5894;
/** Reported when nobody pressed at the right time. */
const NO_TIME_MS = 900;

/**
 * The direction is 1 unless given; both time variables pass -1. One variable may stand for two
 * skills with another average in each, as ACC1_WORD_CHANGE021 does with 85 and 75, so its name
 * alone does not identify an entry.
 */
const variable = (
  skill: string,
  name: string,
  [min, max, average]: [min: number, max: number, average: number],
  direction = 1,
): SkillScoreItem => ({ skill, variable: name, min, max, average, direction });

/** For runs without the app: what counts for which skill. */
export const MEASURED_VARIABLES = [
  variable('SHIFTING', 'ACC1_SPACEBAR021', [0, 100, 71]),
  variable('SHIFTING', 'ACC1_WORD_CHANGE021', [0, 100, 85]),
  variable('DIVIDED_ATTENTION', 'ACC021_CORRECT_PERCENT', [1, 99, 90]),
  variable('DIVIDED_ATTENTION', 'ACC1_WORD_CHANGE021', [0, 100, 75]),
  variable('RESPONSE_TIME', 'RTCORRECT021', [143, LONGEST_TIME_MS, 1031], -1),
  variable('PROCESSING_SPEED', 'RTCORRECT021_AVRT', [-4838, 5704, 799]),
];

/**
 * Not rounded: 100 looks of 186 give 53.76. Before the first look it is 0 / 0, a NaN that the
 * accuracy below turns into 0.
 */
const percentInside = ({ inside, outside }: Run) => (100 * inside) / (inside + outside);
/**
 * Words let pass count as well: that is right for a word that asks for no press and wrong for one
 * that does.
 */
const percentRight = ({ answers }: Run) =>
  (100 * answers.filter(({ isCorrect }) => isCorrect).length) / answers.length;

/** The mean of both jobs, in percent; 0 before the first answer. */
export const accuracyOf = (run: Run) => (percentInside(run) + percentRight(run)) / 2 || 0;

/** How many of the distances end on the ball, in percent. */
const rateInsideBall = (distances: readonly number[]) =>
  (100 * distances.filter((distance) => distance <= BALL_WIDTH).length) / (distances.length || 1);

export function buildResults(run: Run): AssessmentResultVariable[] {
  const { answers, wordDistances, pressDistances } = run;
  // Words let pass have no press to time. They are left out of the times, the count of wrong
  // answers and ACC021B, but stay in the percentage of right answers.
  const answered = answers.filter(({ userAction }) => userAction !== 'timeout');
  const times = (list: readonly WordAnswer[]) => list.map(({ responseTime }) => responseTime);
  const right = times(answered.filter(({ isCorrect }) => isCorrect));
  const wrong = times(answered.filter(({ isCorrect }) => !isCorrect));
  // The length is checked first, as an empty list has no mean to report. Right answers after 800
  // and 1001 ms give 900.5. The cap applies to the mean alone: the array of times keeps a 9000 as
  // it is.
  const time = right.length > 0 ? Math.min(mean(right), LONGEST_TIME_MS) : NO_TIME_MS;
  // Cut to a whole percent, 53 for 100 of 186 looks, whereas the overall accuracy goes on with
  // 53.76.
  const tracking = Math.trunc(percentInside(run));
  // Cut before they are averaged and added, so mean and total rest on the same whole numbers. The
  // rates after words and presses use exact distances instead: 35.5 is off the ball, though the
  // array of word distances shows 35.
  const distances = run.mouseDistances.map(Math.trunc);
  // The share of tracking and the response time are each reported under two ids, scored by
  // different norms.
  return [
    { id: 'ACC021_CORRECT_PERCENT', value: percentRight(run) },
    { id: 'ACC1_WORD_CHANGE021_ARRAY', value: wordDistances.map(Math.trunc).join() },
    { id: 'ACC1_SPACEBAR021_ARRAY', value: pressDistances.join() },
    scored('ACC1_WORD_CHANGE021', rateInsideBall(wordDistances), NORMS.wordChange),
    scored('ACC1_SPACEBAR021', rateInsideBall(pressDistances), NORMS.press),
    scored('ACC021', tracking, NORMS.tracking),
    scored('RTCORRECT021', time, NORMS.time),
    scored('RTCORRECT021_AVRT', time, NORMS.speed),
    scored('DELTA_TRACKING021', tracking, NORMS.delta),
    scored('DIST_TOTAL021', mean(distances), NORMS.distance),
    { id: 'ACC021B', value: right.length / answered.length },
    { id: 'IMPULS021', value: wrong.length },
    { id: 'RTCORRECT021_ARRAY', value: right.join() },
    { id: 'RTWRONG021_ARRAY', value: wrong.join() },
    { id: 'TOTAL_DISTANCE', value: sum(distances) },
    { id: 'RT21_ALL', value: times(answered).join() },
    { id: 'ANSWERS21_ALL', value: answers.map(({ isCorrect }) => isCorrect).join() },
  ];
}
