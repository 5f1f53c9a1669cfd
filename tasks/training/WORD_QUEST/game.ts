import { DeviceDetector } from '#task-framework/core/device-detector';
import { Canvas2DTask } from '#task-framework/game/canvas-2d-task';
import type { GameSound } from '#task-framework/game/game-sound';
import type { Size } from '#task-framework/game/phaser/fit';
import { showPoints } from '#task-framework/game/show-points';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { Factory } from './factory';
import { type Point, layoutFor } from './layout';
import type { levelsConfig } from './levels';
import { getMatrixSize, judgeTrial } from './rules';
import { Tutorial } from './tutorial';

const LAST_SUBLEVEL = 6;

/** Pictures name words, and the words are hidden among letters. Each trial leads up or down the levels. */
export class Game extends Canvas2DTask {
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
    factory.addEventListener<{ isCorrect: boolean; place: Point }>('trial:letter', ({ detail }) => {
      const { bad_click_substract_points: cost } = this.currentSettings.level;
      if (!detail.isCorrect) this.lose(cost, detail.place);
    });
    factory.addEventListener<{ place: Point }>('trial:help', ({ detail }) =>
      this.lose(this.currentSettings.level.help_subtract_points, detail.place),
    );
    factory.addEventListener<{ isCorrect: boolean }>('factory:word', ({ detail }) =>
      this.onTrialCompleted(detail.isCorrect),
    );
    super.onCreate();
  }

  override worldFor(page: Size): Size | undefined {
    return layoutFor(page).world;
  }

  override onViewChange(): void {
    const { clientWidth: width, clientHeight: height } = this.getHTMLContainer()!;
    const { corner, column } = layoutFor({ width, height });
    this.getCamera()?.setScroll(corner.x, corner.y);
    this.factory?.moveColumn(column);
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

  private lose(points: number, { x, y }: Point): void {
    if (points === 0 || this.isTutorial()) return;
    this.levels.setScore(this.levels.getScore() - points);
    showPoints(this, -points, x, y);
  }

  private onTrialCompleted(isCorrect: boolean): void {
    const { levels, factory } = this;
    const { level } = this.currentSettings;
    this.trials.push(isCorrect);
    if (isCorrect) levels.setScore(levels.getScore() + level.id);
    if (this.trials.length === factory?.board?.round.images.length) this.endTrial();
  }

  /** At the ends of a level a notice comes first, and its button makes the move. */
  private endTrial(): void {
    const { levels, factory } = this;
    const { level, sublevel } = this.currentSettings;
    // Whoever has been through the tutorial goes on in any case.
    const gained = this.isInFirstLevel ? Infinity : levels.getScore() - this.prevScore;
    const verdict = judgeTrial(gained, level.change_sublevel_points);
    if (verdict === 'stay') this.checkGameState();
    else if (verdict === 'down' && sublevel.id === 0) factory?.send('factory:sublevel0');
    else if (verdict === 'up' && sublevel.id === LAST_SUBLEVEL) factory?.send('factory:sublevel6');
    else levels.update(verdict === 'up' ? 'SUBLEVEL_UP' : 'SUBLEVEL_DOWN', this.checkGameState);
  }
}
