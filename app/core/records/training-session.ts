/*
 * Ties the tasks of a training session to its type and derives keys and skills from them at each
 * access. The constructor does not check the tasks; areTasksValidForTraining is a separate
 * question for the caller to ask beforehand.
 */
import { TrainingSessionType } from '../model/programmes';
import { Skill } from '../model/skills';
import { TaskEntry } from '../model/catalogue';
import { skillsByTaskKey, skillsOfTasks } from './skills-of-tasks';

/** One training session: two games, then one or two tests. */
export class TrainingSession {
  constructor(
    readonly type: TrainingSessionType,
    readonly tasks: readonly TaskEntry[],
  ) {}

  static areTasksValidForTraining(tasks: readonly TaskEntry[]): boolean {
    // One letter for each task lets a single comparison check number and order: game, game, test
    // gives 'TTA' and passes, while 'TAT' fails.
    const kinds = tasks.map((task) => (task.isTrainingTask ? 'T' : 'A')).join('');
    return kinds === 'TTA' || kinds === 'TTAA';
  }

  get taskKeys(): string[] {
    return this.tasks.map((task) => task.key);
  }

  get skills(): Skill[] {
    return skillsOfTasks(this.tasks);
  }

  get defaultSkills(): Skill[] {
    // Depends on the session type alone, not on the tasks at hand.
    return TrainingSessionType.getDefaultSkillsForTrainingSessionWithType(this.type);
  }

  get skillsByTaskKey(): Record<string, Skill[]> {
    return skillsByTaskKey(this.tasks);
  }
}
