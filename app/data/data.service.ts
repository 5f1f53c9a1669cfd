import { inject, Injectable } from '@angular/core';
import { AssessmentType, TrainingSessionType } from '../core/model/programmes';
import { YesNoQuestion } from '../core/records/yes-no-question';
import { dateWhenTaskWillBeUnlocked, isTaskDateLocked } from './date-locks';
import { GameStates } from './game-states';
import { Programmes } from './programmes';
import { Questions } from './questions';
import { Statistics } from './statistics';
import { UserSessionService } from './user-session.service';

/** What the screens read: each answer comes from this device first, then from the server. */
@Injectable({ providedIn: 'root' })
export class DataService {
  private readonly session = inject(UserSessionService);
  private readonly statistics = inject(Statistics);
  private readonly programmes = inject(Programmes);
  private readonly gameStates = inject(GameStates);
  private readonly questions = inject(Questions);

  getWeeklyStreak = () => this.statistics.getWeeklyStreak();
  getUserStats = (force = false) => this.statistics.getUserStats(force);
  getUserScoreEvolution = (points: number) => this.statistics.getUserScoreEvolution(points);
  appendToUserScoreEvolution = (score: unknown) =>
    this.statistics.appendToUserScoreEvolution(score);

  getAssessmentWithType = (type: AssessmentType) => this.programmes.getAssessmentWithType(type);
  getTrainingSessionWithType = (type: TrainingSessionType) =>
    this.programmes.getTrainingSessionWithType(type);
  invalidateAssessmentWithType = (type: AssessmentType, doneKey: string) =>
    this.programmes.invalidateAssessmentWithType(type, doneKey);
  invalidateTrainingSessionWithType = (type: TrainingSessionType) =>
    this.programmes.invalidateTrainingSessionWithType(type);
  getTrainingTaskStateWithKey = (key: string) => this.gameStates.getTrainingTaskStateWithKey(key);

  markFeedbackRequested = () => this.questions.markFeedbackRequested();
  markUserHasRatedApp = () => this.questions.markUserHasRatedApp();
  canAskForUserFeedback = () => this.questions.canAskForUserFeedback();
  getBusinessQuestionsWithKeys = (keys: readonly string[]) =>
    this.questions.getBusinessQuestionsWithKeys(keys);
  getQuestionAnswerForKey = (key: string) => this.questions.getQuestionAnswerForKey(key);
  storeQuestion = (question: YesNoQuestion) => this.questions.storeQuestion(question);

  get hasUserAnsweredBusinessQuestion1(): boolean {
    return this.questions.hasUserAnsweredBusinessQuestion1;
  }

  isTaskDateLocked(key: string): boolean {
    return isTaskDateLocked(key, this.session.registrationDate);
  }

  dateWhenTaskWillBeUnlocked(key: string): Date {
    return dateWhenTaskWillBeUnlocked(key, this.session.registrationDate);
  }
}
