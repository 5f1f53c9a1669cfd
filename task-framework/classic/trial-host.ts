import { vi } from 'vitest';
import type {
  AccuracyRecord,
  AlertProperties,
  AssessmentResultVariable,
  StandaloneScores,
} from '#host-contract/task-reports';
import type { TestHost } from './first-generation/host';

/** The time without frames between the making of a test and that of its scene. */
export const LOADING_MS = 3000;

/** A host that notes what a test tells it, for trial runs. */
export class TrialHost {
  /** The help that is open. */
  help?: AlertProperties;
  closeHelp = () => {};
  /** The first records: one for each time that the test began. */
  readonly starts: AccuracyRecord[] = [];
  record?: AccuracyRecord;
  readonly results: (readonly AssessmentResultVariable[])[] = [];
  scores?: StandaloneScores;

  readonly callbacks: TestHost = {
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
    whenLoadingFinished: vi.fn(),
    whenLoadingFailed: vi.fn(),
    whenFinish: (results) => this.results.push(results as AssessmentResultVariable[]),
    whenAdvance: vi.fn(),
    standaloneResultsFunction: (scores) => (this.scores = scores),
  };
}
