import { inject, Injectable, signal } from '@angular/core';
import { Router } from '@angular/router';
import { RemoteConfigService } from '../../core/remote-config.service';
import { mainTabs } from '../../core/shell/main-tabs';
import { countUnhandledNotifications } from '../../core/unhandled-notifications';
import { DataService } from '../../data/data.service';
import { EngineService } from '../../data/engine.service';
import { HalvernService, NonPersonalUserDetails } from '../../data/halvern.service';
import { ErrorRecord } from '../../data/http/error-record';
import { LocalDatabaseService } from '../../data/local-database.service';
import { UserSessionService } from '../../data/user-session.service';
import { YesNoQuestion } from '../../core/records/yes-no-question';
import { backNavigation } from '../shared/back-navigation-page';

/** What every main tab does when it opens. */
@Injectable({ providedIn: 'root' })
export class MainSectionService {
  static readonly businessQuestion1Key = 'SOLVARO_BUSINESS_QUESTION_ABOUT_PILLS';

  /** Kept from tab to tab, so that the number doesn't blink. */
  readonly unreadNotificationCount = signal(0);
  questions: YesNoQuestion[] = [];

  private readonly dataService = inject(DataService);
  private readonly engineService = inject(EngineService);
  private readonly halvernService = inject(HalvernService);
  private readonly localDatabaseService = inject(LocalDatabaseService);
  private readonly remoteConfigService = inject(RemoteConfigService);
  private readonly userSessionService = inject(UserSessionService);
  private readonly router = inject(Router);

  private updating?: Promise<NonPersonalUserDetails | undefined>;

  /** Resolves with nothing when the server can't be asked: what is known of the user then stays. */
  updateUserData(): Promise<NonPersonalUserDetails | undefined> {
    this.updating ??= this.fetchUserData().finally(() => (this.updating = undefined));
    return this.updating;
  }

  async updateUnreadNotificationCount(): Promise<void> {
    const count = await countUnhandledNotifications(this.localDatabaseService.getNotifications());
    this.unreadNotificationCount.set(count);
  }

  /** Only while neither the server nor this device holds an answer. */
  async shouldAskBusinessQuestions(): Promise<boolean> {
    const { dataService } = this;
    if (dataService.hasUserAnsweredBusinessQuestion1) return false;
    if (!this.remoteConfigService.shouldAskBusinessQuestion1) return false;

    const keys = [MainSectionService.businessQuestion1Key];
    const questions = await dataService.getBusinessQuestionsWithKeys(keys);
    const isOneOpen = () => questions.some((question) => !question.hasBeenAnswered);
    this.questions = questions;

    const isOpenOnServer = isOneOpen();
    for (const question of questions) {
      question.selectedOptionKey = dataService.getQuestionAnswerForKey(question.key);
    }
    if (isOpenOnServer && questions.some((question) => question.hasBeenAnswered)) {
      this.engineService.saveBusinessQuestions(questions); // If it fails, the next tab tries again.
    }
    return isOpenOnServer && isOneOpen();
  }

  showBusinessQuestions(): void {
    const queryParams = backNavigation(this.router.url.slice(1));
    // It takes no place in the browser's history: once answered, it must not come back.
    void this.router.navigate(['/shop-survey'], { queryParams, skipLocationChange: true });
  }

  /** Keeps the answer on the device; the next tab that opens sends it. */
  setAnswerForBusinessQuestion(answer: { questionKey: string; selectedOptionKey: string }): void {
    const question = this.questions.find(({ key }) => key === answer.questionKey);
    if (!question) return;
    question.selectedOptionKey = answer.selectedOptionKey;
    if (question.hasBeenAnswered) this.dataService.storeQuestion(question);
  }

  private async fetchUserData(): Promise<NonPersonalUserDetails | undefined> {
    const { userId } = this.userSessionService;
    try {
      const details = await this.halvernService.getNonPersonalUserDetails();
      this.userSessionService.updateNonPersonalDetails(details);
      return details;
    } catch (failure) {
      const { status, error } = failure as ErrorRecord;
      // The request renews even an expired sign-in: this one is forgotten, and no result gets through until the next.
      const isForgotten = status === 401 && error === null;
      if (isForgotten && this.isOnMainTab && this.userSessionService.userId === userId) {
        await this.userSessionService.closeForgottenSession();
      }
      return undefined;
    }
  }

  /** Elsewhere a test may be running, and a sign-out would end it. */
  private get isOnMainTab(): boolean {
    const [path] = this.router.url.slice(1).split('?');
    return mainTabs.some((tab) => tab.path === path);
  }
}
