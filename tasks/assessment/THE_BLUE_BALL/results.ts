import { TEST_SIZE } from '#host-contract/task-keys';
import type { AssessmentResultVariable } from '#host-contract/task-reports';
import { norms, scored } from '#task-framework/classic/first-generation/results';
import type { Point } from '#task-framework/core/screen-points';
import { FREE_TOP, type Trial } from './trials';

export interface Touch {
  /** Milliseconds on the ball's clock, without pauses. */
  time: number;
  /** How far from the ball's middle. */
  offset: Point;
}

export interface Answer {
  trial: Trial;
  /** Middle of the ball before. The very first ball has none. */
  previous?: Point;
  /** Missing when the time was up. */
  touch?: Touch;
  /** The ball was touched, and nothing else before it. */
  isClean: boolean;
  /** When the pointer first came to the ball, on the ball's clock. */
  reachTime?: number;
}

export type Verdict = 'precise' | 'imprecise';

export const BALL_RADIUS = 45;
export const BALL_MS = 5000;

/** Between the two there is nothing to say. */
export function judge(offset: Point): Verdict | undefined {
  const distance = Math.hypot(offset.x, offset.y);
  if (distance <= 0.3 * BALL_RADIUS) return 'precise';
  return distance > 0.6 * BALL_RADIUS ? 'imprecise' : undefined;
}

/** The results that count for skills, in their order: lowest, average and highest value, and weight. */
export const SCORED_VARIABLES = {
  AVG_RT_UP02A: norms(1.57, 2.6, 10.55, -0.96314, ['VISUAL_SCANNING']),
  AVG_RT_DOWN02A: norms(1.09, 2, 8.74, -0.95267, ['VISUAL_SCANNING']),
  AVG_RT_LEFT02A: norms(1.27, 2.2, 8.48, -0.96057, ['VISUAL_SCANNING']),
  AVG_RT_RIGHT02A: norms(1.41, 2.5, 11, -0.095793, ['VISUAL_SCANNING']),
  DELTAX_02A: norms(0, 3.4, 42.65, -0.31914, ['EYE_HAND_COORDINATION', 'SPATIAL_PERCEPTION']),
  DELTAY_02A: norms(0, 3.7, 36.33, -0.46543, ['EYE_HAND_COORDINATION', 'SPATIAL_PERCEPTION']),
  RT_NODIS_CORRECT02A: norms(551.5, 1012, 3753.4, -0.8688, [
    'RESPONSE_TIME',
    'VISUAL_SCANNING',
    'PROCESSING_SPEED',
    'FOCUSED_ATTENTION',
  ]),
  RT_NODIS_CORRECT02A_AVRT: norms(-2005.6, 700.5, 2506.45, -0.82485, ['PROCESSING_SPEED']),
  RT_ENTER_TO_CLICK02A: norms(104.75, 246.7, 765.64, -0.79068, ['RESPONSE_TIME']),
  ACC_LEFT02A: norms(33.33, 95.1, 100, 0.39364, ['VISUAL_SCANNING']),
};

type ScoredId = keyof typeof SCORED_VARIABLES;

/** With more balls missed than this, the touches say nothing. */
const MOST_MISSED = 20;

const isLeft = ({ x }: Point) => x < TEST_SIZE.width / 2;
/** The norms were made with this border, which isn't the middle of the field. */
const isUpper = ({ y }: Point) => y < ((1 - FREE_TOP) * TEST_SIZE.height) / 2;

const sum = (values: readonly number[]) => values.reduce((total, value) => total + value, 0);
const mean = (values: readonly number[]) => sum(values) / values.length;

function totalsOf(answers: readonly Answer[]) {
  const touches = answers.flatMap(({ touch }) => touch ?? []);
  return {
    times: answers.map(({ touch }) => touch?.time ?? BALL_MS),
    touches,
    offsetX: sum(touches.map(({ offset }) => Math.abs(offset.x))),
    offsetY: sum(touches.map(({ offset }) => Math.abs(offset.y))),
  };
}

/** In percent. Very fast and exact players get more than 100. */
export function accuracyOf(answers: readonly Answer[]): number {
  if (answers.length === 0) return 0;
  const { times, offsetX, offsetY } = totalsOf(answers);
  const slowness = 0.05 * (mean(times) - 500);
  const inexactness = (100 * (offsetX + offsetY)) / answers.length / 42;
  return Math.max(0, Math.round(100 - (slowness + inexactness) / 2));
}

/** Ways to the balls of one half, and times for them. */
function half(answers: readonly Answer[], isInHalf: (ball: Point) => boolean) {
  const ways = answers.flatMap(({ trial: { ball }, previous, touch }) =>
    previous && touch && isInHalf(ball)
      ? { distance: Math.hypot(ball.x - previous.x, ball.y - previous.y), time: touch.time }
      : [],
  );
  return {
    distance: sum(ways.map(({ distance }) => distance)),
    // Times have one decimal, but adding them leaves a tail of others.
    time: Math.round(10 * sum(ways.map(({ time }) => time))) / 10,
  };
}

/** In percent of the balls at the left. The first touch of a run isn't among them, but a time-out is. */
function leftAccuracy(answers: readonly Answer[]): number {
  const left = answers.filter(
    ({ trial, previous, touch }) => isLeft(trial.ball) && (previous || !touch),
  );
  return (100 * left.filter(({ isClean }) => isClean).length) / left.length;
}

export function buildResults(
  answers: readonly Answer[],
  missedClicks: number,
): AssessmentResultVariable[] {
  const { times, touches, offsetX, offsetY } = totalsOf(answers);
  const top = half(answers, isUpper);
  const bottom = half(answers, (ball) => !isUpper(ball));
  const left = half(answers, isLeft);
  const right = half(answers, (ball) => !isLeft(ball));

  const result = (id: ScoredId, value: number | string) => scored(id, value, SCORED_VARIABLES[id]);
  const slowest = (id: ScoredId) => SCORED_VARIABLES[id].max;
  const speed = (id: ScoredId, { distance, time }: typeof top) =>
    result(id, distance > 0 ? String(time / distance) : slowest(id));
  const perBall = (id: ScoredId, total: number) => {
    const isMeasured = answers.length - touches.length <= MOST_MISSED;
    return result(id, (isMeasured && total / answers.length) || slowest(id));
  };
  const total = (name: string, { distance, time }: typeof top) => [
    { id: `TOTAL${name}DISTANCE`, value: String(distance) },
    { id: `TOTAL${name}TIME`, value: String(time) },
  ];

  const time = mean(times);
  return [
    speed('AVG_RT_UP02A', top),
    speed('AVG_RT_DOWN02A', bottom),
    speed('AVG_RT_LEFT02A', left),
    speed('AVG_RT_RIGHT02A', right),
    ...total('TOP', top),
    ...total('BOTTOM', bottom),
    ...total('LEFT', left),
    ...total('RIGHT', right),
    { id: 'RT02_ALL', value: touches.map((touch) => touch.time).join() },
    { id: 'ANSWERS02_ALL', value: answers.map(({ isClean }) => isClean).join() },
    perBall('DELTAX_02A', offsetX),
    perBall('DELTAY_02A', offsetY),
    result('RT_NODIS_CORRECT02A', time),
    result('RT_NODIS_CORRECT02A_AVRT', time),
    perBall('RT_ENTER_TO_CLICK02A', sum(answers.map(({ reachTime }) => reachTime ?? 0))),
    result('ACC_LEFT02A', leftAccuracy(answers)),
    { id: 'TOTALDELTAX', value: offsetX },
    { id: 'TOTALDELTAY', value: offsetY },
    { id: 'MISSED_CLICKS', value: missedClicks },
  ];
}
