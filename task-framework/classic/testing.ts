import { vi } from 'vitest';
import type { TaskActions } from '#host-contract/task-actions';
import type { TaskTexts } from '#host-contract/task-entry';
import { Emitter } from '../core/emitter';
import type { InitValues } from '../core/entry';
import { STEP_MS } from '../game/frame-steps';
import type { Stage, StageHooks, StageOptions } from '../game/phaser/stage';
import type { Canvas2DTask } from './canvas-2d-task';
import { LOADING_MS, TrialHost } from './trial-host';

interface BenchSettings {
  texts?: TaskTexts;
  actions?: TaskActions;
  /** Mouse and keyboard instead of touch. */
  isOnDesktop?: boolean;
}

/**
 * A framework test with a host but without an engine. All clocks stand still but in `wait`, which
 * steps the test 60 times a second. Its file needs the "jsdom" environment, and the test a scene of
 * its own: `scene` knows only what the framework calls.
 */
export class TestBench<T extends Canvas2DTask> extends TrialHost {
  readonly task: T;
  /** Sounds by their id, for tests that play some. */
  readonly sounds = new Map<string, { play(): void; stop(): void }>();
  /** Ids of files that don't arrive. */
  lostFiles: readonly string[] = [];
  readonly device = { audio: { mp3: true } };
  /** Says "resize" when the canvas has a new size or place. */
  readonly scale = new Emitter<{ resize: void }>();
  private hooks!: StageHooks;
  private isPaused = false;
  private nextStep: number;

  constructor(
    TestClass: new (...values: InitValues) => T,
    { texts = {}, actions = {}, isOnDesktop = false }: BenchSettings = {},
  ) {
    super();
    vi.useFakeTimers({ now: 1_800_000_000_000 });
    vi.spyOn(console, 'log').mockReturnValue();
    document.body.innerHTML = '<div id="taskContainer"></div>';
    Object.assign(window, { '$rootScope.isInsideSite': isOnDesktop });

    const stageFor = (hooks: StageHooks) => this.makeStage(hooks);
    class BenchedTest extends (TestClass as new (...values: InitValues) => Canvas2DTask) {
      protected override makeStage(_options: StageOptions, hooks: StageHooks): Stage {
        return stageFor(hooks);
      }
    }
    const all = { skin: 'essential', ...this.callbacks, ...actions };
    this.task = new BenchedTest(
      undefined,
      texts,
      [],
      '/test',
      {},
      false,
      all,
      60,
    ) as Canvas2DTask as T;
    vi.advanceTimersByTime(LOADING_MS);
    this.nextStep = performance.now() + STEP_MS;
  }

  /** On the page's steady clock, as the time stamps of presses are. */
  get now(): number {
    return performance.now();
  }

  /** Starts as the app does, up to the moment when the player has closed the first help. */
  begin(): this {
    this.task.start();
    this.hooks.init?.();
    this.hooks.create();
    this.wait(500);
    this.closeHelp();
    return this;
  }

  wait(ms: number): void {
    const end = this.now + ms;
    for (; this.nextStep <= end; this.nextStep += STEP_MS) {
      vi.advanceTimersByTime(this.nextStep - this.now);
      if (this.isPaused) continue;
      this.hooks.update?.(this.now, STEP_MS);
      this.hooks.render?.();
    }
    vi.advanceTimersByTime(end - this.now);
  }

  private makeStage(hooks: StageHooks): Stage {
    this.hooks = hooks;
    const { sounds } = this;
    const isPaused = () => this.isPaused;
    const ignore = () => {};
    const hasArrived = (id: string) => !this.lostFiles.includes(id);
    const events = { on: ignore, once: ignore, off: ignore };
    return {
      game: {
        events,
        world: { width: 1008, height: 656 },
        canvas: document.createElement('canvas'),
        textures: { exists: hasArrived },
        cache: { audio: { has: hasArrived } },
        device: this.device,
        loop: {
          get now() {
            return performance.now();
          },
        },
      },
      scene: {
        scene: { setVisible: ignore },
        scale: this.scale,
        input: { ...events, enabled: true },
        events,
      },
      sounds: { createAll: () => sounds, wake: async () => {}, isOn: true },
      get isPaused() {
        return isPaused();
      },
      pause: () => (this.isPaused = true),
      resume: () => (this.isPaused = false),
      refit: ignore,
      blockInput: ignore,
      destroy: () => (this.isPaused = true),
    } as unknown as Stage;
  }
}
