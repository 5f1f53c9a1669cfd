import { Canvas2DTask } from '#task-framework/game/canvas-2d-task';
import { type Size, isUpright, worldFilling } from '#task-framework/game/phaser/fit';
import type { GameSound } from '#task-framework/game/game-sound';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { Factory } from './board';
import type { levelsConfig } from './levels';
import type { MahjongTrialOptions } from './rules';
import { Tutorial } from './tutorial';

/** A page held upright shows just the widest board, so that tokens can be hit there, too. */
const UPRIGHT_WIDTH = 1280;

/** Pairs of tokens are taken off a table until it is empty. Each board leads up or down the levels. */
export class Game extends Canvas2DTask {
  declare factory?: Factory;
  declare currentSettings: LevelSettings<typeof levelsConfig>;
  declare soundCorrect: GameSound;
  declare soundError: GameSound;
  declare soundHint: GameSound;
  declare soundSelect: GameSound;
  declare soundUnselect: GameSound;

  override onCreate(): void {
    this.tutorial = new Tutorial(this);
    const factory = (this.factory = new Factory(this));
    factory.on('factory:trialOk', () => this.score(1));
    factory.on('trial:ko', () => this.score(-1));
    factory.on('trial:extraTime', () => this.addExtraTime(this.currentSettings.sublevel.extraTime));
    factory.on('trial:completed', () => this.levels.follow(true, this.checkGameState));
    factory.on('trial:fail', () => {
      factory.emit('factory:trialFailed');
      this.levels.follow(false, this.checkGameState);
    });
    factory.on('trial:reset', () => factory.emit('factory:trialReset'));
    super.onCreate();
  }

  override worldFor(page: Size): Size {
    const { width, height } = this.designSize;
    return worldFilling(page, { width: isUpright(page) ? UPRIGHT_WIDTH : width, height });
  }

  override onViewChange(): void {
    this.factory?.centre();
  }

  override setupLevel(): void {
    super.setupLevel();
    this.factory?.startTrial(this.trialObject());
  }

  override trialObject(): MahjongTrialOptions {
    const { level, sublevel } = this.currentSettings;
    return {
      positions: [sublevel.position].flat(),
      suit: [sublevel.suit].flat(),
      hintCount: sublevel.hintCount,
      pairsPerPoints: level.pairsPerPoints,
      extraTimeChain: sublevel.extraTimeChain,
      bloquedTolerance: sublevel.bloquedTolerance,
    };
  }

  /** Pairs bring the number of the level; mismatches and hints cost it. */
  private score(steps: 1 | -1): void {
    if (this.isTutorial()) return;
    const change = this.levels.addScore(steps * this.currentSettings.level.id);
    if (change !== 0) this.factory?.showGain(change);
  }
}
