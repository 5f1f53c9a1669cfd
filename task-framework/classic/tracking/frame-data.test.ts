/*
 * Checks the way from a run to its raw data in two halves. Simulated runs along the real ball path
 * show which frames `FrameSampler` picks at different speeds; then a few frames written by hand go
 * through `addFrameData`, so that every expected value can be worked out on paper. `dataOf` turns
 * the resulting list into an object, in which a value that was never stored reads as undefined.
 */
import { expect, it } from 'vitest';
import { RawData } from '../first-generation/results';
import { buildBallPath } from './ball-path';
import { type FrameSample, addFrameData } from './frame-data';
import { FrameSampler } from './frame-sampler';

/** The samples of a run whose 3364 steps take so long each. */
function run(stepMs: number): FrameSample[] {
  const path = buildBallPath({ x: 0, y: 0 });
  const sampler = new FrameSampler();
  // The ball moves on by 0.3 points a step: the last step, 3363, gives 1008.9 and so point 1008,
  // the last of the path.
  for (let step = 0; step < 3364; step++) {
    const timestamp = Math.round(10 * step * stepMs) / 10;
    sampler.look(timestamp, path[Math.floor(0.3 * step)], { x: 0, y: 0 });
  }
  return sampler.samples;
}

it('looks at 686 frames of a smooth run, twice as often in the last segment', () => {
  const samples = run(1000 / 60);
  const inSegments = [1, 2, 3, 4, 5, 6].map(
    (segment) => samples.filter(({ segmentIndex }) => segmentIndex === segment).length,
  );
  // The first and last legs take nearly equal time, about 12.4 s, yet give 124 and 251 samples.
  expect(inSegments).toEqual([124, 62, 125, 62, 62, 251]);
  // No gaps at this speed: the indexes run from 1 without a missing number.
  expect(samples.map(({ frameIndex }) => frameIndex)).toEqual(samples.map((_, i) => i + 1));
});

it('goes on counting when the run is slow', () => {
  // At 55 steps a second the same steps take about 61 s instead of 56, which leads past
  // `MOST_FRAMES`.
  expect(run(1000 / 55).at(-1)?.frameIndex).toBe(747);
});

/** Frame, segment, time since the frame before, and places of ball and cursor. */
const FRAMES = [
  [1, 1, 100, 100, 100, 114, 100],
  [3, 1, 200, 100, 100, 100, 142],
  [4, 2, 100, 100, 100, 60, 80],
  [5, 2, 100, 110, 160, 60, 80],
];

/** The values by name, without the test's code and the ending. */
function dataOf(frames: number[][]): Record<string, number> {
  const data = new RawData('0');
  let timestamp = 0;
  addFrameData(
    data,
    frames.map(([frameIndex, segmentIndex, timeDelta, ballX, ballY, mouseX, mouseY]) => {
      // `FRAMES` holds only the time since the frame before; the time since the start is added up
      // here, giving 100, 300, 400 and 500.
      timestamp += timeDelta;
      return { frameIndex, segmentIndex, timestamp, timeDelta, ballX, ballY, mouseX, mouseY };
    }),
  );
  return Object.fromEntries(
    data.list.map(({ id, value }) => [id.replace(/_0_(rd|ic)$/, ''), value]),
  );
}

it('tells of each frame where the cursor was', () => {
  const values = dataOf(FRAMES);
  // Frame 2 is missing from `FRAMES`, so its only value is the 2 for "not sampled". In the last
  // frame the cursor rests while the ball moves on: no motion, but a swerve from -20 to -80, which
  // is 60.
  const items = (name: string) => [1, 2, 3, 4, 5].map((frame) => values[`${name}_00${frame}`]);
  const none = undefined;
  expect({
    sampled: items('frame_sampled'),
    motion: items('frame_cursor_motion'),
    time: items('frame_time'),
    horizontal: items('dis_horizontal'),
    vertical: items('dis_vertical'),
    band: items('score_cursor_to_ball_tracking'),
    swerves: items('vertical_swerve'),
    sizes: items('size_vertical_swerve'),
  }).toEqual({
    sampled: [1, 2, 1, 1, 1],
    motion: [2, none, 1, 1, 2],
    time: [100, none, 300, 400, 500],
    horizontal: [14, none, 0, -40, -50],
    vertical: [0, none, 42, -20, -80],
    // Distances of 14 and 42 are the ends of their bands, and a swerve of 42 is none yet.
    band: [1, none, 4, 4, 4],
    swerves: [2, none, 2, 1, 1],
    sizes: [none, none, none, 62, 60],
  });
});

it('sums up the segments and the whole run', () => {
  const values = dataOf(FRAMES);
  // Segment 3 has no frames: its counts and times are 0, while its means and rates have no value
  // at all. The empty ending stands for the whole run.
  const sums = (name: string) => ['_1', '_2', '_3', ''].map((end) => values[name + end]);
  const none = undefined;
  expect({
    frames: sums('n_frames_sampled'),
    moving: sums('sampled_time_moving'),
    standing: sums('sampled_time_standing'),
    swerveRate: sums('vertical_swerve_second'),
    vertical: sums('dist_vertical'),
    swerveSize: sums('swerve_vertical_size'),
    swerveSpread: sums('stdev_swerve_vertical'),
    horizontalSize: sums('swerve_horizontal_size'),
  }).toEqual({
    frames: [2, 2, 0, 4],
    moving: [200, 100, 0, 300],
    standing: [100, 100, 0, 200],
    swerveRate: [0, 10, none, 4],
    vertical: [21, 50, none, 35.5],
    swerveSize: [none, 61, none, 61],
    swerveSpread: [none, 1, none, 1],
    horizontalSize: [none, none, none, none],
  });
  // Two vertical swerves and no horizontal one. The rates are 4 and 0 a second, and their mean is
  // 2.
  expect([values.n_swerve, values.swerve_second]).toEqual([2, 2]);
  const score = 'score_cursor_to_ball_tracking';
  const bands = [
    `n_${score}_14`,
    `${score}_14`,
    `${score}_1`,
    `n_${score}_all_4`,
    `${score}_all_4`,
  ];
  // In `_14` the first digit is the segment and the second the band: one of the two frames in
  // segment 1 is in band 4, thus 50 percent.
  expect(bands.map((name) => values[name])).toEqual([1, 50, 100, 3, 75]);
});

it('counts a frame before the first segment in the whole run only', () => {
  // Segment 0 is stored with the frame itself but belongs to none of the six sums, so segment 1
  // keeps only frame 3.
  const values = dataOf([[1, 0, 100, 0, 0, 0, 0], ...FRAMES.slice(1)]);
  expect([values.frame_segment_001, values.n_frames_sampled, values.n_frames_sampled_1]).toEqual([
    0, 4, 1,
  ]);
});
