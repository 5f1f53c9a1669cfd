/*
 * Spreads its state over two places. The feedback count and the time of the next request go to the
 * local database, through one private method that writes both. Answers to questions stand in local
 * storage under the question key followed by the user id, so users who share a device don't see
 * each other's. The list of business questions takes its answers from the engine instead.
 */
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { MobileDeviceService } from '../core/device/mobile-device.service';
import { readLocal, writeLocal } from '../core/local-storage';
import { YesNoQuestion } from '../core/records/yes-no-question';
import { EngineService } from './engine.service';
import { LocalDatabaseService } from './local-database.service';
import { UserSessionService } from './user-session.service';

const feedbackCount = 'quorvaneDataService.FeedbackRequestCount';
const nextFeedbackRequest = 'quorvaneDataService.NextFeedbackRequestTimestamp';
const answeredBusinessQuestion1 = 'quorvaneDataService.HasAnsweredBusinessQuestion1';
const dayMs = 24 * 60 * 60 * 1000;

/** When to ask for feedback, and what the user has answered. */
@Injectable({ providedIn: 'root' })
export class Questions {
  private readonly device = inject(MobileDeviceService);
  private readonly session = inject(UserSessionService);
  private readonly engine = inject(EngineService);
  private readonly database = inject(LocalDatabaseService);

  /**
   * Each request raises the count by one and blocks the next for three days: a stored 2 becomes 3,
   * a missing count becomes 1.
   */
  async markFeedbackRequested(): Promise<void> {
    try {
      const count = (await this.database.getUserValue(feedbackCount)) ?? 0;
      await this.setFeedbackRequests(count > 0 ? count + 1 : 1, 3 * dayMs);
    } catch {
      // A time one second in the past, so canAskForUserFeedback says yes again at once.
      await this.setFeedbackRequests(1, -1000);
    }
  }

  async markUserHasRatedApp(): Promise<void> {
    await this.setFeedbackRequests(10, 365 * dayMs);
  }

  /**
   * Without a stored time nobody has been asked yet, and a failed read counts the same, so both
   * allow the question.
   */
  async canAskForUserFeedback(): Promise<boolean> {
    if (!this.device.isDevice) return false;
    try {
      const next = await this.database.getUserValue(nextFeedbackRequest);
      return next === undefined || next <= Date.now();
    } catch {
      return true;
    }
  }

  get hasUserAnsweredBusinessQuestion1(): boolean {
    return readLocal(`${answeredBusinessQuestion1}.${this.session.userId}`) === 'true';
  }

  async getBusinessQuestionsWithKeys(keys: readonly string[]): Promise<YesNoQuestion[]> {
    // Read before the wait, so that the questions belong to the user who asked for them even if
    // another signs in meanwhile.
    const userId = this.session.userId;
    const answers = await firstValueFrom(this.engine.getQuestionsWithAnswers([...keys])).catch(
      () => new Map<string, string>(),
    );
    // One question per key, in the order of the keys. After a failed request the map is empty and
    // they come back without a selected option.
    return keys.map((key) => {
      const question = new YesNoQuestion(key, userId);
      question.selectedOptionKey = answers.get(key);
      return question;
    });
  }

  getQuestionAnswerForKey(key: string): string | undefined {
    return readLocal(`${key}.${this.session.userId}`) ?? undefined;
  }

  storeQuestion(question: YesNoQuestion): void {
    if (!question.hasBeenAnswered || !question.selectedOptionKey) return;
    writeLocal(`${question.key}.${this.session.userId}`, question.selectedOptionKey);
  }

  private async setFeedbackRequests(count: number, nextInMs: number): Promise<void> {
    await this.database.setUserValue(feedbackCount, count);
    await this.database.setUserValue(nextFeedbackRequest, Date.now() + nextInMs);
  }
}
