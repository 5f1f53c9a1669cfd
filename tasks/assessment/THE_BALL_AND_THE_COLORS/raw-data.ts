/*
 * Turns a run into a flat list of named values. The header is written first, and a run with too
 * many frames ends there. Otherwise the looks after words and after presses take the same path:
 * values for each look, then means for the segments, then the bands. Frames and words follow
 * through shared helpers, and all of them write into one `RawData`, whose list is returned.
 */
import type { WordAnswer } from '#task-framework/classic/colour-words/answers';
import { addWordData } from '#task-framework/classic/colour-words/raw-data';
import type { ColourWord } from '#task-framework/classic/colour-words/words';
import { RawData, itemNumber } from '#task-framework/classic/first-generation/results';
import {
  type FrameSample,
  MOST_FRAMES,
  type Places,
  SEGMENTS,
  addForSegments,
  addFrameData,
  inSegment,
  mean,
  offsetIn,
} from '#task-framework/classic/tracking/frame-data';

/** Where ball and cursor were a moment after a word had come, or after the space bar had been pressed. */
export interface WordLook extends Places {
  /** From 1, as `segmentIndex`. */
  wordIndex: number;
  /**
   * Decides which segment's mean the look goes into.
   */
  segmentIndex: number;
}

export interface RawRun {
  /** Seconds since the host started the test, and since the ball moves. */
  seconds: number;
  measuredSeconds: number;
  wordLooks: readonly WordLook[];
  spacebarLooks: readonly WordLook[];
  /**
   * In the order they were taken, as the last one tells the number of frames.
   */
  frames: readonly FrameSample[];
  presented: readonly ColourWord[];
  answers: readonly WordAnswer[];
}

const VERSION = 2021.1;

/** The raw data of a run. One that has stalled leaves no more than the header. */
export function buildRawData(run: RawRun): RawData['list'] {
  // The index of the last sample counts, not the length of the list. A run without samples has 0
  // frames and passes the limit below.
  const frames = run.frames.at(-1)?.frameIndex ?? 0;
  const data = new RawData('40021');
  data.value('version', VERSION);
  data.value('task_duration', run.seconds);
  data.value('measure_duration', run.measuredSeconds);
  data.value('number_of_frames', frames);
  if (frames > MOST_FRAMES) return data.list;

  addLooks(data, 'wordchange', run.wordLooks);
  addLooks(data, 'spacebar', run.spacebarLooks);
  addFrameData(data, run.frames);
  addWordData(data, run.presented, run.answers);
  return data.list;
}

function addLooks(data: RawData, event: string, looks: readonly WordLook[]): void {
  // Adds the offsets to each look. With the ball at 100, 100 and the cursor at 82, 124,
  // `horizontal` is -18 and `distance` is 30.
  const items = looks.map((look) => ({ ...look, ...offsetIn(look) }));
  type Item = (typeof items)[number];
  // One entry for each look, with the number of its word in the id. A word without a look leaves a
  // gap in the numbers, not an empty value.
  const add = (name: string, read: (item: Item) => number) =>
    items.forEach((item) => data.item(`${event}_${name}`, item.wordIndex, read(item)));
  // The same numbering, but the id ends in `_ic` instead of `_rd`: these values are derived, those
  // of `add` are as noted.
  const addIndex = (name: string, read: (item: Item) => number) =>
    items.forEach((item) => data.index(`${name}_${itemNumber(item.wordIndex)}`, read(item)));
  // One mean for each segment and one over all looks.
  const addMean = (name: string, read: (item: Item) => number) =>
    addForSegments(data, `${event}_${name}`, items, (list) => mean(list.map(read)));

  add('index', ({ wordIndex }) => wordIndex);
  add('segment', ({ segmentIndex }) => segmentIndex);
  add('x_mouse', ({ mouseX }) => mouseX);
  add('y_mouse', ({ mouseY }) => mouseY);
  add('x_circle', ({ ballX }) => ballX);
  add('y_circle', ({ ballY }) => ballY);
  addIndex(`${event}_dist_horizontal`, ({ horizontal }) => horizontal);
  addIndex(`${event}_dist_vertical`, ({ vertical }) => vertical);
  addIndex(`overall_${event}_cursor_circle_distance`, ({ distance }) => distance);
  addIndex(`${event}_score_cursor_to_ball_tracking`, ({ band }) => band);

  // Means take the size alone, since offsets of -18 and 18 would cancel out to 0. The entries for
  // single looks above keep their sign.
  addMean('dist_horizontal', ({ horizontal }) => Math.abs(horizontal));
  addMean('dist_vertical', ({ vertical }) => Math.abs(vertical));
  addMean('overall_cursor_circle_distance', ({ distance }) => distance);
  addBands(data, event, items);
}

function addBands(
  data: RawData,
  event: string,
  items: readonly { segmentIndex: number; band: number }[],
): void {
  const score = `${event}_score_cursor_to_ball_tracking`;
  const meanBand = (list: typeof items) => mean(list.map(({ band }) => band));
  const countBest = (list: typeof items) => list.filter(({ band }) => band === 1).length;
  const segments = SEGMENTS.map((segment) => inSegment(items, segment));

  segments.forEach((list, i) => data.index(`${score}_${i + 1}`, meanBand(list)));
  // A mean band over the whole run is left out as soon as one segment has no look. The counts
  // below are written in either case.
  if (segments.every(({ length }) => length > 0)) data.index(score, meanBand(items));
  // The id ends in the segment and then the band, which is 1: segment 2 gives `_21`.
  segments.forEach((list, i) => data.index(`n_${score}_${i + 1}1`, countBest(list)));
  data.index(`n_${score}`, countBest(items));
  // The share of looks in the best band: one such look out of six gives 1/6.
  addForSegments(data, `acc1_${event}`, items, (list) => countBest(list) / list.length);
}
