import { GAME_SIZE } from '#host-contract/task-keys';
import type { Point } from '#task-framework/core/screen-points';
import { type View, isUpright } from '#task-framework/game/phaser/fit';

/** Middles of the lilies in pixels of the board. */
export const STARS_POSITIONS: readonly Point[] = [
  { x: 265, y: 579 },
  { x: 280, y: 189 },
  { x: 340, y: 922 },
  { x: 450, y: 429 },
  { x: 530, y: 757 },
  { x: 620, y: 195 },
  { x: 700, y: 906 },
  { x: 789, y: 331 },
  { x: 1004, y: 742 },
  { x: 1078, y: 197 },
  { x: 1297, y: 911 },
  { x: 1313, y: 314 },
  { x: 1493, y: 717 },
  { x: 1601, y: 275 },
  { x: 1700, y: 523 },
];

type Path = readonly (readonly [x: number, y: number])[];

/** Ways across the pond, in shares of its width and height. */
export const DISTRACTOR_POSITIONS: readonly Path[] = [
  [
    [0.2, 0.3],
    [0.7, 0.8],
    [0.5, 0.4],
    [0.3, 0.8],
    [0.8, 0.3],
  ],
  [
    [0.8, 0.3],
    [0.3, 0.8],
    [0.5, 0.4],
    [0.7, 0.8],
    [0.2, 0.3],
  ],
  [
    [0.2, 0.8],
    [0.7, 0.3],
    [0.5, 0.6],
    [0.3, 0.2],
    [0.8, 0.8],
  ],
  [
    [0.8, 0.8],
    [0.3, 0.2],
    [0.5, 0.6],
    [0.7, 0.2],
    [0.2, 0.7],
  ],
];

export const MIDDLE: Point = { x: GAME_SIZE.width / 2, y: GAME_SIZE.height / 2 };

/** From the pond's middle to that of the farthest lily. */
const FARTHEST = 740;
const LILY_RADIUS = 98;
/** Pixels in which fingers press the next button, up from 95 % of the page. Notices at the top need no more. */
const NEXT_BUTTON = 39;

/** How the pond lies in the page. */
export interface PondView {
  /** By a quarter, on a page held upright, so that the lilies stay large enough for a finger. */
  isTurned: boolean;
  scaleX: number;
  scaleY: number;
  /** Share of a turned pond's length: on low pages lilies move together, between notices and the next button. */
  length: number;
}

export function viewPond({ x: across, y: down }: View['pixels']): PondView {
  const { width, height } = GAME_SIZE;
  const page = { width: width / across, height: height / down };
  const isTurned = isUpright(page);
  const scale = isTurned
    ? Math.min(page.width / height, page.height / width)
    : Math.min(page.width / width, page.height / height);
  const room = (0.45 * page.height - NEXT_BUTTON) / scale - LILY_RADIUS;
  const length = Math.min(1, room / FARTHEST);
  return { isTurned, scaleX: scale * across, scaleY: scale * down, length };
}

/** Where a point of the pond is shown, from the middle. */
export function placeInView({ x, y }: Point, { isTurned, length }: PondView): Point {
  const [across, down] = [x - MIDDLE.x, y - MIDDLE.y];
  return isTurned ? { x: -down, y: across * length } : { x: across, y: down };
}

/** The point of a Bézier curve of any degree at a share of its way. */
export function pointOnCurve(points: readonly Point[], share: number): Point {
  if (points.length === 1) return points[0];
  const between = (from: number, to: number) => from + (to - from) * share;
  const inner = points
    .slice(1)
    .map(({ x, y }, i) => ({ x: between(points[i].x, x), y: between(points[i].y, y) }));
  return pointOnCurve(inner, share);
}
