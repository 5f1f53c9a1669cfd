/*
 * Runs the check of production settings on the sample, which must raise no complaint, and on a
 * changed copy.
 */
import { expect, it } from 'vitest';
import { checkProductionSettings } from '../../settings/check';
import { deploymentSettings as sample } from '../../settings/production.sample';

it('passes the sample and names what is unsafe', () => {
  expect(checkProductionSettings(sample)).toEqual([]);
  // Two settings are spoiled at once, so the check must go on after its first complaint.
  const settings = { ...sample, production: false, scoringServerBaseUrl: 'http://scores.test' };
  expect(checkProductionSettings(settings)).toEqual([
    'production must be true.',
    'scoringServerBaseUrl must begin with "https://", not "http://scores.test".',
  ]);
});
