import { GAME_SIZE } from '#host-contract/task-keys';
import type { TaskOptions } from '#task-framework/core/task-options';
import { Canvas2DTask } from '#task-framework/game/canvas-2d-task';
import { type View, isUpright } from '#task-framework/game/phaser/fit';
import type { GameSound } from '#task-framework/game/game-sound';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { Factory } from './board';
import type { levelsConfig } from './levels';
import type { LiliesTrial } from './rules';
import { Tutorial } from './tutorial';

/** Lilies light up one after another: repeat the sequence. Each answer leads up or down the levels. */
export class Game extends Canvas2DTask {
  static override options: TaskOptions = {
    designSize: GAME_SIZE,
    gameModes: false,
    gameEvents: true,
    tutorial: 'direct',
    fit: (page) => (isUpright(page) ? 'fill' : 'all'),
  };

  declare factory?: Factory;
  declare currentSettings: LevelSettings<typeof levelsConfig>;
  declare soundCorrect: GameSound;
  declare soundFail: GameSound;
  [lightSound: `soundCorrectChain${number}`]: GameSound;

  override onCreate(): void {
    this.tutorial = new Tutorial(this);
    this.factory = new Factory(this);
    this.factory.on('trial:completed', ({ isCorrect }) => this.onTrialCompleted(isCorrect));
    super.onCreate();
  }

  override onViewChange({ pixels }: View): void {
    this.factory?.layOut(pixels);
  }

  override setupLevel(): void {
    super.setupLevel();
    this.factory?.startTrial(this.trialObject());
  }

  override trialObject(): LiliesTrial {
    const { level, sublevel } = this.currentSettings;
    const { speed, inactive, reverse, distract, repeat } = level;
    const { items, minAccuracy, maxAccuracy } = sublevel;
    return { items, speed, inactive, reverse, distract, repeat, minAccuracy, maxAccuracy };
  }

  private onTrialCompleted(isCorrect: boolean | null): void {
    const { factory, levels } = this;
    if (isCorrect === null) {
      factory?.emit('factory:repeat_level');
      return;
    }
    const { scoreForLevel, subtract } = this.currentSettings.sublevel;
    (isCorrect ? this.soundCorrect : this.soundFail).play();
    const change = levels.addScore(isCorrect ? scoreForLevel : -subtract);
    if (change !== 0) factory?.showGain(change);
    // The time that this sublevel grants: the level moves next.
    if (isCorrect) this.timer?.addExtraTime();
    levels.follow(isCorrect, this.checkGameState);
  }
}
