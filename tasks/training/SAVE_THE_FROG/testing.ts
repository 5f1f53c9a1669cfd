/*
 * Runs a climb on a clock of its own, in steps of a sixtieth of a second, and records its score
 * and events. A trial's values replace those of `PLAIN`, even where they are undefined. Each step
 * advances the clock first and then the climb.
 */
import { EngineClock } from '#task-framework/core/engine-clock';
import { Climb, type ClimbEvent, type SavedClimb, type Trial } from './climb';

export const STEP_S = 1 / 60;

const PLAIN: Trial = {
  levelId: 1,
  targetHeight: 1000,
  woodenlog: false,
  brokenrock: false,
  bird: 0,
  bat: 0,
  moss: 0,
  obstaclevelocity: 0.6,
  velocityvariation: 0,
  timebetweenobstacles: 500,
  cloudsOffset: 0,
};

interface Start extends Partial<Trial> {
  isTutorial?: boolean;
  save?: SavedClimb;
}

/** A climb without a picture, with its score and all that it told. */
export function startClimb({ isTutorial = false, save, ...trial }: Start = {}) {
  const run = { score: 0, events: [] as ClimbEvent[] };
  const clock = new EngineClock();
  const climb = new Climb(
    { ...PLAIN, ...trial },
    {
      clock,
      isTutorial,
      addPoints: (points) => (run.score = Math.max(0, run.score + points)),
      tell: (event) => run.events.push(event),
    },
    save,
  );
  // The generator starts paused; without this no piece would ever be scheduled.
  climb.generator.resume();
  const step = () => {
    clock.advance(1000 * STEP_S);
    climb.step(STEP_S);
  };
  /** Goes on until something holds, for a minute at most. */
  const until = (holds: () => boolean) => {
    for (let steps = 0; !holds(); steps++) {
      // 60 / STEP_S is 3600 steps, so a condition that never holds ends in an error, not an
      // endless loop.
      if (steps > 60 / STEP_S) throw new Error('It never happens');
      step();
    }
  };
  return {
    climb,
    run,
    step,
    until,
    wait: (ms: number) => {
      for (let passed = 0; passed < ms; passed += 1000 * STEP_S) step();
    },
  };
}
