/*
 * Turns the key of a training programme into the skills it trains. A TrainingSessionType carries
 * nothing but its key, and all knowledge about it comes from one map that both isKnown and the
 * skill lookup read. An unknown key therefore raises no error: it has isKnown false and an empty
 * skill list. AssessmentType follows the same pattern with a single known key.
 */
import { Skill, skillKeys } from './skills';

export class AssessmentType {
  static readonly initial = new AssessmentType('ASSESSMENT_AmPOr');

  constructor(readonly key: string) {}

  /**
   * Compares keys, not objects, so an instance made from the same text is known too.
   */
  get isKnown(): boolean {
    return this.key === AssessmentType.initial.key;
  }
}

/**
 * NORMAL holds all 26 keys, and the other five lists divide them as 4 + 8 + 5 + 2 + 7. A new skill
 * key has to go into exactly one of those five.
 */
const defaultSkills = new Map<string, readonly string[]>([
  ['NORMAL', skillKeys],
  [
    'SOLVARO_ATTENTION_TRAINING',
    ['DIVIDED_ATTENTION', 'FOCUS_ATTENTION', 'INHIBITION', 'UPDATING'],
  ],
  [
    'SOLVARO_MEMORY_TRAINING',
    [
      'AUDITORY_SHORT_TERM_MEMORY',
      'CONTEXTUALIZED_MEMORY',
      'MEMORY',
      'NAMING',
      'SHORT_TERM_MEMORY',
      'VISUAL_MEMORY',
      'VISUAL_SHORT_TERM_MEMORY',
      'WORKING_MEMORY',
    ],
  ],
  [
    'SOLVARO_REASONING_TRAINING',
    ['OBEDIENCE_RULES', 'PLANNING', 'PROCESSING_SPEED', 'RISK_AVOIDANCE', 'SHIFTING'],
  ],
  ['SOLVARO_COORDINATION_TRAINING', ['EYE_HAND_COORDINATION', 'RESPONSE_TIME']],
  [
    'SOLVARO_PERCEPTION_TRAINING',
    [
      'AUDITORY_PERCEPTION',
      'ESTIMATION',
      'RECOGNITION',
      'SPATIAL_PERCEPTION',
      'VISUAL_PERCEPTION',
      'VISUAL_SCANNING',
      'WIDTH_FIELD_VIEW',
    ],
  ],
]);

/** A training programme. Screens make one from the last part of their address, so it may be unknown. */
export class TrainingSessionType {
  static readonly personalized = new TrainingSessionType('NORMAL');
  static readonly solvaroFocus = new TrainingSessionType('SOLVARO_ATTENTION_TRAINING');
  static readonly solvaroMemory = new TrainingSessionType('SOLVARO_MEMORY_TRAINING');
  static readonly solvaroAccuracy = new TrainingSessionType('SOLVARO_REASONING_TRAINING');
  static readonly solvaroCoordination = new TrainingSessionType('SOLVARO_COORDINATION_TRAINING');
  static readonly solvaroPerception = new TrainingSessionType('SOLVARO_PERCEPTION_TRAINING');

  constructor(readonly key: string) {}

  /** A new list each time, since screens sort it in place. */
  static getDefaultSkillsForTrainingSessionWithType(type: TrainingSessionType): Skill[] {
    return (defaultSkills.get(type.key) ?? []).map((key) => new Skill(key));
  }

  get isKnown(): boolean {
    return defaultSkills.has(this.key);
  }
}
