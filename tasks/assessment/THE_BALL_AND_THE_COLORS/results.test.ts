/*
 * Checks the reported response time with its fallback and its cap, and then the raw data of looks
 * and of stalled runs. Each test starts from a run that is all but empty and fills in just the
 * part it is about, so the other values need no care.
 */
import { expect, it } from 'vitest';
import { type WordLook, buildRawData } from './raw-data';
import { buildResults } from './results';

/**
 * One look on the ball keeps the shares defined: with 0 inside and 0 outside the division would
 * give NaN.
 */
const LOOKS = { inside: 1, outside: 0, mouseDistances: [0], wordDistances: [], pressDistances: [] };
const word = { id: 'RED', colorId: 'RED', shouldPress: true } as const;

// Without a right answer the fallback of 900 is reported. The mean of 800 and 1001 stays unrounded
// at 900.5, and 9000 is cut to the cap.
it.each([
  { times: [], value: 900 },
  { times: [800, 1001], value: 900.5 },
  { times: [9000], value: 5894 },
])('reports $value ms for answers after $times ms', ({ times, value }) => {
  const answers = times.map((responseTime) => {
    const answer = { word, userAction: 'button', isCorrect: true } as const;
    return { ...answer, responseTime, reactionTime: responseTime };
  });
  const results = buildResults({ ...LOOKS, answers });
  expect(results.find(({ id }) => id === 'RTCORRECT021')).toMatchObject({ value });
});

const RUN = {
  seconds: 60,
  measuredSeconds: 56,
  wordLooks: [],
  spacebarLooks: [],
  frames: [],
  presented: [],
  answers: [],
};

/** The indices and values of looks at so many segments, the cursor further off in each. */
function wordData(segments: number): Record<string, number> {
  // Each look is 9 further to the left and 12 further down, which makes steps of 15: the third
  // look is at 82, 124, a distance of 30.
  const wordLooks = Array.from({ length: segments }, (_, i): WordLook => {
    const place = { ballX: 100, ballY: 100, mouseX: 100 - 9 * i, mouseY: 100 + 12 * i };
    return { wordIndex: i + 1, segmentIndex: i + 1, ...place };
  });
  const data = buildRawData({ ...RUN, wordLooks });
  // The number of the test is taken out of each id, which leaves names such as
  // `wordchange_x_mouse_003_rd`.
  return Object.fromEntries(data.map(({ id, value }) => [id.replace('_40021', ''), value]));
}

it('sums up where the cursor was after the words', () => {
  const band = 'wordchange_score_cursor_to_ball_tracking';
  // The sizes 0, 9, 18, 27, 36 and 45 have a mean of 22.5; the vertical ones, up to 60, have 30,
  // and the distances 37.5.
  const values = wordData(6);
  // Distances of 0, 15, 30, 45, 60 and 75.
  expect(values).toMatchObject({
    wordchange_x_mouse_003_rd: 82,
    wordchange_dist_horizontal_003_ic: -18,
    overall_wordchange_cursor_circle_distance_003_ic: 30,
    [`${band}_003_ic`]: 3,
    wordchange_dist_horizontal_3_ic: 18,
    wordchange_dist_horizontal_ic: 22.5,
    wordchange_dist_vertical_ic: 30,
    wordchange_overall_cursor_circle_distance_ic: 37.5,
    [`${band}_ic`]: 3,
    [`n_${band}_11_ic`]: 1,
    [`n_${band}_21_ic`]: 0,
    [`n_${band}_ic`]: 1,
    acc1_wordchange_1_ic: 1,
    acc1_wordchange_ic: 1 / 6,
  });
  // One segment without a word, and there is no mean band.
  expect(wordData(5)).toHaveProperty(`${band}_5_ic`, 4);
  expect(wordData(5)).not.toHaveProperty(`${band}_ic`);
});

it('leaves only the header of a run that has stalled', () => {
  const place = { ballX: 0, ballY: 0, mouseX: 0, mouseY: 0 };
  const frame = { segmentIndex: 6, timestamp: 100, timeDelta: 100, ...place };
  const count = (frameIndex: number) =>
    buildRawData({ ...RUN, frames: [{ ...frame, frameIndex }] }).length;
  // The four entries are the version, two durations and the number of frames. With 696 frames the
  // run is still within the limit and gets all its data.
  expect(count(697)).toBe(4);
  expect(count(696)).toBeGreaterThan(700);
});
