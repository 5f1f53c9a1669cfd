import { expect, it } from 'vitest';
import { pageMove } from './route-transitions';

it.each([
  ['WelcomePage', 'AuthenticatePage', 'forward'],
  ['AuthenticatePage', 'WelcomePage', 'back'],
  ['RegistrationGenderPage', 'RegistrationBirthdayPolicyPage', 'back'],
  ['HomePage', 'SpaArtSectionHomePage', 'forward'],
  ['SpaMusicGroupsHomePage', 'SpaMusicSectionHomePage', 'forward'],
  ['SpaMusicSectionHomePage', 'SpaMusicGroupsHomePage', 'back'],
  // Only from the spa does the account slide in; the way back slides from everywhere.
  ['SpaHomePage', 'UserAccountHomePage', 'forward'],
  ['HomePage', 'UserAccountHomePage', undefined],
  ['UserAccountHomePage', 'HomePage', 'back'],
  // A forward rule wins over a back rule for the same pair.
  ['UserAccountHomePage', 'UserAccountDetailsPage', 'forward'],
  ['TermsAndConditionsPage', 'PrivacyPolicyPage', 'forward'],
  [undefined, 'PrivacyPolicyPage', 'forward'],
  ['PrivacyPolicyPage', undefined, 'back'],
  ['PrivacyPolicyPage', 'PrivacyPolicyPage', undefined],
  ['GymPage', 'HomePage', undefined],
])('%s to %s: %s', (from, to, move) => {
  expect(pageMove(from, to)).toBe(move);
});
