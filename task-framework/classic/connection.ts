/*
 * Joins a classic game to the callbacks of its host and keeps the report of its state. The
 * constructor settles the callbacks once and puts a fallback where the host gave none, so that the
 * game can call nearly all of them without asking. `notifyStateChange` merges a change into the
 * state first and then passes the whole on as a score change.
 */
import type { GameState, TaskActions, TaskAsset } from '#host-contract/task-actions';
import type { AlertProperties, FinishRecord, SyncState } from '#host-contract/task-reports';
import { bindMethods } from '../core/bind-methods';

/** What a classic game was started with, and all that it has reported since. */
export type GameReport = GameState & Partial<Omit<FinishRecord, keyof GameState>>;

type Callback<Name extends keyof TaskActions> = NonNullable<TaskActions[Name]>;

/** For tasks that don't look at the time: more than anybody plays. */
const NO_TIME_LIMIT_S = 9999;

/** A classic task's way to its host. It takes the host's callbacks once, at the start. */
export class Connection {
  state: GameReport;
  /**
   * Read at each `log`, so it may be set after construction; until then the logging fallbacks stay
   * silent.
   */
  debugMode?: boolean;
  readonly taskAssets?: readonly TaskAsset[];
  /** Seconds. */
  readonly gameTime: number;

  readonly finishFunction: Callback<'whenFinish'>;
  readonly alertFunction: Callback<'whenAlert'>;
  readonly scoreChangeFunction: Callback<'whenScoreChange'>;
  readonly loadingFinishedFunction: Callback<'whenLoadingFinished'>;
  readonly loadingFailedFunction: Callback<'whenLoadingFailed'>;
  readonly advanceFunction: Callback<'whenAdvance'>;
  readonly initAccuracyFunction: Callback<'whenInitAccuracy'>;
  readonly accuracyFunction: Callback<'whenAccuracy'>;
  /** From 0 to 100. */
  readonly loadProgressFunction: Callback<'whenLoadingProgress'>;
  /**
   * Has no fallback, unlike the other callbacks: check that it is there before calling it.
   */
  readonly standaloneResultsFunction?: Callback<'standaloneResultsFunction'>;

  constructor(actions: TaskActions = {}, state: GameState = {}) {
    bindMethods<Connection>(this, ['updateState', 'notifyStateChange', 'log']);
    const report =
      (name: string) =>
      (...values: unknown[]) =>
        this.log(`Connection.${name}:`, values);

    // Not copied, but `updateState` puts a new object in its place instead of writing to the one
    // passed in.
    this.state = state;
    this.taskAssets = actions.taskAssets;
    // With `||` a limit of 0 counts as none, too.
    this.gameTime = actions.gameTime || NO_TIME_LIMIT_S;
    // Prints even while `debugMode` is off.
    this.finishFunction = actions.whenFinish ?? (() => console.log(this, 'Called Finish Function'));
    this.alertFunction = actions.whenAlert ?? showAlert;
    this.scoreChangeFunction = actions.whenScoreChange ?? report('whenScoreChange');
    this.loadingFinishedFunction = actions.whenLoadingFinished ?? report('whenLoadingFinished');
    this.loadingFailedFunction = actions.whenLoadingFailed ?? report('whenLoadingFailed');
    this.advanceFunction = actions.whenAdvance ?? report('whenAdvance');
    this.initAccuracyFunction = actions.whenInitAccuracy ?? report('whenInitAccuracy');
    this.accuracyFunction = actions.whenAccuracy ?? report('whenAccuracy');
    this.loadProgressFunction = actions.whenLoadingProgress ?? report('whenProgressLoading');
    this.standaloneResultsFunction = actions.standaloneResultsFunction;
  }

  /**
   * Merges one level deep: a nested value replaces the old one whole, and a key that is present
   * but undefined overwrites as well.
   */
  updateState(change: GameReport): void {
    this.state = { ...this.state, ...change };
  }

  /** Sends all that is known, not the change alone. */
  notifyStateChange(change: GameReport): void {
    this.updateState(change);
    this.scoreChangeFunction(this.state as SyncState);
  }

  log(text: string, values?: unknown): void {
    if (this.debugMode) console.log(text, values);
  }
}

/**
 * `alert` blocks until it is dismissed, so `onClose` runs only after that.
 */
function showAlert({ title, text }: AlertProperties, onClose?: () => void): void {
  window.alert(`${title}\n${text}`);
  onClose?.();
}
