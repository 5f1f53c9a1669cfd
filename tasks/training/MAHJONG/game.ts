import { Canvas2DTask } from '#task-framework/game/canvas-2d-task';
import type { Size, View } from '#task-framework/game/phaser/fit';
import type { GameSound } from '#task-framework/game/phaser/sounds';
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
    factory.addEventListener('factory:trialOk', () => this.score(1));
    factory.addEventListener('trial:ko', () => this.score(-1));
    factory.addEventListener('trial:extraTime', () =>
      this.addExtraTime(this.currentSettings.sublevel.extraTime),
    );
    factory.addEventListener('trial:completed', () =>
      this.levels.update('SUBLEVEL_UP', this.checkGameState),
    );
    factory.addEventListener('trial:fail', () => {
      factory.dispatchEvent(new CustomEvent('factory:trialFailed'));
      this.levels.update('SUBLEVEL_DOWN', this.checkGameState);
    });
    factory.addEventListener('trial:reset', () =>
      factory.dispatchEvent(new CustomEvent('factory:trialReset')),
    );
    super.onCreate();
  }

  /** The table fills the container, whatever shape that has. */
  override onFitted(view: View): void {
    const { world } = this.game!;
    const { width, height } = this.tableSize;
    // This comes back here, with the new size.
    if (width !== world.width || height !== world.height) this.stage!.fill(this.tableSize);
    else super.onFitted(view);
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

  private get tableSize(): Size {
    const { clientWidth, clientHeight } = this.getHTMLContainer()!;
    const { width, height } = this.designSize;
    const shownWidth = clientHeight > clientWidth ? UPRIGHT_WIDTH : width;
    const scale = Math.min(clientWidth / shownWidth, clientHeight / height, 1);
    return { width: Math.round(clientWidth / scale), height: Math.round(clientHeight / scale) };
  }

  /** Pairs bring the number of the level; mismatches and hints cost it. */
  private score(steps: 1 | -1): void {
    if (this.isTutorial()) return;
    const points = steps * this.currentSettings.level.id;
    this.factory?.showGain(points);
    this.levels.setScore(this.levels.getScore() + points);
  }
}
