import { Params } from '@angular/router';

export type StepKind =
  | 'start'
  | 'instructions'
  | 'assessmentTask'
  | 'trainingTask'
  | 'result'
  | 'feedbackRequest'
  | 'end'
  | 'other';

/** One screen of a sequence. */
export interface Step {
  readonly kind: StepKind;
  /** Route commands; the first one begins with "/". */
  readonly commands: readonly string[];
  queryParams: Params;
  readonly fragment?: string;
  /** How many steps the back button leads back; 0 hides it. */
  readonly backCount: number;
  /** How many steps may be passed over from here. */
  readonly skipCount: number;
  /** Side paths that may open while this step is current, in lower case. */
  readonly allowedPaths: readonly string[];
  visited: boolean;
}

export function step(kind: StepKind, commands: string[], options: Partial<Step> = {}): Step {
  return {
    kind,
    commands,
    queryParams: {},
    backCount: 0,
    skipCount: 0,
    allowedPaths: [],
    visited: false,
    ...options,
  };
}

export function pathOfStep({ commands }: Step): string {
  return commands.join('/');
}

export function isTaskStep({ kind }: Step): boolean {
  return kind === 'assessmentTask' || kind === 'trainingTask';
}
