import { vi } from 'vitest';
import { EngineClock } from '../../core/engine-clock';
import { STEP_MS } from '../../game/frame-steps';
import { TestTimes } from '../times';
import { LOADING_MS, TrialHost } from '../trial-host';
import type { FirstGenerationTask, TestSettings } from './task';

/** A test with a host but without page and engine. Time passes frame by frame, and only by `wait`. */
export class TestBench<T extends FirstGenerationTask> extends TrialHost {
  readonly task: T;
  /** On the page's steady clock. */
  now = 2000;
  readonly canvas = {
    startUpSounds: vi.fn(() => new Map()),
    pause: vi.fn(),
    resume: vi.fn(),
    blockInput: vi.fn(),
    destroy: vi.fn(),
  };
  private readonly pageTime = new EngineClock();

  constructor(TestClass: new (settings: TestSettings) => T, settings: Partial<TestSettings> = {}) {
    super();
    const { pageTime } = this;
    const page = {
      after: (ms: number, run: () => void) => {
        const delay = pageTime.after(ms, run);
        return () => pageTime.remove(delay);
      },
      end: () => pageTime.destroy(),
    };
    this.task = new TestClass({
      skin: 'essential',
      languageBundle: {},
      assetsPath: '/test',
      debugMode: false,
      gameFps: 60,
      times: new TestTimes(page, () => this.now),
      ...settings,
      host: { ...this.callbacks, ...settings.host },
    });
    this.task.canvas = this.canvas;
    this.now += LOADING_MS;
    this.pageTime.advance(LOADING_MS);
  }

  /** Starts as the app does, up to the moment when the player has closed the first help. */
  begin(): this {
    this.task.startTask();
    this.task.create({} as Phaser.Scene);
    this.wait(500);
    this.closeHelp();
    return this;
  }

  wait(ms: number): void {
    for (const end = this.now + ms; this.now < end;) {
      const frameMs = Math.min(STEP_MS, end - this.now);
      this.now += frameMs;
      this.pageTime.advance(frameMs);
      this.task.update(this.now);
      this.task.times.frameDrawn(this.now);
    }
  }
}
