/*
 * Checks the model's shared lists and its score order: each skill key belongs to one domain
 * programme, every caller gets a list of its own, and NaN sorts as 0.
 */
import { expect, it } from 'vitest';
import { TrainingSessionType } from './programmes';
import { compareByScore, Skill, skillKeys } from './skills';

const defaultSkills = TrainingSessionType.getDefaultSkillsForTrainingSessionWithType;

it('trains each skill in exactly one of the domain programmes', () => {
  const domains = [
    TrainingSessionType.solvaroFocus,
    TrainingSessionType.solvaroMemory,
    TrainingSessionType.solvaroAccuracy,
    TrainingSessionType.solvaroCoordination,
    TrainingSessionType.solvaroPerception,
  ];
  const trained = domains.flatMap(defaultSkills).map((skill) => skill.key);
  // Duplicates stay in the list, so a skill in two programmes fails just like a skill in none.
  expect(trained.sort()).toEqual([...skillKeys].sort());
});

it('hands out a list of skills that may be sorted', () => {
  // reverse() works in place; a shared list would start with its last key on the next call.
  defaultSkills(TrainingSessionType.personalized).reverse();
  expect(defaultSkills(TrainingSessionType.personalized)[0].key).toBe(skillKeys[0]);
  expect(defaultSkills(new TrainingSessionType('UNKNOWN'))).toEqual([]);
});

it('sorts scores that are still loading as 0', () => {
  const scores = [NaN, 300, 0, 800].map((score, i) => ({ skill: new Skill(`${i}`), score }));
  // NaN and 0 tie, and the stable sort leaves '0' before '2'.
  expect(scores.sort(compareByScore).map(({ skill }) => skill.key)).toEqual(['3', '1', '0', '2']);
});
