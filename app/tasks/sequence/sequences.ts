/*
 * Builds the lists of steps for the app's sequences: assessments, training sessions, single tasks,
 * a cloned game, registration and updates of user data. The exported builders mostly combine small
 * helpers, each of which wraps step() with one screen's path and its back and skip counts. The
 * order of an array is the order of its screens, and counts such as backCount are distances within
 * it, so adding or moving a step can change where a back button leads. Each call makes new Step
 * objects, which matters because their queryParams and visited can be changed.
 */
import { Params } from '@angular/router';
import { UserInfo } from '../../data/user-must-update-info-list';
import { Step, step } from './steps';

/**
 * In lower case, as Step.allowedPaths asks, and without the leading slash that the step paths
 * below have.
 */
const legalPaths = [
  'accept-terms-and-conditions',
  'accept-privacy-policy',
  'registration-terms-and-conditions',
  'registration-privacy-policy',
];

export type RegistrationStepName =
  'requestCredentialsStep' | 'requestNameStep' | 'requestBirthdayStep' | 'requestGenderStep';

/**
 * The order of the entries is the order of the registration screens, since registrationSteps walks
 * through them with Object.entries.
 */
const registrationPaths: Record<RegistrationStepName, string> = {
  requestCredentialsStep: '/registration-credentials',
  requestNameStep: '/registration-name',
  requestBirthdayStep: '/registration-birthday',
  requestGenderStep: '/registration-gender',
};

const updatePaths: Record<UserInfo, string> = {
  acceptTermsAndConditions: '/accept-terms-and-conditions',
  acceptPrivacyPolicy: '/accept-privacy-policy',
  birthday: '/registration-birthday',
  gender: '/registration-gender',
};

interface TaskRunOptions {
  /**
   * An empty object still counts as given: the first instructions then get a back button.
   */
  readonly firstStepQueryParams: Params;
  readonly inWebViewClone?: boolean;
}

/** Instructions and test for each key, then the scores. */
export function assessmentSteps(keys: string[], options: TaskRunOptions): Step[] {
  // Two keys give six steps: instructions and test for each, then the scores and the feedback
  // request.
  return [
    ...keys.flatMap((key, i) => [
      instructions(key, i === 0 ? options.firstStepQueryParams : undefined, 2),
      assessmentTask(key),
    ]),
    step('other', ['/assessment-score-summary']),
    feedbackRequest(),
  ];
}

/** Two games, then one or two tests, then the scores. */
export function trainingSessionSteps(keys: string[], options: TaskRunOptions): Step[] {
  // With keys A, B and C, A and B have index 0 and 1 and become games, while C has index 2 and
  // becomes a test.
  return [
    ...keys.flatMap((key, i) => [
      instructions(key, i === 0 ? options.firstStepQueryParams : undefined, 2),
      i < 2 ? trainingTask(key, options) : assessmentTask(key),
    ]),
    step('other', ['/training-session-score-summary']),
    feedbackRequest(),
  ];
}

export function singleTrainingTaskSteps(key: string, options: TaskRunOptions): Step[] {
  return [
    instructions(key, options.firstStepQueryParams),
    trainingTask(key, options),
    trainingResult(key),
    feedbackRequest(),
  ];
}

/** A game in a second web view. The result step is never seen: the page that waits for it has its own. */
export function clonedTaskSteps(path: string, queryParams: Params): Step[] {
  // The path comes without its leading slash, which the first command of a step must have.
  return [step('trainingTask', [`/${path}`], { queryParams }), trainingResult('')];
}

export function singleAssessmentTaskSteps(keys: string[], options: TaskRunOptions): Step[] {
  return keys.flatMap((key, i) => [
    instructions(key, i === 0 ? options.firstStepQueryParams : undefined),
    assessmentTask(key),
  ]);
}

export function registrationSteps(avoidedSteps: readonly string[]): Step[] {
  // Avoiding requestNameStep, for instance, leaves credentials, birthday and gender, in that
  // order.
  const steps = Object.entries(registrationPaths)
    .filter(([name]) => !avoidedSteps.includes(name))
    .map(([, path]) =>
      step('other', [path], {
        queryParams: { showBackButtonText: true },
        backCount: 1,
        allowedPaths: legalPaths,
      }),
    );
  // Counts as visited from the outset, and gives the first registration screen, whose backCount is
  // 1, a step to go back to.
  return [step('start', ['/authentication'], { visited: true }), ...steps];
}

export function updateSteps(entries: readonly UserInfo[]): Step[] {
  return entries.map((entry) =>
    step('other', [updatePaths[entry]], {
      queryParams: { showBackButtonText: 'true', updatingUserData: 'true', styleOverride: 'dark' },
      allowedPaths: legalPaths,
    }),
  );
}

export function trainingResult(key: string): Step {
  // In a single training task the steps are instructions, game, result, so going back two leads
  // from the result to the instructions and not into the finished game.
  return step('result', ['/training-task-result', key], { backCount: 2 });
}

/** The screen before it takes it out unless it is a good moment to ask. */
function feedbackRequest(): Step {
  return step('feedbackRequest', ['/request-feedback']);
}

/** Only the first instructions of a sequence have query values, and only they can be left. */
function instructions(key: string, firstStepQueryParams?: Params, skipCount = 0): Step {
  // The spread copies the caller's values and turns undefined into an empty object.
  return step('instructions', ['/task-instructions', key], {
    queryParams: { ...firstStepQueryParams },
    backCount: firstStepQueryParams ? 1 : 0,
    skipCount,
  });
}

function assessmentTask(key: string): Step {
  return step('assessmentTask', ['/assessment-task', key]);
}

function trainingTask(key: string, { inWebViewClone }: TaskRunOptions): Step {
  const path = inWebViewClone ? '/training-task-in-web-view-clone' : '/training-task';
  return step('trainingTask', [path, key]);
}
