import type { PlayingAreaBox, TaskAsset } from '#host-contract/task-actions';
import { findMusic } from '../core/asset-url';
import {
  END_VIDEOTUTORIAL_STATE,
  GAME_DEFAULTS,
  GAME_EVENTS,
  TIMER_REASONS,
} from '../core/constants';
import { EngineClock } from '../core/engine-clock';
import { coverWith } from '../core/page-elements';
import type { SavedGame } from '../core/saved-game';
import { Task } from '../core/task';
import type { TaskBoard } from '../core/tutorial-routing';
import { chooseFirstStep } from './first-step';
import type { GameSound } from './game-sound';
import type { GameStage } from './game-stage';
import { holdWithoutGraphics } from './graphics-loss';
import { NO_INSETS, offerInsets } from './insets';
import { KeyMap } from './key-map';

/** What the framework uses of any game's board. */
export interface GameBoard extends TaskBoard {
  /** One step of play: milliseconds in 2D, seconds in 3D. */
  updateTrial?(delta: number): void;
  removeEventListener?(type: string, listener: (event: CustomEvent) => void): void;
}

/** What all games share on their way from the loaded files to play, whatever their engine. */
export class GameTask extends Task {
  declare factory?: GameBoard;
  declare stage?: GameStage;

  /** Keys of this step of play. */
  keys!: KeyMap;
  /** Time of play: it stands still in a pause. Games put on it what has to last. */
  engineClock!: EngineClock;
  /** The same for the present trial: what is on it ends with the trial. */
  trial!: EngineClock;

  /** Whether the host wants sound at the start; absent leaves it as it is. */
  initialSound?: boolean;
  /** Page pixels to keep free inside the container. */
  paddings!: PlayingAreaBox;
  _soundWasOn?: boolean;

  /** Called once, before the first level or tutorial. */
  initGame?(): void;
  /** Moves what moves at all times, also before and between trials. It comes before `onUpdate`. */
  updateScene?(delta: number): void;
  /** Places what the game keeps inside the playing area. */
  _setPaddings?(box: PlayingAreaBox): void;

  /** Comes first in the set-up of every engine. Answers the page element for its canvas. */
  protected prepareStage(): HTMLElement {
    const { initialSound, externalContainer } = this._actions;
    this.initialSound = initialSound;
    this.externalContainer = externalContainer;
    const container = this.getHTMLContainer();
    if (!container) throw new Error('The page has no element "taskContainer" for the task');

    this.engineClock = new EngineClock();
    this.trial = this.engineClock.branch();
    this.keys = new KeyMap();
    return container;
  }

  /** The canvas hears from the page how the playing area changes, and from the browser that it can't draw. */
  protected watchCanvas(): void {
    const canvas = this.getCanvas();
    if (!canvas) return;
    holdWithoutGraphics(this, canvas);
    // A canvas whose picture stays outlives its task.
    canvas.addEventListener(
      'onPlayingAreaBoxChange',
      (event) => this._onPlayingAreaBoxChange(event as CustomEvent<PlayingAreaBox>),
      { signal: this.endSignal },
    );
  }

  /** The files that the engine has to load. */
  protected get engineFiles(): TaskAsset[] {
    const assets = this._actions.taskAssets ?? [];
    // The host alone plays the music.
    const music = findMusic(assets);
    const mode = this.levels.getTimerMode();
    return assets
      .filter(({ id, avoidModes }) => id !== '' && !avoidModes?.some((avoided) => avoided === mode))
      .filter((asset) => asset !== music)
      .map((asset) => ({ ...asset, ...this.skinConfig[asset.id ?? ''] }));
  }

  dispatchLoadingProgress(fraction: number): void {
    this.connections?.loadProgressFunction(fraction);
  }

  dispatchLoadingError(url: string): void {
    console.error(`${url} could not be loaded`);
    this.connections?.loadingFinishedFunction(false);
  }

  /** The engine has loaded the files. */
  create(): void {
    this.showBackground();
    if (this.initialSound !== undefined) this.setSound(this.initialSound);
    this.onCreate();
  }

  /** Games build their board and their tutorial here, and then call the base. */
  onCreate(): void {}

  /** One step of play. What `onUpdate` gets is in the units of the engine's adapter. */
  protected step(time: number, delta: number, deltaMs = delta): void {
    try {
      this.engineClock.advance(deltaMs);
      // What was due may have ended the task.
      if (!this.destroyed) this.updateScene?.(delta);
      if (this.levels && !this.levels.is_locked) this.onUpdate(time, delta, deltaMs);
    } finally {
      // A press that has failed would fail again in every step.
      this.keys.endStep();
    }
  }

  /** One step of play: milliseconds in 2D, seconds in 3D. */
  onUpdate(_time: number, delta: number, deltaMs = delta): void {
    if (!this.has_init_game) return;
    this.factory?.updateTrial?.(delta);
    // Gone when the board has just ended the task.
    this.tutorial?.onUpdate(deltaMs);
  }

  /** Makes each sound a member of the task, by its id. */
  override onStartUpSounds(): void {
    const sounds = this.stage?.sounds.createAll() ?? new Map<string, GameSound>();
    this._sounds_name = [...sounds.keys()];
    Object.assign(this, Object.fromEntries(sounds));
    this.startUpSounds();
  }

  setSound(isOn: boolean): void {
    if (this.stage) this.stage.sounds.isOn = isOn;
  }

  isTaskSoundOn(): boolean {
    return this.stage?.sounds.isOn ?? false;
  }

  override pauseTask(): void {
    super.pauseTask();
    if (!this.stage) return;
    this._soundWasOn = this.sound.isOn();
    this.stage.pause();
    this.keys.clear();
  }

  override resumeTask(): void {
    super.resumeTask();
    // The game stands still behind a video.
    if (!this.stage || this.videoTutorial?.hasStarted()) return;
    const wasPaused = this.stage.resume();
    if (!wasPaused) return;
    // The press that closed a message is none for the game.
    this.keys.clear();
    if (this._soundWasOn) this.sound.on('resume');
    this.after(500, () => this.wakeSound());
  }

  override finishTask(): void {
    if (this.factory) this.factory.removeEventListener?.(GAME_EVENTS, this.listenGameEvent);
    else this.log('Unable to remove game:events listener from undefined Factory', 'warn');
    this.stage?.blockInput();
  }

  override getCanvas(): HTMLCanvasElement | undefined {
    return this.stage?.canvas;
  }

  protected override enterLevel(): void {
    this.trial?.removeAll();
    super.enterLevel();
  }

  /** The record from which the game builds its next trial. */
  trialObject(): object {
    return this.gameMode?.trialObject ?? {};
  }

  /** What start-up waits for before play begins. */
  onPreload(): Promise<unknown>[] {
    return [this.userAcceptedTutorial()];
  }

  /** Where the page moves the container by the insets, nothing is left to keep free inside it. */
  takeInsets(box: PlayingAreaBox): void {
    const isMoved = !(this.constructor as typeof Task).extendPlayingAreaBoxToDeviceEdges;
    this.paddings = { ...(isMoved ? NO_INSETS : box) };
    const container = this.getHTMLContainer();
    if (container) offerInsets(container, this.paddings);
    this._setPaddings?.(this.paddings);
  }

  _onPlayingAreaBoxChange({ detail }: CustomEvent<PlayingAreaBox>): void {
    this.takeInsets(detail);
  }

  /** Shows the picture that the asset list holds for it, behind the game. */
  protected showBackground(): boolean {
    if (this.fetchImage(GAME_DEFAULTS.BACKGROUND_IMAGE)) {
      this.setBackground(GAME_DEFAULTS.BACKGROUND_IMAGE);
      return true;
    }
    const url = this.fetchImage(GAME_DEFAULTS.BACKGROUND);
    const container = this.getHTMLContainer();
    if (!url || !container) return false;
    coverWith(container, url);
    return true;
  }

  /** Answers what the player chose in free play, or nothing when there are no levels to play. */
  protected async readLevels(): Promise<{ choice: unknown } | undefined> {
    try {
      return { choice: await this.initLevels() };
    } catch (error) {
      // Without a reason the level loading has reported the failure itself.
      if (error) this.log(`The levels can't be read: ${String(error)}`, 'error');
      return undefined;
    }
  }

  /** Starts the clock, and holds it with the game until `startPlay`. */
  protected holdUntilPlay(): void {
    if (this.options.clock === 'single') return;
    if (this.timer && 'clear' in this.timer) this.timer.start();
    this.pause(TIMER_REASONS.ON_CREATION, true);
  }

  /** Lets the game go when all that it waits for has come, and takes its first step. */
  protected async startPlay(save?: SavedGame): Promise<void> {
    await Promise.allSettled(this.onPreload());
    if (this.destroyed) return;

    const isFirstGame = !this.has_init_game;
    if (this.options.clock === 'stack') {
      this.resume(isFirstGame ? TIMER_REASONS.ON_CREATION : TIMER_REASONS.ON_FREEMODE, true);
    }
    this.has_init_game = true;
    (this.gameMode ?? this).setPointsScoreBar();
    if (isFirstGame) this.initGame?.();
    this.takeFirstStep(save);
  }

  private takeFirstStep(save?: SavedGame): void {
    const { tutorial } = this.options;
    const { setUpLevel, then } = chooseFirstStep(
      {
        acceptedTutorial: this.userDidAcceptTutorial,
        hasSave: save !== undefined,
        canPlayVideo: this.canPlayVideoTutorial,
        isVideoDue: this.shouldPlayVideoTutorial,
        isInFirstLevel: this.isInFirstLevel,
        isTraining: this.isTrainingMode,
        isFreeMode: this.isFreeMode,
      },
      tutorial,
    );
    if (setUpLevel) this.setupLevel();
    if (then === 'save') this.setupFromSave(save);
    if (then === 'tutorial') this.startTutorial();
    if (then === 'video') this.videoTutorial?.start();
    if (then === 'first video') this.videoTutorial?.start(true);

    if (tutorial === 'combined' && (then === 'play' || then === 'save')) {
      this.endVideotutorialState = END_VIDEOTUTORIAL_STATE.RESUME_GAME;
    }
  }

  /** A combined tutorial has shown the first video and goes on with that of the player's level. */
  setTutorialSavedLevel(): void {
    const { level, sublevel } = this.tempSaveData?.settings ?? {};
    this.levels.setLevel(level?.id, sublevel?.id);
    this.setupLevel();
  }

  override onEndStepsTutorial(): void {
    if (this.options.tutorial === 'combined') this.setupTutorialSavedLevel();
  }

  /** What follows the video of a combined tutorial. */
  override setupLevelAfterVideotutorial(): void {
    if (this.options.tutorial !== 'combined') return;
    if (this.isInFirstLevel) {
      this.levels.setLevel(1, 1);
      this.setupLevel();
    } else {
      this.onEndStepsTutorial();
    }
    this.endVideotutorialState = END_VIDEOTUTORIAL_STATE.RESUME_GAME;
  }

  protected override release(): void {
    if (this.options.clock === 'stack') this.pause(TIMER_REASONS.ON_DESTROY);
    this.stage?.destroy(this.options.keepPicture);
    this.stage = undefined;
    this.keys?.destroy();
    this.engineClock?.destroy();
    super.release();
  }

  /** Phones suspend or interrupt the sound for good while a game stands still. */
  private wakeSound(): void {
    const state: string | undefined = this.stage?.sounds.contextState;
    if (state === 'suspended' || state === 'interrupted') {
      this.log(`Resuming audio after pause, was ${state}`, 'info', 'GAME');
      void this.stage?.sounds.wake();
    } else {
      this.log('Audio context seems to have been resumed by itself, continue', 'info', 'GAME');
    }
  }
}
