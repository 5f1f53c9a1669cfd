import { GAME_SIZE } from '#host-contract/task-keys';
import type { TaskOptions } from '#task-framework/core/task-options';
import { Canvas2DTask } from '#task-framework/game/canvas-2d-task';
import { ExplodePlugin } from '#task-framework/game/explode-plugin';
import { type Size, isUpright, worldFilling } from '#task-framework/game/phaser/fit';
import type { GameSound } from '#task-framework/game/game-sound';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { Factory } from './board';
import { hasTouchControls } from './controls';
import type { levelsConfig } from './levels';
import { type TrialSettings, trialOf } from './trial';
import { Tutorial } from './tutorial';

/** The board without the room at its sides. */
const BOARD: Size = { width: 1490, height: 1080 };

/** Steer a snake to the colours in their order, past all that lies in its way. */
export class Game extends Canvas2DTask {
  static override options: TaskOptions = {
    designSize: GAME_SIZE,
    gameModes: false,
    gameEvents: true,
    clock: 'single',
    tutorial: 'direct',
    frameTweens: true,
  };

  declare factory?: Factory;
  declare tutorial?: Tutorial;
  declare currentSettings: LevelSettings<typeof levelsConfig>;
  declare soundOk: GameSound;
  declare soundFail: GameSound;
  declare soundNeuronAppears: GameSound;
  declare soundBombAppears: GameSound;
  declare soundClock: GameSound;
  declare soundCrash: GameSound;
  declare soundEnterPortal: GameSound;
  /** Only computers on the web have the strength for it. */
  explode?: ExplodePlugin;
  /** Mistakes in the present trial. */
  private trials!: number;
  /** There is a board to be cleared before the tutorial. */
  private firstLevelPlayed?: boolean;

  override onCreate(): void {
    const factory = (this.factory = new Factory(this));
    this.tutorial = new Tutorial(this);
    if (factory.isDesktop) {
      this.explode = new ExplodePlugin(this.game!);
      this.explode.init();
    }
    factory.on('trial:completed', () => this.onTrialCompleted());
    factory.on('neuron:eaten', ({ isCorrect, isEnemy }) => this.onNeuronEaten(isCorrect, isEnemy));
    factory.on('player:killed', ({ isEnemy }) => this.onPlayerKilled(isEnemy));
    super.onCreate();
  }

  override worldFor(page: Size): Size | undefined {
    const needsSides = isUpright(page) ? this.factory?.controls?.needSides : hasTouchControls();
    return needsSides ? undefined : worldFilling(page, BOARD);
  }

  override onViewChange(): void {
    this.factory?.layOut();
  }

  override setupLevel(): void {
    super.setupLevel();
    this.tutorial?.clear();
    this.trials = 0;
    const { factory, currentSettings } = this;
    factory?.initTrial(this.trialObject(), currentSettings.level.mobileInputType);
    if (this.isTutorial()) return;
    factory?.startTrial();
    this.firstLevelPlayed = true;
  }

  override trialObject(): TrialSettings {
    const { isDesktop, size } = this.factory!;
    const trial = trialOf(this.currentSettings, !isDesktop);
    if (!this.isTutorial()) return trial;
    return { ...trial, neuronColors: ['red', 'yellow'], neuronsToPick: size.slots };
  }

  /** A trial that is being played goes first. */
  override startTutorial(): void {
    if (this.isTutorial()) return;
    if (!this.firstLevelPlayed) {
      super.startTutorial();
      return;
    }
    this.tutorial?.clear();
    this.factory?.clear(() => super.startTutorial(), true);
  }

  override endTutorial(): void {
    if (!this.isTutorial()) return;
    this.tutorial?.clear();
    this.factory?.clear(() => super.endTutorial(), true);
  }

  /** The engine goes on for a moment after the end. */
  override beforeFinish(): void {
    this.trial.stop();
  }

  private onTrialCompleted(): void {
    const { scoreForLevel, extraTimeLevel } = this.currentSettings.sublevel;
    this.levels.addScore(scoreForLevel);
    this.addExtraTime(extraTimeLevel);
    this.leaveTrial(true);
  }

  private onNeuronEaten(isCorrect: boolean, isEnemy: boolean): void {
    const { factory, currentSettings } = this;
    const { scoreForLevel, subtract } = currentSettings.sublevel;
    if (!isEnemy && !this.isTutorial()) {
      this.levels.addScore(isCorrect ? scoreForLevel : -subtract);
      if (!isCorrect && this.checkSubLevelDown()) return;
    }
    if (factory && factory.field.targets.left.length > 0) factory.placeNeuron();
  }

  private onPlayerKilled(isEnemy: boolean): void {
    if (!isEnemy && !this.isTutorial()) {
      this.levels.addScore(-this.currentSettings.sublevel.subtract);
      if (this.checkSubLevelDown()) return;
    }
    this.factory?.returnSnake(isEnemy);
  }

  /** Counts a mistake. Answers whether it has ended the trial. */
  private checkSubLevelDown(): boolean {
    this.trials++;
    const isOver = this.trials + this.currentSettings.sublevel.subLevelDownEvents >= 0;
    if (isOver) this.leaveTrial(false);
    return isOver;
  }

  /** The level moves at once, since the time may be up before the board is empty. */
  private leaveTrial(isWon: boolean): void {
    this.levels.follow(isWon, () => this.factory?.clear(() => this.checkGameState(), !isWon));
  }
}
