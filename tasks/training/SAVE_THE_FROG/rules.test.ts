/*
 * Plays climbs without a picture and checks points, lives, phases and the tower. Each climb comes
 * from `startClimb`, whose `until` moves the clock on until a condition holds; `land` builds on it
 * to wait for a piece, jump in time and return the piece once it is blocked. Between these calls
 * time stands still, for the frog and for what slides. The last tests need no clock: they turn a
 * world of free play into a trial.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { BASE_Y, MIDDLE } from './constants';
import { Obstacle } from './obstacles';
import { startClimb } from './testing';
import { freeTrialOf, parseWorld, type Settings } from './trials';

// The draws repeat on each run, and none depends on how many numbers an earlier test took.
beforeEach(() => setRandomSource(seededSource(5)));
afterEach(() => setRandomSource());

type Run = ReturnType<typeof startClimb>;

/** Jumps onto the next piece, so that it stops so many pixels before the middle. */
function land({ climb, until }: Run, offset = 0) {
  const { generator } = climb;
  until(() => generator.currentObstacle instanceof Obstacle);
  const piece = generator.currentObstacle as Obstacle;
  // 0.406 is in seconds, as `vx` is in pixels per second: at 400 the jump starts 162.4 pixels
  // before the middle, and an offset of 40 makes it start that much sooner.
  const way = Math.abs(piece.body.vx) * 0.406 + offset;
  until(() => Math.abs(piece.x - MIDDLE) <= way);
  climb.jump();
  until(() => piece.blocked);
  return piece;
}

const typesOf = ({ run }: Run) => run.events.map(({ type }) => type);

describe('jumping', () => {
  it('lifts the frog by a piece, and pays more for each perfect landing in a row', () => {
    const run = startClimb();
    const scores = [1, 2, 3, 4, 5].map(() => {
      land(run);
      return run.run.score;
    });
    // The gains are 2, 3, 4, 5 and 5: they stop growing at 5.
    expect(scores).toEqual([2, 5, 9, 14, 19]);
    land(run, 40);
    expect(run.run.score).toBe(20);
    expect(run.climb.feet).toBe(BASE_Y - 6 * 60);
    expect(run.climb.progression).toBe(360);
  });

  it('goes twice before a landing, not three times', () => {
    const { climb, run } = startClimb();
    for (let i = 0; i < 3; i++) climb.jump();
    expect(run.events).toHaveLength(2);
  });

  it('does nothing while the frog eats and falls', () => {
    // 90 lies between the first piece at 60 and the second at 120, so the second landing reaches
    // the flies.
    const run = startClimb({ targetHeight: 90 });
    land(run);
    land(run);
    const jumps = () => typesOf(run).filter((type) => type === 'jump').length;
    expect(run.climb.phase).toBe('eating');
    run.climb.jump();
    run.until(() => run.climb.phase === 'falling');
    run.climb.jump();
    // Both come from `land`; the two calls above added none.
    expect(jumps()).toBe(2);
    run.until(() => typesOf(run).includes('home'));
    expect(run.climb.feet).toBe(BASE_Y);
  });
});

describe('knocks', () => {
  it('cost a life and two points; the piece comes anew at the same height', () => {
    const run = startClimb();
    const { top } = land(run);
    run.until(() => run.climb.phase === 'knocked');
    expect(run.climb.lives).toBe(2);
    expect(run.run.score).toBe(0);
    run.until(() => run.climb.phase === 'climbing');
    // The y axis points down: 60 less is one piece higher, where the piece that hit the frog would
    // have lain.
    expect(land(run).top).toBe(top - 60);
  });

  it('end the climb with the third one', () => {
    const run = startClimb();
    run.until(() => typesOf(run).includes('lost'));
    expect(typesOf(run).filter((type) => type === 'knock')).toHaveLength(3);
    expect(run.climb.generator.obstaclesGroup).toEqual([]);
  });

  it('cost no life in the tutorial, where pieces are slow', () => {
    // Outside the tutorial 1.3 would give 1.3 * 2 / 3 = 0.87, cut to 0.7. Here it is 0.4 pixels
    // per millisecond, so 400 per second, from either side.
    const run = startClimb({ isTutorial: true, obstaclevelocity: 1.3 });
    run.until(() => run.climb.phase === 'knocked');
    expect(run.climb.lives).toBe(3);
    expect(run.climb.generator.obstaclesGroup[0].body.vx).toBeOneOf([400, -400]);
  });
});

describe('a broken rock', () => {
  it('breaks under a second landing, with what is sliding above it', () => {
    const run = startClimb({ brokenrock: true, targetHeight: 3000 });
    const { climb, until } = run;
    // A plain rock lies below the broken one when this ends, since neither an empty tower nor a
    // broken rock gets a broken one on top.
    while (!climb.generator.top?.isBrokenRock) land(run);
    const { progression } = climb;
    until(() => climb.generator.currentObstacle !== undefined);
    climb.jump();
    until(() => typesOf(run).includes('break'));
    expect(climb.progression).toBe(progression - 60);
    expect(climb.generator.top?.blocked).toBe(true);
    until(() => climb.feet === climb.generator.startY);
  });
});

describe('dangers', () => {
  const after = (trial: Parameters<typeof startClimb>[0]) => {
    const run = startClimb(trial);
    // The first piece is never a danger, so one landing must come before.
    land(run);
    run.until(() => run.climb.generator.currentObstacle !== undefined);
    return run;
  };

  it.each([{ bird: 1 }, { bat: 1 }, { moss: 1 }])('%o hits a frog that sits still', (trial) => {
    const run = after(trial);
    run.until(() => run.climb.phase === 'knocked');
    expect(run.climb.generator.enemy).toBeDefined();
    run.until(() => run.climb.phase === 'climbing');
    expect(run.climb.generator.enemy).toBeUndefined();
    expect(run.climb.generator.top?.blocked).toBe(true);
  });

  it('never come where the level leaves one of them out', () => {
    // A missing share turns the sum into NaN, and no draw is below NaN, so a plain piece comes
    // although birds and moss have 1.
    const { climb } = after({ bird: 1, bat: undefined, moss: 1 });
    expect(climb.generator.enemy).toBeUndefined();
  });
});

describe('a saved climb', () => {
  it('goes on where it was, without the piece that was on its way', () => {
    const first = startClimb({ woodenlog: true });
    const pieces = Array.from({ length: 8 }, () => land(first));
    first.until(() => first.climb.generator.currentObstacle !== undefined);
    const save = first.climb.save!;
    expect(save.obs.map(({ y }) => y)).toEqual(pieces.slice(-6).map(({ y }) => y));

    const second = startClimb({ woodenlog: true, save: structuredClone(save) });
    expect(second.climb.feet).toBeCloseTo(first.climb.feet);
    expect(second.climb.save).toEqual(save);
    // The lower ones aren't in the save.
    expect(second.climb.generator.landed.map(({ top }) => top)).toEqual(
      pieces.map(({ top }) => expect.closeTo(top)),
    );
    expect(land(second).top).toBeCloseTo(pieces[7].top - 60);
  });

  it('is none once the flies are reached, and begins anew without progress', () => {
    const run = startClimb({ targetHeight: 30 });
    land(run);
    expect(run.climb.save).toBeUndefined();
    const save = { levelId: 1, height: 0, lifes: 1, progression: 0, obs: [] };
    expect(startClimb({ save }).climb.lives).toBe(3);
  });
});

it.each([
  {
    level: '4',
    clouds: 'on',
    expected: { obstaclevelocity: 1, velocityvariation: expect.closeTo(0.3), cloudsOffset: 20 },
  },
  { level: '8', expected: { obstaclevelocity: 1.3, velocityvariation: 0.4, cloudsOffset: 0 } },
  { level: '9', expected: { obstaclevelocity: 0, timebetweenobstacles: 100, bird: 0 } },
])('free play makes a climb of world $level', ({ expected, ...choice }) => {
  // World 4 gets 0.1 + 0.05 * 4 = 0.3, world 8 would get 0.5 and is cut to 0.4, and 9 isn't in the
  // table, so it falls back to speed 0 and a pause of 100.
  const trial = freeTrialOf(parseWorld(choice) as unknown as Settings);
  expect(trial).toMatchObject({ ...expected, targetScore: 20, woodenlog: true, brokenrock: true });
});
