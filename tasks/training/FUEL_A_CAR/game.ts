import type { TaskOptions } from '#task-framework/core/task-options';
import { Canvas2DTask } from '#task-framework/game/canvas-2d-task';
import { type View, fillWhenWide } from '#task-framework/game/phaser/fit';
import type { GameSound } from '#task-framework/game/game-sound';
import { judgeAccuracy, percentRight } from '#task-framework/levels/accuracy';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { Factory } from './board';
import { UPRIGHT } from './layout';
import type { levelsConfig } from './levels';
import type { Car, StationTrial } from './rules';
import { Tutorial } from './tutorial';

/** A service station with up to three lanes. Windows of cars lead up and down the levels. */
export class Game extends Canvas2DTask {
  static override options: TaskOptions = { fit: fillWhenWide, upright: UPRIGHT };

  declare factory?: Factory;
  declare currentSettings: LevelSettings<typeof levelsConfig>;
  declare soundBarrierActive: GameSound;
  declare soundCarLeaves: GameSound;
  declare soundCarStops: GameSound;
  declare soundClickService: GameSound;
  declare soundCorrect: GameSound;
  declare soundFixOn: GameSound;
  declare soundFuelOn: GameSound;
  declare soundIncorrect: GameSound;
  declare soundWaterOn: GameSound;
  /** The verdicts of the present window. */
  private events!: boolean[];

  override onCreate(): void {
    this.tutorial = new Tutorial(this);
    this.factory = new Factory(this);
    super.onCreate();
  }

  override onViewChange(view: View): void {
    this.factory?.layOut(view);
  }

  override setupLevel(): void {
    super.setupLevel();
    this.events = [];
    this.factory?.startTrial(this.trialObject());
  }

  override trialObject(): StationTrial {
    const { level, sublevel } = this.currentSettings;
    return { ...level, ...sublevel };
  }

  /** The full window starts the board anew, whatever its verdict, or ends the game. */
  onTrialCompleted(isRight: boolean, car: Car): void {
    const { level } = this.currentSettings;
    this.events.push(isRight);
    const change = this.levels.addScore(isRight ? level.id : -level.id);
    if (change !== 0) this.factory?.showPoints(change, car);
    if (this.events.length < level.events_to_analyze) return;
    this.levels.follow(judgeAccuracy(percentRight(this.events), level), this.checkGameState);
  }
}
