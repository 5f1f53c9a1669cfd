import type { TaskOptions } from '#task-framework/core/task-options';
import { getText } from '#task-framework/core/texts';
import { Canvas2DTaskV3 } from '#task-framework/game/canvas-2d-task-v3';
import type { GameSound } from '#task-framework/game/game-sound';
import type { Size } from '#task-framework/game/phaser/fit';
import type { PlayingAreaBox } from '#host-contract/task-actions';
import type { ScoreBarAttributes } from '#host-contract/task-reports';
import type { Trial } from './climb';
import { HEIGHT, WIDTH } from './constants';
import { Factory } from './board';
import { dressWorldForm, worldForm } from './free-form';
import { type Settings, type WorldChoice, freeTrialOf, parseWorld, trialOf } from './trials';
import { Tutorial } from './tutorial';

/** A frog climbs a tower that it builds by landing on what slides past, up to the flies. */
export class Game extends Canvas2DTaskV3 {
  static override options: TaskOptions = {
    designSize: { width: WIDTH, height: HEIGHT },
    freeScreen: 'inputs',
  };

  declare factory?: Factory;
  declare tutorial: Tutorial;
  declare currentSettings: Settings;
  declare jump: GameSound;
  declare hitPiedra: GameSound;
  declare hitMadera: GameSound;
  declare soundCircles: GameSound;
  declare frogWin: GameSound;
  declare bad1: GameSound;
  declare bad2: GameSound;
  declare bad3: GameSound;
  declare badMusgo: GameSound;
  declare rocas: GameSound;
  declare wings: GameSound;

  override onCreate(): void {
    this.factory = new Factory(this);
    this.tutorial = new Tutorial(this);
    super.onCreate();
  }

  override onPreload(): Promise<unknown>[] {
    this.getLevelSettings();
    return [...super.onPreload(), this.factory!.backgroundManager.load(this.trialObject())];
  }

  override trialObject(): Trial {
    return (this.isFreeMode ? freeTrialOf : trialOf)(this.currentSettings);
  }

  /** Always as wide, so that all players see as early what comes. High pages show more of the way up. */
  override worldFor({ width, height }: Size): Size {
    return { width: WIDTH, height: Math.round((WIDTH * height) / width) };
  }

  override onViewChange(): void {
    this.factory?.layOut();
  }

  override _setPaddings(box: PlayingAreaBox): void {
    this.factory?.hud?.setPaddings(box);
  }

  addPoints(points: number): void {
    // Earlier points of the same step may have ended the run.
    if (!this.destroyed) this.levels.addScore(points);
  }

  /** The frog is back on the start stone, with its belly full. */
  completeTrial(): void {
    this.report('frog', 5, { operation: 'SUBLEVEL_UP' });
  }

  override freeModeForm(): object[] {
    // A saved climb comes first; the form shows its world afterwards, as the score bar does.
    this._freemode_level ??= this.saveData?.levelPlaying ?? 0;
    return worldForm(this._freemode_level, (world) =>
      this.contextScreen(undefined, { _current: world }),
    );
  }

  override freeModeFormContext(): void {
    dressWorldForm(this);
  }

  override parseFreeModeForm(choice: WorldChoice): object {
    return parseWorld(choice);
  }

  override onRestartFreeGame(): void {
    super.onRestartFreeGame();
    // The form still shows the last world.
    this._setDifficultyText(this._freemode_level);
    this.setBackground('backgroundImage');
  }

  override _getDifficultyText(world = 0): string | undefined {
    return this.isFreeMode
      ? getText(this.languageBundle, `KEY_FREE_WORLD_${world + 1}`)
      : undefined;
  }

  override _setDifficultyText(world?: number): void {
    this.labelOverride(this._getDifficultyText(world) ?? '');
  }

  override get points_scorebar_attrs(): ScoreBarAttributes {
    return {
      ...this.tutorial_scorebar_attrs,
      levelTextOverride: this._getDifficultyText(this._freemode_level),
    };
  }

  override get freemode_scorebar_attrs(): ScoreBarAttributes {
    return this.points_scorebar_attrs;
  }

  override get tutorial_scorebar_attrs(): ScoreBarAttributes {
    return {
      barStyle: this.isFreeMode ? 'noTargetScore' : 'default',
      logoStyle: 'default',
      scoreTextAlignment: 'default',
      hiddenElements: 0,
    };
  }
}
