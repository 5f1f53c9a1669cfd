/*
 * Turns the answers of a run into what is reported: a list of result variables and a list of raw
 * data. Practice words are told apart by `isTutorial` and count in the times but not in the
 * accuracy. `accuracyOf` gives the running value during play, `buildResults` the final one, and
 * they divide by different numbers.
 */
import type { AssessmentResultVariable } from '#host-contract/task-reports';
import { type WordAnswer, isPress } from '#task-framework/classic/colour-words/answers';
import { addWordData } from '#task-framework/classic/colour-words/raw-data';
import { type ColourWord, MEASURED_WORDS } from '#task-framework/classic/colour-words/words';
import { RawData } from '#task-framework/classic/first-generation/results';
import { mean } from '#task-framework/classic/tracking/frame-data';

/** Reported when nobody pressed at the right time. */
const NO_TIME_MS = 2050.66;

const measured = (answers: readonly WordAnswer[]) => answers.filter(({ word }) => !word.isTutorial);
const countRight = (answers: readonly WordAnswer[]) =>
  answers.filter(({ isCorrect }) => isCorrect).length;

/** Of the measured words answered so far, in percent. */
export function accuracyOf(answers: readonly WordAnswer[]): number {
  // Divides by the words answered so far: 3 right out of 4 give 75, where `buildResults` with its
  // 16 measured words would give 18.75.
  const { length } = measured(answers);
  return length > 0 ? (100 * countRight(measured(answers))) / length : 0;
}

/** All but the accuracy includes the practice. */
export function buildResults(answers: readonly WordAnswer[]): AssessmentResultVariable[] {
  const counted = measured(answers);
  const times = (list: readonly WordAnswer[]) => list.map(({ responseTime }) => responseTime);
  // Time-outs and taps on the background are no presses: they are missing from the right and wrong
  // times, but not from the lists of all answers.
  const presses = answers.filter(({ userAction }) => isPress(userAction));
  const right = times(presses.filter(({ isCorrect }) => isCorrect));
  // Includes practice, so one wrong press there makes IMPULS029 1 while ACC029 can still be 100.
  const wrong = times(presses.filter(({ isCorrect }) => !isCorrect));
  const meanTime = right.length > 0 ? mean(right) : NO_TIME_MS;
  return [
    {
      id: 'ACC029',
      value: counted.length > 0 ? (100 * countRight(counted)) / MEASURED_WORDS : undefined,
    },
    { id: 'IMPULS029', value: wrong.length },
    { id: 'RTCORRECT029_AVRT', value: meanTime },
    { id: 'RTCORRECT029', value: meanTime },
    { id: 'RTCORRECT029_ARRAY', value: right.join() },
    { id: 'RTWRONG029_ARRAY', value: wrong.join() },
    { id: 'RT29_ALL', value: times(answers).join() },
    { id: 'ANSWERS29_ALL', value: answers.map(({ isCorrect }) => isCorrect).join() },
  ];
}

const VERSION = 2021.1;

export interface Run {
  presented: readonly ColourWord[];
  answers: readonly WordAnswer[];
  /** Seconds since the start, and since the first measured word. */
  seconds: number;
  measuredSeconds: number;
}

export function buildRawData({
  presented,
  answers,
  seconds,
  measuredSeconds,
}: Run): RawData['list'] {
  // This number becomes part of the ids, as in `version_40029_rd`.
  const data = new RawData('40029');
  data.value('version', VERSION);
  data.value('task_duration', seconds);
  data.value('measure_duration', measuredSeconds);
  addWordData(data, presented, answers);
  return data.list;
}
