import { GAME_SIZE } from '#host-contract/task-keys';
import type { TaskOptions } from '#task-framework/core/task-options';
import { Canvas2DTask } from '#task-framework/game/canvas-2d-task';
import { type Size, isUpright, worldFilling } from '#task-framework/game/phaser/fit';
import type { GameSound } from '#task-framework/game/game-sound';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { Factory } from './board';
import type { levelsConfig } from './levels';
import { type PieceTrial, judgeBlock } from './rules';
import { Tutorial } from './tutorial';

/** Just wide enough for two answers side by side on a page held upright. */
const UPRIGHT_WIDTH = 1000;

/** Which creature was on the totem? Blocks of answers lead up and down the levels. */
export class Game extends Canvas2DTask {
  static override options: TaskOptions = { designSize: GAME_SIZE };

  declare factory?: Factory;
  declare currentSettings: LevelSettings<typeof levelsConfig>;
  declare soundCorrect: GameSound;
  declare soundFail: GameSound;
  /** The answers of the present block: right or not. */
  private events!: boolean[];

  override onCreate(): void {
    // Pictures that lie edge to edge would drift apart.
    this.getCamera()?.setRoundPixels(false);
    this.tutorial = new Tutorial(this);
    this.factory = new Factory(this);
    this.factory.on('trial:ok', () => this.onTrialCompleted(true));
    this.factory.on('trial:ko', () => this.onTrialCompleted(false));
    super.onCreate();
  }

  override worldFor(page: Size): Size {
    const { width, height } = this.designSize;
    return worldFilling(page, { width: isUpright(page) ? UPRIGHT_WIDTH : width, height });
  }

  override onViewChange(): void {
    this.factory?.layOut(this.game!.world);
  }

  override setupLevel(): void {
    super.setupLevel();
    this.factory?.startTrial(this.trialObject());
  }

  override trialObject(): PieceTrial {
    this.events = [];
    const { level, sublevel } = this.currentSettings;
    return { distance: level.distance.split(','), showTime: sublevel.showTime };
  }

  private onTrialCompleted(isRight: boolean): void {
    const { factory, levels, events } = this;
    const { level } = this.currentSettings;
    const change = levels.addScore(isRight ? level.id : -level.id);
    if (change !== 0) factory?.showGain(change);

    events.push(isRight);
    const verdict = judgeBlock(events, level);
    if (verdict) levels.follow(verdict, this.checkGameState);
    else factory?.startTrial();
  }
}
