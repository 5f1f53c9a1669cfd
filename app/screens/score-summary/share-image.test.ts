/*
 * Fixes that an assessment ignores the key, that NORMAL gets its short title, and that a missing
 * key means attention training, which has no picture of its own and falls back to focus.png.
 */
import { expect, it } from 'vitest';
import { shareSubject } from './share-image';

it.each([
  [false, 'SOLVARO_MEMORY_TRAINING', 'ASSESSMENT_AmPOr_TITLE', 'AmPOr.png'],
  [true, 'SOLVARO_MEMORY_TRAINING', 'TRAINING_NAME_SOLVARO_MEMORY_TRAINING', 'memory.png'],
  [true, 'NORMAL', 'TRAINING_NAME_NORMAL_SHORT', 'focus.png'],
  [true, undefined, 'TRAINING_NAME_SOLVARO_ATTENTION_TRAINING', 'focus.png'],
])('training session: %s, %s: %s with %s', (isTrainingSession, key, title, picture) => {
  expect(shareSubject(isTrainingSession, key)).toEqual({ title, picture });
});
