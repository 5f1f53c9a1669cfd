import { DeviceDetector } from '../core/device-detector';
import { DeviceInfo } from '../core/device-info';
import { type LevelConfig, type LevelEntry, XMLUtils } from './level-file';
import type { State } from './level-state';
import type { LevelsTask } from './levels-task';

/**
 * Takes a level file and then tells the host that loading has finished: a player must not sit
 * before a game without levels. Fails without a value when the file can't be used.
 */
export async function openLevelFile(
  task: LevelsTask,
  state: State,
  root: 'levels' | 'level',
  file?: string,
): Promise<Element> {
  const document = await task.getConfig(file).catch(() => undefined);
  if (!state.task) return Promise.reject();
  const element = document?.getElementsByTagName(root)[0];
  if (!element) {
    state.log('Levels was unable to init, unable to find levels node on config', 'error');
    task.connections.loadingFinishedFunction(false);
    task.connections.loadingFailedFunction();
    return Promise.reject();
  }
  reportLoaded(task);
  return element;
}

export async function loadTraining(
  task: LevelsTask,
  state: State,
  file?: string,
): Promise<LevelConfig> {
  const element = await openLevelFile(task, state, 'levels', file);

  // The host may hold the start back, and then choose another position.
  const position = await task.forcePause;
  if (position) state.setLevel(position.level, position.sublevel);

  const isSingle = task.options.clock === 'single';
  const isMobile = isSingle ? DeviceInfo.isMobile : DeviceDetector.isMobile;
  const levels = XMLUtils.levelsXMLtoJSON(element, isMobile);
  state.settings = levels;
  if (!state.task) return levels;

  if (isSingle) task.initTimer();
  state.start = { level: state.level, sublevel: state.sublevel };
  state.setTargetScore(state.getLevelSettings().sublevel['targetScore'] as number | undefined);
  state.is_locked = false;
  return levels;
}

/** What the player chose to go on with, instead of a new free game. */
export interface SavedGameChoice {
  0: LevelEntry;
  saveData: unknown;
}

/** Free play whose start screen makes the levels itself: no file is read. */
export async function loadFreePlay(task: LevelsTask, state: State): Promise<unknown> {
  reportLoaded(task);
  const choice = (await task.onFreeModeScreen()) as LevelConfig | SavedGameChoice | undefined;
  if (choice) state.settings = [choice[0]];
  if (task.options.clock === 'single') task.initTimer();
  state.is_locked = false;
  return choice;
}

function reportLoaded(task: LevelsTask): void {
  task.connections.loadingFinishedFunction(true);
  // The host takes the music over inside the call before: the sounds must follow at once.
  task.onStartUpSounds();
}
