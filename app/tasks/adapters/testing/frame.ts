import type { TaskActions } from '#host-contract/task-actions';
import type { RunningTask, TaskEntry } from '#host-contract/task-entry';
import { Skin } from '../../../core/model/skin';
import { LoadOptions } from '../task-adapter';
import { LoadedBundle, TaskFrameWindow } from '../task-frame';

/** A page in the frame with a task that does nothing by itself: the test speaks for it. */
export class Frame {
  /** What the host did, in order. */
  readonly calls: string[] = [];
  readonly document = document.implementation.createHTMLDocument();
  initValues: readonly unknown[] = [];
  bundle: Pick<LoadedBundle, 'scripts'> & { customLibraries?: unknown } = {};
  /** Addresses that can't be loaded. */
  missing: string[] = [];

  constructor(readonly running: RunningTask = {}) {
    this.document.head.append = (...nodes) => {
      for (const element of nodes as (HTMLScriptElement | HTMLLinkElement)[]) {
        if ('src' in element)
          void this.load(element.src).then(() => element.onload!(new Event('')), element.onerror);
      }
    };
  }

  readonly task: TaskEntry = {
    initTask: (...values: unknown[]) => {
      this.calls.push('initTask');
      this.initValues = values;
      this.task.task = this.running;
    },
    startTask: () => this.calls.push('startTask'),
    pauseTask: (reason) => this.calls.push(`pauseTask ${reason ?? ''}`.trim()),
    resumeTask: (reason) => this.calls.push(`resumeTask ${reason}`),
    endTask: (reason) => this.calls.push(`endTask ${reason}`),
    destroyTask: () => this.calls.push('destroyTask'),
    soundOn: () => this.calls.push('soundOn'),
    soundOff: () => this.calls.push('soundOff'),
  };

  /** The callbacks that the task was given. */
  get actions(): Required<TaskActions> {
    return this.initValues.at(-2) as Required<TaskActions>;
  }

  get window(): TaskFrameWindow {
    return {
      document: this.document,
      loadScriptWithPath: (address: string) => this.load(address),
      loadTaskWithPath: async (path: string) => {
        await this.load(`${path}.js`);
        const { customLibraries, scripts } = this.bundle;
        return { task: Object.assign(this.task, { customLibraries }), scripts };
      },
      releaseMemory: () => this.calls.push('releaseMemory'),
    } as Partial<TaskFrameWindow> as TaskFrameWindow;
  }

  private async load(address: string): Promise<void> {
    this.calls.push(address.replace(`${location.origin}/`, ''));
    if (this.missing.includes(address)) throw new Error(`${address} is missing`);
  }
}

export const loadOptions: LoadOptions = {
  skin: Skin.kids,
  isMobile: false,
  taskFolder: 'https://app.test/tasks/KEY',
  textsPath: 'texts/KEY.json',
  language: 'en',
  padding: { top: 1, right: 2, bottom: 3, left: 4 },
};
