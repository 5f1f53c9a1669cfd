import type { PlayingAreaBox, TaskActions } from '#host-contract/task-actions';
import type { TaskTexts } from '#host-contract/task-entry';
import type { ScoreBarAttributes } from '#host-contract/task-reports';
import { TIMER_MODES } from '#host-contract/timer-modes';
import type { GameMode } from '../levels/game-modes/game-mode';
import type { State } from '../levels/level-state';
import { assetUrl, findMusic, findPicture, withLanguage } from './asset-url';
import { GAME_DEFAULTS } from './constants';
import type { Connections } from './host-bridge';
import { type LogLevel, Logger } from './logger';
import { coverWith } from './page-elements';
import { PageTimers } from './page-timers';
import * as scoreBar from './score-bar';
import { type SkinConfig, loadXml, readTextNow } from './task-files';
import type { ResolvedOptions } from './task-options';
import { getText } from './texts';

export const DEFAULT_SKIN = 'kids';

/**
 * What lies around a task's game: its container in the page, the host's score bar, the files of its
 * folder. The constructor of `Task` fills the fields.
 */
export abstract class TaskPage {
  options!: ResolvedOptions;
  /** The host's callbacks and settings. */
  _actions!: TaskActions;
  /** Gone once the task has ended, like all that the task owns. */
  connections!: Connections;
  levels!: State;
  gameMode?: GameMode;

  languageBundle!: TaskTexts;
  /** The task's folder, without "/" at the end. */
  assetsPath!: string;
  externalPath!: string;
  skin!: string;
  skinConfig!: SkinConfig;
  /** The level file, once it has been read. */
  loadedConfig?: Document;

  /** Stands in for the page's own container. */
  externalContainer?: HTMLElement;
  /** The difficulty chosen for free play, from 0. */
  _freemode_level?: number;
  /** What the score bar was last told. */
  _scorebarattr!: Partial<ScoreBarAttributes>;

  private readonly pageTimers = new PageTimers();
  private readonly ending = new AbortController();
  private cancelFocus?: () => void;

  _getDifficultyText?(level?: number): string | undefined;

  log(message: string, mode: LogLevel = 'debug', sender = 'UNKNOWN'): void {
    Logger.log(message, mode, sender);
  }

  /** Runs something later in page time, also while the game is paused. It ends with the task. */
  after(ms: number, run: () => void): () => void {
    return this.pageTimers.after(ms, run);
  }

  /** Aborted when the task ends: for listeners on the page, and for what hangs outside the container. */
  get endSignal(): AbortSignal {
    return this.ending.signal;
  }

  get isTrainingMode(): boolean {
    return this.levels?.getTimerMode() === TIMER_MODES.COUNTDOWN;
  }

  get isFreeMode(): boolean {
    return this.levels?.getTimerMode() === TIMER_MODES.FREE_PLAY;
  }

  get isTeaserMode(): boolean {
    return this.levels?.getTimerMode() === TIMER_MODES.TEASER;
  }

  getHTMLContainer(): HTMLElement | null {
    return this.externalContainer ?? document.getElementById('taskContainer');
  }

  /** Engine adapters give theirs. */
  getCanvas(): HTMLCanvasElement | undefined {
    return undefined;
  }

  /** Gives the canvas the keyboard, once the present event has been handled. */
  focusCanvas(): void {
    this.cancelFocus?.();
    this.cancelFocus = this.after(0, () => {
      const canvas = this.getCanvas();
      if (!canvas || canvas === document.activeElement) return;
      canvas.tabIndex = 0;
      // It may be larger than the page, which would move.
      canvas.focus({ preventScroll: true });
    });
  }

  hideCursor(): void {
    this.setCursor('none');
  }

  showCursor(): void {
    this.setCursor('default');
  }

  get dpr(): number {
    return Math.ceil(window.devicePixelRatio || 1);
  }

  get isR2L(): boolean {
    return this._actions.isRtlLayout ?? false;
  }

  get containerAspectRatio(): number {
    const container = this.getHTMLContainer();
    return container ? container.clientWidth / container.clientHeight : NaN;
  }

  get isVertical(): boolean {
    return this.containerAspectRatio < 1;
  }

  /** The playing-area box that the host keeps free, in page pixels. */
  get container_paddings(): PlayingAreaBox {
    const { __$quorvane$__padding: box } = window as { __$quorvane$__padding?: PlayingAreaBox };
    return box ?? { top: 0, right: 0, bottom: 0, left: 0 };
  }

  /** Shows a picture behind the task: the id of an asset, or a path. `css` may change how. */
  setBackground(reference: string, css: Partial<CSSStyleDeclaration> = {}): void {
    if (!reference) return;
    const url =
      this.fetchImage(reference) ||
      (reference.startsWith(this.assetsPath) ? reference : this.urlOf(reference));
    const parent = this.getHTMLContainer()?.parentElement;
    if (!parent) return;
    coverWith(parent, url);
    Object.assign(parent.style, css);
  }

  modifyScorebar(attributes: ScoreBarAttributes): void {
    this._scorebarattr = attributes;
    this.connections?.modifyScorebarFunction(attributes);
  }

  /** Shows a text instead of the level, until the next preset. */
  labelOverride(label: string): void {
    this._scorebarattr.levelTextOverride = label;
    this.modifyScorebar(this._scorebarattr as ScoreBarAttributes);
  }

  setPointsScoreBar(): void {
    this.modifyScorebar(this.points_scorebar_attrs);
  }

  setTutorialScoreBar(): void {
    this.modifyScorebar(this.tutorial_scorebar_attrs);
  }

  setFreeModeScoreBar(): void {
    this.modifyScorebar(this.freemode_scorebar_attrs);
  }

  setFreeModeFormScoreBarGameSaved(): void {
    this.modifyScorebar(this.freemode_form_scorebar_saved);
  }

  get points_scorebar_attrs(): ScoreBarAttributes {
    return scoreBar.pointsBar(
      this.scoreBarSituation,
      this._getDifficultyText?.(this._freemode_level),
    );
  }

  get tutorial_scorebar_attrs(): ScoreBarAttributes {
    return scoreBar.tutorialBar(
      this.scoreBarSituation,
      getText(this.languageBundle, 'KEY_TUTORIAL'),
    );
  }

  get freemode_scorebar_attrs(): ScoreBarAttributes {
    return scoreBar.freeModeBar(this.scoreBarSituation);
  }

  get freemode_form_scorebar_saved(): ScoreBarAttributes {
    return scoreBar.savedGameBar();
  }

  get teaser_scorebar(): ScoreBarAttributes {
    return scoreBar.teaserBar();
  }

  get video_scorebar(): ScoreBarAttributes {
    return scoreBar.videoBar();
  }

  /** The address of one of the task's files. */
  urlOf(path: string): string {
    return assetUrl(this.assetsPath, path, this.languageBundle?.['languageKey']);
  }

  parseAssetURL(text: unknown = ''): string {
    return typeof text === 'string' ? withLanguage(text, this.languageBundle?.['languageKey']) : '';
  }

  /** The addresses of assets by id; "" when there is none. */
  fetchImage(id = ''): string {
    const path = findPicture(this._actions.taskAssets, id)?.path;
    return path ? this.urlOf(path) : '';
  }

  fetchBackground(id: string | number = GAME_DEFAULTS.BACKGROUND_IMAGE): string {
    const asset = this._actions.taskAssets?.find(
      (entry) => entry.type === 'image' && entry.id === String(id),
    );
    return asset ? this.urlOf(asset.path) : '';
  }

  /** The host plays the music from here. */
  fetchBackgroundMusicPath(id?: string | number): string {
    const asset = findMusic(this._actions.taskAssets, id === undefined ? id : String(id));
    return asset ? this.urlOf(asset.path) : '';
  }

  get hasValidSkin(): boolean {
    return typeof this.skin === 'string' && this.skin !== '' && this.skin !== DEFAULT_SKIN;
  }

  /** The skin's own settings. A skin without a readable file has none. */
  getSkinConfig(): SkinConfig {
    if (!this.hasValidSkin) return {};
    const url = this.urlOf(`skins/${this.skin}/config.json`);
    try {
      return (JSON.parse(readTextNow(url) ?? '') as SkinConfig | null) ?? {};
    } catch {
      this.log(`The settings of the skin can't be read from ${url}`, 'error', 'GamesLib');
      return {};
    }
  }

  /** The name of the level file. */
  abstract get xmlConfigFile(): string;

  /** Reads a level file. */
  async getConfig(file = this.xmlConfigFile): Promise<Document | undefined> {
    this.loadedConfig = await this.loadConfig(file);
    return this.loadedConfig;
  }

  /** Adapters whose engine has loaded the file already take it from there. */
  protected loadConfig(file: string): Promise<Document | undefined> {
    const path = this.skinConfig.levelsConfig?.path;
    return loadXml(this.urlOf(typeof path === 'string' ? path : `xml/${file}.xml`));
  }

  /** Whether the videos speak the player's language. */
  videoTutorialLanguageSupported(): boolean {
    const key = this.languageBundle['languageKey'];
    const list = this.loadedConfig?.getElementsByTagName('videoTutorialLanguages')[0];
    if (!list) {
      this.log(
        'No videoTutorialLanguages defined, assuming en_US. (Did you try to evaluate before initLevels() ?)',
        'warn',
      );
    }
    const languages = [...(list?.getElementsByTagName('lang') ?? [])].map(
      ({ textContent }) => textContent,
    );
    return key === 'en_US' || languages.includes(key);
  }

  protected warnOfOldCall(replacement: string): void {
    const message = `This method has been deprecated, please use task.${replacement}()`;
    this.log(message, 'debug', 'GamesLib');
  }

  /** Ends what the task still does in the page. */
  protected leavePage(): void {
    this.pageTimers.end();
    this.ending.abort();
  }

  private get scoreBarSituation(): scoreBar.ScoreBarSituation {
    const { gameModes, clock } = this.options;
    return { gameModes, clock, isFreeMode: this.isFreeMode };
  }

  private setCursor(cursor: string): void {
    const container = this.getHTMLContainer();
    if (container) container.style.cursor = cursor;
  }
}
