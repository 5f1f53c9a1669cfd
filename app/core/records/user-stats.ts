/*
 * Turns the scoring server's reply into the figures shown for a user, and rebuilds them from a
 * stored copy. fromEngineResponse fills a fresh UserStats, with 0 or an empty list for what is
 * missing, but leaves a group score undefined if it can't be read. initFromDeserializedObject
 * starts from JSON data, whose nested areas and skills have lost their classes. Two helpers parse
 * the numbers and work out the cognitive age.
 */
import { AreaScore, ProfileArea, Skill, SkillScore } from '../model/skills';

interface KeyedValue {
  key: string;
  value: string | number;
}

/** The scoring server's answer about a user. */
export interface StatsReply {
  userAge?: number;
  ageOverallScore?: { value?: string | false };
  numberOfSessions?: number;
  userScoreAndSkills?: {
    overallScore?: number;
    topScore?: number;
    scientificSkillsByCategory?: KeyedValue[];
    scientificSkills?: KeyedValue[];
  };
  distressTime?: number;
  groupComparisonToolData?: KeyedValue[];
}

/** What the tracker and the summaries show of a user. Scores run from 0 to 800. */
export class UserStats {
  age = 0;
  cognitiveAge = 0;
  numberOfSessions = 0;
  latestScore = 0;
  topScore = 0;
  /** Seconds. */
  timeInSpa = 0;
  areaScores: AreaScore[] = [];
  skillScores: SkillScore[] = [];
  allUsersScore?: number;
  genderGroupScore?: number;
  ageGroupScore?: number;

  get score(): number {
    return this.latestScore;
  }

  static initDefault(): UserStats {
    return new UserStats();
  }

  static fromEngineResponse(reply: StatsReply | null | undefined): UserStats | undefined {
    // An empty object counts as no answer too, so the caller can tell it from a user whose figures
    // are 0.
    if (!reply || Object.keys(reply).length === 0) return undefined;

    const scores = reply.userScoreAndSkills ?? {};
    const stats = new UserStats();
    stats.age = reply.userAge ?? 0;
    // The age has to be set first, because the code may give only a distance from it.
    stats.cognitiveAge = cognitiveAge(stats.age, reply.ageOverallScore?.value);
    stats.numberOfSessions = reply.numberOfSessions ?? 0;
    stats.latestScore = scores.overallScore ?? 0;
    stats.topScore = scores.topScore ?? 0;
    stats.timeInSpa = reply.distressTime ?? 0;
    stats.areaScores = (scores.scientificSkillsByCategory ?? []).map(
      ({ key, value }) => new AreaScore(new ProfileArea(key), wholeNumber(value)),
    );
    stats.skillScores = (scores.scientificSkills ?? []).map(
      ({ key, value }) => new SkillScore(new Skill(key), wholeNumber(value)),
    );

    // Keys are compared in upper case, so 'usa_score' is found as 'USA_SCORE'. If a key comes
    // twice, the last entry wins.
    const groups = new Map(
      (reply.groupComparisonToolData ?? []).map(({ key, value }) => [
        key.toUpperCase(),
        wholeNumber(value),
      ]),
    );
    // A missing key gives undefined and a text such as 'none' gives NaN. Both end as undefined,
    // which keeps them apart from a real score of 0.
    const groupScore = (key: string) => {
      const score = groups.get(key);
      return Number.isFinite(score) ? score : undefined;
    };
    stats.allUsersScore = groupScore('USA_SCORE');
    stats.genderGroupScore = groupScore('GENDER_SCORE');
    stats.ageGroupScore = groupScore('AGE_SCORE');
    return stats;
  }

  /** Copies from before the age and the relaxation time were stored lack them. */
  static initFromDeserializedObject(stored: Partial<UserStats>): UserStats {
    // The two lists are taken out so that Object.assign copies only the plain fields; their
    // entries must be built anew as class instances.
    const { areaScores = [], skillScores = [], ...plain } = stored;
    const stats = Object.assign(new UserStats(), plain);
    stats.age = stored.age ?? stats.cognitiveAge;
    stats.areaScores = areaScores.map(
      ({ area, score }) => new AreaScore(new ProfileArea(area.key), score),
    );
    stats.skillScores = skillScores.map(
      ({ skill, score }) => new SkillScore(new Skill(skill.key), score),
    );
    return stats;
  }
}

/**
 * Drops decimals and trailing text, so '512.9' gives 512. A text that doesn't begin with a number
 * gives NaN.
 */
function wholeNumber(value: string | number): number {
  return parseInt(String(value), 10);
}

/** The server tells the cognitive age as a code that is relative to the real one. */
function cognitiveAge(age: number, code: string | false | undefined): number {
  if (!code) return 0;
  // Must come before the general rule, which would subtract: a user of 50 would get 30 instead of
  // 20.
  if (code === 'LESS_THAN_20') return 20;

  // The sign is part of the match, so for '-3' the addition below lowers the age by 3. Without
  // digits the distance is 0.
  const years = Number(/-?\d+/.exec(code)?.[0] ?? 0);
  return code.startsWith('LESS_THAN_') ? age - years : age + years;
}
