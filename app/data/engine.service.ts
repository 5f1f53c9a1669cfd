import { inject, Injectable } from '@angular/core';
import { from, Observable, of } from 'rxjs';
import { CloudLogService } from '../core/cloud-log.service';
import { toLocalResultDate } from '../core/dates';
import { MobileDeviceService } from '../core/device/mobile-device.service';
import { SETTINGS } from '../core/settings';
import { AssessmentTaskResults } from '../core/records/assessment-task-results';
import { SessionType } from '../core/records/session-type';
import { TrainingTaskResult } from '../core/records/training-task-result';
import { TrainingTaskState } from '../core/records/training-task-state';
import { StatsReply, UserStats } from '../core/records/user-stats';
import { YesNoQuestion } from '../core/records/yes-no-question';
import { AppHttp } from './http/app-http.service';
import { toldError, unexpectedAnswer } from './http/error-record';
import { scoringServerUrl } from './http/server-urls';
import { originOf, platformOf } from './origin';
import { quorVaneSessionIdRequired, TokensService } from './tokens.service';

export interface AssessmentStep {
  taskKey: string;
  finished: boolean;
}

export interface ScorePoint {
  id: number;
  value: number;
  date: string;
}

interface StoredAnswer {
  question: { key: string };
  options: { key: string }[];
}

interface GameStateData {
  gameKey: string;
  level: number;
  sublevel: number;
  score: number;
  gameDate?: string;
}

/** What is written about a request; `body` is the one that the operation made, without the token. */
interface LogLines {
  success?: (body: string) => string;
  failure?: (error: string, body: string) => string;
}

const noLines: LogLines = {};

/**
 * The client of the scoring server. Each operation sends its request at the call, whoever listens,
 * and gives a stream that emits once and completes, or fails with an `ErrorRecord`.
 */
@Injectable({ providedIn: 'root' })
export class EngineService {
  private readonly http = inject(AppHttp);
  private readonly settings = inject(SETTINGS);
  private readonly cloudLog = inject(CloudLogService);
  private readonly device = inject(MobileDeviceService);

  constructor() {
    inject(TokensService); // Signs the requests.
  }

  saveAssessmentTaskResultsInAssessment(results: AssessmentTaskResults): Observable<true> {
    const body = {
      ...this.assessmentBody(results),
      assessmentKey: results.associatedKey,
      assessmentDate: results.timestamp,
    };
    return this.save('/saveAssessmentTaskResult', body, resultLines('saveAssessmentTaskResult'));
  }

  saveAssessmentTaskResultsInTrainingSession(results: AssessmentTaskResults): Observable<true> {
    const body = {
      ...this.assessmentBody(results),
      trainingKey: results.associatedKey,
      trainingDate: results.timestamp,
    };
    const lines = resultLines('saveTrainingTaskResult');
    return this.save('/saveTrainingTaskResult/recalculate', body, lines);
  }

  saveTrainingTaskResult(result: TrainingTaskResult): Observable<true> {
    let timePlayed = result.taskDurationInSeconds;
    if (!Number.isFinite(timePlayed)) {
      this.cloudLog.logError(`Invalid task duration: ${JSON.stringify(result)}`);
      timePlayed = 0;
    }
    const gameStateData = {
      gameKey: result.taskKey,
      level: result.level,
      sublevel: result.sublevel,
      score: result.score,
      timePlayed,
      outReasonKey: result.endType,
      tutorialPreference: true,
      gameDate: result.timestamp,
      gameTypePlayed: result.sessionType === SessionType.singleTask ? 'NORMAL' : 'TRAINING',
      origin: this.origin,
    };
    return this.save(
      '/saveGameResult',
      { gameStateData, data: [] },
      {
        success: (body) => `saveGameResult success ${body}`,
        failure: (error, body) => `saveGameResult fail: ${error} with: ${body}`,
      },
    );
  }

  saveTrainingTaskLoad(taskKey: string, trainingSessionKey?: string): Observable<true> {
    const body = trainingSessionKey
      ? { taskKey, launchType: 'TRAINING', trainingKey: trainingSessionKey }
      : { taskKey, launchType: 'GAME' };
    const saved = this.save('/saveGameLaunch', body, noLines);
    saved.subscribe({ error: () => console.error('saveGameLaunch failed!') });
    return saved;
  }

  saveTrainingTaskStart(taskKey: string, level: number, sublevel: number): Observable<true> {
    const gameStateData = { gameKey: taskKey, level, sublevel, score: 0, tutorialPreference: true };
    return this.save('/saveGameStart', { gameStateData }, noLines);
  }

  addTimeSpentInSpa(seconds: number): Observable<true> {
    return this.save(
      '/saveUserDistressTime',
      { distressTime: seconds },
      {
        success: () => `saveUserDistressTime save success: ${seconds}s added`,
        failure: (error, body) => `saveUserDistressTime fail: ${error} with: ${body}`,
      },
    );
  }

  /** Leaves out the questions without an answer. */
  saveBusinessQuestions(questions: YesNoQuestion[]): Observable<true> {
    const answered = questions.filter((question) => question.selectedOptionKey !== undefined);
    if (answered.length === 0) return of(true);

    const body = {
      questions: answered.map(({ key, selectedOptionKey }) => ({
        question: { key, value: null },
        options: [{ key: selectedOptionKey, value: null }],
      })),
      userId: answered[0].userId.padStart(15, '9'),
    };
    return this.save('/saveQuestions', body, plainLines('saveBusinessQuestions'));
  }

  getUserStats(): Observable<UserStats> {
    return this.read('getUserStats', '/getUserStats', {}, (answer: StatsReply) => {
      const stats = UserStats.fromEngineResponse(answer);
      if (!stats) throw unexpectedAnswer();
      return stats;
    });
  }

  /** Eight days, oldest first; the last one is today. */
  getWeeklyStreak(): Observable<boolean[]> {
    const body = { userDate: toLocalResultDate(new Date()) };
    return this.read('getWeeklyStreak', '/getWeeklyStreak', body, listIn<boolean>);
  }

  /** From question key to the selected option. */
  getQuestionsWithAnswers(questionKeys: string[]): Observable<Map<string, string>> {
    const read = ({ questions }: { questions: StoredAnswer[] }) =>
      new Map(
        listIn<StoredAnswer>(questions)
          .filter(({ options }) => options.length > 0)
          .map(({ question, options }) => [question.key, options[0].key]),
      );
    return this.read('getQuestionsWithAnswers', '/getQuestionsAnswers', { questionKeys }, read);
  }

  getAssessmentSteps(assessmentKey: string): Observable<AssessmentStep[]> {
    const read = ({ steps }: { steps: AssessmentStep[] }) =>
      listIn<AssessmentStep>(steps).map(({ taskKey, finished }) => ({ taskKey, finished }));
    return this.read('getAssessmentSteps', '/getAssessmentSteps', { assessmentKey }, read);
  }

  getTrainingSteps(trainingKey: string): Observable<string[]> {
    const read = ({ steps }: { steps: { taskKey: string }[] }) =>
      listIn<{ taskKey: string }>(steps).map(({ taskKey }) => taskKey);
    return this.read('getTrainingSteps', '/getTrainingSteps', { trainingKey }, read);
  }

  getTrainingTaskState(taskKey: string): Observable<TrainingTaskState> {
    const read = ({ gameStateData: state }: { gameStateData: GameStateData }) =>
      new TrainingTaskState(taskKey, state.level, state.sublevel, state.score, state.gameDate);
    return this.read('getTrainingTaskState', '/getGameState', { gameKey: taskKey }, read);
  }

  /** Newest first. */
  getScoreEvolution(numberOfPoints: number): Observable<ScorePoint[]> {
    const read = ({ scores }: { scores: ScorePoint[] }) => listIn<ScorePoint>(scores);
    return this.read('getScoreEvolution', '/getScoreEvolution', { numberOfPoints }, read);
  }

  private get origin() {
    return originOf(platformOf(this.device));
  }

  /** Results come as stored documents, whose other fields are nobody else's business. */
  private assessmentBody(results: AssessmentTaskResults): object {
    const { isDevice, isTablet } = this.device;
    return {
      taskKey: results.taskKey,
      data: results.variables.map(({ key, value }) => ({ key, value })),
      timePlayed: results.taskDurationInSeconds,
      calculate: results.isLastTask,
      resolution: results.taskWidth,
      originKey: this.origin,
      device: isTablet ? 'TABLET' : isDevice ? 'PHONE' : 'PC',
    };
  }

  /** The server always answers with a record. Nothing, or a mere "ok", comes from a proxy in between. */
  private save(path: string, body: object, lines: LogLines): Observable<true> {
    const accept = (answer: unknown) => {
      if (typeof answer !== 'object' || answer === null) throw unexpectedAnswer();
      return true as const;
    };
    return this.post(path, body, accept, lines);
  }

  private read<A, T>(
    operation: string,
    path: string,
    body: object,
    read: (answer: A) => T,
  ): Observable<T> {
    return this.post(path, body, read, plainLines(operation));
  }

  private post<A, T>(
    path: string,
    body: object,
    read: (answer: A) => T,
    lines: LogLines,
  ): Observable<T> {
    const outcome = this.exchange(path, body, read);
    const bodyText = JSON.stringify(body);
    outcome.then(
      () => lines.success && this.cloudLog.logMessage(lines.success(bodyText)),
      (error) =>
        lines.failure && this.cloudLog.logError(lines.failure(JSON.stringify(error), bodyText)),
    );
    return from(outcome);
  }

  private async exchange<A, T>(path: string, body: object, read: (answer: A) => T): Promise<T> {
    const answer = await this.http.request<A>({
      method: 'POST',
      url: scoringServerUrl(this.settings, path),
      headers: { [quorVaneSessionIdRequired]: '' },
      body,
    });
    const failure = toldError(answer, 200, 'OK');
    if (failure) throw failure;
    try {
      return read(answer);
    } catch {
      throw unexpectedAnswer(); // The answer lacks what it should hold.
    }
  }
}

function resultLines(name: string): LogLines {
  return {
    success: (body) => `${name} success: ${body}`,
    failure: (error, body) => `${name} fail: ${error} with: ${body}`,
  };
}

function plainLines(operation: string): LogLines {
  return {
    success: () => `${operation} success`,
    failure: (error) => `${operation} fail: ${error}`,
  };
}

function listIn<T>(value: unknown): T[] {
  if (!Array.isArray(value)) throw unexpectedAnswer();
  return value;
}
