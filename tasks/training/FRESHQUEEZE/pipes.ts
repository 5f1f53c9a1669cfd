/** The sides of a tile, and the ways in which juice moves: it leaves a tile by the side it moves to. */
export const DIRECTIONS = { UP: 0, LEFT: 1, DOWN: 2, RIGHT: 3 } as const;
export type Direction = (typeof DIRECTIONS)[keyof typeof DIRECTIONS];

export const opposite = (direction: Direction) => ((direction + 2) % 4) as Direction;

/** The sides from the top on, counter-clockwise: "1" lets juice in, "0" out, "2" both, "n" is closed. */
const NORMAL = {
  TLBR: '2222',
  TLLT: '22nn',
  BLLB: 'n22n',
  RBBR: 'nn22',
  TRRT: '2nn2',
  LRRL: 'n2n2',
  TBBT: '2n2n',
} as const;

/** One-way pipes: the name tells from where to where. */
const DIRECTIONAL = {
  TBLR: '1100',
  TBRL: '1001',
  BTLR: '0110',
  BTRL: '0011',
  TL: '10nn',
  LT: '01nn',
  LB: 'n10n',
  BL: 'n01n',
  BR: 'nn10',
  RB: 'nn01',
  RT: '0nn1',
  TR: '1nn0',
  TB: '1n0n',
  BT: '0n1n',
  LR: 'n1n0',
  RL: 'n0n1',
} as const;

export const PIPE_IOS = { START: 'n0nn', FINISH: 'nnn1', ...NORMAL, ...DIRECTIONAL } as const;
export type PipeType = keyof typeof PIPE_IOS;

export const NORMAL_PIPES = Object.keys(NORMAL) as PipeType[];
export const DIRECTIONAL_PIPES = Object.keys(DIRECTIONAL) as PipeType[];

export const PIPE_COLORS = ['blue', 'red', 'yellow', 'green'] as const;
export type PipeColor = (typeof PIPE_COLORS)[number];

export interface PipeIO {
  type: PipeType;
  color: PipeColor;
  /** That of a cross's horizontal branch. */
  crossColor?: PipeColor;
}

export const isCross = (type: PipeType) => !PIPE_IOS[type].includes('n');

export const isHorizontal = (direction: Direction) =>
  direction === DIRECTIONS.LEFT || direction === DIRECTIONS.RIGHT;

/** Where juice leaves the pipe that comes in moving so; nothing when the pipe doesn't take it. */
export function getOutDirection(type: PipeType, direction: Direction): Direction | undefined {
  const sides = PIPE_IOS[type];
  if (!'12'.includes(sides[opposite(direction)])) return undefined;
  if (type === 'FINISH') return direction;
  // In a cross it goes straight on.
  const ways = [direction, (direction + 1) % 4, (direction + 3) % 4] as Direction[];
  return ways.find((way) => '02'.includes(sides[way]));
}

export const matchesColor = (
  { color, crossColor = color }: PipeIO,
  juice: PipeColor,
  direction: Direction,
) => juice === (isHorizontal(direction) ? crossColor : color);
