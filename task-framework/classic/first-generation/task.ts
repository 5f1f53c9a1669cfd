import type { TaskAsset } from '#host-contract/task-actions';
import type { TaskTexts } from '#host-contract/task-entry';
import type { AccuracyRecord, AssessmentResultVariable } from '#host-contract/task-reports';
import { Metrics, type SkillScoreItem } from '../../core/metrics';
import { getReplacedText, getText } from '../../core/texts';
import type { GameSound } from '../../game/game-sound';
import type { TestHost } from './host';
import { type Norms, type RawData, scored } from './results';
import type { Moment, TestTimes } from '../times';

/** What differs between the tests. A test's class names what it needs. */
export interface TestOptions {
  /** The skin before a host has named one. */
  firstSkin?: string;
  /** The skin for hosts that name none. */
  defaultSkin?: string;
  /** What the host hears when all files are there. */
  fullProgress?: 1 | 100;
  /** When the whole engine stands still, and not the test's time alone. */
  engineStops?: 'never' | 'in helps' | 'in pauses';
  /** With these the test stays as it is at its end, if the host takes skill scores. */
  skillScores?: SkillScoreItem[];
  /** Whether the test takes itself away at its end. */
  leavesAtEnd?: boolean;
}

const DEFAULTS = {
  firstSkin: 'essential',
  defaultSkin: 'essential',
  fullProgress: 1,
  engineStops: 'never',
  leavesAtEnd: true,
} satisfies TestOptions;

export const resolveOptions = (options: TestOptions) => ({ ...DEFAULTS, ...options });

/** What a run is started with. */
export interface TestSettings {
  skin: string;
  languageBundle?: TaskTexts;
  /** The test's folder. */
  assetsPath: string;
  /** The test ends as soon as it has begun, with sample results. */
  debugMode: boolean;
  gameFps: number;
  host: TestHost;
  times: TestTimes;
}

/** What a test asks of the engine. */
export interface TestCanvas {
  /** Wakes the sound, and gives one for each file by its id. */
  startUpSounds(): ReadonlyMap<string, GameSound>;
  pause(): void;
  resume(): void;
  blockInput(): void;
  destroy(): void;
}

/** A message that the host shows while the test stands still. Its texts are looked up already. */
export interface Help {
  text: string;
  title?: string;
  button?: string;
  soundPath?: string;
}

/** The host may still want to look at a test that has just ended. */
const LEAVING_DELAY_MS = 1000;

/**
 * Base of the first tests: one run from its files to its results. The host drives it through the
 * entry object and hears of it through its callbacks.
 */
export abstract class FirstGenerationTask {
  static options: TestOptions = {};

  readonly options = resolveOptions((this.constructor as typeof FirstGenerationTask).options);
  readonly times: TestTimes;
  canvas!: TestCanvas;

  /** Missing until the scene is built, and again when the test is gone. */
  sceneStatus?: 'ready' | 'paused' | 'finished';
  /** The first help has been closed. */
  userReady = false;
  /** The host has asked for the start. */
  startPending = false;
  /** In percent. */
  partialAccuracyValue = 0;
  /** Left by `getResult` for the host, which reads it while it hears of the results. */
  richRawData?: RawData['list'];

  private hasStarted = false;
  private isHeldByEngine = false;

  constructor(readonly settings: TestSettings) {
    this.times = settings.times;
  }

  /** Explains the test before it starts. */
  protected abstract readonly firstHelp: Help;
  /** The results that count for skills, in their order. */
  protected abstract readonly scoredVariables: Readonly<Record<string, Norms>>;
  protected abstract createScene(scene: Phaser.Scene): void;
  /** Begins the trials. Called again when a test begins anew. */
  protected abstract onStart(): void;
  protected abstract getInitialRecord(): AccuracyRecord;
  /** What the score bar shows now; nothing leaves it as it is. */
  protected abstract getRecord(): AccuracyRecord | undefined;
  protected abstract getResult(): AssessmentResultVariable[];
  /** Files to load beside those of the skin. */
  moreAssets?(): TaskAsset[];
  /** Called at every frame, also in a pause unless the engine stops. */
  protected onUpdate?(): void;
  /** The host has the results. */
  protected onEnd?(): void;

  /** The files are there. */
  create(scene: Phaser.Scene): void {
    this.createScene(scene);
    this.sceneStatus = 'ready';
    this.settings.host.whenLoadingFinished();
    this.showHelp(this.firstHelp, () => {
      this.userReady = true;
      this.startWhenReady();
    });
  }

  startTask(): void {
    this.startPending = true;
    this.startWhenReady();
  }

  pauseTask(): void {
    this.isHeldByEngine = false;
    if (this.options.engineStops === 'in pauses') this.canvas.pause();
    if (this.sceneStatus !== 'ready') return;
    this.times.pause();
    this.sceneStatus = 'paused';
  }

  resumeTask(): void {
    if (this.options.engineStops === 'in pauses') this.canvas.resume();
    if (this.sceneStatus !== 'paused') return;
    this.times.resume();
    this.sceneStatus = 'ready';
  }

  /** The engine stands still by itself, as on a page that can't be seen. */
  onEnginePause(): void {
    if (this.sceneStatus !== 'ready') return;
    this.pauseTask();
    this.isHeldByEngine = true;
  }

  /** What the host has paused meanwhile stays paused. */
  onEngineResume(): void {
    if (this.isHeldByEngine) this.resumeTask();
    this.isHeldByEngine = false;
  }

  /** One frame of the engine, which began at `time`. */
  update(time: number): void {
    this.times.moveTo(time);
    this.onUpdate?.();
  }

  /**
   * The moment of a press, or nothing when the test takes none. What was due before it happens
   * first: a press after the time-out finds the trial over.
   */
  press(timeStamp: number): Moment | undefined {
    this.times.moveTo(timeStamp);
    return this.sceneStatus === 'ready' ? this.times.at(timeStamp) : undefined;
  }

  /** Without a title and a button it gets fixed words. */
  showHelp({ title = 'INFO', text, button = 'OK', soundPath }: Help, onClose?: () => void): void {
    const stopsEngine = this.options.engineStops === 'in helps';
    this.pauseTask();
    if (stopsEngine) this.canvas.pause();
    const alert = { title, text, confirmButtonText: button, ...(soundPath && { soundPath }) };
    this.settings.host.whenAlert(alert, () => {
      this.startUpSounds();
      this.resumeTask();
      if (stopsEngine) this.canvas.resume();
      onClose?.();
    });
  }

  displayAccuracy(): void {
    const record = this.getRecord();
    if (record) this.settings.host.whenAccuracy(record);
  }

  getText(key: string): string {
    return getText(this.settings.languageBundle, key);
  }

  /** Tells how many answers are left before they count. */
  getLearningMessage(left: number): string {
    const key = left === 1 ? 'ITEM_LEFT_BEFORE_MEASURING' : 'ITEMS_LEFT_BEFORE_MEASURING';
    return getReplacedText(this.settings.languageBundle, key, [['%lu', left]]);
  }

  getFakeResult(): AssessmentResultVariable[] {
    return Object.entries(this.scoredVariables).map(([id, norms]) => scored(id, norms.avg, norms));
  }

  /** Ends the measuring and hands over the results. */
  end(): void {
    const { host, debugMode } = this.settings;
    const results = debugMode ? this.getFakeResult() : this.getResult();
    this.times.running.destroy();
    this.canvas.blockInput();
    host.whenFinish(results);
    this.onEnd?.();

    const { skillScores, leavesAtEnd } = this.options;
    if (skillScores && host.standaloneResultsFunction) {
      const values = Object.fromEntries(results.map(({ id, value }) => [id, value]));
      const scores = new Metrics(values, skillScores).processResultsForStandalone();
      host.standaloneResultsFunction(scores);
    } else if (leavesAtEnd) {
      this.times.page.after(LEAVING_DELAY_MS, () => this.nextView());
    }
  }

  /** Takes the test away and lets the host go on. */
  nextView(): void {
    this.destroy();
    this.settings.host.whenAdvance();
  }

  destroy(): void {
    this.userReady = false;
    this.sceneStatus = undefined;
    this.times.end();
    this.canvas.destroy();
  }

  /** Sends the first record and begins the trials. */
  protected start(): void {
    this.settings.host.whenInitAccuracy(this.getInitialRecord());
    this.onStart();
  }

  /** The last of three opens the gate: the scene, the host's wish, and the user who closes the help. */
  private startWhenReady(): void {
    if (this.hasStarted || !this.sceneStatus || !this.startPending || !this.userReady) return;
    this.hasStarted = true;
    this.start();
  }

  /** Makes each sound a member of the test, by its id. */
  private startUpSounds(): void {
    Object.assign(this, Object.fromEntries(this.canvas.startUpSounds()));
  }
}
