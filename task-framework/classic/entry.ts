import type { TaskEntry } from '#host-contract/task-entry';
import { type SkinnedAssets, chooseAssets } from '../core/asset-url';
import { bindMethods } from '../core/bind-methods';
import { type InitValues, publishEntry, readInitValues } from '../core/entry';
import { StandaloneRun, type TaskConfig } from '../core/standalone-run';
import type { Task } from './task';

export interface TaskClass {
  new (...values: InitValues): Task;
  readonly defaultSkin: string;
}

/**
 * The object through which the host drives a classic task. It keeps an ended task: the host may
 * still read it, and says nothing of commands that come before a start.
 */
export class Facade implements TaskEntry {
  task?: Task;
  readonly taskAssets: SkinnedAssets;

  constructor(
    private readonly TaskClass: TaskClass,
    private readonly config: TaskConfig,
  ) {
    this.taskAssets = config.ASSETS;
    bindMethods<Facade>(this, [
      'initTask',
      'checkAssets',
      'pauseTask',
      'resumeTask',
      'endTask',
      'startTask',
      'destroyTask',
      'soundOn',
      'soundOff',
      'canSkipCurrentPhase',
      'skipCurrentPhase',
    ]);
  }

  get richRawData(): Task['richRawData'] {
    return this.task?.richRawData;
  }

  initTask(...values: unknown[]): unknown {
    // Two tasks would share one container.
    this.task?.destroy();
    const initValues = readInitValues(values, this.config);
    chooseAssets(initValues[6], this.config.ASSETS, this.TaskClass.defaultSkin);
    this.task = new this.TaskClass(...initValues);
    return this.task.game ?? values[0] ?? {};
  }

  checkAssets(): void {
    console.log('Called checkAssets.');
  }

  startTask(): void {
    this.task?.start();
  }

  pauseTask(): void {
    this.task?.pause();
  }

  resumeTask(): void {
    this.task?.resume();
  }

  endTask(reason: string): void {
    this.task?.end(reason);
  }

  destroyTask(): void {
    this.task?.destroy();
  }

  soundOn(): void {
    this.task?.soundOn();
  }

  soundOff(): void {
    this.task?.soundOff();
  }

  canSkipCurrentPhase(): unknown {
    return this.task?.canSkipCurrentPhase?.() ?? false;
  }

  skipCurrentPhase(): void {
    this.task?.skipCurrentPhase?.();
  }
}

/** Publishes a classic task's entry object under the task's key, where the host looks for it. */
export function registerTask(key: string, TaskClass: TaskClass, ASSETS: SkinnedAssets = []): void {
  publishEntry(key, new Facade(TaskClass, new StandaloneRun(key, ASSETS)));
}
