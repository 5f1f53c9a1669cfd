import { EngineKind } from '../../core/model/task-table';
import type { TaskFrameWindow } from './task-frame';

/** The script of each engine. Both kinds of 2D tasks run on the same one. */
const engineScripts: Readonly<Record<EngineKind, string>> = {
  [EngineKind.canvas2D]: 'assets/tasks/phaser.min.js',
  [EngineKind.canvas2DNew]: 'assets/tasks/phaser.min.js',
  [EngineKind.scene3D]: 'assets/tasks/playcanvas.min.js',
};

export async function loadEngine(frame: TaskFrameWindow, kind: EngineKind): Promise<void> {
  // Bundles look at the 2D engine while they load, also those that don't run on it.
  if (kind === EngineKind.scene3D) frame.Phaser = { isFake: true };
  // The page in the frame lies in another folder.
  await frame.loadScriptWithPath(new URL(engineScripts[kind], document.baseURI).href);
}
