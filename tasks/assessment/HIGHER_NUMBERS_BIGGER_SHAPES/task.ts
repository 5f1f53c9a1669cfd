import type { AccuracyRecord, AssessmentResultVariable } from '#host-contract/task-reports';
import {
  FirstGenerationTask,
  type Help,
  type TestOptions,
} from '#task-framework/classic/first-generation/task';
import { type Moment, passed } from '#task-framework/classic/first-generation/times';
import type { EngineClock, Timed } from '#task-framework/core/engine-clock';
import type { GameSound } from '#task-framework/game/phaser/sounds';
import { ShapesBoard, type TapPlace } from './board';
import { buildRawData } from './raw-data';
import { type Answer, accuracyOf, buildResults } from './results';
import { SKINS } from './skins';
import { type Trial, buildTrials } from './trials';
import { SCORED_VARIABLES, SKILL_SCORES } from './variables';

const FIRST_ANSWER_MS = 7000;
const ANSWER_MS = 5000;
const MARK_MS = 150;
const MARK_STEP_MS = 10;
const PRACTICE_ANSWERS = 3;
/** Wall time between the help of part 2 and its first trial. */
const SECOND_PART_DELAY_MS = 400;

/** Which shape is bigger, then which number is higher: the player must not be led by the other one. */
export class HigherNumbersBiggerShapes extends FirstGenerationTask {
  static override options: TestOptions = {
    defaultSkin: 'old',
    fullProgress: 100,
    skillScores: SKILL_SCORES,
  };

  readonly scoredVariables = SCORED_VARIABLES;
  readonly trials = buildTrials();
  readonly responses: Answer[] = [];
  board!: Pick<ShapesBoard, 'show' | 'showMark' | 'clear'>;
  /** Made when the first help is closed. */
  soundCorrect?: GameSound;
  soundFail?: GameSound;

  currentLevel = -1;
  currentTrialIndex = -1;
  /** When the trial was shown. Missing from its answer to the next trial: there is nothing to answer. */
  private shownAt?: Moment;
  private timeOut?: Timed;
  /** The time that the score bar shows. */
  private measurement?: EngineClock;

  get firstHelp(): Help {
    return this.help(this.getText('TASK_EXPLANATION_LEVEL_1'), this.getText('INFO'));
  }
}
