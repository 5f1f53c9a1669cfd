import { ActivatedRouteSnapshot, ViewTransitionsFeatureOptions } from '@angular/router';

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

const animationOf = (page: ActivatedRouteSnapshot): string | undefined =>
  page.firstChild?.data['animation'];

let latest: unknown;

/** The browser keeps a picture of the old page; page-moves.css slides the two. */
export const routeAnimations: ViewTransitionsFeatureOptions = {
  skipInitialTransition: true,
  onViewTransitionCreated: ({ transition, from, to }) => {
    const move = pageMove(animationOf(from), animationOf(to));
    if (!move) return transition.skipTransition();
    const page = document.documentElement;
    page.dataset['pageMove'] = move;
    latest = transition;
    // One that the next has cut short ends when that one has already begun.
    void transition.finished.then(() => {
      if (latest === transition) delete page.dataset['pageMove'];
    });
  },
};
