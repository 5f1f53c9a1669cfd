import type { PlayingAreaBox } from '#host-contract/task-actions';
import type { TaskEntry } from '#host-contract/task-entry';

/** The window of the page in the frame, with what that page offers its host. */
export interface TaskFrameWindow extends Window {
  loadScriptWithPath(address: string): Promise<unknown>;
  /** `path` names the script without its ending. */
  loadTaskWithPath(path: string, key: string, padding: PlayingAreaBox): Promise<LoadedBundle>;
  notifyTaskOfPaddingChange(padding: PlayingAreaBox, shouldDispatchEvent?: boolean): void;
  addOnKeyDownFunctions(): void;
  setStyleOverrides(text: string): void;
  releaseMemory(): void;
  /** The 2D engine. */
  Phaser?: unknown;
}

export interface LoadedBundle {
  task: TaskEntry & { customLibraries?: unknown };
  /** What else the bundle needs, below the task's folder. */
  scripts?: unknown;
}

/** Lets the browser fetch a script that will be asked for later. */
export function fetchAhead({ document }: Window, address: string): void {
  const link = document.createElement('link');
  Object.assign(link, { rel: 'preload', as: 'script', href: address });
  document.head.append(link);
}

export function addScript({ document }: Window, address: string): Promise<void> {
  return new Promise((resolve, reject) => {
    const script = document.createElement('script');
    script.onload = () => resolve();
    script.onerror = () => reject(new Error(`The script ${address} could not be loaded`));
    script.src = address;
    document.head.append(script);
  });
}
