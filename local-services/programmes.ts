import {
  AssessmentTaskAdapterV1,
  TaskEntry,
  taskWithKey,
  TrainingTaskAdapterV1,
} from '../app/tasks/catalogue/catalogue';
import { AssessmentType, TrainingSessionType } from '../app/core/model/programmes';

/** The blue shape is one step here, though the app runs it as two tests. */
export const initialAssessment = {
  key: AssessmentType.initial.key,
  taskKeys: [
    'THE_BLUE_SHAPE',
    'HIGHER_NUMBERS_BIGGER_SHAPES',
    'PICTURES_TRIO',
    'THE_FLOWERS',
    'THE_NUMBERS',
  ],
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

const halves = ['THE_BLUE_SQUARE', 'THE_BLUE_BALL'];

/** Two games and a test that train the programme's skills. */
export function drawTrainingSteps(trainingKey: string): string[] {
  const skills = new Set(skillsOfProgramme(trainingKey));
  const draw = (tasks: TaskEntry[], number: number) => {
    const fitting = tasks.filter((task) => task.skills.some((skill) => skills.has(skill.key)));
    return shuffled(fitting.length < number ? tasks : fitting)
      .slice(0, number)
      .map((task) => task.key);
  };
  const games = TrainingTaskAdapterV1.getAllTasks().filter((game) => !game.isPrerelease);
  const tests = AssessmentTaskAdapterV1.getAllTasks().filter(
    (test) => test.canRun && !halves.includes(test.key),
  );
  return [...draw(games, 2), ...draw(tests, 1)];
}

function shuffled<T>(items: readonly T[]): T[] {
  return items
    .map((item) => ({ item, place: Math.random() }))
    .sort((a, b) => a.place - b.place)
    .map(({ item }) => item);
}
