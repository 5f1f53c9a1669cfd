/*
 * Two tables tie the results of this test to skills. In both, response times count downwards, with
 * a negative weight or a direction of -1, while accuracies and spans count upwards. The second
 * table uses variable ids that are also keys of the first, so an id changed in one has to change
 * in the other. Their ranges are separate: MAX1_18C tops out at 8 in the first and at 10 in the
 * second.
 */
import { norms } from '#task-framework/classic/first-generation/results';
import type { SkillScoreItem } from '#task-framework/core/metrics';

/**
 * Shared by the two maximum spans and the sequence accuracy, so an edit here changes the skills of
 * three variables.
 */
const SPAN_SKILLS = ['PLANNING', 'VISUAL_SHORT_TERM_MEMORY', 'VISUAL_MEMORY', 'SHORT_TERM_MEMORY'];

/** The results that count for skills, in their order: lowest, average and highest value, and weight. */
export const SCORED_VARIABLES = {
  MAX1_18C: norms(2, 5.5, 8, 0.69, SPAN_SKILLS),
  MAX2_18C: norms(2, 5.4, 10, 0.59997, SPAN_SKILLS),
  AVG_N_18C: norms(2, 5.5, 8.5, 0.61, [
    'WORKING_MEMORY',
    'VISUAL_SHORT_TERM_MEMORY',
    'SHORT_TERM_MEMORY',
  ]),
  AVG_RT_IT_18C: norms(621.63, 1200.8, 5820.36, -0.82903, [
    'RESPONSE_TIME',
    'PLANNING',
    'SPATIAL_PERCEPTION',
    'VISUAL_MEMORY',
  ]),
  AVG_RT_IT_18C_AVRT: norms(-1766.73, 889.3, 5479.76, -0.91336, ['PROCESSING_SPEED']),
  AVG_RT_SER_18C: norms(3303.63, 5941.08, 24327.8, -0.72, ['PLANNING']),
  AVG_RT_SER_18C_AVRT: norms(3044.23, 5629.5, 23332.6, -0.81427, ['PROCESSING_SPEED']),
  ACC_SER_18C: norms(33.33, 59, 75, 0.68, SPAN_SKILLS),
  ACC_IT_18C: norms(48.48, 74.6, 95.45, 0.597, [
    'PLANNING',
    'VISUAL_SHORT_TERM_MEMORY',
    'SPATIAL_PERCEPTION',
    'VISUAL_MEMORY',
    'SHORT_TERM_MEMORY',
  ]),
};

/**
 * Spread into each row below, which keeps a row on one line.
 */
const scale = (min: number, average: number, max: number, direction: 1 | -1) => ({
  min,
  average,
  max,
  direction,
});

/** For hosts that run the test by itself. */
export const SKILL_SCORES: SkillScoreItem[] = [
  { skill: 'RESPONSE_TIME', variable: 'AVG_RT_IT_18C', ...scale(403, 1041, 5944, -1) },
  { skill: 'PLANNING', variable: 'ACC_IT_18C', ...scale(12, 74, 100, 1) },
  { skill: 'PLANNING', variable: 'ACC_SER_18C', ...scale(0, 62, 100, 1) },
  { skill: 'PLANNING', variable: 'AVG_RT_IT_18C', ...scale(403, 1041, 5944, -1) },
  { skill: 'PLANNING', variable: 'AVG_RT_SER_18C', ...scale(1765, 5834, 34549, -1) },
  { skill: 'PLANNING', variable: 'MAX1_18C', ...scale(0, 5, 10, 1) },
  { skill: 'PLANNING', variable: 'MAX2_18C', ...scale(0, 5, 10, 1) },
  { skill: 'WORKING_MEMORY', variable: 'AVG_N_18C', ...scale(0, 5, 10, 1) },
];
