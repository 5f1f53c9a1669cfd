import {
  AssessmentTaskAdapterV1,
  TaskEntry,
  TrainingTaskAdapterV1,
} from '../../core/model/catalogue';
import { sortedByText } from './by-text';

/** The games by name. Testers also get those that aren't out yet, and after them the tests. */
export function tasksToList(isTester: boolean, translate: (key: string) => string): TaskEntry[] {
  const byName = (tasks: TaskEntry[]) => sortedByText(tasks, ({ name }) => translate(name));
  const games = TrainingTaskAdapterV1.getAllTasks().filter(
    ({ isPrerelease }) => isTester || !isPrerelease,
  );
  return [...byName(games), ...(isTester ? byName(AssessmentTaskAdapterV1.getAllTasks()) : [])];
}
