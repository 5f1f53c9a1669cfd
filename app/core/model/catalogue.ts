import { Skill } from './skills';
import { Skin } from './skin';
import { fetchOwnFile } from '../own-file';
import { EngineKind, type TaskFiles, type TaskRow, taskTable } from './task-table';

/** What the app knows of a task without loading it. */
export abstract class TaskEntry {
  abstract readonly isAssessmentTask: boolean;
  abstract readonly skins: readonly Skin[];

  /** A translation key. */
  readonly name: string;
  readonly isPrerelease: boolean;
  readonly sdk: EngineKind;
  readonly files: TaskFiles;
  private readonly skillKeys: readonly string[];

  constructor(
    readonly key: string,
    row: TaskRow,
  ) {
    this.name = `${key}_NAME`;
    this.isPrerelease = row.isPrerelease ?? false;
    this.sdk = row.engine ?? EngineKind.canvas2D;
    this.files = row.files ?? 'scripts';
    this.skillKeys = row.skills;
  }

  get isTrainingTask(): boolean {
    return !this.isAssessmentTask;
  }

  /** A new list each time, since screens sort it in place. */
  get skills(): Skill[] {
    return this.skillKeys.map((key) => new Skill(key));
  }

  /** Some tests exist by name only. */
  get canRun(): boolean {
    return this.files !== 'none';
  }
}

export class AssessmentTaskAdapterV1 extends TaskEntry {
  readonly isAssessmentTask = true;
  readonly skins = [Skin.essential];

  static getAllTasks(): AssessmentTaskAdapterV1[] {
    return [...assessmentTasks.values()];
  }

  static taskWithKey(key: string): AssessmentTaskAdapterV1 | undefined {
    return assessmentTasks.get(key);
  }
}

export class TrainingTaskAdapterV1 extends TaskEntry {
  readonly isAssessmentTask = false;
  readonly skins = [Skin.kids];

  static getAllTasks(): TrainingTaskAdapterV1[] {
    return [...trainingTasks.values()];
  }

  static taskWithKey(key: string): TrainingTaskAdapterV1 | undefined {
    return trainingTasks.get(key);
  }

  /** The positions "<level>.<sublevel>" that a game's level file offers, in file order. */
  static async fetchLevelsWithTaskPath(taskFolder: string): Promise<string[]> {
    const address = `${taskFolder}/assets/xml/levelsConfig.xml`;
    const file = await fetchOwnFile(address);
    const document = new DOMParser().parseFromString(await file.text(), 'text/xml');
    if (document.querySelector('parsererror')) throw new Error(`${address} is no XML`);
    return [...document.querySelectorAll('sublevel')].map(
      (sublevel) => `${sublevel.parentElement?.getAttribute('id')}.${sublevel.getAttribute('id')}`,
    );
  }
}

const rowsOf = (kind: TaskRow['kind']) =>
  Object.entries(taskTable).filter(([, row]) => row.kind === kind);
const assessmentTasks = new Map(
  rowsOf('assessment').map(([key, row]) => [key, new AssessmentTaskAdapterV1(key, row)]),
);
const trainingTasks = new Map(
  rowsOf('training').map(([key, row]) => [key, new TrainingTaskAdapterV1(key, row)]),
);

export function taskWithKey(key: string): TaskEntry | undefined {
  return trainingTasks.get(key) ?? assessmentTasks.get(key);
}

const blueShape = 'THE_BLUE_SHAPE';
export const blueShapeHalves = ['THE_BLUE_SQUARE', 'THE_BLUE_BALL'];

/** The tests of the first assessment. All are whole in the app, so it can be taken without a network. */
export const initialAssessmentKeys = [
  blueShape,
  'HIGHER_NUMBERS_BIGGER_SHAPES',
  'PICTURES_TRIO',
  'THE_FLOWERS',
  'THE_NUMBERS',
];

/** The blue shape is stored as one test and run as two. */
export function expandTaskKeys(keys: readonly string[]): string[] {
  return keys.flatMap((key) => (key === blueShape ? blueShapeHalves : key));
}

/** Also knows the mandala, which is in no list of tasks. Paths and addresses are made only of such keys. */
export function isKnownTaskKey(key: string): boolean {
  return key === 'MANDALA' || taskWithKey(key) !== undefined;
}
