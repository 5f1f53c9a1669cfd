/**
 * How play moves scores. A plain model in place of the real one, which compares with many people:
 *
 * - A test has a result from 0 to 800 that grows with the square of its accuracy, so that the top is
 *   hard to reach. The first result of a skill is its score; each later one moves it 30 % of the way.
 * - A game lifts the skills it trains a little, more when its target was reached. It never lowers one.
 * - An area's score is the mean of its measured skills; a skill not measured yet shows its area's
 *   score, an area not measured yet the mean of the others. The overall score is the mean of the areas.
 */

const maximumScore = 800;

/** From skill key to score, only skills that were measured. */
export type SkillScores = Readonly<Record<string, number>>;

export interface ResultVariable {
  key: string;
  value: unknown;
}

/** At this time for each right answer a test counts as failed. */
const slowestMs = 28_000;

export function scoreOfTest(variables: readonly ResultVariable[]): number {
  const accuracies = variables
    .flatMap(accuracyIn)
    .filter((accuracy) => accuracy >= 0 && accuracy <= 100);
  const accuracy = accuracies.length ? mean(accuracies) : 70;
  return maximumScore * (accuracy / 100) ** 2;
}

/** In percent. Most tests report it under one or more names that begin with "ACC". */
function accuracyIn({ key, value }: ResultVariable): number | [] {
  if (typeof value !== 'number') return [];
  if (key === 'ACC021B') return 100 * value;
  // One test reports only how long a right answer takes.
  if (key === 'Efficiency126') return 100 * (1 - value / slowestMs);
  return /^ACC(?!.*DIFF)/i.test(key) ? value : [];
}

export function afterTest(scores: SkillScores, skills: readonly string[], result: number) {
  return change(scores, skills, (old) => (old === undefined ? result : old + 0.3 * (result - old)));
}

export function afterGame(scores: SkillScores, skills: readonly string[], reachedTarget: boolean) {
  const part = reachedTarget ? 0.01 : 0.003;
  return change(scores, skills, (old) => old && old + part * (maximumScore - old));
}

function change(
  scores: SkillScores,
  skills: readonly string[],
  next: (old: number | undefined) => number | undefined,
): SkillScores {
  const moved = skills.flatMap((skill) => {
    const score = next(scores[skill]);
    return score === undefined ? [] : [[skill, score]];
  });
  return { ...scores, ...Object.fromEntries(moved) };
}

export interface Profile {
  overall: number;
  areas: Record<string, number>;
  skills: Record<string, number>;
}

/** Whole numbers for everything that the app shows; all 0 before the first test. */
export function profileOf(
  scores: SkillScores,
  skillsOfArea: Readonly<Record<string, readonly string[]>>,
): Profile {
  const measured = Object.entries(skillsOfArea).map(([area, skills]) => ({
    area,
    skills,
    scores: skills.flatMap((skill) => scores[skill] ?? []),
  }));
  const known = measured.filter((area) => area.scores.length).map((area) => mean(area.scores));
  const overall = known.length ? mean(known) : 0;

  const profile: Profile = { overall: Math.round(overall), areas: {}, skills: {} };
  for (const { area, skills, scores: ofArea } of measured) {
    const areaScore = ofArea.length ? mean(ofArea) : overall;
    profile.areas[area] = Math.round(areaScore);
    for (const skill of skills) profile.skills[skill] = Math.round(scores[skill] ?? areaScore);
  }
  return profile;
}

/** The age at which this score is usual, as the app reads it: ten points of score are a year. */
export function cognitiveAge(overall: number, age: number): string | false {
  if (!overall) return false;
  const years = Math.max(-15, Math.min(15, Math.round((averageScore(age) - overall) / 10)));
  if (age + years <= 20) return 'LESS_THAN_20';
  if (years === 0) return '0';
  return years < 0 ? `LESS_THAN_${-years}` : `MORE_THAN_${years}`;
}

/** What people of an age reach on average: a little less each year from 30 on. */
export const averageScore = (age: number) =>
  Math.round(480 - 2 * Math.max(0, Math.min(age, 90) - 30));

const mean = (numbers: readonly number[]) =>
  numbers.reduce((sum, number) => sum + number, 0) / numbers.length;
