import { defineLevels, list, whole } from '#task-framework/task-folder/levels';

type Shares = readonly [small: number, large: number, spatial: number];
type Row = readonly [
  targetScore: number,
  fallTimer: number,
  shares: Shares,
  framesToComplete: number,
  gameTime: number,
];

const level = ([maxCellsX, maxCellsY, maxCellsZ]: readonly number[], ...rows: readonly Row[]) => ({
  maxCellsX,
  maxCellsY,
  maxCellsZ,
  sublevels: rows.map(
    ([targetScore, fallTimer, percentageTypeBlocks, framesToComplete, gameTime]) => ({
      targetScore,
      fallTimer,
      percentageTypeBlocks,
      framesToComplete,
      gameTime,
    }),
  ),
});

/** From level to level the pit gets wider and less deep, and the pieces larger. */
export const levelsConfig = defineLevels({
  /** Width, depth as seen from above, and layers. */
  level: { maxCellsX: whole(4, 8), maxCellsY: whole(4, 8), maxCellsZ: whole(5, 20) },
  sublevel: {
    /** Milliseconds for each layer that the pieces fall. */
    fallTimer: whole(100),
    /** Shares of the three groups of pieces. */
    percentageTypeBlocks: list(whole(0, 100)),
    /** Layers to clear. */
    framesToComplete: whole(1),
    /** Seconds for them. */
    gameTime: whole(1, 5999),
  },
  levels: [
    level(
      [5, 4, 20],
      [200, 1300, [100, 0, 0], 1, 200],
      [210, 1300, [100, 0, 0], 2, 200],
      [220, 1200, [100, 0, 0], 2, 180],
      [250, 1200, [100, 0, 0], 3, 160],
      [250, 1150, [95, 5, 0], 3, 150],
    ),
    level(
      [5, 5, 17],
      [400, 1200, [100, 0, 0], 3, 150],
      [400, 1150, [99, 1, 0], 3, 150],
      [400, 1100, [98, 2, 0], 3, 150],
      [400, 1050, [97, 3, 0], 3, 150],
      [400, 1000, [96, 4, 0], 4, 180],
    ),
    level(
      [6, 5, 14],
      [400, 1200, [95, 5, 0], 2, 150],
      [400, 1150, [90, 10, 0], 2, 130],
      [400, 1100, [85, 15, 0], 3, 200],
      [400, 1050, [85, 15, 0], 3, 180],
      [500, 1000, [80, 20, 0], 4, 200],
    ),
    level(
      [7, 6, 12],
      [400, 1200, [80, 20, 0], 2, 150],
      [400, 1150, [75, 25, 0], 3, 225],
      [400, 1100, [70, 30, 0], 3, 210],
      [400, 1050, [65, 35, 0], 4, 240],
      [500, 1000, [55, 45, 0], 4, 240],
    ),
    level(
      [8, 7, 10],
      [500, 1200, [95, 0, 5], 2, 200],
      [500, 1150, [90, 0, 10], 3, 240],
      [500, 1100, [80, 10, 10], 3, 240],
      [500, 1050, [70, 15, 15], 4, 240],
      [500, 1000, [60, 20, 20], 4, 240],
    ),
  ],
});

/** What the rules of the single values can't say. */
export function checkLevels({ levels }: typeof levelsConfig): string[] {
  return levels.flatMap(({ sublevels }, i) =>
    sublevels.flatMap(({ percentageTypeBlocks: shares }, sublevel) => {
      const sum = shares.reduce((total, share) => total + share, 0);
      return shares.length === 3 && sum === 100
        ? []
        : [
            `${i + 1}.${sublevel}: percentageTypeBlocks is ${shares}, but takes three shares of 100`,
          ];
    }),
  );
}
