import { SeededDraws } from '#task-framework/core/random';

/** Yellow, red and green. The codes name the pictures of the minimap, too. */
export const COLORS = ['a', 'r', 'v'] as const;
export type Color = (typeof COLORS)[number];

/** How often a kind comes when all may come. Of two kinds the first is taken by its share of their sum. */
const WEIGHTS = {
  heart: 0.05,
  candies: 0.5,
  pothole: 0.1,
  bonus: 0.1,
  oil: 0.1,
  arc: 0.1,
  alternating: 0.1,
};
export type PlannedKind = keyof typeof WEIGHTS;

/** A place on the ground. Heading 0 leads along x, heading 90 along y; a road never leads back along x. */
export interface Point {
  x: number;
  y: number;
}

/** What a segment will carry, at one of its points. */
export interface Plan {
  readonly kind: PlannedKind | 'change_color';
  readonly point: number;
}

export interface Segment {
  /** The bend, in steps of 30° to the right. The finish and what lies behind it have none. */
  readonly type?: number;
  /** Headings at both ends, in degrees. */
  readonly l_angle: number;
  readonly n_angle: number;
  /** From one end to the other, at even distances. */
  readonly points: readonly Point[];
  /** What the vehicle has here; a gate's new one counts for its whole segment. */
  readonly color?: Color;
  readonly isFinish?: boolean;
  readonly plan?: Plan;
}

/** Stretches between the points of a segment. */
export const STRETCHES = 20;
/** Of a straight, and the radius of all bends. */
const LENGTH = 50;
export const LANE_WIDTH = 3.7833;
const START_STRAIGHTS = 3;
const STEP_DEGREES = 30;
/** No bend turns farther, and no road looks farther aside. */
export const MOST_STEPS = 3;
const GATE_EVERY = 5;

const radians = (degrees: number) => (degrees * Math.PI) / 180;

export function createRoad(turn: number, start: Point, heading: number): Segment {
  const way = { x: Math.cos(radians(heading)), y: Math.sin(radians(heading)) };
  const side = Math.sign(turn);
  // From the middle of the bend to its start.
  const arm = { x: way.y * side, y: -way.x * side };
  const angle = STEP_DEGREES * turn;
  const points = Array.from({ length: STRETCHES + 1 }, (_, i) => {
    const part = i / STRETCHES;
    if (turn === 0) {
      return { x: start.x + LENGTH * part * way.x, y: start.y + LENGTH * part * way.y };
    }
    const [cos, sin] = [Math.cos(radians(angle * part)), Math.sin(radians(angle * part))];
    return {
      x: start.x + LENGTH * (cos * arm.x - sin * arm.y - arm.x),
      y: start.y + LENGTH * (sin * arm.x + cos * arm.y - arm.y),
    };
  });
  return { type: turn, l_angle: heading, n_angle: heading + angle, points };
}

/** Lays out a whole road: the start, `size` segments with something on each, the finish and a run-out. */
export function generateRoad(
  draws: SeededDraws,
  size: number,
  kinds: readonly PlannedKind[],
): Segment[] {
  const road: Segment[] = [];
  let color = COLORS[draws.hash11(COLORS.length)];
  const add = (turn: number, rest: Partial<Segment>) => {
    const last = road.at(-1);
    const next = createRoad(turn, last?.points.at(-1) ?? { x: 0, y: 0 }, last?.n_angle ?? 0);
    road.push({ ...next, ...rest });
  };
  for (let i = 0; i < START_STRAIGHTS; i++) add(0, { color });

  let step = 0;
  for (let i = 1; i <= size; i++) {
    const share = draws.hash11(1000) / 1000;
    // The first one is straight, but its draw counts.
    const next = i === 1 ? step : nextStep(step, share);
    const turn = next - step;
    step = next;
    if ((i + 2) % GATE_EVERY === 0) {
      const plan: Plan = { kind: 'change_color', point: draws.hash11(18) + 2 };
      const others = COLORS.filter((other) => other !== color);
      color = others[draws.hash11(others.length)];
      add(turn, { color, plan });
    } else {
      const kind = chooseKind(['candies', 'bonus', ...kinds], draws.hash11(100) / 100);
      add(turn, { color, plan: { kind, point: draws.hash11(17) + 3 } });
    }
  }

  add(0, { type: undefined, isFinish: true });
  add(0, { type: undefined });
  add(0, { type: undefined });
  return road;
}

function nextStep(step: number, share: number): number {
  const least = Math.max(step - MOST_STEPS, -MOST_STEPS);
  const most = Math.min(step + MOST_STEPS, MOST_STEPS);
  return Math.round(least + share * (most - least));
}

/** The last kind whose share begins at the drawn one or before. */
export function chooseKind(kinds: readonly PlannedKind[], drawn: number): PlannedKind {
  const total = kinds.reduce((sum, kind) => sum + WEIGHTS[kind], 0);
  let chosen = kinds[0];
  let sum = 0;
  for (const kind of kinds) {
    if (sum / total <= drawn) chosen = kind;
    sum += WEIGHTS[kind];
  }
  return chosen;
}

/** Where something is that has covered a part of a segment, from 0 to 1, and its heading. */
export function placeOn({ points, l_angle, n_angle }: Segment, part: number) {
  const way = part * STRETCHES;
  const index = Math.min(Math.floor(way), STRETCHES - 1);
  const [from, to] = [points[index], points[index + 1]];
  const rest = way - index;
  return {
    x: from.x + (to.x - from.x) * rest,
    y: from.y + (to.y - from.y) * rest,
    heading: l_angle + (n_angle - l_angle) * part,
  };
}
