import { DeviceDetector } from '../core/device-detector';
import {
  type ReadingRules,
  type SettingsRecord,
  readAttributes,
  readChildren,
} from './element-reader';

/** One `sublevel` of a level file: its attributes and child elements. */
export type SublevelRecord = SettingsRecord;

export interface LevelEntry {
  attributes: SettingsRecord;
  sublevels: SublevelRecord[];
}

/** The levels in playing order: the entry at index 0 is level 1. */
export type LevelConfig = LevelEntry[];

/** One difficulty of free play. */
export type FreeModeLevel = SettingsRecord;

export type TeaserSettings = SettingsRecord;

/** What a game reads its trial from. */
export interface LevelSettings {
  level: SettingsRecord;
  sublevel: SublevelRecord;
}

export type DeviceTest = () => boolean;

const rules: ReadingRules = {
  parseValue,
  joinsList: () => true,
};

/** Reads the level files of a task; each reader starts from an element of the document. */
export const XMLUtils = {
  parseValue,
  getAttributes: (element: Element) => readAttributes(element, rules),
  updateConfigKeyWithSuffix,

  levelsXMLtoJSON(levelsElement: Element, isMobile?: DeviceTest): LevelConfig {
    const attributesOf = (element: Element) =>
      updateConfigKeyWithSuffix(readAttributes(element, rules), undefined, isMobile);

    return [...levelsElement.getElementsByTagName('level')].map((level) => ({
      attributes: attributesOf(level),
      sublevels: [...level.getElementsByTagName('sublevel')].map((sublevel) => ({
        ...attributesOf(sublevel),
        ...readChildren(sublevel, rules),
      })),
    }));
  },

  freeModeXMLtoJSON(levelsElement: Element): FreeModeLevel[] {
    return [...levelsElement.getElementsByTagName('level')]
      .filter((level) => !isInsideLevel(level))
      .map((level) => readChildren(level, rules));
  },

  teaserXMLtoJSON: (levelElement: Element): TeaserSettings => readChildren(levelElement, rules),
};

function parseValue(text: string): number | boolean | string {
  if (/^-?\d+(\.\d+)?$/.test(text)) return Number(text);
  if (text === 'true') return true;
  if (text === 'false') return false;
  return text;
}

/** On a phone "speed_mobile" also becomes "speed", wherever it stands. */
function updateConfigKeyWithSuffix(
  record: SettingsRecord,
  suffix = '_mobile',
  isMobile: DeviceTest = DeviceDetector.isMobile,
): SettingsRecord {
  if (!isMobile()) return record;
  for (const key of Object.keys(record)) {
    if (key.endsWith(suffix)) record[key.replace(suffix, '')] = record[key];
  }
  return record;
}

/** A setting of free play may hold a child that is also named "level". */
function isInsideLevel(level: Element): boolean {
  return level.parentElement?.closest('level') != null;
}
