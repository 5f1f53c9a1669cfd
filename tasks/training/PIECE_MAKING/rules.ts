import { getRandom, sample, shuffleArray } from '#task-framework/core/random';
import {
  type AccuracyBounds,
  type Verdict,
  judgeAccuracy,
  percentRight,
} from '#task-framework/levels/accuracy';

const pictures = (first: number, last: number) =>
  Array.from({ length: last - first + 1 }, (_, i) => `pool${String(first + i).padStart(2, '0')}`);

/** Bodies, which stand in the middle, and what grows at their sides. */
export const PIECES_FRAMENAMES_CENTER = pictures(1, 5);
export const PIECES_FRAMENAMES_BORDER = pictures(6, 30);

/** The pictures of a creature from left to right. */
export type Triple = readonly string[];

export interface PieceTrial {
  /** How far apart the stones may stand. Each trial takes one of these. */
  distance: readonly string[];
  /** Milliseconds for which they can be seen. */
  showTime: number;
}

export interface Round {
  readonly target: Triple;
  /** The target and three that differ from it in one place each, in the order of the buttons. */
  readonly answers: readonly Triple[];
  /** Pixels from the middle of a stone to that of the next one. */
  readonly spacing: number;
}

export function newRound({ distance }: Pick<PieceTrial, 'distance'>): Round {
  const [left, right, otherLeft, otherRight] = sample(PIECES_FRAMENAMES_BORDER, 4);
  const [body, otherBody] = sample(PIECES_FRAMENAMES_CENTER, 2);
  const target = [left, body, right];
  const distractors = [otherLeft, otherBody, otherRight];
  const wrong = distractors.map((piece, place) =>
    target.map((own, i) => (i === place ? piece : own)),
  );
  return {
    target,
    answers: shuffleArray([target, ...wrong]),
    spacing: Math.max(2.2 * Number(getRandom(distance)), 250),
  };
}

interface Block extends AccuracyBounds {
  /** So many answers decide together. */
  eventsToAnalyze: number;
}

/** What the answers of a block mean for the player's level. Nothing as long as some are to come. */
export function judgeBlock(answers: readonly boolean[], block: Block): Verdict | undefined {
  if (answers.length < block.eventsToAnalyze) return undefined;
  return judgeAccuracy(percentRight(answers), block);
}
