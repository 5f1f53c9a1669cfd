import type { GameState, Position, TaskActions } from '#host-contract/task-actions';
import type { TaskTexts } from '#host-contract/task-entry';
import type { FinishRecord, SyncState } from '#host-contract/task-reports';
import { isGameKey } from '#host-contract/task-keys';
import { createGameMode } from '../levels/game-modes';
import { State } from '../levels/level-state';
import { type SkinnedAssets, chooseAssets } from './asset-url';
import { bindMethods } from './bind-methods';
import { ClockedTask } from './clocked-task';
import { END_VIDEOTUTORIAL_STATE, FINISH_REASONS, GAME_EVENTS, TIMER_REASONS } from './constants';
import { DeviceInfo } from './device-info';
import { GameEvents } from './game-events';
import { Connections, Dispatcher } from './host-bridge';
import { Metrics } from './metrics';
import { removeOverlays } from './page-elements';
import { SingleReasonTimer } from './single-clock';
import { Sound } from './sound-switch';
import { Timer } from './stacked-clock';
import { DEFAULT_SKIN } from './task-page';
import { type TaskOptions, resolveOptions } from './task-options';
import { TimeoutsManager } from './timeouts';

/** The files of a task's bundle: one list, or one for each skin. */
export interface TaskFiles {
  ASSETS?: SkinnedAssets;
}

/**
 * Base of every task: it owns the levels, the clock, the sound switch and the way to the host, and
 * decides when the task ends. Engine adapters derive from it, and games from those.
 *
 * Adapters build their engine from this constructor on, before the fields of a game exist: declare
 * such fields without a value and fill them in `onCreate`.
 */
export class Task extends ClockedTask {
  /** What a task's class needs of the framework. */
  static options: TaskOptions = {};
  /** True for tasks that draw below the host's insets and keep their own elements clear of them. */
  static extendPlayingAreaBoxToDeviceEdges = false;

  trainedSkills: readonly string[];
  /** The start record, as the host gave it. */
  gameState: GameState;
  debugMode: boolean;
  bestFps?: number;
  taskKey?: string;
  isGame: boolean;

  /** The engine's game. */
  game?: object;
  /** The same object as `levels`, by the name under which the host changes the target score. */
  _state!: State;
  sound!: Sound;
  dispatcher!: Dispatcher;
  /** What happens in play, for hosts that let it decide how the task ends. */
  gameEvents?: GameEvents;
  destroyed!: boolean;
  soundEnabled?: boolean;
  /** Sounds that became members of the task, by name. */
  _sounds_name: string[];

  /** These two only with the single-reason clock. */
  device?: DeviceInfo;
  metrics?: Metrics;

  private isEnding?: boolean;

  _onGyroscopeStatusChange?(isOn: boolean): void;
  onStart?(): unknown;
  beforeTick?(): void;
  afterTick?(): void;
  beforeFinish?(): void;
  /** Adapters end the player's input here. */
  finishTask?(): void;
  afterFinish?(): void;
  onEnd?(): void;
  onRender?(): void;

  constructor(
    _game: unknown,
    language: TaskTexts,
    skills: readonly string[] = [],
    path = '.',
    state: GameState = {},
    debug = false,
    actions: TaskActions = {},
    bestFps?: number,
    { ASSETS }: TaskFiles = {},
  ) {
    super();
    this.options = resolveOptions((this.constructor as typeof Task).options);
    this.languageBundle = language;
    this.trainedSkills = skills;
    this.assetsPath = path;
    this.gameState = state;
    this.debugMode = debug;
    this.bestFps = bestFps;
    this._actions = actions;
    this.skin = chooseAssets(actions, ASSETS, DEFAULT_SKIN);
    this.externalPath = actions.externalPath ?? './';
    this.taskKey = actions.key ?? state.key;
    this.isGame = isGameKey(this.taskKey);
    bindMethods<Task>(this, [
      'start',
      'destroy',
      'pause',
      'resume',
      'end',
      'listenGameEvent',
      'log',
      'checkGameState',
      'setupLevel',
      'getGameData',
    ]);
    this._scorebarattr = {};
    this._sounds_name = [];
    this.userDidAcceptTutorial = false;
    this.endVideotutorialState =
      this.options.tutorial === 'combined'
        ? END_VIDEOTUTORIAL_STATE.SETUP_SAVED_LEVEL
        : END_VIDEOTUTORIAL_STATE.RESUME_GAME;
    this._init();
    this.skinConfig = this.options.gameModes ? this.getSkinConfig() : {};
    this.rawSaveData = this.rawtempSaveData = actions.gameData;
  }

  /** Builds the parts of the task; each needs those before it. */
  _init(): void {
    const { clock, gameModes } = this.options;
    if (clock === 'single') this.device = new DeviceInfo(this);
    this.levels = this._state = new State(this, {
      state: this.gameState,
      actions: this._actions,
    });
    if (gameModes) this.gameMode = createGameMode(this);
    this.connections = new Connections(this, { actions: this._actions });
    if (clock === 'single') {
      this._timer = new SingleReasonTimer(this);
      this.timeoutsManager = new TimeoutsManager(this);
      this.metrics = new Metrics();
    } else {
      this._timer = new Timer(this, this.isFreeMode ? undefined : () => this.tick(), 'TASK');
    }
    this.sound = new Sound(this);
    this.dispatcher = new Dispatcher(this.connections);
    this.destroyed = false;
  }

  /** Names the engine adapter. */
  get version(): string {
    return 'GENERIC';
  }

  get xmlConfigFile(): string {
    return this.gameMode?.xmlConfigFile ?? this.gameState.xmlConfigFile ?? 'levelsConfig';
  }

  /** Settles when the host lets a held-back start go; it may name another position. */
  get forcePause(): Promise<Partial<Position> | undefined | void> {
    return this._actions.force_pause?.() ?? Promise.resolve();
  }

  /** The game's side calls this once its board stands, before play begins. */
  initLevels(file?: string): Promise<unknown> {
    if (this.options.gameEvents && !this.gameEvents) this.setUpGameEvents();
    return this.levels.initLevels(file);
  }

  setUpGameEvents(): void {
    this.gameEvents = new GameEvents(this);
    if (this.factory) {
      this.factory.addEventListener?.(GAME_EVENTS, this.listenGameEvent);
    } else {
      const message = `Factory is not defined, disabling listening for ${GAME_EVENTS}`;
      this.log(message, 'debug', 'GamesLib');
    }
  }

  /** The game base shows the start screen of free play. */
  onFreeModeScreen(): Promise<unknown> {
    return Promise.resolve();
  }

  /** The game base ends the free game and shows that screen again. */
  onRestartFreeGame(): void {}

  getTrainingModeTrialObject(): object {
    return {};
  }

  getFreeModeTrialObject(): object {
    return {};
  }

  getTeaserModeTrialObject(): object {
    return {};
  }

  start(): unknown {
    return this.onStart?.() ?? false;
  }

  /** Every 100 ms of play. */
  tick(extra: Partial<SyncState> = {}): void {
    if (this.isEnding) return;
    this.beforeTick?.();
    if (this.options.clock === 'single') this.connections?.sync(extra);
    if (!this.destroyed && !this.isFreeMode) this.tickTraining();
    if (!this.destroyed) this.afterTick?.();
  }

  tickTraining(): void {
    const { levels, timer } = this;
    const isTraining = this.isTrainingMode || !this.gameMode;
    if (isTraining && levels.getScore() >= (levels.getTargetScore() ?? Infinity)) {
      this.onLimit(FINISH_REASONS.TARGET_SCORE_REACHED);
    } else if (timer && !timer.isPaused() && timer.getPlayedTime() >= levels.getTimeLimit()) {
      this.onLimit(FINISH_REASONS.TIME_IS_UP);
    }
  }

  /** Ends the task on its own account and hands the result to the host. */
  finish(reason: string): void {
    if (this.destroyed || this.isEnding) return;
    this.isEnding = true;
    if (this.options.clock === 'stack') this.pause(TIMER_REASONS.ASK_FINISH, true, true);
    this.beforeFinish?.();
    if (this.finishTask) this.finishTask();
    else this.log('Function finishTask is not defined', 'error', 'GamesLib');
    if (reason === FINISH_REASONS.TARGET_SCORE_REACHED) this.levels.passStart();
    this.end(reason, {
      savedData: this.getGameData(),
      ...this.levels.getState(),
      timePlayed: this.timer?.getPlayedTime(),
    });
    this.afterFinish?.();
  }

  /** Without a record the host has ended the task, and hears nothing but its last state. */
  end(reason: string, record?: FinishRecord): void {
    this.isEnding = true;
    const isSingle = this.options.clock === 'single';
    if (isSingle) this.connections?.updateState(record);
    else this.levels?.setScore(record?.score);
    if (record && reason !== FINISH_REASONS.SKIP_TASK) {
      // The host may destroy the task in this call.
      this.connections?.finishFunction(record, reason);
    }
    if (isSingle) {
      this.connections?.standaloneResultsFunction(this.metrics!.processResultsForStandalone());
      this.onEnd?.();
      this.after(100, () => this.destroy());
    } else {
      this.destroy();
      this.onEnd?.();
    }
  }

  destroy(): void {
    if (this.destroyed) return;
    this.destroyed = true;
    this.endPart(this);
    this.release();
  }

  /** For what a game has to end itself. The framework's own parts end in any case. */
  onDestroy(): void {}

  render(): void {
    this.onRender?.();
  }

  listenGameEvent({ detail }: CustomEvent<{ key: string; value?: number }>): void {
    this.emitGameEvent(detail.key, detail.value);
  }

  emitGameEvent(key: string, value?: number): void {
    this.gameEvents?.store(key, value);
  }

  /** The level loading calls this when the host may take the music over. Adapters make the sounds. */
  onStartUpSounds(): void {
    this.startUpSounds();
  }

  /** Belongs to the host, which puts its own operation here. */
  startUpSounds(): void {}

  /** @deprecated `sound.on` does the same. */
  soundOn(): void {
    this.warnOfOldCall('sound.on');
    this.sound.on();
  }

  /** @deprecated `sound.off` does the same. */
  soundOff(): void {
    this.warnOfOldCall('sound.off');
    this.sound.off();
  }

  /** @deprecated `sound.isOn` does the same. */
  isSoundOn(): boolean {
    this.warnOfOldCall('sound.isOn');
    return this.sound.isOn();
  }

  /** Adapters end their engine first and then call this. */
  protected release(): void {
    this.has_init_game = false;
    this._timer?.onDestroy();
    this._timer = undefined;
    this.timeoutsManager?.destroy();
    this.leavePage();
    this.endPart(this.tutorial);
    this.tutorial = undefined;
    this.endPart(this.videoTutorial);
    this.videoTutorial = undefined;
    for (const name of this._sounds_name) delete (this as Record<string, unknown>)[name];
    this.endPart(this.factory);
    if (this.factory) this.factory.sounds = undefined;
    this.factory = undefined;
    this.gameEvents = undefined;
    if (!this.options.keepPicture) removeOverlays(this.getHTMLContainer());
    this.levels.onDestroy();
    this.forget('_state', 'levels', 'gameState');
    this.connections.onDestroy();
    this.forget('connections', 'languageBundle');
    this.game = undefined;
    this.status = undefined;
  }

  /** Target or time is reached: what that means is the affair of the game's events, or of its mode. */
  private onLimit(reason: 'TARGET_SCORE_REACHED' | 'TIME_IS_UP'): void {
    if (this.gameEvents) this.gameEvents.onLimit(reason);
    else if (!this.gameMode) this.finish(reason);
    else if (reason === 'TIME_IS_UP') this.gameMode.playedTimeExceeded();
    else this.gameMode.targetScoreReached();
  }

  /** A game's code that fails here must not keep the rest of the task alive. */
  private endPart(part: { onDestroy?(): void } | undefined): void {
    try {
      part?.onDestroy?.();
    } catch (error) {
      console.error('A part of the task failed at its end.', error);
    }
  }

  /** Drops parts that are always there while the task lives. */
  private forget(...names: (keyof Task)[]): void {
    for (const name of names) delete (this as Partial<Task>)[name];
  }
}
