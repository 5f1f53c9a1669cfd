// @vitest-environment jsdom
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { Logger } from '../core/logger';
import type { Emitter } from '../core/emitter';
import { type TestGame, messages, play, press } from './testing';
import type { QuorvTutorial } from './tutorial';

// Plays tutorials on a test game and checks how a run starts, is held, ends and cleans up, how
// steps answer events, and what steps given as records do. A test adds steps, mostly starts the
// tutorial, sends board events and then plays frames, because outside the `direct` mode an answer
// waits in the queue for a frame. Step delays count the time of those frames, not that of the
// faked clock.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const anyEvent = () => true;

describe('a run', () => {
  it.each(['stack', 'single'] as const)(
    'plays level 1 sublevel 0 with the %s clock held, and brings the player back',
    (clock) => {
      const { game, tutorial } = play({ options: { clock } });
      tutorial.onStart = () => void game.steps.push('onStart');
      tutorial.onEnd = () => void game.steps.push('onEnd');
      tutorial.addSteps([{ do: () => game.steps.push('first step'), on: 'start' }]);
      // Without an event to wait for, this step is answered in the frame after it is entered, and
      // its `next()` finds no further step and so ends the tutorial.
      tutorial.addStep({ callback: () => tutorial.next() });
      game.levels.setScore(40);
      vi.advanceTimersByTime(5000);

      game.startTutorial();
      // `splice(0)` also empties the list, so the later check sees only what follows. The first
      // step is missing here because its answer is still queued.
      expect(game.steps.splice(0)).toEqual(['tutorial bar', 'level 1.0', 'onStart']);
      game.levels.setScore(99);
      vi.advanceTimersByTime(5000);
      game.run(3);
      // `end()` calls `onEnd` before it puts the points bar back and sets up the saved level;
      // games may rely on that order.
      expect(game.steps).toEqual(['first step', 'onEnd', 'points bar', 'level 2.0']);
      expect([game.isTutorial(), game.levels.getScore()]).toEqual([false, 40]);
      // Only the 5000 ms before the start count. The 5000 ms within the tutorial must not,
      // whichever kind of clock the task has.
      expect(game.timer?.getPlayedTime()).toBe(5000);
      vi.advanceTimersByTime(1000);
      expect(game.timer?.getPlayedTime()).toBe(6000);
    },
  );

  it('goes on at sublevel 1 when it began at its own place, and can be played again', () => {
    const { game, tutorial } = play({ state: { level: 1, sublevel: 0 } });
    tutorial.addSteps([{ explain: 'TEXT' }]);
    for (const again of [false, true]) {
      game.steps = [];
      // The first run left the player at sublevel 1, so the second has to be put back to the
      // tutorial's own place.
      if (again) game.levels.setLevel(1, 0);
      game.startTutorial();
      game.run();
      press();
      expect(game.steps.at(-1)).toBe('level 1.1');
    }
  });

  it('stands for as long as the host holds the game, whether that begins before or within it', () => {
    const { game, tutorial } = play();
    tutorial.addSteps([{ explain: 'TEXT' }]);
    game.pause('USER_PAUSED', true);
    game.startTutorial();
    game.run();
    // No frame gets through while the host holds the game, so the queued popup can't appear yet.
    expect([messages().length, game.frozen]).toEqual([0, true]);
    game.resume('USER_PAUSED', true);
    expect(game.frozen).toBe(false);

    game.pause('USER_PAUSED', true);
    game.endTutorial();
    // `end()` gives up only the tutorial's own reasons for pausing. The host's has to outlast it,
    // on the clock as well as on the game.
    expect([game.frozen, game.timer?.isPaused()]).toEqual([true, true]);
    game.resume('USER_PAUSED', true);
    expect([game.frozen, game.timer?.isPaused()]).toEqual([false, false]);
  });

  it('leaves nothing behind when it is skipped in the middle of a step', () => {
    const { game, tutorial } = play();
    tutorial.addSteps([{ explain: 'TEXT', on: 'start' }, { explain: 'TEXT' }]);
    game.startTutorial();
    game.run();
    expect([messages().length, game.frozen]).toEqual([1, true]);

    game.endTutorial();
    expect([messages().length, game.frozen, game.timer?.isPaused()]).toEqual([0, false, false]);
    // The first step waited for this event. It must find the step disarmed, and nothing may be
    // left to run in the frames after it.
    game.send('start');
    game.run(9);
    expect(messages()).toEqual([]);
  });

  it('takes everything along when the task is destroyed', () => {
    const { game, tutorial } = play();
    // Kept so that an event can still be sent straight to the board after the task is gone.
    const board = game.factory;
    const middle = vi.fn();
    tutorial.addSteps([{ explain: 'TEXT' }, { notice: 'TEXT', on: 'hint', first: middle }]);
    game.startTutorial();
    game.run();
    // The test page has a timer of its own for each change of the focus.
    vi.advanceTimersByTime(0);
    game.destroy();
    expect(document.getElementById('taskContainer')?.childElementCount).toBe(0);
    expect(vi.getTimerCount()).toBe(0);
    // The middle step listens outside the tutorial too, so `onDestroy` has to disarm all entries
    // and not just the numbered ones.
    board.dispatchEvent(new CustomEvent('factory:hint'));
    tutorial.onUpdate(16);
    expect(middle).not.toHaveBeenCalled();
  });
});

describe('a step', () => {
  it('asks again after each wrong event, and moves on after the right one', () => {
    const { game, tutorial } = play();
    const ask = vi.fn();
    const when = ({ detail }: CustomEvent) => detail === 'red';
    tutorial.addSteps([
      { ask: ['TEXT'], until: 'pressed', when, first: ask },
      { ask: [], until: 'dropped' },
    ]);
    game.startTutorial();
    game.run();
    game.send('pressed', 'green');
    game.run();
    // One prompt on entering the step and one after green; the step number stays 0.
    expect([ask.mock.calls.length, tutorial.tutorial_step_number]).toEqual([2, 0]);

    game.send('pressed', 'red');
    // This wrong event comes after the right one but before the frame that answers it. It must not
    // bring a third prompt.
    game.send('pressed', 'green');
    game.run();
    expect([ask.mock.calls.length, tutorial.tutorial_step_number]).toEqual([2, 1]);
    expect(messages()).toEqual([]);
  });

  it('runs one handler a frame, each once, and reports one that fails', () => {
    const { game, tutorial } = play();
    const steps: string[] = [];
    for (const name of ['a', 'b', 'c']) {
      const callback = () => {
        steps.push(name);
        if (name === 'b') throw new Error('No such flower');
      };
      tutorial.addStep({ callback, restriction: { middle: true, factoryEvent: 'hint' } });
    }
    game.send('hint');
    // Sending only queues the three handlers; none runs while the event is being delivered.
    expect(steps).toEqual([]);
    game.run(2);
    expect(steps).toEqual(['a', 'b']);
    // The failure of `b` is caught, so `c` still gets its frame, and the spare frames show that
    // nothing runs twice.
    game.run(9);
    expect(steps).toEqual(['a', 'b', 'c']);
    expect(Logger.print).toHaveBeenCalledWith(expect.stringContaining('No such flower'));
  });

  it('drops its late prompt when the player was quicker; what a middle step queued still runs', () => {
    const { game, tutorial } = play();
    const [late, middle] = [vi.fn(), vi.fn()];
    tutorial.addStep({
      callback: () => tutorial.next(),
      wrong: late,
      delay: { wrong: 600 },
      restriction: { factoryEvent: 'done', condition: anyEvent },
    });
    const restriction = { middle: true, factoryEvent: 'done' };
    tutorial.addStep({ callback: middle, restriction, delay: { callback: 600 } });
    game.startTutorial();
    game.send('done');
    // The late prompt is due at 600 ms, within these 40 frames of 16 ms. By then the answer to
    // `done` has changed the turn, so the prompt is dropped, while the middle handler has no turn
    // and survives the end of the tutorial.
    game.run(40);
    expect(game.isTutorial()).toBe(false);
    expect([late.mock.calls.length, middle.mock.calls.length]).toEqual([0, 1]);
  });

  it('waits in time of play, also where steps answer at once', () => {
    const { game, tutorial } = play({ options: { tutorial: 'direct' } });
    const run = vi.fn();
    tutorial.addSteps([{ do: run, delayMs: 500 }]);
    game.startTutorial();
    game.pause('USER_PAUSED', true);
    vi.advanceTimersByTime(2000);
    game.run(60);
    game.resume('USER_PAUSED', true);
    // The 60 frames under the pause counted for nothing. Now 31 frames make 496 ms, just short of
    // 500, and the next one makes 512.
    game.run(31);
    expect(run).not.toHaveBeenCalled();
    game.run();
    expect(run).toHaveBeenCalledOnce();
  });

  it('hears what the board sends while the step before is answered, but no event twice', () => {
    const { game, tutorial } = play({ options: { tutorial: 'direct' } });
    const wait = (event: string) => ({ ask: [], until: event });
    tutorial.addSteps([wait('turn'), wait('turn'), wait('move'), wait('end')]);
    game.startTutorial();
    game.send('turn');
    // In `direct` mode the second step becomes current while the first `turn` is still being
    // delivered. As the spent event it can't answer that step too, else this would be 2.
    expect(tutorial.tutorial_step_number).toBe(1);
    game.send('turn');
    game.send('move');
    expect(tutorial.tutorial_step_number).toBe(3);
  });

  it('with a save name runs once in a tutorial, whichever step carries the name', () => {
    const { game, tutorial } = play();
    const run = vi.fn();
    for (let i = 0; i < 2; i++) {
      tutorial.addStep({
        callback: run,
        metadata: { save_name: 'aim' },
        restriction: { middle: true, factoryEvent: 'hint' },
      });
    }
    // The first step takes the name, so the second is refused within the same delivery. The next
    // `hint` finds the name taken for both; only `reset()`, at the start of a tutorial, frees it.
    game.send('hint');
    game.run(4);
    game.send('hint');
    game.run(4);
    expect(run).toHaveBeenCalledOnce();
  });

  it('needs something to do', () => {
    const { tutorial } = play();
    expect(() => tutorial.addStep({} as never)).toThrow('Function step callback is not defined');
    // The check comes before the step is put in either list, so a refused step leaves no gap in
    // the numbering.
    expect(tutorial.total_steps).toBe(0);
  });
});

describe('steps as data', () => {
  it('wait only for events that the board has: no other would ever come', () => {
    interface Pond extends TestGame {
      factory: Emitter<{ 'factory:right': void; 'trial:right': void }>;
    }
    const { game, tutorial } = play();
    // Only the type changes, for the compiler to check event names without their prefix. The
    // misspelt steps are really added, and an expected error that doesn't occur fails the type
    // check.
    const pond = tutorial as unknown as QuorvTutorial<Pond>;
    pond.addSteps([{ ask: [], until: 'right' }]);
    // @ts-expect-error -- misspelt
    pond.addSteps([{ ask: [], until: 'rigth' }]);
    // @ts-expect-error -- misspelt
    pond.addStep({ callback() {}, restriction: { factoryEvent: ['right', 'rigth'] } });
    game.startTutorial();
    game.send('right');
    game.run();
    // The second step waits for the misspelt name, so this event leaves the number at 1.
    game.send('right');
    game.run();
    expect(tutorial.tutorial_step_number).toBe(1);
  });

  it('holds the clock, or the game too, for a thing that it points out', () => {
    const { game, tutorial } = play();
    const pointOut = { at: () => document.body, key: 'TEXT' };
    // The last step keeps the tutorial going, so that the final check sees the holds released by
    // the button and not by `end()`.
    tutorial.addSteps([
      { pointOut, hold: 'clock' },
      { pointOut, hold: 'game' },
      { ask: [], until: 'end' },
    ]);
    game.startTutorial();
    game.run();
    expect([game.timer?.isPaused(), game.frozen]).toEqual([true, false]);
    press();
    game.run();
    expect([game.timer?.isPaused(), game.frozen]).toEqual([true, true]);
    press();
    expect([game.timer?.isPaused(), game.frozen]).toEqual([false, false]);
  });

  it('goes on by itself when what carries the button has nothing to point at', () => {
    const { game, tutorial } = play();
    // An element outside the document has no place on the page. Holding the game for it would
    // leave no button to let it go.
    const gone = { at: () => document.createElement('i'), key: 'TEXT' };
    tutorial.addSteps([
      { pointOut: gone, hold: 'game' },
      { ask: [], until: 'end' },
    ]);
    game.startTutorial();
    game.run();
    expect([tutorial.tutorial_step_number, game.frozen]).toEqual([1, false]);
  });

  it('shows messages for a time of play', () => {
    const { game, tutorial } = play();
    tutorial.addSteps([
      { show: ['TEXT'], forMs: 160 },
      { ask: [], until: 'end' },
    ]);
    game.startTutorial();
    game.run(10);
    expect(messages()).toEqual(['Text']);
    // The message appears in the first frame, at 16 ms, so its 160 ms are over at 176 ms, in the
    // eleventh frame.
    game.run();
    expect([messages().length, tutorial.tutorial_step_number]).toEqual([0, 1]);
  });

  it('gives a notice in play, once', () => {
    const { game, tutorial } = play();
    const when = () => !tutorial.hasStarted();
    tutorial.addSteps([
      { notice: 'TEXT', on: 'jam', when, once: true },
      { ask: [], until: 'end' },
    ]);
    game.startTutorial();
    // Refused by `when`, since the tutorial is running. This must not use up the one showing that
    // `once` allows.
    game.send('jam');
    game.run();
    expect(messages()).toEqual([]);
    game.endTutorial();
    game.send('jam');
    game.run();
    expect(messages()).toEqual(['Text']);
    press();
    game.send('jam');
    game.run();
    expect([messages().length, game.frozen]).toEqual([0, false]);
  });
});
