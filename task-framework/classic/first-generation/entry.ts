import type { TaskActions, TaskAsset } from '#host-contract/task-actions';
import type { TaskEntry, TaskTexts } from '#host-contract/task-entry';
import { bindMethods } from '../../core/bind-methods';
import { publishEntry } from '../../core/entry';
import { StandaloneRun, type TaskConfig } from '../../core/standalone-run';
import { EngineCanvas } from './canvas';
import { NO_HOST } from './host';
import { type FirstGenerationTask, type TestSettings, resolveOptions } from './task';
import { TestTimes } from '../times';

export interface TestClass {
  new (settings: TestSettings): FirstGenerationTask;
  readonly options: typeof FirstGenerationTask.options;
}

type SkinFiles = Readonly<Record<string, readonly TaskAsset[]>>;

/**
 * The object through which the host drives a first-generation test. Hosts look before they call:
 * such a test ends by itself or with its frame, and has no member `task`.
 */
export class TestEntry {
  skin: string;
  run?: FirstGenerationTask;

  constructor(
    private readonly TestClass: TestClass,
    readonly gameKey: string,
    readonly taskAssets: SkinFiles,
    private readonly alone: Pick<TaskConfig, 'LANGUAGE_BUNDLE' | 'PATH'>,
  ) {
    this.skin = resolveOptions(TestClass.options).firstSkin;
    bindMethods<TestEntry>(this, ['initTask', 'startTask', 'pauseTask', 'resumeTask']);
  }

  get richRawData(): FirstGenerationTask['richRawData'] {
    return this.run?.richRawData;
  }

  /** Without any value the test runs by itself, from its own folder. */
  initTask(
    game?: { destroy(removeCanvas: boolean): void },
    languageBundle?: TaskTexts,
    _trainedSkills?: readonly string[],
    assetsPath?: string,
    debugMode = false,
    actions?: TaskActions,
    gameFps = 60,
  ): unknown {
    // Two engines would share one container.
    game?.destroy(true);
    this.run?.destroy();

    if (actions) this.skin = actions.skin || resolveOptions(this.TestClass.options).defaultSkin;
    const files = this.taskAssets[this.skin];
    if (!files) throw new Error(`${this.gameKey} has no files for the skin "${this.skin}"`);

    this.run = new this.TestClass({
      skin: this.skin,
      languageBundle: assetsPath === undefined ? this.alone.LANGUAGE_BUNDLE : languageBundle,
      assetsPath: assetsPath ?? this.alone.PATH,
      debugMode,
      gameFps,
      host: { ...NO_HOST, ...actions },
      times: new TestTimes(),
    });
    const canvas = new EngineCanvas(this.run, files);
    this.run.canvas = canvas;
    return canvas.game;
  }

  startTask(): void {
    this.run?.startTask();
  }

  pauseTask(): void {
    this.run?.pauseTask();
  }

  resumeTask(): void {
    this.run?.resumeTask();
  }

  checkAssets(): void {}
}

/** Publishes a test's entry object under its key, where the host looks for it. */
export function registerTask(key: string, TestClass: TestClass, ASSETS: SkinFiles): void {
  const entry = new TestEntry(TestClass, key, ASSETS, new StandaloneRun(key, ASSETS));
  publishEntry(key, entry as unknown as TaskEntry);
}
