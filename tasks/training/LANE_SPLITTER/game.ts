/*
 * Ties the board to the framework's levels and score. The board reports overtakings, crashes and
 * verdicts as events; here they become points and moves between sublevels. In return, each level
 * that is set up is merged into one trial and handed to the board.
 */
import type { PlayingAreaBox } from '#host-contract/task-actions';
import type { TaskOptions } from '#task-framework/core/task-options';
import { Canvas2DTask } from '#task-framework/game/canvas-2d-task';
import { type View, fillWhenWide } from '#task-framework/game/phaser/fit';
import type { GameSound } from '#task-framework/game/game-sound';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { Factory } from './board';
import { UPRIGHT } from './layout';
import type { levelsConfig } from './levels';
import type { Trial } from './rules';
import { Tutorial } from './tutorial';

/** A motorbike overtakes cars on a road of eight lanes. Cars passed lead up the levels, crashes lead down. */
export class Game extends Canvas2DTask {
  static override options: TaskOptions = {
    gameModes: false,
    gameEvents: true,
    tutorial: 'direct',
    fit: fillWhenWide,
    upright: UPRIGHT,
  };

  /**
   * `declare` creates no field, so a value set while the base class is being constructed can't be
   * reset to undefined.
   */
  declare factory?: Factory;
  declare currentSettings: LevelSettings<typeof levelsConfig>;
  declare soundCorrect: GameSound;
  declare soundExplosion: GameSound;
  declare soundPassing: GameSound;

  /**
   * The base method runs last, so that the board, the tutorial and the listeners are in place for
   * whatever it starts.
   */
  override onCreate(): void {
    const factory = (this.factory = new Factory(this));
    this.tutorial = new Tutorial(this);
    factory.on('score:up', () => this.onScoreChange(1));
    factory.on('score:down', () => this.onScoreChange(-1));
    const goOn = () => this.checkGameState();
    factory.on('sublevel:up', () => this.levels.follow('up', goOn));
    factory.on('sublevel:down', () => this.levels.follow('down', goOn));
    super.onCreate();
  }

  /**
   * The view may change before there is a board; then nothing is done.
   */
  override onViewChange(view: View): void {
    this.factory?.resize(view);
  }

  /** The counters keep clear of what the host shows at the top. */
  override _setPaddings({ top }: PlayingAreaBox): void {
    const counters = this.getHTMLContainer()?.querySelector<HTMLElement>('.mahjong_wrapper');
    if (counters) counters.style.top = `${top + 10}px`;
  }

  override setupLevel(): void {
    super.setupLevel();
    const { level, sublevel } = this.currentSettings;
    this.factory?.startTrial(this.trialObject(), { level: level.id, sublevel: sublevel.id });
  }

  /**
   * The sublevel is spread last and wins where both have a key. Both have an `id`, which is why
   * `setupLevel` passes the two ids separately.
   */
  override trialObject(): Trial {
    const { level, sublevel } = this.currentSettings;
    return { ...level, ...sublevel };
  }

  /**
   * Points are worth the level's id: a crash in level 3 asks for -3. Only a change that `addScore`
   * reports as negative is shown as a loss.
   */
  private onScoreChange(sign: 1 | -1): void {
    const change = this.levels.addScore(sign * this.currentSettings.level.id);
    if (change < 0) this.factory?.showLoss(change);
  }
}
