import type { AssessmentResultVariable } from '#host-contract/task-reports';
import { mean } from '#task-framework/classic/tracking/frame-data';
import type { Answer } from './items';

/** The answer to a measured item. */
export interface Response {
  /** Milliseconds since the buttons could be seen. */
  time: number;
  /** The item was spoken. */
  audio: boolean;
  /** The right answer. */
  type: Answer;
  correct: boolean;
}

/** How long an answer may take; also reported as the time of right answers when there is none. */
export const TIMEOUT = 7000;

const onlyCorrect = (responses: readonly Response[]) => responses.filter(({ correct }) => correct);

/** In percent. Before the first answer nothing is wrong. */
export const accuracyOf = (responses: readonly Response[]) =>
  responses.length > 0 ? (100 * onlyCorrect(responses).length) / responses.length : 100;

export function buildResults(responses: readonly Response[]): AssessmentResultVariable[] {
  const pictures = responses.filter(({ audio }) => !audio);
  const spoken = responses.filter(({ audio }) => audio);
  const accuracyFor = (answer: Answer) =>
    accuracyOf(responses.filter(({ type }) => type === answer));
  const correctTime = meanTime(onlyCorrect(responses));
  return [
    { id: 'ACC060', value: accuracyOf(responses) },
    { id: 'ACC_PICTURE060', value: accuracyOf(pictures) },
    { id: 'ACC_SPOKEN060', value: accuracyOf(spoken) },
    { id: 'ACC_BTN2_060', value: accuracyFor('HEARD') },
    { id: 'ACC_BTN3_060', value: accuracyFor('NOT_SEEN_OR_HEARD') },
    { id: 'RTALL060', value: meanTime(responses) },
    { id: 'RTCORRECT060', value: correctTime },
    { id: 'RTCORRECT060_AVRT', value: correctTime },
    { id: 'RTCORRECT_PICTURE60', value: meanTime(onlyCorrect(pictures)) },
  ];
}

const meanTime = (responses: readonly Response[]) =>
  responses.length > 0 ? mean(responses.map(({ time }) => time)) : TIMEOUT;
