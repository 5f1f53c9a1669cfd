import { vi } from 'vitest';
import type {
  AccuracyRecord,
  AlertProperties,
  AssessmentResultVariable,
  StandaloneScores,
} from '#host-contract/task-reports';
import { EngineClock } from '../../core/engine-clock';
import type { FirstGenerationTask, TestSettings } from './task';
import { TestTimes } from './times';

const FRAME_MS = 1000 / 60;

/** A test with a host but without page and engine. Time passes frame by frame, and only by `wait`. */
export class TestBench<T extends FirstGenerationTask> {
  readonly task: T;
  /** On the page's steady clock. */
  now = 2000;
  /** The help that is open. */
  help?: AlertProperties;
  closeHelp = () => {};
  /** The first records: one for each time that the test began. */
  readonly starts: AccuracyRecord[] = [];
  record?: AccuracyRecord;
  readonly results: (readonly AssessmentResultVariable[])[] = [];
  scores?: StandaloneScores;
  readonly canvas = {
    startUpSounds: vi.fn(() => new Map()),
    pause: vi.fn(),
    resume: vi.fn(),
    blockInput: vi.fn(),
    destroy: vi.fn(),
  };
  private readonly pageTime = new EngineClock();

  constructor(TestClass: new (settings: TestSettings) => T, settings: Partial<TestSettings> = {}) {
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
      host: {
        whenAlert: (help, onClose) => {
          this.help = help;
          this.closeHelp = () => {
            this.help = undefined;
            onClose?.();
          };
        },
        whenInitAccuracy: (record) => this.starts.push(record),
        whenAccuracy: (record) => (this.record = record),
        whenLoadingProgress: () => {},
        whenLoadingFinished: () => {},
        whenFinish: (results) => this.results.push(results as AssessmentResultVariable[]),
        whenAdvance: vi.fn(),
        standaloneResultsFunction: (scores) => (this.scores = scores),
        ...settings.host,
      },
    });
    this.task.canvas = this.canvas;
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
      const frameMs = Math.min(FRAME_MS, end - this.now);
      this.now += frameMs;
      this.pageTime.advance(frameMs);
      this.task.update(this.now);
      this.task.times.frameDrawn(this.now);
    }
  }
}
