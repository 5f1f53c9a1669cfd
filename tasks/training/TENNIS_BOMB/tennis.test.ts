/*
 * Tests the rules of the court without pictures. A helper builds a Tennis whose reporter notes
 * only the names of events, and replaces the planned balls by given items. It then steps the game
 * 60 times a second while the racket meets or avoids the first ball in the list. The tests compare
 * event counts, lives, damage and colors afterwards.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import type { TennisEvents } from './events';
import type { Item } from './plan';
import { Tennis } from './tennis';
import { type Trial, trialOf } from './trials';

const STEP_S = 1 / 60;
/**
 * Far beyond the racket's half width of 2.2 from a ball in the middle or on the other side.
 */
const AWAY = 14;

/** A court on which the machines throw just these items, one after the other. */
function play(items: readonly Item[], options: Partial<Trial> = {}) {
  const events: (keyof TennisEvents)[] = [];
  const tennis = new Tennis({
    fire: (name, ..._) => void events.push(name),
    playSound() {},
  });
  const trial = { ...trialOf({}), colors: ['red'], throwerTime: 2, ...options } as Trial;
  tennis.startTrial(trial);
  // startTrial has already planned balls; the given items take their place before the first step.
  tennis.setBalls(items.map((item) => [item]));
  const count = (name: keyof TennisEvents) => events.filter((each) => each === name).length;
  /** Follows the balls or keeps away from them, for so long or until something happens. */
  const run = (seconds: number, way: 'meet' | 'avoid', until?: keyof TennisEvents) => {
    let steps = 0;
    // The count runs from the start of the game, not of this run, so an event that came before
    // ends the run at once.
    for (; steps < seconds * 60 && !(until && count(until)); steps++) {
      const [ball] = tennis.balls;
      const x = ball?.position.x ?? 0;
      tennis.racket.move(way === 'meet' ? x : x > 0 ? -AWAY : AWAY, 24);
      tennis.update(STEP_S);
    }
    return steps * STEP_S;
  };
  return { tennis, run, count, events };
}

describe('the court', () => {
  beforeEach(() => {
    setRandomSource(seededSource(3));
    return () => setRandomSource();
  });

  // Item, what the racket does, how often each event must come, and the lives left of 3. Four
  // seconds hold the first volley at 1 s, the flight and the 0.5 s of the mark.
  it.each<[Item, 'meet' | 'avoid', Partial<Record<keyof TennisEvents, number>>, number]>([
    ['+1', 'meet', { 'correct:ball': 1, 'dunk:ball': 1, 'game:solved': 1 }, 3],
    ['+1', 'avoid', { 'balls:backplane': 1, 'wrong:ball': 1, 'game:solved': 1 }, 2],
    ['-1', 'meet', { 'balls:backplane': 0, 'wrong:ball': 1, 'game:solved': 1 }, 2],
    ['-1', 'avoid', { 'balls:backplane': 1, 'wrong:ball': 0, 'game:solved': 1 }, 3],
    ['bonus', 'meet', { 'take:bonus': 1, 'correct:ball': 0, 'game:solved': 1 }, 3],
    ['bonus', 'avoid', { 'take:bonus': 0, 'wrong:ball': 0, 'game:solved': 1 }, 3],
    ['bomb', 'meet', { 'take:bomb': 1, 'wrong:ball': 0, 'game:solved': 1 }, 3],
  ])('%s, %s', (item, way, expected, livesLeft) => {
    const { tennis, run, count } = play([item]);
    run(4, way);
    const names = Object.keys(expected) as (keyof TennisEvents)[];
    expect(Object.fromEntries(names.map((name) => [name, count(name)]))).toEqual(expected);
    expect(tennis.lives.left).toBe(livesLeft);
  });

  it('fails 2.2 s after the last life, even if no throw is left', () => {
    const { run, count, events } = play(['+1', '+1', '+1'], { throwerTime: 1 });
    run(10, 'avoid', 'game:fail');
    expect(count('game:lost_life')).toBe(3);
    expect(events.at(-1)).toBe('game:fail');
    // Without an event to wait for it plays all 300 steps, in which no second fail may come.
    expect(run(5, 'avoid')).toBeCloseTo(5);
    expect([count('game:fail'), count('game:solved')]).toEqual([1, 0]);
  });

  it('takes a life for each miss, but points only once for two at a time', () => {
    const { tennis, run, count } = play([], { throwers: 2 });
    tennis.setBalls([['+1', '+1']]);
    run(4, 'avoid', 'game:solved');
    // Both misses cost a life, 3 - 2 = 1, but the mark still stands. The second miss has started
    // its 0.5 s anew, so wrong:ball comes once.
    expect([tennis.lives.left, count('wrong:ball')]).toEqual([1, 0]);
    run(1, 'avoid');
    expect(count('wrong:ball')).toBe(1);
  });

  it('breaks the racket with two bombs, and mends it step by step', () => {
    const { tennis } = play([]);
    const { racket } = tennis;
    const damageAfter = (seconds: number) => {
      for (let i = 0; i < seconds * 60; i++) racket.update(STEP_S);
      return racket.damage;
    };
    racket.crack();
    expect(damageAfter(1)).toBe(1);
    racket.crack();
    // A height of 2 lies within the racket's reach, so only the damage can make it miss.
    expect(racket.meets({ ...racket.position, y: 2 })).toBe(false);
    // The second bomb starts the 2 s again: damage is still 2 after 1.9 s, 1 after 2.1 s, and 0
    // after 4.1 s.
    expect([damageAfter(1.9), damageAfter(0.2), damageAfter(2)]).toEqual([2, 1, 0]);
  });

  it('shows the throw under way as left, and gives each seed its own rings and places', () => {
    const { tennis, run } = play(['-1', '-1']);
    expect(tennis.left2Throw).toBe(2);
    // The volleys come at 1 s and 3 s, and the first is only counted off when the second is
    // thrown.
    run(1.2, 'avoid');
    expect(tennis.left2Throw).toBe(2);
    run(2, 'avoid');
    expect(tennis.left2Throw).toBe(1);

    const colors = ['red', 'yellow', 'blue', 'green'] as const;
    const rings = (seed: number) =>
      play([], { colors, num_colors: 3, seed }).tennis.rings.map(({ color }) => color);
    expect(rings(5)).toEqual(rings(5));
    expect(new Set([1, 2, 3, 4, 5].map((seed) => rings(seed).join())).size).toBeGreaterThan(1);
  });

  it('leaves a ring its color while such a ball flies', () => {
    const colors = ['red', 'yellow', 'blue', 'green'] as const;
    const { tennis, run } = play(['+1'], { colors, num_colors: 2, hide: 1 });
    run(1.1, 'avoid');
    expect(tennis.rings.map(({ isShown }) => isShown)).toEqual([false, false]);
    const [ball] = tennis.balls;
    const ring = tennis.ringOf(ball)!;
    const [other] = tennis.rings.filter((each) => each !== ring);
    const seen = new Set([other.color]);
    for (let i = 0; i < 20; i++) {
      tennis.colorRings();
      seen.add(other.color);
      expect(ring.color).toBe(ball.color);
    }
    expect(seen).toEqual(new Set(colors.filter((color) => color !== ring.color)));
    // The ring whose ball flies was not set anew, so its panel stays hidden.
    expect([ring.isShown, other.isShown]).toEqual([false, true]);
  });
});
