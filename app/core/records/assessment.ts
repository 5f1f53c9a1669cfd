/*
 * Describes an assessment by its type and remaining tests, and derives task keys, skills and text
 * keys from them. The skills are settled once in the constructor, while the getters work out their
 * answer at each access.
 */
import { AssessmentType } from '../model/programmes';
import { Skill } from '../model/skills';
import { TaskEntry } from '../model/catalogue';
import { skillsByTaskKey, skillsOfTasks } from './skills-of-tasks';

/** An assessment with the tests that are still to do. */
export class Assessment {
  readonly skills: Skill[];

  constructor(
    readonly type: AssessmentType,
    readonly tasks: readonly TaskEntry[],
    /** All tests of the assessment, done ones included. */
    readonly numberOfTasks: number,
    skills?: Skill[],
  ) {
    // A list that is passed in wins, even an empty one. Otherwise only the skills of the remaining
    // tasks are known here.
    this.skills = skills ?? skillsOfTasks(tasks);
  }

  static areTasksValidForAssessment(tasks: readonly TaskEntry[]): boolean {
    // An empty list passes, since `every` holds when there is nothing to check.
    return tasks.every((task) => task.isAssessmentTask);
  }

  get taskKeys(): string[] {
    return this.tasks.map((task) => task.key);
  }

  get skillsByTaskKey(): Record<string, Skill[]> {
    return skillsByTaskKey(this.tasks);
  }

  get title(): string {
    return `${this.type.key}_TITLE`;
  }

  get description(): string {
    return `${this.type.key}_DESCRIPTION`;
  }
}
