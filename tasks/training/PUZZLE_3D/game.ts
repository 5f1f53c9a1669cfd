import { DeviceDetector } from '#task-framework/core/device-detector';
import type { TaskOptions } from '#task-framework/core/task-options';
import { getText } from '#task-framework/core/texts';
import type { FreeScreenForm } from '#task-framework/levels/free-screen';
import { appEvents } from '#task-framework/scene3d/app-events';
import { Scene3DTask } from '#task-framework/scene3d/scene-3d-task';
import type { Form } from '#task-framework/widgets/form';
import type { LevelSelection } from '#task-framework/widgets/form-options';
import { Factory } from './board';
import type { FigureEvents } from './figure';
import {
  type FigureChoice,
  describeLevels,
  difficultyText,
  dressForm,
  levelCards,
  settingsOf,
} from './free-play';
import { POOLS } from './pools';
import { Puzzle3D } from './puzzle-3d';
import { type PuzzleLevel, type PuzzleTrial, trialOf } from './rules';
import { Tutorial } from './tutorial';

/** What the tutorial says at the bottom lies below the picture, in page pixels. */
const TEXT_HEIGHT = 72;

/** What the game reads of its level, from the level file, the tutorial or free play. */
export type PuzzleSettings = {
  level: PuzzleLevel;
  sublevel: { index?: number; targetScore?: number };
};

/** Fragments float in space. Turn them until they show a picture. */
export class Game extends Scene3DTask {
  static override options: TaskOptions = { freeScreen: 'carousel' };

  declare factory?: Factory;
  declare currentSettings: PuzzleSettings;
  puzzle!: Puzzle3D;
  /** Solved figures. */
  done_figures!: Set<number>;
  /** The levels of free play. */
  form?: Form;
  /** Free play shuffles them again and again. */
  private pools!: number[][];

  override buildScene(): void {
    this.puzzle = new Puzzle3D(this);
  }

  override onCreate(): void {
    this.done_figures = new Set();
    this.pools = POOLS.map((pool) => [...pool]);
    this.factory = new Factory(this);
    this.tutorial = new Tutorial(this);
    appEvents<FigureEvents>(this.app).on('game:solved', () => this.complete_figure());
    super.onCreate();
  }

  override updateScene(seconds: number): void {
    this.puzzle.update(seconds);
  }

  override trialObject(): PuzzleTrial {
    const { level, sublevel } = this.currentSettings;
    const index = sublevel.index || POOLS[level.pool_index!][this.levels.getSublevel()];
    return trialOf(level, index, this.levels.getLevel());
  }

  /** The report sets up the next trial, or ends the task: nothing may follow it. */
  complete_figure(): void {
    const factory = this.factory!;
    const { index } = factory.levelOptions;
    factory.hideHelp();
    if (this.isTutorial()) return factory.emit('factory:solved', { index });
    const pool =
      this.currentSettings.level.pool_index ?? POOLS.findIndex((ids) => ids.includes(index));
    if (this.totalCompleted(pool) < this.total(pool)) this.done_figures.add(index);
    const points = this.isFreeMode ? 1 : this.levels.getLevel();
    this.report('correct', points, { operation: 'SUBLEVEL_UP', extraTime: true });
  }

  total(pool: number): number {
    return POOLS[pool].length;
  }

  totalCompleted(pool: number): number {
    return POOLS[pool].filter((id) => this.done_figures.has(id)).length;
  }

  /** The canvas fills the frame: only the picture moves out of the way. */
  override _setPaddings(): void {
    this._setPaddingForm();
    const isPhone = DeviceDetector.isMobile() && !DeviceDetector.isTablet();
    const { left, right, bottom } = this.paddings;
    const halved = { left: left / 2, right: right / 2 };
    this.puzzle.setCameraPaddings({
      ...this.paddings,
      ...(isPhone && halved),
      bottom: bottom + (this.isTutorial() ? TEXT_HEIGHT : 0),
    });
  }

  /** The next figure of free play: one of the pool that isn't solved yet, or any when all are. */
  next(pool: number): number {
    const { draws } = this.factory!;
    const left = draws.shuffle(this.pools[pool]).find((id) => !this.done_figures.has(id));
    return left ?? draws.pick(POOLS.flat());
  }

  override freeModeForm(): object[] {
    return [...levelCards()];
  }

  override freeModeFormContext(_initial: FreeScreenForm, form: FreeScreenForm): void {
    this.form = form as Form;
    dressForm(this, this.form);
    this._setPaddingForm();
  }

  override contextScreen(form: Form, selection: LevelSelection, cards: HTMLElement[]): void {
    super.contextScreen(form, selection);
    const chosen = this.parseFreeModeForm({ levels: selection._current, special: true });
    describeLevels(this, form, chosen, cards);
  }

  override parseFreeModeForm({ levels, special }: FigureChoice): PuzzleSettings {
    const pool = Number(levels);
    return settingsOf(pool, special ? 0 : this.next(pool));
  }

  /** The pool's next figure follows at once; after its last one the player chooses again. */
  override onRestartFreeGame(): void {
    const pool = this.currentSettings.level?.pool_index;
    if (pool === undefined || this.totalCompleted(pool) === this.total(pool)) {
      super.onRestartFreeGame();
      return;
    }
    const { level, sublevel } = this.parseFreeModeForm({ levels: pool });
    this.levels.settings = [{ attributes: level, sublevels: [sublevel] }];
    this.onCreated();
  }

  override _setDifficultyText(pool = 0): void {
    this.labelOverride(getText(this.languageBundle, difficultyText(pool)).toUpperCase());
  }

  _setPaddingForm(): void {
    const { top, right, bottom, left } = this.paddings;
    this.form
      ?.setAnchor(0, 0)
      .setPosition(left, top)
      .setSize(`100% - ${left + right}px`, `100% - ${top + bottom}px`)
      .recalc();
  }

  override pauseTask(): void {
    super.pauseTask();
    this.puzzle?.hold(true);
  }

  override resumeTask(): void {
    super.resumeTask();
    this.puzzle?.hold(false);
  }
}
