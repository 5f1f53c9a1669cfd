import type { PlayingAreaBox, TaskActions } from '#host-contract/task-actions';
import type { TaskEntry, TaskTexts } from '#host-contract/task-entry';
import type { Skin } from '../../core/model/skin';
import { taskWithKey } from '../../core/model/catalogue';
import { EngineKind } from '../../core/model/task-table';
import { afterRunningFor } from '../../core/time-limit';
import { loadEngine } from './engines';
import { Motion, MotionSource } from './motion';
import { addScript, fetchAhead, TaskFrameWindow } from './task-frame';
import { loadTaskTexts } from './task-texts';

export interface LoadOptions {
  skin: Skin;
  version?: string;
  /** On every phone and tablet. */
  isMobile: boolean;
  /** Address without "/" at its end. */
  taskFolder: string;
  /** The file with the task's texts, or the folder that holds one for each language. */
  textsPath: string;
  language: string;
  padding: PlayingAreaBox;
  /** Without one the task learns that the device has no motion sensor. */
  motion?: MotionSource;
}

const longestStartMs = 60_000;

/**
 * Loads a task into the page in the frame and talks to it there. One adapter serves one run: it goes
 * with the screen that made it, and nothing of one run can reach the next.
 */
export abstract class TaskAdapter {
  abstract readonly isAssessmentTask: boolean;
  readonly sdk;

  /** True from a pause on. */
  isPaused = false;
  /** The task's own object, there once it has loaded. */
  taskObject?: TaskEntry;

  protected frame?: TaskFrameWindow;
  protected texts: TaskTexts = {};
  protected taskFolder = '';
  /** When the task started; pauses and alerts move it on. */
  protected startTime = 0;
  private loaded?: LoadOptions;
  private motion = new Motion();
  private start?: {
    stopWaiting: () => void;
    succeed: () => void;
    fail: (reason: Error) => void;
  };

  constructor(readonly key: string) {
    this.sdk = taskWithKey(key)?.sdk ?? EngineKind.canvas2D;
  }

  async loadInFrameWindow(frame: TaskFrameWindow, options: LoadOptions): Promise<void> {
    const { taskFolder, textsPath, padding, motion } = options;
    this.frame = frame;
    this.loaded = options;
    this.taskFolder = taskFolder;
    this.motion = new Motion(motion);

    // The page waits a while after each script: the next files can come in meanwhile.
    const script = `${taskFolder}/js/Task.min`;
    const texts = loadTaskTexts(textsPath, options);
    texts.catch(() => undefined); // Handled below.
    fetchAhead(frame, `${script}.js`);

    await loadEngine(frame, this.sdk);
    const { task, scripts } = await frame.loadTaskWithPath(script, this.key, padding);
    for (const path of [scripts, task.customLibraries].flatMap(listOfPaths)) {
      await addScript(frame, new URL(path.replace(/^\//, ''), `${taskFolder}/`).href);
    }
    this.texts = await texts;
    this.taskObject = task;
  }

  notifyTaskAppIsGoingToBackground(): void {
    this.taskObject?.appOnBackground?.();
  }

  notifyTaskAppIsComingToForeground(): void {
    this.taskObject?.appOnForeground?.();
  }

  canSkipCurrentPhase(): boolean {
    return this.taskObject?.canSkipCurrentPhase?.() === true;
  }

  skipCurrentPhase(): void {
    this.taskObject?.skipCurrentPhase?.();
  }

  setMotionEnabled(isEnabled: boolean): void {
    this.motion.setEnabled(isEnabled);
    this.taskObject?.setGyroscopeStatus?.(isEnabled);
  }

  /**
   * Lets go of the task without a call into the frame, which goes away with the screen. Whatever the
   * task still reports reaches nobody.
   */
  forget(): void {
    this.start?.stopWaiting();
    this.start = undefined;
    this.frame = undefined;
    this.taskObject = undefined;
    this.texts = {};
  }

  /** Lets go of the page in the frame, too. */
  deallocate(): void {
    if (this.taskObject?.task) this.taskObject.task.startUpSounds = undefined;
    this.frame?.releaseMemory();
    this.motion.stop();
    this.forget();
  }

  /** What every task gets; it writes into the record. */
  protected commonActions(isRtlLayout: boolean): TaskActions {
    return {
      key: this.key,
      skin: this.loaded?.skin,
      performance: { bestFps: 60, devicePerformance: 60 },
      playingAreaBox: this.loaded && { ...this.loaded.padding },
      isRtlLayout,
      whenLoadingFailed: () => this.start?.fail(new Error(`Files of ${this.key} are missing`)),
      getNativeGyroscope: (options, onReading) => this.motion.request(options, onReading),
    };
  }

  /**
   * Launches the task and waits until it reports that it has loaded. One that doesn't within a minute
   * fails with "timeout" and runs on: its user may be reading the instructions.
   */
  protected launch(start: (task: TaskEntry) => void): Promise<void> {
    return new Promise((resolve, reject) => {
      if (!this.taskObject) return reject(new Error(`${this.key} has not been loaded`));

      const stopWaiting = afterRunningFor(longestStartMs, () => reject('timeout'));
      this.start = { stopWaiting, succeed: resolve, fail: reject };
      this.startTime = Date.now();
      try {
        start(this.taskObject);
      } catch (error) {
        stopWaiting();
        reject(error);
      }
    });
  }

  protected endLaunch(): void {
    this.start?.stopWaiting();
    this.start?.succeed();
  }

  protected get secondsSinceStart(): number {
    return Math.round((Date.now() - this.startTime) / 1000);
  }
}

function listOfPaths(value: unknown): string[] {
  return Array.isArray(value) ? value.map(String) : [];
}
