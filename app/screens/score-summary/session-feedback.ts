export interface SessionOutcome {
  readonly numberOfSessions: number;
  readonly score: number;
  /** Missing when there is none. */
  readonly previousScore: number | undefined;
}

const clearlyBetter = 3;

/** The moment to ask what a user thinks of the app: after a session that went better than the last. */
export function isGoodMomentForFeedback(outcome: SessionOutcome): boolean {
  const { numberOfSessions, score, previousScore = Number.MAX_SAFE_INTEGER } = outcome;
  return numberOfSessions > 1 && score >= previousScore + clearlyBetter;
}
