import { getRandom } from '#task-framework/core/random';

export const COLORS = ['yellow', 'blue', 'red', 'violet'] as const;
export type Color = (typeof COLORS)[number];
export const DEFAULT_COLOR: Color = 'yellow';

export interface RoundOptions {
  readonly colors: readonly Color[];
  /** The bee pops only balloons of its own colour. */
  readonly useColors: boolean;
  /** After a lost life all balloons change their colours, or come back. */
  readonly changeColors: boolean;
  readonly resetBalloons: boolean;
}

/** The colours of one field. */
export interface Round {
  options: RoundOptions;
  /** In the order of the layout; popped ones have none. */
  balloons: (Color | undefined)[];
  beeColor: Color;
  /** Those that the bee hasn't finished yet. */
  remainingColors: readonly Color[];
}

export function newRound(options: RoundOptions, balloonCount: number): Round {
  const round: Round = {
    options,
    balloons: drawColors(balloonCount, options.colors),
    beeColor: DEFAULT_COLOR,
    remainingColors: options.colors,
  };
  chooseBeeColor(round);
  return round;
}

export type Pop = 'refused' | 'popped' | 'last';

export function popBalloon(round: Round, index: number): Pop {
  const { balloons, beeColor, options } = round;
  const color = balloons[index];
  if (!color || (options.useColors && color !== beeColor)) return 'refused';

  balloons[index] = undefined;
  if (balloons.every((left) => left === undefined)) return 'last';
  if (!balloons.includes(color)) {
    round.remainingColors = round.remainingColors.filter((other) => other !== color);
    if (color === beeColor) chooseBeeColor(round);
  }
  return 'popped';
}

/** The bee has lost a life and begins again. */
export function startOver(round: Round): void {
  const { colors, resetBalloons, changeColors } = round.options;
  if (resetBalloons) {
    round.balloons = drawColors(round.balloons.length, colors);
    round.remainingColors = colors;
  }
  if (changeColors) round.balloons = round.balloons.map((color) => color && getRandom(colors));
  chooseBeeColor(round);
}

/** Never one that no balloon has: the bee could pop nothing until it dies. */
function chooseBeeColor(round: Round): void {
  if (!round.options.useColors) return;
  const left = COLORS.filter((color) => round.balloons.includes(color));
  const unfinished = left.filter((color) => round.remainingColors.includes(color));
  round.beeColor = getRandom(unfinished) ?? getRandom(left) ?? round.beeColor;
}

/** Each colour comes at least once, where there are balloons enough. */
function drawColors(count: number, colors: readonly Color[]): Color[] {
  const drawn = Array.from({ length: count }, () => getRandom(colors)!);
  for (const missing of colors.filter((color) => !drawn.includes(color))) {
    const isSpare = (color: Color) => drawn.indexOf(color) !== drawn.lastIndexOf(color);
    const spare = [...drawn.keys()].filter((i) => isSpare(drawn[i]));
    const index = getRandom(spare);
    if (index !== undefined) drawn[index] = missing;
  }
  return drawn;
}
