export type PageMove = 'forward' | 'back';

/** From any page. */
const any = undefined;

type Rule = readonly [from: readonly string[] | undefined, to: readonly string[] | undefined];

const registration: readonly Rule[] = [
  [['WelcomePage'], ['AuthenticatePage', 'RegistrationCredentialsPage']],
  [['AuthenticatePage'], ['ForgottenPasswordPage']],
  [
    ['RegistrationCredentialsPage'],
    ['RegistrationNamePage', 'AcceptPrivacyPolicyPage', 'AcceptTermsAndConditionsPage'],
  ],
  [['RegistrationNamePage'], ['RegistrationBirthdayPolicyPage']],
  [['RegistrationBirthdayPolicyPage'], ['RegistrationGenderPage']],
];
const spaSections = [
  'SpaArtSectionHomePage',
  'SpaBreatheSectionHomePage',
  'SpaMusicGroupsHomePage',
  'SpaVisualSectionHomePage',
];
const sidePages = [
  'PrivacyPolicyPage',
  'TermsAndConditionsPage',
  'UserAccountDetailsPage',
  'UserAccountPasswordPage',
  'DownloadPersonalDataPage',
  'UserAccountNotificationsPage',
  'UserProfileHelpPage',
  'UserProfileSkillsPage',
];

const forward: readonly Rule[] = [
  ...registration,
  [['HomePage', 'SpaHomePage'], spaSections],
  [['SpaHomePage'], ['UserAccountHomePage']],
  [['SpaMusicGroupsHomePage'], ['SpaMusicSectionHomePage']],
  [['SpaArtSectionHomePage'], ['SpaArtPage']],
  [['SpaBreatheSectionHomePage'], ['SpaBreathePage']],
  [['SpaMusicSectionHomePage'], ['SpaMusicPage']],
  [['SpaVisualSectionHomePage'], ['SpaVisualPage']],
  [any, sidePages],
];
const back: readonly Rule[] = [
  ...registration.map(([from, to]): Rule => [to, from]),
  [['SpaMusicGroupsHomePage'], ['HomePage', 'SpaHomePage']],
  [
    [
      ...sidePages,
      'SpaArtSectionHomePage',
      'SpaArtPage',
      'SpaBreatheSectionHomePage',
      'SpaBreathePage',
      'SpaMusicSectionHomePage',
      'SpaMusicPage',
      'SpaVisualSectionHomePage',
      'SpaVisualPage',
      'UserAccountHomePage',
    ],
    any,
  ],
];

/** Which way the new page slides in; pages are told by the animation names of their routes. */
export function pageMove(from?: string, to?: string): PageMove | undefined {
  if (from === to) return undefined;
  const covers = (page: string | undefined, names: readonly string[] | undefined) =>
    names === any || (page !== undefined && names.includes(page));
  const matches = ([start, end]: Rule) => covers(from, start) && covers(to, end);
  if (forward.some(matches)) return 'forward';
  return back.some(matches) ? 'back' : undefined;
}

/**
 * Only the new page moves, and from nearby, so that nobody looks at an empty one. A view transition would show the old
 * one leaving, too, but WebKit never frees the pictures that it takes, and iPhones end pages that grow like that.
 */
export function slideIn(page: Element, move: PageMove): void {
  const start = move === 'forward' ? 'translateX(25%)' : 'translateX(-25%)';
  const isStill = matchMedia('(prefers-reduced-motion: reduce)').matches;
  page.animate(
    {
      ...(!isStill && { transform: [start, 'none'], opacity: [0, 1] }),
      // The second press of a double one was meant for the old page.
      pointerEvents: ['none', 'none'],
    },
    { duration: 300, easing: 'ease-out' },
  );
}
