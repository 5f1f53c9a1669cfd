import { vi } from 'vitest';
import type {
  AccuracyRecord,
  AlertProperties,
  AssessmentResultVariable,
  StandaloneScores,
} from '#host-contract/task-reports';
import type { TestHost } from './first-generation/host';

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
    whenFinish: (results) => this.results.push(results as AssessmentResultVariable[]),
    whenAdvance: vi.fn(),
    standaloneResultsFunction: (scores) => (this.scores = scores),
  };
}
