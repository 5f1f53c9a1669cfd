import { sample, shuffleArray } from '#task-framework/core/random';
import type { PictureRow, SignRow, Trio } from './pictures';

interface Pictures {
  model: Trio;
  /** Clockwise from the top left. One is the model. */
  cards: readonly Trio[];
}

export interface Trial extends Pictures {
  correctCard: number;
  /** From one picture of the model to the next. */
  spacing: number;
  /** How long the model stands. */
  modelMs: number;
  /** The first trials are for practice. */
  isMeasured: boolean;
}

export const PRACTICE_TRIALS = 2;

/** Spacing and time of the model: it spreads more and more, and takes three times in turn. */
const COURSE = [
  [200, 3000],
  [200, 3000],
  [200, 2250],
  [200, 1500],
  [240, 3000],
  [240, 2250],
  [240, 1500],
  [324, 3000],
  [324, 2250],
  [324, 1500],
  [380, 3000],
  [380, 2250],
  [380, 1500],
  [380, 1500],
];

export const buildTrials = (rows: readonly (PictureRow | SignRow)[]): Trial[] =>
  COURSE.map(([spacing, modelMs], i) => {
    const row = rows[i];
    const isMeasured = i >= PRACTICE_TRIALS;
    const pictures = row.length === 4 ? fromSigns(row, isMeasured) : fromPictures(row);
    const correctCard = pictures.cards.indexOf(pictures.model);
    return { ...pictures, correctCard, spacing, modelMs, isMeasured };
  });

function fromPictures([left, middle, right, ...cards]: PictureRow): Pictures {
  const model: Trio = [left, middle, right];
  return { model, cards: cards.map((card) => (card.length === 0 ? model : card)) };
}

function fromSigns(signs: SignRow, isShuffled: boolean): Pictures {
  const [left, middle, right, other] = sample(signs, signs.length);
  const model: Trio = [left, middle, right];
  const cards: Trio[] = [
    [other, middle, right],
    [left, other, right],
    [left, middle, other],
    model,
  ];
  return { model, cards: isShuffled ? shuffleArray(cards) : cards };
}
