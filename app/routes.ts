import { CanActivateFn, Route, Routes, mapToCanActivate } from '@angular/router';
import { importAgain } from './core/import-again';
import { AssessmentType, TrainingSessionType } from './core/model/programmes';
import { isInCatalogue } from './screens/relaxation/spa-address';
import { RoutesSequenceGuard } from './screens/root/routes-sequence.guard';
import { SessionGuard } from './screens/root/session.guard';
import { taskWithKey } from './core/model/catalogue';
import { beginsAtInstructions, knownKey } from './tasks/sequence/address-guards';

type Screen = Route['loadComponent'];

const home: Screen = () =>
  importAgain(() => import('./screens/home/home.component')).then((file) => file.HomeComponent);
const gym: Screen = () =>
  importAgain(() => import('./screens/gym/gym-home.component')).then(
    (file) => file.GymHomeComponent,
  );
const userProfile: Screen = () =>
  importAgain(() => import('./screens/tracker/user-profile-home.component')).then(
    (file) => file.UserProfileHomeComponent,
  );
const solvaroShop: Screen = () =>
  importAgain(() => import('./screens/shop/shop-home.component')).then(
    (file) => file.ShopHomeComponent,
  );
const requestFeedback: Screen = () =>
  importAgain(() => import('./screens/questions/request-feedback.component')).then(
    (file) => file.RequestFeedbackComponent,
  );
const shopSurvey: Screen = () =>
  importAgain(() => import('./screens/questions/shop-survey-questions.component')).then(
    (file) => file.ShopSurveyQuestionsComponent,
  );
const spa: Screen = () =>
  importAgain(() => import('./screens/relaxation/spa-home.component')).then(
    (file) => file.SpaHomeComponent,
  );
const spaMusicGroups: Screen = () =>
  importAgain(() => import('./screens/relaxation/lists/spa-music-groups.component')).then(
    (file) => file.SpaMusicGroupsComponent,
  );
const spaItems: Screen = () =>
  importAgain(() => import('./screens/relaxation/lists/item-list.component')).then(
    (file) => file.ItemListComponent,
  );
const mandala: Screen = () =>
  importAgain(() => import('./screens/relaxation/mandala/art-section.component')).then(
    (file) => file.ArtSectionComponent,
  );
const breathing: Screen = () =>
  importAgain(() => import('./screens/relaxation/breathe-section.component')).then(
    (file) => file.BreatheSectionComponent,
  );
const soundPlayer: Screen = () =>
  importAgain(() => import('./screens/relaxation/player/sound-player.component')).then(
    (file) => file.SoundPlayerComponent,
  );
const taskInstructions: Screen = () =>
  importAgain(() => import('./screens/task-instructions/task-instructions.component')).then(
    (file) => file.TaskInstructionsComponent,
  );
const assessmentTask: Screen = () =>
  importAgain(() => import('./tasks/hosting/assessment-task.component')).then(
    (file) => file.AssessmentTaskComponent,
  );
const trainingTask: Screen = () =>
  importAgain(() => import('./tasks/hosting/training-task.component')).then(
    (file) => file.TrainingTaskComponent,
  );
const trainingTaskInClone: Screen = () =>
  importAgain(
    () => import('./tasks/web-view-clone/training-task-in-web-view-clone.component'),
  ).then((file) => file.TrainingTaskInWebViewCloneComponent);
const webViewCloneHome: Screen = () =>
  importAgain(() => import('./tasks/web-view-clone/web-view-clone-home.component')).then(
    (file) => file.WebViewCloneHomeComponent,
  );
const assessment: Screen = () =>
  importAgain(() => import('./screens/assessment/assessment.component')).then(
    (file) => file.AssessmentComponent,
  );
const assessmentScoreSummary: Screen = () =>
  importAgain(() => import('./screens/score-summary/assessment-score-summary.component')).then(
    (file) => file.AssessmentScoreSummaryComponent,
  );
const trainingSession: Screen = () =>
  importAgain(() => import('./screens/training-session/training-session.component')).then(
    (file) => file.TrainingSessionComponent,
  );
const trainingSessionScoreSummary: Screen = () =>
  importAgain(
    () => import('./screens/score-summary/training-session-score-summary.component'),
  ).then((file) => file.TrainingSessionScoreSummaryComponent);
const trainingTaskResult: Screen = () =>
  importAgain(() => import('./screens/training-task-result/training-task-result.component')).then(
    (file) => file.TrainingTaskResultComponent,
  );

const welcome: Screen = () =>
  importAgain(() => import('./screens/authentication/welcome.component')).then(
    (file) => file.WelcomeComponent,
  );
const authenticate: Screen = () =>
  importAgain(() => import('./screens/authentication/authenticate.component')).then(
    (file) => file.AuthenticateComponent,
  );
const forgottenPassword: Screen = () =>
  importAgain(() => import('./screens/authentication/forgotten-password.component')).then(
    (file) => file.ForgottenPasswordComponent,
  );
const legalPages = () => importAgain(() => import('./screens/authentication/legal/legal-pages'));
const termsAndConditions: Screen = () =>
  legalPages().then((file) => file.TermsAndConditionsComponent);
const privacyPolicy: Screen = () => legalPages().then((file) => file.PrivacyPolicyComponent);
const acceptTermsAndConditions: Screen = () =>
  legalPages().then((file) => file.AcceptTermsAndConditionsComponent);
const acceptPrivacyPolicy: Screen = () =>
  legalPages().then((file) => file.AcceptPrivacyPolicyComponent);
const publicTermsAndConditions: Screen = () =>
  legalPages().then((file) => file.PublicTermsAndConditionsComponent);
const publicPrivacyPolicy: Screen = () =>
  legalPages().then((file) => file.PublicPrivacyPolicyComponent);
const registrationCredentials: Screen = () =>
  importAgain(
    () => import('./screens/authentication/registration/registration-credentials.component'),
  ).then((file) => file.RegistrationCredentialsComponent);
const registrationName: Screen = () =>
  importAgain(
    () => import('./screens/authentication/registration/registration-name.component'),
  ).then((file) => file.RegistrationNameComponent);
const registrationBirthday: Screen = () =>
  importAgain(
    () => import('./screens/authentication/registration/registration-birthday.component'),
  ).then((file) => file.RegistrationBirthdayComponent);
const registrationGender: Screen = () =>
  importAgain(
    () => import('./screens/authentication/registration/registration-gender.component'),
  ).then((file) => file.RegistrationGenderComponent);

const userAccount: Screen = () =>
  importAgain(() => import('./screens/account/user-account-home.component')).then(
    (file) => file.UserAccountHomeComponent,
  );
const accountDetails: Screen = () =>
  importAgain(() => import('./screens/account/details.component')).then(
    (file) => file.DetailsComponent,
  );
const accountPassword: Screen = () =>
  importAgain(() => import('./screens/account/password.component')).then(
    (file) => file.PasswordComponent,
  );
const downloadPersonalData: Screen = () =>
  importAgain(() => import('./screens/account/download-personal-data.component')).then(
    (file) => file.DownloadPersonalDataComponent,
  );
const validateEmail: Screen = () =>
  importAgain(() => import('./screens/account/validate-email.component')).then(
    (file) => file.ValidateEmailComponent,
  );
const notifications: Screen = () =>
  importAgain(() => import('./screens/account/notifications-list.component')).then(
    (file) => file.NotificationsListComponent,
  );
const profileHelp: Screen = () =>
  importAgain(() => import('./screens/account/profile-help.component')).then(
    (file) => file.ProfileHelpComponent,
  );
const profileSkills: Screen = () =>
  importAgain(() => import('./screens/account/profile-skills.component')).then(
    (file) => file.ProfileSkillsComponent,
  );

/** Route that anybody may open, also from outside. `animation` names it for page transitions. */
const open = (path: string, loadComponent: Screen, animation?: string): Route => ({
  path,
  loadComponent,
  data: { animation },
});
/** Route of the way in: open to all, but not from the middle of a sequence of steps. */
const entrance = (path: string, loadComponent: Screen, animation: string): Route => ({
  ...open(path, loadComponent, animation),
  canActivate: mapToCanActivate([RoutesSequenceGuard]),
});
/** Route for signed-in users. */
const inside = (
  path: string,
  loadComponent: Screen,
  animation: string,
  ...guards: CanActivateFn[]
): Route => ({
  ...open(path, loadComponent, animation),
  canActivate: [...mapToCanActivate([SessionGuard, RoutesSequenceGuard]), ...guards],
});

const isTask = knownKey((key) => taskWithKey(key)?.canRun === true);
const isTest = knownKey((key) => taskWithKey(key)?.isAssessmentTask === true);
const isGame = knownKey((key) => taskWithKey(key)?.isTrainingTask === true);
const isAssessment = knownKey((key) => new AssessmentType(key).isKnown);
const isProgramme = knownKey((key) => new TrainingSessionType(key).isKnown);

/**
 * Every address of the app; the first match wins.
 * The list stays flat: the sequence guard compares whole paths, which a parent route would cut.
 */
export const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'home' },
  { ...inside('home', home, 'HomePage'), pathMatch: 'full' },
  inside('gym', gym, 'GymPage'),
  inside('user-profile', userProfile, 'UserProfileHomePage'),
  inside('solvaro-shop', solvaroShop, 'SolvaroShopHomeComponentPage'),
  inside('user-account', userAccount, 'UserAccountHomePage'),
  inside('request-feedback', requestFeedback, 'RequestFeedback'),
  inside('shop-survey', shopSurvey, 'ShopSurvey'),

  inside('assessment/:key', assessment, 'AssessmentPage', isAssessment),
  inside(
    'assessment-task/:key',
    assessmentTask,
    'AssessmentTaskPage',
    isTest,
    beginsAtInstructions,
  ),
  inside('assessment-score-summary', assessmentScoreSummary, 'AssessmentScoreSummaryPage'),
  inside('training-session/:key', trainingSession, 'TrainingSessionPage', isProgramme),
  inside(
    'training-session-score-summary',
    trainingSessionScoreSummary,
    'TrainingSessionScoreSummaryPage',
  ),
  inside('task-instructions/:key', taskInstructions, 'TaskInstructionsPage', isTask),
  inside('training-task/:key', trainingTask, 'TrainingTaskPage', isGame, beginsAtInstructions),
  { ...open('training-task-direct/:key', trainingTask, 'TrainingTaskPage'), canActivate: [isGame] },
  open('training-task-in-web-view-clone/:key', trainingTaskInClone, 'TrainingTaskPage'),
  open('web-view-clone-home', webViewCloneHome),
  inside('training-task-result/:key', trainingTaskResult, 'TrainingTaskResultPage', isGame),
  { path: 'task-instructions', redirectTo: 'home' },
  { path: 'training-task', redirectTo: 'home' },
  { path: 'assessment-task', redirectTo: 'home' },
  { path: 'training-task-result', redirectTo: 'home' },

  open('validate-email', validateEmail, 'ValidateEmailComponentPage'),
  entrance('authentication', welcome, 'WelcomePage'),
  entrance('authenticate', authenticate, 'AuthenticatePage'),
  entrance('forgotten-password', forgottenPassword, 'ForgottenPasswordPage'),
  entrance('terms-and-conditions', termsAndConditions, 'TermsAndConditionsPage'),
  entrance('registration-terms-and-conditions', termsAndConditions, 'TermsAndConditionsPage'),
  entrance('accept-terms-and-conditions', acceptTermsAndConditions, 'AcceptTermsAndConditionsPage'),
  open('public/terms-and-conditions', publicTermsAndConditions),
  entrance('privacy-policy', privacyPolicy, 'PrivacyPolicyPage'),
  entrance('registration-privacy-policy', privacyPolicy, 'PrivacyPolicyPage'),
  entrance('accept-privacy-policy', acceptPrivacyPolicy, 'AcceptPrivacyPolicyPage'),
  open('public/privacy-policy', publicPrivacyPolicy),
  entrance('registration-credentials', registrationCredentials, 'RegistrationCredentialsPage'),
  entrance('registration-name', registrationName, 'RegistrationNamePage'),
  entrance('registration-birthday', registrationBirthday, 'RegistrationBirthdayPolicyPage'),
  entrance('registration-gender', registrationGender, 'RegistrationGenderPage'),

  inside('spa', spa, 'SpaHomePage'),
  ...['spa', 'home'].flatMap((from) => [
    inside(`${from}/diy_art`, spaItems, 'SpaArtSectionHomePage'),
    inside(`${from}/diy_art/:key`, mandala, 'SpaArtPage', isInCatalogue),
    inside(`${from}/breathing`, spaItems, 'SpaBreatheSectionHomePage'),
    inside(`${from}/breathing/:key`, breathing, 'SpaBreathePage', isInCatalogue),
    inside(`${from}/soundscapes`, spaMusicGroups, 'SpaMusicGroupsHomePage'),
    inside(`${from}/soundscapes/:group`, spaItems, 'SpaMusicSectionHomePage', isInCatalogue),
    inside(`${from}/soundscapes/:group/:key`, soundPlayer, 'SpaMusicPage', isInCatalogue),
    inside(`${from}/visual_imagery`, spaItems, 'SpaVisualSectionHomePage'),
    inside(`${from}/visual_imagery/:key`, soundPlayer, 'SpaVisualPage', isInCatalogue),
  ]),

  inside('user-account/details', accountDetails, 'UserAccountDetailsPage'),
  inside('user-account/password', accountPassword, 'UserAccountPasswordPage'),
  inside('user-account/download-personal-data', downloadPersonalData, 'DownloadPersonalDataPage'),
  inside('user/notifications', notifications, 'UserAccountNotificationsPage'),
  inside('user-profile-help', profileHelp, 'UserProfileHelpPage'),
  inside('user-profile/skills', profileSkills, 'UserProfileSkillsPage'),

  // Lists of the gym under the addresses that finished games lead back to.
  { path: 'training-sessions', redirectTo: 'gym' },
  { path: 'training-tasks', redirectTo: '/gym?showTasks=true' },
  { path: '**', redirectTo: 'home' },
];
