import type { LevelConfig, LevelSettings } from '../level-file';
import { loadTraining } from '../level-loading';
import { GameMode, type SavedPosition, type TrialCompletedEvent } from './game-mode';

/** Levels up and down against the clock. */
export class TrainingMode extends GameMode {
  readonly xmlConfigFile = 'levelsConfig';

  get trialObject(): object {
    return this.task.getTrainingModeTrialObject();
  }

  get currentTime(): number {
    return this.task.timer?.getRemainingTime() ?? 0;
  }

  initLevels(file?: string): Promise<LevelConfig> {
    return loadTraining(this.task, this._state, file);
  }

  getLevelSettings(level: number, sublevel: number): LevelSettings {
    return this._state.getTrainingModeSettings(level, sublevel);
  }

  trialCompleted(event: TrialCompletedEvent): void {
    this._state.update(event.detail?.trial?.operation);
    // The last level ends the task, and its levels go with it.
    if (this.task.levels) this.task.checkGameState();
  }

  setPointsScoreBar(): void {
    this.task.modifyScorebar(this.task.points_scorebar_attrs);
  }

  override targetScoreReached(): void {
    this.finish('TARGET_SCORE_REACHED');
  }

  override playedTimeExceeded(): void {
    this.finish('TIME_IS_UP');
  }

  override setupFromSave({ settings }: SavedPosition): void {
    this._state.setLevel(settings?.level?.id, settings?.sublevel?.id);
  }

  override getLastVideoTutorialLevel(): number | undefined {
    for (let level = this._state.getLevel(); level >= 1; level--) {
      if (this._state.getLevelSettings(level, 0).level['videoTutorial']) return level;
    }
    return undefined;
  }
}
