/*
 * Collects the skills of tasks, either as one list or as a lookup by task key.
 */
import { Skill } from '../model/skills';
import { TaskEntry } from '../model/catalogue';

/** The tasks' skills in the order met, without repeats. */
export function skillsOfTasks(tasks: readonly TaskEntry[]): Skill[] {
  // A repeated key keeps its first place in the map but takes the last skill object.
  const byKey = new Map(tasks.flatMap((task) => task.skills).map((skill) => [skill.key, skill]));
  return [...byKey.values()];
}

export function skillsByTaskKey(tasks: readonly TaskEntry[]): Record<string, Skill[]> {
  return Object.fromEntries(tasks.map((task) => [task.key, task.skills]));
}
