import { TrainingSessionType } from '../core/model/programmes';
import {
  AssessmentTaskAdapterV1,
  blueShapeHalves,
  TaskEntry,
  taskWithKey,
  TrainingTaskAdapterV1,
} from '../core/model/catalogue';
import { isTaskDateLocked } from './date-locks';

/** Two games and a test that train the programme's skills, drawn by chance from what is open to the user. */
export function drawTrainingTaskKeys(type: TrainingSessionType, registrationDate: Date): string[] {
  const games = TrainingTaskAdapterV1.getAllTasks().filter(
    (task) => !task.isPrerelease && !isTaskDateLocked(task.key, registrationDate),
  );
  const tests = AssessmentTaskAdapterV1.getAllTasks().filter(
    (task) => task.canRun && !blueShapeHalves.includes(task.key),
  );
  return [...draw(games, 2, type), ...draw(tests, 1, type)];
}

export function entriesOf(keys: readonly string[]): TaskEntry[] {
  return keys.flatMap((key) => taskWithKey(key) ?? []);
}

function draw(tasks: TaskEntry[], count: number, type: TrainingSessionType) {
  const wanted = new Set(
    TrainingSessionType.getDefaultSkillsForTrainingSessionWithType(type).map(({ key }) => key),
  );
  const fitting = tasks.filter((task) => task.skills.some(({ key }) => wanted.has(key)));
  const pool = fitting.length < count ? [...tasks] : fitting;
  return Array.from(
    { length: count },
    () => pool.splice(Math.floor(Math.random() * pool.length), 1)[0].key,
  );
}
