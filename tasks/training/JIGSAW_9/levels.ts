import { decimal, defineLevels, flag, whole } from '#task-framework/task-folder/levels';
import { limitOf, slidesOf } from './rules';

interface Difficulty {
  numPieces: number;
  /** Slides in each sublevel. */
  slides: number[];
  /** Moves that the player may waste. */
  spare: number;
  shuffleTime: number;
}

const level = (
  id: number,
  pool_index: number,
  { numPieces, slides, spare, shuffleTime }: Difficulty,
) => ({
  pool_index,
  sublevels: slides.map((count) => ({
    numPieces,
    steps: count - 1,
    factorMaxSteps: Number(((count + spare + 0.5) / (count - 1)).toFixed(2)),
    displayTime: 1.7,
    shuffleTime,
    resolveTime: 0.8,
    showRestart: true,
    targetScore: 15 + 4 * (id - 1),
  })),
});

export const levelsConfig = defineLevels({
  level: { pool_index: whole(1, 6) },
  sublevel: {
    /** With 2, twelve slides in a row restore the picture. */
    numPieces: whole(3, 5),
    /** The computer makes one slide more. */
    steps: whole(0),
    /** Times `steps`: the moves that the player has. */
    factorMaxSteps: decimal(1),
    /** Seconds, like the others. The picture shows for as long as this and `resolveTime` together. */
    displayTime: decimal(0),
    shuffleTime: decimal(0),
    resolveTime: decimal(0),
    showRestart: flag(),
  },
  levels: [
    level(1, 1, { numPieces: 3, slides: [2, 2, 2, 3, 3, 3, 3, 4], spare: 4, shuffleTime: 0.7 }),
    level(2, 2, { numPieces: 3, slides: [3, 3, 4, 4, 4, 4, 5, 5], spare: 4, shuffleTime: 0.6 }),
    level(3, 3, { numPieces: 3, slides: [4, 4, 5, 5, 5, 5, 6, 6], spare: 3, shuffleTime: 0.55 }),
    level(4, 4, { numPieces: 4, slides: [4, 5, 5, 5, 6, 6, 6, 7], spare: 3, shuffleTime: 0.5 }),
    level(5, 5, { numPieces: 4, slides: [5, 6, 6, 6, 7, 7, 7, 8], spare: 3, shuffleTime: 0.45 }),
    level(6, 6, { numPieces: 4, slides: [6, 7, 7, 7, 8, 8, 8, 9], spare: 3, shuffleTime: 0.4 }),
    level(7, 1, { numPieces: 4, slides: [7, 8, 8, 8, 9, 9, 9, 10], spare: 3, shuffleTime: 0.35 }),
    level(8, 2, { numPieces: 5, slides: [8, 8, 9, 9, 9, 10, 10, 10], spare: 3, shuffleTime: 0.35 }),
    level(9, 3, {
      numPieces: 5,
      slides: [9, 10, 10, 10, 11, 11, 11, 12],
      spare: 3,
      shuffleTime: 0.3,
    }),
    level(10, 4, {
      numPieces: 5,
      slides: [11, 11, 12, 12, 12, 13, 13, 14],
      spare: 3,
      shuffleTime: 0.3,
    }),
  ],
});

/** What the rules of the single values can't say. */
export function checkLevels({ levels }: typeof levelsConfig): string[] {
  return levels.flatMap(({ sublevels }, i) =>
    sublevels.flatMap((sublevel, k) => {
      const faults = [];
      if (limitOf(sublevel) < slidesOf(sublevel)) {
        faults.push(`${limitOf(sublevel)} moves can't take back ${slidesOf(sublevel)} slides`);
      }
      if (i === 0 && k === 0 && sublevel.steps === 0) {
        faults.push("steps must be at least 1, or the tutorial's first move ends it");
      }
      return faults.map((fault) => `level ${i + 1} sublevel ${k}: ${fault}`);
    }),
  );
}
