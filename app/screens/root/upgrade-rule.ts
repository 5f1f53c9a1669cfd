import {
  compareVersions,
  computeVersionCodeWithVersionString,
} from '../../core/device/device-facts';
import { MinimumVersion } from './app-version-api.service';

export const noMinimum: MinimumVersion = { text: undefined, code: 10000 };

const sectionPaths = [
  '/solvaro-shop',
  '/training-sessions',
  '/training-tasks',
  '/user-account',
  '/user-profile',
];

/** Compares whole addresses: an upgrade must not break into a game or a form. */
export function mayForceUpgradeOn(address: string): boolean {
  return sectionPaths.includes(address === '/' ? '/training-sessions' : address.toLowerCase());
}

export function isTooOld(installed: string, minimum: MinimumVersion): boolean {
  // The app calls itself 1.0.0 until the device has told its version.
  const isKnown =
    installed !== '1.0.0a' && computeVersionCodeWithVersionString(installed) > noMinimum.code;
  return (
    isKnown &&
    minimum.text !== undefined &&
    minimum.code > noMinimum.code &&
    compareVersions(installed, minimum.text) < 0
  );
}
