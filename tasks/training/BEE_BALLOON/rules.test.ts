/*
 * Tests the colour rules and the point reports without a scene. Most colour tests build a round by
 * hand and run pops or lost lives on it, while the points tests drive a tracker through a clock
 * that is advanced by hand. All random draws come from one seeded source, so a run can be
 * repeated.
 */
import { beforeAll, describe, expect, it } from 'vitest';
import { EngineClock } from '#task-framework/core/engine-clock';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { type Points, PointsTracker } from './points-tracker';
import { COLORS, type Color, type Round, newRound, popBalloon, startOver } from './rules';

beforeAll(() => {
  setRandomSource(seededSource(3));
  // Vitest calls the returned function after the last test here.
  return () => setRandomSource();
});

const options = { colors: COLORS, useColors: true, changeColors: false, resetBalloons: false };

const roundOf = (balloons: Color[], beeColor: Color, more: Partial<Round> = {}): Round => ({
  options,
  balloons,
  beeColor,
  remainingColors: COLORS,
  ...more,
});

describe('the colours', () => {
  it('all come, and the bee has one of them', () => {
    // With four balloons and four colours each colour must come exactly once.
    for (let time = 0; time < 200; time++) {
      const { balloons, beeColor } = newRound(options, 4);
      expect([...balloons].sort()).toEqual([...COLORS].sort());
      expect(balloons).toContain(beeColor);
    }
  });

  it('decide what the bee pops', () => {
    const round = roundOf(['red', 'blue', 'red'], 'red');
    // Index 1 is blue, so the red bee is refused; index 0 pops and is then refused because it is
    // empty. Red is left at index 2, so the bee stays red.
    expect([1, 0, 0].map((i) => popBalloon(round, i))).toEqual(['refused', 'popped', 'refused']);
    expect(round.beeColor).toBe('red');
    expect(popBalloon(round, 2)).toBe('popped');
    expect(round.beeColor).toBe('blue');
    expect(popBalloon(round, 1)).toBe('last');
    expect(round.beeColor).toBe('blue');
  });

  it('change after a lost life, and the bee never gets one that no balloon has', () => {
    for (let time = 0; time < 50; time++) {
      // If the new colours don't include violet, no unfinished colour is left and the bee takes
      // one that a balloon has.
      const round = roundOf(['red', 'red'], 'red', {
        options: { ...options, changeColors: true },
        remainingColors: ['violet'],
      });
      startOver(round);
      expect(round.balloons).toContain(round.beeColor);
    }
  });

  it('come back with the balloons, where the level says so', () => {
    const round = roundOf(['red', 'blue'], 'red');
    popBalloon(round, 0);
    startOver(round);
    expect(round.balloons).toEqual([undefined, 'blue']);
    round.options = { ...options, resetBalloons: true };
    startOver(round);
    expect(round.balloons.every(Boolean)).toBe(true);
  });
});

describe('the points', () => {
  const play = (run: (tracker: PointsTracker, pop: (count: number) => void) => void) => {
    const clock = new EngineClock();
    const reports: Points[] = [];
    const tracker = new PointsTracker(clock, (points) => reports.push(points));
    run(tracker, (count) => {
      for (let i = 0; i < count; i++) tracker.addPoint();
      clock.advance(300);
    });
    return reports;
  };

  it('are reported in groups', () => {
    expect(play((_, pop) => [3, 0, 1].forEach(pop))).toEqual([3, 1]);
  });

  it('are lost with a life while they wait, and all taken back with the last one', () => {
    const reports = play((tracker, pop) => {
      tracker.addPoint();
      tracker.removeLevelPoints();
      pop(3);
      tracker.addPoint();
      tracker.addPoint();
      // Takes back 3 reported and 2 waiting points, so -5; the lost life before had set the total
      // to 0.
      tracker.removeScenarioPoints();
      pop(0);
    });
    expect(reports).toEqual(['level', 3, -5]);
  });
});
