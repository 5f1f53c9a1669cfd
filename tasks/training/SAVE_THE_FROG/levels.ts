/*
 * Turns eight short rows into the full table of levels and looks for settings that don't go
 * together. `level` spreads each row over its sublevels, which differ only in height and speed:
 * both grow with the index. `defineLevels` gets the result together with the ranges of the
 * settings. `checkLevels` looks at what no single range can express, such as speed and variation
 * taken together, and returns its complaints as texts, or an empty list.
 */
import { decimal, defineLevels, flag, optional, whole } from '#task-framework/task-folder/levels';

const SUBLEVELS = 8;
const PIECE_HEIGHT = 60;

interface Level {
  /** Logs come too, or rocks that break. */
  has?: 'woodenlog' | 'brokenrock';
  /**
   * Speed of the first sublevel. Each later one adds 0.01, so 0.6 ends at 0.67.
   */
  velocity: number;
  variation: number;
  pauseMs: number;
  /**
   * Landings that the first sublevel takes. 6 puts the flies at 60 * 6 - 30 = 330: five pieces
   * reach 300, the sixth reaches 360. The last sublevel takes 13.
   */
  stones: number;
  dangers?: { birds?: number; bats?: number; moss?: number };
  clouds?: number;
  targetScore: number;
}

/**
 * `has` is itself the key, so a level gets `woodenlog: true`, `brokenrock: true` or neither. The
 * zeros stand before `dangers`, which overwrites only the shares it names.
 */
const level = ({ has, velocity, stones, targetScore, ...rest }: Level) => ({
  ...(has && { [has]: true }),
  sublevels: Array.from({ length: SUBLEVELS }, (_, i) => ({
    targetScore,
    // Between two pieces, so that it is clear which one reaches the flies.
    targetHeight: PIECE_HEIGHT * (stones + i) - PIECE_HEIGHT / 2,
    obstaclevelocity: Number((velocity + 0.01 * i).toFixed(2)),
    velocityvariation: rest.variation,
    timebetweenobstacles: rest.pauseMs,
    birds: 0,
    bats: 0,
    moss: 0,
    ...rest.dangers,
    cloudsOffset: rest.clouds ?? 0,
  })),
});

export const levelsConfig = defineLevels({
  level: { woodenlog: optional(flag()), brokenrock: optional(flag()) },
  sublevel: {
    /** Pixels from the start stone up to the flies. */
    targetHeight: whole(PIECE_HEIGHT),
    /** Pixels per millisecond, of which the game takes two thirds. */
    obstaclevelocity: decimal(0.5, 1.5),
    velocityvariation: decimal(0, 0.5),
    timebetweenobstacles: whole(100, 2000),
    /** Shares of what comes. All three must be there, or no danger comes at all. */
    birds: decimal(0, 0.5),
    bats: decimal(0, 0.5),
    moss: decimal(0, 0.5),
    /** Above 0 clouds hide the sides. */
    cloudsOffset: whole(0),
  },
  levels: [
    level({ velocity: 0.6, variation: 0, pauseMs: 700, stones: 6, targetScore: 120 }),
    level({
      has: 'woodenlog',
      velocity: 0.65,
      variation: 0.05,
      pauseMs: 650,
      stones: 7,
      targetScore: 120,
    }),
    level({
      has: 'brokenrock',
      velocity: 0.7,
      variation: 0.1,
      pauseMs: 600,
      stones: 8,
      targetScore: 120,
    }),
    level({
      has: 'woodenlog',
      velocity: 0.75,
      variation: 0.1,
      pauseMs: 550,
      stones: 9,
      dangers: { moss: 0.2 },
      targetScore: 120,
    }),
    level({
      has: 'brokenrock',
      velocity: 0.8,
      variation: 0.15,
      pauseMs: 500,
      stones: 10,
      dangers: { birds: 0.2 },
      targetScore: 120,
    }),
    level({
      has: 'woodenlog',
      velocity: 0.85,
      variation: 0.15,
      pauseMs: 450,
      stones: 11,
      dangers: { bats: 0.25 },
      targetScore: 125,
    }),
    level({
      has: 'woodenlog',
      velocity: 0.75,
      variation: 0.1,
      pauseMs: 400,
      stones: 12,
      dangers: { moss: 0.2 },
      clouds: 20,
      targetScore: 130,
    }),
    level({
      has: 'brokenrock',
      velocity: 0.9,
      variation: 0.2,
      pauseMs: 350,
      stones: 13,
      dangers: { birds: 0.15, bats: 0.15 },
      targetScore: 135,
    }),
  ],
  elements: { freeMode: true },
});

/**
 * Compared with speeds as the levels give them, before the game takes its two thirds.
 */
const SLOWEST_PIECE = 0.5;
const MOST_NEWS = 3;

export function checkLevels({ levels }: typeof levelsConfig): string[] {
  return levels.flatMap(({ woodenlog, brokenrock, sublevels }, i) =>
    sublevels.flatMap((sublevel, id) => {
      const { obstaclevelocity, velocityvariation, birds, bats, moss, cloudsOffset } = sublevel;
      // A subtraction such as 0.7 - 0.2 gives slightly less than 0.5, hence the small tolerance in
      // the comparison below.
      const slowest = obstaclevelocity - velocityvariation;
      // Undefined, false and 0 drop out. A log, moss and clouds make 3, which still passes.
      const news = [woodenlog, brokenrock, birds, bats, moss, cloudsOffset].filter(Boolean).length;
      const place = `Level ${i + 1} sublevel ${id}`;
      return [
        slowest < SLOWEST_PIECE - 1e-9 &&
          `${place}: the slowest pieces have speed ${slowest.toFixed(2)}, and nobody can jump onto them below ${SLOWEST_PIECE}`,
        news > MOST_NEWS &&
          `${place} has ${news} features: a run begins with a notice for each, so ${MOST_NEWS} are the most`,
      ].filter((fault) => fault !== false);
    }),
  );
}
