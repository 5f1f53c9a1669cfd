/*
 * Runs a digit span test. nextTrial draws a sequence, showDigit plays it digit by digit, and
 * userTurn opens the answer; onTap then leads through respond to judge, which starts the next
 * trial or ends the test. The open answer exists only during the player's turn and guards against
 * taps outside it. The span sets the next length, and the two response lists feed both the score
 * bar and the results.
 */
import type { AccuracyRecord, AssessmentResultVariable } from '#host-contract/task-reports';
import {
  FirstGenerationTask,
  type Help,
  type TestOptions,
} from '#task-framework/classic/first-generation/task';
import { passed } from '#task-framework/classic/times';
import type { EngineClock, Timed } from '#task-framework/core/engine-clock';
import { shuffleArray } from '#task-framework/core/random';
import { getReplacedText } from '#task-framework/core/texts';
import type { GameSound } from '#task-framework/game/game-sound';
import { NumbersBoard } from './board';
import { type Response, SCORED_VARIABLES, accuracyOf, buildResults } from './results';

/**
 * Also the limit of the draw, since the digits of a sequence are all different.
 */
const LONGEST = 10;
const TURN_MS = 2000;
const DIGIT_MS = 1000;
const GAP_MS = 1000;
const MARK_MS = 1000;
const PREPARATION_MS = 1000;
const HELP_MS = 5000;

/** The player's turn, while it takes responses. Times are running time. */
interface OpenAnswer {
  start: number;
  /** The next digit is measured from here; a help leaves nothing to measure from. */
  itemStart?: number;
  /**
   * The planned help, to be removed at each response before another is planned.
   */
  helpDue: Timed;
}

/** Digits appear one after the other, and the player taps them in the same order. */
export class TheNumbers extends FirstGenerationTask {
  static override options: TestOptions = { leavesAtEnd: false };

  readonly scoredVariables = SCORED_VARIABLES;
  readonly digitResponses: Response[] = [];
  readonly sequenceResponses: Response[] = [];
  board!: Pick<
    NumbersBoard,
    'showTurn' | 'showDigit' | 'showVerdict' | 'markButton' | 'offerButtons' | 'takeTaps'
  >;
  soundCorrect?: GameSound;
  soundFail?: GameSound;

  sequence: number[] = [];
  /** The longest sequence that was answered right. */
  private span = 1;
  /**
   * Place in the sequence of the digit that is expected next.
   */
  private currentItemIndex = 0;
  private answer?: OpenAnswer;
  /** The time on the score bar: that of the player's turns. */
  private elapsed?: EngineClock;

  get firstHelp(): Help {
    return this.help('OBJECTIVE', this.getText('TASK_EXPLANATION'));
  }

  protected createScene(scene: Phaser.Scene): void {
    this.board = new NumbersBoard(scene, (digit, timeStamp) => this.onTap(digit, timeStamp));
  }

  protected onStart(): void {
    this.nextTrial();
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

  /**
   * The accuracy is that of whole sequences, not of digits. The time is 0 until the first turn has
   * started the clock.
   */
  protected getRecord(): AccuracyRecord {
    this.partialAccuracyValue = accuracyOf(this.sequenceResponses);
    return {
      ...this.getInitialRecord(),
      accuracy: this.partialAccuracyValue,
      items: this.elapsed?.ms ?? 0,
      learning: false,
    };
  }

  protected getResult(): AssessmentResultVariable[] {
    return buildResults(this.digitResponses, this.sequenceResponses, this.span);
  }

  private nextTrial(): void {
    if (this.span === LONGEST) return this.end();
    // The first digits of a shuffled 0 to 9, so none repeats. A span of 1 gives 2 digits; after a
    // wrong answer the span is unchanged, and so is the length.
    this.sequence = shuffleArray([...Array(10).keys()]).slice(0, this.span + 1);
    console.log(`trial = ${JSON.stringify(this.sequence)}`);
    this.elapsed?.stop();
    this.board.showVerdict();
    this.board.offerButtons(false);
    this.board.showTurn(this.getText('COMPUTERS_TURN').toUpperCase());
    this.times.running.after(TURN_MS, () => this.showDigit(0));
  }

  /**
   * Shows one digit for 1 s, leaves a gap of 1 s, then calls itself for the next digit or hands
   * over to the player. The gap also follows the last digit.
   */
  private showDigit(item: number): void {
    const { board, sequence, times } = this;
    board.showTurn();
    board.showDigit(sequence[item]);
    times.running.after(DIGIT_MS, () => {
      board.showDigit();
      const isLast = item === sequence.length - 1;
      times.running.after(GAP_MS, () => (isLast ? this.userTurn() : this.showDigit(item + 1)));
    });
  }

  private userTurn(): void {
    const { running } = this.times;
    this.currentItemIndex = 0;
    this.board.showTurn(this.getText('YOUR_TURN').toUpperCase());
    this.board.offerButtons(true);
    // Times count from when the buttons are actually shown, not from when they were asked for.
    this.times.whenShown(({ running: start }) => {
      // Branched once and then restarted each turn, so the time adds up over the whole test.
      this.elapsed ??= running.branch();
      this.elapsed.start();
      this.answer = { start, itemStart: start, helpDue: this.planHelp() };
    });
  }

  private planHelp(): Timed {
    return this.times.running.after(HELP_MS, () => {
      // The digit after a help gets no time. An answer is still open here, because respond removes
      // this timer before judge clears it.
      this.answer!.itemStart = undefined;
      // With 2 digits and one already tapped, 1 is pending.
      const pending = this.sequence.length - this.currentItemIndex;
      const { languageBundle } = this.settings;
      const text = getReplacedText(languageBundle, 'MISSING_ITEMS', [['%pending', pending]]);
      this.showHelp(this.help('INFO', text));
    });
  }

  /** `timeStamp` is that of the input event. */
  onTap(digit: number, timeStamp: number): void {
    const tap = this.press(timeStamp);
    // Drops a tap made before the turn was shown, even if it's handled later.
    if (tap && this.answer && tap.running >= this.answer.start) this.respond(digit, tap.running);
  }

  private respond(digit: number, now: number): void {
    const { answer, board, sequence, times } = this;
    if (!answer) return;
    const { itemStart } = answer;
    // The index moves on after a wrong tap too: a digit has one try, and the next tap is compared
    // with the next digit.
    const isCorrect = digit === sequence[this.currentItemIndex++];
    const time = itemStart === undefined ? undefined : passed(itemStart, now);
    this.digitResponses.push({ isCorrect, time });
    console.log(`answer = ${digit} ${isCorrect ? '✅' : '❌'}`);

    board.markButton(digit, isCorrect);
    (isCorrect ? this.soundCorrect : this.soundFail)?.play();
    times.page.after(MARK_MS, () => board.markButton(digit));

    // The old help has to go first; once helpDue is replaced, nothing could remove it and it would
    // interrupt a later digit.
    times.running.remove(answer.helpDue);
    answer.itemStart = now;
    if (this.currentItemIndex < sequence.length) answer.helpDue = this.planHelp();
    else this.judge(passed(answer.start, now));
  }

  /** A wrong answer is repeated once with other digits. A second one in a row ends the test. */
  private judge(time: number): void {
    const { board, digitResponses, sequence, sequenceResponses } = this;
    this.answer = undefined;
    // Each tap adds one response, so the last ones, as many as the sequence is long, are those of
    // this turn.
    const isCorrect = digitResponses.slice(-sequence.length).every((digit) => digit.isCorrect);
    // Read before the push below, or it would find the present answer instead of the previous one.
    // The default of true lets the test go on after a wrong first sequence.
    const mayGoOn = isCorrect || (sequenceResponses.at(-1)?.isCorrect ?? true);
    sequenceResponses.push({ isCorrect, time });
    // Only the taps stop; the buttons and their marks stay in view until nextTrial hides them.
    board.takeTaps(false);
    board.showTurn();
    board.showVerdict(isCorrect);

    // A wrong answer leaves the span alone, so it never falls.
    if (isCorrect) this.span = sequence.length;
    if (mayGoOn) this.times.running.after(PREPARATION_MS, () => this.nextTrial());
    else this.end();
  }

  private help(title: string, text: string): Help {
    return { title: this.getText(title), text, button: this.getText('OK') };
  }
}
