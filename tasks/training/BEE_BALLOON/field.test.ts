import { describe, expect, it } from 'vitest';
import { EngineClock } from '#task-framework/core/engine-clock';
import type { Point } from '#task-framework/core/screen-points';
import { BALLOON, BOMB, Field, type FieldOptions, bearing, isInside, isSwept } from './field';
import { type ObstacleRecord, SCENARIOS, type ScenarioLayout, pointAt } from './layouts';
import ways from './ways.json';

const STEP_MS = 1000 / 60;

/** Flies along a way: seconds, x, y, and so on. Answers what is left and what went wrong. */
function fly(layout: ScenarioLayout, way: readonly number[], options?: FieldOptions) {
  const clock = new EngineClock();
  const field = new Field(layout, clock, options);
  const balloons = new Set(layout.balloons.map((record) => field.addBalloon(record)));
  for (const record of layout.bombs) field.addBomb(record);
  let hurt = 0;
  field.bee.on(BOMB, (_, begins) => (hurt += Number(begins)));
  field.bee.on(BALLOON, (balloon, begins) => {
    if (begins && balloons.delete(balloon)) balloon.remove();
  });

  const lastMs = 1000 * way.at(-3)! + 1000;
  field.connectBee();
  for (let i = 0; clock.ms < lastMs && balloons.size > 0; clock.advance(STEP_MS)) {
    const seconds = clock.ms / 1000;
    while (i + 3 < way.length && way[i + 3] <= seconds) i += 3;
    const [t1, x1, y1, t2 = t1 + 1, x2 = x1, y2 = y1] = way.slice(i, i + 6);
    const part = Math.min(Math.max((seconds - t1) / (t2 - t1), 0), 1);
    field.step(pointAt([x1 + (x2 - x1) * part, y1 + (y2 - y1) * part]));
    if (seconds >= way[0] && field.isInObstacle()) hurt++;
  }
  return { left: balloons.size, hurt };
}

describe('the fields', () => {
  it.each(Object.keys(SCENARIOS))('%s can be cleared without a touch', (id) => {
    const options = { hasSweep: id === '35', isFine: id === '45' };
    const way = ways[id as keyof typeof ways];
    expect(fly(SCENARIOS[id], way, options)).toEqual({ left: 0, hurt: 0 });
  });

  it('hurt who flies straight through them', () => {
    expect(fly(SCENARIOS['10'], [0, -40, -40, 1, 35, -3.9]).hurt).toBeGreaterThan(0);
  });
});

describe('an obstacle', () => {
  const room = {
    bounds: [-50, -50, 50, -50, 50, 50, -50, 50],
    start: [50, 50],
    balloons: [],
    bombs: [],
  } as const;
  const square = { position: [0, 0], rectangle: [10, 10] } as const;
  const slide = [
    { type: 'POSITION', to: { x: '+100%' }, time: 400 },
    { type: 'POSITION', to: { x: '-100%' }, time: 1 },
  ] as const;

  const after = (ms: number, obstacle: ObstacleRecord, layout: Partial<ScenarioLayout> = {}) => {
    const clock = new EngineClock();
    const field = new Field({ ...room, obstacles: [obstacle], ...layout }, clock);
    for (let step = 0; step < ms / STEP_MS; step++) clock.advance(STEP_MS);
    return field;
  };

  it.each<{ what: string; obstacle: ObstacleRecord; ms?: number; hurts: boolean }>([
    { what: 'in its place', obstacle: square, hurts: true },
    { what: 'that is invisible', obstacle: { ...square, init: { alpha: 0 } }, hurts: false },
    {
      what: 'without size',
      obstacle: { ...square, init: { scale: { x: 0, y: 1 } } },
      hurts: false,
    },
    {
      what: 'beside its window',
      obstacle: { ...square, mask: 'self', init: { position: { x: '+105%' } } },
      hurts: false,
    },
    {
      what: 'of which only the window is elsewhere',
      obstacle: { ...square, mask: { polygon: [4, -5, 9, -5, 9, 5, 4, 5] } },
      hurts: false,
    },
    {
      what: 'that has moved away',
      obstacle: { ...square, animations: slide },
      ms: 390,
      hurts: false,
    },
    {
      what: 'that has jumped back',
      obstacle: { ...square, animations: slide },
      ms: 402,
      hurts: true,
    },
  ])('$what: hurts $hurts', ({ obstacle, ms = 0, hurts }) => {
    expect(after(ms, obstacle).isInObstacle()).toBe(hurts);
  });

  it('with a window hurts nobody in a safe zone', () => {
    const safes = [{ position: [0, 0], polygon: [-5, -5, 5, -5, 5, 5, -5, 5] }] as const;
    expect(after(0, { ...square, mask: 'self' }, { safes }).isInObstacle()).toBe(false);
    expect(after(0, square, { safes }).isInObstacle()).toBe(true);
  });

  it('shows no more than its window', () => {
    const [half] = after(0, { ...square, mask: { polygon: [0, -9, 9, -9, 9, 9, 0, 9] } }).obstacles;
    const xs = half.shown.flat().filter((_, i) => i % 2 === 0);
    expect([Math.min(...xs), Math.max(...xs)]).toEqual([960, 1025]);
  });

  it('stays in time however long it goes round', () => {
    const [obstacle] = after(60 * 401, { ...square, animations: slide }).obstacles;
    expect(obstacle.body.x).toBeCloseTo(960, -1);
  });
});

describe('the sweep', () => {
  const middle = pointAt([-11.66, -0.2]);
  const beside = (x: number, y: number): Point => ({ x: middle.x + x, y: middle.y + y });

  it.each([
    { ms: 1000, right: false, left: false },
    { ms: 3250, right: true, left: false },
    { ms: 5750, right: false, left: true },
    { ms: 7200, right: false, left: false },
    { ms: 7550 + 3250, right: true, left: false },
  ])('after $ms ms hurts right $right, left $left', ({ ms, right, left }) => {
    expect([isSwept(beside(50, 1), ms), isSwept(beside(-50, 1), ms)]).toEqual([right, left]);
  });

  it('goes by the bearing from straight up', () => {
    const bearings = [beside(0, -9), beside(9, 0), beside(0, 9), beside(-9, 0)];
    expect(bearings.map((point) => bearing(middle, point))).toEqual([0, 90, 180, 270]);
  });
});

it('tells the inside of a bent outline', () => {
  const corner = [
    { x: 0, y: 0 },
    { x: 9, y: 0 },
    { x: 9, y: 9 },
    { x: 6, y: 9 },
    { x: 6, y: 3 },
    { x: 0, y: 3 },
  ];
  const points = [
    { x: 1, y: 1 },
    { x: 8, y: 8 },
    { x: 1, y: 8 },
    { x: 10, y: 1 },
  ];
  expect(points.map((point) => isInside(corner, point))).toEqual([true, true, false, false]);
});
