import { Canvas2DTask } from '#task-framework/game/canvas-2d-task';
import { type Size, placeParts } from '#task-framework/game/phaser/fit';
import type { GameSound } from '#task-framework/game/game-sound';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { Factory } from './board';
import { PARTS } from './layout';
import type { levelsConfig } from './levels';
import { type SudokuTrial, parseSize } from './rules';
import { Tutorial } from './tutorial';

/** The end of a board shows for so long. */
const MARK_MS = 1000;

/** One sudoku after the other. A complete one leads up the levels, too many errors lead down. */
export class Game extends Canvas2DTask {
  declare factory?: Factory;
  declare currentSettings: LevelSettings<typeof levelsConfig>;
  declare soundCorrect: GameSound;
  declare soundIncorrect: GameSound;
  /** When the player entered the last number, in time of play. */
  private subtractionStart!: number;

  override onCreate(): void {
    const factory = (this.factory = new Factory(this));
    this.tutorial = new Tutorial(this);
    factory.on('trial:number-ok', () => this.onCorrectNumber());
    factory.on('trial:number-ko', () => this.onWrongNumber());
    factory.on('trial:finished', () => this.onSublevelFinished());
    factory.on('trial:extratime', ({ column, row, region }) => {
      const { bonusTimePerLine, bonusTimePerRegion } = this.currentSettings.sublevel;
      const lines = [column, row].filter(Boolean).length;
      this.addExtraTime(lines * bonusTimePerLine + (region ? bonusTimePerRegion : 0));
    });
    super.onCreate();
  }

  override worldFor(page: Size): Size {
    return placeParts(page, PARTS).world;
  }

  override onViewChange(): void {
    this.factory?.table.layOut();
  }

  override setupLevel(): void {
    super.setupLevel();
    this.resetSubtractionTimer();
    this.trial.every(1000, () => this.checkSubtractionTimer());
    this.factory?.startTrial(this.trialObject());
  }

  override trialObject(): SudokuTrial {
    const { level, sublevel } = this.currentSettings;
    return {
      ...parseSize(sublevel.size),
      symbol: level.symbol,
      initialPercentage: sublevel.initialPercentage,
      hints: sublevel.hints,
      errorsPermitted: sublevel.errorsPermitted,
    };
  }

  /** The engine goes on for a moment after the end. */
  override beforeFinish(): void {
    this.trial.stop();
  }

  private onCorrectNumber(): void {
    this.resetSubtractionTimer();
    this.soundCorrect.play();
    this.score(1);
    // The next symbol then lights up its equals.
    this.factory!.sudokuDataGrid.markedCell = undefined;
  }

  private onWrongNumber(): void {
    this.resetSubtractionTimer();
    this.soundIncorrect.play();
    this.score(-1);
    if (this.factory!.increaseError()) this.onSublevelFinished();
  }

  private resetSubtractionTimer(): void {
    this.subtractionStart = this.engineClock.ms;
  }

  /** Idle players lose points. */
  private checkSubtractionTimer(): void {
    const idleMs = this.engineClock.ms - this.subtractionStart;
    if (idleMs <= 1000 * this.currentSettings.level.secondsToSubstractPoints) return;
    this.score(-1);
    this.resetSubtractionTimer();
  }

  private score(steps: 1 | -1): void {
    if (this.isTutorial()) return;
    const change = this.levels.addScore(steps * this.currentSettings.level.pointsPerEvent);
    if (change !== 0) this.factory?.showGain(change);
  }

  /** The level moves at once, since the run may end before the next board. */
  private onSublevelFinished(): void {
    const isSolved = this.factory!.sudokuDataGrid.sudoku.emptyCells.length === 0;
    this.factory!.close(isSolved);
    this.trial.after(MARK_MS, () => this.checkGameState());
    this.levels.follow(isSolved);
  }
}
