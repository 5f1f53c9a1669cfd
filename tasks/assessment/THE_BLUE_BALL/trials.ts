import type { Point } from '#task-framework/core/screen-points';
import { getRandom } from '#task-framework/core/random';
import { TEST_SIZE } from '#host-contract/task-keys';

export interface Trial {
  /** Middle of the ball on the canvas. */
  ball: Point;
  /** Middle of something else that can be touched by mistake. */
  distractor?: Point;
}

const points = (list: string): Point[] =>
  list.split(' ').map((pair) => {
    const [x, y] = pair.split(',').map(Number);
    return { x, y };
  });

/** Where the balls appear, one after the other. */
const BALLS = points(
  '550,150 300,400 450,250 590,130 198,335 150,146 605,474 66,81 487,500 ' +
    '579,154 51,449 66,81 487,500 579,154 51,449 315,84 490,461 52,155 ' +
    '744,355 579,244 66,83 210,525 589,153 66,83 210,525 579,244 589,153',
);

interface Layout {
  mirrors: { x: boolean; y: boolean };
  /** Their places are not mirrored: each layout has its own. */
  distractors: readonly Point[];
  /** The balls that they come with, counted from 0. */
  distractedBalls: readonly number[];
}

const USUAL_BALLS = [7, 8, 9, 10, 20, 21, 22, 23];

const LAYOUTS: readonly Layout[] = [
  {
    mirrors: { x: false, y: false },
    distractors: points('240,273 240,89 748,261 522,77 664,141 240,349 576,444 240,506'),
    distractedBalls: USUAL_BALLS,
  },
  {
    mirrors: { x: true, y: false },
    distractors: points('885,273 920,89 260,261 486,77 344,141 894,349 432,444 904,400'),
    distractedBalls: USUAL_BALLS,
  },
  {
    mirrors: { x: false, y: true },
    distractors: points('240,320 240,550 748,395 522,550 664,515 240,307 576,212 240,150'),
    distractedBalls: USUAL_BALLS,
  },
  {
    mirrors: { x: true, y: true },
    distractors: points('885,250 920,450 260,395 486,550 344,515 894,307 432,212 904,150'),
    distractedBalls: [7, 8, 9, 10, 23, 24, 25, 26],
  },
];

/** The part of the canvas's height that stays free at its top. */
export const FREE_TOP = 0.1;

/** The trials in one of the layouts. */
export function buildTrials(spread = 1): Trial[] {
  const { width, height } = TEST_SIZE;
  const { mirrors, distractors, distractedBalls } = getRandom(LAYOUTS)!;
  const place = ({ x, y }: Point): Point => ({
    x: spread * x,
    y: FREE_TOP * height + (1 - FREE_TOP) * y,
  });

  return BALLS.map(({ x, y }, i) => {
    const ball = place({ x: mirrors.x ? width - x : x, y: mirrors.y ? height - y : y });
    const distractor = distractors[distractedBalls.indexOf(i)];
    return distractor ? { ball, distractor: place(distractor) } : { ball };
  });
}
