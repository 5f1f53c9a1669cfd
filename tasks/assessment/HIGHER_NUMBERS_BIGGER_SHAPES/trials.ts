import { randomFraction, sample, shuffleArray } from '#task-framework/core/random';

export type Side = 'LEFT' | 'RIGHT';
export type ShapeSize = 'BIG' | 'SMALL';

export interface ShapeStimulus {
  number: number;
  size: ShapeSize;
}

export interface Trial {
  /** In part 0 the bigger shape is right, in part 1 the higher number. */
  part: 0 | 1;
  left: ShapeStimulus;
  right: ShapeStimulus;
  correctSide: Side;
  /** The bigger shape holds the higher number. */
  isCongruous: boolean;
  /** The first trials are for practice. */
  isMeasured: boolean;
  /** Key of a word that is there to distract. */
  distractor?: string;
}

const PRACTICE_TRIALS = 3;
/** Trials of the first part that come before those with a word. */
const TRIALS_WITHOUT_WORD = 7;

/** The right side, and C for congruous or I for incongruous. "?" is left to chance. */
const ORDER = [
  '?C ?? ?I RC LC LC RI RC LC LC RI',
  'LC RC LC LI RC LC RC RI LC RC RI LI LI RI LI RI',
];

const DIGITS = [...Array(10).keys()];

/** The trials of both parts, with new digits. */
export function buildTrials(): Trial[][] {
  const parts = ORDER.map((order, part) =>
    order.split(' ').map(([side, kind], i) => ({
      ...buildTrial(part as Trial['part'], side, kind),
      isMeasured: part > 0 || i >= PRACTICE_TRIALS,
    })),
  );
  addWords(parts[0].slice(TRIALS_WITHOUT_WORD));
  return parts;
}

function buildTrial(part: Trial['part'], side: string, kind: string): Omit<Trial, 'isMeasured'> {
  const isRight = side === '?' ? randomFraction() >= 0.5 : side === 'R';
  const isCongruous = kind === '?' ? randomFraction() >= 0.5 : kind === 'C';
  const [low, high] = sample(DIGITS, 2).sort((a, b) => a - b);

  const big: ShapeStimulus = { number: isCongruous ? high : low, size: 'BIG' };
  const small: ShapeStimulus = { number: isCongruous ? low : high, size: 'SMALL' };
  const isBigCorrect = part === 0 || isCongruous;
  const [correct, wrong] = isBigCorrect ? [big, small] : [small, big];
  return {
    part,
    left: isRight ? wrong : correct,
    right: isRight ? correct : wrong,
    correctSide: isRight ? 'RIGHT' : 'LEFT',
    isCongruous,
  };
}

/** Each trial gets another kind of word: a size, or a number of its own. */
function addWords(trials: Trial[]): void {
  const numbers = ({ left, right }: Trial) => [left.number, right.number];
  const words = shuffleArray<(trial: Trial) => string>([
    () => 'SMALL',
    () => 'LARGE',
    (trial) => `NUMBER_${Math.max(...numbers(trial))}`,
    (trial) => `NUMBER_${Math.min(...numbers(trial))}`,
  ]);
  trials.forEach((trial, i) => (trial.distractor = words[i](trial)));
}
