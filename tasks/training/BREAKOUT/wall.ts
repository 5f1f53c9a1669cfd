import { popRandom, randomFraction, sample, shuffleArray } from '#task-framework/core/random';

/** Cells in a row of a layout. */
export const BRICK_ROW_LENGTH = 10;

/** Lower types are the colours of normal bricks. */
export const BRICK_TYPES = {
  LAST_COLOR_BRICK: 8,
  HARD_BRICK: 9,
  UNBREAKABLE_BRICK: 10,
  EXPLOSIVE_BRICK: 11,
  BALLS_BRICK: 12,
  KEY_TRANSPARENT_BRICK: 13,
  KEY_COLOR_BRICK: 14,
  MISSION_BRICK: 15,
  KEY_MISSION_BRICK: 16,
} as const;

/** By type, and by the colour of a ball. 0 is plain. */
export const BALL_BRICK_COLORS = [
  '',
  'purple',
  'pink',
  'green',
  'yellow',
  'orange',
  'cyan',
  'red',
  'blue',
] as const;

export type PillKind =
  | 'ballFaster'
  | 'ballSlower'
  | 'padBigger'
  | 'padSmaller'
  | 'padSticky'
  | 'ballFire'
  | 'ballBigger'
  | 'ballSmaller'
  | 'padShooter';

const HARD_BRICK_HEALTH = 5;

export interface Brick {
  /** Place in the layout, row by row. */
  readonly cell: number;
  type: number;
  /** The number of balls in it, or the colour of a switch. */
  readonly special: number;
  health: number;
  /** Solid, but not to be seen. */
  isTransparent: boolean;
  /** This switch has shown the hidden bricks. */
  hitSpecial: boolean;
  pill?: PillKind;
}

export interface BlocksRecord {
  /** Cells parted by commas, each a type or "type-special"; 0 is empty. */
  readonly positions: string;
  /** How many bricks are hidden. */
  readonly transparent?: number;
}

export interface MissionRecord {
  readonly positions: string;
  /** Seconds. */
  readonly time: number;
}

export interface WallOptions {
  readonly bricks: BlocksRecord;
  /** A number for each kind, or a range such as "1-3". */
  readonly pills?: Readonly<Partial<Record<PillKind, number | string>>>;
  /** "" for none. */
  readonly mission: MissionRecord | '';
}

export interface Wall {
  bricks: Brick[];
  /** They are built up when the side quest begins. */
  missionBricks: Brick[];
}

export const isNormal = ({ type }: Brick) => type <= BRICK_TYPES.LAST_COLOR_BRICK;
export const rowOf = ({ cell }: Brick) => Math.floor(cell / BRICK_ROW_LENGTH);
export const columnOf = ({ cell }: Brick) => cell % BRICK_ROW_LENGTH;

/** The bricks of a trial, with what is hidden in and behind them. */
export function buildWall(
  { bricks: blocks, pills, mission }: WallOptions,
  isTutorial = false,
): Wall {
  const bricks = parseLayout(blocks.positions);
  const normal = bricks.filter(isNormal);
  const has = (type: number) => bricks.some((brick) => brick.type === type);

  if (blocks.transparent) {
    if (!has(BRICK_TYPES.KEY_TRANSPARENT_BRICK)) {
      popRandom(normal)!.type = BRICK_TYPES.KEY_TRANSPARENT_BRICK;
    }
    for (const brick of sample(normal, blocks.transparent)) brick.isTransparent = true;
  }
  if (mission && !has(BRICK_TYPES.KEY_MISSION_BRICK)) {
    popRandom(bricks.filter(isNormal))!.type = BRICK_TYPES.KEY_MISSION_BRICK;
  }
  if (isTutorial) for (const brick of bricks) brick.pill = 'ballBigger';
  else setPills(bricks, pills);

  return { bricks, missionBricks: mission ? parseLayout(mission.positions) : [] };
}

export function parseLayout(positions: string): Brick[] {
  return positions.split(',').flatMap((code, cell) => {
    const [type, special = 0] = code.split('-').map((part) => parseInt(part, 10));
    if (!type) return [];
    const health = type === BRICK_TYPES.HARD_BRICK ? HARD_BRICK_HEALTH : 1;
    return { cell, type, special, health, isTransparent: false, hitSpecial: false };
  });
}

function setPills(bricks: readonly Brick[], pills: WallOptions['pills'] = {}): void {
  const kinds = Object.entries(pills).flatMap(([kind, count]) =>
    Array<PillKind>(drawCount(count)).fill(kind as PillKind),
  );
  shuffleArray(kinds);
  sample(bricks, kinds.length).forEach((brick, i) => (brick.pill = kinds[i]));
}

/** The lower end of a range is never drawn. */
function drawCount(count: number | string): number {
  const [least, most = least] = String(count).split('-').map(Number);
  return Math.ceil(least + (most - least) * randomFraction());
}
