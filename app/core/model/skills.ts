/** A trained or measured ability. */
export class Skill {
  /** Translation keys. */
  readonly name: string;
  readonly description: string;

  constructor(readonly key: string) {
    this.name = key;
    this.description = `${key}_DESCRIPTION`;
  }
}

export const skillKeys = [
  'AUDITORY_PERCEPTION',
  'AUDITORY_SHORT_TERM_MEMORY',
  'CONTEXTUALIZED_MEMORY',
  'DIVIDED_ATTENTION',
  'ESTIMATION',
  'EYE_HAND_COORDINATION',
  'FOCUS_ATTENTION',
  'INHIBITION',
  'MEMORY',
  'NAMING',
  'OBEDIENCE_RULES',
  'PLANNING',
  'PROCESSING_SPEED',
  'RECOGNITION',
  'RESPONSE_TIME',
  'RISK_AVOIDANCE',
  'SHIFTING',
  'SHORT_TERM_MEMORY',
  'SPATIAL_PERCEPTION',
  'UPDATING',
  'VISUAL_MEMORY',
  'VISUAL_PERCEPTION',
  'VISUAL_SCANNING',
  'VISUAL_SHORT_TERM_MEMORY',
  'WIDTH_FIELD_VIEW',
  'WORKING_MEMORY',
] as const;

/** By key, not by the translated text. */
export function compareSkillsByName(a: Skill, b: Skill): number {
  return a.name < b.name ? -1 : a.name > b.name ? 1 : 0;
}

const areaNames = new Map([
  ['ATTENTION', 'Focus & Concentration'],
  ['MEMORY', 'Memory'],
  ['MOTOR', 'Coordination'],
  ['PERCEPTION', 'Perception'],
  ['REASONING', 'Accuracy & Learning'],
]);

/** One of the five areas that the skills belong to. */
export class ProfileArea {
  static readonly attention = new ProfileArea('ATTENTION');
  static readonly memory = new ProfileArea('MEMORY');
  static readonly motor = new ProfileArea('MOTOR');
  static readonly perception = new ProfileArea('PERCEPTION');
  static readonly reasoning = new ProfileArea('REASONING');

  readonly name: string;
  readonly canBeShown: boolean;

  constructor(readonly key: string) {
    this.name = areaNames.get(key) ?? key;
    this.canBeShown = areaNames.has(key);
  }
}

/** Scores run from 0 to 800. */
export class AreaScore {
  static readonly maximumScore = 800;

  constructor(
    readonly area: ProfileArea,
    readonly score: number,
  ) {}
}

export class SkillScore {
  static readonly maximumScore = 800;

  constructor(
    readonly skill: Skill,
    readonly score: number,
  ) {}
}

/** Every skill at 0, in place of scores that aren't there yet. */
export const unmeasuredSkills: readonly SkillScore[] = skillKeys.map(
  (key) => new SkillScore(new Skill(key), 0),
);

/** Highest first. A score that is no number yet counts as 0. */
export function compareByScore(a: { score: number }, b: { score: number }): number {
  return (b.score || 0) - (a.score || 0);
}
