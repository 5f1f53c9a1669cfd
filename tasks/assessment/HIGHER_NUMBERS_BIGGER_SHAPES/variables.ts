import { norms } from '#task-framework/classic/first-generation/results';
import type { SkillScoreItem } from '#task-framework/core/metrics';

/** The results that count for skills, in their order: lowest, average and highest value, and weight. */
export const SCORED_VARIABLES = {
  ACC_ALL_063: norms(17.02, 87.5433, 100, 0.47583, ['SHIFTING', 'INHIBITION']),
  RT_CRCT_063: norms(323.79, 984.4981, 2691.05, -0.708, [
    'INHIBITION',
    'UPDATING',
    'RESPONSE_TIME',
  ]),
  RT_CRCT_063_AVRT: norms(-2049.1, 769.7625, 2401.71, -0.731, ['PROCESSING_SPEED']),
  ACC_DIFF2_063: norms(-90.7, -29.6424, 66.67, 0, ['INHIBITION']),
  RT_DIFF4_063: norms(-1572.13, -60.6582, 1705.1, 0, ['INHIBITION']),
  RT_DIFF2_063: norms(-1895.77, -354.6431, 1123.5, 0, ['INHIBITION']),
  ACC_DIFF3_063: norms(-100, -48.7268, 83.33, 0, ['INHIBITION']),
};

const scale = (min: number, average: number, max: number, direction: 1 | -1) => ({
  min,
  average,
  max,
  direction,
});

/** For hosts that run the test by itself. */
export const SKILL_SCORES: SkillScoreItem[] = [
  { skill: 'RESPONSE_TIME', variable: 'RT_CRCT_063', ...scale(323, 984, 2691, -1) },
  { skill: 'SHIFTING', variable: 'ACC_ALL_063', ...scale(17, 87, 100, 1) },
  { skill: 'PROCESSING_SPEED', variable: 'RT_CRCT_063_AVRT', ...scale(-2049, 769, 2401, -1) },
];
