import type { Point } from '#task-framework/core/screen-points';
import { getRandom, randomBelow, randomFraction, shuffleArray } from '#task-framework/core/random';
import { type Size, isUpright } from '#task-framework/game/phaser/fit';
import { FIELD } from './field';
import { type Kind, KINDS } from './kinds';
import { POINTER } from './pointer';

/** Something to choose. Place and size are those of the picture as it shows, from its middle. */
export interface Stimulus extends Size {
  /** From 1 on, in the order in which they are asked for. */
  readonly n: number;
  x: number;
  y: number;
  /** It hasn't been chosen yet. */
  isVisible: boolean;
  hop?: Hop;
}

/** The way of a whole hop, and the steps of play that it has taken. */
interface Hop {
  way: Point;
  steps: number;
}

export interface Screen {
  readonly kind: Kind;
  field: Size;
  /** From back to front. */
  readonly stimuli: Stimulus[];
  /** Steps of play. */
  counterMove: number;
}

const HOP_STEPS = 48;
const HOP_CHANCE = 0.7;

/** A screen of a level. */
export function newScreen(level: number, isMobile: boolean, field = FIELD): Screen {
  const kind = KINDS[level];
  const stimuli = Array.from({ length: kind.count }, (_, i): Stimulus => {
    const n = i + 1;
    const { width, height } = kind.sizeOf(n);
    const scale = kind.scaleOf(n);
    return { n, width: width * scale, height: height * scale, x: 0, y: 0, isVisible: true };
  });
  const screen = { kind, field, stimuli, counterMove: 0 };
  scatter(screen, isMobile, field);
  return screen;
}

/** Gives all things new places in a field. */
export function scatter(screen: Screen, isMobile: boolean, field: Size): void {
  const { cells, size, left, top } = gridFor(screen.kind, isMobile, field);
  const free = shuffleArray(cells);
  screen.field = field;
  screen.stimuli.forEach((stimulus, i) => {
    const { width, height } = stimulus;
    stimulus.x = left + size.width * (free[i].x + 0.5) + jitter(size.width - width);
    stimulus.y = top + size.height * (free[i].y + 0.5) + jitter(size.height - height);
    stimulus.hop = undefined;
  });
}

const jitter = (room: number) => room * (randomFraction() - 0.5);

/** Cells that are large enough for any of the pictures. */
function gridFor({ count, sizeOf }: Kind, isMobile: boolean, field: Size) {
  const sizes = Array.from({ length: count }, (_, i) => sizeOf(i + 1));
  const area = ({ width, height }: Size) => width * height;
  const largest = sizes.reduce((a, b) => (area(b) > area(a) ? b : a));
  const upright = isUpright(field);
  const columns = upright ? 2 : Math.floor(field.width / (2 * largest.width));
  const rows = upright ? Math.ceil(count / 2) : Math.floor(field.height / (2 * largest.height));
  const { left, top, right, bottom } = marginsOf(field, isMobile);
  return {
    cells: Array.from({ length: columns * rows }, (_, i) => ({
      x: i % columns,
      y: Math.floor(i / columns),
    })),
    size: {
      width: (field.width - left - right) / columns,
      height: (field.height - top - bottom) / rows,
    },
    left,
    top,
  };
}

/** For messages above the things on a page held upright, and for the touch controls of phones that lie. */
function marginsOf(field: Size, isMobile: boolean) {
  if (isUpright(field)) return { left: 50, top: 200, right: 50, bottom: 50 };
  return isMobile
    ? { left: 160, top: 50, right: 380, bottom: 250 }
    : { left: 50, top: 100, right: 50, bottom: 0 };
}

/** One step of play: rabbits hop, and those further down are in front. */
export function stepScreen(screen: Screen): void {
  const { kind, stimuli, counterMove } = screen;
  screen.counterMove++;
  if (!kind.hopsAt) return;
  if (kind.hopsAt(counterMove)) {
    const idle = stimuli.filter(({ isVisible, hop }) => isVisible && !hop);
    for (const rabbit of idle) if (randomFraction() < HOP_CHANCE) startHop(screen, rabbit);
  }
  stimuli.forEach(moveOn);
  stimuli.sort((a, b) => a.y - b.y);
}

/** Begins a hop in some direction, in the place of one under way. At the edges it is shorter, or on the spot. */
export function startHop({ field }: Screen, rabbit: Stimulus): void {
  const { x, y, width, height } = rabbit;
  const way = { x: side() * (100 + randomBelow(300)), y: side() * (65 + randomBelow(200)) };
  if (x + width + way.x > field.width || x - width / 2 + way.x < 0) way.x = 0;
  if (y + height + way.y > field.height || y - height / 2 + way.y < 0) way.y = 0;
  rabbit.hop = { way, steps: 0 };
}

const side = () => getRandom([-1, 1])!;

function moveOn(rabbit: Stimulus): void {
  const { hop } = rabbit;
  if (!hop || !rabbit.isVisible) return;
  rabbit.x += hop.way.x / HOP_STEPS;
  rabbit.y += hop.way.y / HOP_STEPS;
  hop.steps++;
  if (hop.steps === HOP_STEPS) rabbit.hop = undefined;
}

/** The cell that shows of a moving picture: hops have 20 a second, swimming has 10. */
export const cellOf = ({ kind, counterMove }: Screen, { hop }: Stimulus): number =>
  Math.floor(kind.hopsAt ? (hop?.steps ?? 0) / 3 : counterMove / 6);

/** What the pointer touches: of several the one furthest back, which is the first one in the order. */
export const stimulusAt = ({ kind, stimuli }: Screen, tip: Point): Stimulus | undefined =>
  stimuli.find(({ isVisible, x, y, width, height }) => {
    if (!isVisible) return false;
    const { body = 1 } = kind;
    const [halfWidth, halfHeight] = [(body * width) / 2, (body * height) / 2];
    return (
      tip.x < x + halfWidth &&
      tip.x + POINTER.width > x - halfWidth &&
      Math.abs(tip.y - y) < halfHeight + POINTER.height / 2
    );
  });

/** Whether it is this one's turn. */
export const isNext = ({ kind, stimuli }: Screen, stimulus: Stimulus): boolean =>
  !kind.isOrdered || stimuli.find(({ isVisible }) => isVisible) === stimulus;
