/*
 * Feeds frame times to the step counter as displays of several rates would deliver them, and
 * checks that play keeps to 60 steps a second.
 */
import { describe, expect, it } from 'vitest';
import { FrameSteps } from './frame-steps';

/** Steps in each of `count` frames of a display whose frames jitter by up to a millisecond. */
function stepsPerFrame(hertz: number, count: number): number[] {
  const steps = new FrameSteps();
  let last = 0;
  return Array.from({ length: count }, (_, frame) => {
    // Shifts frames by -1, 0 and 1 ms in turn, so at 60 Hz they last about 17.7, 17.7 and 14.7 ms.
    const now = ((frame + 1) * 1000) / hertz + (frame % 3) - 1;
    steps.add(now - last);
    last = now;
    return steps.due;
  });
}

describe('steps of play', () => {
  it('are one per frame on a common display, however uneven its frames', () => {
    expect(new Set(stepsPerFrame(60, 600))).toEqual(new Set([1]));
  });

  it.each([30, 60, 75, 120, 144])('are 60 a second at %i Hz', (hertz) => {
    const total = stepsPerFrame(hertz, hertz * 10).reduce((sum, due) => sum + due, 0);
    expect(Math.abs(total - 600)).toBeLessThanOrEqual(1);
  });

  it('make up for a tenth of a second at most, and stop when one of them pauses the game', () => {
    const steps = new FrameSteps();
    steps.add(5000);
    let run = 0;
    steps.run(
      () => run++,
      () => false,
    );
    // 5000 ms count as 100; with the half step in hand that makes 6.5 steps, so 6 are due.
    expect(run).toBe(6);
    steps.run(
      () => run++,
      () => run === 8,
    );
    // `run` leaves `due` at 6, so the second call starts afresh and is held after two steps.
    expect(run).toBe(8);
  });
});
