import { getRandom, randomBelow, sample } from '#task-framework/core/random';

/** A candy by its place in the factory, from 0: four kinds of the first flavour, then four of the second. */
export type Candy = number;

export const KINDS = 4;
export const FLAVOURS = 2;
export const MOST_POTS = 5;

const candyOf = (kind: number, flavour: number): Candy => KINDS * flavour + kind;
export const kindOf = (candy: Candy) => candy % KINDS;
export const flavourOf = (candy: Candy) => Math.floor(candy / KINDS);

export interface CandyTrial {
  /** How many candies the factory offers, and in how many flavours. */
  candy: number;
  types: number;
  baskets: number;
  /** Seconds for memorising the candies, and for the answer to the question. */
  memorisingTime: number;
  answerTime: number;
}

/** One trial from the candies that are shown to the answer. Pots count from 0. */
export interface Round {
  readonly inPlay: readonly Candy[];
  /** What each pot showed at the start, and what the player has put into it. */
  readonly wanted: readonly Candy[];
  readonly filled: (Candy | undefined)[];
  isRefillOver: boolean;
  question?: Question;
}

/** Which pot shows its own candy again? */
export interface Question {
  readonly correctPot: number;
  readonly shown: readonly Candy[];
  readonly marked: Set<number>;
  isAnswered: boolean;
}

/** The same for every player, so that its steps can name candies and pots. */
const TUTORIAL_CANDIES = [candyOf(2, 0), candyOf(1, 0)];
const TUTORIAL_QUESTION = { shown: [candyOf(0, 0), candyOf(1, 0)], correctPot: 1 };

export function newRound(
  { candy, types, baskets }: Pick<CandyTrial, 'candy' | 'types' | 'baskets'>,
  isTutorial = false,
): Round {
  const inPlay = Array.from({ length: types }, (_, flavour) =>
    Array.from({ length: candy / types }, (_, kind) => candyOf(kind, flavour)),
  ).flat();
  const wanted = isTutorial ? TUTORIAL_CANDIES : sample(inPlay, baskets);
  return { inPlay, wanted, filled: wanted.map(() => undefined), isRefillOver: false };
}

/** Puts a candy into a pot, in the place of the one in there. Nothing goes in once the refill is judged. */
export function fillPot(round: Round, pot: number, candy: Candy): void {
  if (!round.isRefillOver) round.filled[pot] = candy;
}

/** For each pot whether it holds its candy. Nothing while a pot is empty, and only once in a round. */
export function judgeRefill(round: Round): boolean[] | undefined {
  if (round.isRefillOver || round.filled.includes(undefined)) return undefined;
  round.isRefillOver = true;
  return round.wanted.map((candy, pot) => candy === round.filled[pot]);
}

export function askQuestion(round: Round, isTutorial = false): Question {
  const pictures = isTutorial ? TUTORIAL_QUESTION : drawPictures(round);
  return (round.question = { ...pictures, marked: new Set(), isAnswered: false });
}

function drawPictures({ inPlay, wanted }: Round) {
  const correctPot = randomBelow(wanted.length);
  const shown = wanted.map((candy, pot) =>
    pot === correctPot ? candy : getRandom(inPlay.filter((other) => other !== candy))!,
  );
  return { correctPot, shown };
}

/** Any number of pots may be marked at once. Answers whether the pot is marked now. */
export function toggleMark({ marked }: Question, pot: number): boolean {
  if (marked.delete(pot)) return false;
  marked.add(pot);
  return true;
}

export interface Verdict {
  isRight: boolean;
  /** Each marked pot, and whether it is the correct one. */
  marks: ReadonlyMap<number, boolean>;
}

/** Right is only the correct pot alone. A question has one answer. */
export function judgeAnswer(question: Question): Verdict | undefined {
  if (question.isAnswered) return undefined;
  question.isAnswered = true;
  const marks = new Map([...question.marked].map((pot) => [pot, pot === question.correctPot]));
  return { isRight: marks.size === 1 && marks.has(question.correctPot), marks };
}

/** What right and wrong answers together bring, in steps of the level's score. */
export const balanceOf = (answers: readonly boolean[]) =>
  answers.reduce((sum, isRight) => sum + (isRight ? 1 : -1), 0);
