import { inject, Injectable } from '@angular/core';
import { CloudLogService } from './cloud-log.service';
import { nativeBridge } from './device/native-bridge';
import { readLocal, writeLocal } from './local-storage';
import { USER_ACCOUNT } from './ports';
import { SETTINGS } from './settings';

const playedGamesEntry = 'kSolvaro.NumberOfPlayedGames';
const skipped = 'SKIP_TASK';

declare global {
  interface Window {
    analyticsLogClickWithName?: (name: unknown) => void;
  }
}

/**
 * One operation for each thing that happens in the app. None answers, none fails.
 * Events go to the analytics platform, audience events to the audience pixel, counts to the user's account.
 */
@Injectable({ providedIn: 'root' })
export class AnalyticsService {
  private readonly settings = inject(SETTINGS);
  private readonly cloudLog = inject(CloudLogService);
  private readonly account = inject(USER_ACCOUNT);

  constructor() {
    window.analyticsLogClickWithName = (name) => this.logClickWithName(name);
  }

  logClickWithName(name: unknown): void {
    if (typeof name === 'string' && name) this.send(`click_${name}`, { category: 'click' });
  }

  sendEventToSalesforceAudienceStudio(event: string, value: string): void {
    // A page asks only once for a picture at the same address.
    const query = new URLSearchParams({ event, value, at: `${Date.now()}` });
    new Image().src = `${this.settings.audiencePixelUrl}?${query}`;
  }

  // Assessments

  logAssessmentStarted(typeKey: string): void {
    this.send('assessmentStarted');
    this.sendEventToSalesforceAudienceStudio('assessmentStarted', typeKey);
  }

  logAssessmentFinished(typeKey: string): void {
    this.send('assessmentFinished');
    this.sendEventToSalesforceAudienceStudio('assessmentFinished', typeKey);
  }

  logAssessmentResumed(): void {
    this.send('assessmentResumed');
  }

  logShowingAssessmentWithKey(key: string): void {
    this.sendEventToSalesforceAudienceStudio('assessmentDisplayed', key);
  }

  logAssessmentTaskStartedInAssessment(taskKey: string): void {
    this.sendTask('taskStartedInAssessment', taskKey);
  }

  logAssessmentTaskFinishedInAssessment(taskKey: string): void {
    this.sendTask('taskFinishedInAssessment', taskKey);
    this.count('PersonalAssessmentProgress');
  }

  logAssessmentTaskStartedInTrainingSession(taskKey: string, sessionKey: string): void {
    this.sendTask('taskStartedInTraining', `${taskKey}.${sessionKey}`);
  }

  logAssessmentTaskFinishedInTrainingSession(taskKey: string, sessionKey: string): void {
    this.sendTask('taskFinishedInTraining', `${taskKey}.${sessionKey}`);
  }

  // Training

  logShowingTrainingSessionWithKey(key: string): void {
    this.sendEventToSalesforceAudienceStudio('trainingSessionDisplayed', key);
  }

  logTrainingSessionStartedWithKey(key: string): void {
    this.send('trainingStarted', { category: 'training', key });
    this.sendEventToSalesforceAudienceStudio('trainingSessionStarted', key);
  }

  logTrainingSessionFinishedWithKey(key: string): void {
    this.send('trainingFinished', { category: 'training', key });
    this.sendEventToSalesforceAudienceStudio('trainingSessionFinished', key);
    this.count('NumberOfFinishedTrainingSessions');
  }

  logShowingTrainingTaskWithKey(key: string): void {
    this.sendEventToSalesforceAudienceStudio('gameDisplayed', key);
  }

  logTrainingTaskStartedInSingleSession(taskKey: string): void {
    this.sendTask('gameStarted', taskKey);
    this.sendEventToSalesforceAudienceStudio('gameStarted', taskKey);
  }

  logTrainingTaskStartedInTrainingSession(taskKey: string, sessionKey: string): void {
    this.sendTask('gameStartedInTraining', `${taskKey}.${sessionKey}`);
  }

  logTrainingTaskFinishedInSingleSession(taskKey: string, endType: string): void {
    if (endType === skipped) return;
    this.sendTask('gameFinished', taskKey);
    this.sendEventToSalesforceAudienceStudio('gameFinished', taskKey);
    this.count('NumberOfFinishedGames');
    const playedGames = parseInt(readLocal(playedGamesEntry) ?? '', 10) || 0;
    writeLocal(playedGamesEntry, String(playedGames + 1));
  }

  logTrainingTaskFinishedInTrainingSession(
    taskKey: string,
    sessionKey: string,
    endType: string,
  ): void {
    if (endType === skipped) return;
    this.sendTask('gameFinishedInTraining', `${taskKey}.${sessionKey}`);
    this.count('NumberOfFinishedGames');
  }

  logForcedReload(): void {
    this.send('forcedReload');
  }

  // Spa and notifications

  logSpaItemAccessed({ sectionKey, itemKey }: { sectionKey: string; itemKey: string }): void {
    this.send('spaItemAccessed', { category: sectionKey, key: itemKey });
    this.count(`NumberOfSessionsOf_${sectionKey}`);
  }

  logNotificationWithIdentifier(id: unknown): void {
    if (typeof id === 'string') this.send(`notification_${id}`);
  }

  // Shop. The first two events seem to have each other's names: reports rely on them as they are.

  logNavigatedToShopSection(): void {
    this.send('openShopUrl');
  }

  logOpenShopUrl(): void {
    this.send('trafficToKestrow');
    this.cloudLog.logMessage('Analytics event: trafficToKestrow');
  }

  logShopEventWithName(name: string): void {
    this.send(`shop_${name}`);
  }

  logShopNocta60PillsAtKestrow(): void {
    this.logShopAction('kestrowNocta60');
  }

  logShopBravelKestrow7(): void {
    this.logShopAction('kestrowBravel');
  }

  logShopVaroKestrow7(): void {
    this.logShopAction('kestrowVaro');
  }

  logShopVaroGummiesKestrow(): void {
    this.logShopAction('kestrowVaroGummies');
  }

  logShopDeTessinKestrow(): void {
    this.logShopAction('kestrowDeTessin');
  }

  logShopBrainVaroLumioKestrow(): void {
    this.logShopAction('kestrowBrainVaroLumio');
  }

  logBusinessQuestion1Answered(answer: unknown): void {
    if (typeof answer === 'string' && answer) this.send(`brainWellnessQuestion_${answer}`);
  }

  // Account

  logDeleteConfirmationDisplayed(): void {
    this.sendEventToSalesforceAudienceStudio('deleteConfirmationDisplayed', 'true');
  }

  logContactUsClicked(): void {
    this.sendEventToSalesforceAudienceStudio('contactUsClicked', 'true');
  }

  logAccountDeleted(): void {
    this.send('accountDeleted');
  }

  logAccountDeleteRequestForBrekkel(): void {
    this.send('accountDeleteRequested');
  }

  logDetailsUpdate(): void {
    this.send('detailsUpdated');
  }

  logFailedDetailsUpdateWithCode(code: unknown): void {
    this.sendError('detailsUpdateFailed', code);
  }

  logPasswordUpdate(): void {
    this.send('passwordUpdated');
  }

  // Signing up and in

  logSignUp(): void {
    this.send('signUpStart');
  }

  logSignUpCompletedCredentialsStep(): void {
    this.send('signUpCompletedCredentialsStep');
  }

  logSignUpCompletedNameStep(): void {
    this.send('signUpCompletedNameStep');
  }

  logSignUpCompletedBirthdayStep(): void {
    this.send('signUpCompletedBirthdayStep');
  }

  logSignUpCompletedGenderStep(): void {
    this.send('signUpCompletedGenderStep');
  }

  logSuccessfulSignUp(): void {
    this.send('signUpSuccessful');
  }

  logFailedSignUpWithCode(code: unknown): void {
    this.sendError('signUpFailed', code);
  }

  logSuccessfulSignIn(): void {
    this.send('signInSuccessful');
  }

  logSuccessfulBrekkelSignIn(): void {
    this.send('signInSuccessfulBrekkel');
  }

  logFailedSignWithInvalidCredentials(): void {
    this.send('signInFaileWithInvalidCredentials'); // Spelt so in all reports.
  }

  logFailedSignInWithCode(code: unknown): void {
    this.sendError('signInFailed', code);
  }

  logSuccessfulPasswordReset(): void {
    this.send('requestedPasswordReset');
  }

  private logShopAction(name: string): void {
    this.logShopEventWithName(name);
    this.sendEventToSalesforceAudienceStudio('shopAction', name);
  }

  private sendTask(event: string, key: string): void {
    this.send(event, { category: 'task', key });
  }

  private sendError(event: string, code: unknown): void {
    this.send(event, { category: 'errorCode', key: String(code) });
  }

  private send(event: string, parameters: Record<string, string> = {}): void {
    nativeBridge()
      .analytics?.logEvent(event, parameters)
      .catch(() => undefined);
  }

  private count(name: string): void {
    this.account.addToEventCount(name, 1).catch(() => undefined);
  }
}
