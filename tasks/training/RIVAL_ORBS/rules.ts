import { randomFraction, shuffleArray } from '#task-framework/core/random';
import type { Point } from '#task-framework/core/screen-points';
import { type Box, collide, keepInside, moveBox } from '#task-framework/game/boxes';
import { EARTH_ITEMS, type Kind, WATER_ITEMS, isOfWater } from './kinds';
import { type Passage, type Trunk, WORLD, driveTrunks, newTrunks, solidPart } from './trunks';

export interface TrialRecord extends Passage {
  readonly orbsNumber: number;
  readonly orbsSpeed: number;
  /** How many kinds of each side take part. */
  readonly orbsTypes: number;
  /** So many fails lose the trial; without a number nothing does. */
  readonly subLevelDownEvents?: number;
}

/** A thing that drifts over the board. */
export interface Orb extends Box {
  readonly kind: Kind;
  readonly isWater: boolean;
  /** As last judged. */
  isHome: boolean;
}

/** How the board lies in the page. */
export interface Surface {
  /** Pixels of the board for each one of the page. */
  pixels: Point;
  isPhone: boolean;
}

export interface Round {
  readonly trial: TrialRecord;
  readonly orbs: readonly Orb[];
  readonly trunks: Trunk[];
  fails: number;
  /** Nothing moves and nothing is decided before the start and after the end. */
  isRunning: boolean;
}

/** An orb came home, went over to the wrong side, or was pushed out of the world and put back there. */
export interface Crossing {
  readonly orb: Orb;
  readonly kind: 'home' | 'astray' | 'escaped';
}

export interface Step {
  result?: 'ok' | 'ko';
  readonly crossings: readonly Crossing[];
}

/** On the board. Their pictures turn, so what collides is smaller. */
export const ORB_SIZE = 187.5;
const BODY_SIZE = (112.5 * ORB_SIZE) / 181;

const STEP_S = 1 / 60;
const MIDDLE = WORLD.width / 2;
const AREA = { left: 0, top: 0, right: WORLD.width, bottom: WORLD.height };

/** Two orbs on their own side, and two on the wrong one. */
const TUTORIAL_CELLS: readonly Point[] = [
  { x: 500, y: 950 },
  { x: 270, y: 150 },
  { x: 1400, y: 150 },
  { x: 1500, y: 900 },
];

/** Trunks stay where they were in the last trial, unless there are more or fewer of them now. */
export function newRound(trial: TrialRecord, isTutorial = false, last?: Round): Round {
  const cells = isTutorial ? TUTORIAL_CELLS : shuffleArray(gridCells());
  const keepsTrunks = last?.trial.barsHoles === trial.barsHoles;
  return {
    trial,
    orbs: newOrbs(trial, cells),
    trunks: keepsTrunks ? last.trunks : newTrunks(trial),
    fails: 0,
    isRunning: false,
  };
}

/** One step of play. */
export function stepRound(round: Round, pointerY: number, surface: Surface): Step {
  const { orbs, trunks, trial } = round;
  if (round.isRunning) {
    for (const box of [...trunks, ...orbs]) moveBox(box, STEP_S);
    for (const orb of orbs) keepInside(orb, AREA);
  }
  const result = resultOf(round);
  if (result) round.isRunning = false;
  const crossings = judgeSides(round);
  bounce(round, surface);
  crossings.push(...returnEscaped(orbs));
  round.fails += crossings.filter(({ kind }) => kind !== 'home').length;
  driveTrunks(trunks, pointerY, trial);
  return { result, crossings };
}

/** Six columns on each side, eight rows, and nothing near the trunks. */
function gridCells(): Point[] {
  const [size, columns, rows] = [125, 6, 8];
  return Array.from({ length: 2 * columns * rows }, (_, i) => {
    const column = i % (2 * columns);
    // The sea's columns begin behind the trunks.
    const gap = column < columns ? 0 : 3 * size;
    return { x: 93.75 + column * size + gap, y: 93.75 + Math.floor(i / (2 * columns)) * size };
  });
}

/** Kinds come in turn, and the last ones first. The first orb starts on the wrong side. */
function newOrbs(
  { orbsNumber, orbsTypes, orbsSpeed }: TrialRecord,
  cells: readonly Point[],
): Orb[] {
  const stacks = { earth: [] as Kind[], water: [] as Kind[] };
  const take = (side: keyof typeof stacks): Kind => {
    const items = side === 'earth' ? EARTH_ITEMS : WATER_ITEMS;
    if (stacks[side].length === 0) stacks[side] = items.slice(0, orbsTypes);
    return stacks[side].pop()!;
  };
  const speed = 30 * orbsSpeed;
  const anyWay = () => (randomFraction() < 0.5 ? -speed : speed);
  return cells.slice(0, orbsNumber).map(({ x, y }, i) => {
    const isOfEarth = i === 0 ? x > MIDDLE : i % 2 === 1;
    const kind = take(isOfEarth ? 'earth' : 'water');
    const isWater = isOfWater(kind);
    const size = { width: BODY_SIZE, height: BODY_SIZE };
    const isHome = isWater === x > MIDDLE;
    return { kind, isWater, isHome, x, y, ...size, vx: anyWay(), vy: anyWay(), bounce: 1 };
  });
}

/** A won trial goes before a lost one. */
function resultOf({ orbs, fails, trial, isRunning }: Round): Step['result'] {
  if (!isRunning) return undefined;
  if (orbs.every(({ isHome }) => isHome)) return 'ok';
  return fails >= Math.abs(trial.subLevelDownEvents ?? Infinity) ? 'ko' : undefined;
}

function judgeSides({ orbs }: Round): Crossing[] {
  const crossings: Crossing[] = [];
  for (const orb of orbs) {
    // On the line it stays what it was.
    const isHome = orb.x === MIDDLE ? orb.isHome : orb.isWater === orb.x > MIDDLE;
    if (isHome === orb.isHome) continue;
    orb.isHome = isHome;
    crossings.push({ orb, kind: isHome ? 'home' : 'astray' });
  }
  return crossings;
}

function bounce({ orbs, trunks }: Round, { pixels, isPhone }: Surface): void {
  orbs.forEach((orb, i) => {
    for (const other of orbs.slice(i + 1)) collide(orb, other);
  });
  for (const trunk of trunks) {
    const solid = solidPart(trunk, pixels, isPhone);
    for (const orb of orbs) collide(orb, solid);
  }
}

/** The trunks may push an orb out of the world. */
function returnEscaped(orbs: readonly Orb[]): Crossing[] {
  const reach = ORB_SIZE / 2;
  const escaped = orbs.filter(
    ({ x, y }) => x < -reach || x > WORLD.width + reach || y < -reach || y > WORLD.height + reach,
  );
  return escaped.map((orb) => {
    Object.assign(orb, { x: orb.isWater ? 50 : WORLD.width - 50, y: 50 });
    return { orb, kind: 'escaped' };
  });
}
