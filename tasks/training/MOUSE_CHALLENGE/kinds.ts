import type { Size } from '#task-framework/game/phaser/fit';

/** What the player chooses on the screens of one level. */
export interface Kind {
  readonly count: number;
  /** In any order, or from the first one to the last. */
  readonly isOrdered: boolean;
  /** The picture's size at scale 1, by number. */
  sizeOf(n: number): Size;
  scaleOf(n: number): number;
  /** The atlas's frame for a number, or for one of the cells of a moving picture. */
  frameOf(n: number, cell: number, isOver: boolean): string;
  /** Part of the picture, around its middle, that counts as hit. */
  readonly body?: number;
  /** Whether some of them hop off at this step of play. */
  hopsAt?(step: number): boolean;
}

export const COW: Size = { width: 300, height: 240 };
export const CARROT_WIDTH = 110;
export const CARROT_HEIGHTS = [110, 132, 158, 188, 222, 260];
export const RABBIT: Size = { width: 230, height: 260 };
export const JELLYFISH: Size = { width: 210, height: 260 };

const HOP_CELLS = 9;
export const SWIM_CELLS = 4;

const rabbits = {
  sizeOf: () => RABBIT,
  scaleOf: () => 1,
  frameOf: (_n: number, cell: number, isOver: boolean) =>
    `conejo/conejo_${isOver ? 'over_' : ''}${(cell % HOP_CELLS) + 1}`,
  // Ears and paws leave much of the picture empty.
  body: 0.8,
};

/** By the level's id. */
export const KINDS: Readonly<Record<number, Kind>> = {
  1: {
    count: 4,
    isOrdered: true,
    sizeOf: () => COW,
    scaleOf: () => 1.2,
    frameOf: (n, _cell, isOver) => `vacas/vaca_${n}${isOver ? '_over' : ''}`,
  },
  2: {
    count: CARROT_HEIGHTS.length,
    isOrdered: true,
    sizeOf: (n) => ({ width: CARROT_WIDTH, height: CARROT_HEIGHTS[n - 1] }),
    scaleOf: () => 1,
    frameOf: (n, _cell, isOver) => `zabahorias/zanahoria_${n}${isOver ? '_over' : ''}`,
  },
  3: { ...rabbits, count: 1, isOrdered: true, hopsAt: (step) => step % 60 === 0 },
  4: {
    count: 7,
    isOrdered: true,
    sizeOf: () => JELLYFISH,
    scaleOf: (n) => 1.6 - 0.15 * n,
    frameOf: (_n, cell, isOver) =>
      `medusa/medusa${isOver ? '-over' : ''}_0${(cell % SWIM_CELLS) + 1}`,
  },
  5: {
    ...rabbits,
    count: 7,
    isOrdered: false,
    // At first, and every ten seconds, they all rest.
    hopsAt: (step) => step % 120 === 0 && step % 600 !== 0,
  },
};

/** All frames that a kind may show. */
export const framesOf = ({ count, frameOf }: Kind): string[] => {
  const cells = Array.from({ length: HOP_CELLS }, (_, cell) => cell);
  const numbers = Array.from({ length: count }, (_, i) => i + 1);
  const all = numbers.flatMap((n) =>
    cells.flatMap((cell) => [frameOf(n, cell, false), frameOf(n, cell, true)]),
  );
  return [...new Set(all)];
};
