import { AssessmentType, TrainingSessionType } from '../app/core/model/programmes';
import { drawTrainingTaskKeys } from '../app/data/local-programmes';
import { initialAssessmentKeys, taskWithKey } from '../app/core/model/catalogue';

/** The blue shape is one step here, though the app runs it as two tests. */
export const initialAssessment = {
  key: AssessmentType.initial.key,
  taskKeys: initialAssessmentKeys,
};

const skillsOfProgramme = (trainingKey: string) =>
  TrainingSessionType.getDefaultSkillsForTrainingSessionWithType(
    new TrainingSessionType(trainingKey),
  ).map((skill) => skill.key);

/** Each area has a programme of its own, which trains its skills. */
export const skillsOfArea = Object.fromEntries(
  ['ATTENTION', 'MEMORY', 'MOTOR', 'PERCEPTION', 'REASONING'].map((area) => [
    area,
    skillsOfProgramme(`SOLVARO_${area === 'MOTOR' ? 'COORDINATION' : area}_TRAINING`),
  ]),
);

export function skillsOfTask(taskKey: string): string[] {
  return taskWithKey(taskKey)?.skills.map((skill) => skill.key) ?? [];
}

export const drawTrainingSteps = (trainingKey: string, registered: Date) =>
  drawTrainingTaskKeys(new TrainingSessionType(trainingKey), registered);
