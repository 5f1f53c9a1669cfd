import type { GameState, Position, TaskActions } from '#host-contract/task-actions';
import type { RunningTask } from '#host-contract/task-entry';
import type {
  AlertProperties,
  FinishRecord,
  ScoreBarAttributes,
  SyncState,
} from '#host-contract/task-reports';
import { INFINITE_TIMER_MODE, TIMER_MODES, TimerMode } from '#host-contract/timer-modes';
import { BehaviorSubject, Subject } from 'rxjs';
import { EngineKind } from '../../core/model/task-table';
import { endTypeOfReason, TaskEndType } from '../../core/records/task-end-type';
import { Promised } from './promised';
import { changeAttributes } from './score-bar-attributes';
import { ShowModalEvent } from './show-modal-event';
import { TaskAdapter } from './task-adapter';
import { EndState, State } from './training-state';

export interface TrainingStartOptions {
  /** From 1. */
  level: number;
  /** From 0. */
  sublevel: number;
  taskDurationInSeconds: number;
  /** Against time and target when left out. */
  mode?: TimerMode;
  isSoundOff?: boolean;
  isRtlLayout?: boolean;
  /** Holds the start back until `doDelayedLaunchWithLevel`. */
  shouldDelayLaunch?: boolean;
  /** What the game saved at its last end. */
  userData?: string;
  shouldUseCanvas?: boolean;
  shouldUseWebGlv1?: boolean;
  willOfferTutorial?: boolean;
  userHasAccessToVideoTutorial?: boolean;
}

/** Games without a date of their last session get this one. */
const noLastGame = {
  year: 2000,
  month: 1,
  day: 1,
  hour: 0,
  minute: 0,
  second: 0,
  fractionalSecond: 0,
  timezone: 0,
};

const outOfReach = 100_000;

/** Runs one game. */
export class TrainingTaskAdapter extends TaskAdapter {
  readonly isAssessmentTask = false;
  /** The state, the target score and a text in the place of the level's number. */
  readonly state$ = new BehaviorSubject<[State, number, string | undefined]>([
    new State(),
    0,
    undefined,
  ]);
  /** Alerts, one note that the game stands, one that it can't be drawn, and its end. */
  readonly lifetimeEvents$ = new Subject<
    ShowModalEvent | ['isLoaded', State] | 'graphicsMissing' | EndState
  >();
  /** In percent. */
  readonly loadingProgress$ = new Subject<number>();
  readonly scoreBarAttributes$ = new Subject<Partial<ScoreBarAttributes>>();
  readonly backgroundMusicVolume$ = new Subject<number>();

  /** What the game last told; its start position before that. */
  private state = new State();
  private mode: TimerMode = TIMER_MODES.COUNTDOWN;
  private attributes: Partial<ScoreBarAttributes> = {};
  private hasLoaded = false;
  private hasEnded = false;
  private pausedAt = 0;
  /** Where the player stood when a tutorial began. */
  private beforeTutorial?: Position & { score: number };
  private readonly tutorialAnswer = new Promised<void>();
  private readonly music = new Promised<string>();
  private readonly launchPosition = new Promised<Position>();

  /** Starts the game on the paths that it was loaded from, and waits until it stands. */
  async initialiseWithPaths(options: TrainingStartOptions): Promise<void> {
    const { level, sublevel, taskDurationInSeconds } = options;
    this.mode = options.mode ?? TIMER_MODES.COUNTDOWN;
    this.state = new State({ level, sublevel, timeLeftInSeconds: taskDurationInSeconds });
    const gameState: GameState = {
      gameKey: this.key,
      level,
      sublevel,
      score: 0,
      gameTime: taskDurationInSeconds,
      gameEventsMode: null,
      timerMode: this.mode,
      lastGame: { ...noLastGame },
    };
    const actions = this.actions(options);
    await this.launch((task) => {
      task.initTask(undefined, this.texts, [], this.taskFolder, gameState, false, actions, 60);
      task.startTask();
    });
  }

  doDelayedLaunchWithLevel(position: Position): void {
    this.launchPosition.succeed(position);
  }

  /** Succeeds with the address once the game stands, and fails when it has no music. */
  getBackgroundMusicUrl(): Promise<string> {
    return this.music.result;
  }

  pause(reason = 'USER_PAUSED'): void {
    this.isPaused = true;
    this.pausedAt = Date.now();
    attempt(() => this.taskObject?.pauseTask(reason));
  }

  /** The reason must be that of the pause. */
  resume(reason = 'USER_PAUSED'): void {
    if (this.isPaused) this.startTime += Date.now() - this.pausedAt;
    this.isPaused = false;
    this.taskObject?.resumeTask(reason);
  }

  get canTakeFocus(): boolean {
    return typeof this.taskObject?.focusCanvas === 'function';
  }

  takeFocus(): void {
    this.taskObject?.focusCanvas?.();
  }

  /** Seconds of play, as far as the game counts them. */
  get runTime(): number | undefined {
    const played = this.task?.timer?.getPlayedTime();
    return Number.isFinite(played) ? played! / 1000 : undefined;
  }

  get canBePaused(): boolean {
    return this.task?.timer?.isStarted() === true;
  }

  get hasTutorialMode(): boolean {
    return Boolean(this.task?.startTutorial && this.task.endTutorial);
  }

  get isInTutorialMode(): boolean {
    return this.task?.isTutorial?.() === true;
  }

  get isInVideoTutorialMode(): boolean {
    return this.task?.getTutorialName?.() === 'VIDEO_TUTORIAL';
  }

  enterTutorialMode(): void {
    if (!this.hasTutorialMode) return;
    this.tutorialAnswer.succeed();
    this.beforeTutorial = this.position;
    this.task?.startTutorial?.();
  }

  exitTutorialMode(): void {
    if (!this.hasTutorialMode) return;
    this.beforeTutorial = undefined;
    this.task?.endTutorial?.();
  }

  userRejectedTutorialOffer(): void {
    this.tutorialAnswer.fail('The user wants no tutorial');
  }

  disableTargetScore(): void {
    const state = this.task?._state;
    if (state && state.targetScore !== outOfReach) state.targetScore = outOfReach;
  }

  soundOn(): void {
    if (!this.hasEnded) this.taskObject?.soundOn?.();
  }

  soundOff(): void {
    if (!this.hasEnded) this.taskObject?.soundOff?.();
  }

  skip(): void {
    this.finishTaskWithEndType(TaskEndType.skipped);
  }

  finishTaskWithEndType(endType: TaskEndType): void {
    if (this.hasEnded) return;

    // Ending sets the score back: read first.
    const position = this.beforeTutorial ?? attempt(() => this.position);
    const seconds = attempt(() => this.runTime) ?? this.secondsSinceStart;
    const userData = attempt(() => this.task?.getGameData?.());
    const state = new State({ ...this.state, ...position });
    const end = new EndState(state, seconds, endType, userData);
    this.end(end, () => this.taskObject?.endTask?.(endType));
  }

  override forget(): void {
    this.hasEnded = true;
    const { state$, lifetimeEvents$, loadingProgress$ } = this;
    const streams = [state$, lifetimeEvents$, loadingProgress$];
    for (const stream of [...streams, this.scoreBarAttributes$, this.backgroundMusicVolume$]) {
      stream.complete();
    }
    super.forget();
  }

  private get task(): RunningTask | undefined {
    return this.taskObject?.task;
  }

  private get position(): Position & { score: number } {
    const { levels } = this.task ?? {};
    const { level, sublevel, score } = this.state;
    return {
      level: levels?.getLevel() ?? level,
      sublevel: levels?.getSublevel() ?? sublevel,
      score: levels?.getScore() ?? score,
    };
  }

  private publish(change: Partial<State>, targetScore = 0, levelLabel?: string): void {
    this.state = new State({ ...this.state, ...change });
    this.state$.next([this.state, targetScore, levelLabel]);
  }

  private actions(options: TrainingStartOptions): TaskActions {
    return {
      ...this.commonActions(options.isRtlLayout ?? false),
      whenAlert: (properties, onClose) => this.showAlert(properties, onClose),
      whenProgressLoading: (value, isFraction) => this.reportProgress(value, isFraction),
      whenLoadingFinished: (isReady) => this.finishLoading(isReady),
      whenScoreChange: (state) => this.changeScore(state),
      whenAskFinish: (reason) => this.task?.finish?.(reason),
      whenFinish: (record, reason) => this.finish(record as FinishRecord, reason),
      setScoreBarAttributes: async (changes) => {
        this.attributes = changeAttributes(this.attributes, changes);
        this.scoreBarAttributes$.next(this.attributes);
      },
      whenGraphicsMissing: () => this.lifetimeEvents$.next('graphicsMissing'),
      setBackgroundMusicVolume: (volume) => this.backgroundMusicVolume$.next(volume),
      gameTime: options.taskDurationInSeconds,
      externalPath: this.taskFolder,
      initialSound: !options.isSoundOff,
      renderType: options.shouldUseCanvas ? 'canvas' : 'auto',
      useWebGlv1: options.shouldUseWebGlv1,
      gameData: options.userData,
      willOfferTutorial: options.willOfferTutorial === true,
      userHasAccessToVideoTutorial: options.userHasAccessToVideoTutorial === true,
      userAcceptedTutorial: options.willOfferTutorial
        ? this.tutorialAnswer.result
        : Promised.failed('No tutorial has been offered'),
      ...(options.shouldDelayLaunch && { force_pause: () => this.launchPosition.result }),
    };
  }

  private showAlert(properties: AlertProperties, onClose?: () => void): void {
    const { title, text, confirmButtonText } = properties;
    const goOn = () => onClose?.call(this.taskObject);
    this.lifetimeEvents$.next(new ShowModalEvent(title, text, confirmButtonText, goOn));
  }

  private reportProgress(value: number, isFraction?: boolean): void {
    if (typeof value !== 'number') return;
    const isInPercent = !isFraction && this.sdk === EngineKind.canvas2D;
    this.loadingProgress$.next(isInPercent ? value : value * 100);
  }

  /** `isReady` false tells of a file that is missing: the game may still come to stand. */
  private finishLoading(isReady?: boolean): void {
    if (isReady === false || this.hasLoaded) return;
    this.hasLoaded = true;
    this.takeMusicOver();
    this.loadingProgress$.complete();
    this.endLaunch();

    const { level, sublevel, score, gameTime } = this.task?.gameState ?? {};
    this.publish({
      ...numbersIn({ level, sublevel, score }),
      ...(gameTime !== undefined && { timeLeftInSeconds: gameTime }),
    });
    this.lifetimeEvents$.next(['isLoaded', this.state]);
  }

  /** The host plays the music. This comes before the game starts its sounds. */
  private takeMusicOver(): void {
    const { task } = this;
    if (task) task.startUpSounds = () => undefined;
    const address = task?.fetchBackgroundMusicPath?.();
    if (address) this.music.succeed(address);
    else this.music.fail(`${this.key} has no music`);
  }

  /** Comes ten times a second. */
  private changeScore(report: SyncState): void {
    if (this.hasEnded) return;
    const { time, timeLeft, score, level, sublevel, forceScoreBar } = report;
    const change: Partial<State> = numbersIn({ score, level, sublevel });
    if (timeLeft !== undefined) change.timeLeftInSeconds = timeLeft;
    if (typeof time === 'number') {
      change.timePlayedInSeconds = time;
      change.timeIsCountdown = false;
    }
    if (this.mode === INFINITE_TIMER_MODE) change.timePlayedInSeconds = this.runTime;
    if (!this.hasTutorialMode) change.forceScoreBar = true;
    else if (typeof forceScoreBar === 'boolean') change.forceScoreBar = forceScoreBar;
    this.publish(change, report.targetScore, report.levelLabelOverride);
  }

  /** The game has ended by itself. */
  private finish(record: FinishRecord, reason?: string): void {
    if (this.hasEnded) return;
    const { timePlayed, time, savedData, level, sublevel, score } = record;
    const seconds =
      typeof timePlayed === 'number' ? timePlayed / 1000 : (time ?? this.secondsSinceStart);
    const state = new State({ ...this.state, ...numbersIn({ level, sublevel, score }) });
    this.end(new EndState(state, seconds, endTypeOfReason(reason), savedData));
  }

  /** The host hears it first: a page that is closed while the game is taken down has the result already. */
  private end(end: EndState, endTask?: () => void): void {
    this.hasEnded = true;
    this.lifetimeEvents$.next(end);
    this.lifetimeEvents$.complete();
    attempt(() => {
      endTask?.();
      if (this.task?.game) this.taskObject?.pauseTask();
      if (this.task?.game) this.taskObject?.destroyTask?.();
    });
  }
}

/** Reports what a game throws, and goes on: its user must get away from it whatever it does. */
function attempt<T>(step: () => T): T | undefined {
  try {
    return step();
  } catch (error) {
    console.error(error);
    return undefined;
  }
}

/** The fields that hold a number, also as a text. A field that is left out keeps its last value. */
function numbersIn<T extends object>(record: T): { [K in keyof T]?: number } {
  const numbers = Object.entries(record)
    .map(([name, value]) => [name, typeof value === 'string' ? parseInt(value, 10) : value])
    .filter(([, value]) => Number.isFinite(value));
  return Object.fromEntries(numbers) as { [K in keyof T]?: number };
}
