import { Route, Routes, mapToCanActivate } from '@angular/router';
import { RoutesSequenceGuard } from './screens/root/routes-sequence.guard';
import { SessionGuard } from './screens/root/session.guard';
import { knownTask } from './tasks/hosting/known-task.guard';

type Screen = Route['loadComponent'];

const empty: Screen = () =>
  import('./screens/empty-page.component').then((file) => file.EmptyPageComponent);
const taskInstructions: Screen = () =>
  import('./screens/task-instructions/task-instructions.component').then(
    (file) => file.TaskInstructionsComponent,
  );
const assessmentTask: Screen = () =>
  import('./tasks/hosting/assessment-task.component').then((file) => file.AssessmentTaskComponent);
const trainingTask: Screen = () =>
  import('./tasks/hosting/training-task.component').then((file) => file.TrainingTaskComponent);
const trainingTaskResult: Screen = () =>
  import('./screens/training-task-result/training-task-result.component').then(
    (file) => file.TrainingTaskResultComponent,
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
const inside = (path: string, loadComponent: Screen, animation: string): Route => ({
  ...open(path, loadComponent, animation),
  canActivate: mapToCanActivate([SessionGuard, RoutesSequenceGuard]),
});

/** Route that names a task: another key than that of a task leads away. */
const forTask = (route: Route, kind?: 'assessment' | 'training'): Route => ({
  ...route,
  canActivate: [...(route.canActivate ?? []), knownTask(kind)],
});

/**
 * Every address of the app; the first match wins.
 * The list stays flat: the sequence guard compares whole paths, which a parent route would cut.
 */
export const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'home' },
  { ...inside('home', empty, 'HomePage'), pathMatch: 'full' },
  inside('gym', empty, 'GymPage'),
  inside('user-profile', empty, 'UserProfileHomePage'),
  inside('solvaro-shop', empty, 'SolvaroShopHomeComponentPage'),
  inside('user-account', empty, 'UserAccountHomePage'),
  inside('request-feedback', empty, 'RequestFeedback'),
  inside('shop-survey', empty, 'ShopSurvey'),

  inside('assessment/:key', empty, 'AssessmentPage'),
  forTask(inside('assessment-task/:key', assessmentTask, 'AssessmentTaskPage'), 'assessment'),
  inside('assessment-score-summary', empty, 'AssessmentScoreSummaryPage'),
  inside('training-session/:key', empty, 'TrainingSessionPage'),
  inside('training-session-score-summary', empty, 'TrainingSessionScoreSummaryPage'),
  forTask(inside('task-instructions/:key', taskInstructions, 'TaskInstructionsPage')),
  forTask(inside('training-task/:key', trainingTask, 'TrainingTaskPage'), 'training'),
  forTask(open('training-task-direct/:key', trainingTask, 'TrainingTaskPage'), 'training'),
  open('training-task-in-web-view-clone/:key', empty, 'TrainingTaskPage'),
  open('web-view-clone-home', empty),
  forTask(
    inside('training-task-result/:key', trainingTaskResult, 'TrainingTaskResultPage'),
    'training',
  ),
  { path: 'task-instructions', redirectTo: 'home' },
  { path: 'training-task', redirectTo: 'home' },
  { path: 'assessment-task', redirectTo: 'home' },
  { path: 'training-task-result', redirectTo: 'home' },

  open('validate-email', empty, 'ValidateEmailComponentPage'),
  entrance('authentication', empty, 'WelcomePage'),
  entrance('authenticate', empty, 'AuthenticatePage'),
  entrance('forgotten-password', empty, 'ForgottenPasswordPage'),
  entrance('terms-and-conditions', empty, 'TermsAndConditionsPage'),
  entrance('registration-terms-and-conditions', empty, 'TermsAndConditionsPage'),
  entrance('accept-terms-and-conditions', empty, 'AcceptTermsAndConditionsPage'),
  open('public/terms-and-conditions', empty),
  entrance('privacy-policy', empty, 'PrivacyPolicyPage'),
  entrance('registration-privacy-policy', empty, 'PrivacyPolicyPage'),
  entrance('accept-privacy-policy', empty, 'AcceptPrivacyPolicyPage'),
  open('public/privacy-policy', empty),
  entrance('registration-credentials', empty, 'RegistrationCredentialsPage'),
  entrance('registration-name', empty, 'RegistrationNamePage'),
  entrance('registration-birthday', empty, 'RegistrationBirthdayPolicyPage'),
  entrance('registration-gender', empty, 'RegistrationGenderPage'),

  inside('spa', empty, 'SpaHomePage'),
  ...['spa', 'home'].flatMap((from) => [
    inside(`${from}/diy_art`, empty, 'SpaArtSectionHomePage'),
    inside(`${from}/diy_art/:key`, empty, 'SpaArtPage'),
    inside(`${from}/breathing`, empty, 'SpaBreatheSectionHomePage'),
    inside(`${from}/breathing/:key`, empty, 'SpaBreathePage'),
    inside(`${from}/soundscapes`, empty, 'SpaMusicGroupsHomePage'),
    inside(`${from}/soundscapes/:group`, empty, 'SpaMusicSectionHomePage'),
    inside(`${from}/soundscapes/:group/:key`, empty, 'SpaMusicPage'),
    inside(`${from}/visual_imagery`, empty, 'SpaVisualSectionHomePage'),
    inside(`${from}/visual_imagery/:key`, empty, 'SpaVisualPage'),
  ]),

  inside('user-account/details', empty, 'UserAccountDetailsPage'),
  inside('user-account/password', empty, 'UserAccountPasswordPage'),
  inside('user-account/download-personal-data', empty, 'DownloadPersonalDataPage'),
  inside('user/notifications', empty, 'UserAccountNotificationsPage'),
  inside('user-profile-help', empty, 'UserProfileHelpPage'),
  inside('user-profile/skills', empty, 'UserProfileSkillsPage'),

  // Lists of the gym under the addresses that finished games lead back to.
  { path: 'training-sessions', redirectTo: 'gym' },
  { path: 'training-tasks', redirectTo: '/gym?showTasks=true' },
  { path: '**', redirectTo: 'home' },
];
