import type { AssessmentResultVariable, StandaloneScores } from '#host-contract/task-reports';

/** How a result counts for a skill, by the usual range of its values. */
export interface SkillScoreItem {
  skill: string;
  /** Id of the result. */
  variable: string;
  min: number;
  max: number;
  average: number;
  /** Above 0: more is better. */
  direction: number;
  /** The result at the last scoring. */
  value?: unknown;
}

/** Gathers what a test measures, and makes of it the list for the host and one coarse score per skill. */
export class Metrics {
  important: AssessmentResultVariable[];

  constructor(
    public params?: Record<string, unknown>,
    public variablesToBeMeasured: SkillScoreItem[] = [],
  ) {
    this.important = [];
  }

  /** Tests note here what happens while they run. */
  register(_query?: unknown): void {
    throw new Error(`
      Use this method to register metrics into the params object. It is supposed to be used during the game.
      It should be overriden.
    `);
  }

  /** Tests work out their results here when they are over. */
  completed(_totalTime?: number, _query?: unknown): void {
    throw new Error(`
      Use this method to register metrics into the params object when the task has been completed, and NOT during the game.
      It should be overriden.
    `);
  }

  getResults(): AssessmentResultVariable[] {
    this.important = Object.entries(this.params ?? {}).map(([id, value]) => ({ id, value }));
    return this.important;
  }

  /** A skill that several results count for gets their mean, halves rounded up. */
  processResultsForStandalone(): StandaloneScores {
    const scores = new Map<string, number[]>();
    for (const item of this.variablesToBeMeasured) {
      item.value = this.params?.[item.variable];
      const known = scores.get(item.skill) ?? [];
      scores.set(item.skill, [...known, this.getScoreForSkill(item)]);
    }
    const mean = (values: number[]) => values.reduce((sum, value) => sum + value) / values.length;
    return Object.fromEntries([...scores].map(([skill, list]) => [skill, Math.round(mean(list))]));
  }

  /** 2 within the usual band, which reaches as far to both sides as the average lies from the nearer end. */
  getScoreForSkill({ value, min, max, average, direction }: SkillScoreItem): 1 | 2 | 3 {
    const margin = Math.min(Math.abs(average - min), Math.abs(average - max));
    const isMoreBetter = direction > 0;
    const result = value === null || value === undefined ? NaN : Number(value);
    if (result > max - margin) return isMoreBetter ? 3 : 1;
    if (result < min + margin) return isMoreBetter ? 1 : 3;
    return 2;
  }
}
