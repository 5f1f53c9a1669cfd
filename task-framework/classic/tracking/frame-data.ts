/*
 * Turns the sampled frames of a tracking run into named raw data. Each sample is first measured
 * against the one before it, which gives the offset from ball to cursor, its band, and whether the
 * cursor moved or swerved. The measured list is then read several times: for values per frame, and
 * for sums, band shares and swerve sizes per segment and for the whole run. Samples must come in
 * the order of time, since motion and swerves depend on the neighbour.
 */
import type { RawData } from '../first-generation/results';

/** Where ball and cursor were at one moment. */
export interface Places {
  ballX: number;
  ballY: number;
  mouseX: number;
  mouseY: number;
}

/** One of the frames that are looked at. */
export interface FrameSample extends Places {
  /** From 1, with gaps where the machine was too slow. */
  frameIndex: number;
  /** From 1 to 6; 0 when the ball's first segment wasn't known yet. */
  segmentIndex: number;
  /** Milliseconds since the tracking began. */
  timestamp: number;
  /** Milliseconds since the sample before. */
  timeDelta: number;
}

/**
 * Cursor minus ball, so a negative `horizontal` means that the cursor is left of the ball.
 */
interface Offset {
  /** From the ball to the cursor, with its sign. */
  horizontal: number;
  vertical: number;
  distance: number;
  band: Band;
}

interface MeasuredFrame extends FrameSample, Offset {
  /**
   * Tells of the cursor alone: a ball that moves past a resting cursor leaves this false. The
   * first frame has nothing to compare with and counts as standing.
   */
  isMoving: boolean;
  /** How far the cursor has strayed since the sample before. */
  horizontalSwerve: number;
  /**
   * The change of the offset, not of the cursor's place. With offsets of -20 and then -80 it is
   * 60, even if only the ball moved.
   */
  verticalSwerve: number;
}

/**
 * Segment 0 is left out, so frames that carry it enter the values of the whole run only.
 */
export const SEGMENTS = [1, 2, 3, 4, 5, 6];
const BANDS = [1, 2, 3, 4] as const;
export type Band = (typeof BANDS)[number];

/** Longer data means that the run stalled: it can't be compared with others. */
export const MOST_FRAMES = 696;
/**
 * A swerve has to be larger than this; a change of exactly 42 is none.
 */
const SWERVE = 42;

/** How close the cursor was, from 1 (on the ball) to 4 (off it). */
function bandOf(distance: number): Band {
  // The first two bands include their upper end, the third doesn't: 14 is still band 1 and 28 band
  // 2, but 42 is already band 4.
  if (distance <= 14) return 1;
  if (distance <= 28) return 2;
  return distance < 42 ? 3 : 4;
}

export function offsetIn({ ballX, ballY, mouseX, mouseY }: Places): Offset {
  const horizontal = mouseX - ballX;
  const vertical = mouseY - ballY;
  const distance = Math.hypot(horizontal, vertical);
  return { horizontal, vertical, distance, band: bandOf(distance) };
}

/**
 * Gives 0 for an empty list, so an empty segment has a time of 0 and its rates become 0 / 0, not a
 * number.
 */
export const sum = (values: readonly number[]) => values.reduce((total, value) => total + value, 0);
/** Not a number when there are no values. */
export const mean = (values: readonly number[]) => sum(values) / values.length;

/** Adds what the frames of a tracking test tell: first each frame, then its six segments and the whole. */
export function addFrameData(data: RawData, samples: readonly FrameSample[]): void {
  const frames = measureFrames(samples);
  addItems(data, frames);
  addSummaries(data, frames);
  addBands(data, frames);
  addSwerveSizes(data, frames);
}

function measureFrames(samples: readonly FrameSample[]): MeasuredFrame[] {
  const frames: MeasuredFrame[] = [];
  for (const sample of samples) {
    // The sample before in the list, even across a gap in the indexes or a change of segment:
    // frame 3 is compared with frame 1 when 2 is missing.
    const before = frames.at(-1);
    const offset = offsetIn(sample);
    // With no frame before, the offset is compared with 0. A run that begins with the cursor 50 to
    // the side of the ball therefore starts with a horizontal swerve of 50.
    frames.push({
      ...sample,
      ...offset,
      isMoving:
        before !== undefined &&
        (before.mouseX !== sample.mouseX || before.mouseY !== sample.mouseY),
      horizontalSwerve: Math.abs(offset.horizontal - (before?.horizontal ?? 0)),
      verticalSwerve: Math.abs(offset.vertical - (before?.vertical ?? 0)),
    });
  }
  return frames;
}

function addItems(data: RawData, frames: readonly MeasuredFrame[]): void {
  // Items are numbered by `frameIndex`, not by their place in the list, so the values of one frame
  // share a number even when frames are missing.
  const add = (name: string, read: (frame: MeasuredFrame) => number, of = frames) =>
    of.forEach((frame) => data.item(name, frame.frameIndex, read(frame)));
  const yes = (is: boolean) => (is ? 1 : 2);
  const strayed = (axis: 'verticalSwerve' | 'horizontalSwerve') =>
    frames.filter((frame) => frame[axis] > SWERVE);

  add('frame_index', ({ frameIndex }) => frameIndex);
  const sampled = new Set(frames.map(({ frameIndex }) => frameIndex));
  // Goes through every index up to the last one sampled, as the gaps have to be reported too:
  // frames 1, 3 and 4 give 1, 2, 1, 1. Without samples it doesn't run at all.
  for (let i = 1; i <= (frames.at(-1)?.frameIndex ?? 0); i++) {
    data.item('frame_sampled', i, yes(sampled.has(i)));
  }
  add('frame_cursor_motion', ({ isMoving }) => yes(isMoving));
  add('frame_segment', ({ segmentIndex }) => segmentIndex);
  add('frame_x_mouse', ({ mouseX }) => mouseX);
  add('frame_y_mouse', ({ mouseY }) => mouseY);
  add('frame_x_circle', ({ ballX }) => ballX);
  add('frame_y_circle', ({ ballY }) => ballY);
  add('dis_horizontal', ({ horizontal }) => horizontal);
  add('dis_vertical', ({ vertical }) => vertical);
  add('overall_cursor_circle_distance', ({ distance }) => distance);
  add('score_cursor_to_ball_tracking', ({ band }) => band);
  add('frame_time', ({ timestamp }) => timestamp);
  add('vertical_swerve', ({ verticalSwerve }) => yes(verticalSwerve > SWERVE));
  add('horizontal_swerve', ({ horizontalSwerve }) => yes(horizontalSwerve > SWERVE));
  // Only frames with a swerve get a size; for the others the item is absent, not 0.
  add('size_vertical_swerve', ({ verticalSwerve }) => verticalSwerve, strayed('verticalSwerve'));
  add(
    'size_horizontal_swerve',
    ({ horizontalSwerve }) => horizontalSwerve,
    strayed('horizontalSwerve'),
  );
}

type Measure = (frames: readonly MeasuredFrame[]) => number;

export const inSegment = <T extends { segmentIndex: number }>(
  items: readonly T[],
  segment: number,
) => items.filter(({ segmentIndex }) => segmentIndex === segment);

/** One value for each segment, then one for all. */
export function addForSegments<T extends { segmentIndex: number }>(
  data: RawData,
  name: string,
  items: readonly T[],
  measure: (items: readonly T[]) => number,
): void {
  for (const segment of SEGMENTS) {
    // An empty segment is measured like any other, so `measure` has to cope with an empty list.
    // Means then hand on a value that is not a number.
    data.index(`${name}_${segment}`, measure(inSegment(items, segment)));
  }
  // Measured from all items again, not put together from the segments: a mean here weighs each
  // frame alike, and frames of segment 0 count.
  data.index(name, measure(items));
}

function addSummaries(data: RawData, frames: readonly MeasuredFrame[]): void {
  const add = (name: string, measure: Measure) => addForSegments(data, name, frames, measure);
  // The whole time since the sample before goes to the segment and state of motion of the later
  // frame, also where the ball changed segments in between.
  const time: Measure = (list) => sum(list.map(({ timeDelta }) => timeDelta));
  const moving = (list: readonly MeasuredFrame[]) => list.filter(({ isMoving }) => isMoving);
  const standing = (list: readonly MeasuredFrame[]) => list.filter(({ isMoving }) => !isMoving);
  const vertical: Measure = (list) =>
    list.filter(({ verticalSwerve }) => verticalSwerve > SWERVE).length;
  const horizontal: Measure = (list) =>
    list.filter(({ horizontalSwerve }) => horizontalSwerve > SWERVE).length;
  // Swerves per second from milliseconds: 2 swerves in 200 ms make 10.
  const verticalRate: Measure = (list) => (1000 * vertical(list)) / time(list);
  const horizontalRate: Measure = (list) => (1000 * horizontal(list)) / time(list);

  add('n_frames_sampled', (list) => list.length);
  add('n_vertical_swerve', vertical);
  add('n_horizontal_swerve', horizontal);
  data.index('n_swerve', vertical(frames) + horizontal(frames));
  add('sampled_time', time);
  add('sampled_time_moving', (list) => time(moving(list)));
  add('sampled_time_standing', (list) => time(standing(list)));
  add('vertical_swerve_second', verticalRate);
  add('horizontal_swerve_second', horizontalRate);
  // The mean of both rates, not their total: 4 and 0 a second give 2.
  data.index('swerve_second', (verticalRate(frames) + horizontalRate(frames)) / 2);
  add('n_stand', (list) => standing(list).length);
  add('n_move', (list) => moving(list).length);
  // Signs are dropped before the mean, or offsets above and below the ball would cancel out: -20
  // and -80 give 50, and so would 20 and -80.
  add('dist_vertical', (list) => mean(list.map((frame) => Math.abs(frame.vertical))));
  add('dist_horizontal', (list) => mean(list.map((frame) => Math.abs(frame.horizontal))));
  add('overall_cursor_circle_distance', (list) => mean(list.map(({ distance }) => distance)));
}

function addBands(data: RawData, frames: readonly MeasuredFrame[]): void {
  const score = 'score_cursor_to_ball_tracking';
  const counts = (list: readonly MeasuredFrame[]) =>
    BANDS.map((band) => list.filter((frame) => frame.band === band).length);

  for (const segment of SEGMENTS) {
    const list = inSegment(frames, segment);
    const inBands = counts(list);
    // Segment and band stand side by side in the name: `_23` is band 3 in segment 2.
    BANDS.forEach((band, i) => data.index(`n_${score}_${segment}${band}`, inBands[i]));
    data.index(`n_${score}_${segment}`, sum(inBands));
    BANDS.forEach((band, i) =>
      data.index(`${score}_${segment}${band}`, (100 * inBands[i]) / list.length),
    );
    // Every frame falls into exactly one band, so this is 100 for a segment with frames and not a
    // number for an empty one.
    data.index(`${score}_${segment}`, (100 * sum(inBands)) / list.length);
  }
  // Counted from all frames, so those of segment 0 are in these shares as well.
  const inBands = counts(frames);
  BANDS.forEach((band, i) => data.index(`n_${score}_all_${band}`, inBands[i]));
  BANDS.forEach((band, i) =>
    data.index(`${score}_all_${band}`, (100 * inBands[i]) / frames.length),
  );
}

function addSwerveSizes(data: RawData, frames: readonly MeasuredFrame[]): void {
  const axes = { vertical: 'verticalSwerve', horizontal: 'horizontalSwerve' } as const;
  // Frames without a swerve are taken out first: the means and deviations describe the swerves
  // alone and have no value where there were none.
  const sizes = (list: readonly MeasuredFrame[], axis: (typeof axes)[keyof typeof axes]) =>
    list.map((frame) => frame[axis]).filter((size) => size > SWERVE);

  for (const [name, axis] of Object.entries(axes)) {
    addForSegments(data, `swerve_${name}_size`, frames, (list) => mean(sizes(list, axis)));
  }
  // A loop of its own, which puts the deviations of both axes after the sizes of both axes in the
  // data.
  for (const [name, axis] of Object.entries(axes)) {
    addForSegments(data, `stdev_swerve_${name}`, frames, (list) => deviation(sizes(list, axis)));
  }
}

function deviation(values: readonly number[]): number {
  const middle = mean(values);
  // Divides by the number of values, not by one less: 62 and 60 have the mean 61 and a deviation
  // of 1, and a single swerve gives 0.
  return Math.sqrt(mean(values.map((value) => (value - middle) ** 2)));
}
