import type { GameState } from '#host-contract/task-actions';
import { PageTimers } from '../core/page-timers';
import type { LogLevel } from '../core/logger';
import type { Verdict } from './accuracy';
import type { FreeModeLevel, LevelConfig, LevelSettings, TeaserSettings } from './level-file';
import { loadFreePlay, loadTraining } from './level-loading';
import type { LevelsTask } from './levels-task';
import {
  type Distance,
  type Position,
  distanceBetween,
  isLevelOperation,
  movePosition,
  settingsAt,
} from './positions';

export interface StateParams {
  state?: GameState;
  actions?: { gameTime?: number };
}

/** What the host hears of the position, several times a second. Times are in seconds. */
export interface LevelState extends Position {
  score: number;
  targetScore: number | undefined;
  forceScoreBar: boolean;
  time?: number;
  timeLeft?: number;
}

const dateFields = ['year', 'month', 'day', 'hour', 'minute', 'second'] as const;

/** The player's place in the levels of one running task, with score, target and time limit. */
export class State {
  /** Gone once the task has ended. */
  task?: LevelsTask;
  key!: string;
  level!: number;
  sublevel!: number;
  score!: number;
  /** Read it afresh each time: the host overwrites it to switch the target off. */
  targetScore?: number;
  timeLimit!: number;
  /** Seconds granted since the host last heard of it. */
  extraTime?: number;
  /** All seconds granted in this run. */
  grantedTime?: number;
  development!: boolean;
  logLevel!: string;
  gameEventsMode?: string;
  timerMode!: string;
  last!: Date;
  tutorialPreference!: boolean;
  league!: string;
  trainingGame!: boolean;
  forceScoreBar?: boolean;
  settings?: LevelConfig | FreeModeLevel[] | TeaserSettings;
  /** While true the game updates no trial. */
  is_locked!: boolean;
  /** Where the run has begun; there once the levels are. */
  start?: Position;

  private timers?: PageTimers;

  constructor(task: LevelsTask, params: StateParams = {}) {
    this.task = task;
    this.timers = new PageTimers();
    this.init(params);
  }

  // The developer console shows the fields in the order in which they are set here.
  init({ state = {}, actions = {} }: StateParams): void {
    this.key = state.key ?? 'UNKNOWN';
    this.setLevel(
      Math.max(wholeNumber(state.level, 1), 1),
      Math.max(wholeNumber(state.sublevel), 0),
    );
    this.setScore(state.score, false);
    this.setTimeLimit(actions.gameTime);
    this.setDevelopment(state.development);
    offerToConsole('enableDevelopmentMode', () => {
      this.setDevelopment(true);
      this.log('Development mode has been enabled', 'debug');
    });
    this.logLevel = state.logLevel || 'debug';
    this.gameEventsMode = state.gameEventsMode || undefined;
    this.timerMode = state.timerMode || 'TIMER_MODE_COUNTDOWN';
    this.last = dateOf(state.lastGame);
    this.tutorialPreference = Boolean(state.tutorialPreference);
    this.league = state.league || 'UNKNOWN';
    this.trainingGame = Boolean(state.trainingGame);
    offerToConsole('getGameState', () => this.toString());
    offerToConsole('enableInfiniteMode', () =>
      this.task?.gameEvents?.setMode('GAME_EVENTS_MODE_INFINITE'),
    );
    this.is_locked = true;
  }

  getKey(): string {
    return this.key;
  }

  getLevel(): number {
    return this.level;
  }

  getSublevel(): number {
    return this.sublevel;
  }

  /** Without a sublevel the present one stays. */
  setLevel(level: unknown = 1, sublevel?: unknown): void {
    this.level = wholeNumber(level, 1);
    if (sublevel !== undefined) this.setSublevel(sublevel);
  }

  setSublevel(sublevel: unknown = 0): void {
    this.sublevel = wholeNumber(sublevel);
  }

  getScore(): number {
    return this.score;
  }

  /** Does nothing in a tutorial, whose points don't count. */
  setScore(score: unknown = 0, sync = true): void {
    if (this.task?.isTutorial()) return;
    this.score = Math.max(0, wholeNumber(score));
    if (sync) this.task?.connections.sync();
  }

  /** Lost points are below zero; the score itself never is. Answers by how much it has really changed. */
  addScore(points: number, sync = true): number {
    const before = this.score;
    this.setScore(before + points, sync);
    return this.score - before;
  }

  getTargetScore(): number | undefined {
    return this.targetScore;
  }

  setTargetScore(score = 0): void {
    this.targetScore = score;
  }

  /** In milliseconds, with all extra time. */
  getTimeLimit(): number {
    return (this.timeLimit + (this.grantedTime ?? 0)) * 1000;
  }

  setTimeLimit(seconds = 0): void {
    this.timeLimit = seconds;
  }

  getExtraTime(): number {
    return this.extraTime ?? 0;
  }

  /**
   * Grants seconds on top of those that the host hasn't heard of yet; without any, it has heard.
   * What is granted in a tutorial is reported, but makes the run no longer.
   */
  setExtraTime(seconds?: number | boolean): void {
    if (seconds === undefined) {
      this.extraTime = undefined;
      return;
    }
    const granted = Number(seconds) || 0;
    this.extraTime = this.getExtraTime() + granted;
    if (!this.task?.isTutorial()) this.grantedTime = (this.grantedTime ?? 0) + granted;
  }

  isDevelopment(): boolean {
    return this.development;
  }

  setDevelopment(flag = false): void {
    this.development = Boolean(flag);
  }

  getLogLevel(): string {
    return this.logLevel;
  }

  setLogLevel(level: string): void {
    this.logLevel = level;
  }

  getGameEventsMode(): string | undefined {
    return this.gameEventsMode;
  }

  setGameEventsMode(mode: string | undefined): void {
    this.gameEventsMode = mode;
  }

  getTimerMode(): string {
    return this.timerMode;
  }

  setTimerMode(mode: string): void {
    this.timerMode = mode;
  }

  getLastGame(): Date {
    return this.last;
  }

  hasTutorialPreference(): boolean {
    return this.tutorialPreference;
  }

  getLeague(): string {
    return this.league;
  }

  setLeague(league = 'UNKNOWN'): void {
    this.league = league;
  }

  isTrainingGame(): boolean {
    return this.trainingGame;
  }

  getForceScoreBar(): boolean {
    return Boolean(this.forceScoreBar);
  }

  setForceScoreBar(flag = false): void {
    this.forceScoreBar = flag;
  }

  getLevels(): State['settings'] {
    return this.settings;
  }

  /** Loads the levels and yields them, or what the player chose on the start screen of free play. */
  initLevels(file?: string): Promise<unknown> {
    const task = this.runningTask();
    if (task.gameMode) return task.gameMode.initLevels(file);
    return task.isFreeMode ? loadFreePlay(task, this) : loadTraining(task, this, file);
  }

  /**
   * Moves the player by a level operation. Past the last sublevel of the last level, unless that repeats, the task
   * finishes, the position stays, and the callback isn't called.
   */
  update(operation: string | undefined, callback?: (operation: string | undefined) => void): void {
    const isKnown = isLevelOperation(operation);
    if (!isKnown) this.log(`Unable to update level with action: ${operation}`, 'error');

    const move = movePosition(
      this.levelConfig(),
      { level: this.level, sublevel: this.sublevel },
      isKnown ? operation : undefined,
    );
    if (!move) {
      this.task?.finish('GAME_FINISHED');
      return;
    }
    const isFall = operation === 'SUBLEVEL_DOWN' && this.sublevel === 0;
    this.setLevel(move.to.level, move.to.sublevel);
    if (callback) callback(move.operation ?? operation);
    else this.log(`Update level callback has not been defined (${isFall ? 1 : 2})`, 'debug');

    if (move.operation?.endsWith('_DOWN')) this.askToWithdraw(move.operation);
  }

  /**
   * Whoever reaches the target has passed the sublevel in which the run began. A good player may get there before the
   * game sees the sublevel as passed, and would never leave it.
   */
  passStart(): void {
    const { start, level, sublevel } = this;
    if (!start || start.level !== level || start.sublevel !== sublevel) return;
    const next = movePosition(this.levelConfig(), start, 'SUBLEVEL_UP');
    if (next) this.setLevel(next.to.level, next.to.sublevel);
  }

  /** Moves the player one sublevel up or down after a verdict, or not at all, and then goes on. */
  follow(verdict: Verdict | boolean, goOn?: () => void): void {
    if (verdict === 'stay') goOn?.();
    else this.update(verdict === 'up' || verdict === true ? 'SUBLEVEL_UP' : 'SUBLEVEL_DOWN', goOn);
  }

  /** The settings of a position, by default of the present one. */
  getLevelSettings<Settings = LevelSettings>(
    level = this.level,
    sublevel = this.sublevel,
  ): Settings {
    const { gameMode, isFreeMode } = this.runningTask();
    if (gameMode) return gameMode.getLevelSettings(level, sublevel) as Settings;
    return settingsAt(
      this.levelConfig(),
      isFreeMode ? { level: 1, sublevel: 0 } : { level, sublevel },
    ) as Settings;
  }

  getCurrentLevelSettings<Settings = LevelSettings>(): Settings {
    return this.getLevelSettings<Settings>();
  }

  getTrainingModeSettings(level = this.level, sublevel = this.sublevel): LevelSettings {
    return settingsAt(this.levelConfig(), { level, sublevel });
  }

  getFreeModeSettings(index: number): FreeModeLevel {
    return (this.settings as FreeModeLevel[])[index];
  }

  getTeaserSettings(): TeaserSettings {
    return this.settings as TeaserSettings;
  }

  getState(): LevelState {
    return {
      level: this.level,
      sublevel: this.sublevel,
      score: this.score,
      targetScore: this.targetScore,
      forceScoreBar: this.getForceScoreBar(),
      ...this.timeToShow(),
    };
  }

  /** The steps from a remembered position to another, below zero when the player has fallen back. */
  calculateLevelsBetween(reference: Position, current: Position = this): Distance {
    return distanceBetween(this.levelConfig(), reference, current);
  }

  serialize(): Record<string, number | string | boolean> {
    const isPlain = (value: unknown) => ['number', 'string', 'boolean'].includes(typeof value);
    return Object.fromEntries(Object.entries(this).filter(([, value]) => isPlain(value)));
  }

  toString(): string {
    return JSON.stringify(this.serialize(), null, 2);
  }

  log(message: string, level?: LogLevel, sender = 'State'): void {
    this.task?.log(message, level, sender);
  }

  onDestroy(): void {
    this.timers?.end();
    this.task = undefined;
  }

  private timeToShow(): Pick<LevelState, 'time' | 'timeLeft'> {
    const { timer, gameMode, options } = this.runningTask();
    if (!timer) {
      this.log('No task.timer defined, sending state without time', 'debug');
      return {};
    }
    if (gameMode) return { time: gameMode.currentTime / 1000 };

    switch (this.timerMode) {
      case 'TIMER_MODE_COUNTDOWN': {
        const seconds = Math.max(timer.getRemainingTime(), 0) / 1000;
        return options.clock === 'single' ? { timeLeft: seconds } : { time: seconds };
      }
      case 'TIMER_MODE_COUNTUP':
      case 'TIMER_MODE_FREE_PLAY':
        return { time: Math.max(timer.getPlayedTime(), 0) / 1000 };
      default:
        this.log(`Unrecognised timer mode (${this.timerMode})`, 'error');
        return {};
    }
  }

  /** A player who falls back may want to stop: the host asks, once the game has shown the fall. */
  private askToWithdraw(operation: string): void {
    const mode = this.task?.gameEvents?.getMode();
    if (mode !== 'GAME_EVENTS_MODE_WITHDRAWAL') return;

    const reason = 'NEGATIVE_EVENTS';
    this.log(`User did a ${operation} and mode is ${mode}, asking for ${reason}`, 'info');
    this.timers?.after(1500, () => this.task?.connections.askFinishFunction(reason));
  }

  private levelConfig(): LevelConfig {
    return this.settings as LevelConfig;
  }

  private runningTask(): LevelsTask {
    if (!this.task) throw new Error('The task of these levels has ended');
    return this.task;
  }
}

/** The whole number that a value begins with. */
function wholeNumber(value: unknown, otherwise = 0): number {
  const number = parseInt(String(value), 10);
  return Number.isNaN(number) ? otherwise : number;
}

function dateOf(lastGame: GameState['lastGame'] = {}): Date {
  const defaults = [2000, 1, 1, 0, 0, 0];
  const [year, month, ...rest] = dateFields.map((field, i) =>
    Number(lastGame[field] ?? defaults[i]),
  );
  return new Date(Date.UTC(year, month - 1, ...rest));
}

/** The first level state of a window stays behind these properties. */
function offerToConsole(name: string, read: () => unknown): void {
  if (!(name in globalThis)) Object.defineProperty(globalThis, name, { get: read });
}
