import type { AssessmentResultVariable } from '#host-contract/task-reports';
import { RawData, norms, scored } from '#task-framework/classic/first-generation/results';
import {
  type FrameSample,
  MOST_FRAMES,
  addFrameData,
  sum,
} from '#task-framework/classic/tracking/frame-data';

/** What regular looks at ball and cursor have found. */
export interface Looks {
  /** How often the cursor was on the ball, and how often beside it. */
  inside: number;
  outside: number;
  /** From the ball to the cursor. */
  mouseDistances: readonly number[];
}

const ACCURACY = norms(3.86, 63.9, 94.58, 0.84063, ['EYE_HAND_COORDINATION', 'SPEED_ESTIMATION']);
const DISTANCE = norms(5.54, 13.9, 436.83, -0.49109, ['EYE_HAND_COORDINATION']);

export function buildResults({
  inside,
  outside,
  mouseDistances,
}: Looks): AssessmentResultVariable[] {
  const distances = mouseDistances.map(Math.trunc);
  const total = sum(distances);
  return [
    scored('ACC1_028', Math.floor((100 * inside) / (inside + outside)), ACCURACY),
    scored('DIST_TOTAL028', total / distances.length, DISTANCE),
    { id: 'TOTAL_DISTANCE', value: total },
    { id: 'MOUSE_DISTANCES', value: distances.join() },
  ];
}

const VERSION = 2020.2;

/** The raw data of a run. One that has stalled leaves no more than the number of its frames. */
export function buildRawData(samples: readonly FrameSample[]): RawData['list'] {
  const frames = samples.at(-1)?.frameIndex ?? 0;
  const data = new RawData('40028');
  data.value('version', VERSION);
  data.value('number_of_frames', frames);
  if (frames <= MOST_FRAMES) addFrameData(data, samples);
  return data.list;
}
