import type { MotionReading, TaskActions } from '#host-contract/task-actions';
import type {
  AccuracyRecord,
  AlertProperties,
  AssessmentResultVariable,
  FinishRecord,
  ScoreBarAttributes,
  StandaloneScores,
  SyncState,
} from '#host-contract/task-reports';
import { ASK_FINISH_PAUSE, FINISH_REASONS } from './constants';
import type { LogLevel } from './logger';

/** What the bridge uses of its task. */
export interface BridgeTask {
  readonly options: { readonly clock: 'stack' | 'single' };
  /** Gone once the task has ended. */
  readonly levels?: {
    getState(): Omit<SyncState, 'extra'>;
    getExtraTime(): number;
    setExtraTime(): void;
    setScore(score: unknown): void;
  };
  readonly gameEvents?: { isWithdrawalByGameEventsEnabled(): boolean };
  pause(reason: string, pauseGame: boolean, force: boolean): void;
  log(message: string, mode?: LogLevel, sender?: string): void;
}

/**
 * A task's way to its host. Every report has an operation here; one that the host has no callback
 * for is written to the log, so that a task runs under any host and under none.
 */
export class Connections {
  task?: BridgeTask;
  actions: TaskActions;
  /** What the host last heard of the running task. */
  state?: SyncState;
  whenLoadingFinishedCalled = false;

  constructor(task: BridgeTask, { actions = {} }: { actions?: TaskActions } = {}) {
    this.task = task;
    this.actions = actions;
  }

  finishFunction(
    result: FinishRecord | readonly AssessmentResultVariable[],
    ...reason: [reason?: string]
  ): void {
    if (this.actions.whenFinish) this.actions.whenFinish(result, ...reason);
    else this.report('whenFinish', [result, ...reason]);
  }

  /** The callback doesn't wait for the user, and without a host's dialog it isn't called. */
  alertFunction(properties: AlertProperties, callback?: () => void): void {
    if (!this.actions.whenAlert) {
      window.alert(`${properties.title}\n${properties.text}`);
      return;
    }
    this.actions.whenAlert(properties);
    callback?.();
  }

  scoreChangeFunction(state: SyncState): void {
    if (this.actions.whenScoreChange) this.actions.whenScoreChange(state);
    else this.report('whenScoreChange', [state]);
  }

  /**
   * Several parts of a task report that loading has finished; the host hears it once. False, for a
   * file that is missing, is passed on each time: the game may still come to stand.
   */
  loadingFinishedFunction(...isReady: [isReady?: boolean]): void {
    const hasFailed = isReady[0] === false;
    if (!this.actions.whenLoadingFinished || (this.whenLoadingFinishedCalled && !hasFailed)) {
      this.report('whenLoadingFinished', isReady);
      return;
    }
    if (!hasFailed) this.whenLoadingFinishedCalled = true;
    this.actions.whenLoadingFinished(...isReady);
  }

  loadingFailedFunction(): void {
    if (this.actions.whenLoadingFailed) this.actions.whenLoadingFailed();
    else this.report('whenLoadingFailed', []);
  }

  graphicsMissingFunction(): void {
    if (this.actions.whenGraphicsMissing) this.actions.whenGraphicsMissing();
    else this.report('whenGraphicsMissing', []);
  }

  /** Succeeds when the player accepts the tutorial that the host offers. */
  userAcceptedTutorial(): Promise<unknown> {
    return this.actions.userAcceptedTutorial ?? Promise.resolve();
  }

  advanceFunction(): void {
    if (this.actions.whenAdvance) this.actions.whenAdvance();
    else this.report('whenAdvance', []);
  }

  initAccuracyFunction(record: AccuracyRecord): void {
    if (this.actions.whenInitAccuracy) this.actions.whenInitAccuracy(record);
    else this.report('whenInitAccuracy', [record]);
  }

  accuracyFunction(record: AccuracyRecord): void {
    if (this.actions.whenAccuracy) this.actions.whenAccuracy(record);
    else this.report('whenAccuracy', [record]);
  }

  modifyScorebarFunction(attributes: ScoreBarAttributes): void {
    if (this.actions.setScoreBarAttributes) this.actions.setScoreBarAttributes(attributes);
    else this.report('setScoreBarAttributes', attributes);
  }

  setVideoTutorialFunction(active: boolean): void {
    if (this.actions.setVideoTutorial) this.actions.setVideoTutorial(active);
    else this.report('setVideoTutorialFunction', active);
  }

  setBackgroundMusicVolumeFunction(volume: number): void {
    if (this.actions.setBackgroundMusicVolume) this.actions.setBackgroundMusicVolume(volume);
    else this.report('setBackgroundMusicVolumeFunction', volume);
  }

  /** From 0 to 1. */
  loadProgressFunction(fraction: number): void {
    if (this.actions.whenProgressLoading) this.actions.whenProgressLoading(fraction, true);
    else this.report('whenProgressLoading', fraction);
  }

  standaloneResultsFunction(scores: StandaloneScores): void {
    if (this.actions.standaloneResultsFunction) this.actions.standaloneResultsFunction(scores);
    else this.report('standaloneResultsFunction', [scores]);
  }

  /** Holds the task and asks the host whether to finish; it stays held until the host answers. */
  askFinishFunction(reason = 'UNKNOWN'): void {
    if (!this.task) return;
    this.task.pause(ASK_FINISH_PAUSE[this.task.options.clock], true, true);
    if (!this.actions.whenAskFinish) {
      this.report('whenAskFinish', { reason });
      return;
    }
    const asked = reason === FINISH_REASONS.NEGATIVE_EVENTS ? this.adviceReason() : reason;
    this.log(`Asking finish with reason (${asked})`, 'debug');
    this.actions.whenAskFinish(asked);
  }

  /** Fails without a host that has motion readings. */
  getNativeGyroscope(
    options: { frequency?: number } = {},
    callback = (reading: MotionReading) =>
      this.log(
        `gyroscope callback has not been defined: ${JSON.stringify(reading, null, 2)}`,
        'debug',
      ),
  ): Promise<unknown> {
    return typeof this.actions.getNativeGyroscope === 'function'
      ? this.actions.getNativeGyroscope(options, callback)
      : Promise.reject('Container does not implement native gyroscope handling');
  }

  /** @deprecated `levels.setScore` does the same. */
  updateState(state: { score?: number } = {}): void {
    if (state.score) {
      const replacement = 'please use levels.setScore';
      this.log(
        `This method (connections.updateState) has been deprecated, ${replacement}`,
        'debug',
      );
      this.task?.levels?.setScore(state.score);
    } else {
      this.log('This method (connections.updateState) has been deprecated', 'debug');
    }
  }

  /** @deprecated `sync` does the same. */
  notifyStateChange(state: Partial<SyncState> = {}): SyncState | undefined {
    const replacement = 'please use connections.sync';
    this.log(
      `This method (connections.notifyStateChange) has been deprecated, ${replacement}`,
      'debug',
    );
    return this.sync(state);
  }

  /** Sends the state of the running task, with the given fields over it. Granted time is told once. */
  sync(state: Partial<SyncState> = {}): SyncState | undefined {
    const levels = this.task?.levels;
    if (!levels) return undefined;
    const record: SyncState = { ...levels.getState(), ...state, extra: levels.getExtraTime() };
    levels.setExtraTime();
    this.state = record;
    this.log(`Syncing with continer:\n${JSON.stringify(record, null, 2)}`);
    this.scoreChangeFunction(record);
    return record;
  }

  log(message: string, level: LogLevel = 'western_spy', sender = 'Connections'): void {
    this.task?.log(message, level, sender);
  }

  onDestroy(): void {
    this.state = undefined;
    this.task = undefined;
    this.actions = {};
  }

  /** Where withdrawal is off the host finishes without advice. */
  private adviceReason(): string {
    const { NEGATIVE_EVENTS, NEGATIVE_EVENTS_WITHOUT_INSTRUCTIONS } = FINISH_REASONS;
    this.log(
      `Before sending ask for ${NEGATIVE_EVENTS} check if withdrawal by game events enabled`,
      'debug',
    );
    if (this.task?.gameEvents?.isWithdrawalByGameEventsEnabled()) return NEGATIVE_EVENTS;
    this.log(`Ask finish reason has been set to ${NEGATIVE_EVENTS_WITHOUT_INSTRUCTIONS}`, 'debug');
    return NEGATIVE_EVENTS_WITHOUT_INSTRUCTIONS;
  }

  private report(name: string, data: unknown): void {
    this.log(`Connection.${name}:\n${JSON.stringify(data, null, 2)}`);
  }
}

/** Tells the host of three moments of a task. Games may use it instead of the bridge. */
export class Dispatcher {
  constructor(
    readonly connections: Pick<
      Connections,
      'loadingFinishedFunction' | 'advanceFunction' | 'finishFunction'
    >,
  ) {}

  dispatchLoaded(): void {
    this.connections.loadingFinishedFunction();
  }

  dispatchContentReady(): void {
    this.connections.advanceFunction();
  }

  dispatchFinishedTask(results: readonly AssessmentResultVariable[]): void {
    this.connections.finishFunction(results);
  }
}
