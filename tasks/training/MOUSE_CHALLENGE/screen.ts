import type { Point } from '#task-framework/core/screen-points';
import { getRandom, randomBelow, randomFraction, shuffleArray } from '#task-framework/core/random';
import type { Size } from '#task-framework/game/phaser/fit';
import { type Kind, KINDS } from './kinds';
import { POINTER, WORLD } from './pointer';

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
  /** From back to front. */
  readonly stimuli: Stimulus[];
  /** Steps of play. */
  counterMove: number;
}

const HOP_STEPS = 48;
const HOP_CHANCE = 0.7;

/** A screen of a level. Joysticks and buttons take some room on phones. */
export function newScreen(level: number, isMobile: boolean): Screen {
  const kind = KINDS[level];
  const sizes = Array.from({ length: kind.count }, (_, i) => kind.sizeOf(i + 1));
  const { cells, size, left, top } = gridFor(sizes, isMobile);
  const free = shuffleArray(cells);
  const stimuli = sizes.map(({ width, height }, i): Stimulus => {
    const n = i + 1;
    const scale = kind.scaleOf(n);
    const shown = { width: width * scale, height: height * scale };
    const { x, y } = free[i];
    return {
      n,
      ...shown,
      x: left + size.width * (x + 0.5) + jitter(size.width - shown.width),
      y: top + size.height * (y + 0.5) + jitter(size.height - shown.height),
      isVisible: true,
    };
  });
  return { kind, stimuli, counterMove: 0 };
}

const jitter = (room: number) => room * (randomFraction() - 0.5);

/** Cells that are large enough for any of the pictures. */
function gridFor(sizes: readonly Size[], isMobile: boolean) {
  const area = ({ width, height }: Size) => width * height;
  const largest = sizes.reduce((a, b) => (area(b) > area(a) ? b : a));
  const columns = Math.floor(WORLD.width / (2 * largest.width));
  const rows = Math.floor(WORLD.height / (2 * largest.height));
  const margin = isMobile ? 300 : 100;
  return {
    cells: Array.from({ length: columns * rows }, (_, i) => ({
      x: i % columns,
      y: Math.floor(i / columns),
    })),
    size: { width: (WORLD.width - margin) / columns, height: (WORLD.height - margin) / rows },
    left: 50,
    top: isMobile ? 50 : 100,
  };
}

/** One step of play: rabbits hop, and those further down are in front. */
export function stepScreen(screen: Screen): void {
  const { kind, stimuli, counterMove } = screen;
  screen.counterMove++;
  if (!kind.hopsAt) return;
  if (kind.hopsAt(counterMove)) {
    const idle = stimuli.filter(({ isVisible, hop }) => isVisible && !hop);
    for (const rabbit of idle) if (randomFraction() < HOP_CHANCE) startHop(rabbit);
  }
  stimuli.forEach(moveOn);
  stimuli.sort((a, b) => a.y - b.y);
}

/** Begins a hop in some direction, in the place of one under way. At the edges it is shorter, or on the spot. */
export function startHop(rabbit: Stimulus): void {
  const { x, y, width, height } = rabbit;
  const way = { x: side() * (100 + randomBelow(300)), y: side() * (65 + randomBelow(200)) };
  if (x + width + way.x > WORLD.width || x - width / 2 + way.x < 0) way.x = 0;
  if (y + height + way.y > WORLD.height || y - height / 2 + way.y < 0) way.y = 0;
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
