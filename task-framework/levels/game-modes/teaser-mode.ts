import { type TeaserSettings, XMLUtils } from '../level-file';
import { openLevelFile } from '../level-loading';
import { GameMode } from './game-mode';

/** One level against the clock, again and again. */
export class TeaserMode extends GameMode {
  readonly xmlConfigFile = 'teaserConfig';

  get trialObject(): object {
    return this.task.isTutorial()
      ? this.task.getTrainingModeTrialObject()
      : this.task.getTeaserModeTrialObject();
  }

  get currentTime(): number {
    return this.task.timer?.getRemainingTime() ?? 0;
  }

  async initLevels(file?: string): Promise<TeaserSettings> {
    const level = await openLevelFile(this.task, this._state, 'level', file);
    const settings = XMLUtils.teaserXMLtoJSON(level);
    this._state.settings = settings;
    this._state.setTargetScore(settings['targetScore'] as number | undefined);
    this._state.is_locked = false;
    return settings;
  }

  getLevelSettings(): TeaserSettings {
    return this._state.getTeaserSettings();
  }

  trialCompleted(): void {
    this.task.setupLevel();
  }

  setPointsScoreBar(): void {
    this.task.modifyScorebar(this.task.teaser_scorebar);
  }

  override playedTimeExceeded(): void {
    this.finish('TIME_IS_UP');
  }
}
