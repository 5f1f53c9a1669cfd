/*
 * Runs the test as a chain of timed steps. nextLevel leads to prepareTrial, computerTurn shows the
 * sequence, distract fills a gap in the second level, and userTurn opens the answer that onTap and
 * the time-out both bring to respond. When the sequence is complete or wrong, closeAnswer counts
 * it and prepareTrial starts again, until nextLevel ends the run. The course says which sequence
 * is due, and the open answer exists only while responses are taken, so taps at other times have
 * no effect.
 */
import type { AccuracyRecord, AssessmentResultVariable } from '#host-contract/task-reports';
import {
  FirstGenerationTask,
  type Help,
  type TestOptions,
} from '#task-framework/classic/first-generation/task';
import { passed } from '#task-framework/classic/times';
import type { EngineClock, Timed } from '#task-framework/core/engine-clock';
import type { GameSound } from '#task-framework/game/game-sound';
import { FlowersBoard } from './board';
import { beginLevel, countAnswer, isLevelOver, newCourse } from './course';
import { type Response, accuracyOf, buildResults } from './results';
import { SIGNS } from './signs';
import { SKINS } from './skins';
import { LAYOUTS, type Sequence, buildSeries } from './trials';
import { SCORED_VARIABLES, SKILL_SCORES } from './variables';

const LEVELS = 2;
const PREPARATION_MS = 1000;
const LIT_MS = 2000;
const PASSING_STEP_MS = 200;
/**
 * Four seconds in all, which is four full rounds of PASSING_ROUND.
 */
const PASSING_STEPS = 20;
/** All lit from left to right, then at rest together. */
const PASSING_ROUND = 5;
/** For the whole sequence. */
const ANSWER_MS = 10_000;
const HELP_MS = 5000;
/**
 * Shorter than CLOSING_MS, so that the mark is gone before the next picture is arranged.
 */
const MARK_MS = 1000;
const CLOSING_MS = 1200;

/** The player's turn, while it takes responses. */
interface OpenAnswer {
  /** In running time, as is `itemStart`. */
  start: number;
  /** The next response is measured from here; a help leaves nothing to measure from. */
  itemStart?: number;
  /**
   * Runs on through right taps, while helpDue is dropped at the first response.
   */
  timeOut: Timed;
  helpDue?: Timed;
}

/** Flowers light up one after the other, and the player taps them in the same order. */
export class TheFlowers extends FirstGenerationTask {
  static override options: TestOptions = { engineStops: 'in helps', skillScores: SKILL_SCORES };
  /** Outlives a run, so that the next one goes on with another picture. */
  static signsGraphicsCounter = 0;

  readonly scoredVariables = SCORED_VARIABLES;
  /**
   * Built once for a run, so both levels use the same shifted sequences.
   */
  readonly series = buildSeries();
  readonly course = newCourse();
  readonly trialResponses: Response[] = [];
  readonly seriesResponses: Response[] = [];
  board!: Pick<
    FlowersBoard,
    'arrange' | 'setLook' | 'showTurn' | 'hideTurn' | 'showPassing' | 'takeTaps'
  >;
  soundCorrect?: GameSound;
  soundFail?: GameSound;

  private currentItemIndex = 0;
  private answer?: OpenAnswer;
  private helpDisplayed = false;
  /** The time on the score bar. */
  private elapsedTimer?: EngineClock;

  get firstHelp(): Help {
    return this.explanation('OBJECTIVE', 'TASK_EXPLANATION_LEVEL_1', 'objective');
  }

  /**
   * The attempt picks the table and the length picks the row. Once a level is over, one of the
   * indexes is past its end, so isLevelOver has to be asked first.
   */
  get sequence(): Sequence {
    const { currentSerieIndex, currentTrialIndex } = this.course;
    return this.series[currentSerieIndex][currentTrialIndex];
  }

  protected createScene(scene: Phaser.Scene): void {
    const onTap = (place: number, timeStamp: number) => this.onTap(place, timeStamp);
    this.board = new FlowersBoard(scene, SKINS[this.settings.skin], onTap);
  }

  protected onStart(): void {
    this.elapsedTimer = this.times.running.branch();
    this.nextLevel();
  }

  protected override onUpdate(): void {
    this.displayAccuracy();
  }

  protected getInitialRecord(): AccuracyRecord {
    return {
      title: 'ACCURACY',
      accuracyTotal: 100,
      accuracy: 0,
      subtitle: 'TIME',
      itemsType: 'SECONDS_CONSUMED',
      itemsStart: 90_000,
      items: 0,
    };
  }

  protected getRecord(): AccuracyRecord {
    this.partialAccuracyValue = accuracyOf(this.seriesResponses);
    return {
      ...this.getInitialRecord(),
      accuracy: this.partialAccuracyValue,
      items: this.elapsedTimer?.ms ?? 0,
      learning: false,
    };
  }

  protected getResult(): AssessmentResultVariable[] {
    return buildResults(this, this.course);
  }

  /**
   * beginLevel counts up first: after level 2 the course stands at 3, and the run ends.
   */
  private nextLevel(): void {
    beginLevel(this.course);
    const { currentLevel } = this.course;
    if (currentLevel > LEVELS || this.settings.debugMode) this.end();
    else if (currentLevel === 1) this.prepareTrial();
    else {
      const help = this.explanation('SECOND_PART', 'TASK_EXPLANATION_LEVEL_2', 'level2');
      // The picture changes here even when the last answer was wrong, but the layout stays the
      // same.
      this.showHelp(help, () => this.prepareTrial(true));
    }
  }

  private prepareTrial(isNewPicture = false): void {
    if (isNewPicture) TheFlowers.signsGraphicsCounter++;
    const sign = SIGNS[TheFlowers.signsGraphicsCounter % SIGNS.length];
    this.board.arrange(sign, LAYOUTS[this.course.currentSeriePositionIndex]);
    // The level is checked after the pause, so the help or the end also comes a second after the
    // answer is closed.
    this.times.running.after(PREPARATION_MS, () => {
      if (isLevelOver(this.course)) this.nextLevel();
      else this.computerTurn();
    });
  }

  /** Lights up one flower of the sequence, then the next one. */
  private computerTurn(item = 0): void {
    const { board, sequence, times } = this;
    if (item === 0) board.showTurn(this.getText('COMPUTERS_TURN').toUpperCase());
    else board.setLook(sequence[item - 1], 'shadow');

    // For two flowers, item runs from 0 to 2: the last call lights nothing, it has just put out
    // the second flower and hands over.
    if (item < sequence.length) {
      board.setLook(sequence[item], 'normal');
      times.running.after(LIT_MS, () => this.computerTurn(item + 1));
    } else if (this.course.currentLevel === 1) this.userTurn();
    else this.distract();
  }

  private distract(step = 0): void {
    if (step === PASSING_STEPS) return this.userTurn();
    this.board.showPassing(step % PASSING_ROUND);
    this.times.running.after(PASSING_STEP_MS, () => this.distract(step + 1));
  }

  private userTurn(): void {
    this.currentItemIndex = 0;
    this.board.showTurn(this.getText('YOUR_TURN').toUpperCase());
    this.board.takeTaps(true);
    // Times count from when the turn is shown. Until then there is no open answer, and taps are
    // ignored although the flowers take them.
    this.times.whenShown(({ running: start }) => {
      const { running } = this.times;
      // Passes the planned moment and not that of the callback, so a first response that never
      // came takes exactly 10,000 ms.
      const timeOut = running.after(ANSWER_MS, () => this.respond(start + ANSWER_MS));
      const helpDue = this.helpDisplayed
        ? undefined
        : running.after(HELP_MS, () => this.userTimeOut());
      this.answer = { start, itemStart: start, timeOut, helpDue };
    });
  }

  private userTimeOut(): void {
    this.helpDisplayed = true;
    // The next response gets no time, but the time-out stays in force for the whole sequence.
    this.answer!.itemStart = undefined;
    this.showHelp({
      title: this.getText('INFO'),
      text: this.getText('TASK_HELP'),
      button: this.getText('continueButton'),
    });
  }

  /** `timeStamp` is that of the input event. */
  onTap(place: number, timeStamp: number): void {
    const tap = this.press(timeStamp);
    // The moment of the input event decides, so a tap from before the turn was shown is dropped.
    if (tap && this.answer && tap.running >= this.answer.start) this.respond(tap.running, place);
  }

  /** Without a place the time was up. */
  private respond(now: number, place?: number): void {
    const { answer, board, sequence, times } = this;
    if (!answer) return;
    const expected = sequence[this.currentItemIndex++];
    // When the time is up, place is undefined and differs from any expected number, which makes
    // the response wrong.
    const isCorrect = place === expected;
    const { itemStart } = answer;
    const time = itemStart === undefined ? undefined : passed(itemStart, now);
    this.trialResponses.push({ isCorrect, time });
    answer.itemStart = now;
    times.running.remove(answer.helpDue);

    const marked = place ?? expected;
    board.hideTurn();
    board.setLook(marked, isCorrect ? 'normal' : 'wrong');
    (isCorrect ? this.soundCorrect : this.soundFail)?.play();
    times.page.after(MARK_MS, () => board.setLook(marked, 'shadow'));
    if (isCorrect && this.currentItemIndex < sequence.length) return;

    // Left in place, it could fire in the next turn and end that one early: after a quick answer
    // the next turn begins within these ten seconds.
    times.running.remove(answer.timeOut);
    this.answer = undefined;
    board.takeTaps(false);
    // The norms count the pause at the end, too.
    const response = { isCorrect, time: passed(answer.start, now + CLOSING_MS) };
    times.page.after(CLOSING_MS, () => this.closeAnswer(response));
  }

  /**
   * The order matters: the accuracy reads the response just added, and prepareTrial reads the
   * layout, length and attempt that countAnswer has set.
   */
  private closeAnswer(response: Response): void {
    this.seriesResponses.push(response);
    countAnswer(this.course, response.isCorrect);
    this.displayAccuracy();
    this.prepareTrial(response.isCorrect);
  }

  private explanation(title: string, text: string, sound: string): Help {
    return {
      title: this.getText(title),
      text: this.getText(text),
      button: this.getText('continueButton'),
      soundPath: `${this.settings.assetsPath}/assets/sound/${sound}.mp3`,
    };
  }
}
