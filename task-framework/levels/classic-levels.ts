import { DeviceInfo } from '../core/device-info';
import {
  type ReadingRules,
  type SettingsRecord,
  readAttributes,
  readChildren,
} from './element-reader';
import type { LevelConfig, LevelSettings } from './level-file';
import { type LevelOperation, type Position, targetOf } from './positions';

const rules: ReadingRules = {
  parseValue,
  // A value that counts as false gives way to the next of its name.
  joinsList: Boolean,
};

// Shared by all instances in a task's bundle: the latest one sets them for all.
let settings: LevelConfig = [];
let position: Position = { level: 0, sublevel: 0 };

export type LevelsCallback = (event: LevelOperation | 'GAME_FINISHED') => void;

/** The levels of the classic generation. Here levels count from 0, as sublevels do. */
export class Levels {
  constructor(
    XMLSettings: Document,
    currentLevel: number | string,
    currentSublevel: number | string,
  ) {
    this.update = this.update.bind(this);
    this.getState = this.getState.bind(this);
    this.getCurrentLevelSettings = this.getCurrentLevelSettings.bind(this);
    settings = this.settingsXMLtoJSON(XMLSettings);
    position = {
      level: parseInt(String(currentLevel), 10),
      sublevel: parseInt(String(currentSublevel), 10),
    };
  }

  parseValue(text: string): number | boolean | string {
    return parseValue(text);
  }

  settingsXMLtoJSON(levelsXML: Document): LevelConfig {
    return [...levelsXML.getElementsByTagName('level')].map((level) => ({
      attributes: this.finishRecord(readAttributes(level, rules)),
      sublevels: [...level.getElementsByTagName('sublevel')].map((sublevel) =>
        this.finishRecord(readChildren(sublevel, rules, readAttributes(sublevel, rules))),
      ),
    }));
  }

  /** Moves the position and says what came of it. Past the end it stays where it was put. */
  update(operation: LevelOperation, callback: LevelsCallback): void {
    Object.assign(position, targetOf(operation, position, 0));
    const last = settings.length - 1;
    const isPastSublevels = position.sublevel >= (settings[position.level]?.sublevels.length ?? 0);

    if (position.level > last || (position.level === last && isPastSublevels)) {
      callback('GAME_FINISHED');
    } else if (isPastSublevels) {
      this.update('LEVEL_UP', callback);
    } else if (position.sublevel < 0) {
      this.fallBack(operation, callback);
    } else {
      callback(operation);
    }
  }

  getState(): Position {
    return { ...position };
  }

  /** Takes the record itself: later moves change it. */
  setState(newPosition: Position): void {
    position = newPosition;
  }

  getCurrentLevelSettings(): LevelSettings {
    const { attributes, sublevels } = settings[position.level];
    return { level: attributes, sublevel: sublevels[position.sublevel] };
  }

  protected fallBack(_operation: LevelOperation, callback: LevelsCallback): void {
    this.update('LEVEL_DOWN', callback);
  }

  protected finishRecord(record: SettingsRecord): SettingsRecord {
    return record;
  }
}

/** The form of the framework assessment tests: phone values, and a fall to the last sublevel. */
export class AssessmentLevels extends Levels {
  /** On a phone "time_mobile" becomes "time"; everywhere it goes away. */
  updateObjectConfigWithSuffix(record: SettingsRecord): SettingsRecord {
    for (const key of Object.keys(record)) {
      if (!key.endsWith('_mobile')) continue;
      if (DeviceInfo.isMobile()) record[key.replace('_mobile', '')] = record[key];
      delete record[key];
    }
    return record;
  }

  protected override fallBack(operation: LevelOperation, callback: LevelsCallback): void {
    position.level = Math.max(position.level - 1, 0);
    position.sublevel = settings[position.level].sublevels.length - 1;
    callback(operation);
  }

  protected override finishRecord(record: SettingsRecord): SettingsRecord {
    return this.updateObjectConfigWithSuffix(record);
  }
}

/** Anything that reads as a number is one, the empty text too. */
function parseValue(text: string): number | boolean | string {
  const number = Number(text);
  if (!Number.isNaN(number)) return number;
  if (text === 'true') return true;
  if (text === 'false') return false;
  return text;
}
