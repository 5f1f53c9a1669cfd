import { GAME_EVENTS, TIME_IS_UP, TIMER_REASONS } from '../core/constants';
import { DeviceDetector } from '../core/device-detector';
import type { SavedGame } from '../core/saved-game';
import type { Task } from '../core/task';
import type { LevelConfig, LevelSettings } from '../levels/level-file';
import {
  type FreeScreenForm,
  type FreeScreenOptions,
  type FreeScreenTask,
  openFreeScreen,
} from '../levels/free-screen';
import type { TrialCompletedEvent } from '../levels/game-modes/game-mode';
import type { LevelOperation } from '../levels/positions';
import { css as canvasSheet } from '../widgets/canvas.css';
import { Form } from '../widgets/form';
import { quorvNotification } from '../widgets/notice-queue';
import { addStyleSheet } from '../widgets/style-sheet';
import { addLevelPanel } from './development/level-panel';
import { type ErrorRecord, addLogPanel } from './development/log-panel';
import { GamePage } from './game-page';
import { type TaskCompletedDetail, missingInReport, scoreChange } from './task-completed';

addStyleSheet('canvas', canvasSheet);

/**
 * The game base: a fixed road from the loaded files to the first level, trial after trial with score
 * and level moves, saved games and free play. An engine adapter gives it a canvas, a game its board
 * and tutorial.
 */
export class QuorvGame extends GamePage {
  containerRenderType?: string;
  /** The level form of free play. */
  free_mode?: FreeScreenForm;
  notification!: quorvNotification;
  /** The board has been reset for the trial that has just ended. */
  factory_reset!: boolean;
  /** A finished free game leads back to the level form. False: it ends the task. */
  onFinishBackToForm!: boolean;
  /** No development panels for this game. */
  avoidDebugMode?: boolean;
  /** There once the level file has been read. */
  _debugLevelPanel?: Form;
  _logPanel?: Form;
  /** The page's script errors, newest first. */
  _errorLogs?: ErrorRecord[];

  constructor(...values: ConstructorParameters<typeof Task>) {
    super(...values);
    this.containerRenderType = this._actions.renderType;
    this.oldSettings = {} as LevelSettings;
    this.currentSettings = {} as LevelSettings;
    this.is_freemode_screen = false;
    this.has_init_game = false;
    this.has_hidden_cursor = false;
    this.is_paused_task = false;
    this.factory_reset = false;
    this.early_tutorial = false;
    this.onFinishBackToForm = true;
    this.setup();
  }

  /** Engine adapters create their engine here: it must exist when the host's call returns. */
  setup(): void {}

  /** Lays the development panels over the game. */
  _debugPanel(): void {
    this._logPanel = addLogPanel(this);
    const addForLevels = (levelFile?: Document) => {
      if (levelFile && !this.destroyed) this._debugLevelPanel = addLevelPanel(this, levelFile);
    };
    // Without a level file there is no game either, and its start says so.
    this.getConfig().then(addForLevels, () => {});
  }

  get total_levels(): number {
    return this.isFreeMode ? 0 : this.levelConfig.length;
  }

  get total_sublevels(): number {
    return this.isFreeMode ? 0 : this.levelConfig[this.levels.getLevel() - 1].sublevels.length;
  }

  override onCreate(): void {
    this.notification = new quorvNotification(this);
    if (DeviceDetector.isDevelopment() && !this.avoidDebugMode) this._debugPanel();
    this.takeInsets(this.container_paddings);
    this.showCanvas(false);
    this.holdUntilPlay();
    void this.build();
  }

  private async build(): Promise<void> {
    await Promise.all(this.onPreloadFonts().map(([alias, path]) => this.fetchFont(alias, path)));
    if (this.destroyed) return;
    const levels = await this.readLevels();
    if (!levels || this.destroyed) return;
    this.factory?.create?.();
    this.tutorial?.create();
    this.onCreated(levels.choice);
  }

  /** Begins play; in free play again for every further game. */
  onCreated(choice?: unknown): void {
    this.is_freemode_screen = false;
    this.levels.is_locked = true;
    this.showCanvas(false);
    void this.startPlay((choice as { saveData?: SavedGame } | undefined)?.saveData).then(() => {
      // The first step may have ended the task.
      if (this.levels) this.levels.is_locked = false;
    });
  }

  override onPreload(): Promise<unknown>[] {
    return [...this.resizeCallback(this.has_init_game ? 1 : 4), ...super.onPreload()];
  }

  /** Starts a trial at the present level; `save` is the board's record of a trial to go on with. */
  override setupLevel(save?: object): void {
    this.enterLevel();
    if (this.isFreeMode) this._setDifficultyText(this._freemode_level);
    this.showCanvas(true);
    this.focusCanvas();
    this.onResize();
    if (this.factory) {
      this.factory.levelOptions = this.trialObject();
      this.factory.startTrial?.(save);
    }
    this.connections?.sync();
  }

  override setupFromSave(save?: SavedGame): void {
    if (!save) return;
    const { settings, levelPlaying, save: record } = save;
    if (this.gameMode) {
      this.gameMode.setupFromSave(save);
    } else {
      if (this.isFreeMode) this._freemode_level = levelPlaying;
      this.levels.setLevel(settings.level?.id, settings.sublevel?.id);
    }
    this.levels.setScore(save.score);
    this.factory?.fromSaveData?.(record);
    if (save.onGame) this.setupLevel(record);
    else this.onRestartFreeGame();
    this.factory?.postfromSaveData?.(record);
  }

  /** Ends the free game and lets the player choose the next one. */
  override onRestartFreeGame(): void {
    if (this.isTutorial()) this.tutorial?.end();
    this.showCanvas(false);
    this.factory?.destroy?.();
    this.is_freemode_screen = true;
    this.free_mode?.show();
    this.levels.setScore(0);
    this.pause(TIMER_REASONS.ON_FREEMODE, true);
  }

  onTrialStart(): void {
    this.factory_reset = false;
  }

  /** However often it is called, the board is reset once per trial. */
  onTrialFinished(_event?: Event): void {
    if (!this.factory_reset) this.factory?.reset?.();
    this.factory_reset = true;
  }

  /** The board reports a scored action, and with it perhaps the end of a trial. */
  onTaskCompleted(event: CustomEvent<TaskCompletedDetail>): void {
    const detail = event.detail as Partial<TaskCompletedDetail> | undefined;
    for (const part of missingInReport(detail)) {
      this.log(`${part} has not been declared for onTaskCompleted`, 'error');
    }
    if (!detail) return;

    const change = scoreChange(detail.score);
    if (!detail.no_sound) this.playResult(change >= 0);
    const { extra_time: extraTime } = detail;
    if (!this.isTutorial() && this.isTrainingMode && Number(extraTime) > 0) {
      this.timer?.addExtraTime(extraTime);
    }
    this.levels.setScore(Math.max(0, this.levels.getScore() + change));
    if (detail.trial?.complete) this.onTrialCompleted(event);
  }

  /** Counts a scored action, without a sound. With an operation the trial is over. */
  report(key: string, score: number, { operation, extraTime = false }: ReportOptions = {}): void {
    const trial = { complete: operation !== undefined, operation };
    const detail = { key, score, no_sound: true, extra_time: extraTime, trial };
    this.onTaskCompleted(new CustomEvent(GAME_EVENTS, { detail }));
  }

  /** Moves the level as the trial's report says, and goes on from there. */
  onTrialCompleted(event: TrialCompletedEvent): void {
    const trial = event.detail?.trial;
    if (!trial) {
      const part = event.detail ? 'Detail Trial' : 'Detail Task';
      this.log(`${part} has not been declared for onTrialCompleted`, 'error');
      return;
    }
    if (trial.operation === undefined) {
      this.log('Level Detail Operation has not been declared for onTrialCompleted', 'error');
    }
    if (this.isFreeMode && !this.onFinishBackToForm) {
      this.finish(TIME_IS_UP);
    } else if (this.gameMode) {
      this.gameMode.trialCompleted(event);
    } else if (this.isFreeMode) {
      this.onRestartFreeGame();
    } else {
      this.levels.update(trial.operation);
      // Past the last level the task has ended.
      if (this.levels) this.checkGameState();
    }
  }

  private playResult(isCorrect: boolean): void {
    const sounds = this as { soundCorrect?: Playable; soundFail?: Playable };
    (isCorrect ? sounds.soundCorrect : sounds.soundFail)?.play();
  }

  /** The choices of free play: cards, or the inputs of a form. */
  freeModeForm(): object[] {
    return [];
  }

  /** Turn what the player chose into the settings of a level. */
  parseFreeModeForm(_values: unknown): unknown {
    return [];
  }

  parseFreeModeLevel(_level: unknown): unknown {
    return [];
  }

  /** Options that replace those of the level form, and of the form that offers a saved game. */
  _overrideFreemodeOptions(): Partial<FreeScreenOptions> {
    return {};
  }

  _overrideInitialFreemodeOptions(): Partial<FreeScreenOptions> {
    return {};
  }

  /** Dresses the two forms once they are built. */
  freeModeFormContext(_initial: FreeScreenForm, _form: FreeScreenForm): void {}

  /** The player looks at another choice. */
  contextScreen(_form: unknown, levels: { _current: number }, _inputs?: unknown): void {
    this._freemode_level = levels._current;
    this._setDifficultyText(this._freemode_level);
  }

  /** Names the chosen difficulty on the score bar. */
  _setDifficultyText(_level?: number): void {}

  override onFreeModeScreen(): Promise<unknown> {
    return openFreeScreen(this as FreeScreenTask, (options) => new Form(this, options));
  }

  private get levelConfig(): LevelConfig {
    return this.levels.getLevels() as LevelConfig;
  }
}

interface ReportOptions {
  operation?: LevelOperation;
  /** Seconds; true grants one. */
  extraTime?: number | boolean;
}

interface Playable {
  play(): void;
}
