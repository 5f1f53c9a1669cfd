/*
 * Checks the rule on forced upgrades from three sides: which installed versions count as too old,
 * which addresses allow the interruption, and which minimums are read from a raw answer for a
 * given device.
 */
import { describe, expect, it } from 'vitest';
import { minimumVersions } from './app-version-api.service';
import { isTooOld, mayForceUpgradeOn } from './upgrade-rule';

const versions = (rows: [string, string, unknown][]) =>
  rows.map(([os, device_type, minimum_version]) => ({ os, device_type, minimum_version }));

/**
 * The first entry is the phone's minimum; the tablet's comes second.
 */
const phoneMinimum = (text: unknown) =>
  minimumVersions(versions([['ios', 'phone', text]]), 'iPhone')[0];

describe('too old', () => {
  it.each([
    ['2.3.0', '2.4', true],
    ['2.4.0', '2.4', false],
    // The version codes put 3.0.0 before 2.10.1.
    ['3.0.0', '2.10.1', false],
    ['2.9.9', '2.10.1', true],
    // Not known yet, or a build of developers.
    ['1.0.0', '9.0', false],
    ['1.0.0a', '9.0', false],
    // No minimum, or one that can't be read.
    ['2.3.0', 'soon', false],
    ['2.3.0', 7, false],
  ])('installed %s, minimum %s: %s', (installed, minimum, isOld) => {
    expect(isTooOld(installed, phoneMinimum(minimum))).toBe(isOld);
  });
});

// The whole address counts, so a query is enough to rule the upgrade out; letter case is not.
it.each([
  ['/', true],
  ['/User-Profile', true],
  ['/user-account', true],
  ['/user-account?backButtonPath=home', false],
  ['/home', false],
  ['/training-task/SNAKE', false],
])('address %s: %s', (address, mayForce) => {
  expect(mayForceUpgradeOn(address)).toBe(mayForce);
});

describe('minimum versions', () => {
  // An iPhone gets 2.2 and not the 2.0 of the row in other letter case; the watch row shows up in
  // neither result.
  const rows = versions([
    ['iOS', 'Phone', '2.0'],
    ['ios', 'tablet', '2.1'],
    ['ios', 'phone', '2.2'],
    ['android', 'phone', '3.0'],
    ['android', 'watch', '9.0'],
  ]);

  it.each([
    ['Mozilla/5.0 (iPhone; …)', ['2.2', '2.1']],
    ['Mozilla/5.0 (Linux; Android 14; …)', ['3.0', undefined]],
  ])('%s: %s', (userAgent, texts) => {
    expect(minimumVersions(rows, userAgent).map(({ text }) => text)).toEqual(texts);
  });

  // An answer of the wrong shape must not throw. It gives code 10000 twice, the code of noMinimum,
  // which isTooOld() doesn't accept as a minimum.
  it.each([null, 'maintenance', [null, 3], {}])('takes %j for no minimum', (answer) => {
    expect(minimumVersions(answer, 'iPhone').map(({ code }) => code)).toEqual([10000, 10000]);
  });
});
