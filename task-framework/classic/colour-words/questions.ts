import type { Timed } from '../../core/engine-clock';
import { type Moment, type TestTimes, passed } from '../times';
import { type UserAction, type WordAnswer, isRightFor } from './answers';
import type { WordBox } from './word-box';
import type { ColourWord } from './words';

/** From word to word, in milliseconds. */
export const WORD_INTERVAL_MS = 3500;
const ANSWER_MS = 3000;
const MARK_MS = 500;

/** Asks about one word at a time. Only the first answer to it counts. */
export class WordQuestions {
  /** When the word came to be seen; none before. */
  shown?: Moment;
  private asked?: ColourWord;
  private timeOut?: Timed;
  private isMarking = false;

  constructor(
    private readonly box: Pick<WordBox, 'show' | 'showMark' | 'clear'>,
    private readonly times: TestTimes,
    private readonly onAnswer: (answer: WordAnswer) => void,
  ) {}

  /** A word waits for its answer. */
  get isOpen(): boolean {
    return this.asked !== undefined;
  }

  /** A word is open, or its mark can still be seen. */
  get isBusy(): boolean {
    return this.isOpen || this.isMarking;
  }

  /** With `Infinity` for the limit the word waits until it is answered. */
  ask(word: ColourWord, limitMs = ANSWER_MS): void {
    this.asked = word;
    this.shown = undefined;
    this.box.show(word);
    this.times.whenShown((shown) => {
      this.shown = shown;
      const end = { wall: shown.wall + limitMs, running: shown.running + limitMs };
      this.timeOut = this.times.running.after(limitMs, () => this.answer('timeout', end));
    });
  }

  answer(userAction: UserAction, at: Moment): void {
    const { asked: word, shown } = this;
    if (!word || !shown || at.wall < shown.wall) return;
    this.times.running.remove(this.timeOut);
    this.asked = undefined;
    this.onAnswer({
      word,
      userAction,
      isCorrect: isRightFor(word, userAction),
      reactionTime: passed(shown.wall, at.wall),
      responseTime: passed(shown.running, at.running),
    });
  }

  /** Shows for half a second whether the answer was right, then hides the word with its mark. */
  showMark(isCorrect: boolean, onEnd?: () => void): void {
    this.isMarking = true;
    this.box.showMark(isCorrect);
    this.times.running.after(MARK_MS, () => {
      this.isMarking = false;
      this.box.clear();
      onEnd?.();
    });
  }
}
