import { describe, expect, it, vi } from 'vitest';
import { circ } from './easings';
import { EngineClock } from './engine-clock';

const STEP_MS = 1000 / 60;

function play(clock: EngineClock, ms: number) {
  for (let steps = Math.round(ms / STEP_MS); steps > 0; steps--) clock.advance(STEP_MS);
}

describe('engine clock', () => {
  it('runs what falls into a step in order of its time, and each at its step', () => {
    const clock = new EngineClock();
    const seen: string[] = [];
    clock.after(508, () => seen.push('b'));
    clock.after(500, () => seen.push('a'));
    clock.every(200, () => seen.push('loop'));
    play(clock, 500);
    expect(seen).toEqual(['loop', 'loop', 'a']);
    play(clock, STEP_MS);
    expect(seen).toEqual(['loop', 'loop', 'a', 'b']);
  });

  it('keeps a move on its way that begins within the rounding of a step', () => {
    const clock = new EngineClock();
    const tile = { angle: 0 };
    clock.tween(tile, { angle: 25 }, 250, { ease: circ.out, yoyo: true, repeat: 20 });
    for (let step = 0; step < 600; step++) {
      clock.advance(STEP_MS);
      expect(tile.angle).not.toBeNaN();
    }
  });

  it('gives a delay of none to the next step, not to this one without end', () => {
    const clock = new EngineClock();
    let runs = 0;
    const again = () => {
      runs++;
      clock.after(0, again);
    };
    again();
    play(clock, 50);
    expect(runs).toBe(4);
  });

  it('keeps the interval of a loop until its next call when it changes', () => {
    const clock = new EngineClock();
    const times: number[] = [];
    const loop = clock.every(100, () => times.push(Math.round(clock.ms)));
    play(clock, 150);
    loop.interval = 300;
    play(clock, 450);
    expect(times).toEqual([100, 200, 500]);
  });

  it('hands the rest of a step from one tween to the next', () => {
    const clock = new EngineClock();
    const ball = { x: 0, y: 0 };
    clock.tween(ball, { x: 10 }, 25, {
      onEnd: () => void clock.tween(ball, { y: 100 }, 100),
    });
    play(clock, 50);
    expect(ball.x).toBe(10);
    expect(ball.y).toBeCloseTo(25);
  });

  it('takes a tween there and back as often as asked, from where its object is when it begins', () => {
    const clock = new EngineClock();
    const lamp = { alpha: 0 };
    let ends = 0;
    clock.tween(lamp, { alpha: 1 }, 100, {
      delay: 100,
      yoyo: true,
      repeat: 1,
      onEnd: () => ends++,
    });
    lamp.alpha = 0.5;
    play(clock, 150);
    expect(lamp.alpha).toBeCloseTo(0.75);
    play(clock, 100);
    expect(lamp.alpha).toBeCloseTo(0.75);
    play(clock, 250);
    expect([lamp.alpha, ends]).toEqual([0.5, 1]);
  });

  it('removes all of a trial at once, even from inside, and leaves the rest alone', () => {
    const clock = new EngineClock();
    const trial = clock.branch();
    const seen: string[] = [];
    clock.after(100, () => seen.push('task'));
    trial.after(50, () => {
      trial.removeAll();
      trial.after(30, () => seen.push('next trial'));
    });
    trial.after(50, () => seen.push('removed'));
    trial.every(50, () => seen.push('removed'));
    play(clock, 200);
    expect(seen).toEqual(['next trial', 'task']);

    trial.after(10, () => seen.push('removed'));
    trial.destroy();
    play(clock, 100);
    expect(seen).toHaveLength(2);
  });

  it('counts only while it runs', () => {
    const clock = new EngineClock();
    const dial = clock.branch();
    play(clock, 100);
    dial.stop();
    play(clock, 100);
    dial.start();
    play(clock, 100);
    expect(dial.ms).toBeCloseTo(200);
  });

  it('goes on after a call that fails, makes a repeated one again, and tells the page once', () => {
    const tell = vi.spyOn(globalThis, 'queueMicrotask').mockImplementation(() => {});
    const clock = new EngineClock();
    const trial = clock.branch();
    const seen: string[] = [];
    const fail = (name: string) => () => {
      seen.push(name);
      throw new Error('Lost its picture');
    };
    trial.after(50, fail('once'));
    trial.every(100, fail('again'));
    trial.tween({ x: 0 }, { x: 1 }, 20, { onUpdate: fail('move') });
    play(clock, 20);
    trial.after(200, () => seen.push('later'));
    play(clock, 230);
    expect(seen).toEqual(['move', 'move', 'once', 'again', 'again', 'later']);
    expect(tell).toHaveBeenCalledOnce();
    tell.mockRestore();
  });
});
