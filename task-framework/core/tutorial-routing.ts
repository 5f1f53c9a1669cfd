import type { StepTutorial, VideoTutorial } from '../tutorials/interfaces';
import type { LevelSettings } from '../levels/level-file';
import type { ClockTimes } from './clock';
import {
  END_VIDEOTUTORIAL_STATE,
  type EndVideoTutorialState,
  FINISH_REASONS,
  LEVEL_OPERATIONS,
} from './constants';
import { type SavedGame, parseSave } from './saved-game';
import { TaskPage } from './task-page';

/** What the task uses of its game's board. */
export interface TaskBoard {
  /** The game's own record for a saved game. */
  readonly save_data?: object;
  sounds?: unknown;
  addEventListener?(type: string, listener: (event: CustomEvent) => void): void;
  onDestroy?(): void;
}

/** How a task moves between its levels and its tutorials, and finds back to where the player was. */
export abstract class TutoredTask extends TaskPage {
  /** The game's board. */
  factory?: TaskBoard;
  tutorial?: StepTutorial;
  videoTutorial?: VideoTutorial;

  /** Start-up is over. */
  has_init_game?: boolean;
  /** The player is choosing a difficulty. */
  is_freemode_screen?: boolean;
  /** A tutorial was asked for before start-up was over. Start-up itself decides whether one comes. */
  early_tutorial?: boolean;
  /** The player has said yes to the host's tutorial. */
  userDidAcceptTutorial!: boolean;
  endVideotutorialState!: EndVideoTutorialState;

  currentSettings?: LevelSettings;
  oldSettings?: LevelSettings;
  /** Typed into the development panel, for the next level alone. */
  forcedLevelSettings?: LevelSettings;

  /** The save text that came with the start, and the one kept during a tutorial. */
  rawSaveData?: unknown;
  rawtempSaveData?: unknown;

  abstract finish(reason: string): void;
  protected abstract get clockTimes(): ClockTimes | undefined;

  get saveData(): SavedGame | undefined {
    return this.parse(this.rawSaveData);
  }
  set saveData(save: unknown) {
    this.rawSaveData = save;
  }

  get tempSaveData(): SavedGame | undefined {
    return this.parse(this.rawtempSaveData);
  }
  set tempSaveData(save: unknown) {
    this.rawtempSaveData = save;
  }

  getSaveData(): object {
    return this.factory?.save_data ?? {};
  }

  /**
   * The save text for the host. Only free play makes a new one; training gives back what came with
   * the start. The reason "tutorial" asks for a save of the position that a tutorial interrupts.
   */
  getGameData(reason?: string): string | undefined {
    const makesNew = this.isFreeMode || reason === 'tutorial';
    if (this.isTutorial() || !this.has_init_game || !makesNew) {
      return this.rawSaveData as string | undefined;
    }
    const save: SavedGame = {
      settings: this.getLevelSettings(),
      score: this.levels.getScore(),
      times: this.clockTimes,
      onGame: !this.is_freemode_screen,
      levelPlaying: this.is_freemode_screen ? undefined : this._freemode_level,
      save: this.getSaveData(),
    };
    return JSON.stringify(save);
  }

  /** The game base restores the position, the score and the board. */
  setupFromSave(_save?: SavedGame): void {}

  get isInFirstLevel(): boolean {
    return this.levels.getLevel() === 1 && this.levels.getSublevel() === 0;
  }

  getLevelSettings(): LevelSettings {
    const settings =
      (this.isTutorial() ? (this.tutorial?.getLevelSettings() as LevelSettings) : undefined) ??
      this.forcedLevelSettings ??
      this.levels.getLevelSettings<LevelSettings>();
    this.currentSettings = settings;
    return settings;
  }

  /** Games start the trial of the present level here. */
  setupLevel(_save?: object): void {
    this.enterLevel();
    this.focusCanvas();
    this.connections.sync();
  }

  /** Leaves the last trial and takes the settings of the next one. */
  protected enterLevel(): void {
    this.oldSettings = this.currentSettings && { ...this.currentSettings };
    this.getLevelSettings();
    this.forcedLevelSettings = undefined;
  }

  /** What follows a move between levels. */
  checkGameState(event?: string): void {
    if (event === FINISH_REASONS.GAME_FINISHED) {
      this.finish(event);
      return;
    }
    if (this.options.clock === 'single') this.playLevelUp();
    if (this.shouldPlayVideoTutorial) {
      this.setupLevel();
      this.videoTutorial?.start();
    } else if (this.isInFirstLevel && this.canStartTutorial()) {
      this.startTutorial();
    } else {
      this.setupLevel();
    }
  }

  isTutorial(): boolean {
    return this.currentTutorial !== undefined;
  }

  get currentTutorial(): StepTutorial | VideoTutorial | undefined {
    return [this.tutorial, this.videoTutorial].find((tutorial) => tutorial?.hasStarted());
  }

  getTutorialName(): string {
    return this.currentTutorial?.title ?? '';
  }

  /** Waits for the player's answer when the host offers a tutorial. It never fails. */
  async userAcceptedTutorial(): Promise<void> {
    if (!this._actions.willOfferTutorial) return;
    // The host shows its offer once it has heard this.
    this.connections.loadingFinishedFunction();
    this.userDidAcceptTutorial = await this.connections.userAcceptedTutorial().then(
      () => true,
      () => false,
    );
  }

  startTutorial(): void {
    if (!this.has_init_game) {
      this.early_tutorial = true;
    } else if (this.canStartTutorial()) {
      const video = this.canPlayVideoTutorial ? this.videoTutorial : undefined;
      (video ?? this.tutorial)?.start();
    }
  }

  endTutorial(): void {
    this.currentTutorial?.skip();
  }

  /** Goes on after a tutorial: where it interrupted the player, or with the level it stood for. */
  setupTutorialSavedLevel(): void {
    const save = this.tempSaveData;
    const { level, sublevel } = save?.settings ?? {};
    const isFirstLevel = Number(level?.id) === 1 && Number(sublevel?.id) === 0;
    if (!this.isFreeMode && (!save || isFirstLevel)) {
      if (save) this.levels.update(LEVEL_OPERATIONS.SUBLEVEL_UP);
      // A task with a single sublevel has ended here.
      if (this.levels) this.setupLevel();
      return;
    }
    this.setupFromSave(save);
    this.tempSaveData = undefined;
  }

  getLastVideoTutorialLevel(): number | false | undefined {
    return this.gameMode?.getLastVideoTutorialLevel();
  }

  get isVideoTutorialDefinedInXML(): boolean {
    return this.getLastVideoTutorialLevel() !== undefined;
  }

  /** The present level begins with a video. */
  levelHasVideoTutorial(): boolean {
    const { level, sublevel } = this.levels.getLevelSettings();
    return level?.['videoTutorial'] === true && sublevel?.['id'] === 0;
  }

  get canPlayVideoTutorial(): boolean {
    return (
      this.isTrainingMode &&
      this._actions.userHasAccessToVideoTutorial === true &&
      this.videoTutorialLanguageSupported() &&
      this.isVideoTutorialDefinedInXML
    );
  }

  get shouldPlayVideoTutorial(): boolean {
    return this.canPlayVideoTutorial && this.levelHasVideoTutorial();
  }

  onStartVideoTutorial(_level?: number): void {}
  onEndStepsTutorial(): void {}
  resumeGameAfterVideoTutorial(): void {}
  setupLevelAfterVideotutorial(): void {}

  onEndVideoTutorial(): void {
    if (this.isInFirstLevel) this.setupLevelAfterVideotutorial();
    // The call before may have changed it.
    const isResumed = this.endVideotutorialState === END_VIDEOTUTORIAL_STATE.RESUME_GAME;
    if (isResumed) this.resumeGameAfterVideoTutorial();
    else this.setupLevelAfterVideotutorial();
  }

  /** Tells the player of a higher level, where the game has a sound for it. */
  private playLevelUp(): void {
    const { soundLevelUp } = this as { soundLevelUp?: { play(): void } };
    const before = this.currentSettings?.level['id'];
    if (Number(this.getLevelSettings().level['id']) > Number(before)) soundLevelUp?.play();
  }

  private canStartTutorial(): boolean {
    return Boolean(this.has_init_game) && !this.isTutorial() && !this.is_freemode_screen;
  }

  private parse(text: unknown): SavedGame | undefined {
    return parseSave(text, (message) => this.log(message, 'error', 'GamesLib'));
  }
}
