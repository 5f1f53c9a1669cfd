import { type FreeModeLevel, type LevelConfig, type LevelSettings, XMLUtils } from '../level-file';
import { loadFreePlay, openLevelFile } from '../level-loading';
import { GameMode, type SavedPosition } from './game-mode';

/** One game after the other at a difficulty of the player's choice, without a target or an end. */
export class FreePlayMode extends GameMode {
  readonly xmlConfigFile = 'freeModeConfig';

  get trialObject(): object {
    return this.task.getFreeModeTrialObject();
  }

  get currentTime(): number {
    return this.task.timer?.getPlayedTime() ?? 0;
  }

  async initLevels(file?: string): Promise<unknown> {
    const { freeScreen } = this.task.options;
    if (freeScreen === 'carousel' || freeScreen === 'inputs') {
      return loadFreePlay(this.task, this._state);
    }
    const levels = await openLevelFile(this.task, this._state, 'levels', file);
    const choice = await this.task.onFreeModeScreen();
    this._state.settings = XMLUtils.freeModeXMLtoJSON(levels);
    this._state.is_locked = false;
    return choice;
  }

  /** The same for every position: the difficulty of the file, or what a later choice made. */
  getLevelSettings(): FreeModeLevel | LevelSettings {
    const chosen = chosenLevel(this._state.getLevels() as LevelConfig | FreeModeLevel[]);
    return chosen ?? this._state.getFreeModeSettings(this.task._freemode_level ?? 0);
  }

  trialCompleted(): void {
    this.task.onRestartFreeGame();
  }

  setPointsScoreBar(): void {
    this.task.modifyScorebar(this.task.points_scorebar_attrs);
  }

  override setupFromSave({ levelPlaying }: SavedPosition): void {
    this.task._freemode_level = levelPlaying;
  }
}

/** The start screen leaves its choice as a list of one level with one sublevel. */
function chosenLevel([first, second]: LevelConfig | FreeModeLevel[]): LevelSettings | undefined {
  if (second || !first || !Array.isArray(first['sublevels'])) return undefined;
  const { attributes, sublevels } = first as LevelConfig[number];
  return { level: attributes, sublevel: sublevels[0] };
}
