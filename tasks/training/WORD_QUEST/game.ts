import { DeviceDetector } from '#task-framework/core/device-detector';
import type { Point } from '#task-framework/core/screen-points';
import type { TaskOptions } from '#task-framework/core/task-options';
import { Canvas2DTask } from '#task-framework/game/canvas-2d-task';
import type { GameSound } from '#task-framework/game/game-sound';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { Factory } from './board';
import { UPRIGHT } from './layout';
import type { levelsConfig } from './levels';
import { getMatrixSize, judgeTrial } from './rules';
import { Tutorial } from './tutorial';

const LAST_SUBLEVEL = 6;

/** Pictures name words, and the words are hidden among letters. Each trial leads up or down the levels. */
export class Game extends Canvas2DTask {
  static override options: TaskOptions = { upright: UPRIGHT };

  declare factory?: Factory;
  declare currentSettings: LevelSettings<typeof levelsConfig>;
  declare soundCorrect: GameSound;
  declare soundFail: GameSound;
  /** At the start of the trial. */
  private prevScore!: number;
  /** The words that are done in this trial: found or skipped. */
  private trials!: boolean[];

  override onCreate(): void {
    this.tutorial = new Tutorial(this);
    const factory = (this.factory = new Factory(this));
    factory.on('trial:letter', ({ isCorrect, place }) => {
      const { bad_click_substract_points: cost } = this.currentSettings.level;
      if (!isCorrect) this.lose(cost, place);
    });
    factory.on('trial:help', ({ place }) =>
      this.lose(this.currentSettings.level.help_subtract_points, place),
    );
    factory.on('factory:word', ({ isCorrect }) => this.onTrialCompleted(isCorrect));
    super.onCreate();
  }

  override onViewChange(): void {
    this.factory?.layOut();
  }

  override setupLevel(): void {
    super.setupLevel();
    this.prevScore = this.levels.getScore();
    this.trials = [];
    const { level, sublevel } = this.currentSettings;
    this.factory?.startTrial({
      levelId: level.id,
      matrixSize: getMatrixSize(level.matrix_size, sublevel.id, DeviceDetector.isMobile()),
      wordsIndex: Number(level.index_of_type.split(',')[sublevel.id]) - 1,
      showMode: level.show_mod,
      directionsKey: level.direct,
    });
  }

  private lose(points: number, place: Point): void {
    const change = this.levels.addScore(-points);
    if (change !== 0) this.factory?.showPoints(change, place);
  }

  private onTrialCompleted(isCorrect: boolean): void {
    const { levels, factory } = this;
    const { level } = this.currentSettings;
    this.trials.push(isCorrect);
    if (isCorrect) levels.addScore(level.id);
    if (this.trials.length === factory?.soup?.round.images.length) this.endTrial();
  }

  /** At the ends of a level a notice comes first, and its button makes the move. */
  private endTrial(): void {
    const { levels, factory } = this;
    const { level, sublevel } = this.currentSettings;
    // Whoever has been through the tutorial goes on in any case.
    const gained = this.isInFirstLevel ? Infinity : levels.getScore() - this.prevScore;
    const verdict = judgeTrial(gained, level.change_sublevel_points);
    if (verdict === 'down' && sublevel.id === 0) factory?.emit('factory:sublevel0');
    else if (verdict === 'up' && sublevel.id === LAST_SUBLEVEL) factory?.emit('factory:sublevel6');
    else levels.follow(verdict, this.checkGameState);
  }
}
