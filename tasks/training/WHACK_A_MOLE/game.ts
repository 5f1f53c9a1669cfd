import { GAME_SIZE } from '#host-contract/task-keys';
import type { TaskOptions } from '#task-framework/core/task-options';
import { Canvas2DTask } from '#task-framework/game/canvas-2d-task';
import type { Size, View } from '#task-framework/game/phaser/fit';
import type { GameSound } from '#task-framework/game/game-sound';
import { judgeAccuracy, percentRight } from '#task-framework/levels/accuracy';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { Factory } from './board';
import type { Hole } from './hole';
import { readPositions } from './layout';
import type { levelsConfig } from './levels';
import type { Color } from './rules';
import { Tutorial } from './tutorial';

const UPRIGHT: Size = { width: GAME_SIZE.height, height: GAME_SIZE.width };

/** Hit the mole that the sign shows, and be quick. Windows of trials lead up and down the levels. */
export class Game extends Canvas2DTask {
  static override options: TaskOptions = { designSize: GAME_SIZE, fit: 'fill', upright: UPRIGHT };

  declare factory?: Factory;
  declare currentSettings: LevelSettings<typeof levelsConfig>;
  declare soundHelmetBrokes: GameSound;
  declare soundHitGround: GameSound;
  declare soundMoleExplodes: GameSound;
  declare soundMoleHitRight: GameSound;
  declare soundMoleHitWrong: GameSound;
  declare soundTargetChanges: GameSound;
  /** The verdicts of the present window. */
  private trials!: boolean[];
  /** That of the running trial: the first judged hit decides. */
  private isTrialCorrect?: boolean;
  private factoryIsResetting!: boolean;

  override onCreate(): void {
    this.tutorial = new Tutorial(this);
    const factory = (this.factory = new Factory(this));
    factory.on('trial:start', () => this.onTrialStart());
    factory.on('factory:ok', ({ hole }) => this.onHit(true, hole));
    factory.on('factory:ko', ({ hole }) => this.onHit(false, hole));
    super.onCreate();
  }

  override onViewChange({ pixels }: View): void {
    this.factory?.resize(pixels);
  }

  override setupLevel(): void {
    super.setupLevel();
    this.trials = [];
    // The moles of the last level sink now, and a late hit on one of them must not start the board once more.
    this.factoryIsResetting = true;
    const { level, sublevel } = this.currentSettings;
    this.factory?.startTrial({
      positions: readPositions(level.group),
      colors: level.objectives.split(',') as Color[],
      objectiveChange: sublevel.objectivechange,
      bomb: sublevel.bomb,
      helmet: sublevel.helmet,
    });
  }

  private onTrialStart(): void {
    this.factoryIsResetting = false;
    if (this.isTrialCorrect !== undefined) this.trials.push(this.isTrialCorrect);
    this.isTrialCorrect = undefined;

    const { eventsToAnalyze, moleTime } = this.currentSettings.level;
    if (this.trials.length >= eventsToAnalyze) this.endWindow();
    else if (moleTime > 0) this.trial.after(moleTime, () => this.onTimeoutFinished());
  }

  /** The board starts anew in any case, or the game is over. */
  private endWindow(): void {
    const [minAccuracy, maxAccuracy] = this.currentSettings.level.accuracy.split(',').map(Number);
    const verdict = judgeAccuracy(percentRight(this.trials), { minAccuracy, maxAccuracy });
    this.levels.follow(verdict, this.checkGameState);
  }

  private onTimeoutFinished(): void {
    this.score(-1, this.factory?.objective, false);
    this.isTrialCorrect = false;
    this.endTrial();
  }

  private onHit(isRight: boolean, hole: Hole): void {
    this.score(isRight ? 1 : -1, hole);
    this.isTrialCorrect ??= isRight;
    // The tutorial goes on by itself.
    if (isRight && !this.isTutorial()) this.endTrial();
  }

  /** A mole can still be hit while it sinks, which ends no trial a second time. */
  private endTrial(): void {
    if (this.factoryIsResetting) return;
    this.factoryIsResetting = true;
    this.factory?.reset();
  }

  /** Right and wrong count as much as the level's number. */
  private score(sign: 1 | -1, hole?: Hole, sync = true): void {
    if (this.isTutorial()) return;
    const change = this.levels.addScore(sign * this.currentSettings.level.id, sync);
    if (hole && change !== 0) this.factory?.showPoints(change, hole);
  }
}
