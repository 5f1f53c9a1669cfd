import type { GameState, TaskActions } from '#host-contract/task-actions';
import type { TaskTexts } from '#host-contract/task-entry';
import { isGameKey } from '#host-contract/task-keys';
import type { FinishRecord } from '#host-contract/task-reports';
import { bindMethods } from '../core/bind-methods';
import { SKIP_TASK, STATUS_PAUSED, STATUS_READY, type TaskStatus } from '../core/constants';
import { hostFlag, isPhoneVersion } from '../core/device-detector';
import type { Metrics } from '../core/metrics';
import { Connection, type GameReport } from './connection';

/** The host may still want to look at a task that has just ended. */
const RELEASE_DELAY_MS = 100;

/**
 * Base of tasks that keep their time, levels and results themselves: the framework's tests, and
 * games that never end by a clock.
 */
export class Task {
  /** For hosts that name none. */
  static defaultSkin = 'essential';

  languageBundle: TaskTexts;
  trainedSkills: readonly string[];
  /** The task's folder, without "/" at the end. */
  assetsPath: string;
  externalPath: string;
  gameState: GameState;
  debugMode: boolean;
  bestFps?: number;
  skin?: string;
  taskKey?: string;
  isGame: boolean;

  connections: Connection;
  /** Milliseconds that the task has stood still. */
  pausedTime: number;
  /** Milliseconds since the epoch. */
  startTime: number;
  lastPauseTimeStamp?: number;
  status?: TaskStatus;

  /** The task runs from the app's own files. */
  isNativeApp: boolean;
  isMobileVersion: boolean;
  isInsideSite: boolean;
  isInsideMobileBrowser: boolean;

  /** Set by tests once the user has confirmed the start. */
  userReady?: boolean;
  metrics?: Metrics;
  /** Raw measurements of a test: the host reads them while it hears of the results. */
  richRawData?: { id: string; value: unknown }[];
  game?: object;

  private releaseTimer?: ReturnType<typeof setTimeout>;

  onStart?(): void;
  onPause?(): void;
  onResume?(): void;
  onEnd?(): void;
  /** For what a task has to end itself. Engine adapters end their engine in any case. */
  onDestroy?(): void;
  setSound?(isOn: boolean): void;
  canSkipCurrentPhase?(): unknown;
  skipCurrentPhase?(): void;
  /** Engine adapters hold their engine with these two. */
  pauseGame?(): void;
  resumeGame?(): void;

  constructor(
    _game: unknown,
    language: TaskTexts,
    skills: readonly string[],
    path: string,
    state: GameState,
    debug = false,
    actions: TaskActions = {},
    bestFps?: number,
  ) {
    console.log('🔨 RadoVaz@1.0.1 (2020-01-24 16:44:00)');
    this.languageBundle = language;
    this.trainedSkills = skills;
    this.assetsPath = path;
    this.externalPath = actions.externalPath ?? './';
    this.gameState = state;
    this.debugMode = debug;
    this.bestFps = bestFps;
    this.skin = actions.skin;
    this.pausedTime = 0;
    this.connections = new Connection(actions, state);
    this.connections.debugMode = debug;
    this.startTime = Date.now();
    this.isNativeApp = !/https?:\/\//.test(document.URL);
    this.isMobileVersion = isPhoneVersion();
    this.isInsideSite = hostFlag('isInsideSite');
    this.isInsideMobileBrowser = hostFlag('isMobileBrowser');
    this.taskKey = actions.key ?? state.key;
    this.isGame = isGameKey(this.taskKey);
    bindMethods<Task>(this, ['start', 'pause', 'resume', 'end', 'destroy', 'getTimer']);
  }

  start(): void {
    this.onStart?.();
  }

  soundOn(): void {
    this.setSound?.(true);
  }

  soundOff(): void {
    this.setSound?.(false);
  }

  pause(): void {
    this.lastPauseTimeStamp ??= Date.now();
    this.status = STATUS_PAUSED;
    this.pauseGame?.();
    this.onPause?.();
  }

  resume(): void {
    if (this.lastPauseTimeStamp !== undefined) {
      this.pausedTime += Date.now() - this.lastPauseTimeStamp;
    }
    this.lastPauseTimeStamp = undefined;
    this.status = STATUS_READY;
    this.resumeGame?.();
    this.onResume?.();
  }

  /** Tests send their results before and end without a state; the host hears nothing more then. */
  end(reason?: string, state?: GameReport): void {
    const { finishFunction, standaloneResultsFunction } = this.connections;
    if (state && reason !== SKIP_TASK) finishFunction(state as FinishRecord, reason);
    if (this.metrics) standaloneResultsFunction?.(this.metrics.processResultsForStandalone());
    this.onEnd?.();
    clearTimeout(this.releaseTimer);
    this.releaseTimer = setTimeout(this.destroy, RELEASE_DELAY_MS);
  }

  destroy(): void {
    clearTimeout(this.releaseTimer);
    this.userReady = undefined;
    this.status = undefined;
    this.onDestroy?.();
  }

  /** Milliseconds since the start, with the pauses. */
  getTimer(): number {
    return Date.now() - this.startTime;
  }
}
