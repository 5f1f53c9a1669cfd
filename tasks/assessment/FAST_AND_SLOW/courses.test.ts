/*
 * Runs the courses of all items in the game's own steps and checks that the balls stay in the
 * field and keep their speed, and that the questions fit the speeds. Fixed seeds make the random
 * courses repeatable, so a failure can be found again by the seed in its message.
 */
import { expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { STEP_MS } from '#task-framework/game/frame-steps';
import { FIELD, startCourse } from './courses';
import { type Ball, LEVELS, questionOf } from './items';

/** The places of a ball, step by step, and the length of its way. */
function follow(ball: Ball, ms: number) {
  const course = startCourse(ball);
  // Copied, because a course changes the same point with each move.
  const at = [{ ...course.at }];
  let way = 0;
  for (let time = 0; time < ms; time += STEP_MS) {
    const { x, y } = course.at;
    course.move(STEP_MS);
    way += Math.hypot(course.at.x - x, course.at.y - y);
    at.push({ ...course.at });
  }
  return { at, way };
}

it('keeps every ball in the field and at its speed until its item ends', () => {
  for (let seed = 0; seed < 10; seed++) {
    setRandomSource(seededSource(seed));
    // Items without a time limit are followed until their buttons come.
    LEVELS.forEach(({ balls, timerAnswerNow, timerMaxTimer = timerAnswerNow }, index) => {
      for (const ball of balls) {
        // The first item's red ball, at 100 a second for 15 s, should cover about 1500 units.
        const { at, way } = follow(ball, timerMaxTimer);
        const name = `item ${index + 1}, ${ball.pattern}, seed ${seed}`;
        // Edges and bends cut a little off.
        expect(way / ((ball.speed * timerMaxTimer) / 1000), name).toBeGreaterThan(0.99);
        for (const [axis, end] of [
          ['x', FIELD.width],
          ['y', FIELD.height],
        ] as const) {
          const places = at.map((point) => point[axis]);
          expect(Math.min(...places), name).toBeGreaterThanOrEqual(0);
          expect(Math.max(...places), name).toBeLessThanOrEqual(end);
        }
      }
    });
  }
  setRandomSource();
});

it('asks for the right ball by its rank, which is not always the first', () => {
  // `flatMap` takes off one level of brackets, so the inner pair stays whole and the usual
  // questions vanish.
  const others = LEVELS.map(questionOf).flatMap((question, index) =>
    question === 'FASTEST' ? [] : [[index + 1, question]],
  );
  expect(others).toEqual([
    [9, 'SECOND_FASTEST'],
    [11, 'THIRD_FASTEST'],
  ]);
});
