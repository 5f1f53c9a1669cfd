/*
 * Plays the levels with a simulated hand that drives `Tennis` directly, without a scene.
 * `wantedPlace` picks where the racket should go, `playTrial` moves it there in small steps, and
 * the fired events supply the points and the end. The tests ask whether each position can be won
 * and its target reached in time.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { type Player, playable } from '#task-framework/levels/testing';
import { BallState } from './ball';
import type { TennisEvents } from './events';
import { checkLevels, levelsConfig } from './levels';
import { Tennis } from './tennis';
import { POINTS, trialOf } from './trials';

const { positions, settingsAt, secondsToTarget } = playable(levelsConfig);
const STEP_S = 1 / 60;
/** Units a second at which a hand moves the racket, and where it waits. */
const HAND_SPEED = 30;
const DEPTH = 24;
/** The next trial begins at once. */
const LIMIT_S = 120;

/** Goes to the next ball that is wanted, and out of the way of all others. */
function wantedPlace(tennis: Tennis): number {
  const { racket, balls } = tennis;
  // Balls still in play and not yet more than 1 behind the racket, nearest first: with the racket
  // at z 24, one at 24.9 counts and one at 25 doesn't.
  const coming = balls
    .filter(({ state, isDunked, position }) => {
      return state !== BallState.HIT && !isDunked && position.z < racket.position.z + 1;
    })
    .sort((a, b) => b.position.z - a.position.z);
  const isWanted = (ball: (typeof balls)[number]) =>
    ball.kind === 'bonus' || ball.kind === 'heart' || tennis.ringOf(ball);
  const wanted = coming.find(isWanted);
  if (wanted) return wanted.position.x;
  // Only balls less than 4 to the side are dodged; with none so near, the racket stays.
  const [bad] = coming.filter(({ position }) => Math.abs(position.x - racket.position.x) < 4);
  if (!bad) return racket.position.x;
  // Dodges towards the middle, so the hand isn't driven off the court: a ball at 3 sends it to -3.
  // Being 6 away, it then rests.
  return bad.position.x > 0 ? bad.position.x - 6 : bad.position.x + 6;
}

const playTrial: Player<typeof levelsConfig> = (settings) => {
  const level = settings.level.id;
  let points = 0;
  let end: 'solved' | 'fail' | undefined;
  const gains: Partial<Record<keyof TennisEvents, number>> = {
    'correct:ball': POINTS.correct(level),
    'wrong:ball': POINTS.wrong(level),
    'take:bonus': POINTS.coin(level),
    'take:bomb': POINTS.bomb(level),
    'game:solved': POINTS.solved(level),
  };
  const tennis = new Tennis({
    fire(name, ..._) {
      // Events without an entry in `gains` bring no points.
      points += gains[name] ?? 0;
      if (name === 'game:solved') end = 'solved';
      if (name === 'game:fail') end = 'fail';
    },
    playSound() {},
  });
  tennis.startTrial(trialOf(settings));
  let seconds = 0;
  for (; !end && seconds < LIMIT_S; seconds += STEP_S) {
    const { racket } = tennis;
    const way = wantedPlace(tennis) - racket.position.x;
    // Half a unit a step, so a way of -3 moves the racket by -0.5 and a way of 0.2 by just 0.2.
    const reach = HAND_SPEED * STEP_S;
    racket.move(racket.position.x + Math.max(-reach, Math.min(way, reach)), DEPTH);
    tennis.update(STEP_S);
  }
  // A lost trial and one that ran out of time both earn nothing and name no operation, which fails
  // the first test.
  if (end !== 'solved') return { points: 0, seconds };
  return { points, seconds, operation: 'SUBLEVEL_UP' };
};

describe('the levels', () => {
  // Bombs and coins are drawn from the random source and not from the level's seed, so without
  // this the results would differ between runs.
  beforeEach(() => setRandomSource(seededSource(1)));

  it.each(positions)('level $name can be won', (position) => {
    expect(playTrial(settingsAt(position)).operation).toBe('SUBLEVEL_UP');
  });

  it.each(positions)('level $name: its target can be reached in a run', (position) => {
    expect(secondsToTarget(position, playTrial)).toBeLessThan(240);
  });

  it('have enough colors for their rings', () => {
    expect(checkLevels(levelsConfig)).toEqual([]);
    const [first] = levelsConfig.levels;
    // The first level has two colors, so asking for three rings must bring the message.
    const sublevels = [{ ...first.sublevels[0], total: 3 }];
    expect(checkLevels({ ...levelsConfig, levels: [{ ...first, sublevels }] })).toEqual([
      'level 1 sublevel 0: 3 rings need as many colors, not 2',
    ]);
  });
});
