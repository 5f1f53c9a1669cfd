/*
 * Turns the collected looks into the reported list of ids and values. Accuracies are percentages,
 * and stay 0 when there were no looks.
 */
import type { AssessmentResultVariable } from '#host-contract/task-reports';
import { mean, sum } from '#task-framework/classic/tracking/frame-data';
import type { Looks } from './looks';

/** Stands for the time when no reversal was followed. */
const SLOWEST_SHIFT_MS = 800;

const count = (flags: readonly boolean[]) => flags.filter(Boolean).length;
/** In percent. */
const share = (flags: readonly boolean[]) => (100 * count(flags)) / (flags.length || 1);

/**
 * Looks after a reversal feed the TRIAL values and all looks the SEG values: 3 of 4 looks on
 * target give 75.
 */
export function buildResults({
  distances,
  onTarget,
  onTargetAfterReversal,
  shiftTimes,
}: Looks): AssessmentResultVariable[] {
  // The fallback goes into the mean only; the total shifting time stays 0 when nothing was
  // followed.
  const shiftTime = shiftTimes.length > 0 ? mean(shiftTimes) : SLOWEST_SHIFT_MS;
  const values = {
    ACC1_TRIALSUM020: share(onTargetAfterReversal),
    ACC1_SEGSUM020: share(onTarget),
    SHIFTING_TIME20: shiftTime,
    DIST_TOTAL_SEGSUM020: mean(distances),
    SHIFTING_TIME20_AVRT: shiftTime,
    SHIFTING_TOTAL_TIME: sum(shiftTimes),
    SEGMENTS_OK: count(onTarget),
    SEGMENTS_TOTAL: onTarget.length,
    TRIALS_OK: count(onTargetAfterReversal),
    TRIALS_TOTAL: onTargetAfterReversal.length,
    TOTAL_DISTANCE: sum(distances),
  };
  return Object.entries(values).map(([id, value]) => ({ id, value }));
}
