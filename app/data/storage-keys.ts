const databaseVersion = 'v1.1';

/** Stands where a user id stands as long as nobody is signed in. */
export const noSession = '_NO_SESSION_';

/** Sorts behind every character that an id can hold. */
export const endOfRange = '\uFFF0';

/** The kinds of things that the app stores, each with its prefix. */
export type StoredKind =
  | 'userSession'
  | 'signOut'
  | 'assessmentTaskResults'
  | 'assessmentTaskRawResults'
  | 'partialAssessmentResults'
  | 'trainingTaskResult'
  | 'journal'
  | 'userTimeInSpa'
  | 'notification'
  | 'UserStatsResult'
  | 'WeeklyStreakResult'
  | 'Assessment'
  | 'TrainingSession'
  | 'TrainingTaskState'
  | 'UserScoreEvolution';

/** Makes every id of the document store; what belongs to a user has the user id as first part. */
export function storageKey(kind: StoredKind, ...parts: (string | number)[]): string {
  return [`${kind}_${databaseVersion}`, ...parts].join('_');
}
