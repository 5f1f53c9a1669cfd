import type { GameState, TaskActions } from '#host-contract/task-actions';
import type { TaskEntry, TaskTexts } from '#host-contract/task-entry';
import type { SkinnedAssets } from './asset-url';
import { bindMethods } from './bind-methods';
import { ASK_FINISH_PAUSE, GAME_EVENTS_MODE_INFINITE } from './constants';
import { type LogLevel, Logger } from './logger';
import { seededSource, setRandomSource } from './random';
import { StandaloneRun, type TaskConfig, addressValue } from './standalone-run';
import type { Task } from './task';

export type InitValues = [
  game: unknown,
  texts: TaskTexts,
  skills: readonly string[],
  path: string,
  state: GameState,
  debug: boolean,
  actions: TaskActions,
  bestFps: number,
];

export interface TaskClass<T> {
  new (...values: [...InitValues, config: TaskConfig]): T;
  readonly extendPlayingAreaBoxToDeviceEdges?: boolean;
}

/**
 * The values that a task is built with. Seven come for a test, which has no game state. Without the
 * host's callbacks the task runs by itself, from what its bundle says.
 */
export function readInitValues(values: readonly unknown[], config: TaskConfig): InitValues {
  const list = values.length === 7 ? [...values.slice(0, 4), {}, ...values.slice(4)] : values;
  if (list[6]) return list.slice(0, 8) as InitValues;
  const { LANGUAGE_BUNDLE, SKILLS, PATH, GAME_STATE, DEBUG_MODE = false } = config;
  // The task takes its files from the bundle; without a time it would end at once.
  const actions: TaskActions = { gameTime: GAME_STATE.gameTime };
  return [undefined, LANGUAGE_BUNDLE, SKILLS, PATH, GAME_STATE, DEBUG_MODE, actions, 60];
}

/** The one object through which the host drives a task. It outlives the task that it holds. */
export class Facade implements TaskEntry {
  task?: Task;
  readonly taskAssets: SkinnedAssets;
  readonly extendPlayingAreaBoxToDeviceEdges: boolean;

  constructor(
    private readonly TaskClass: TaskClass<Task>,
    private readonly config: TaskConfig,
  ) {
    this.taskAssets = config.ASSETS;
    this.extendPlayingAreaBoxToDeviceEdges = TaskClass.extendPlayingAreaBoxToDeviceEdges ?? false;
    bindMethods<Facade>(this, [
      'initTask',
      'checkAssets',
      'pauseTask',
      'resumeTask',
      'endTask',
      'startTask',
      'soundOn',
      'soundOff',
      'destroyTask',
    ]);
  }

  initTask(...values: unknown[]): unknown {
    // Two tasks would share one container.
    if (this.task) this.destroyTask();
    this.task = new this.TaskClass(...readInitValues(values, this.config), this.config);
    return this.task.game ?? values[0] ?? {};
  }

  checkAssets(): void {
    this.log('Called checkAssets.');
  }

  startTask(): void {
    this.withTask('startTask', (task) => task.start());
  }

  pauseTask(reason?: string): void {
    this.withTask('pauseTask', (task) => task.pause(reason, true));
  }

  resumeTask(reason?: string): void {
    this.withTask('resumeTask', (task) => task.resume(reason, true));
  }

  endTask(reason: string): void {
    this.withTask('endTask', (task) => {
      task.end(reason);
      this.task = undefined;
    });
  }

  destroyTask(): void {
    this.withTask('destroyTask', (task) => {
      task.destroy();
      this.task = undefined;
    });
  }

  soundOn(): void {
    this.withTask('soundOn', (task) => task.soundOn());
  }

  soundOff(): void {
    this.withTask('soundOff', (task) => task.soundOff());
  }

  focusCanvas(): void {
    this.withTask('focusCanvas', (task) => task.focusCanvas());
  }

  /** Lets the player go on past target and time, where the task's happenings are scored. */
  enableInfiniteMode(): void {
    this.task?.gameEvents?.setMode(GAME_EVENTS_MODE_INFINITE);
  }

  setDevelopmentMode(flag = true): void {
    this.withTask('setDevelopmentMode', ({ _state }) => {
      if (_state) _state.setDevelopment(flag);
      else this.log('Facade::setDevelopmentMode was called but there was no task._state', 'warn');
    });
  }

  /** The host's other answer to a task that asks whether to finish. */
  cancelAskFinish(): void {
    this.log('Ask finish has been cancelled', 'debug');
    this.withTask('cancelAskFinish', (task) => task.resume(ASK_FINISH_PAUSE[task.options.clock]));
  }

  setGyroscopeStatus(flag = true): void {
    this.withTask('setGyroscopeStatus', (task) => {
      if (task._onGyroscopeStatusChange) task._onGyroscopeStatusChange(flag);
      else {
        const name = 'task._onGyroscopeStatusChange';
        task.log(`Function ${name} does not seems to be defined, ignoring`, 'debug');
      }
    });
  }

  log(message: string, level?: LogLevel, sender = 'Facade'): void {
    Logger.log(message, level, sender);
  }

  private withTask(operation: string, run: (task: Task) => unknown): void {
    if (this.task) run(this.task);
    else this.log(`Facade::${operation} was called but there was no task.`, 'warn');
  }
}

/**
 * Publishes a task's entry object under the task's key, where the host looks for it. A `seed` in the
 * page's address repeats a run.
 */
export function publishEntry(key: string, entry: TaskEntry): void {
  const seed = addressValue('seed');
  if (seed) setRandomSource(seededSource(Number(seed)));
  Object.assign(globalThis, { [key]: entry });
}

export function registerTask(
  key: string,
  TaskClass: TaskClass<Task>,
  ASSETS: SkinnedAssets = [],
): void {
  publishEntry(key, new Facade(TaskClass, new StandaloneRun(key, ASSETS)));
}
